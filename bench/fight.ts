import { inBrowser } from './browser'

/** Time for a frame of a fight of ten heroes with sixty effects, divided by that on the bare drawing library. */
export const benchFight = () => inBrowser('bench/fightScene.ts', 'benchFight', 1350)
