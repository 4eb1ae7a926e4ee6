/*
 * Describes the discard heap to `HeapPanel`, which fetches the cards anew at each opening.
 */
import { Data } from '../../../data/Data'
import { type Heap, HeapPanel } from './HeapPanel'

export class DiscardHeapPanel extends HeapPanel {
  protected readonly heap: Heap = {
    cloth: 'out',
    title: 'TIPUTILS_TITLE_QHEAP',
    cards: () => Data.room.selfDiscardHeapArr,
    leadsOn: true,
  }
}
