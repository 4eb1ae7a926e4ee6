import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'

/** In a fight, what changes a hero is allowed while the player plays cards. Outside of one it always is. */
export const isPlayTime = () => Data.temporary.canUseBag || !Data.room.isFight

export const tellToWait = () => Control.sTips(Words.TIPUTILS_TEXT_CANNOTUSE)
