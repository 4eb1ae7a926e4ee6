import type { Field, Host } from '../host'
import { rankOf } from '../world'

const PAGE = 10

/** The score by which a board ranks players; messages number the boards in two ways. */
type Measure = 'ranked' | 'crazy' | 'adventure' | 'wins'
const measures: Record<number, Measure> = { 1: 'crazy', 2: 'adventure', 3: 'ranked' }
const placeBoards: Record<number, Measure> = { 1: 'ranked', 2: 'wins', 3: 'adventure' }

/** The boards of the best players. */
export const boards: Field = {
  2028: (ask, { account, others }) => {
    const measure = measures[ask.board]
    if (!measure) return { code: -1 }
    const player = [account, ...others].find(({ uid }) => uid === ask.uid)
    if (!player) return { code: -2 }
    const { uid, nickName, head, sex, scores } = player
    const publicDeck = Number('deck' in player && player.deck.shared)
    return { code: 1, kind: ask.board, uid, nickName, headUrl: head, sex, value: scores[measure], publicDeck }
  },
  2029: (ask, host) => {
    const measure = measures[ask.board]
    if (!measure) return { code: -1 }
    const entries = boardOf(measure, host)
    return {
      code: 1,
      kind: ask.board,
      entries: entries.slice((ask.page - 1) * PAGE, ask.page * PAGE),
      ownRank: ownRank(measure, host),
      ownValue: host.account.scores[measure],
      page: ask.page,
      total: entries.length,
    }
  },
  2030: (ask, host) => {
    const measure = placeBoards[ask.board]
    return { code: 1, kind: ask.board, rank: measure ? ownRank(measure, host) : NOT_ON_BOARD }
  },
  // No reward ever waits, since the client has no button for the daily rewards of the boards.
  2031: () => ({ code: -1 }),
  2033: ask => ({ code: 1, kind: ask.board, waiting: 0 }),
}

const NOT_ON_BOARD = -1
/** The lowest rank that the boards of the three modes list, as their rules tell the players. */
const LOWEST = 16

const boardOf = (measure: Measure, { account, others }: Host) =>
  [account, ...others]
    .map(({ uid, scores }) => ({ uid, value: scores[measure] }))
    .filter(({ value }) => measure === 'wins' || rankOf(value).levelID >= LOWEST)
    .sort((one, two) => two.value - one.value)
    .map((entry, index) => ({ rank: index + 1, ...entry }))

const ownRank = (measure: Measure, host: Host) =>
  boardOf(measure, host).find(({ uid }) => uid === host.account.uid)?.rank ?? NOT_ON_BOARD
