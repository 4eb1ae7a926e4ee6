import { enumx } from './enumx'
import type { CardRow, PlayOptions } from './records'

/** Tests on the columns of a card, and on how the card is used. */

export const givesEnergy = ({ typeEn }: CardRow) => typeEn === 1
export const costsEnergy = ({ typeEn }: CardRow) => typeEn === 2

/** The trigger half acts when the card is played, or when it is discarded. */
export const firesWhenPlayed = ({ trigger }: CardRow) => trigger === 0
export const firesWhenDiscarded = ({ trigger }: CardRow) => trigger === 1

export const isPlay = ({ outType }: Pick<PlayOptions, 'outType'>) => outType === enumx.outCardType.playCard
