/*
 * Runs a Net over real WebSockets against a local practice server, while hand drives the engine's
 * clock. A test scripts how the server shapes, refuses or drops its traffic, then compares what
 * the readers delivered, which socket events came and what the server received or found faulty.
 * The small readers of registerAll serve until a test swaps in the client's own through
 * useClientReaders. A test logs in before it pushes anything, since the server sends nothing
 * earlier.
 */
import { format } from 'node:util'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import words from '../../assets/i18n/cn.json'
import { cut, type Practice, shapes, startPractice } from '../../practice'
import { requests } from '../../practice/wire/catalogue'
import { FrameReader } from '../../practice/wire/frames'
import { openRooms } from '../boot/rooms'
import { createStore } from '../boot/store'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { type Hand, startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { MsgRead } from './MsgRead'
import { Net } from './Net'
import type { Socket } from './Socket'
import { SocketEvent } from './SocketEvent'
import { Vesk_read } from './Vesk_read'
import { Vesk_send } from './Vesk_send'

/** As in a browser, the error of a socket that is closed before it opens need not be handled. */
class BrowserSocket extends WebSocket {
  constructor(address: string) {
    super(address)
    // In Node an error event without a listener is thrown, which would end the run when a
    // connection is refused or abandoned.
    this.on('error', () => {})
  }
}
vi.stubGlobal('WebSocket', BrowserSocket)

await openRooms()

/** Page counts that the readers below have got, in order. They stand for the messages delivered. */
let delivered: number[]
let events: string[]
let practice: Practice
let hand: Hand
let net: Net

/**
 * Socket traffic takes real time and does not follow the clock that hand drives, so the check is
 * repeated every millisecond for up to two seconds.
 */
const soon = <T>(check: () => T) => vi.waitFor(check, { interval: 1, timeout: 2000 })

function registerAll() {
  net.registeSendList(Vesk_send)
  net.registeReadList(
    class extends MsgRead {
      constructor(net: Net) {
        super(net)
        this.register({
          read_99() {
            // Tells Net which requests have arrived, so that reSendServer() has no reason to send
            // them again.
            net.acknowledged(this.readInt())
          },
          // Plays the kick-off: it clears the Net and registers everything again while later
          // messages of the same piece may still be waiting.
          read_88() {
            delivered.push(88)
            net.clear()
            registerAll()
          },
          read_2711() {
            const pages = this.readInt()
            // A negative count makes the reader fail on purpose. It throws before delivered is
            // touched, so failing messages leave no entry there.
            if (pages < 0) throw new Error('a reader fails')
            delivered.push(pages)
          },
          read_2740() {
            net.send(2711)
          },
        })
      }
    },
  )
}

const connect = async () => {
  net.connect(`ws://127.0.0.1:${practice.port}/socket`)
  await soon(() => expect(net.ing).toBe(true))
}

/**
 * The practice server sends messages only to a client that has logged in. Its answer to the login has no reader here.
 */
const login = async () => {
  await connect()
  // Counted before sending, so that a second login within a test waits for its own request and is
  // not satisfied by the first.
  const before = practice.received.length
  net.send(1020, 3, 'visitor')
  await soon(() => expect(practice.received.length).toBeGreaterThan(before))
  // Waits until the messages that follow a login are settled; otherwise a shape set by the test
  // could fall on one of them.
  await soon(() => expect(practice.unacknowledged).toEqual([]))
}

/** The client's own readers, without its screens. */
function useClientReaders() {
  // A property that Control lacks now resolves to a function that does nothing, so readers can
  // call for screens that were never set up.
  Object.setPrototypeOf(Control, new Proxy({}, { get: () => () => {} }))
  LanguageUtils.language = LanguageUtils.CHINESE
  // register() throws on an id that is taken, so the readers of registerAll have to go first.
  net.readList.clear()
  net.registeReadList(Vesk_read)
}

const push = (...pages: number[]) => {
  for (const page of pages) practice.push(2711, { pages: page })
}

beforeEach(async () => {
  hand = startHeadless()
  createStore()
  delivered = []
  events = []
  for (const event of Object.values(SocketEvent)) eventUtils.on(event, events, () => events.push(event))
  for (const method of ['warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {})
  practice = await startPractice()
  net = new Net()
  // Code that sends through game.server reaches the Net under test.
  game.server = net
  registerAll()
})

afterEach(async () => {
  net.close()
  eventUtils.clear()
  await practice.stop()
  vi.restoreAllMocks()
})

describe('delivery', () => {
  it.each([
    ['all in one piece', shapes.joined],
    ['each of them twice', shapes.repeated],
    ['the last one first', shapes.reversed],
    ['in pieces of 5 bytes, 1 byte and the rest', cut(5, 1)],
  ])('brings every message once and in order: %s', async (_, shape) => {
    await login()
    practice.script.shapeNext(shape)
    push(1, 2, 3)
    // Each round has the server repeat what is still unacknowledged, which gives a message that
    // came out of order another turn. The comparison below then shows that no repetition reached a
    // reader twice.
    await soon(() => {
      if (practice.unacknowledged.length) practice.resend()
      expect(practice.unacknowledged).toEqual([])
    })
    expect(delivered).toEqual([1, 2, 3])
    expect(practice.faults).toEqual([])
  })

  it('brings every message wherever the network cuts the stream', async () => {
    await login()
    const length = 40
    for (let place = 1; place < length; place++) {
      practice.script.shapeNext(cut(place))
      // The second message makes its reader throw, so it is acknowledged but not recorded. With
      // places 1 to 39, delivered holds just the numbers 1 to 39.
      push(place, -place)
      await soon(() => expect(practice.unacknowledged).toEqual([]))
    }
    expect(delivered).toEqual(Array.from({ length: length - 1 }, (_, index) => index + 1))
  })

  it('acknowledges a message before its reader sends anything', async () => {
    await login()
    const sent = vi.spyOn(net.socket as Socket, 'send')
    practice.push(2740, { unread: 1 })
    await soon(() => expect(practice.received.at(-1)?.id).toBe(2711))
    // The order is taken from the bytes on the wire: everything sent since the login is joined and
    // split into frames again.
    const frames = new FrameReader().push(Buffer.concat(sent.mock.calls.map(([bytes]) => bytes)))
    expect(frames.slice(0, 2)).toMatchObject([
      { id: 99, key: 0 },
      { id: 2711, key: 2 },
    ])
  })

  it('goes on after a reader that fails', async () => {
    await login()
    push(-1, 5)
    await soon(() => expect(delivered).toEqual([5]))
    expect(console.error).toHaveBeenCalledOnce()
  })

  it('drops the messages behind a kick-off, though the readers are registered again by then', async () => {
    await login()
    // In one piece, the message behind 88 has already arrived when the reader of 88 clears the
    // Net.
    practice.script.shapeNext(shapes.joined)
    practice.push(88, {})
    push(1)
    await soon(() => expect(delivered).toEqual([88]))
    // A fresh connection would bring out the dropped message if any of it had been kept.
    await login()
    expect(delivered).toEqual([88])
  })

  it('stops at a frame without the right head, and says so once', async () => {
    setWords(words)
    await login()
    practice.script.shapeNext(shapes.wrongHead)
    push(1)
    await soon(() => expect(hand.pageCalls).toEqual([['alert', '服务数据错乱 请重新登录...']]))
    push(2)
    // Only reading has ended: this request still reaches the server, while the second push is
    // neither delivered nor answered with another alert.
    net.send(2711)
    await soon(() => expect(practice.received.at(-1)?.id).toBe(2711))
    expect(delivered).toEqual([])
    expect(hand.pageCalls).toHaveLength(1)
  })
})

describe('the connection', () => {
  const fail = async () => {
    const before = events.length
    net.connect(`ws://127.0.0.1:${practice.port}/socket`)
    await soon(() => expect(events.length).toBeGreaterThan(before))
  }

  it('gives up at the fourth failure in a row', async () => {
    // The first three refusals are reported as socketError and the fourth as socketFail. The login
    // below is then accepted, and slice(4) skips those four events.
    practice.script.refuse = 4
    for (let attempt = 0; attempt < 4; attempt++) await fail()
    expect(events).toEqual(['socketError', 'socketError', 'socketError', 'socketFail'])
    await login()
    practice.drop()
    await soon(() => expect(events.slice(4)).toEqual(['socketConnect', 'socketClose']))
  })

  // Nothing is awaited here, so the real socket gets no turn to open while 10,100 simulated
  // milliseconds pass.
  it('gives up an attempt after ten seconds', () => {
    net.connect(`ws://127.0.0.1:${practice.port}/socket`)
    hand.run(9_900)
    expect(events).toEqual([])
    hand.run(200)
    expect(events).toEqual(['socketTimeOut'])
  })

  it('tells of a line that drops between request and answer, and starts afresh', async () => {
    await login()
    events.length = 0
    practice.script.dropAt = 2711
    net.send(2711)
    await soon(() => expect(events).toEqual(['socketClose']))
    // With the line gone, sending reports no_socket at once, and the close is not reported a
    // second time.
    net.send(2711)
    expect(events).toEqual(['socketClose', 'no_socket'])
    net.close()
    await login()
    net.send(2711)
    await soon(() => expect(delivered).toHaveLength(1))
    expect(practice.faults).toEqual([])
  })

  it('keeps a request until the server has acknowledged it', async () => {
    await login()
    practice.script.silent = true
    net.send(2711)
    await soon(() => expect(practice.received.at(-1)?.id).toBe(2711))
    practice.script.silent = false
    // Spied on only after the first sending, so the single call counted below is the repetition.
    const sent = vi.spyOn(net.socket as Socket, 'send')
    net.reSendServer()
    expect(sent).toHaveBeenCalledOnce()
    // Until the acknowledgement has been read, each round sends the request again and fails. It
    // passes once Net has nothing left to repeat.
    await soon(() => {
      sent.mockClear()
      net.reSendServer()
      expect(sent).not.toHaveBeenCalled()
    })
    // However often the request went out, the server lists it once.
    expect(practice.received.filter(({ id }) => id === 2711)).toHaveLength(1)
  })

  it('knows each message once, and none after it was cleared', async () => {
    expect(() => net.registeSendList(Vesk_send)).toThrow('send msg 1000 已存在')
    expect(registerAll).toThrow()
    net.clear()
    await connect()
    net.send(2711)
    expect(console.warn).toHaveBeenCalledWith('send msg 2711 不存在')
  })
})

describe('a login', () => {
  it('fills the store and sends only requests that the server understands', async () => {
    useClientReaders()
    await login()
    await soon(() => expect(Data.illUsedArr.length).toBeGreaterThan(0))
    await soon(() => expect(practice.received.map(({ id }) => id)).toContain(8002))
    expect(Data.user.uid).toBe(practice.account.uid)
    expect(practice.faults).toEqual([])
  })

  it('after a lost line tells when everything has been read again', async () => {
    useClientReaders()
    const read = vi.fn(() => Data.illUsedArr.length)
    eventUtils.on(EventName.READ_AGAIN, null, read)
    await login()
    await soon(() => expect(events).toContain(SocketEvent.ANSWERED))
    read.mockClear()
    // Emptied so that a filled list can only come from the new login.
    Data.illUsedArr = []
    net.close()
    // the next line is lost, too, while everything is being read
    practice.script.cutAt = { number: practice.received.length + 30, isDone: false }
    await connect()
    net.send(1020, 3, 'visitor')
    await soon(() => expect(net.ing).toBe(false))
    net.close()
    expect(read).not.toHaveBeenCalled()
    await login()
    await soon(() => expect(read).toHaveBeenCalledOnce())
    // The spy returns the list's length at the moment of the event; a 0 would mean that READ_AGAIN
    // came before the list was filled again.
    expect(read).not.toHaveReturnedWith(0)
  })
})

describe('the log', () => {
  const SIGN_IN_AND_PURCHASES = [1000, 1002, 1010, 1011, 1012, 1020, 1021, 1022, 1023, 1024, 1031, 6401, 7700, 7701]

  it('never holds the values of sign-ins and purchases', async () => {
    const lines: string[] = []
    for (const method of ['log', 'info', 'debug', 'warn', 'error'] as const) {
      vi.spyOn(console, method).mockImplementation((...values) => lines.push(format(...values)))
    }
    useClientReaders()
    config.log = true
    await connect()
    for (const id of SIGN_IN_AND_PURCHASES) {
      // The layout gives each request fitting values: 3 for a byte, and elsewhere a digit sequence
      // long enough to be recognised in the log.
      const values = requests
        .layout(id)
        .map(field => (field.kind === 'value' && field.type === 'byte' ? 3 : '31415926'))
      net.send(id, ...values)
    }
    await soon(() => expect(practice.received.length).toBeGreaterThan(SIGN_IN_AND_PURCHASES.length))
    await soon(() => expect(practice.unacknowledged).toEqual([]))
    config.log = false
    // Each request must still be named in the log, or the search below would also succeed on an
    // empty one.
    for (const id of SIGN_IN_AND_PURCHASES) expect(lines).toContainEqual(expect.stringContaining(`发送>>>-ID-${id}-`))
    expect(lines.filter(line => line.includes('31415926'))).toEqual([])
  })
})
