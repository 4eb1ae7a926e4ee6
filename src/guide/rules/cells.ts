/*
 * Fills the cells of the illustrated books from a bare id. The equipment cell only swaps the
 * layout of its parent class, while the other looks its id up in both adventure tables.
 */
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { ItemAdventureGridEquip } from '../../fight/equipment/ItemAdventureGridEquip'
import { row } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { autoFontSize } from '../../framework/utils/shapes'

const FONT_SIZE = 40

/** An item of equipment, whose tooltip opens with a tap. */
export class ItemGameGuideEquip extends ItemAdventureGridEquip {
  static override readonly layout = 'guide/ItemGameGuideEquip'
}

/** A blessing or a pact; of the same id, the blessing. */
export class ItemAdventureBless extends row('blessings/ItemAdventureBless') {
  override set dataSource(id: Id | undefined) {
    // Without an id the cell keeps what it showed before.
    if (!id) return
    const { excal_bless, excal_demon } = Data.adventureUtils
    const [bless, demon] = [excal_bless[id], excal_demon[id]]
    // Each field falls back by itself: a blessing without an icon takes the pact's, and with
    // neither the picture is None.png.
    setRes(this.icon, `adventure_bless_icon/${bless?.blessIcon ?? demon?.demonIcon ?? 'None'}.png`)
    this.txt_name.text = bless?.blessName ?? demon?.demonName ?? ''
    autoFontSize(this.txt_des, bless?.blessReq ?? demon?.demonReq ?? '', FONT_SIZE)
    this.txt_id.text = config.online || !(bless ?? demon) ? '' : id
  }
}
