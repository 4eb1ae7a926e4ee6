import type { BoardCell } from '../data/battle'
import type { Id } from '../data/ids'
import type { HeroSkill } from '../data/rows'
import type { SKILL_KINDS, UnitId } from './record'

/** What the board plays, frame by frame: a fight record prepared for the player who watches. */
export type FightAction =
  StandAction | MoveAction | AttackAction | CooldownAction | DeadAction | StacksAction | SkillAction | HurtAction

interface Action<Name> {
  action: Name
  only_id: UnitId
  startFrame: number // of the record, 60 a second
}

export interface StandAction extends Action<'stand'>, BoardCell {
  uid: Id
  origin_hid: Id // id of the hero at its level
  hid: number // id of the hero at level 1
  lv: number
  maxHp: number
  least: number // health that blows leave to it
}

export interface MoveAction extends Action<'move'> {
  endFrame: number
  ex: number
  ey: number
}

export interface AttackAction extends Action<'action'> {
  skillID: Id
  common: boolean // a common attack
  aSpeed: number // attack speed
  atkTime: number // length in ms
}

export interface CooldownAction extends Action<'action_cd' | 'action_jcd'> {
  skillID: Id
  nextSkillTime: number // seconds until the skill is ready
}

type DeadAction = Action<'dead'>

export interface StacksAction extends Action<'overlying'> {
  buffid: Id
  overlying: number
}

/** What a unit loses; negative when it is healed. */
export interface Damage {
  hurt: number // total
  truthBlood: number // taken from health
  shieldBlood: number // taken from the shield
  hurt_type?: number // 1 physical, 2 magical, 3 true
  common: boolean // by a common attack
  origin_hid?: UnitId // the unit that the skill comes from
}

export interface Target extends Damage {
  target: UnitId
  isCrit: boolean
  isMiss: boolean
  origin: Id // the skill; empty when it only marks the target
  origin_oid: UnitId // the unit that struck
  startFrame: number
}

/** For lasting states and reflections, the damage is that of the unit itself. An unknown kind has no `action`. */
export interface SkillAction extends Action<(typeof SKILL_KINDS)[keyof typeof SKILL_KINDS] | undefined>, Damage {
  skillID: Id // the effect to be shown
  skillInfo?: HeroSkill // the row of the skill itself
  isFly: boolean // the damage lands with the projectile
  aSpeed: number // attack speed
  bloodFrame?: number // frame in which the damage lands
  endFrame: number
  attack_count?: number // projectiles for each target
  preRatio?: number // share of the animation before the damage lands
  attackTarget: readonly Target[]
  transfer?: BoardCell // where the unit jumps to
  bloodShield: boolean // keep_start: the state sets the unit's shield
  shp?: number // keep_start: strength of that shield
  re_alive_hp?: number // re_alive: health after the revival
  rebound_hp?: number // rebound: damage reflected on the unit
  sc?: number // hit_cd: hits taken so far
  ec?: number // hit_cd: hits needed
}

/** The damage of a skill lands; its targets are those of the skill's own action. */
export interface HurtAction extends Action<'hurt'> {
  isHurt: true
  bloodFrame: number
  skillID: Id
  isFly: boolean
  common: boolean
  hurt_type?: number
  attackTarget: readonly Target[]
}
