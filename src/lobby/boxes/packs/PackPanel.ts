import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { setRes } from '../../../data/utils/pictures'
import { doubleTap, Picture, type Point, pool, timers, tweens } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { sceneLayer } from '../../../framework/sceneLayer'
import { sound } from '../../../framework/sound'
import type { ScreenRect } from '../../../framework/utils/geometry'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { BeziarAnimation } from '../../../script/gains/BeziarAnimation'
import { Hearing } from '../../../script/Hearing'
import { PressCover } from '../../../script/popups/PressCover'
import type { ItemOpen } from './ItemOpen'
import { type FixedPlaces, placesOf, sizeAt } from './places'

const PLAIN_PACK = 'ic_kb1'
const FLIGHT_FRAMES = 10
const PAUSE_MS = 200
/** Time that a thing takes from the pack to its place. Then the next one follows. */
const TRAVEL_MS = 100
const TAKE_MS = 300

/** What differs from pack to pack. */
interface PackKind {
  /** Name of the pool that keeps the things of such packs. */
  sign: string
  create(): ItemOpen
  /** Fixed places of the things, for some numbers of them. */
  places: FixedPlaces
}

/**
 * Opens a pack: it bursts, what was in it lies face down around it, and the player turns everything over and takes it.
 * The panel has no other way out. If something else ends it earlier, everything is credited all the same.
 */
export abstract class PackPanel extends scene('boxes/PackPanel', { layer: 'panel_dark', readAgain: 'stays' }) {
  protected abstract readonly kind: PackKind
  /** Catches all taps until everything has its place. */
  readonly #cover = new PressCover(this)
  readonly #flying = new Picture()
  #things: ItemOpen[] = []
  /** The things lie there to be turned over, and have not been taken. */
  #isSpread = false

  override onAwake() {
    this.btn_all.attach(BtnScript).do(() => this.__openAllBox())
    this.btn_get.attach(BtnScript).do(() => this.#take())
    this.on('rightclick', () => this.__openAllBox())
    this.packAni.on('complete', () => this.#spread())
    this.attach(Hearing).to({ [EventName.UPDATE_OPENBOX_ITEM_COUNT]: () => this.#count() })
  }

  override onEnable() {
    this.btn_all.label = Words.TIPUTILS_BTN_LJKQ
    this.btn_get.label = Words.TIPUTILS_BTN_LJSHOUXIA
    this.btn_c.visible = false
    this.packAni.stop(0)
  }

  override addParam() {
    const { openBoxData, openBoxID, openViewBindRect } = Data.temporary
    const icon = Data.prop[openBoxID]?.icon ?? PLAIN_PACK
    sound.playSound('opencardbag')
    this.#isSpread = false
    this.#recycle()
    this.#things = openBoxData.map(entry => {
      const thing = pool.take(this.kind.sign, () => this.kind.create())
      thing.lay(entry)
      return thing
    })
    for (const picture of [this.small, this.shadow]) setRes(picture, `prop_icon/${icon}.png`)
    setRes(this.large, `open_box_panel/${icon}.png`)
    if (openViewBindRect) this.#flyIn(openViewBindRect)
    else this.#burst()
  }

  override onDisable() {
    this.packAni.stop()
    this.#cover.detach()
    this.#flying.detach()
    timers.clearAll(this)
    for (const thing of this.#things) {
      tweens.clear(thing)
      thing.loot.take()
    }
  }

  /** Turns everything over, also what was turned over before. */
  __openAllBox() {
    if (!this.#isSpread) return
    sound.playSound('turnCard')
    for (const thing of this.#things) thing.turn()
  }

  #recycle() {
    for (const thing of this.#things) {
      thing.detach()
      pool.give(this.kind.sign, thing)
    }
  }

  /** The pack comes from the button that opened it. */
  #flyIn({ x, y, w, h }: ScreenRect) {
    const { pack_c } = this
    const flying = this.add(this.#flying)
    const start = this.toLocal({ x, y })
    const bend = start.y >= pack_c.y ? { x: start.x, y: pack_c.y } : { x: pack_c.x, y: start.y }
    pack_c.visible = false
    setRes(flying, `prop_icon/${PLAIN_PACK}.png`)
    Object.assign(flying, { ...start, width: w, height: h })
    const land = () => timers.once(PAUSE_MS, this, this.#burst)
    const way: Point[] = [start, bend, pack_c]
    flying.attach(BeziarAnimation).play(way, FLIGHT_FRAMES, -1, land)
  }

  #burst() {
    this.#cover.lay()
    this.#flying.detach()
    Data.temporary.openViewBindRect = undefined
    this.pack_c.visible = true
    this.packAni.play()
  }

  #spread() {
    const { btn_all, btn_c, btn_get, items, pack_c } = this
    const things = this.#things
    this.#isSpread = true
    if (!things.length) {
      this.#close()
      return
    }
    btn_c.visible = btn_all.visible = true
    btn_get.visible = false
    const places = placesOf(things.length, this.kind.places)
    const size = sizeAt(places)
    const isLast = (i: number) => i === things.length - 1
    things.forEach((thing, i) => {
      items.addAt(thing, 0)
      Object.assign(thing, { x: pack_c.x, y: pack_c.y, scaleX: size, scaleY: size, alpha: 0 })
      const done = () => isLast(i) && this.#cover.detach()
      tweens.to(thing, { ...places[i], alpha: 1 }, TRAVEL_MS, { delay: i * TRAVEL_MS, done })
    })
  }

  /** The first thing turned over hides the button that opens all; the last one shows the button that takes them. */
  #count() {
    const { btn_all, btn_c, btn_get } = this
    const turned = this.#things.filter(({ isTurned }) => isTurned).length
    if (turned === 1) btn_c.visible = false
    if (turned < this.#things.length) return
    btn_c.visible = btn_get.visible = true
    btn_all.visible = false
    // the second tap of a double tap may have been aimed at "open all"
    doubleTap.changed()
  }

  #take() {
    this.#isSpread = false
    this.btn_c.visible = false
    const flying = this.#things.filter(thing => thing.take(TAKE_MS))
    if (flying.length) timers.once(TAKE_MS, this, this.#close)
    else this.#close()
  }

  #close() {
    sceneLayer.remove(this)
    eventUtils.event(EventName.HAVE_NEW_HERO_TALENT)
  }
}
