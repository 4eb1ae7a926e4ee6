import { Data } from '../../data/Data'
import { resNumber, synthesizerNumber } from '../../data/utils/amounts'
import { Component, type DisplayNode, type Label, type Picture, stage, tweens } from '../../engine'
import { sound } from '../../framework/sound'
import type { ScreenRect } from '../../framework/utils/geometry'
import { clearScript } from '../../framework/utils/nodes'
import { Enlarge } from '../Enlarge'
import { dropIcon, flyIcon } from './flight'

const ICONS = 10
const SCATTER = 150
const INTERVAL_MS = 50

/** The picture of each currency, on its counter and flying there. */
export const SKINS = {
  gold: 'main_scene/ic_jb.png',
  dust: 'main_scene/ic_jc.png',
  medal: 'main_scene/ic_xz.png',
  us: 'main_scene/ic_wnq.png',
}

/** A currency that a bar counts; its counter there is called "res_" and this name. */
export type Currency = keyof typeof SKINS

/** The counter of a currency: its icon and its amount. */
export function counterOf(bar: DisplayNode, currency: Currency) {
  const counter = (bar as unknown as Record<string, DisplayNode>)[`res_${currency}`]
  return { counter, icon: counter.child('res') as Picture, label: counter.child('txt_res') as Label }
}

/** Lets the amount swell; `done` is called once, after the last of several quick changes. */
export function pop(label: Label, done: () => void) {
  clearScript(label, Enlarge)
  label.attach(Enlarge).singleEnlargeTween(1.1, done)
}

/** Flies a gain into a counter of its owner, lets the amount run up, and removes itself. */
export class ResAnimation extends Component {
  #currency!: Currency
  /** The amount shown, which runs up to the new one. */
  value = 0
  #after = 0
  readonly #flying = new Set<Picture>()

  start(
    before: number | string,
    after: number | string,
    currency: Currency,
    origin: ScreenRect | undefined,
    done: () => void,
  ) {
    const { icon, label } = counterOf(this.owner, currency)
    const from = origin
      ? { x: origin.x + origin.w / 2, y: origin.y + origin.h / 2 }
      : { x: stage.width / 2, y: stage.height * 0.4 }
    this.#currency = currency
    this.value = Number(before)
    this.#after = Data.user[currency] = Number(after)
    let counting = false
    const landed = (icon: Picture) => {
      this.#flying.delete(icon)
      // with all of them it would be the loudest moment of the game
      if (this.#flying.size % 2) sound.playSound('collect')
      if (!counting) this.#count(label, done)
      counting = true
    }
    const flight = { skin: SKINS[currency], from, to: icon, scatter: SCATTER, landed }
    for (let i = 0; i < ICONS; i++) this.#flying.add(flyIcon({ ...flight, delay: i * INTERVAL_MS }))
  }

  override onDisable() {
    this.destroy()
  }

  override onDestroy() {
    for (const icon of this.#flying) dropIcon(icon)
  }

  /** Never shows less than a second gain has shown already, nor more than the player still has. */
  #count(label: Label, done: () => void) {
    const step = () => {
      const value = Math.min(Math.floor(this.value), Data.user[this.#currency])
      if (value < synthesizerNumber(label.text)) return
      label.text = resNumber(value)
      pop(label, done)
    }
    tweens.to(this, { value: this.#after }, ICONS * INTERVAL_MS, { step, done: () => this.destroy() })
  }
}
