/*
 * Draws one slot of a hero's banner and handles the buttons that open on it. A tap sends an event
 * that closes the buttons of all listening slots, then opens those of this one if it holds a card.
 * Taking the card out goes through changeCard, which alters the slot at once and asks the server,
 * while the scene redraws on the event that follows. In a lineup that is only to be looked at, a
 * tip appears instead.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { ints } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { CardSlot, LineupHero } from '../../../data/player'
import { setRes } from '../../../data/utils/pictures'
import { pointer } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { viewGray } from '../../../framework/utils/nodes'
import { UIAdapter } from '../../../script/bars/UIAdapter'
import { BtnCrossScript, BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { isCollected } from '../../heroes/info/ItemTalent'
import { changeCard } from './changes'
import { HeroCardEditScene } from './HeroCardEditScene'
import { popIn } from './popIn'

/** A card slot with the hero to whom it belongs. */
export interface EditedSlot {
  /**
   * The slot object of the lineup itself, not a copy, so it shows a change as soon as changeCard
   * has written it.
   */
  slot: CardSlot
  origin: LineupHero
}

/** Frames by keyword: experience, energy, spell. */
const FRAMES: Record<number, string> = { 1: 'img_jybox', 2: 'img_nlbox', 4: 'img_fsbox' }
const ENERGY = 2

/** Number of characters in the longest name that fits, and those kept of a longer one. */
const LONGEST_NAME = 4
const KEPT = 3

/** A card slot on the banner of its hero. When selected, it offers to take the card out or to explain it. */
export class ItemHeroCardEditEasyCard extends row('cards/ItemHeroCardEditEasyCard') {
  static readonly SELECTEDITEASYCARD = 'select_edit_easy_card'

  /**
   * The banner looks for the slot with this flag to know how far down it must reach around the
   * buttons.
   */
  isSelected = false
  #edited?: EditedSlot

  override onAwake() {
    this.attach(BtnCrossScript).do(() => this.#select())
    this.btn_off.attach(BtnScript).do(() => this.#takeOff())
    this.btn_info.attach(BtnScript).do(() => this.#showInfo())
    this.attach(Hearing).to({
      // A press kept in this slot leaves the buttons open; otherwise they would be gone before
      // they could be tapped.
      [EventName.STAGE_MOUSE_DOWN]: () => pointer.isKeptIn(this) || this.reset(),
      [ItemHeroCardEditEasyCard.SELECTEDITEASYCARD]: () => this.reset(),
    })
  }

  override onEnable() {
    this.reset()
  }

  override set dataSource(edited: EditedSlot | undefined) {
    this.#edited = edited
    const id = edited?.slot.id ?? 0
    const card = Data.cardBaseData[id]
    const { box, icon, place, txt_name } = this
    place.visible = !card
    txt_name.text = card ? UIAdapter.textOmit(card.cardName, LONGEST_NAME, KEPT) : ''
    // Only the first keyword counts. A card without one gets the energy frame; a keyword missing
    // from FRAMES, such as 3, gets none.
    const frame = card && FRAMES[ints(card.cardKeyWord)[0] ?? ENERGY]
    setRes(box, frame && `hero_card_edit/${frame}.png`)
    setRes(icon, card && `fight_equip/${card.baseBuffIcon}.png`)
    // An empty slot is not greyed, as there is no card that the player could lack.
    viewGray(box, card !== undefined && !this.#isUsable)
  }

  get #isUsable() {
    return HeroCardEditScene.disable || isCollected(this.#edited?.slot.id ?? 0)
  }

  reset() {
    this.isSelected = this.light.visible = this.btn.visible = false
  }

  #select() {
    // Must come before the selection below, because this slot hears the event too and would close
    // its own buttons. Tapping an empty slot still closes those of the others.
    eventUtils.event(ItemHeroCardEditEasyCard.SELECTEDITEASYCARD)
    if (!this.#edited?.slot.id) return
    this.isSelected = this.light.visible = true
    popIn(this.btn)
    this.parent?.add(this)
  }

  #takeOff() {
    const { slot, origin } = this.#edited ?? {}
    const slots = origin ? HeroCardEditScene.slotsOf(origin.id) : []
    // The card is looked up again in the lineup of this moment. If it is no longer there, nothing
    // is sent.
    const held = slots.find(({ id }) => id === slot?.id)
    if (HeroCardEditScene.disable) Control.sTips(Words.TIPUTILS_HERO_EDIT_DISABLE_TIPS)
    else if (origin && held) changeCard(origin.id, slots, held, 0)
    this.reset()
  }

  #showInfo() {
    Control.showTalentInfoPanel(Data.cardDataArr[this.#edited?.slot.id ?? 0], !this.#isUsable)
    this.reset()
  }
}
