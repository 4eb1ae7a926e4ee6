import { Data } from '../../../data/Data'
import { timers } from '../../../engine'
import type { SkillAction, Target } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { UseFlySkill } from '../effects/UseFlySkill'
import { UseTransmit } from '../effects/UseTransmit'
import { useElectricChain } from '../effects/useElectricChain'
import { unitOf } from '../onBoard'

/** Share of an animation before the hit, for skills that nobody knows. */
const PRE_RATIO = 0.55

/** What a unit does to others: its skills take effect in the midst of their animation, or where their projectiles land. */
export class HeroSkills {
  readonly #unit: DragonHero

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  skill = (action: SkillAction) => {
    const { skeleton, traits } = this.#unit
    const isScheduled = this.#schedule(action)
    if (!traits.extra || action.common || !skeleton || (traits.extra === 'chain' && !isScheduled)) return
    const half = skeleton.duration / skeleton.rate / 2
    timers.once(half, this, this.#showExtra, { args: [action.attackTarget], keep: true })
  }

  clear() {
    timers.clearAll(this)
  }

  /** Gives whether the skill will take effect later: effects of bonds, runes and equipment do so at once. */
  #schedule(action: SkillAction): boolean {
    const { skeleton, isDead, effects, acts } = this.#unit
    if (!skeleton || isDead) {
      this.#hit(action)
      return false
    }
    if (effects.takesOver(action)) return false
    const share = action.preRatio ?? Data.heroUtils.heroSkill[action.skillID]?.preRatio ?? PRE_RATIO
    const ms = (skeleton.duration / skeleton.rate) * share
    timers.once(ms, this, this.#launch, { args: [action], keep: true })
    skeleton.on('stopped', acts.stand)
    return true
  }

  /** Also if the unit has died meanwhile: the record tells what the skill has done. */
  #launch(action: SkillAction) {
    const unit = this.#unit
    const { attackTarget: targets, skillID, attack_count: count = 1 } = action
    const land = (hit: readonly Target[]) => () => {
      unit.effects.produceSkillBuff(action)
      this.#hit(action, hit)
    }
    const row = Data.heroUtils.getBulletData(skillID)
    // one projectile for all
    if (row?.single && targets[0]) {
      unit.attach(UseFlySkill).skill(action, unit.facing, targets[0].target, land(targets))
      return
    }
    for (const target of targets) {
      const flight = unit.attach(UseFlySkill)
      if (row && count > 1) flight.multipleSkill(action, unit.facing, target.target, land([target]), count)
      else flight.skill(action, unit.facing, target.target, land([target]))
    }
  }

  /** Projectiles bring their damage with them; that of other skills has its own place in the record. */
  #hit({ isFly, attackTarget }: SkillAction, targets = attackTarget) {
    for (const target of targets) {
      const unit = unitOf(target.target)
      unit?.life.hitEffect(target)
      if (isFly) unit?.life.cutBloodVolume(target)
    }
  }

  #showExtra(targets: readonly Target[]) {
    const unit = this.#unit
    if (unit.traits.extra === 'chain') useElectricChain(unit, 'skill', targets)
    else unit.attach(UseTransmit).use(targets)
  }
}
