import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER, openGame } from '../e2e/game'
import type { Control } from '../src/control/Control'
import { worked } from './phone'

const RUNS = 3
/** How much slower than this machine a weak phone is. */
const SLOWER = 4
const OPENING_MS = 2500

const SCREENS = [
  'showHero',
  'showRune',
  'showBag',
  'showMatchScene',
  'showHeroCardEditScene',
  'showHead',
  'showPic',
  'showMall',
] satisfies (keyof typeof Control)[]

/** For each screen, the longest time in ms for which its first opening blocks a weak phone. */
async function openAll() {
  const { page, close } = await openGame({ release: true, stored: KNOWN_PLAYER, width: 540, height: 960 })
  await page.waitForFunction(() => window.winData?.temporary.scene === 'main')
  await page.waitForTimeout(OPENING_MS)
  const blocks: number[] = []
  for (const screen of SCREENS) {
    const [longest] = await worked(page, 'task', async () => {
      await page.evaluate(screen => void window.SceneControl[screen](), screen)
      await page.waitForTimeout(OPENING_MS)
    })
    blocks.push(longest * SLOWER)
  }
  await close()
  return blocks
}

/** The longest such time. Each screen counts with its best run, since a collection of garbage may fall into one. */
export async function benchOpenings(): Promise<number> {
  await buildClient('production')
  const runs: number[][] = []
  for (let i = 0; i < RUNS; i++) runs.push(await openAll())
  const best = SCREENS.map((screen, i) => ({ screen, ms: Math.min(...runs.map(blocks => blocks[i])) }))
  if (process.argv[1] === import.meta.filename) console.table(best)
  return Math.max(...best.map(({ ms }) => ms))
}

if (process.argv[1] === import.meta.filename) console.log(await benchOpenings())
