import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { getTalentGroup } from '../../../data/proxy/cards'
import type { CardData } from '../../../data/rows'
import { setRes } from '../../../data/utils/pictures'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import { emptyLine } from '../../run/emptyLine'
import { ItemAdventureHeroCardInfo } from '../../run/runes/ItemAdventureHeroInfo'
import type { ItemAdventureCard } from './ItemAdventureCard'

/** Vertical positions below a sign, and without one. The cards end at the same height. */
const UNDER_SIGN = { frame: 130, title: 200, close: 60, deck: 430 }
const PLAIN = { frame: 78, title: 32, close: 104, deck: 168 }
const END = 1630
const FOOT = 22

/** The cards of the run's heroes. A sign above them may show what becomes of a card that is tapped. */
export abstract class DeckPanel extends scene('merchants/DeckPanel', { layer: 'panel_dark' }) {
  /** Picture of the sign, if there is one. */
  protected readonly roof?: string
  /** The hero whose cards are shown; 0 for all. */
  #hero: Id = 0

  override onAwake() {
    this.attach(ClickStageRemove).pauseEvent()
    this.btn_close.attach(CloseScript).initClose(this)
    this.heroList.cellClass = ItemAdventureHeroCardInfo
    this.list.onRender = (cell: ItemAdventureCard) => {
      cell.response = card => this.choose(card)
    }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_LOOK_HERO_CARD]: (hero: number) => this.#show(hero),
      // a card that was just bought may come only now
      [EventName.UPDATE_ADVENTURE_INFO]: () => this.#show(),
    })
  }

  override onEnable() {
    const { btn_close, deck, frame, list, sign, title } = this
    const places = this.roof ? UNDER_SIGN : PLAIN
    sign.visible = !!this.roof
    setRes(this.awning, this.roof)
    frame.y = places.frame
    frame.height = END + FOOT - frame.y
    title.y = places.title
    btn_close.y = places.close
    deck.y = places.deck
    list.height = (END - deck.y - list.y) / list.scaleY
  }

  protected abstract choose(card: CardData): void

  /** All cards, and how many each hero has. */
  protected drawDeck() {
    this.list.scroll.value = 0
    this.#show(0)
  }

  /** Shows the cards of one hero, or of all of them with the id 0. */
  #show(hero = this.#hero) {
    const { adventureUtils } = Data
    this.#hero = hero
    this.heroList.array = adventureUtils.heroTalentInfo()
    const cards = adventureUtils.heroTalentList(undefined, hero)
    this.list.array = cards
    this.txt_none.text = emptyLine(cards, Words.TIPUTILS_TITLE_KP)
    this.tg_list.array = getTalentGroup(adventureUtils.adventureFightHero, hero)
  }
}
