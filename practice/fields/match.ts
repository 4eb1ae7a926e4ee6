import type { Field } from '../host'
import { heroes } from '../world'

const NO_ROOM = 0

/** Rooms, matchmaking and the hero pick. */
export const match: Field = {
  2400: () => ({ state: NO_ROOM }),
  2848: (_, { now }) => ({ lineups: suggestedLineups(now()) }),
  2849: (_, { account, now }) => ({
    lineups: suggestedLineups(now()).filter(({ name }) => account.suggestedLineups.includes(name)),
  }),
  2850: (ask, { account }) => {
    account.suggestedLineups = [...ask.names]
    return { names: account.suggestedLineups }
  },
  2851: (_, { account }) => ({ heroes: account.decks.flatMap(deck => deck.heroes.map(({ heroId }) => heroId)) }),
  7950: (_, { account }) => ({ wins: account.pickWins }),
}

/** A lineup of each race, under its name in simplified and traditional Chinese. */
const lineupNames: Record<number, [string, string]> = {
  51: ['元素潮汐', '元素潮汐'],
  52: ['节气轮转', '節氣輪轉'],
  53: ['荒野獠牙', '荒野獠牙'],
  54: ['齿轮齐鸣', '齒輪齊鳴'],
  55: ['月下行者', '月下行者'],
}

const suggestedLineups = (time: number) =>
  Object.entries(lineupNames).map(([race, [name, name2]]) => {
    const lineup = [...heroes.values()].filter(hero => hero.race === Number(race)).slice(0, 5)
    return { name, name2, time, heroes: lineup.map(({ id }) => id) }
  })
