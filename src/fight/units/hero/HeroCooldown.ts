import { Data } from '../../../data/Data'
import { int } from '../../../data/ids'
import type { HeroSkill } from '../../../data/rows'
import type { CooldownAction, SkillAction } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { isEquipEffect } from './effectKinds'

/** What makes a skill ready. Those that work by chance have no strip. */
const ATTACKS = 2
const CHANCE = 3
const HITS = 8

/** The strip in the bar of a unit that tells when its skill is ready. */
export class HeroCooldown {
  skillInfo?: HeroSkill
  /** Skills cast, and common attacks since the last one. */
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

  /** Starts the strip anew; the cooldown of another skill than the hero's own does not concern it. */
  runSkillCd = (action?: CooldownAction) => {
    const { info, blood } = this.#unit
    if (!info || (action && !String(info.skill).includes(String(action.skillID)))) return
    if (this.#isTimed) blood?.startProgress(action?.nextSkillTime || this.#wait)
    else blood?.setValue(this.#charge)
  }

  /** The skill was cast. */
  resetCd = (action: CooldownAction) => {
    this.useAttackCount = 0
    this.useSkillCount++
    if (!isEquipEffect(action.skillID)) this.runSkillCd(action)
  }

  /** The skill will be ready sooner. */
  jcd = ({ nextSkillTime }: CooldownAction) => {
    if (this.#isTimed) this.#unit.blood?.setCdValue(nextSkillTime)
  }

  countAttack() {
    this.useAttackCount++
    if (this.#type === ATTACKS) this.#unit.blood?.setValue(this.#charge)
  }

  /** Hits were taken that charge the skill. */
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

  /** Seconds, or attacks: other ones before the first cast than after it. */
  get #wait() {
    const { skillInfo, useSkillCount } = this
    return (useSkillCount ? skillInfo?.commonCd : skillInfo?.firstCd) ?? 0
  }

  /** The skill comes with the attack after so many others. */
  get #charge() {
    const needed = this.#wait + 1
    return this.#type === ATTACKS ? (this.useAttackCount % needed) / needed || 1 : 0
  }
}
