/*
 * Tells a client which room it is still in and passes on that its own side has finished loading.
 * Both lookups put a friend room before a running match and fall back to a `NO_ROOM` state, which
 * is 0 for 2400 and -1 for 4050.
 */
import type { Field } from '../host'
import { hasLoaded } from '../match/entry'
import { friendRoomCheck, friendRoomState } from '../match/friendRoom'
import { sidesOf } from '../match/Match'
import { runningIn } from '../match/Matches'
import { resync, roomCheck } from '../match/snapshots'

/** Rooms before and during their match. */
export const loading: Field = {
  3140: (ask, host) => {
    const match = runningIn(host.matches, ask.mode)
    // A report below 100, or without a running match, changes nothing and gets the same empty
    // answer.
    if (match && ask.percent === 100) hasLoaded(host, match, match.own)
    return {}
  },
  2400: (_, host) => {
    const { running, friendRoom, leaveQueue } = host.matches
    // A client that asks has started anew and shows no queue.
    leaveQueue?.()
    if (friendRoom) return friendRoomCheck(host, friendRoom)
    return running ? roomCheck(running, sidesOf(running)) : { state: NO_ROOM.check }
  },
  4050: ({ mode }, host) => {
    const { friendRoom } = host.matches
    const match = runningIn(host.matches, mode)
    if (friendRoom?.mode === mode) return friendRoomState(host, friendRoom)
    return match ? resync(match, host.now()) : { mode, state: NO_ROOM.resync }
  },
}

const NO_ROOM = { check: 0, resync: -1 }
