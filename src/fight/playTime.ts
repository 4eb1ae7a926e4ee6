import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'

/** Whether heroes may be changed: in a fight only while the player plays cards, outside of it always. */
export const isPlayTime = () => Data.temporary.canUseBag || !Data.room.isFight

export const tellToWait = () => Control.sTips(Words.TIPUTILS_TEXT_CANNOTUSE)
