import type { Host } from '../../../practice/host'
import { seat } from '../../../practice/match/entry'
import { type Match, Mode, Phase, type Side } from '../../../practice/match/Match'
import { bonusesOf } from '../../../practice/match/rules/bonuses'
import { useCard } from '../../../practice/match/rules/cards'
import { endPlay, startRound } from '../../../practice/match/rules/rounds'
import { field, newSide } from '../../../practice/match/rules/sides'
import { cardTable, heroLevels } from '../../../practice/match/rules/tables'
import { randomFrom } from '../../../practice/random'
import { heroes } from '../../../practice/world'
import type { CardRow, LastFightRecord } from '../../../src/rules/cards'
import { add, type Gains, tidy, times } from './gains'

/** Experience at which each level begins. */
const LEVELS = [0, 60, 160, 310, 510]
/** Energy at the start of a trial, enough for every card. */
export const ENERGY = 12
export const PLAY = 1
export const DISCARD = 2
/** A spell that swaps the two piles and brings a refill. */
export const SPELL = 10307

/** Plain cards of a hero who has no part in the effect of the card on trial. */
export type Partner = Record<'experience' | 'energy' | 'army', number>

/** The hero with another one of his race, another one of his profession, and two with neither in common. */
function lineupWith(heroId: number) {
  const all = [...heroes.values()]
  const hero = heroes.get(heroId) ?? all[0]
  const kin = all.filter(({ id, race }) => id !== hero.id && race === hero.race).slice(0, 1)
  const peers = all.filter(
    ({ id, profession, race }) => id !== hero.id && profession === hero.profession && race !== hero.race,
  )
  const others = all.filter(({ race, profession }) => race !== hero.race && profession !== hero.profession)
  return [hero, ...kin, ...peers.slice(0, 1), ...others].slice(0, 5).map(({ id }) => id)
}

/** Both sides at the start of a round in which one card is tried. */
export class Trial {
  readonly match: Match
  readonly own: Side
  readonly other: Side

  constructor(heroId: number) {
    const random = randomFrom(1)
    const [own, other] = [lineupWith(heroId), lineupWith(110101)].map((lineup, index) => {
      const person = { uid: 100001 + index, nickName: '', head: '', stars: 0, frame: 0, tower: 0 }
      const cardsOf = (hero: number) => heroes.get(hero)?.cards.slice(0, 4) ?? []
      const side = newSide({ ...person, skins: new Map(), pool: new Set(lineup), cardsOf, props: new Set() }, random)
      field(
        side,
        lineup.map((heroId, place) => ({ heroId, position: place + 1 })),
      )
      return side
    })
    this.own = own
    this.other = other
    this.match = seat({ random, matches: {} } as unknown as Host, Mode.crazy, own, other)
    this.nextRound()
  }

  get record() {
    return this.own.record
  }

  get heroes() {
    return this.record.fightHeroVOS.map(({ heroID }) => heroID)
  }

  get partner(): Partner {
    const [energy, , experience, army] = heroes.get(this.heroes[4])?.cards ?? []
    return { energy, experience, army }
  }

  nextRound() {
    endPlay(this.own)
    endPlay(this.other)
    startRound(this.match)
    this.match.phase = Phase.play
    this.record.cur_energy = ENERGY
  }

  /** Puts a card into the hand. `luck` from 0 to 1 decides about random amounts. */
  hold(cardId: number, luck = 0.5) {
    this.record.handCardArray.unshift({ cardID: cardId, rv: luck })
  }

  /** Plays a card or throws it away; it need not be in the hand yet. */
  use(cardId: number, type = PLAY) {
    if (!this.record.handCardArray.some(({ cardID }) => cardID === cardId)) this.hold(cardId)
    const code = useCard(this.match, this.own, type, cardId)
    if (code !== 1) throw new Error(`card ${cardId} is refused: ${code}`)
  }

  // Situations that the conditions of cards ask for

  /** Leaves this many of the three towers standing, the first of them with these hit points. */
  leaveTowers(side: Side, count: number, hp = 10) {
    side.towers = [10, 10, 20].map((full, place) => (place < 3 - count ? 0 : place === 3 - count ? hp : full))
    Object.assign(side.record, { towerNumber: count, towerHp: hp })
  }

  /** Gives the heroes at some places levels that add up to this sum. */
  raise({ record }: Side, sum: number, first = 0, end = 5) {
    const places = record.fightHeroVOS.slice(first, end).map(({ heroID }) => heroID)
    places.forEach((hero, index) => {
      record.expArray[hero] = LEVELS[Math.floor((sum + index) / places.length) - 1] ?? 0
    })
  }

  /** Sets the last fight: whether the player won, the damage that each own hero did, and the health left to them. */
  remember(hasWon: boolean, hurt: number[] = [], surplusHp = 100) {
    const { own, other, match } = this
    const entries = this.heroes.map((hero, place) => [`h${hero}`, { surplusHp, hurt: hurt[place] ?? 0 }])
    const memory = { wid: hasWon ? own.uid : other.uid, [`p${own.uid}`]: Object.fromEntries(entries) }
    match.lastFight = memory as unknown as LastFightRecord
  }

  /** The changes that an action brings. */
  changeBy(action: () => void): Gains {
    const before = this.measure()
    action()
    return tidy(add(this.measure(), times(before, -1)))
  }

  /** Everything that cards can change, as numbers by name. */
  measure(): Gains {
    const { record } = this
    const gains: Gains = {
      energy: record.cur_energy,
      refills: record.curRoundIncAddCardNumSum,
      limit: record.curRoundUseMaxAddCardNum,
    }
    for (const side of [this.own, this.other]) {
      // without what bonds bring, which changes with the levels of heroes
      const bare = { ...side, record: { ...side.record, expArray: {}, hashRaceOrDutyNumBase: {} } }
      for (const { heroID } of side.record.fightHeroVOS) {
        const { bonus, shares } = bonusesOf(bare, heroID)
        const owner = side === this.own ? 'own' : 'enemy'
        for (const [id, amount] of Object.entries(bonus)) gains[`${owner} ${heroID} +${id}`] = amount
        for (const [id, amount] of Object.entries(shares)) gains[`${owner} ${heroID} %${id}`] = amount * 100
      }
    }
    for (const hero of this.heroes) gains[`experience ${hero}`] = record.expArray[hero]
    return gains
  }
}

export const rowOf = (cardId: number) => cardTable.get(cardId) as CardRow & { cardReq: string; basePoint: string }
export const heroNamed = (name: string) => [...heroLevels.values()].find(({ heroName }) => heroName === name)?.heroID
