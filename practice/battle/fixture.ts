import constants from '../../assets/constants.json'
import type { SkillEntry, StateEntry } from '../../src/fight/record'
import { randomFrom } from '../random'
import { ATTRIBUTE, type Attributes } from './attributes'
import type { Entrant } from './Fighter'
import { simulate } from './simulate'

const [OWN, OTHER] = [1, 2]

/** Number of the tested hero in the record; his opponents have numbers above ten. */
export const HERO = 1
export const isEnemy = (unit: number) => unit > 10

/** Opponents of different kinds, at level 3. */
export const FOES = {
  /** They come close, and their skill only hurts. */
  fighters: 150103,
  /** Every fourth shot is their skill. */
  archers: 120203,
  /** They heal themselves now and then. */
  healers: 130103,
  mages: 120303,
  /** Their skill stuns for a second. */
  stunners: 150603,
}

/** Attributes by their names in the texts. */
export const NAMES: Record<string, number> = {
  生命: ATTRIBUTE.health,
  攻击力: ATTRIBUTE.attack,
  法强: ATTRIBUTE.spellPower,
  攻速: ATTRIBUTE.attackSpeed,
  射程: ATTRIBUTE.range,
  护甲: ATTRIBUTE.armour,
  魔抗: ATTRIBUTE.resistance,
  移速: ATTRIBUTE.speed,
  闪避率: ATTRIBUTE.dodge,
  暴击率: ATTRIBUTE.critical,
  法穿: ATTRIBUTE.magicPenetration,
}

/** With these attributes nobody falls and nothing softens damage, so the record shows every number as it is. */
const FIRM: Attributes = { [ATTRIBUTE.health]: 60_000, [ATTRIBUTE.armour]: -200, [ATTRIBUTE.resistance]: -200 }

interface Foes {
  heroId?: number
  /** Added to the opponents' own. */
  attack?: number
  health?: number
}

/** A fight around one hero, for tests that read its record. */
export class Scene {
  readonly entries: StateEntry[]

  constructor(
    hero: Partial<Entrant> & Pick<Entrant, 'heroId'>,
    { heroId = FOES.fighters, attack = 100, health = FIRM[ATTRIBUTE.health] }: Foes = {},
    seed = 1,
  ) {
    const { up, down } = constants.fight_position_xy
    const friends = [up[2], up[3], up[4]].map(cell => ({ heroId: FOES.healers, cell, bonus: FIRM }))
    const bonus = { ...FIRM, [ATTRIBUTE.attack]: attack, [ATTRIBUTE.health]: health }
    const { record } = simulate(
      { uid: OWN, heroes: [{ cell: up[1], ...hero, bonus: { ...FIRM, ...hero.bonus } }, ...friends] },
      { uid: OTHER, heroes: [down[1], down[2], down[3], down[4]].map(cell => ({ heroId, cell, bonus })) },
      1,
      randomFrom(seed),
    )
    this.entries = record.totalFrame.flatMap(({ s }) => s)
  }

  /** The last frame in which something happens. */
  get last() {
    return this.entries.at(-1)?.sf ?? 0
  }

  get skills() {
    return this.entries.filter((entry): entry is SkillEntry => entry.s === 'skill')
  }

  /** Entries that come from a skill or an effect of the hero. */
  from = (id: number) => this.skills.filter(entry => Number(entry.id) === id && entry.bf === HERO)

  /** Every attack and cast that somebody begins. */
  doings = (unit: number) => this.entries.flatMap(entry => (entry.s === 'action' && entry.f === unit ? [entry] : []))

  /** The common attacks of somebody that begin in a span of frames. */
  attacks = (unit: number, from = 0, to = Number.POSITIVE_INFINITY) =>
    this.skills.filter(({ f, t, sf }) => f === unit && t === 1 && sf >= from && sf < to)

  /** Health that somebody lacks at the end of a frame. */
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
