/*
 * Draws one gain of a fight and explains it on a tap. The id decides the look: without one the
 * gain is silver, otherwise it is looked up among equipment and runes. The gain is kept so that
 * the tap can look up the same id again and open the matching description.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { bagList, lineupEquipList } from '../../../data/proxy/equipment'
import { localToLayer } from '../../../data/proxy/rects'
import { setRes } from '../../../data/utils/pictures'
import type { FightReward } from '../../../fight/result'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'

const LAYER = 'panel_dark'
/** Sizes of the picture; those of runes are higher than wide. */
const [EQUIPMENT, RUNE] = [
  { width: 184, height: 184 },
  { width: 144, height: 172 },
]

/** Something that a fight has brought: silver, equipment or a rune. */
export class ItemAdventureResultCard extends row('run/ItemAdventureResultCard') {
  #gain?: FightReward

  override onAwake() {
    this.icon.attach(BtnScript).do(() => this.#explain())
  }

  override set dataSource(gain: FightReward | undefined) {
    if (!gain) return
    this.#gain = gain
    const equipment = Data.excal_equip[gain.id]
    const rune = Data.runeData.excal_data[gain.id]
    // An id of 0 counts as silver, just like a missing one.
    const isSilver = !gain.id
    this.yb.visible = isSilver
    setRes(this.bg, `comp/slot_${isSilver ? 5 : 3}.png`)
    setRes(this.icon, equipment ? `equipIcon/${equipment.equipIcon}.png` : rune && `runeIcon/${rune.runeIcon}.png`)
    // Copies width and height onto the icon, since a reused cell may still have the other size.
    // Whatever isn't equipment gets the size of runes.
    Object.assign(this.icon, equipment ? EQUIPMENT : RUNE)
    this.txt.text = isSilver
      ? `${Words.TIPUTILS_RESOURCE_YB}×${gain.number}`
      : (equipment?.equipName ?? rune?.runeName ?? '')
  }

  #explain() {
    const id = this.#gain?.id ?? 0
    const { icon } = this
    if (Data.runeData.excal_data[id]) Control.showRuneInfo(id)
    else if (Data.excal_equip[id]) {
      // The tips need a point in the layer's coordinates. It lies half the icon's height above the
      // icon's own origin: y is -92 for a height of 184.
      const place = localToLayer(icon, LAYER, { x: 0, y: -icon.height / 2 })
      Control.showEquipTips({ id, bag: bagList(), useList: lineupEquipList() }, place, LAYER)
    }
  }
}
