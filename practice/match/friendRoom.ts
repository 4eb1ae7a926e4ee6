import type { Host } from '../host'
import type { Replies } from '../messages'
import type { OtherPlayer } from '../others'
import { draw } from '../random'
import { judgeDeck, openRoom, startLoading } from './entry'
import { Mode, Status } from './Match'
import { opponentSide, playerSide } from './rules/sides'
import { roomCheck, roomUpdate, waitingRoom } from './snapshots'

/** A room of two friends before their match; its number is the owner's uid. */
export interface FriendRoom {
  id: number
  mode: number
  status: typeof Status.created
  guided: false
  guest?: OtherPlayer
  /** Players who are ready. */
  ready: Set<number>
}

export const isFriendly = (mode: number) => mode === Mode.friend || mode === Mode.crazyFriend

function sidesOf({ account, random }: Host, { mode, guest, ready }: FriendRoom) {
  const sides = [playerSide(account, mode, random), ...(guest ? [opponentSide(guest, mode, random)] : [])]
  for (const side of sides) side.ready = ready.has(side.uid)
  return sides
}

export const friendRoomState = (host: Host, room: FriendRoom) => waitingRoom(room, sidesOf(host, room))
export const friendRoomCheck = (host: Host, room: FriendRoom) => roomCheck(room, sidesOf(host, room))

const tell = (host: Host, room: FriendRoom) => host.push(3200, roomUpdate(room, sidesOf(host, room)))

function open(host: Host, id: number, mode: number, guest?: OtherPlayer) {
  const room: FriendRoom = { id, mode, status: Status.created, guided: false, guest, ready: new Set([id]) }
  host.matches.friendRoom = room
  return room
}

const isBusy = ({ matches }: Host) => Boolean(matches.running || matches.friendRoom || matches.leaveQueue)

/** The player opens a room; gives its number or the code of a refusal. */
export function createRoom(host: Host, mode: number) {
  if (isBusy(host)) return -1
  if (!isFriendly(mode)) return -2
  return open(host, host.account.uid, mode).id
}

/** Any other player lets the player in. */
export function joinRoom(host: Host, id: number): Replies[3110] {
  const owner = host.others.find(({ uid }) => uid === id)
  if (host.matches.friendRoom?.id === id) return { code: -4 }
  if (isBusy(host)) return { code: -5 }
  if (!owner) return { code: -1 }
  const room = open(host, id, Mode.friend, owner)
  tell(host, room)
  return { code: 1, mode: room.mode }
}

/** In another player's room the match starts when the player is ready. */
export function setReady(host: Host, isReady: boolean) {
  const { account, matches, later } = host
  const room = matches.friendRoom
  if (!room) return -1
  if (isReady) room.ready.add(account.uid)
  else room.ready.delete(account.uid)
  tell(host, room)
  if (room.id === account.uid || !isReady) return 1
  later(matches.plan.thinkMs, () => {
    if (matches.friendRoom === room && room.ready.has(account.uid)) start(host, room)
  })
  return 1
}

/** Somebody comes who needs no invitation. */
export function inviteComputer(host: Host) {
  const { account, matches, others, random } = host
  const room = matches.friendRoom
  if (!room) return -1
  if (room.id !== account.uid) return -3
  if (room.guest) return -4
  const [guest] = draw(others, 1, random)
  room.guest = guest
  room.ready.add(guest.uid)
  tell(host, room)
  return 1
}

export function leaveRoom({ account, matches }: Host): Replies[3150] {
  const room = matches.friendRoom
  if (!room) return { code: matches.running ? -2 : -1 }
  matches.friendRoom = undefined
  return room.id === account.uid ? { code: 1 } : { code: 2, uid: account.uid }
}

/** Refusals of a deck have other codes here than in the queue. */
const DECK_CODES: Record<number, number> = { [-3]: -15, [-12]: -7, [-18]: -16 }

/** The owner starts the match; gives the code of a refusal. */
export function startRoom(host: Host): number | undefined {
  const { account, matches } = host
  const room = matches.friendRoom
  if (!room) return -1
  if (room.id !== account.uid) return -4
  if (!room.guest) return -10
  const refusal = judgeDeck(host)
  if (refusal) return DECK_CODES[refusal]
  start(host, room)
}

function start(host: Host, { id, mode, guest }: FriendRoom) {
  if (!guest) return
  host.matches.friendRoom = undefined
  const match = openRoom(host, mode, guest)
  match.id = id
  startLoading(host, match)
}
