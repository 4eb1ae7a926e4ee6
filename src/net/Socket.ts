import { Words } from '../data/LanguageUtils'
import { page, timers } from '../engine'
import { log } from '../framework/config'
import { eventUtils } from '../framework/events'
import { FrameStream } from './frames'
import { HeartBeat } from './HeartBeat'
import type { Net } from './Net'
import { SocketEvent } from './SocketEvent'

const CONNECT_TIMEOUT = 10_000

/** One WebSocket of a connection, from the attempt to open it until it fails or is closed. */
export class Socket {
  readonly #web: WebSocket
  readonly #frames = new FrameStream()
  readonly #net: Net

  constructor(address: string, net: Net) {
    this.#net = net
    log('开始连接服务器...')
    log(`连接地址：${address}`)
    this.#web = new WebSocket(address)
    this.#web.binaryType = 'arraybuffer'
    this.#web.onopen = () => this.#opened()
    this.#web.onmessage = ({ data }) => this.#read(new Uint8Array(data))
    this.#web.onerror = error => {
      log(`<> ${JSON.stringify(error)}`)
      this.#lost(SocketEvent.ERROR)
    }
    this.#web.onclose = () => this.#lost(SocketEvent.CLOSE)
    timers.once(CONNECT_TIMEOUT, this, this.#timedOut)
  }

  send(bytes: Uint8Array<ArrayBuffer>) {
    if (this.#web.readyState === WebSocket.OPEN) this.#web.send(bytes)
    else console.warn('SOCKET 未实例化... or 未连接...')
  }

  /** Closing from this side raises no event. */
  close() {
    timers.clearAll(this)
    this.#web.onopen = this.#web.onmessage = this.#web.onerror = this.#web.onclose = null
    this.#web.close()
  }

  #opened() {
    timers.clearAll(this)
    this.#net.opened()
    HeartBeat.start()
    eventUtils.event(SocketEvent.CONNECT)
  }

  #timedOut() {
    this.close()
    this.#net.failed(SocketEvent.TIME_OUT)
  }

  #lost(event: string) {
    this.close()
    HeartBeat.stop()
    this.#net.failed(event)
  }

  #read(piece: Uint8Array<ArrayBuffer>) {
    try {
      this.#frames.push(piece)
      // a reader may close the connection: the frames behind its message are then dropped
      while (this.#net.socket === this) {
        const frame = this.#frames.next()
        if (!frame) return
        this.#net.receive(frame)
      }
    } catch {
      // without a frame's head there is no telling where the next one begins
      this.#web.onmessage = null
      page.alert(Words.TIPUTILS_SOCKET_WRONG)
    }
  }
}
