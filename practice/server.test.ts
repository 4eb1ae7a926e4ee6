/*
 * Runs a practice server and talks to it over local sockets, checking which messages come back, in
 * what order and with which keys, and what the server notes as faults. The tests share `practice`:
 * each one fills it, through `signIn` or `startPractice`, before it connects a `Peer`, and
 * `afterEach` stops the server it holds at the end. Messages without an answer are followed by a
 * request that has one, or by polling, so that the server has dealt with them before its state is
 * checked.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { cut, type Practice, shapes, startPractice } from '.'
import { Peer } from './peer'
import type { Options } from './server'
import { constants, heroes } from './world'

let practice: Practice
afterEach(() => practice.stop())

const identity = { platform: 3, openId: 'visitor-1', nickname: '阿灯😀', headUrl: '', sex: 0, mobile: '' }

/**
 * Overwrites `practice` without stopping the server in it, so a test that calls this more than
 * once has to stop each server before the next call.
 */
async function signIn(options?: Options) {
  practice = await startPractice(options)
  return again()
}

/**
 * The same `openId` leads back to the same account. Message 2500 ends the login's messages, so
 * waiting for it keeps them out of whatever a test counts from here on.
 */
async function again() {
  const peer = await Peer.connect(practice.port)
  await peer.ask(1020, identity)
  await peer.next(2500)
  return peer
}

const ids = (peer: Peer, from = 0) => peer.messages.slice(from).map(({ id }) => id)
const keys = (peer: Peer, from: number) => peer.messages.slice(from).map(({ key }) => key)

describe('signing in', () => {
  it('sends the constants before the user record, and answers everything that a client asks after it', async () => {
    const peer = await signIn()
    // The acknowledgement 99 is posted before the request is carried out. What is pushed meanwhile
    // is held back until the answer 1020 has gone, which is why 1020 comes second.
    expect(ids(peer)).toEqual([99, 1020, 1050, 1001, 2062, 2050, 2065, 2382, 2500])

    const plain = [
      2345, 5004, 5008, 6001, 6201, 2077, 2822, 6102, 6301, 6501, 6603, 6605, 6606, 6701, 6901, 2348, 2740, 4328, 7004,
      2349, 7201, 20022, 20054, 7406, 7502, 7503, 7950, 2844, 2847, 2848, 2849, 2851, 7900, 8001, 8002, 2351, 10001,
    ] as const
    for (const id of plain) await peer.ask(id, {})
    for (const board of [1, 2, 3]) expect(await peer.ask(2029, { board, page: 1 })).toMatchObject({ kind: board })
    for (const board of [1, 2, 3, 4]) expect(await peer.ask(2033, { board })).toMatchObject({ kind: board })
    for (const taskLevel of [1, 2, 3, 4]) expect(await peer.ask(2520, { taskLevel })).toMatchObject({ code: 1 })
    expect(await peer.ask(2400, { mode: 0 })).toEqual({ state: 0 })
    // Nothing is awaited for these three. The numbered request after them is answered only once
    // they have been handled, so a fault they cause is in the list by then.
    for (const id of [2009, 20030] as const) peer.send(id, {})
    peer.send(7801, { language: 'cn' })
    await peer.ask(10001, {})
    expect(practice.faults).toEqual([])
  })

  it('makes the same account from the same seed, and a newcomer on request', async () => {
    // Hides the imported `heroes` within this test. It stops its server itself because the next
    // call replaces `practice`; stopping the last one again in `afterEach` does no harm.
    const heroes = async (options: Options) => {
      const peer = await signIn(options)
      const owned = await peer.next(2062)
      await practice.stop()
      return owned.heroes
    }
    const first = await heroes({ seed: 3 })
    expect(await heroes({ seed: 3 })).toEqual(first)
    expect(await heroes({ seed: 4 })).not.toEqual(first)
    expect(await heroes({ newcomer: true })).toHaveLength(constants.cardGroup_defaultInitHero.length)
    expect(practice.account.step).toBe(0)
  })

  it('ends the older connection when the player signs in again', async () => {
    const older = await signIn()
    await again()
    await older.next(88)
    expect(older.messages.at(-1)).toEqual({ id: 88, key: 0, fields: {} })
    // what was still on its way there is dropped
    older.send(2351, {})
    // No answer comes back on the older line, so the test polls `received`, which takes in a
    // request before its sender's seat is looked up.
    await expect.poll(() => practice.received.at(-1)?.id).toBe(2351)
    expect(practice.faults).toEqual([])
  })
})

