/*
 * Shows a legal text as a column of page pictures in a scrolling panel. `addParam` does the work
 * on each opening: it rewinds the scroll, sets the title and replaces the pages shown before. The
 * number of pages depends on language and text.
 */
import { LEGAL_PAGES } from '../../control/resManager'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { Picture, pool } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { clearContainer } from '../../framework/utils/nodes'
import type { LegalText } from '../../platform/links'
import { CloseScript } from '../../script/popups/CloseScript'

const PAGE = 'agreement_privacy_image'

const DOCUMENTS: Record<LegalText, { title: WordKey; pages: string }> = {
  agreement: { title: 'TIPUTILS_TITLE_AGREEMENT', pages: 'agreement/img_yhxy' },
  privacy: { title: 'TIPUTILS_TITLE_PRIVACY', pages: 'agreement/img_yszc' },
}

/** Shows the user agreement or the privacy policy inside the game. */
export class AgreementExplainPanel extends scene('account/AgreementExplainPanel', { layer: 'app' }) {
  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
  }

  override addParam(text: LegalText) {
    const { panel } = this
    // Stopped first, so that a scroll still in motion cannot carry on from the top.
    panel.scroll.stop()
    panel.scroll.value = 0
    const document = DOCUMENTS[text]
    if (!document) return
    this.title.label = LanguageUtils.fylabels(Words[document.title])
    clearContainer(panel, PAGE)
    // Each page starts where the last one ends, so its skin must be set before its height is read.
    let y = 0
    for (let n = 1; n <= (LEGAL_PAGES[LanguageUtils.language]?.[text] ?? 0); n++) {
      const page = panel.add(pool.take(PAGE, () => new Picture()))
      page.skin = `${LanguageUtils.separator}${document.pages}${n}.png`
      page.y = y
      y += page.height
    }
  }
}
