/*
 * Draws one hero of the run and takes what is dropped on him. The panel assigns dataSource, which
 * fills in looks, runes and equipment. Two attached scripts read heroId from the card, one to
 * handle dropped items and one to preview a rune. Equipment can be hidden and shown apart from the
 * rest, which dragging relies on.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setHeroRes, setHeroRune, setHeroSkin } from '../../../data/faces/heroes'
import { HEROINFOTYPE$1 } from '../../../data/HeroInfoType'
import { sameId } from '../../../data/ids'
import type { RunHero } from '../../../data/player'
import { equipmentSlots } from '../../../data/proxy/equipment'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import type { ItemAdventureGridEquip } from '../../../fight/equipment/ItemAdventureGridEquip'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { slotSkin } from '../slotSkin'
import { EquipPropMouseOverScript } from './EquipPropMouseOverScript'
import { HeroWearRuneLight } from './HeroWearRuneLight'

const LAYER = 'panel_dark'

/** A hero of the run with runes and equipment. */
export class ItemAdventureHero extends row('run/ItemAdventureHero') {
  #hero?: RunHero

  override onAwake() {
    this.attach(EquipPropMouseOverScript)
    this.attach(HeroWearRuneLight)
    // a press on the equipment doesn't pick up the hero
    this.list.attach(BtnScript)
    this.list.onRender = (cell: ItemAdventureGridEquip) => {
      // Read at each rendering, because the same card may show another hero after an exchange.
      const { heroId } = this
      Object.assign(cell, { bgSkin: slotSkin(cell.equipId), layer: LAYER, slotHid: heroId, model: ADVENTURE_MODEL })
      Object.assign(cell, { wear: true, isPassive: true, use: true })
    }
    this.attach(Hearing).to({
      [EventName.USE_HERO_SKIN_SUCCESS]: id => sameId(id, this.heroId) && setHeroSkin(this.c, { id: this.heroId }),
    })
  }

  override set dataSource(hero: RunHero) {
    // Comes first, since the equipment cells and showEquip read the hero from this field.
    this.#hero = hero
    // Looks come from the general hero data, while runes and equipment come from the hero of the
    // run.
    setHeroRes(this.c, Data.heroUtils.heroByID[hero.id])
    setHeroRune(this.c, hero.usedRuneArr, true)
    this.showEquip()
  }

  get heroId() {
    return this.#hero?.id ?? 0
  }

  showEquip() {
    this.list.array = equipmentSlots(this.#hero?.equipArr)
  }
  hideEquip() {
    // An empty list leaves no cells at all, whereas showEquip draws empty slots even for a hero
    // who wears nothing.
    this.list.array = []
  }

  showInfo() {
    const hero = Data.heroUtils.heroByID[this.heroId]
    // Without a hero the id is 0, and no info panel opens unless that id is found.
    if (hero) Control.showHeroInfoPanel(hero, 0, true, HEROINFOTYPE$1.ADVENTUREINFO)
  }
}
