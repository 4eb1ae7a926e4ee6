import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { Worker } from 'node:worker_threads'
import { cached } from '../cache'
import { FONT } from './svg'

const fonts = join(import.meta.dirname, '../../node_modules/@embedpdf')
const FILES = {
  [FONT.cn]: ['Bold', 'Regular'].map(weight => join(fonts, `fonts-sc/fonts/NotoSansHans-${weight}.otf`)),
  [FONT.tw]: ['Bold', 'Regular'].map(weight => join(fonts, `fonts-tc/fonts/NotoSansHant-${weight}.otf`)),
}

/** Draws pages with all processors. Threads start with the first page that wasn't drawn before. */
export class Renderer {
  #idle: Worker[] = []
  #started = 0
  #waiting: ((worker: Worker) => void)[] = []

  draw(svg: string, jpeg = false): Promise<Buffer> {
    return cached(`picture ${jpeg} ${svg}`, () => this.#render(svg, jpeg))
  }

  async close() {
    await Promise.all(this.#idle.map(worker => worker.terminate()))
  }

  async #render(svg: string, jpeg: boolean): Promise<Buffer> {
    const worker = await this.#take()
    const fontFiles = svg.includes('<text') ? FILES[svg.includes(FONT.tw) ? FONT.tw : FONT.cn] : []
    try {
      return await new Promise<Buffer>((done, fail) => {
        worker.once('message', bytes => done(Buffer.from(bytes))).once('error', fail)
        worker.postMessage({ svg, fontFiles, jpeg })
      })
    } finally {
      worker.removeAllListeners('message').removeAllListeners('error')
      const next = this.#waiting.shift()
      if (next) next(worker)
      else this.#idle.push(worker)
    }
  }

  #take(): Worker | Promise<Worker> {
    const idle = this.#idle.pop()
    if (idle) return idle
    if (this.#started === availableParallelism()) return new Promise(ready => this.#waiting.push(ready))
    this.#started++
    return new Worker(new URL('./worker.mjs', import.meta.url), { execArgv: [] })
  }
}
