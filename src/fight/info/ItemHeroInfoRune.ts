import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { viewGray } from '../../framework/utils/nodes'
import { BtnScript } from '../../script/buttons/BtnScript'

/** A rune that a hero brings into the fight, with the level that is in effect there. */
export class ItemHeroInfoRune extends row('fight/item/ItemHeroInfoRune') {
  #rune: Id = 0
  #active?: Id

  override onAwake() {
    this.icon.attach(BtnScript).do(() => {
      const rune = this.#active ?? this.#rune
      const { fightScene } = Data.temporary
      if (fightScene) fightScene.showRuneInfoPanel(rune)
      else Control.showRuneInfo(rune)
    })
  }

  override set dataSource(rune: Id | undefined) {
    if (!rune) return
    this.#rune = rune
    const row = Data.runeData.excal_data[rune]
    setRes(this.icon, row && `runeIcon/${row.runeIcon}.png`)
  }

  /** The runes in effect. A rune that is not among them is grey, or has no level in the adventure. */
  set used(runes: readonly Id[]) {
    const { runeData, room } = Data
    const lowest = runeData._getLowRuneId(this.#rune)
    const active = runes.find(rune => sameId(runeData._getLowRuneId(rune), lowest))
    this.#active = active
    if (active) {
      viewGray(this, false)
      this.list.array = runeData.getRuneLevelStar(active)
    } else if (room.model === ADVENTURE_MODEL) this.list.array = []
    else {
      viewGray(this, true, true)
      this.list.array = runeData.getRuneLevelStar(this.#rune, true)
    }
  }
}
