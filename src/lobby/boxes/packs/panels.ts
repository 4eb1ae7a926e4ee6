import { StageDownScript } from '../../../script/buttons/StageDownScript'
import { ItemOpenBless, ItemOpenBox, ItemOpenRune } from './items'
import { PackPanel } from './PackPanel'
import { EIGHT, FOUR, THREE } from './places'

/** A pack of cards and heroes. */
export class OpenBoxAniPanel extends PackPanel {
  protected readonly kind = { sign: 'item_openbox', create: () => new ItemOpenBox(), places: { 4: FOUR, 8: EIGHT } }
}

/** A pack of blessings and pacts, whose descriptions close with any press. */
export class OpenBlessAniPanel extends PackPanel {
  protected readonly kind = {
    sign: 'item_openbless',
    create: () => new ItemOpenBless(),
    places: { 3: THREE, 4: FOUR },
  }

  override onAwake() {
    super.onAwake()
    this.attach(StageDownScript)
  }
}

/** A pack of runes. */
export class OpenRuneAniPanel extends PackPanel {
  protected readonly kind = { sign: 'item_openrune', create: () => new ItemOpenRune(), places: { 3: THREE, 4: FOUR } }
}
