import { enumx } from './enumx'
import type { CardRow, PlayOptions } from './records'

/** What the columns of a card say, and how the card is used. */

export const givesEnergy = ({ typeEn }: CardRow) => typeEn === 1
export const costsEnergy = ({ typeEn }: CardRow) => typeEn === 2

/** When the trigger half is tried. */
export const firesWhenPlayed = ({ trigger }: CardRow) => trigger === 0
export const firesWhenDiscarded = ({ trigger }: CardRow) => trigger === 1

export const isPlay = ({ outType }: Pick<PlayOptions, 'outType'>) => outType === enumx.outCardType.playCard
