import { ItemOpenBless } from './items'
import { PackPanel } from './PackPanel'
import { FOUR, THREE } from './places'

/** A pack of blessings and pacts, whose descriptions close with any press. */
export class OpenBlessAniPanel extends PackPanel {
  protected readonly kind = {
    sign: 'item_openbless',
    create: () => new ItemOpenBless(),
    places: { 3: THREE, 4: FOUR },
  }
}
