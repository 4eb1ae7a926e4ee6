import { Control } from '../../control/Control'
import { type WordKey, Words } from '../../data/LanguageUtils'
import type { DisplayNode } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { AppConfig, config, ReleasePlatform } from '../../framework/config'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'

/** Space below the last book if the link to the strategies, which lies there, is missing. */
const MARGIN = 100

/** The books of the rules. */
export class GameGuideClassify extends scene('guide/GameGuideClassify', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    const opens = (book: DisplayNode, title: WordKey) =>
      book.attach(BtnScript).do(() => Control.showGameGuidePanel(Words[title]))
    opens(this.btn_play, 'TIPUTILS_TITLE_GAMEGUIDE_PLAYRULE')
    opens(this.btn_words, 'TIPUTILS_TITLE_GAMEGUIDE_MCEXPLAIN')
    opens(this.btn_equip, 'TIPUTILS_TITLE_GAMEGUIDE_EQUIP')
    opens(this.btn_bless, 'TIPUTILS_TITLE_GAMEGUIDE_BLESS')
    this.btn_gl.attach(BtnScript).do(() => AppInterface.toWeb(AppConfig.gameGLWebUrl, '', 'web'))
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove)
  }

  /** Only the domestic app links to the page with strategies. */
  override addParam() {
    if (!config.os && config.platform === ReleasePlatform.APP) return
    const { bg, btn_bless, btn_gl, wood } = this
    btn_gl.detach()
    // the position of a book is that of its middle
    this.height = bg.height = wood.height = btn_bless.y + btn_bless.height / 2 + MARGIN
    this.relocation()
  }
}
