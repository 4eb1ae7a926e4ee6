import { Data } from '../../../data/Data'
import { type Tween, tweens } from '../../../engine'
import { sound } from '../../../framework/sound'
import type { AttackAction } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { isEquipEffect, isRuneEffect, isTeamEffect } from './effectKinds'

/** Frames of a fight record in a second. */
const RECORD_FPS = 60
const BAR_FADE_MS = 300
/** Shortest length of an attack in ms. */
const SHORTEST = 0.01

/** Figures that fade while they fall. All others fade afterwards. */
const DISSOLVING = ['HuoYuanSu', 'AnYingCiKe', 'ShuiZhiYuanSu', 'GuangLing', 'AnLing', 'LeiYunZhiZhu']

const oneOrTwo = () => (Math.random() < 0.5 ? 1 : 2)

/** What the figure of a unit does: it stands, walks, strikes and falls. */
export class HeroActs {
  isDead = false
  readonly #unit: DragonHero
  /** The last request, which is repeated when the figure has been loaded. */
  #latest = () => this.stand()
  #end?: { x: number; y: number }
  #walk?: Tween

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  get isMoving() {
    return this.#end !== undefined
  }

  repeat() {
    this.#latest()
  }

  stand = () => {
    if (this.#isAble(this.stand)) this.#play('Idle', true)
  }

  move = () => {
    if (this.#isAble(this.move)) this.#play('Move', true)
  }

  /** Walks to a point within the given number of frames of the record. */
  movePosition = (x: number, y: number, frames: number) => {
    this.#walk?.stop()
    this.#end = { x, y }
    this.#walk = tweens.to(this.#unit, this.#end, (frames / RECORD_FPS) * 1000, { done: this.stopMove })
  }

  /** Stands still. A unit that is still walking is put on its destination. */
  stopMove = () => {
    this.#walk?.stop()
    Object.assign(this.#unit, this.#end)
    this.#end = undefined
    this.stand()
  }

  /** The animation takes as long as the attack does in the record. */
  attack = (action: AttackAction) => {
    const { common, skillID, atkTime } = action
    const unit = this.#unit
    if (common) sound.playSound('pgty')
    else if (skillID) sound.playSound(unit.traits.sound)
    if (!this.#isAble(() => this.attack(action))) return
    if (this.isMoving) this.stopMove()
    if (isTeamEffect(skillID) || isRuneEffect(skillID) || isEquipEffect(skillID)) return
    const ms = this.#play(common ? `ATK${oneOrTwo()}` : 'Skill')
    const wanted = atkTime >= 0 ? Math.max(atkTime, SHORTEST) : ms
    if (unit.skeleton && ms) unit.skeleton.rate = (ms / wanted) * Data.room.fightRate
    if (common) unit.cooldown.countAttack()
  }

  dead = () => {
    const unit = this.#unit
    if (!this.#isAble(this.dead)) return
    this.isDead = true
    const ms = this.#play(`Dead${oneOrTwo()}`)
    if (unit.blood) tweens.to(unit.blood, { alpha: 0 }, BAR_FADE_MS)
    const delay = DISSOLVING.some(name => unit.skin.includes(name)) ? 0 : ms
    tweens.to(unit.c, { alpha: 0 }, ms, { delay, done: unit.leave })
    unit.taps.clearClickEvent()
  }

  /** Raises its weapon after a victory. */
  cheer = () => {
    if (this.#isAble(this.cheer)) this.#play('Cheer', true)
  }

  /** Shows a dead unit again, even if it is still fading. */
  rise() {
    this.isDead = false
    const { c, sway } = this.#unit
    tweens.clear(c)
    c.alpha = 1
    sway.end()
  }

  reset() {
    this.#walk?.stop()
    this.#end = undefined
    this.rise()
    this.stand()
  }

  /** Whether the unit can do what it is asked for. While its figure loads, the last request is kept. */
  #isAble(request: () => void): boolean {
    this.#latest = request
    return this.#unit.isReady && !this.isDead
  }

  /** Plays an animation in the looks of the unit's level, and returns its length in ms. */
  #play(name: string, loop = false): number {
    const { skeleton, growth } = this.#unit
    if (!skeleton) return 0
    skeleton.rate = 1
    skeleton.play(name, loop, { restart: !loop, resetSlots: true })
    growth.changeSkin()
    return skeleton.duration
  }
}
