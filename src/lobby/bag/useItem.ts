import { Data } from '../../data/Data'
import { askUntilAnswered } from '../../net'

const OPEN = 2040

/** Opens a box that lies in the bag, or uses something else there by its own request. */
export function useItem(id: number, request = OPEN) {
  const held = Data.bag[id]?.num
  Data.temporary.openBoxID = id
  askUntilAnswered([request, id], { isOwed: () => Data.bag[id]?.num === held })
}
