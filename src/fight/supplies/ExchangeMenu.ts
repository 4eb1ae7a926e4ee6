/*
 * Lets the player pass one hero's experience to another hero of the current deck. `addParam`
 * receives the giver, shows the amount and fills the list with the other heroes; each row works
 * out the level its hero would reach and, when tapped, buys the dragged supply for that pair. The
 * purchase relies on `Data.temporary.dragged.index`, which has to outlast the drag that opened the
 * menu.
 */
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { currentDeck } from '../../data/proxy/decks'
import { setRes } from '../../data/utils/pictures'
import type { Point } from '../../engine'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { getMaxExp } from '../../rules/attributes/bonusSources'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { buySupply } from './buySupply'
import { placeMenu } from './placeMenu'
import { refusesSupply } from './refusesSupply'

const LEVELS = [1, 2, 3, 4, 5]
const GAP = 5

const experienceOf = (hero: Id) => Data.room.selfHeroExpArr[hero] ?? 0

/** Asks which hero gets the experience that another one gives away. */
export class ExchangeMenu extends scene('fight/ExchangeMenu', { layer: 'panel' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
  }

  /**
   * While this flag is set, a dropped offer keeps its icon hidden. It is cleared before the event,
   * which makes the shop draw its offers anew, so closing the menu without a choice brings the
   * icon back.
   */
  override onDisable() {
    Data.temporary.useSupplyDoSomething = false
    eventUtils.event(EventName.UPDATE_SUPPLY_INFO)
  }

  override addParam(giver: Id, point: Point) {
    this.#showAmount(giver)
    const others = currentDeck().filter(({ id }) => !sameId(id, giver))
    this.list.array = others.map(({ id }): Exchange => ({ id, useId: giver }))
    placeMenu(this, point)
  }

  /**
   * Lays the line out from left to right, so the texts must be set before widths are read. With
   * the tip at 0 and 100 wide and an icon of 20, the icon goes to 105 and the amount to 130.
   */
  #showAmount(giver: Id) {
    const { txt_exchange_tips, icon, txt_exp, c_tips } = this
    txt_exchange_tips.text = Words.LINGHUNMOZHOU_MENU_EXPLAIN
    txt_exp.text = Math.min(getMaxExp(giver), experienceOf(giver))
    icon.x = txt_exchange_tips.x + txt_exchange_tips.width + GAP
    txt_exp.x = icon.x + icon.width + GAP
    c_tips.width = txt_exp.x + txt_exp.width
    c_tips.x = (this.width - c_tips.width) / 2
  }
}

/** `useId` gives its experience to `id`. */
interface Exchange {
  id: Id
  useId: Id
}

/** A hero that could get the experience, with the level that it would reach. */
export class ItemExchangeMenuHero extends row('fight/item/ItemExchangeMenuHero') {
  #exchange?: Exchange

  override onAwake() {
    this.c.attach(BtnScript).do(() => this.#choose())
  }

  /**
   * An empty row also forgets its exchange, so a tap on it buys nothing.
   */
  override set dataSource(exchange: Exchange | undefined) {
    this.#exchange = exchange
    if (!exchange) return
    const { id, useId } = exchange
    setRes(this.head, `hero_head/img_${id}.png`)
    const level = levelOf(id, experienceOf(id))
    const next = levelOf(id, experienceOf(id) + experienceOf(useId))
    const change = next > level ? Words.TIPUTILS_TEXT_LHMZ_EXPLAIN_GROW : Words.TIPUTILS_TEXT_LHMZ_EXPLAIN_KEEP
    this.txt_explain.text = change + next + Words.TIPUTILS_TEXT_LHMZ_EXPLAIN_LEVEL
  }

  #choose() {
    if (!this.#exchange || refusesSupply()) return
    const { id, useId } = this.#exchange
    // The giver goes before the receiver.
    buySupply(Data.temporary.dragged.index, useId, id)
  }
}

/** The level that a hero has with this experience. */
function levelOf(hero: Id, experience: number): number {
  const { heroByID } = Data.heroUtils
  let needed = 0
  // Adds up the cost of the levels and stops at the first sum above the experience. With costs of
  // 10 and 20, an experience of 9 gives level 1, while exactly 10 already gives level 2. A missing
  // row costs 0, and experience that covers all the sums gives level 5.
  const reached = LEVELS.find(level => {
    needed += heroByID[`${heroByID[hero]?.levelPrefix}${level}`]?.uplvColor ?? 0
    return experience < needed
  })
  return reached ?? LEVELS.length
}
