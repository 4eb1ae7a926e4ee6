import { ATTRIBUTE, type Attributes } from './attributes'
import { BESIDE } from './board'

/**
 * What can happen to a hero for a while: he does nothing, casts no skill, misses with common attacks, attacks nobody
 * but the one who taunts him, is healed by half as much, or gets the gain of his own skill with each common attack.
 */
export type Hold = 'stun' | 'silence' | 'blind' | 'taunt' | 'wound' | 'spur'

/** Something that stays with a hero for some seconds, or until the end of the fight. */
export interface State {
  seconds?: number
  hold?: Hold
  /** Changes of attributes: by amounts, or by shares of what they are without this state. */
  amounts?: Attributes
  shares?: Attributes
  /** Id of the effect whose look it borrows, when the client has none for the skill itself. */
  look?: number
}

/** Whom a skill reaches, and what it does to them besides its damage or healing. */
export interface Aim {
  on: 'enemies' | 'friends' | 'self'
  /** Largest number of heroes reached, and how many steps from the first the others may stand. */
  count: number
  around: number
  /** A skill for friends that heals nobody. */
  healsNot?: true
  /** Seconds for which it also gives a shield of the same amount, unless the shield is used up before. */
  shields?: number
  /** What happens to enemies near its user: they are hurt by the same amount, or only get the state that it leaves. */
  near?: 'hurt' | 'spared'
  /** The state in which it leaves enemies, and the one into which it puts its user. */
  leaves?: State
  takes?: State
  /** Number of seconds in each of which enemies lose another fifth of the blow. */
  burns?: number
  /** Its user gets half of the damage back as health. */
  drains?: true
  /** It begins with a leap to the enemy who stands furthest back. */
  leaps?: true
  /** What common attacks bring besides, by chance or while the user is spurred. */
  attacks?: 'hurt' | 'heal'
}

const { attack, spellPower, attackSpeed, armour, resistance, speed } = ATTRIBUTE

const FOR_GOOD = Number.POSITIVE_INFINITY

export const one: Aim = { on: 'enemies', count: 1, around: 0 }
const three: Aim = { on: 'enemies', count: 3, around: 5 }
const area: Aim = { on: 'enemies', count: 5, around: BESIDE }
const self: Aim = { on: 'self', count: 1, around: 0 }
const heal = (count: number, around = 14): Aim => ({ on: 'friends', count, around })

/** Looks that several skills share. */
const LOOK = { stun: 20102, slow: 80029, weakness: 88067 }

const slow = (seconds: number): State => ({ seconds, shares: { [speed]: -0.3, [attackSpeed]: -0.3 } })
const stun = (seconds: number): State => ({ seconds, hold: 'stun', look: LOOK.stun })
const hold = (hold: Hold, seconds: number): State => ({ seconds, hold })

/** By the id of the skill without its last two digits, as the skills' texts say; other skills strike one enemy. */
export const AIMS: Record<number, Aim> = {
  101: heal(2),
  102: { ...area, takes: { seconds: 3, amounts: { [armour]: 20 } } },
  103: { ...three, leaves: slow(2) },
  104: { ...self, healsNot: true, takes: hold('spur', 3), attacks: 'hurt' },
  105: { ...one, leaves: { seconds: 4, shares: { [resistance]: -0.5 } } },
  106: { ...one, burns: 3 },
  107: heal(5, BESIDE),
  108: area,
  109: { ...area, leaves: stun(1) },
  201: { ...one, leaves: stun(1) },
  203: area,
  204: { ...area, leaves: slow(3) },
  205: { ...heal(1), shields: FOR_GOOD },
  206: { ...self, healsNot: true, shields: 4, takes: { seconds: 4, shares: { [attackSpeed]: 0.3 } } },
  207: area,
  208: { ...area, leaves: hold('taunt', 2) },
  209: { ...one, leaves: hold('blind', 2) },
  301: { ...one, attacks: 'heal' },
  302: { ...one, leaves: stun(1) },
  303: { ...three, leaves: hold('silence', 2) },
  304: { ...one, burns: 3 },
  306: { ...one, leaps: true },
  307: { ...area, leaves: hold('wound', 4) },
  308: heal(4),
  309: { on: 'enemies', count: 2, around: 3 },
  401: { ...one, leaves: hold('silence', 2) },
  402: { ...one, leaves: { seconds: 3, shares: { [attack]: -0.3, [spellPower]: -0.3 }, look: LOOK.weakness } },
  404: { ...area, leaves: slow(2) },
  405: area,
  406: { ...one, leaves: { ...slow(2), look: LOOK.slow } },
  407: { ...one, drains: true },
  408: area,
  409: area,
  410: area,
  501: area,
  502: { ...self, near: 'spared', leaves: slow(4) },
  503: { ...self, healsNot: true, takes: hold('spur', 4), attacks: 'heal' },
  504: { ...heal(3), near: 'hurt' },
  505: area,
  506: { ...one, leaves: stun(1) },
}
