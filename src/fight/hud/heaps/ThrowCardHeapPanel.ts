import { Data } from '../../../data/Data'
import { type Heap, HeapPanel, OUT_OF_MATCH } from './HeapPanel'

/** Cards that are out of the match. */
export class ThrowCardHeapPanel extends HeapPanel {
  protected readonly heap: Heap = {
    cloth: 'gone',
    title: OUT_OF_MATCH,
    cards: () => Data.room.selfThrowCardHeapArr,
    isSecond: true,
  }
}
