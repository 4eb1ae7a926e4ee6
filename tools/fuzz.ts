import words from '../assets/i18n/cn.json'
import { heldMemory } from '../bench/memory'
import type { Replies } from '../practice/messages'
import { between, type Random, randomFrom } from '../practice/random'
import { replies } from '../practice/wire/catalogue'
import { openRooms } from '../src/boot/rooms'
import { createStore } from '../src/boot/store'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { JsonUtils } from '../src/data/JsonUtils'
import { LanguageUtils, setWords } from '../src/data/LanguageUtils'
import { parseTables } from '../src/data/tables'
import { setLayouts } from '../src/engine'
import { startHeadless } from '../src/engine/headless'
import { eventUtils } from '../src/framework/events'
import { game } from '../src/framework/game'
import { sceneLayer } from '../src/framework/sceneLayer'
import { ofAccount } from '../src/net/forgetPlayer'
import { type Frame, frameBytes } from '../src/net/frames'
import { Net } from '../src/net/Net'
import { Vesk_read } from '../src/net/Vesk_read'
import { Vesk_send } from '../src/net/Vesk_send'
import { isMain } from './isMain.mjs'
import { readLayouts } from './layouts'
import { sampleFields } from './samples'
import { readTables } from './tables'

await openRooms()
const tables = readTables()

const NEWCOMER = sampleFields(replies.layout(1001), () => 0.5) as Replies[1001]

/** Stands in for the browser's WebSocket; the fuzzer sends what the server would. */
class Line {
  static readonly OPEN = 1
  static latest: Line
  readonly readyState = Line.OPEN
  onopen?: () => void
  onmessage?: ((event: { data: ArrayBuffer }) => void) | null

  constructor() {
    Line.latest = this
  }
  send() {}
  close() {}
}

/** Processor time of this process in ms. On a busy machine the clock would also count the work of others. */
const workedMs = () => process.cpuUsage().user / 1000

/** Changes, drops or adds some bytes. */
function damage(bytes: Uint8Array, random: Random): Uint8Array<ArrayBuffer> {
  const result = [...bytes]
  for (let times = between(1, 4, random); times; times--) {
    const place = between(0, result.length, random)
    const byte = between(0, 255, random)
    if (random() < 0.6) result[place] = byte
    else result.splice(place, between(0, 3, random), ...(random() < 0.5 ? [byte] : []))
  }
  return Uint8Array.from(result)
}

/** Screens that listen to many events, shown one after the other. */
const SCREENS = ['MainScene', 'MatchScene', 'HeadIcon', 'BottomIcon', 'FightPickScene']

/** Number of messages between two logins. */
const LOGIN = 1000

/** Longest time in ms for which a message may keep the client busy. */
const LONGEST_MS = 1000

const knowledge = () => ofAccount().map(([name, value]) => [name, JSON.stringify(value)] as const)

/**
 * Sends random and damaged messages to the client, with every reader at work. After each of them a valid message must
 * still arrive, unless the reader has closed the line or the frame itself was broken. An account that signs in
 * afterwards must find the store as if it were new.
 */
export function fuzzMessages(count: number, seed = 1) {
  const random = randomFrom(seed)
  const tally = { read: 0, refused: 0, longestMs: 0 }
  const { error, warn } = console
  const { WebSocket, fetch } = globalThis
  const net = new Net()
  let key = 0

  const receive = (bytes: Uint8Array) => Line.latest.onmessage?.({ data: Uint8Array.from(bytes).buffer })

  /** Each login is that of another account. */
  let uid = 1e6
  const signIn = () => {
    start()
    uid++
    receive(frameBytes({ key, id: 1001, payload: replies.encode(1001, { ...NEWCOMER, uid }) }))
    start()
    Data.user.uid = 0
    return knowledge()
  }

  const start = () => {
    net.clear()
    net.registeSendList(Vesk_send)
    net.registeReadList(Vesk_read)
    net.connect('')
    Line.latest.onopen?.()
    key = 1
  }

  const next = (): Frame => {
    const id = replies.ids[between(0, replies.ids.length - 1, random)]
    const payload =
      random() < 0.2
        ? Uint8Array.from({ length: between(0, 60, random) }, () => between(0, 255, random))
        : damage(replies.encode(id, sampleFields(replies.layout(id), random)), random)
    return { key, id, payload }
  }

  console.error = () => tally.refused++
  console.warn = () => {}
  globalThis.WebSocket = Line as unknown as typeof WebSocket
  globalThis.fetch = async () => new Response()
  const hand = startHeadless()
  // an error in a screen is reported and must not stop the frames that follow
  const step = () => {
    try {
      hand.step()
    } catch {
      tally.refused++
    }
  }
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  Object.setPrototypeOf(Control, new Proxy({}, { get: () => () => {} }))
  game.server = net
  createStore()
  JsonUtils.dataSource = tables
  parseTables(tables)
  setLayouts(readLayouts())
  eventUtils.clear()
  sceneLayer.init()
  try {
    signIn()
    const fresh = signIn()
    for (let index = 0; index < count; index++) {
      if (index % LOGIN === 0) {
        const left = signIn().filter(([, value], i) => value !== fresh[i][1])
        if (left.length) throw new Error(`a new account inherits ${left} before message ${index}`)
        sceneLayer.removeAll(true)
        sceneLayer.add(SCREENS[(index / LOGIN) % SCREENS.length])
      }
      if (index % 10 === 0) step()
      const before = workedMs()
      if (random() < 0.05) {
        receive(damage(frameBytes(next()), random))
        start()
        continue
      }
      const frame = next()
      receive(frameBytes(frame))
      tally.longestMs = Math.max(tally.longestMs, workedMs() - before)
      if (tally.longestMs > LONGEST_MS) throw new Error(`message ${frame.id}, number ${index}, took too long`)
      tally.read++
      if (!net.socket) {
        start()
        continue
      }
      if (frame.id !== 99) key++
      receive(frameBytes({ key: key++, id: 2711, payload: Uint8Array.of(0, 0, 0, 7) }))
      if (Data.email.allPage !== 7) throw new Error(`nothing arrives after message ${frame.id}, number ${index}`)
      Data.email.allPage = 0
    }
    return tally
  } finally {
    Object.assign(console, { error, warn })
    Object.assign(globalThis, { WebSocket, fetch })
  }
}

if (isMain(import.meta.filename)) {
  const seed = Number(process.argv[2]) || Date.now() % 1e9
  const held: number[] = []
  for (let round = 0; round < 10; round++) {
    const { read, refused, longestMs } = fuzzMessages(100_000, seed + round)
    held.push(heldMemory())
    console.log(
      `seed ${seed + round}: ${read} messages read, ${refused} of them refused; the longest took ` +
        `${longestMs.toFixed(0)} ms; ${held[round].toFixed(1)} MB held`,
    )
  }
  // memory grows in the first rounds, while code is loaded and optimised and lists reach their size
  if (held[9] > held[4] * 1.05) throw new Error('memory grows')
}
