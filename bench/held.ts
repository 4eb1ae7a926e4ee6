import { startEngine } from '../src/engine'
import { drawing } from '../src/engine/look'

/** An engine whose frames are run by hand, so that they can be timed. */

const nextFrame = window.requestAnimationFrame.bind(window)
export const wait = () => new Promise<number>(resolve => nextFrame(resolve))

let loop: FrameRequestCallback | undefined
let time = 0

export function runFrame() {
  time += 17
  loop?.(time)
}

/** Starts the engine and waits until it can draw. */
export async function startHeld() {
  window.requestAnimationFrame = callback => {
    loop ??= callback
    return callback === loop ? 0 : nextFrame(callback)
  }
  startEngine()
  while (!drawing.painter) {
    await wait()
    runFrame()
  }
}

export function timed(run: () => void): number {
  const start = performance.now()
  run()
  return performance.now() - start
}

const at = (times: number[], share: number) => [...times].sort((a, b) => a - b)[Math.floor(times.length * share)]

/** Time of a frame that nothing else on the machine delays. */
export const quick = (times: number[]) => at(times, 0.2)

/** Time of the long frames, without the few that something else on the machine has delayed. */
export const slow = (times: number[]) => at(times, 0.9)
