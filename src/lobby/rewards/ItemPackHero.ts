/*
 * Shows a hero's portrait and name for an id; an empty id leaves the row as it was, and an unknown
 * hero gets no name.
 */
import { Data } from '../../data/Data'
import { getHeroSkin } from '../../data/proxy/skins'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'

/** A hero in a pack for new players. */
export class ItemPackHero extends row('rewards/ItemPackHero') {
  override set dataSource(id: number | undefined) {
    if (!id) return
    setRes(this.portrait, getHeroSkin(id, 0, 'role/'))
    this.txt_name.text = Data.heroUtils.heroAll[id]?.name ?? ''
  }
}
