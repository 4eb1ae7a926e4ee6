import { Data } from '../../data/Data'
import { isPlayTime, tellToWait } from '../playTime'

/** Refuses purchases for heroes while the fight is being replayed. The player is told so once for each offer. */
export function refusesSupply(): boolean {
  if (isPlayTime()) return false
  const { temporary } = Data
  if (temporary.dragged.index !== undefined) tellToWait()
  temporary.dragged.index = undefined
  return true
}
