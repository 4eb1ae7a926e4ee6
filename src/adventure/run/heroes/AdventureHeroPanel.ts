/*
 * Keeps five hero cards in step with the run's data and lists the bag below them. Drawing reads
 * everything from Data.adventureUtils, and events tell when to draw again. A finished drag changes
 * positions there and fires an event, which redraws the cards and then creates the lineup. Drag
 * scripts exist only while the panel is enabled and are attached anew by the redraw.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import type { ItemAdventureGridEquip } from '../../../fight/equipment/ItemAdventureGridEquip'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { clearScript } from '../../../framework/utils/nodes'
import { showBonds } from '../../../match/bonds'
import { Hearing } from '../../../script/Hearing'
import { HERO_PLACE } from '../../../script/HeroDrag'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { PressCover } from '../../../script/popups/PressCover'
import { AdventureHeroDrag } from './AdventureHeroDrag'
import type { EquipTrash } from './EquipTrash'
import { ItemAdventureHero } from './ItemAdventureHero'

const SLOT = 'adventure_scene/img_zbbox6.png'
const AS_IT_IS = 3

/**
 * The heroes of the run with what they wear, and the bag. Heroes are moved by dragging, and equipment is worn and sold
 * by it.
 */
export class AdventureHeroPanel extends scene('run/AdventureHeroPanel', { layer: 'panel_dark' }) {
  declare readonly trash: EquipTrash
  readonly #slots = [this.slot_1, this.slot_2, this.slot_3, this.slot_4, this.slot_5]
  /**
   * The cards are made once and reused. The card at index 0 belongs to place 1, and it hangs in
   * its slot only while a hero stands there.
   */
  readonly #heroes = this.#slots.map(() => new ItemAdventureHero())
  readonly #cover = new PressCover(this)

  override onAwake() {
    this.frame.title.label = Words.TIPUTILS_TITLE_YX
    this.txt_bonds.text = Words.TIPUTILS_TEXT_YXJB
    this.trash.model = ADVENTURE_MODEL
    this.attach(ClickStageRemove).pauseEvent()
    this.list.onRender = (cell: ItemAdventureGridEquip, index: number) => {
      const { layer } = this.params
      Object.assign(cell, { bgSkin: SLOT, layer, index, model: ADVENTURE_MODEL, use: true })
    }
    this.attach(Hearing).to({
      // Only a change of places creates a lineup. New equipment or runes just redraw the cards.
      [EventName.UPDATE_ADVENTURE_HERO_POSITION]: () => {
        this.#drawHeroes()
        Data.adventureUtils.createLineup(AS_IT_IS)
      },
      [EventName.UPDATE_HERO_EQUIP]: () => this.#drawHeroes(),
      [EventName.UPDATE_HERO_TAKE_RUNES]: () => this.#drawHeroes(),
      [EventName.UPDATE_BAG_EQUIP]: () => this.#drawBag(),
    })
  }

  override onEnable() {
    this.clearGrayMark()
    Data.adventureUtils.updateRune()
    this.#drawHeroes()
    this.#drawBag()
  }

  override onDisable() {
    Control.clearEt()
    // Without its script, a card fails the test for being carried, so the next opening puts each
    // hero back into his slot.
    clearScript(this.#heroes, AdventureHeroDrag)
  }

  /** Until the server has answered, nothing else may be dragged. */
  showGrayMark() {
    this.#cover.lay()
  }
  clearGrayMark() {
    this.#cover.detach()
  }

  #drawHeroes() {
    const { adventureFightHero, blessArr, demonArr } = Data.adventureUtils
    for (const [place, card] of this.#heroes.entries()) {
      // Positions count from 1 and indexes from 0, so index 3 asks for the hero at position 4.
      const hero = Data.adventureUtils.getHeroByPosition(place + 1)
      // an answer doesn't take a hero out of the player's finger
      if (hero && hero.id === card.heroId && card.component(AdventureHeroDrag)) {
        card.dataSource = hero
        // Setting the data shows the equipment again, so it is hidden once more while the card
        // hangs on the panel itself and not in a slot.
        if (card.parent === this) card.hideEquip()
        continue
      }
      // After an exchange of places 2 and 4, both cards hold the wrong hero. They get here, lose
      // their old script and are filled anew.
      clearScript(card, AdventureHeroDrag)
      if (!hero?.id) {
        card.detach()
        continue
      }
      this.#slots[place].add(Object.assign(card, HERO_PLACE))
      card.dataSource = hero
      const drag = card.attach(AdventureHeroDrag)
      drag.init(
        this,
        this.#slots,
        () => card.showInfo(),
        () => card.hideEquip(),
      )
    }
    // Bonds are drawn at the end of each redraw, even if a carried card was passed over.
    showBonds(this.bonds, adventureFightHero, blessArr, demonArr)
  }

  #drawBag() {
    this.list.array = Data.adventureUtils.bag
  }
}