describe('the version service and the web service', () => {
  it('names the game port, or keeps clients out when a test wants it', async () => {
    practice = await startPractice()
    // Each call opens a new connection, and the answer is copied from `practice.version` at that
    // moment, so changes made between two calls show up in the second.
    const ask = async () => (await Peer.connect(practice.versionPort)).ask(1041, { clientVersion: '2.5.8.1' })
    expect(await ask()).toMatchObject({ gamePort: practice.port, entryBan: 0, versions: [{ zong: '0.0.33' }] })
    Object.assign(practice.version, { versions: '', gamePort: 0, entryBan: 1, banText: '维护中' })
    expect(await ask()).toEqual({ versions: '', gamePort: 0, entryBan: 1, banText: '维护中' })
  })

  it('announces a maintenance and takes error reports', async () => {
    practice = await startPractice()
    const post = (path: string, body: unknown) =>
      fetch(`http://127.0.0.1:${practice.httpPort}${path}`, { method: 'POST', body: JSON.stringify(body) })
    const notice = async () => {
      // The body is JSON whose `msg` is itself a JSON text, hence the second parse.
      const { msg } = (await (await post('/getMaintainstatus', { version: '2.5.8.1' })).json()) as { msg: string }
      return JSON.parse(msg)
    }
    expect(await notice()).toEqual({ isMaintain: 0 })
    practice.maintenance = { content: '维护', content_tc: '維護' }
    expect(await notice()).toEqual({ isMaintain: 1, content: '维护', content_tc: '維護' })

    await post('/clientError/', { errorMsg: 'boom' })
    expect(practice.reports).toEqual(['boom'])
    expect((await post('/elsewhere', {})).status).toBe(404)
  })
})

describe('a scripted server', () => {
  it('delivers frames cut up, joined, repeated or in reverse order', async () => {
    const peer = await signIn()
    const pieces: number[] = []
    peer.socket.on('message', data => pieces.push((data as Buffer).length))
    const pushTwo = async () => {
      const from = peer.messages.length
      // Empties the array in place, since the listener above keeps pushing into this same one.
      pieces.length = 0
      practice.push(2740, { unread: 0 })
      practice.push(2740, { unread: 1 })
      await vi.waitFor(() => expect(peer.messages.length).toBeGreaterThan(from + 1))
      return keys(peer, from)
    }
    const [, last] = await pushTwo()
    expect(pieces).toEqual([20, 20])

    // The two frames make 40 bytes: 5, 1 and 24 are cut off and 10 remain. The first frame ends 14
    // bytes into the third piece, so the client has to join and split pieces to read both.
    practice.script.shapeNext(cut(5, 1, 24))
    expect(await pushTwo()).toEqual([last + 1, last + 2])
    expect(pieces).toEqual([5, 1, 24, 10])

    practice.script.shapeNext(shapes.reversed)
    expect(await pushTwo()).toEqual([last + 4, last + 3])

    // Two frames of 20 bytes, each doubled and then joined, make one piece of 80. A shape serves
    // one batch only, so it is ordered anew before each push.
    practice.script.shapeNext(frames => shapes.joined(shapes.repeated(frames)))
    expect(await pushTwo()).toEqual([last + 5, last + 5, last + 6, last + 6])
    expect(pieces).toEqual([80])
  })

  it('sends again what was not acknowledged', async () => {
    const peer = await signIn()
    // The login's frames must be acknowledged first, or `resend` would repeat them too and the
    // last two messages need not be the pair checked below.
    await vi.waitFor(() => expect(practice.unacknowledged).toEqual([]))
    peer.acknowledges = false
    practice.push(2700, {})
    await peer.next(2700)
    practice.resend()
    await peer.next(2700, peer.messages.length)
    const [key] = practice.unacknowledged
    expect(keys(peer, -2)).toEqual([key, key])
  })

  it('refuses connections or stays silent when a test wants it', async () => {
    practice = await startPractice()
    practice.script.refuse = 2
    for (let i = 0; i < 2; i++) await expect(Peer.connect(practice.port)).rejects.toThrow()

    practice.script.silent = true
    const peer = await Peer.connect(practice.port)
    peer.send(1020, identity)
    peer.send(998, { clientTimeMs: 1 })
    // The login is noted even in silence, but the heartbeat is not, so the count is 1. Waiting for
    // it keeps `silent` from being lifted before the login arrives, which would then be answered.
    await vi.waitFor(() => expect(practice.received).toHaveLength(1))
    practice.script.silent = false
    await peer.ask(1010, { mobile: '13800000000' })
    expect(ids(peer)).toEqual([99, 1010])
  })

  it('answers with the code that a test wants, and drops the line before an answer', async () => {
    const peer = await signIn()
    const heroId = 140401
    const [price = ''] = heroes.get(heroId)?.prices ?? []
    // Without the hero in the account, its presence later can only come from the request carried
    // out below.
    practice.account.heroes.delete(heroId)
    practice.script.answer(2845, { code: -4 })
    expect(await peer.ask(2845, { heroId, price })).toEqual({ code: -4 })
    expect(practice.account.heroes.has(heroId)).toBe(false)

    // The line drops after the request has been carried out, so the hero is in the account
    // although no answer arrives, and the next login lists it.
    practice.script.dropAt = 2845
    await expect(peer.ask(2845, { heroId, price })).rejects.toThrow('the line is closed')
    const owned = await (await again()).next(2062)
    expect(owned.heroes).toContainEqual({ heroId, maxLevel: 1 })
  })

  it('notes what a client does against the protocol', async () => {
    const peer = await signIn()
    peer.send(3004, {})
    // The login had key 1 and message 3004 key 2, so 3 is due; skipping two makes it 5. The server
    // goes on counting from 5, so later messages cause no further fault.
    peer.skipKeys(2)
    await peer.ask(10001, {})
    peer.sendRaw(2067, Buffer.alloc(3))
    await peer.ask(10001, {})
    expect(practice.faults).toEqual([
      'nothing answers message 3004',
      'message 10001: key 5 where 3 was due',
      'message 2067: 4 bytes wanted, 3 left',
    ])
  })
})
