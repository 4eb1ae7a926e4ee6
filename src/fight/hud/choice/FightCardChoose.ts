/*
 * Runs the choice of the opening hand: three cells show cards, the marked ones are sent to the
 * server, and a paid button asks for a new deal. Answers come back as events that refill the cells
 * or switch to the waiting state. That state hangs on a flag in the room data, which the end of
 * the clock also sets here.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { LanguageUtils, type WordKey, Words } from '../../../data/LanguageUtils'
import { setRes } from '../../../data/utils/pictures'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { sound } from '../../../framework/sound'
import { viewGray } from '../../../framework/utils/nodes'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { ButtonUtils } from '../../../script/buttons/ButtonUtils'
import { Hearing } from '../../../script/Hearing'
import { letGo } from '../../letGo'
import type { Clock } from '../clock/Clock'
import type { ItemCardChoose } from './ItemCardChoose'

const word = (key: WordKey) => LanguageUtils.fylabels(Words[key])

/** The opening hand. Some cards can be exchanged once, or all be dealt again for universal tickets. */
export class FightCardChoose extends scene('fight/FightCardChoose', { layer: 'panel_dark' }) {
  declare c1: ItemCardChoose
  declare c2: ItemCardChoose
  declare c3: ItemCardChoose
  declare clock: Clock
  /**
   * Kept so that the cells can be filled again when an event brings no cards.
   */
  #cards: readonly Id[] = []

  override onAwake() {
    // With nothing marked an empty list is sent, which still confirms the hand. The view changes
    // only when the end event arrives.
    this.btn_sure.attach(BtnScript).do(() => {
      const chosen = this.#cells.filter(cell => cell.choose).map(cell => Number(cell.id))
      game.server.send(4025, chosen)
    })
    this.btn_refresh.attach(BtnScript).do(() => this.#drawAgain())
    this.attach(Hearing).to({
      [EventName.FIGHT_CARD_CHOOSE_END]: (cards?: Id[]) => this.#showState(cards),
      [EventName.FIGHT_CARD_CHOOSE_REFRESH]: (cards?: Id[]) => {
        this.#fill(cards)
        this.#showPrice()
      },
      [EventName.SYNC_RES]: () => this.#showPrice(),
      [EventName.UPDATE_US_INFO]: () => this.#showPrice(),
    })
  }

  override onEnable() {
    sound.playSound('cardpoolup')
    eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
    this.btn_sure.label = word('TIPUTILS_BTN_QR')
    this.#showPrice()
  }

  override addParam(cards: Id[], seconds: number) {
    letGo()
    this.clock.start(seconds, undefined, () => this.#timeOver())
    this.#showState(cards)
  }

  override onDisable() {
    Data.guide.next('choosecard_end')
  }

  get #cells() {
    return [this.c1, this.c2, this.c3]
  }

  /** Shows the given cards, or the same ones again, without marks. */
  #fill(cards = this.#cards) {
    this.#cards = cards
    // A cell beyond the end of the list gets undefined.
    for (const [i, cell] of this.#cells.entries()) cell.dataSource = cards[i]
  }

  /** Shows new cards if there are any. A player who has already chosen waits for the opponent. */
  #showState(cards?: Id[]) {
    const isChoosing = !Data.room.selfChooseEnd
    // Without new cards the cells keep their content and marks, as when the time runs out.
    if (cards) this.#fill(cards)
    for (const node of [this.title, this.btn_sure, this.btn_refresh, this.c_us]) node.visible = isChoosing
    setRes(this.state, isChoosing ? 'fight/tt_blht.png' : 'fight/tt_ddds.png')
  }

  #showPrice() {
    const { btn_refresh, c_us, icon_us, txt_own, txt_us } = this
    const { room, user } = Data
    // A cost of 0 shows no ticket icon.
    const icon = room.refreshCost > 0 ? ButtonUtils.usButtonSkin : ''
    ButtonUtils.content(btn_refresh, word('TIPUTILS_BTN_SX'), icon, room.refreshCost)
    viewGray(btn_refresh, !room.refreshTime, true)
    txt_own.text = word('TIPUTILS_TEXT_YYWNQ')
    // Each part starts where the one before ends, so the texts must be set before their widths are
    // read.
    icon_us.x = txt_own.width
    txt_us.x = icon_us.x + icon_us.width
    txt_us.text = `：${user.us}`
    // Centres the row on the button's x. With widths 200, 40 and 60 the row ends at 300, so it
    // starts 150 to the left of that x.
    c_us.x = btn_refresh.x - (txt_us.x + txt_us.width) / 2
  }

  #drawAgain() {
    // The button is only greyed when no new deal is left, so a press can still get here and is
    // answered with a tip.
    if (!Data.room.refreshTime) return Control.sTips(word('TIPUTILS_MCDZJXSXYC'))
    Control.wait()
    game.server.send(4303)
  }

  #timeOver() {
    // In the guide the end of the clock has no effect, and the player can go on choosing.
    if (Data.user.isGuide) return
    Data.room.selfChooseEnd = 1
    this.#showState()
  }
}
