import type { FightRecord } from '../../src/fight/record'
import type { CardPlayerVO, Cell, LastFightRecord } from '../../src/rules/cards'
import type { Host } from '../host'
import type { Random } from '../random'
import type { FriendRoom } from './friendRoom'

/** Room modes, as nearly every message of a match carries them. */
export const Mode = {
  crazy: 1,
  free: 2,
  crazyFriend: 3,
  bounty: 4,
  legend: 5,
  adventure: 6,
  /** Ranked; the heroes are picked first. */
  pick: 7,
  friend: 8,
} as const

/** States of a room, from its creation to the fight. */
export const Status = { created: 0, picking: 1, picked: 2, loading: 3, connecting: 4, fighting: 5 } as const

/** Phases of a match that is under way. */
export const Phase = { start: 0, choice: 2, play: 3, replay: 5 } as const

/** What heroes wear, in the order it was put on, and what lies in the 30 places of the bag. */
export interface Gear {
  worn: Map<number, number[]>
  bag: Map<number, number>
}

export interface Offer {
  /** Id of equipment or a rune, or the name of the soul spell or the rune seal. */
  id: string
  type: 'equip' | 'fetter' | 'rune' | 'prop'
  price: number
  bought: boolean
}

/** What has happened to a player's cards and was not told to the clients yet. */
export interface CardNews {
  dealt: number[]
  /** Cards that have come into the hand, also those that the player has chosen himself. */
  drawn: number
  /** Left the hand without being played. */
  lost: number[]
  shuffled: boolean
  /** Cards that went from one pile to the other. */
  toDraw: number
  toDiscard: number
  /** Cards of the draw pile that the player may look at, to take one of them. */
  toOffer: number
  /** Heroes who exchanged their experience, the one who had less first. */
  swapped: [number, number][]
  /** There was nothing to choose from in the discard pile. */
  nothingDiscarded: boolean
}

/** Something that strengthens heroes. */
export interface Gain {
  /** A hero, a race, a profession, or 100 for everybody. */
  target: Cell
  /** attribute|kind|amount */
  text: string
  factor?: number
}

/** One of the two players, with all that belongs to him in this match. */
export interface Side {
  uid: number
  /** The player at a client who plays this side; only set when both sides are played from clients. */
  client?: Host
  /** Whether that client has opened the fight scene. */
  entered?: boolean
  nickName: string
  head: string
  stars: number
  /** Frame of the head and look of the towers. */
  frame: number
  tower: number
  /** Heroes that wear another skin than the default one. */
  skins: Map<number, string>
  /** Heroes that the player can pick, also those that he buys meanwhile. */
  pool: { has(hero: number): boolean; keys(): Iterable<number>; readonly size: number }
  /** Cards that a hero brings into the draw pile. */
  cardsOf: (heroId: number) => readonly number[]
  /** Help that was bought for this match, by number. */
  props: ReadonlySet<number>

  ready: boolean
  /** Percent of the fight that the client has loaded. */
  loaded: number

  /** What the card rules know: lineup, hand, energy, experience, buffs. */
  record: CardPlayerVO
  /** The top of the pile is its end. */
  drawPile: number[]
  discardPile: number[]
  removed: number[]
  /** A card that lets the player choose from the discard pile, and comes there itself when he has chosen. */
  searching?: number
  news: CardNews

  gear: Gear
  /** What the heroes wore in the round before. */
  wornBefore: Map<number, number[]>
  /** The rune in effect, by hero. */
  runes: Map<number, string>
  offers: Offer[]
  silver: number
  refreshes: number
  /** What strengthens the heroes from the first round on: trainings and temples of the adventure. */
  gains: readonly Gain[]
  /** Energy and refills that each round brings on top of the usual ones. */
  perRound: { energy: number; refills: number }

  /** Health of the two small towers and the big one. */
  towers: number[]
  /** Whether the opening hand has been chosen. */
  chosen: boolean
  /** How often the opening hand can still be drawn again. */
  redraws: number
  /** Whether no card can be played: the turn is over, or the first round has not begun. */
  finished: boolean
  /** What the daily tasks count. */
  tally: Record<'experienceCards' | 'energyCards' | 'supplies' | 'composed' | 'levelUps' | 'damage', number>

  random: Random
}

/** The hero pick, in which players take turns. */
export interface Pick {
  /** Heroes of each player, in the order in which they were picked. */
  lineups: Map<number, number[]>
  /** Players and numbers of heroes still to come; the first is picking. */
  turns: { uid: number; count: number }[]
  choice: readonly number[]
  since: number
}

export interface Match {
  /** The room's number. */
  id: number
  /** The friends' room to which the players return. */
  room?: FriendRoom
  mode: number
  guided: boolean
  status: number
  own: Side
  other: Side
  /** The side whose heroes stand at the upper end of the server's board. */
  up: Side
  pick?: Pick

  phase: number
  round: number
  /** When the time of this phase is over, ms since 1970. */
  deadline: number
  /** Every card used, in order. */
  used: { cardId: number; uid: number; type: number; round: number }[]
  lastFight: LastFightRecord | null
  replay?: { record: FightRecord; since: number }

  /** Seed of the fights. */
  seed: number
  /** Functions that cancel what the room is waiting for. */
  timers: Set<() => void>
}

export const sidesOf = ({ own, other }: Match) => [own, other]
export const opponentOf = ({ own, other }: Match, side: Side) => (side === own ? other : own)
export const sideOf = (match: Match, uid: number) => sidesOf(match).find(side => side.uid === uid)

const turnedNames: Record<PropertyKey, string> = { own: 'other', other: 'own' }

/** The same match as the other player sees it. */
export const turned = (match: Match) =>
  new Proxy(match, { get: (match, name) => Reflect.get(match, turnedNames[name] ?? name) })

/** Everybody who follows a match from a client, with his own view of it; the player who acts comes first. */
export const viewsOf = (host: Host, match: Match): [Host, Match][] => {
  const { client } = match.other
  return client
    ? [
        [host, match],
        [client, turned(match)],
      ]
    : [[host, match]]
}

export const standing = ({ towers }: Side) => towers.filter(hp => hp > 0).length
export const lineupOf = ({ record }: Side) => record.fightHeroVOS
