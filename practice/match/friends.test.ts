/*
 * Plays matches between two friends, each at a client of the same practice server, and checks what
 * both are told. A new server with two signed-in clients stands ready before each test, and the
 * server must have noted no faults after it. The owner's uid doubles as the room number. A match
 * comes about by creating the room, joining it, getting ready and starting, in that order.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { type Practice, quick, startPractice } from '..'
import { Peer } from '../peer'
import { Mode } from './Match'

const mode = Mode.friend

let practice: Practice
let owner: Peer
let guest: Peer

/**
 * The openId decides which account a line gets: signing in again with the same one brings back the
 * same uid.
 */
async function signIn(openId: string) {
  const peer = await Peer.connect(practice.port)
  await peer.ask(1020, { platform: 3, openId, nickname: openId, headUrl: '', sex: 0, mobile: '' })
  await peer.next(2500)
  return peer
}

beforeEach(async () => {
  practice = await startPractice({ match: quick })
  owner = await signIn('owner')
  guest = await signIn('guest')
})
afterEach(async () => {
  expect(practice.faults).toEqual([])
  await practice.stop()
})

const join = (roomNumber: number) => guest.ask(3110, { roomNumber, ready: 0, mode })
const uidOf = async (peer: Peer) => (await peer.next(1001)).uid

/** Gives a function that waits for messages which come after this moment. */
const since = (peer: Peer) => {
  // The place is fixed when since is called, so call it before the step whose message is awaited;
  // called later, it could skip that message.
  const from = peer.messages.length
  return <Id extends Parameters<Peer['next']>[0]>(id: Id) => peer.next(id, from)
}

it('lets two clients share a room, fight each other, and find the room again', async () => {
  const uids = await Promise.all([owner, guest].map(uidOf))
  expect(await join(uids[0])).toEqual({ code: -1 })
  const { code: room } = await owner.ask(3100, { mode, isGuide: 0 })
  expect([room, await join(room)]).toEqual([uids[0], { code: 1, mode }])
  // Creating a room sends no 3200, so the owner's first one comes from the guest's joining. An
  // owner counts as ready from the start.
  expect((await owner.next(3200)).players.map(({ uid, ready }) => [uid, ready])).toEqual([
    [uids[0], 1],
    [uids[1], 0],
  ])
  expect(await owner.ask(3130, { mode })).toEqual({ code: -5, uid: uids[0] })
  await guest.ask(3120, { ready: 1, mode })
  owner.send(3130, { mode })

  // The refused start has already sent the guest a 3130 with code -5, so the code must be checked
  // as well as the id.
  await guest.until(() => guest.messages.some(({ id, fields }) => id === 3130 && fields.code === 1))
  for (const peer of [owner, guest]) peer.send(3140, { percent: 100, mode })
  expect([(await owner.next(3001)).opponent, (await guest.next(3001)).opponent]).toEqual([uids[1], uids[0]])
  for (const peer of [owner, guest]) await peer.ask(7301, { mode })
  for (const peer of [owner, guest]) {
    await peer.next(4024)
    expect((await peer.ask(4025, { cards: [], mode })).code).toBe(1)
  }

  // the other player sees each card that is used
  await guest.until(() => guest.messages.filter(({ id }) => id === 4024).length === 2)
  const cards = practice.running?.own.record.handCardArray ?? []
  const seen = since(guest)
  await owner.ask(4003, { type: 2, cardId: String(cards[0].cardID), mode })
  expect(await seen(4003)).toMatchObject({ code: 1, uid: uids[0], type: 2 })

  owner.send(4015, { mode })
  for (const peer of [owner, guest]) expect(await peer.next(4010)).toMatchObject({ winnerUid: uids[1] })
  for (const peer of [owner, guest]) {
    expect(await peer.ask(2400, { mode })).toMatchObject({ state: 1, mode })
    expect(await peer.ask(4050, { mode })).toMatchObject({ state: 2, status: 0, roomId: room })
  }
})

it('gives back to each friend his own account when both have lost the line', async () => {
  const uids = await Promise.all([owner, guest].map(uidOf))
  for (const peer of [owner, guest]) peer.close()
  await Promise.all([owner, guest].map(peer => peer.until(() => peer.closed)))
  // They come back in the opposite order, so accounts handed out by order of arrival would be
  // swapped.
  guest = await signIn('guest')
  owner = await signIn('owner')
  expect(await Promise.all([owner, guest].map(uidOf))).toEqual(uids)
})

it('begins a match without a friend who has loaded it and then put the phone away', async () => {
  // With a client on both sides, hasEntered waits for the guest, who doesn't ask for his equipment
  // here. That leaves the enterMs timer set by hasLoaded to begin the match, and 0 lets it run out
  // at once.
  practice.match = { ...quick, enterMs: 0 }
  const { code: room } = await owner.ask(3100, { mode, isGuide: 0 })
  await join(room)
  await guest.ask(3120, { ready: 1, mode })
  owner.send(3130, { mode })
  for (const peer of [owner, guest]) {
    await peer.until(() => peer.messages.some(({ id, fields }) => id === 3130 && fields.code === 1))
    peer.send(3140, { percent: 100, mode })
  }
  await owner.ask(7301, { mode })
  expect(await owner.next(4024)).toMatchObject({ chooseCards: 1 })
})

it('tells a friend when the guest leaves, and closes the room when the owner does', async () => {
  const { code: room } = await owner.ask(3100, { mode, isGuide: 0 })
  await join(room)
  await owner.next(3200)
  const [left, guestUid] = [since(owner), await uidOf(guest)]
  expect(await guest.ask(3150, { mode })).toEqual({ code: 2, uid: guestUid })
  expect([await left(3150), (await left(3200)).players.length]).toEqual([{ code: 2, uid: guestUid }, 1])

  // a player who has lost the line keeps his seat, but not for ever
  await join(room)
  // Joining, leaving and joining again make three room updates. The third must have arrived before
  // since(owner) is called, or it could pass for the one about the lost guest.
  await owner.until(() => owner.messages.filter(({ id }) => id === 3200).length === 3)
  practice.match = { ...quick, awayMs: 0 }
  const lost = since(owner)
  guest.close()
  expect([await lost(3150), (await lost(3200)).players.length]).toEqual([{ code: 2, uid: guestUid }, 1])

  guest = await signIn('guest')
  await join(room)
  const closed = since(guest)
  expect([await owner.ask(3150, { mode }), await closed(3150)]).toEqual([{ code: 1 }, { code: 1 }])
  // Code -1 rather than -4 shows that closing the room has also taken it from the guest's own
  // matches.
  expect(await join(room)).toEqual({ code: -1 })
})
