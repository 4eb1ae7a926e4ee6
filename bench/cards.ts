import { isMain } from '../tools/isMain.mjs'
import { inBrowser } from './browser'

/** Time for the costs and texts of a full hand late in a match, divided by that for a frame of the fight. */
export const benchCards = () => inBrowser('bench/cardsScene.ts', 'benchCards', 1350)

if (isMain(import.meta.filename)) console.log(`cards: ${(await benchCards()).toFixed(3)} (limit 0.1)`)
