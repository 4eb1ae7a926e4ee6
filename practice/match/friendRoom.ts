import type { Host } from '../host'
import type { Replies } from '../messages'
import type { OtherPlayer } from '../others'
import { draw, type Random } from '../random'
import { judgeDeck, seat, startLoading } from './entry'
import { Mode, Status, turned } from './Match'
import { opponentSide, playerSide } from './rules/sides'
import { roomCheck, roomUpdate, waitingRoom } from './snapshots'

/** A player at a client of this server, or one whom the server plays. */
type Member = Host | OtherPlayer

/** A room of two friends before their match; its number is the owner's uid. */
export interface FriendRoom {
  id: number
  mode: number
  status: typeof Status.created
  guided: false
  /** The owner first. */
  members: Member[]
  /** Players who are ready. */
  ready: Set<number>
}

const SEATS = 2

const isFriendly = (mode: number) => mode === Mode.friend || mode === Mode.crazyFriend

const isHost = (member: Member): member is Host => 'account' in member
const uidOf = (member: Member) => (isHost(member) ? member.account.uid : member.uid)
const sideOf = (member: Member, mode: number, random: Random) =>
  isHost(member) ? playerSide(member.account, mode, random) : opponentSide(member, mode, random)

/** The sides of a room as a player is told of them: his own comes first. */
const sidesOf = (host: Host, { members, mode, ready }: FriendRoom) =>
  [host, ...members.filter(member => member !== host)].map(member =>
    Object.assign(sideOf(member, mode, host.random), { ready: ready.has(uidOf(member)) }),
  )

export const friendRoomState = (host: Host, room: FriendRoom) => waitingRoom(room, sidesOf(host, room))
export const friendRoomCheck = (host: Host, room: FriendRoom) => roomCheck(room, sidesOf(host, room))

function tell(room: FriendRoom) {
  for (const host of room.members.filter(isHost)) host.push(3200, roomUpdate(room, sidesOf(host, room)))
}

function open(mode: number, ...members: Member[]) {
  const [id] = members.map(uidOf)
  const room: FriendRoom = { id, mode, status: Status.created, guided: false, members, ready: new Set([id]) }
  for (const { matches } of members.filter(isHost)) matches.friendRoom = room
  return room
}

const isBusy = ({ matches }: Host) => Boolean(matches.running || matches.friendRoom || matches.leaveQueue)

/** Opens a room; gives its number or the code of a refusal. */
export function createRoom(host: Host, mode: number) {
  if (isBusy(host)) return -1
  if (!isFriendly(mode)) return -2
  return open(mode, host).id
}

/** Joins the room of another player. A player at a client must have opened one; all others let the player in. */
export function joinRoom(host: Host, id: number): Replies[3110] {
  if (host.matches.friendRoom?.id === id) return { code: -4 }
  if (isBusy(host)) return { code: -5 }
  const friend = host.friend(id)
  if (friend?.matches.running) return { code: -2 }
  const owner = host.others.find(({ uid }) => uid === id)
  const room = friend ? friend.matches.friendRoom : owner && open(Mode.friend, owner)
  if (room?.id !== id) return { code: -1 }
  if (room.members.length === SEATS) return { code: -3 }
  room.members.push(host)
  host.matches.friendRoom = room
  tell(room)
  return { code: 1, mode: room.mode }
}

/** Notes whether the player is ready. If the server plays the owner of the room, it then starts the match. */
export function setReady(host: Host, isReady: boolean) {
  const { account, matches, later } = host
  const room = matches.friendRoom
  if (!room) return -1
  if (isReady) room.ready.add(account.uid)
  else room.ready.delete(account.uid)
  tell(room)
  if (isHost(room.members[0]) || !isReady) return 1
  later(matches.plan.thinkMs, () => {
    if (matches.friendRoom !== room || !room.ready.has(account.uid)) return
    const refusal = start(host, room)
    if (refusal) host.push(3130, refusal)
  })
  return 1
}

/** Brings a player whom the server plays into the room. */
export function inviteComputer(host: Host) {
  const { account, matches, others, random } = host
  const room = matches.friendRoom
  if (!room) return -1
  if (room.id !== account.uid) return -3
  if (room.members.length === SEATS) return -4
  const [guest] = draw(others, 1, random)
  room.members.push(guest)
  room.ready.add(guest.uid)
  tell(room)
  return 1
}

/** Leaves the room; when its owner leaves, it is closed. */
export function leaveRoom(host: Host): Replies[3150] {
  const { account, matches } = host
  const room = matches.friendRoom
  if (!room) return { code: matches.running ? -2 : -1 }
  const { uid } = account
  const answer = room.id === uid ? { code: 1 } : { code: 2, uid }
  matches.friendRoom = undefined
  room.members = room.members.filter(member => member !== host)
  room.ready.delete(uid)
  for (const friend of room.members.filter(isHost)) {
    friend.push(3150, answer)
    if (room.id === uid) friend.matches.friendRoom = undefined
    else tell(room)
  }
  return answer
}

/** Refusals of a deck have other codes here than in the queue. */
const DECK_CODES: Record<number, number> = { [-3]: -15, [-12]: -7, [-13]: -8, [-17]: -11, [-18]: -16 }

/** Starts the match for the owner of a room, or gives the refusal. A guest who isn't ready is told, too. */
export function startRoom(host: Host): Replies[3130] | undefined {
  const { account, matches } = host
  const room = matches.friendRoom
  // after a double tap the second request finds the match under way
  if (!room) return matches.running ? undefined : { code: -1 }
  if (room.id !== account.uid) return { code: -4 }
  const [, guest] = room.members
  if (!guest) return { code: -10 }
  if (!room.ready.has(uidOf(guest))) {
    // a client tells its player only when the uid is his own
    if (isHost(guest)) guest.push(3130, { code: -5, uid: uidOf(guest) })
    return { code: -5, uid: account.uid }
  }
  return start(host, room)
}

/** Starts the match, or gives the refusal of a deck. After the match the players find their room as it was. */
function start(host: Host, room: FriendRoom): Replies[3130] | undefined {
  const { mode, id, members } = room
  const refusal = members.filter(isHost).map(judgeDeck).find(Boolean)
  if (refusal) return { code: DECK_CODES[refusal] }
  const [own, other] = [host, ...members.filter(member => member !== host)].map(member => ({
    member,
    side: sideOf(member, mode, host.random),
  }))
  const match = Object.assign(seat(host, mode, own.side, other.side), { id })
  host.matches.friendRoom = undefined
  if (isHost(other.member)) {
    own.side.client = host
    other.side.client = other.member
    Object.assign(other.member.matches, { friendRoom: undefined, running: turned(match), plan: host.matches.plan })
  }
  match.room = room
  room.ready = new Set(members.filter(member => member === members[0] || !isHost(member)).map(uidOf))
  startLoading(host, match)
}
