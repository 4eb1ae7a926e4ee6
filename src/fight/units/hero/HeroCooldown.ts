import { Data } from '../../../data/Data'
import { int } from '../../../data/ids'
import type { HeroSkill } from '../../../data/rows'
import type { CooldownAction, SkillAction } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { isEquipEffect } from './effectKinds'

/** Types of cooldown that do not run by time. Skills that come by chance leave the strip empty. */
const ATTACKS = 2
const CHANCE = 3
const HITS = 8

/** The strip in the bar of a unit that tells when its skill is ready. */
export class HeroCooldown {
  skillInfo?: HeroSkill
  /** Number of skills cast, and of common attacks since the last skill. */
  useSkillCount = 0
  useAttackCount = 0
  readonly #unit: DragonHero

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  reset() {
    this.useSkillCount = 0
    this.useAttackCount = 0
  }

  /** Starts the strip anew. Cooldowns of other skills than the hero's own are ignored. */
  runSkillCd = (action?: CooldownAction) => {
    const { info, blood } = this.#unit
    if (!info || (action && !String(info.skill).includes(String(action.skillID)))) return
    if (this.#isTimed) blood?.startProgress(action?.nextSkillTime || this.#wait)
    else blood?.setValue(this.#charge)
  }

  /** Counts a skill that was cast, and starts its cooldown. */
  resetCd = (action: CooldownAction) => {
    this.useAttackCount = 0
    this.useSkillCount++
    if (!isEquipEffect(action.skillID)) this.runSkillCd(action)
  }

  /** Shortens the cooldown. */
  jcd = ({ nextSkillTime }: CooldownAction) => {
    if (this.#isTimed) this.#unit.blood?.setCdValue(nextSkillTime)
  }

  countAttack() {
    this.useAttackCount++
    if (this.#type === ATTACKS) this.#unit.blood?.setValue(this.#charge)
  }

  /** Shows how far the hits taken have charged the skill. */
  __updateHeroSkillCD = ({ sc = 0, ec = 0 }: SkillAction) => {
    if (this.#type === HITS) this.#unit.blood?.setValue(ec ? sc / ec : 0)
  }

  get #type() {
    const second = String(this.#unit.info?.skill ?? '').split('|')[1]
    return second ? Data.heroUtils.heroSkill[int(second)]?.cdType : undefined
  }

  get #isTimed() {
    return ![ATTACKS, CHANCE, HITS].includes(this.#type ?? 0)
  }

  /** Seconds or attacks until the skill is ready. The first cast has a number of its own. */
  get #wait() {
    const { skillInfo, useSkillCount } = this
    return (useSkillCount ? skillInfo?.commonCd : skillInfo?.firstCd) ?? 0
  }

  /** Share of the needed attacks that is done. The skill comes with the attack that follows `#wait` others. */
  get #charge() {
    const needed = this.#wait + 1
    return this.#type === ATTACKS ? (this.useAttackCount % needed) / needed || 1 : 0
  }
}
