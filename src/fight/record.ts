import type { Id } from '../data/ids'
import type { EventName } from '../framework/EventName'

/** Units are named by a number that the server gives them for one fight phase. */
export type UnitId = number

/** A fight phase as the server has worked it out; the client replays it. Its frames count 60 a second. */
export interface FightRecord {
  up: Id // player above on the server's board
  down: Id
  wid: Id // the winner
  fuid: Id // names the fight phase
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
  u: Id // whose it is
  h: Id // hero at a level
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

/** A cooldown restarts, or ("jcd") becomes shorter. */
interface CooldownEntry extends Entry<'action_cd' | 'action_jcd'> {
  id: Id
  skillcd: number // frame from which the skill is ready
}

type DeadEntry = Entry<'dead'>

/** An equipment effect has this many stacks. */
interface StacksEntry extends Omit<Entry<'cengshu'>, 'f'> {
  heroid: UnitId
  buffid: Id
  cengshu: number
}

/** What the kinds of a skill entry do. */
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
  /** Whom the entry is about: the attacker, or who gets the buff, is hurt over time, revives or meets the reflection. */
  f: UnitId
  bf?: UnitId // from whom the skill comes
  ef?: number
  v?: number // attack speed
  hf?: number // frame in which the damage lands
  es?: UnitId[] // targets
  vs?: number[] | number // damage by target, below 0 healing; one number when it concerns `f` alone
  hs?: number[] | number // the part of it that hit points lost; the shield took the rest
  b?: number // 1: critical
  m?: number // 1: dodged
  ht?: number // damage: 1 physical, 2 magical, 3 true
  hp?: number // hit points after a revival; damage reflected
  shp?: number // shield of a lasting state
  c?: number // shots
  sc?: number // hits taken of those needed
  ec?: number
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
