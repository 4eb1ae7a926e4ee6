/*
 * Fills a dark panel with a title, a lead line and three rules, which share one text with a line
 * break between them, and leaves closing by tap to `ClickStageRemove`.
 */
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** How a player reaches the headlines. */
export class NewsExplainPanel extends scene('news/NewsExplainPanel', { layer: 'panel_dark' }) {
  override onAwake() {
    const { TIPUTILS_TEXT_TTSM_1, TIPUTILS_TEXT_TTSM_2, TIPUTILS_TEXT_TTSM_3 } = Words
    this.frame.title.label = Words.TIPUTILS_TITLE_TTGZ
    this.txt_lead.text = `${Words.TIPUTILS_TEXT_TTSM}：`
    this.txt_rules.text = [TIPUTILS_TEXT_TTSM_1, TIPUTILS_TEXT_TTSM_2, TIPUTILS_TEXT_TTSM_3].join('\n')
    this.attach(ClickStageRemove)
  }
}
