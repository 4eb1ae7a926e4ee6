import { DisplayNode, timers, tweens } from '../src/engine'
import { startHeadless } from '../src/engine/headless'
import { inBrowser } from './browser'
import { heldMemory } from './memory'

/** Time for a frame of 1,000 moving pictures and 200 texts, divided by that on the bare drawing library. */
export const benchPictures = () => inBrowser('bench/scenes.ts', 'benchPictures', 540)

/** The longest frame divided by the median one, while a list of 1,000 entries is scrolled from end to end. */
export const benchList = () => inBrowser('bench/scenes.ts', 'benchList', 540)

/** Memory after many rounds of 10,000 timers and tweens, divided by that after two rounds. */
export function benchTimers(): number {
  const hand = startHeadless()
  const round = () => {
    for (let i = 0; i < 5000; i++) {
      const node = new DisplayNode()
      timers.once(10 + (i % 50), node, () => {})
      tweens.to(node, { x: 100 }, 10 + (i % 50), { done: () => {} })
    }
    hand.run(100)
    return heldMemory()
  }
  round()
  const second = round()
  for (let i = 0; i < 8; i++) round()
  return round() / second
}
