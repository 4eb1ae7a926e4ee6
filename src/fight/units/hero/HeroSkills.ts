import { Data } from '../../../data/Data'
import { sameId } from '../../../data/ids'
import { clock, timers } from '../../../engine'
import type { HurtAction, SkillAction, Target } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { UseFlySkill } from '../effects/UseFlySkill'
import { UseTransmit } from '../effects/UseTransmit'
import { useElectricChain } from '../effects/useElectricChain'
import { unitOf } from '../onBoard'
import { isEquipEffect } from './effectKinds'

/** A skill that is further than this from the time at which it was due has been held up by a pause of the display. */
const LATE_MS = 100

/** Share of an animation before the hit, for skills that give none. */
const PRE_RATIO = 0.55

/** How long before a blow it is to be seen whom it will strike. */
const APPROACH_MS = 200

/** Whether a blow is one of the hero himself, not of something that he wears. */
const isOwnBlow = ({ skillID, skillInfo }: SkillAction) => !isEquipEffect(skillInfo?.id ?? skillID)

/** A skill whose animation is running, and the time at which it will take effect. */
interface Launch {
  action: SkillAction
  due: number
}

const isLate = ({ due }: Launch) => Math.abs(due - clock.now) > LATE_MS

/** The skills of a unit. They take effect in the midst of their animation, or when their projectiles land. */
export class HeroSkills {
  readonly #unit: DragonHero
  /** Skills that have yet to take effect, by their list of targets: a skill and its damage share the same list. */
  readonly #launches = new Map<readonly Target[], Launch>()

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

  /** Launches a skill that was held up by a pause, when the record has already come to its damage. */
  makeUp({ attackTarget }: HurtAction) {
    const launch = this.#launches.get(attackTarget)
    if (launch && isLate(launch)) this.#launch(launch)
  }

  clear() {
    timers.clearAll(this)
    this.#launches.clear()
  }

  /** Returns whether the skill will take effect later. Bonds, runes and units without a figure do not wait. */
  #schedule(action: SkillAction): boolean {
    const { skeleton, isDead, effects, acts } = this.#unit
    if (!skeleton || isDead) {
      this.#hit(action)
      return false
    }
    if (effects.takesOver(action)) return false
    const share = action.preRatio ?? Data.heroUtils.heroSkill[action.skillID]?.preRatio ?? PRE_RATIO
    const ms = (skeleton.duration / skeleton.rate) * share
    const launch = { action, due: clock.now + ms }
    this.#launches.set(action.attackTarget, launch)
    const approach = Math.min(ms, APPROACH_MS)
    if (isOwnBlow(action)) timers.once(ms - approach, this, this.#approach, { args: [action, approach], keep: true })
    timers.once(ms, this, this.#launch, { args: [launch], keep: true })
    skeleton.on('stopped', acts.stand)
    return true
  }

  /** Without a projectile, the unit leaps at its neighbour, or something flies there that is only seen. */
  #approach({ skillID, origin_hid, attackTarget: [first] }: SkillAction, ms: number) {
    const unit = this.#unit
    const target = unitOf(first?.target)
    if (!target || unit.isDead || sameId(target.uid, unit.uid) || Data.heroUtils.isFlySkill(skillID)) return
    const row = Data.heroUtils.getTracerData(skillID, unit.heroSize)
    if (row) unit.attach(UseFlySkill).tracer(row, origin_hid, unit.facing, target, ms)
    else unit.sway.lunge(target, ms)
  }

  /** A unit that has died meanwhile launches nothing. A late skill takes effect at once, to keep the record's order. */
  #launch(launch: Launch) {
    const unit = this.#unit
    const { action } = launch
    if (!this.#launches.delete(action.attackTarget) || unit.isDead) return
    if (isLate(launch)) return this.#land(action)
    const { attackTarget: targets, skillID, attack_count: count = 1 } = action
    const land = (hit: readonly Target[]) => () => this.#land(action, hit)
    const row = Data.heroUtils.getBulletData(skillID)
    // one projectile serves all targets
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

  #land(action: SkillAction, targets = action.attackTarget) {
    this.#unit.effects.produceSkillBuff(action)
    this.#hit(action, targets)
  }

  /** Projectiles bring their damage with them. The damage of other skills has its own entry in the record. */
  #hit(action: SkillAction, targets: readonly Target[] = action.attackTarget) {
    for (const target of targets) {
      const unit = unitOf(target.target)
      unit?.life.hitEffect(target)
      if (target.hurt > 0 && isOwnBlow(action)) unit?.sway.recoil(this.#unit, action.common)
      if (action.isFly) unit?.life.cutBloodVolume(target)
    }
  }

  #showExtra(targets: readonly Target[]) {
    const unit = this.#unit
    if (unit.traits.extra === 'chain') useElectricChain(unit, 'skill', targets)
    else unit.attach(UseTransmit).use(targets)
  }
}
