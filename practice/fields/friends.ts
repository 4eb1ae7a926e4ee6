/*
 * Passes requests about rooms on to the friendRoom functions and wraps their bare codes into
 * answers.
 */
import type { Field } from '../host'
import { createRoom, inviteComputer, joinRoom, leaveRoom, setReady, startRoom } from '../match/friendRoom'
/** Rooms for friends. */
export const friends: Field = {
  3100: (ask, host) => {
    const code = createRoom(host, ask.mode)
    // A negative code is a refusal; zero and above go out with the mode.
    return code < 0 ? { code } : { code, mode: ask.mode, guide: 0 }
  },
  3110: (ask, host) => joinRoom(host, ask.roomNumber),
  3120: (ask, host) => ({ code: setReady(host, ask.ready === 1) }),
  3130: (_, host) => startRoom(host),
  3150: (_, host) => leaveRoom(host),
  3160: (_, host) => ({ code: inviteComputer(host) }),
}
