import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'
import type { SkillAction } from '../../actions'
import type { DragonHero } from '../DragonHero'
import type { Blow } from '../effects/HeroTextBlood'
import { UseFlySkill } from '../effects/UseFlySkill'
import { type Cause, UseSkill } from '../effects/UseSkill'
import { useElectricChain } from '../effects/useElectricChain'
import { board, unitOf } from '../onBoard'
import { isEquipEffect, isRuneEffect, isTeamEffect, showsEquipEffect } from './effectKinds'

/** Effects of equipment and runes that strike with lightning from target to target. */
const EQUIPMENT_CHAINS = ['80041', '80042', '81041', '81042']
const RUNE_CHAINS = ['88088', '88089', '88090']

const isSame = (a: Id = '', b: Id = '') => String(a) === String(b)

/** Shows the effects of buffs, equipment, runes and bonds on a unit and on its targets. */
export class HeroEffects {
  readonly #unit: DragonHero

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  // Entries of a fight record

  useBuffEffect = (action: SkillAction) => {
    if (this.#unit.isDead) return
    this.#equipSkillBuff(action)
    this.#equipmentBuff(action)
    this.#runeSkillBuff(action)
    this.#runeBuff(action)
    this.#teamSkillBuff(action)
    if (!isEquipEffect(action.skillID))
      this.#spread(action, Data.heroUtils.getBuffData(action.skillID, this.#unit.heroSize))
  }

  /** Shows a lasting state, and takes over the shield that it may bring. */
  useKeepBuffEffect = (action: SkillAction) => {
    if (this.#unit.isDead) return
    this.useBuffEffect(action)
    if (!action.bloodShield) return
    const { life } = this.#unit
    life.shield = action.shp ?? 0
    life.countDeath()
  }

  /** Ends the oldest state of a skill with all its effects. Its shield stays until it is used up. */
  keepBuffEffectEnd = ({ skillID }: SkillAction) => {
    const effects = this.#unit.components(UseSkill)
    const first = effects.find(({ cause }) => isSame(cause?.skillID, skillID))
    for (const effect of effects) if (first && effect.cause === first.cause) effect.overHandler()
  }

  /** Returns whether the skill comes from a bond or a rune. Its effects are then shown at once, without an attack. */
  takesOver(action: SkillAction): boolean {
    if (this.#teamSkillBuff(action) || this.#runeSkillBuff(action)) return true
    this.#equipSkillBuff(action)
    return false
  }

  revive(action: SkillAction) {
    this.#teamSkillBuff(action)
    this.#runeBuff(action)
  }

  // Effects

  /** Shows the effects of a skill at the time when it strikes. */
  produceSkillBuff(action: SkillAction) {
    this.#spread(action, Data.heroUtils.getSkillBuffData(action.skillID, this.#unit.heroSize))
  }

  /** Shows the effects that come with a loss or gain of health. */
  showBlow(blow: Blow) {
    if ('skillID' in blow) {
      this.#equipmentBuff(blow)
      this.#runeBuff(blow)
    }
    const rows = Data.heroUtils.getCustomData(sourceOf(blow), this.#unit.heroSize) ?? []
    for (const row of rows) this.#showOnce(this.#unit, blow, row, () => this.hitBuff(blow))
  }

  /** Shows the effects that follow a hit or a healing. Units on the side of its cause may show others. */
  hitBuff(blow: Blow) {
    const unit = this.#unit
    const reflects = 'action' in blow && blow.action === 'rebound'
    const shown = reflects ? unitOf(blow.origin_hid) : unit
    if (!shown || (!reflects && unit.isDead)) return
    const cause = 'origin_oid' in blow ? blow.origin_oid : blow.only_id
    const isPartner = () => !board()?.getEnemyAllOnlyId(cause).includes(String(unit.onlyId))
    for (const row of Data.heroUtils.getHitBuffData(sourceOf(blow), this.#unit.heroSize)) {
      const name = row.partner && isPartner() ? row.partner : row.name
      this.#show(shown, blow, { ...row, name })
    }
  }

  #equipSkillBuff(action: SkillAction) {
    const { skillID, attackTarget } = action
    if (!showsEquipEffect(skillID)) return
    if (EQUIPMENT_CHAINS.includes(String(skillID))) useElectricChain(this.#unit, 'equipment', attackTarget)
    this.produceSkillBuff(action)
  }

  #equipmentBuff(action: SkillAction) {
    if (showsEquipEffect(action.skillID)) this.#showBuffs(action)
  }

  #runeSkillBuff(action: SkillAction): boolean {
    const { skillID, attackTarget } = action
    if (!isRuneEffect(skillID)) return false
    if (RUNE_CHAINS.includes(String(skillID))) useElectricChain(this.#unit, 'rune', attackTarget)
    else {
      this.produceSkillBuff(action)
      for (const target of attackTarget) unitOf(target.target)?.life.hitEffect(target)
    }
    return true
  }

  #runeBuff(action: SkillAction) {
    if (isRuneEffect(action.skillID)) this.#showBuffs(action)
  }

  #teamSkillBuff(action: SkillAction): boolean {
    if (!isTeamEffect(action.skillID)) return false
    for (const row of Data.heroUtils.getBuffData(action.skillID, this.#unit.heroSize)) {
      this.#show(this.#unit, action, row)
      for (const target of action.attackTarget) unitOf(target.target)?.life.hitEffect(target)
    }
    this.#absorb(action)
    return true
  }

  /** Sends projectiles from the targets, or else from all opponents, to the unit that has the bond. */
  #absorb(action: SkillAction) {
    const { skillID, origin_hid = 0, attackTarget } = action
    const shots = Data.heroUtils.getAbsorbBulletData(skillID, this.#unit.heroSize)
    if (!shots) return
    const names = attackTarget.length
      ? attackTarget.map(({ target }) => target)
      : board()?.getEnemyAllOnlyId(origin_hid)
    const arrive = () => {
      const owner = unitOf(origin_hid)
      if (!owner || owner.isDead) return
      const rows = Data.heroUtils.getAbsorbBuffData(skillID, this.#unit.heroSize) ?? []
      for (const row of rows) this.#showOnce(owner, action, row)
    }
    for (const victim of new Set(names?.map(unitOf))) {
      if (!victim || victim.isDead) continue
      for (const shot of shots) victim.attach(UseFlySkill).absorbSkill(action, shot, this.#unit.facing, arrive)
    }
  }

  #showBuffs(action: SkillAction) {
    for (const row of Data.heroUtils.getBuffData(action.skillID, this.#unit.heroSize))
      this.#showOnce(this.#unit, action, row)
  }

  /** Shows each effect on the unit itself or on its targets, as its row says. */
  #spread(action: SkillAction, rows: EffectRow[]) {
    const { attackTarget: targets } = action
    for (const row of rows) {
      if (row.uniqueName) this.#showOnce(this.#unit, action, row)
      else if (!row.aim && targets.length) {
        for (const { target } of row.single ? targets.slice(0, 1) : targets) this.#show(unitOf(target), action, row)
      } else if (!this.#unit.isDead) this.#show(this.#unit, action, row)
    }
  }

  #showOnce(unit: DragonHero, cause: Cause, row: EffectRow, done?: () => void) {
    const { uniqueName } = row
    if (uniqueName && unit.components(UseSkill).some(effect => effect.uniqueName === uniqueName)) return
    this.#show(unit, cause, row, done)
  }

  #show(unit: DragonHero | undefined, cause: Cause, row: EffectRow, done?: () => void) {
    unit?.attach(UseSkill).buff(cause, row, this.#unit.facing, done)
  }
}

/** The skill that a blow comes from. */
const sourceOf = (blow: Blow) => ('origin' in blow ? blow.origin : blow.skillID)
