import { inBrowser } from './browser'

/** A frame of a fight of ten heroes with sixty effects, by one that draws the same pictures directly. */
export const benchFight = () => inBrowser('bench/fightScene.ts', 'benchFight', 1350)
