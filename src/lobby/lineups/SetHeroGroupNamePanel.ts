/*
 * Takes a new name for a deck and sends it. `addParam` fills in the present name and notes the
 * deck, and the button sends both unless the field is empty.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { deckName } from '../../data/proxy/decks'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Gives the deck that was in use when the panel opened another name. The server checks the name. */
export class SetHeroGroupNamePanel extends scene('lineups/SetHeroGroupNamePanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  #deckIndex = 0

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_sure.attach(BtnScript).do(() => this.#rename())
  }

  override addParam() {
    this.frame.title.label = Words.TIPUTILS_TITLE_XGKZMC
    this.btn_sure.label = Words.TIPUTILS_BTN_XG
    this.txt_name.text = deckName()
    // Noted here because the deck in use may change while the panel is open. Opened on deck 2, it
    // still renames deck 2 after `battleIndex` has become 1.
    this.#deckIndex = Data.user.battleIndex
  }

  #rename() {
    const { text } = this.txt_name
    if (!text) {
      Control.sTips(Words.TIPUTILS_QSRMC)
      return
    }
    Control.wait()
    game.server.send(2836, this.#deckIndex, text)
  }
}
