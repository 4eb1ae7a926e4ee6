import { isPlayer } from '../../../data/proxy/decks'
import { tweens } from '../../../engine'
import { config } from '../../../framework/config'
import { sound } from '../../../framework/sound'
import type { SkillAction, Target } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { type Blow, HeroTextBlood } from '../effects/HeroTextBlood'
import { UseHit } from '../effects/UseHit'

/** Health of a unit that has not taken its place in the fight yet. */
const UNKNOWN = 9999

/** Health and shield of a unit. The record says how much every blow takes from each. */
export class HeroLife {
  maxBlood = UNKNOWN
  bloodValue = UNKNOWN
  /** Health that blows leave until the record lets the unit die. */
  #least = 0
  /** Damage of any type that is still kept off the health. A new shield replaces the old one. */
  shield = 0
  /** Frame of the record in which the unit has come back to life. */
  realiveFrame = 0
  readonly #unit: DragonHero

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  reset() {
    this.bloodValue = UNKNOWN
    this.maxBlood = UNKNOWN
    this.shield = 0
    this.realiveFrame = 0
  }

  maxHP = (value: number, least = 0) => {
    this.#least = least
    this.maxBlood = value || (this.#unit.info?.hp ?? 0)
    this.bloodValue = this.maxBlood
  }

  /** Applies a blow or a healing. One that began before the unit came back to life is ignored. */
  cutBloodVolume = (blow: Blow) => {
    if (blow.startFrame < this.realiveFrame) return
    this.#unit.effects.showBlow(blow)
    this.#lose(blow, blow.truthBlood)
  }

  /** Applies damage that was thrown back at the unit. */
  reBound = (action: SkillAction) => {
    this.#lose(action, action.rebound_hp ?? 0)
    this.#unit.effects.hitBuff(action)
  }

  hitEffect = (target: Target) => {
    const unit = this.#unit
    sound.playSound('jzty')
    if (unit.isDead) return
    if (target.truthBlood > 0 || target.shieldBlood > 0) unit.attach(UseHit).hit(target.origin, target, unit.facing)
    unit.effects.hitBuff(target)
  }

  godead = () => this.#die()

  reAlive = (action: SkillAction) => {
    const unit = this.#unit
    this.#die()
    this.realiveFrame = action.startFrame
    unit.acts.rise()
    if (unit.blood) {
      tweens.clear(unit.blood)
      unit.blood.alpha = 1
    }
    unit.taps.clickEvent()
    this.bloodValue = action.re_alive_hp ?? 0
    this.countDeath()
    unit.acts.stand()
    unit.effects.revive(action)
    unit.cooldown.runSkillCd()
  }

  /** Shows the health that is left. A unit without any dies. */
  countDeath() {
    const { blood } = this.#unit
    blood?.bloodProgress(this.bloodValue, this.maxBlood, this.shield)
    if (this.bloodValue <= 0) this.#unit.acts.dead()
  }

  #die() {
    this.shield = this.bloodValue = 0
    this.countDeath()
  }

  #lose(blow: Blow, blood: number) {
    if (this.#showsNumber(blow)) this.#unit.attach(HeroTextBlood).start(blow, this.#unit.facing)
    this.shield -= Math.max(blow.shieldBlood, 0)
    // the dead stay dead
    const least = Math.min(this.#least, this.bloodValue)
    this.bloodValue = Math.min(Math.max(this.bloodValue - blood, least), this.maxBlood)
    this.countDeath()
  }

  /** The opponent's units show all numbers but those of plain common attacks, own units only those of healings. */
  #showsNumber(blow: Blow): boolean {
    if (config.info && config.allHurtEffect) return true
    if (isPlayer(this.#unit.uid)) return blow.truthBlood < 0
    return !blow.common || ('isCrit' in blow && blow.isCrit)
  }
}
