/*
 * Supplies the shared pack opening with runes; numbers other than three or four form a ring.
 */
import { ItemOpenRune } from './items'
import { PackPanel } from './PackPanel'
import { FOUR, THREE } from './places'

/** A pack of runes. */
export class OpenRuneAniPanel extends PackPanel {
  protected readonly kind = { sign: 'item_openrune', create: () => new ItemOpenRune(), places: { 3: THREE, 4: FOUR } }
}
