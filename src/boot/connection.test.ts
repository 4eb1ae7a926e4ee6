import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Replies } from '../../practice/messages'
import { replies } from '../../practice/wire/catalogue'
import { FrameReader, frameBytes } from '../../practice/wire/frames'
import { Control } from '../control/Control'
import type { Hand } from '../engine/headless'
import { config } from '../framework/config'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { SocketEventStateUtils } from '../net'
import { openClient } from './fixture'
import { GameConnection } from './GameConnection'
import { publish } from './globals'
import { openRooms } from './rooms'

await openRooms()

const [VERSION, ROOM_CHECK, HEARTBEAT] = [1041, 2400, 998] as const

/** The server's end of a line. */
class Line {
  static readonly OPEN = 1
  static all: Line[] = []
  static get latest() {
    return Line.all[Line.all.length - 1]
  }

  readonly readyState = Line.OPEN
  /** Keys and ids of what the client has said. */
  readonly heard: [key: number, id: number][] = []
  /** Answers heartbeats. */
  isAlive = true
  onopen?: () => void
  onclose?: (() => void) | null
  onmessage?: ((event: { data: ArrayBuffer }) => void) | null
  readonly #frames = new FrameReader()
  #key = 0

  constructor() {
    Line.all.push(this)
    // the client hears of it later
    queueMicrotask(() => this.onopen?.())
  }

  send(bytes: Uint8Array) {
    for (const { key, id } of this.#frames.push(Buffer.from(bytes))) {
      if (key) this.heard.push([key, id])
      if (id === HEARTBEAT && this.isAlive) this.say(HEARTBEAT, { time: 0 })
    }
  }

  say<Id extends keyof Replies>(id: Id, fields: Replies[Id]) {
    const frame = frameBytes({ key: ++this.#key, id, payload: replies.encode(id, fields) })
    this.onmessage?.({ data: Uint8Array.from(frame).buffer })
  }

  close() {}
}

let hand: Hand

/** The version service lets the client in: the second line leads to the game server. */
async function enterGame() {
  const versions = JSON.stringify([{ zong: config.PACKAGE_V, type: 0 }])
  Line.latest.say(VERSION, { versions, gamePort: 8, entryBan: 0, banText: '' })
  await null
}

/** Time goes by, and what has been waiting for a line is told that it is there. */
async function wait(ms: number) {
  hand.run(ms)
  await null
}

beforeEach(async () => {
  vi.stubGlobal('WebSocket', Line)
  vi.spyOn(console, 'warn').mockReturnValue()
  Line.all = []
  hand = openClient()
  Object.setPrototypeOf(Control, new Proxy({}, { get: () => () => {} }))
  SocketEventStateUtils.onEvent()
  eventUtils.on(SocketEventStateUtils.SOCKET_TO_CONNECT, null, GameConnection.connectSocket)
  config.socketVersionAddress = 'ws://version'
  config.socketReleaseAddress = 'ws://game'
  await GameConnection.testVersion()
  await null
})

afterEach(() => {
  game.server.clear()
  vi.unstubAllGlobals()
})

/** What the page, the app shell and the adapters of mini-game hosts call by name. */
const NAMES = `
  winMiniInter appMiniInter winData SceneControl Main safeAreaHeight frameCore Sound GuideController SkillFactory
  FightAnalysis Text_Scroll VersionCompare SocketEventStateUtils sceneLayer loadUtils eventUtils coreUtils HeartBeat`

it('scripts around the client reach it by all its names', () => {
  publish()
  const names = NAMES.trim().split(/\s+/)
  expect(names.filter(name => (globalThis as Record<string, unknown>)[name] === undefined)).toEqual([])
})

it('every version query is the first message of its line, and one without an answer is made again', async () => {
  expect(Line.latest.heard).toEqual([[1, VERSION]])
  Line.latest.onclose?.()
  await wait(2100)
  expect([Line.all.length, Line.latest.heard]).toEqual([2, [[1, VERSION]]])
  await wait(20_000)
  expect([Line.all.length, Line.latest.heard[0]]).toEqual([3, [1, VERSION]])
})

it.each([
  ['that is silent', () => Object.assign(Line.latest, { isAlive: false })],
  ['that leaves the player without an answer', () => game.server.send(ROOM_CHECK, 0)],
])('a line %s is given up for a new one', async (_, fall) => {
  await enterGame()
  await wait(30_000)
  expect(Line.all).toHaveLength(2)
  fall()
  await wait(20_000)
  expect(Line.all).toHaveLength(3)
})

it('an answer in time keeps the line', async () => {
  await enterGame()
  game.server.send(ROOM_CHECK, 0)
  await wait(14_000)
  Line.latest.say(ROOM_CHECK, { state: 0 })
  await wait(20_000)
  expect(Line.all).toHaveLength(2)
})
