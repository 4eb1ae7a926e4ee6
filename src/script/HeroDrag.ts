import { Component, type DisplayNode, type Point, pointer, type StageEvent, stage, timers, tweens } from '../engine'
import { sound } from '../framework/sound'

/** A hero held for HOLD_MS is taken up; one released within TAP_MS is tapped. In between nothing happens. */
const HOLD_MS = 300
const TAP_MS = 200
const GLIDE_MS = 100

/** A hero drops into a place that is at most this far from the finger. */
const REACH = 10

/** Where a hero stands in its place. */
export const HERO_PLACE = { x: 12, y: 8 }

/** The number of a place is the last digit of its name. */
const numberOf = (place: DisplayNode) => Number(place.name.slice(-1))

function isNear(place: DisplayNode): boolean {
  const { x, y } = place.pointer()
  return x > -REACH && y > -REACH && x < place.width + REACH && y < place.height + REACH
}

/** Lets a hero of a lineup be tapped, or held and carried to another place. */
export abstract class HeroDrag extends Component {
  /** Parent of the hero while it is carried. */
  #container!: DisplayNode
  #places: readonly DisplayNode[] = []
  #tapped!: () => void
  #carried?: () => void
  /** The hero's own place, and its scale there. */
  #home!: DisplayNode
  #size = { scaleX: 1, scaleY: 1 }

  /** The point by which the hero is held. */
  #grip?: Point

  /** The hero must already stand in its place. */
  init(container: DisplayNode, places: readonly DisplayNode[], tapped: () => void, carried?: () => void): this {
    const { parent, scaleX, scaleY } = this.owner
    if (!parent) throw new Error('a hero without a place cannot change it')
    this.#container = container
    this.#places = places
    this.#tapped = tapped
    this.#carried = carried
    this.#home = parent
    this.#size = { scaleX, scaleY }
    return this
  }

  /** Exchanges the heroes of two places, of which the second may be empty, and draws the lineup anew. */
  protected abstract exchange(from: number, to: number): void

  protected takeUp() {
    this.#carried?.()
    sound.playSound('takecard')
    this.#grip = this.owner.pointer()
    this.#follow()
  }

  /** The hero is back in its own place. */
  protected backComplete() {
    this.#home.add(Object.assign(this.owner, HERO_PLACE, this.#size))
  }

  override onMouseDown(event?: StageEvent) {
    event?.keep()
    timers.once(HOLD_MS, this, this.#hold)
  }

  override onMouseUp() {
    timers.clear(this, this.#hold)
  }

  override onClick() {
    if (stage.pressMs < TAP_MS) this.#tapped()
  }

  override onMouseOut() {
    timers.clear(this, this.#hold)
    if (this.#grip) this.#goBack()
  }

  override onStageMouseUp() {
    if (!this.#grip) return
    const from = numberOf(this.#home)
    const place = this.#places.find(isNear)
    const to = place ? numberOf(place) : from
    if (to === from) return this.#goBack()
    this.#grip = undefined
    this.exchange(from, to)
  }

  override onUpdate() {
    if (!this.#grip) return
    // something that covers the stage may have caught the release
    if (stage.pressed) this.#follow()
    else this.#goBack()
  }

  override onDestroy() {
    tweens.clear(this.owner)
  }

  #hold() {
    if (pointer.take()) this.takeUp()
  }

  #follow() {
    const { owner } = this
    const grip = this.#grip
    if (!grip) return
    const { x, y } = this.#container.pointer()
    this.#container.add(owner)
    owner.x = x - grip.x * owner.scaleX
    owner.y = y - grip.y * owner.scaleY
  }

  #goBack() {
    const { owner } = this
    this.#grip = undefined
    const place = this.#container.toLocal(this.#home.toStage(HERO_PLACE))
    tweens.to(owner, { ...place, ...this.#size }, GLIDE_MS, { ease: 'expoOut', done: () => this.backComplete() })
  }
}
