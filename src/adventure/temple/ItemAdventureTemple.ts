/*
 * Draws one blessing with its icon, the number of its layer and the piece of path to the blessing
 * before it. The index given through dataSource decides the position, and the count of unlocked
 * blessings decides the look: locked, next or unlocked. When that count changes, an event makes
 * each row redraw itself, and light runs up the path of a row that has just become reachable. A
 * press on the icon is passed on as an event for the temple to answer.
 */
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { type Picture, tweens } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ImageFont } from '../../script/texts/ImageFont'
import { kindOf, placeOf } from './blessings'

/**
 * Has to equal the number of places that placeOf() counts with.
 */
const PLACES = 4
const NEXT_SCALE = 1.33
const LIGHT_MS = 300
const DIGITS = Object.fromEntries(Array.from({ length: 10 }, (_, digit) => [digit, `adventure_temple/${digit}.png`]))

/** A blessing of the temple, with the way up to it. */
export class ItemAdventureTemple extends row('temple/ItemAdventureTemple') {
  readonly #layer = this.sign.add(new ImageFont(DIGITS, 'center', 'center'))
  #index = 0
  /**
   * How the path was last drawn, so that light runs only when it changes.
   */
  #isLit = false

  override onAwake() {
    this.#layer.x = this.sign.width / 2
    this.#layer.y = this.sign.height / 2
    // a press may begin a drag of the path
    this.icon.attach(BtnCrossScript).do(() => eventUtils.event(EventName.ADVENTURE_SELECT_TEMPLE, [this]))
    this.attach(Hearing).to({ [EventName.ADVENTURE_UPDATE_TEMPLE]: () => this.#draw(true) })
  }

  override onDisable() {
    this.turn.stop()
  }

  override set dataSource(index: number | undefined) {
    // Without an index the row keeps what it shows.
    if (index === undefined) return
    this.#index = index
    const { sign, spot, width } = this
    const { isFirst, layer, place, sign: signPlace } = placeOf(index)
    // Centre of one of four equal columns: in a row 400 wide, place 0 lies at 50 and place 3 at
    // 350.
    const middleOf = (place: number) => ((place + 0.5) * width) / PLACES
    spot.x = middleOf(place)
    sign.visible = isFirst
    sign.x = middleOf(signPlace) - sign.width / 2
    setRes(sign, signPlace ? 'adventure_temple/img_jd1.png' : 'adventure_temple/img_jd2.png')
    this.#layer.text = layer
    this.#draw()
  }

  getIndex() {
    return this.#index
  }
  getType() {
    return kindOf(this.#index)
  }
  getLockState() {
    return this.#index >= Data.adventureUtils.templeUnlockNumber
  }

  /** Shows the way down to the blessing before this one, and returns its picture. The first blessing has none. */
  ligature() {
    const index = this.#index
    // Index 4 lies at place 2 and the one before at 3, so its way leads right; index 1 comes after
    // place 0, so its way leads left. For index 0 both pictures are hidden, and the left one is
    // still returned.
    const isRight = index > 0 && placeOf(index - 1).place > placeOf(index).place
    this.right.visible = isRight
    this.left.visible = index > 0 && !isRight
    return isRight ? this.right : this.left
  }

  #draw(isNews = false) {
    const { icon, light, next, ring, turn } = this
    const isLocked = this.getLockState()
    const isNext = this.#index === Data.adventureUtils.templeUnlockNumber
    setRes(icon, `adventure_temple/bt_land${this.getType()}${isLocked ? 'a' : ''}.png`)
    icon.scaleX = icon.scaleY = isNext ? NEXT_SCALE : 1
    light.visible = ring.visible = isNext
    // the next blessing is still locked, but covered by its picture in full colour
    setRes(next, isNext ? `adventure_temple/bt_land${this.getType()}.png` : '')
    if (isNext) turn.play(0, true)
    else turn.stop(0)

    const isLit = isNext || !isLocked
    const way = this.ligature()
    setRes(way, `adventure_temple/img_way${isLit ? 2 : 1}.png`)
    // Only news sets off the light, not the first drawing. When the count goes from 4 to 5, it
    // runs for index 5; the way to index 4 was lit already.
    if (isNews && isLit && !this.#isLit) runUp(way)
    this.#isLit = isLit
  }
}

/** Light runs up the way from below. */
function runUp(way: Picture) {
  const { height, width } = way
  // The visible part starts with no width at the right edge and widens to the left until it covers
  // the picture; then the clip is removed.
  const clip = { x: width, y: 0, width: 0, height }
  way.clip = clip
  tweens.to(clip, { x: 0, width }, LIGHT_MS, {
    done: () => {
      way.clip = undefined
    },
  })
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.ADVENTURE_SELECT_TEMPLE]: [node: ItemAdventureTemple]
  }
}
