import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { setRes } from '../../../data/utils/pictures'
import { arrangeBond, explainBond, type ShownTier, showTier } from '../../../fight/info/explainBond'
import { row, scene } from '../../../framework/BaseScene'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'

/** Space between the explanation of the bond and its tiers. */
const GAP = 34

/** Explains the bond of a race or profession outside the fight, and marks the tier that `count` heroes reach. */
export class FettersPanel extends scene('heroes/FettersPanel', { layer: 'panel_dark' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override addParam(bond: Id, count = 0) {
    const tiers = Data.buff[bond] ?? []
    const reached = tiers.findLastIndex(({ level }) => level <= count)
    explainBond(this, bond, tiers[0]?.des ?? '', reached)
    arrangeBond(this, this.txt_explain, GAP)
    this.relocation()
  }
}

/** A tier of the bond: what it brings from a number of heroes on. */
export class ItemBondTier extends row('heroes/ItemBondTier') {
  override set dataSource(tier: ShownTier | undefined) {
    if (!tier) return
    showTier(this, tier)
    setRes(this.bg, `comp/${tier.active ? 'row_on' : 'row'}.png`)
  }
}
