import { availableParallelism } from 'node:os'
import { Worker } from 'node:worker_threads'

/** Tasks for the threads, with their input; `worker.mjs` carries them out. */
interface Tasks {
  draw: { svg: string; fontFiles: string[]; jpeg: boolean }
  pack: { png: Uint8Array; isExact: boolean }
  dither: { png: Uint8Array }
  subset: { fontFile: string; letters: string }
  encode: { samples: Float32Array; rate: number; kilobits: number }
}

type Answer = { number: number; result: Uint8Array; error?: undefined } | { number: number; error: unknown }

/** A thread and its unfinished tasks. */
class Hand {
  readonly #worker = new Worker(new URL('./worker.mjs', import.meta.url), { execArgv: [] })
  readonly #waiting = new Map<number, { done(result: Buffer): void; fail(error: unknown): void; weight: number }>()
  #count = 0
  load = 0

  constructor() {
    this.#worker.on('message', (answer: Answer) => {
      const task = this.#waiting.get(answer.number)
      this.#waiting.delete(answer.number)
      if (!this.#waiting.size) this.#worker.unref()
      this.load -= task?.weight ?? 0
      if ('result' in answer) task?.done(Buffer.from(answer.result))
      else task?.fail(answer.error)
    })
    // the process can end while a thread is idle, also when that never gets a task
    this.#worker.unref()
  }

  do(task: keyof Tasks, input: object, weight: number) {
    return new Promise<Buffer>((done, fail) => {
      const number = this.#count++
      this.#waiting.set(number, { done, fail, weight })
      this.load += weight
      this.#worker.ref()
      this.#worker.postMessage({ number, task, input })
    })
  }
}

const hands: Hand[] = []

/**
 * Gives heavy work to the thread that has the least to do; there is one for each processor. `weight` tells how long the
 * task takes compared with others.
 */
export function work<Name extends keyof Tasks>(task: Name, input: Tasks[Name], weight: number): Promise<Buffer> {
  if (hands.length < availableParallelism()) hands.push(new Hand())
  const [hand] = hands.toSorted((a, b) => a.load - b.load)
  return hand.do(task, input, weight)
}
