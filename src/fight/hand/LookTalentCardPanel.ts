/*
 * Enlarges one card, lists the meaning of its terms and, if asked, offers to make the card for a
 * price. `addParam` fills the panel and keeps the card in `#shown`, which the button and the event
 * handlers read later. Pressing the button only sends requests; the cost area disappears when an
 * event names this card as usable.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { cardByHero } from '../../data/proxy/cards'
import { getButtonResSkin, getResName, getResValue } from '../../data/proxy/currencyFaces'
import type { CardData } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import type { Label, Picture } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { cardValue } from '../../rules/cardTexts/preview'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { dismiss } from '../../script/popups/dismiss'
import { explainTerms, showEnlarged } from './details'
import type { ItemCard } from './ItemCard'

/** Distance between the card, or its terms, and the cost of making it. */
const GAP = { card: 400, terms: 100 }

const word = (key: WordKey) => LanguageUtils.fylabels(Words[key])

/** A card enlarged, with its terms explained, wherever cards are listed; a missing one can be made here. */
export class LookTalentCardPanel extends scene('fight/LookRecordCardPanel', { layer: 'panel_dark' }) {
  declare card: ItemCard
  readonly #originHeight = this.height
  #shown!: CardData

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_make.attach(BtnScript).do(() => this.#make())
    this.attach(Hearing).to({
      // An event without a list hides nothing, thanks to the empty default.
      [EventName.UPDATE_TALENT_CAN_USED]: (cards: Id[] = []) => {
        if (cards.some(id => sameId(id, this.#shown.cid))) this.c_make.visible = false
      },
      // the card may have been made, and the line lost before the server could tell
      [EventName.READ_AGAIN]: () => this.c_make.visible && dismiss(this),
    })
  }

  override addParam(card: CardData, offersMaking = false, showsGains = false) {
    this.#shown = card
    showEnlarged(this.card, card)
    const end = explainTerms(this.list, card)
    this.c_make.visible = offersMaking
    if (offersMaking) this.#showCost()
    // `end` is 0 without terms, and the card's own height then counts. With terms that end at 900,
    // the cost area starts at 1000 and the panel ends at 1000 plus the height of that area.
    this.c_make.y = end ? end + GAP.terms : this.#originHeight + GAP.card
    this.height = offersMaking ? this.c_make.y + this.c_make.height : end || this.#originHeight
    if (showsGains) cardValue(this.card.card, card)
    this.relocation()
  }

  /**
   * Each part of the line starts where the one before ends, so a text has to be set before its
   * width is read. The finished line is then centred: 600 wide around 401 leaves 199, and the
   * shift halves that to a whole 99.
   */
  #showCost() {
    const { talent } = Data
    const { btn_make, c_have, c_make, have_res, txt_have_des, txt_have_res } = this
    const price = btn_make.child('auto_c')
    const icon = getButtonResSkin(talent.makeCostType)
    setRes(price?.child<Picture>('icon') as Picture, icon)
    Object.assign(price?.child<Label>('btnName') as Label, { text: talent.makeCost })
    Object.assign(btn_make.child<Label>('des') as Label, { text: word('TIPUTILS_BTN_ZZ') })

    txt_have_des.text = `${word('TIPUTILS_TEXT_YY')}${getResName(talent.makeCostType)}：`
    have_res.x = txt_have_des.x + txt_have_des.width
    setRes(have_res, icon)
    txt_have_res.x = have_res.x + have_res.width
    txt_have_res.text = getResValue(talent.makeCostType)
    c_have.width = txt_have_res.x + txt_have_res.width
    c_have.x = (c_make.width - c_have.width) >> 1
  }

  /** Makes the card for the hero to whom it belongs. */
  #make() {
    const { cid } = this.#shown
    const { hid } = cardByHero(cid)
    // Both requests leave in this order without waiting for an answer in between.
    Control.wait()
    game.server.send(2826, hid, cid)
    game.server.send(2821, hid)
  }
}
