import { Data } from '../../../data/Data'
import { mullArray } from '../../../framework/utils/lists'
import { type Heap, HeapPanel } from './HeapPanel'

export class CardHeapPanel extends HeapPanel {
  /** The cards are shuffled, so that the player cannot see in which order they will be drawn. */
  protected readonly heap: Heap = {
    cloth: 'draw',
    title: 'TIPUTILS_TITLE_CHEAP',
    cards: () => mullArray(Data.room.selfCardHeapArr),
  }
}
