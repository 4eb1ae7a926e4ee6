import { row } from '../framework/BaseScene'

/** One star of a rank badge. */
export class ItemStar$1 extends row('item/ItemStar') {
  /** `s`: 1 for a star that is held. */
  override set dataSource(star: { s: number } | undefined) {
    this.icon.visible = star?.s === 1
  }
}
