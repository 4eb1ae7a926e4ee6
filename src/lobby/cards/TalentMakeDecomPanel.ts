/*
 * Asks the player to confirm making or breaking down something, showing its picture, the price or
 * yield, and how much of that currency he has. `addParam` takes the mode, the thing and the action
 * to run; the picture part gives back a name, and whether there is one decides the title and the
 * height of the panel. The visible button runs the action, or closes the panel if none was given.
 */
import { Data } from '../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../data/faces/cards'
import { Words } from '../../data/LanguageUtils'
import { getButtonResSkin, getResName, getResValue } from '../../data/proxy/currencyFaces'
import type { BlessRow, CardData, DemonRow } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { centre } from '../../script/buttons/ButtonUtils'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { dismiss } from '../../script/popups/dismiss'

/**
 * Any other mode counts as making too, but with the price of blessings and pacts.
 */
const [MAKE_CARD, BREAK_DOWN] = [1, 2]

/** Where the foot stands when there is no picture above it. */
const CLOSED_UP = 130

type Shown = CardData | BlessRow | DemonRow

/** Asks before a card is made or broken down, or before a blessing or pact is made. */
export class TalentMakeDecomPanel extends scene('cards/TalentMakeDecomPanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'closes',
}) {
  /**
   * Remembered while the foot is still at its designed place, because `addParam` moves it.
   */
  readonly #placeOfFoot = this.foot.y
  #action?: () => void

  override onAwake() {
    this.attach(ClickStageRemove)
    for (const button of [this.btn_make, this.btn_break]) {
      // The action is looked up at the press, so the latest `addParam` counts. When there is one,
      // the panel is not dismissed here; closing is left to the action.
      button.attach(BtnScript).do(() => (this.#action ? this.#action() : dismiss(this)))
    }
  }

  override addParam(mode: number, shown?: Shown, action?: () => void) {
    this.#action = action
    const name = this.#showPicture(shown)
    this.frame.title.label = name ?? Words.TIPUTILS_TITLE_TS
    this.#showPrice(mode)

    const { foot, frame, picture_c } = this
    picture_c.visible = name !== undefined
    foot.y = picture_c.visible ? this.#placeOfFoot : CLOSED_UP
    // The panel ends where the foot ends, and the frame is stretched to the same edge. Without a
    // picture, a foot 300 high gives 130 + 300 = 430, and a frame that begins at 20 becomes 410
    // high.
    this.height = foot.y + foot.height
    frame.height = this.height - frame.y
    this.relocation()
  }

  /** Shows a card, or the icon of a blessing or pact, and gives its name. */
  #showPicture(shown?: Shown): string | undefined {
    const { bless, bless_bottom, card } = this
    // Nothing is switched here when there is nothing to show; the missing name makes `addParam`
    // hide the whole picture container.
    if (!shown) return
    // The rows carry no common kind, so they are told apart by a field: `baseDes` marks a card,
    // `blessID` a blessing, and what is left is a pact.
    const isCard = 'baseDes' in shown
    card.visible = isCard
    bless.visible = bless_bottom.visible = !isCard
    if (isCard) {
      setNewCardRes(card, shown)
      setNewCardDes(card, shown.baseDes)
      return shown.name
    }
    const isBlessing = 'blessID' in shown
    setRes(bless, `adventure_bless_icon/${isBlessing ? shown.blessIcon : shown.demonIcon}.png`)
    return isBlessing ? shown.blessName : shown.demonName
  }

  /** Shows what making something costs, or what breaking down a card brings. */
  #showPrice(mode: number) {
    const { btn_break, btn_make, c, cost_icon, have_c, have_icon, txt_cost, txt_have, txt_have_number, txt_number } =
      this
    const { blessCollectData, talent } = Data
    const breaksDown = mode === BREAK_DOWN
    // Cards take their price from `talent`, everything else from `blessCollectData`. When breaking
    // down, this pair is passed over in favour of the yield in `talent`.
    const { makeCost, makeCostType } = mode === MAKE_CARD ? talent : blessCollectData
    const [currency, amount] = breaksDown ? [talent.decomGetType, talent.decomGet] : [makeCostType, makeCost]
    btn_make.visible = !breaksDown
    btn_make.label = Words.TIPUTILS_BTN_ZZ
    btn_break.visible = breaksDown
    btn_break.label = Words.TIPUTILS_BTN_FJ
    txt_cost.text = `${breaksDown ? Words.TIPUTILS_TEXT_FJHD : Words.TIPUTILS_TEXT_ZZCL}：`
    setRes(cost_icon, getButtonResSkin(currency))
    txt_number.text = amount
    // Comes after the texts and the icon are set, since the line is centred from its parts.
    centre(c, txt_cost, cost_icon, txt_number)
    txt_have.text = `${Words.TIPUTILS_TEXT_YY}${getResName(currency)}：`
    setRes(have_icon, getButtonResSkin(currency))
    txt_have_number.text = getResValue(currency)
    centre(have_c, txt_have, have_icon, txt_have_number)
  }
}
