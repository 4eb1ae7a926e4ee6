import { Data } from '../../data/Data'
import { askUntilAnswered } from '../../net'

const OPEN = 2040

/** Opens a box that lies in the bag, or uses something else there by its own request. */
export function useItem(id: number, request: 2040 | 2041 = OPEN) {
  const { temporary } = Data
  let entry = Data.bag[id]
  const isOwed = () => {
    const before = entry
    entry = Data.bag[id]
    // the server sends the bag unasked; until it has, an item that is gone still seems to lie there
    const isTold = entry !== before
    return isTold && entry?.num === before?.num && temporary.openBoxID === id
  }
  temporary.openBoxID = id
  askUntilAnswered([request, id], { isOwed })
}
