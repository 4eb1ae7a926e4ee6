/*
 * Offers one card from the table below the banners, with buttons to put it into a slot or to
 * explain it. The scene fills the cell through dataSource; a tap closes the buttons of the other
 * cells by an event and opens its own. Using the card hands the hero's slots to changeCard, whose
 * event makes the scene redraw the table without waiting for the server.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../../data/faces/cards'
import { Words } from '../../../data/LanguageUtils'
import { cardByHero, getTalentNullPosition } from '../../../data/proxy/cards'
import { pointer } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { viewGray } from '../../../framework/utils/nodes'
import { BtnCrossScript, BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { isCollected } from '../../heroes/info/ItemTalent'
import { changeCard } from './changes'
import { HeroCardEditScene } from './HeroCardEditScene'
import { popIn } from './popIn'

/** A card that the chosen hero could still take. */
export class ItemHeroCardEditTalent extends row('cards/ItemHeroCardEditTalent') {
  static readonly SELECTEDITTALENT = 'select_edit_talent'

  /**
   * Id of the card in this cell, 0 for none. It is kept to tell a redraw of the same card, which
   * leaves the buttons open, from the arrival of another.
   */
  #id = 0

  override onAwake() {
    this.card.attach(BtnCrossScript).do(() => this.#select())
    this.btn_use.attach(BtnScript).do(() => this.#use())
    this.btn_info.attach(BtnScript).do(() => this.#showInfo())
    this.attach(Hearing).to({
      [EventName.STAGE_MOUSE_DOWN]: () => pointer.isKeptIn(this) || this.reset(),
      [ItemHeroCardEditTalent.SELECTEDITTALENT]: () => this.reset(),
    })
  }

  override onEnable() {
    this.reset()
  }

  override set dataSource(entry: { id: number } | undefined) {
    const id = entry?.id ?? 0
    // another card has moved up into this cell
    if (id !== this.#id) this.reset()
    this.#id = id
    // An id without a row, as in an emptied cell, hides the face and ends the drawing here.
    const row = Data.cardDataArr[this.#id]
    const { card } = this
    card.visible = row !== undefined
    if (!row) return
    setNewCardRes(card, row)
    setNewCardDes(card, row.baseDes)
    // Unlike the slots on the banners, a card here is grey when it is lacking even if the lineup
    // is only to be looked at.
    viewGray(card, !isCollected(this.#id), true)
  }

  reset() {
    this.light.visible = this.btn.visible = false
  }

  #select() {
    // Sent before the lines below, since this cell also hears it and would close what they open.
    eventUtils.event(ItemHeroCardEditTalent.SELECTEDITTALENT)
    this.light.visible = true
    popIn(this.btn)
    this.parent?.add(this)
  }

  /** The card goes into the first free slot of its hero. The server decides about cards that the player lacks. */
  #use() {
    // The hero comes from the card, not from the banner that is marked, so this works even when no
    // banner is.
    const { hid } = cardByHero(this.#id)
    const slots = HeroCardEditScene.slotsOf(hid)
    const free = getTalentNullPosition(slots)
    // The check for an empty id makes sure that no card is overwritten. In a full set no slot is
    // found, and the tip says so.
    const slot = slots.find(({ position, id }) => position === free && !id)
    if (HeroCardEditScene.disable) Control.sTips(Words.TIPUTILS_HERO_EDIT_DISABLE_TIPS)
    else if (slot) changeCard(hid, slots, slot, this.#id)
    else Control.sTips(Words.TIPUTILS_KPLBYM)
    this.reset()
  }

  #showInfo() {
    Control.showTalentInfoPanel(Data.cardDataArr[this.#id], !isCollected(this.#id))
    this.reset()
  }
}
