import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER, openGame } from '../e2e/game'
import { quick } from '../practice'
import { isMain } from '../tools/isMain.mjs'

const FRAMES = 60

const CALLS = [
  ['drawElements', 'draws'],
  ['drawArrays', 'draws'],
  ['bindFramebuffer', 'targets'],
] as const

/** Counts, within the page, what each frame asks of the graphics card. */
async function countCalls([frames, calls]: [frames: number, calls: typeof CALLS]) {
  const counts = { draws: 0, targets: 0 }
  // biome-ignore lint/suspicious/noExplicitAny: every call has arguments of its own
  const context = WebGL2RenderingContext.prototype as any
  for (const [name, kind] of calls) {
    const original = context[name]
    context[name] = function (...args: unknown[]) {
      counts[kind]++
      original.apply(this, args)
    }
  }
  const seen: (typeof counts)[] = []
  while (seen.length < frames) {
    await new Promise(requestAnimationFrame)
    // a frame in which nothing has moved is not drawn
    if (counts.draws) seen.push({ ...counts })
    Object.assign(counts, { draws: 0, targets: 0 })
  }
  return seen
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]

/**
 * Draw calls of a frame, and changes of their target, while a player thinks about the hand: some 1,100 pictures, from
 * the towers to the buttons. The enemies stand in the fog.
 */
export async function benchDrawing() {
  await buildClient('development')
  const game = await openGame({
    stored: KNOWN_PLAYER,
    practice: { match: { ...quick, pickMs: 0, chooseMs: 0, turnMs: 600_000 } },
  })
  await game.tap('NoticePanel/btn_close')
  await game.tap('MainScene/btn_fight')
  await game.sees('SelfHand/view/2')
  await game.page.waitForTimeout(2000)
  const frames = await game.page.evaluate(countCalls, [FRAMES, CALLS] as [number, typeof CALLS])
  await game.close()
  return { draws: median(frames.map(({ draws }) => draws)), targets: median(frames.map(({ targets }) => targets)) }
}

if (isMain(import.meta.filename)) console.log(await benchDrawing())
