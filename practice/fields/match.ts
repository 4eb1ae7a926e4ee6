/*
 * Takes a player from the search or a friend room through the hero pick to the loaded match. The
 * state sits in `host.matches`: a running match, a friend room and `leaveQueue`, which is there to
 * call when a search can be left. Requests about a match find it by mode through `runningIn` and
 * act for its own side, `match.own`. Rules and changes lie in the match modules; the handlers here
 * turn their results into answers.
 */
import type { Field, Host } from '../host'
import { confirmPick, considerPick, enterQueue, hasLoaded } from '../match/entry'
import {
  createRoom,
  friendRoomCheck,
  friendRoomState,
  inviteComputer,
  joinRoom,
  leaveRoom,
  setReady,
  startRoom,
} from '../match/friendRoom'
import { type Match, sidesOf } from '../match/Match'
import { runningIn } from '../match/Matches'
import { judgeChoice } from '../match/rules/pick'
import { resync, roomCheck } from '../match/snapshots'
import { heroes } from '../world'

const NO_ROOM = { check: 0, resync: -1 }

/** Rooms, matchmaking and the hero pick. */
export const match: Field = {
  2400: (_, host) => {
    const { running, friendRoom, leaveQueue } = host.matches
    // Who asks sees no queue any more.
    leaveQueue?.()
    // The friend room is asked first, so a running match is reported just when there is no such
    // room.
    if (friendRoom) return friendRoomCheck(host, friendRoom)
    return running ? roomCheck(running, sidesOf(running)) : { state: NO_ROOM.check }
  },
  4050: ({ mode }, host) => {
    const { friendRoom } = host.matches
    const match = runningIn(host.matches, mode)
    // A friend room of another mode is passed over: with a room in mode 2, a request for mode 3
    // gets the running match of mode 3 or the -1 state.
    if (friendRoom?.mode === mode) return friendRoomState(host, friendRoom)
    return match ? resync(match, host.now()) : { mode, state: NO_ROOM.resync }
  },

  3001: (ask, host) => {
    const refusal = enterQueue(host, ask.mode, ask.isGuide === 1)
    // A search that starts gets no answer body here; only a refusal is sent back, as `opponent`.
    return refusal === undefined ? undefined : { opponent: refusal }
  },
  3002: (_, { matches }) => {
    // Without this function there is no search to leave, which the client learns as -1.
    if (!matches.leaveQueue) return { code: -1 }
    matches.leaveQueue()
    return { code: 1 }
  },
  3005: ask => ({ code: 1, state: ask.realPlayersOnly }),
  3140: (ask, host) => {
    const match = runningIn(host.matches, ask.mode)
    // Reports below 100 are ignored, so loading counts as done just once the client says it is
    // complete.
    if (match && ask.percent === 100) hasLoaded(host, match, match.own)
    return {}
  },

  3171: (ask, host) => pick(host, ask, true, match => confirmPick(host, match, match.own, ask.heroes)),
  3172: (ask, host) => pick(host, ask, false, match => considerPick(match, match.own, ask.heroes)),

  3100: (ask, host) => {
    const code = createRoom(host, ask.mode)
    // A negative result is a refusal and goes out alone; any other is sent along with the mode.
    return code < 0 ? { code } : { code, mode: ask.mode, guide: 0 }
  },
  3110: (ask, host) => joinRoom(host, ask.roomNumber),
  3120: (ask, host) => ({ code: setReady(host, ask.ready === 1) }),
  3130: (_, host) => {
    const refusal = startRoom(host)
    return refusal === undefined ? undefined : { code: refusal }
  },
  3150: (_, host) => leaveRoom(host),
  3160: (_, host) => ({ code: inviteComputer(host) }),

  2848: (_, { now }) => ({ lineups: suggestedLineups(now()) }),
  // The account keeps names only, so the lineups are built anew and filtered by them; a name that
  // is no longer suggested simply drops out.
  2849: (_, { account, now }) => ({
    lineups: suggestedLineups(now()).filter(({ name }) => account.suggestedLineups.includes(name)),
  }),
  2850: (ask, { account }) => {
    // Copied, so that the account does not hold the request's own array.
    account.suggestedLineups = [...ask.names]
    return { names: account.suggestedLineups }
  },
  2851: (_, { account }) => ({ heroes: account.decks.flatMap(deck => deck.heroes.map(({ heroId }) => heroId)) }),
  7950: (_, { account }) => ({ wins: account.pickWins }),
}

interface PickRequest {
  mode: number
  heroes: readonly number[]
}

/**
 * Final and tentative picks share this path: find the match, judge the heroes, then let `accept`
 * change the match. Without a match the code is -1.
 */
function pick<T>(host: Host, { mode, heroes }: PickRequest, isFinal: boolean, accept: (match: Match) => T) {
  const match = runningIn(host.matches, mode)
  if (!match) return { code: -1 }
  const code = judgeChoice(match, match.own, heroes, isFinal)
  // Only a verdict of 1 reaches `accept`; any other goes to the client as it is, with the match
  // not passed on.
  return code === 1 ? accept(match) : { code }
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
    // Takes the first five heroes of the race in the order of the `heroes` table, or fewer if the
    // race has fewer. The keys of `lineupNames` come back as text, hence the `Number`.
    const lineup = [...heroes.values()].filter(hero => hero.race === Number(race)).slice(0, 5)
    return { name, name2, time, heroes: lineup.map(({ id }) => id) }
  })
