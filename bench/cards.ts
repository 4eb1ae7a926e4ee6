import { isMain } from '../tools/isMain.mjs'
import { inBrowser } from './browser'

const RUNS = 3

/**
 * Time for the costs and texts of a full hand late in a match, divided by that for a frame of the fight. The best run
 * counts, since in one of seven the browser takes twice as long for the same.
 */
export async function benchCards() {
  const ratios: number[] = []
  for (let i = 0; i < RUNS; i++) ratios.push(await inBrowser('bench/cardsScene.ts', 'benchCards', 1350))
  return Math.min(...ratios)
}

if (isMain(import.meta.filename)) console.log(`cards: ${(await benchCards()).toFixed(3)} (limit 0.1)`)
