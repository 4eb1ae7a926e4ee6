import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { BagEntry } from '../../data/player'
import { getBagList } from '../../data/proxy/bag'
import { cardAll } from '../../data/proxy/cards'
import { type DisplayNode, timers, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { coverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'
import type { Collected } from '../collections/Collected'

const PLACES = 150
/** Height left free below the cabinet for the lobby's tabs, and below its shelves for its frame. */
const ABOVE_TABS = 214
const FRAME = 34

const SWING = 4
const SWING_MS = 300

/** Any race or any profession. */
const ALL = 0
const OWNED = 1

/** A place on the shelves. */
export interface Place {
  entry?: BagEntry
  lock: boolean
}

/** The store room: what the player can open, use or sell, and the doors to the collections. */
export class BagScene extends scene('bag/BagScene', { top: true, safeArea: true, readAgain: 'draws' }) {
  declare count_card: Collected
  declare count_rune: Collected

  override onAwake() {
    this.#lead(this.btn_card, () => Control.showPic())
    this.#lead(this.btn_rune, () => Control.showRune())
    this.#lead(this.btn_head, () => Control.showHead())
    this.#lead(this.btn_tower, () => Control.showTower())
    this.#lead(this.btn_face, () => Control.showFace())
    this.attach(Hearing).to({
      [EventName.BAG_UPDATE]: () => this.#fill(),
      [EventName.BAG_OPEN_GRID]: () => this.#fill(),
      // gifts come one by one
      [EventName.UPDATE_ORIGIN]: () => timers.atFrameEnd(this, this.#fill),
      // what a pack has brought, and later the cards and runes that come with a hero
      [EventName.HAVE_NEW_HERO_TALENT]: () => this.#count(),
      [EventName.RUNE_HAVE_CHECKOUT]: () => this.#count(),
    })
    const { cabinet, list } = this
    cabinet.height = UIAdapter.freeh() - ABOVE_TABS - cabinet.y
    list.height = cabinet.y + cabinet.height - FRAME - list.y
  }

  override onEnable() {
    this.#count()
    this.#fill()
    for (const lantern of [this.lantern_1, this.lantern_2]) swing(lantern)
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  /** Makes a door open a collection, from which the player comes back to the bag. */
  #lead(door: DisplayNode, open: () => void) {
    door.attach(BtnScript).do(() => {
      Control.savePreScene(() => Control.showBag())
      open()
    })
  }

  #count() {
    const cards = cardAll()
    const runes = Data.runeData.filterRune(OWNED, ALL, ALL)
    this.count_card.show(cards.cur, cards.all)
    this.count_rune.show(runes.cur, runes.all)
  }

  #fill() {
    const entries = getBagList(0)
    this.txt_none.text = entries.length ? '' : Words.TIPUTILS_TEXT_KKRY
    this.list.array = Array.from(
      { length: PLACES },
      (_, i): Place => ({ entry: entries[i], lock: i >= Data.user.bag_open }),
    )
  }
}

/** Swings a lantern once to each side. */
function swing(lantern: DisplayNode) {
  tweens.clear(lantern)
  lantern.rotation = 0
  const turn = (rotation: number, next?: () => void) =>
    tweens.to(lantern, { rotation }, SWING_MS, { ease: 'cubicOut', done: next })
  turn(SWING, () => turn(-SWING, () => turn(0)))
}
