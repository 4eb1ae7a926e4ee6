import { at } from '../svg'
import { classes } from './classes'
import { gear } from './gear'
import { money } from './money'
import { nature } from './nature'
import { screens } from './screens'
import { signs } from './signs'

/** Pictograms around 0, 0 in a box of 64: a light body, one darker tone, the outline. Readable at 32. */
export const ICON = { ...money, ...screens, ...gear, ...nature, ...classes, ...signs }
export type IconName = keyof typeof ICON

export const isIcon = (name: string): name is IconName => Object.hasOwn(ICON, name)
export const icon = (name: IconName, x: number, y: number, size = 64) => at(x, y, ICON[name], +(size / 64).toFixed(3))
