/*
 * Shows one drawn card or blessing and puts a card into the collection. The kind passed to
 * addParam decides which of the two faces is visible. The id is kept in a field because the tap
 * handler is attached once, in onAwake, and must find the row of whatever is shown now.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../data/faces/cards'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { saveTalentCard } from '../../data/proxy/cards'
import { setNewTalent } from '../../data/proxy/marks'
import { scene } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { CloseScript } from '../../script/popups/CloseScript'
import type { BlessFace } from './BlessFace'

const CARD = 1

/** The card or blessing that was drawn for universal tickets. */
export class NewBlessOrCardPanel extends scene('boxes/NewBlessOrCardPanel', { layer: 'panel_dark', ani: 2 }) {
  declare bless_c: BlessFace
  #id: Id = 0

  override onAwake() {
    this.btn_sure.attach(CloseScript).initClose(this)
    this.card.attach(BtnScript).do(() => Control.showTalentInfoPanel(Data.cardDataArr[this.#id]))
  }

  override onEnable() {
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
  }

  /** `kind`: 1 a card, 2 a blessing or pact. */
  override addParam(kind: number, id: Id) {
    const { bless_c, card } = this
    const row = Data.cardDataArr[id]
    this.#id = id
    card.visible = kind === CARD
    bless_c.visible = !card.visible
    if (bless_c.visible) {
      bless_c.show(id)
      // Only a card gets past this point: a blessing's id reaches neither saveTalentCard nor
      // setNewTalent.
      return
    }
    if (row) {
      setNewCardRes(card, row)
      setNewCardDes(card, row.baseDes)
    }
    saveTalentCard(id)
    setNewTalent(id, true)
  }
}
