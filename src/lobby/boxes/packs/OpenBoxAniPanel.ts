import { ItemOpenBox } from './items'
import { PackPanel } from './PackPanel'
import { EIGHT, FOUR } from './places'

/** A pack of cards and heroes. */
export class OpenBoxAniPanel extends PackPanel {
  protected readonly kind = { sign: 'item_openbox', create: () => new ItemOpenBox(), places: { 4: FOUR, 8: EIGHT } }
}
