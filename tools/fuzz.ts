import words from '../assets/i18n/cn.json'
import { heldMemory } from '../bench/memory'
import { between, type Random, randomFrom } from '../practice/random'
import { replies } from '../practice/wire/catalogue'
import { openRooms } from '../src/boot/rooms'
import { createStore } from '../src/boot/store'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { LanguageUtils, setWords } from '../src/data/LanguageUtils'
import { parseTables } from '../src/data/tables'
import { startHeadless } from '../src/engine/headless'
import { game } from '../src/framework/game'
import { type Frame, frameBytes } from '../src/net/frames'
import { Net } from '../src/net/Net'
import { Vesk_read } from '../src/net/Vesk_read'
import { Vesk_send } from '../src/net/Vesk_send'
import { sampleFields } from './samples'
import { readTables } from './tables'

await openRooms()
const tables = readTables()

/** A line that the fuzzer holds at its other end. */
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

/**
 * Throws random and damaged messages at the receiving side, with every reader at work. After each of them a sound
 * message must still arrive, unless the reader has closed the line or the frame itself was broken.
 */
export function fuzzMessages(count: number, seed = 1) {
  const random = randomFrom(seed)
  const tally = { read: 0, refused: 0, longestMs: 0 }
  const { error, warn } = console
  const { WebSocket, fetch } = globalThis
  const net = new Net()
  let key = 0

  const receive = (bytes: Uint8Array) => Line.latest.onmessage?.({ data: Uint8Array.from(bytes).buffer })

  /** What the messages have left in the store is thrown away from time to time. */
  const renewStore = () => {
    createStore()
    parseTables(tables)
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
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  Object.setPrototypeOf(Control, new Proxy({}, { get: () => () => {} }))
  game.server = net
  try {
    start()
    for (let index = 0; index < count; index++) {
      if (index % 1000 === 0) renewStore()
      if (index % 10 === 0) hand.step()
      const before = performance.now()
      if (random() < 0.05) {
        receive(damage(frameBytes(next()), random))
        start()
        continue
      }
      const frame = next()
      receive(frameBytes(frame))
      tally.longestMs = Math.max(tally.longestMs, performance.now() - before)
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

if (process.argv[1] === import.meta.filename) {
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
  // the first round still loads code
  if (held[9] > held[1] * 1.05) throw new Error('memory grows')
}
