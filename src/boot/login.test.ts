/*
 * Runs the client's network code against a practice server over a real socket and checks the
 * exchange that follows a login. `beforeEach` prepares a fresh client, puts a recorder in place of
 * its screens and notes the id of each incoming frame. `logIn` then starts the server, connects
 * and signs in, and `afterEach` closes both ends.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import constants from '../../assets/constants.json'
import { type Practice, startPractice } from '../../practice'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { game } from '../framework/game'
import { Net } from '../net'
import { openClient } from './fixture'
import { openRooms } from './rooms'
import { renew } from './VersionCompare'

vi.stubGlobal('WebSocket', WebSocket)
await openRooms()

/** Requests that only tell the server something. */
const NOTICES = [7801, 2009, 20030]

let practice: Practice
let net: Net
let opened: string[]
let answers: Set<number>
let errors: unknown[][]

const soon = (check: () => void) => vi.waitFor(check, { interval: 5, timeout: 4000 })

async function logIn(newcomer: boolean) {
  practice = await startPractice({ newcomer })
  net.connect(`ws://127.0.0.1:${practice.port}/socket`)
  await soon(() => expect(net.ing).toBe(true))
  net.send(1020, 3, 'visitor')
  // the answer to the last query
  await soon(() => expect(answers).toContain(8002))
  await soon(() => expect(practice.unacknowledged).toEqual([]))
}

beforeEach(() => {
  openClient()
  JsonUtils.config = constants
  opened = []
  // Operations that `Control` does not own itself are looked up in its prototype, where the proxy
  // notes their names and does nothing else.
  Object.setPrototypeOf(Control, new Proxy({}, { get: (_, name) => () => opened.push(String(name)) }))

  net = new Net()
  renew(net)
  game.server = net
  answers = new Set()
  // Bound before it is replaced, so that the wrapper below can note the id and still pass the
  // frame on.
  const receive = net.receive.bind(net)
  net.receive = frame => {
    answers.add(frame.id)
    receive(frame)
  }
  errors = []
  vi.spyOn(console, 'error').mockImplementation((...error) => errors.push(error))
})

afterEach(async () => {
  net.clear()
  await practice.stop()
})

it('everything the client asks after a login is answered, and every answer understood', async () => {
  await logIn(false)
  // answers lead to further questions
  const unanswered = () => practice.received.map(({ id }) => id).filter(id => !answers.has(id))
  // Repeated until it holds, because requests and answers are still under way. What remains must
  // be exactly the three notices, in the order in which they were sent.
  await soon(() => expect(unanswered()).toEqual(NOTICES))
  expect([...answers].filter(id => !net.readList.has(id))).toEqual([])
  expect([errors, practice.faults]).toEqual([[], []])
  // in the lobby, the player may wait for something else already
  expect(opened.slice(opened.indexOf('showMain'))).not.toContain('removeWait')
})

it('a newcomer comes into the first match at once, without a queue', async () => {
  await logIn(true)
  expect([practice.account.step, Data.guide.inGuide, Data.user.isGuide]).toEqual([0, true, true])
  await soon(() => expect(practice.received.find(({ id }) => id === 3001)?.fields).toEqual({ mode: 2, isGuide: 1 }))
  expect(opened).not.toContain('showMain')
})
