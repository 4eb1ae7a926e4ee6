import constants from '../../assets/constants.json'
import type { SkillEntry, StateEntry } from '../../src/fight/record'
import { randomFrom } from '../random'
import { ATTRIBUTE, type Attributes } from './attributes'
import type { Entrant } from './Fighter'
import { simulate } from './simulate'

const [OWN, OTHER] = [1, 2]

/** In the record whoever is looked at has this number, and his opponents those above ten. */
export const HERO = 1
export const isEnemy = (unit: number) => unit > 10

/** Opponents of different kinds, at level 3. */
export const FOES = {
  /** They come close, and their skill does nothing but hurt. */
  fighters: 150103,
  /** Every fourth shot is their skill. */
  archers: 120203,
  /** They heal themselves now and then. */
  healers: 130103,
}

/** Nobody falls, and nothing softens damage, so that every number can be read off. */
const FIRM: Attributes = { [ATTRIBUTE.health]: 60_000, [ATTRIBUTE.armour]: -200, [ATTRIBUTE.resistance]: -200 }

/** A fight around one hero, for tests: what can be seen of it in its record. */
export class Scene {
  readonly entries: StateEntry[]

  constructor(hero: Partial<Entrant> & Pick<Entrant, 'heroId'>, foe: number = FOES.fighters, foesAttack = 100) {
    const { up, down } = constants.fight_position_xy
    const friends = [up[2], up[3], up[4]].map(cell => ({ heroId: FOES.healers, cell, bonus: FIRM }))
    const foes = [down[1], down[2], down[3], down[4]].map(cell => ({
      heroId: foe,
      cell,
      bonus: { ...FIRM, [ATTRIBUTE.attack]: foesAttack },
    }))
    const { record } = simulate(
      { uid: OWN, heroes: [{ cell: up[1], ...hero, bonus: { ...FIRM, ...hero.bonus } }, ...friends] },
      { uid: OTHER, heroes: foes },
      1,
      randomFrom(1),
    )
    this.entries = record.totalFrame.flatMap(({ s }) => s)
  }

  get skills() {
    return this.entries.filter((entry): entry is SkillEntry => entry.s === 'skill')
  }

  /** What comes from a skill or an effect of the hero. */
  from = (id: number) => this.skills.filter(entry => Number(entry.id) === id && entry.bf === HERO)

  /** Every attack and cast that somebody begins. */
  doings = (unit: number) => this.entries.flatMap(entry => (entry.s === 'action' && entry.f === unit ? [entry] : []))

  /** The common attacks of somebody that begin in a span of frames. */
  attacks = (unit: number, from = 0, to = Number.POSITIVE_INFINITY) =>
    this.skills.filter(({ f, t, sf }) => f === unit && t === 1 && sf >= from && sf < to)

  /** How many hit points somebody lacks at the end of a frame. */
  wounds = (unit: number, frame: number): number =>
    this.skills
      .filter(({ sf, hf = sf }) => hf <= frame)
      .flatMap(({ f, es, hs = [] }) =>
        es ? [hs].flat().filter((_, i) => es[i] === unit) : f === unit ? [hs].flat() : [],
      )
      .reduce((sum, lost) => sum + lost, 0)

  /** An attribute of somebody as it stands at the end of a frame. */
  attribute(unit: number, id: number, frame: number): number {
    const known = this.entries.filter(entry => entry.s === 'attri' && entry.f === unit && entry.sf <= frame)
    const last = known.at(-1)
    return last?.s === 'attri' ? (last.attri[id] ?? 0) : 0
  }
}
