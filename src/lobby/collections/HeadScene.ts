/*
 * Shows the head frames by joining two shared helpers: a `Wardrobe` filters and fills the scene's
 * list, and in each cell a `FineryPlace` draws the item that the list assigns. Both get
 * `headFrames`, so they agree on what is owned.
 */
import type { CollectItem } from '../../data/rows'
import { row, scene } from '../../framework/BaseScene'
import { coverStage } from '../../script/coverStage'
import { FineryPlace } from './FineryPlace'
import { headFrames } from './finery'
import type { SourceHint } from './SourceHint'
import { Wardrobe } from './Wardrobe'

/** The head frames, in a gallery at night. */
export class HeadScene extends scene('collections/HeadScene', { top: true, safeArea: true, readAgain: 'draws' }) {
  readonly #frames = new Wardrobe(this, headFrames)

  override onEnable() {
    this.#frames.draw()
  }

  override adapterUI() {
    coverStage(this.bg)
  }
}

export class ItemHeadFrame extends row('collections/ItemHeadFrame') {
  declare tips: SourceHint
  /**
   * The place reads its nodes at once, so the base constructor must have built them.
   */
  readonly #place = new FineryPlace(this, headFrames)

  override set dataSource(frame: CollectItem | undefined) {
    this.#place.show(frame)
  }
}
