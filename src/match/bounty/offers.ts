/*
 * Draws the heroes and cards that the player can choose from. A tap on the picture shows details,
 * while the button asks the server for the choice. Nothing is added to the lineup here; that
 * happens when the answer is read.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../data/faces/cards'
import { Words } from '../../data/LanguageUtils'
import type { FieldedHero } from '../../data/player'
import { row } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { BountyFace } from './BountyFace'

/** A hero on offer. */
export class ItemBountyOptionalHero extends row('bounty/ItemBountyOptionalHero') {
  readonly #face = this.c.attach(BountyFace)
  #id = 0

  override onAwake() {
    this.c.attach(BtnScript).do(() => this.#face.lookAt())
    // Attached once, while the row may be given other offers later, so `#id` is read at the tap.
    this.btn_select.attach(BtnScript).do(() => {
      Control.wait()
      game.server.send(3510, this.#id)
    })
  }

  override set dataSource(offer: Omit<FieldedHero, 'position'> | undefined) {
    if (!offer) return
    this.#id = offer.id
    this.btn_select.label = Words.TIPUTILS_BTN_XZ
    this.#face.show(offer)
  }
}

/** A card on offer, for one of the heroes. */
export class ItemBountyOptionalTalent extends row('bounty/ItemBountyOptionalTalent') {
  #id = 0

  override onAwake() {
    this.card.attach(BtnScript).do(() => Control.showTalentInfoPanel(Data.cardDataArr[this.#id]))
    this.btn_select.attach(BtnScript).do(() => {
      Control.wait()
      // The hero is the one that the current offer names, not one picked by the player.
      game.server.send(3586, Data.bountyRoom.choiceTalentHeroId, this.#id)
    })
  }

  override set dataSource(offer: { id: number } | undefined) {
    if (!offer) return
    this.#id = offer.id
    this.btn_select.label = Words.TIPUTILS_BTN_XZ
    const card = Data.cardDataArr[offer.id]
    // An id without card data hides the picture, and drawing stops there.
    this.card.visible = card !== undefined
    if (!card) return
    setNewCardRes(this.card, card)
    setNewCardDes(this.card, card.baseDes)
  }
}
