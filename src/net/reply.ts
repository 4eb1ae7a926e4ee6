import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import { type WordKey, Words, wordOf } from '../data/LanguageUtils'
import { getResName } from '../data/proxy/currencyFaces'
import type { MsgRead } from './MsgRead'

/** Shows the tip that belongs to the result code of a reply; a code without one passes in silence. */
export function codeTip(code: number, tips: Record<number, WordKey>) {
  const tip = tips[code]
  if (tip) Control.sTips(Words[tip])
}

/** Shows the tip of a refusal whose text is kept under the id of its message. False: the code has none. */
export function refusalTip(id: number, code: number): boolean {
  const tip = code < 0 && wordOf(`TIPUTILS_${id}_${-code}`)
  if (tip) Control.sTips(tip)
  return Boolean(tip)
}

/** The result code of a reply when the request was granted. */
export const GRANTED = 1

/**
 * Reads what most replies begin with: the wait mark goes, and the result code shows its tip. `tips` are these tips, or
 * the id of the message under which they are kept; `lacking` names the currency of which the player has too little.
 * True: the request was granted.
 */
export function accepted(
  message: MsgRead,
  tips: Record<number, WordKey> | number = {},
  lacking: Record<number, Id> = {},
): boolean {
  Control.removeWait()
  const code = message.readInt()
  if (typeof tips === 'number') refusalTip(tips, code)
  else codeTip(code, tips)
  if (lacking[code]) Control.sTips(getResName(lacking[code]) + Words.TIPUTILS_LACK_TAIL)
  return code === GRANTED
}

/** Fight messages begin with their room mode; one that belongs to another room is dropped. */
export const isOtherRoom = (message: MsgRead) => message.readByte() !== Data.room.model
