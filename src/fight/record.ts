import type { Id } from '../data/ids'
import type { EventName } from '../framework/EventName'

/** The number that the server gives a unit for one fight phase. */
export type UnitId = number

/** A fight phase as the server has worked it out; the client replays it. It has 60 frames a second. */
export interface FightRecord {
  up: Id // the upper player on the server's board
  down: Id
  wid: Id // the winner
  fuid: Id // id of the fight phase
  /** Under "p" + uid: what that player's heroes did; `hurt` is damage dealt. */
  record: { [player: `p${string}`]: Record<string, { hurt: number }> | undefined }
  totalFrame: { s: StateEntry[] }[] // each entry carries its own frame
}

/** Cells are columns and rows of the server's board. */
export type StateEntry =
  StandbyEntry | MoveEntry | AttributeEntry | AttackEntry | CooldownEntry | DeadEntry | StacksEntry | SkillEntry

interface Entry<Kind> {
  s: Kind
  f: UnitId
  sf: number // first frame
}

/** A unit takes its place. */
export interface StandbyEntry extends Entry<'standby'> {
  u: Id // the owner's uid
  h: Id // id of the hero at its level
  hp: number
  sx: number
  sy: number
}

interface MoveEntry extends Entry<'move'> {
  ef: number
  ex: number
  ey: number
}

/** The current attributes of a unit by attribute id. */
export interface AttributeEntry extends Entry<'attri'> {
  attri: Record<number, number>
}

/** The animation of an attack or a cast. */
interface AttackEntry extends Entry<'action'> {
  ef: number
  id: Id // skill
  v?: number // attack speed
}

/** A cooldown restarts (`action_cd`) or becomes shorter (`action_jcd`). */
interface CooldownEntry extends Entry<'action_cd' | 'action_jcd'> {
  id: Id
  skillcd: number // frame from which the skill is ready
}

type DeadEntry = Entry<'dead'>

/** The number of stacks, `cengshu`, that an equipment effect has reached. */
interface StacksEntry extends Omit<Entry<'cengshu'>, 'f'> {
  heroid: UnitId
  buffid: Id
  cengshu: number
}

/** The action as which each kind of skill entry is played. */
export const SKILL_KINDS = {
  1: 'common_skill', // common attack
  2: 'common_skill', // skill without damage
  3: 'buff_start',
  4: 'buff_over',
  5: 'common_skill', // skill with damage
  6: 'keep_start', // a lasting state, with a shield
  7: 'keep_over',
  8: 'keep_state', // damage or healing over time
  9: 're_alive',
  10: 're_alive', // aura
  11: 'rebound', // reflected damage
  16: 'shield_effect',
  17: 'hit_cd', // a skill charged by hits
} as const

export interface SkillEntry extends Entry<'skill'> {
  t: number // key of `SKILL_KINDS`
  id: Id // skill, or effect of equipment, of a rune or of a bond
  /** The attacker; or the unit that gets the buff, is hurt over time, revives or takes reflected damage. */
  f: UnitId
  bf?: UnitId // the unit that the skill comes from
  ef?: number
  v?: number // attack speed
  hf?: number // frame in which the damage lands
  es?: UnitId[] // targets
  vs?: number[] | number // damage by target, negative for healing; one number when it concerns `f` alone
  hs?: number[] | number // the part of `vs` taken from health; the shield took the rest
  b?: number // 1: critical
  m?: number // 1: dodged
  ht?: number // damage: 1 physical, 2 magical, 3 true
  hp?: number // health after a revival, or damage reflected
  shp?: number // shield of a lasting state
  c?: number // shots
  sc?: number // hits taken so far
  ec?: number // hits needed
  ex?: number // where the unit jumps to
  ey?: number
}

/** The last frame in which something happens; -1 when nothing does. */
export function lastFrame(record: FightRecord): number {
  const entries = (record.totalFrame ?? []).flatMap(({ s }) => s ?? [])
  const frames = entries.flatMap(entry => (entry.s === 'skill' && entry.hf ? [entry.sf, entry.hf] : entry.sf))
  return frames.reduce((last, frame) => (frame > last ? Math.floor(frame) : last), -1)
}

declare module '../framework/EventArgs' {
  interface EventArgs {
    [EventName.FIGHT_ANIMATION]: [record?: FightRecord, zip?: boolean]
  }
}
