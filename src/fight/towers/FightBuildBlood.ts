/*
 * Turns a tower's health into the height of a clip rectangle over the fill picture, and slides
 * that rectangle to each new value with a tween. A non-zero maxBlood has to be set first, since
 * setBlood divides by it. The shared flag Data.temporary.buildAttack marks a change that comes
 * from a shot: the first plate whose bar moves to a height above zero takes the flag and plays the
 * damage effect.
 */
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { Label, Picture, pool, tweens } from '../../engine'
import { allUrl } from '../../framework/addresses'
import { CommonDragon } from '../../framework/CommonDragon'
import { sound } from '../../framework/sound'
import type { Side } from './towerTables'

const WIDTH = 64
const HEIGHT = 120
const TEXT_HEIGHT = 45

const EMPTY_MS = 150
const CHANGE_MS = 1500

const FIGHT_FILL: Record<Side, string> = { self: 'fight/img_thp2a.png', enemy: 'fight/img_thp2b.png' }
const REST_FILL = 'fight/img_thp2c.png'

const DAMAGE = 'effect_build_blood'
const DAMAGE_SIZE = 1.5

/** The plate with the health of a tower; its fill drains from the top. */
export class FightBuildBlood extends Picture {
  /** The health that fills the bar. */
  maxBlood = 0
  readonly #side: Side
  readonly #fill = this.add(new Picture())
  /** The visible part of the fill. */
  readonly #level = { x: 0, y: 0, width: WIDTH, height: HEIGHT }
  readonly #text = this.add(new Label())
  #damage?: CommonDragon

  constructor(side: Side) {
    super()
    this.#side = side
    this.width = WIDTH
    this.height = HEIGHT
    setRes(this, 'fight/img_thp1.png')
    this.#fill.clip = this.#level
    Object.assign(this.#text, {
      y: HEIGHT - TEXT_HEIGHT,
      width: WIDTH,
      height: TEXT_HEIGHT,
      fontSize: 42,
      bold: true,
      color: '#ffffff',
      stroke: 6,
      strokeColor: '#0B1030',
      align: 'center',
      valign: 'middle',
    })
    this.fightState = false
  }

  /** In the fight each side has its colour. */
  set fightState(isFighting: boolean) {
    setRes(this.#fill, isFighting ? FIGHT_FILL[this.#side] : REST_FILL)
  }

  /**
   * A plate that is put back after its tower fell starts full at once, without a tween.
   */
  override onEnable() {
    this.#show(HEIGHT)
  }

  override onDisable() {
    tweens.clear(this.#level)
    this.#clearDamage()
  }

  setBlood(value: number) {
    // The old effect and tween go first: two tweens would pull at the same rectangle, and the end
    // of the earlier one would remove the new effect.
    this.#clearDamage()
    tweens.clear(this.#level)
    this.#text.text = String(value)
    // With maxBlood 10, a value of 7 gives 84 of 120, and y goes to 36, so the lower edge stays in
    // place.
    const height = Math.max(0, Math.round(((HEIGHT * value) / this.maxBlood) * 100) / 100)
    // A drop to zero leaves the flag alone, as DragonBuild.bomb then plays the sound and detaches
    // the plate.
    if (height && height !== this.#level.height && Data.temporary.buildAttack) {
      // only one tower shows the hit of a shot
      Data.temporary.buildAttack = false
      this.#showDamage()
    }
    const ms = height ? CHANGE_MS : EMPTY_MS
    tweens.to(this.#level, { y: HEIGHT - height, height }, ms, { done: () => this.#clearDamage() })
  }

  #show(height: number) {
    this.#level.y = HEIGHT - height
    this.#level.height = height
  }

  #showDamage() {
    const effect = pool.take(DAMAGE, () => new CommonDragon())
    this.#damage = this.add(effect)
    effect.x = WIDTH / 2
    effect.y = HEIGHT / 2
    effect.init(allUrl('dragon/Txtdh.sk'), DAMAGE_SIZE, undefined, DAMAGE, true)
    sound.playSound('boom')
  }

  #clearDamage() {
    this.#damage?.stop()
    this.#damage = undefined
  }
}
