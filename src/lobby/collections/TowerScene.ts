/*
 * Shows the tower looks in the same way as the head frames: a `Wardrobe` fills the scene's list by
 * tab, and each cell passes its item to a `FineryPlace`, both working on `towerSkins`.
 */
import type { CollectItem } from '../../data/rows'
import { row, scene } from '../../framework/BaseScene'
import { coverStage } from '../../script/coverStage'
import { FineryPlace } from './FineryPlace'
import { towerSkins } from './finery'
import type { SourceHint } from './SourceHint'
import { Wardrobe } from './Wardrobe'

/** The looks of the player's towers, on a coast where the one in use is lit. */
export class TowerScene extends scene('collections/TowerScene', { top: true, safeArea: true, readAgain: 'draws' }) {
  /**
   * The `Wardrobe` sets the list's height in its constructor, so the scene's nodes must exist when
   * this field is initialised.
   */
  readonly #towers = new Wardrobe(this, towerSkins)

  override onEnable() {
    this.#towers.draw()
  }

  override adapterUI() {
    coverStage(this.bg)
  }
}

export class ItemTower extends row('collections/ItemTower') {
  declare tips: SourceHint
  readonly #place = new FineryPlace(this, towerSkins)

  override set dataSource(tower: CollectItem | undefined) {
    this.#place.show(tower)
  }
}
