import { log } from '../framework/config'
import { eventUtils } from '../framework/events'
import type { GameServer } from '../framework/game'
import { type Frame, frameBytes } from './frames'
import { HeartBeat } from './HeartBeat'
import type { MsgRead } from './MsgRead'
import type { MsgSend } from './MsgSend'
import { Patience } from './Patience'
import { Socket } from './Socket'
import { SocketEvent } from './SocketEvent'

const ACKNOWLEDGE = 99
const HEARTBEAT = 998
const SIGNED_IN_ELSEWHERE = 88

/** Key and id are part of a frame's length. */
const HEADER = 8

/** Messages that are sent all the time, and so neither logged nor kept for sending again. */
const ROUTINE = [ACKNOWLEDGE, HEARTBEAT]

/** A written request: its payload, and its values for the log unless they are secret. */
interface Written {
  payload: Uint8Array
  content?: unknown[]
}

/** One connection to a server: numbers and acknowledges messages, and knows a writer or reader for each of them. */
export class Net implements GameServer {
  /** The socket is open. */
  ing = false
  socket?: Socket
  /** Pause in milliseconds before connecting again. */
  readonly ci = 2000

  /** Failures in a row that are answered by connecting again, and how many of them are left. */
  readonly reConnectMaxCount = 3
  reConnectCount = this.reConnectMaxCount

  readonly sendList = new Map<number, (args: unknown[]) => Written>()
  readonly readList = new Map<number, (payload: Uint8Array) => void>()

  /** Keys of the next message in each direction. */
  #sendMsgKey = 1
  #readMsgKey = 1
  /** Frames that the server has not acknowledged, by key. */
  readonly #reSendList = new Map<number, Uint8Array<ArrayBuffer>>()
  readonly #patience = new Patience()

  /** Constructing a writer or reader class registers what it knows; each id once until the next `clear`. */
  registeSendList(...classes: (new (net: Net) => MsgSend)[]) {
    for (const Writers of classes) new Writers(this)
  }

  registeReadList(...classes: (new (net: Net) => MsgRead)[]) {
    for (const Readers of classes) new Readers(this)
  }

  connect(address: string) {
    this.#drop()
    this.socket = new Socket(address, this)
  }

  close() {
    this.#drop()
    eventUtils.event(SocketEvent.NONE)
  }

  /** Ends the connection and forgets all that belongs to it, so that the next one starts afresh. */
  #drop() {
    this.#reSendList.clear()
    this.#patience.end()
    this.ing = false
    this.#sendMsgKey = this.#readMsgKey = 1
    this.socket?.close()
    this.socket = undefined
    HeartBeat.stop()
  }

  /** Closes, and forgets the failures and all writers and readers. */
  clear() {
    this.close()
    this.reConnectCount = this.reConnectMaxCount
    this.sendList.clear()
    this.readList.clear()
  }

  get awaited() {
    return this.#patience.awaited
  }

  /** Writes and sends a message; the arguments are those of its writer. True: it has been sent. */
  send(id: number, ...args: unknown[]): true | undefined {
    if (!this.ing) {
      console.warn('SOCKET 未实例化... or 未连接...')
      eventUtils.event(SocketEvent.NONE, [id, args])
      return
    }
    const write = this.sendList.get(id)
    if (!write) {
      console.warn(`send msg ${id} 不存在`)
      return
    }
    const { payload, content } = write(args)
    const key = id === ACKNOWLEDGE ? 0 : this.#sendMsgKey++
    const frame = frameBytes({ key, id, payload })
    this.socket?.send(frame)
    if (ROUTINE.includes(id)) return true
    this.#reSendList.set(key, frame)
    // a request without a reader gets no answer
    if (this.readList.has(id)) this.#patience.asked(id, args)
    log(`发送>>>-ID-${id}-length-${payload.length}-sendMsgKey-${key}`)
    if (content) log(`发送内容：${id} ${content.join(' ')}`)
    return true
  }

  /** The server has received the message with this key. */
  acknowledged(key: number) {
    this.#reSendList.delete(key)
  }

  /** Sends again what the server has not acknowledged. */
  reSendServer() {
    for (const frame of this.#reSendList.values()) this.socket?.send(frame)
  }

  receive({ key, id, payload }: Frame) {
    const isRoutine = ROUTINE.includes(id)
    if (!isRoutine) log(`接受<<<-ID-${id}-length-${HEADER + payload.length}-readMsgKey-${key}`)
    const outOfOrder = id === ACKNOWLEDGE || id === SIGNED_IN_ELSEWHERE
    if (!outOfOrder && !this.#isNext(key)) return
    const read = this.readList.get(id)
    if (!read) {
      if (!isRoutine) log(`msg read ${id} 不存在`)
      return
    }
    // neither a reader that fails nor somebody who hears of the last answer makes the line deaf
    try {
      this.#patience.answered(id, () => read(payload))
    } catch (error) {
      console.error(error)
    }
  }

  opened() {
    this.ing = true
    this.reConnectCount = this.reConnectMaxCount
  }

  failed(event: string) {
    this.ing = false
    this.reConnectCount--
    eventUtils.event(this.reConnectCount < 0 ? SocketEvent.FAIL : event)
  }

  /** Acknowledges a message, also a repeated one. One that comes early is dropped: the server will send it again. */
  #isNext(key: number): boolean {
    if (key < 1 || key > this.#readMsgKey) return false
    const isNew = key === this.#readMsgKey
    if (isNew) this.#readMsgKey++
    this.send(ACKNOWLEDGE, key)
    return isNew
  }
}
