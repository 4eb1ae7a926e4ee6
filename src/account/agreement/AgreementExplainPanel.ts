import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { Picture, pool } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { clearContainer } from '../../framework/utils/nodes'
import type { LegalText } from '../../platform/links'
import { CloseScript } from '../../script/popups/CloseScript'

const PAGE = 'agreement_privacy_image'

/** The documents are pictures, one a page. Their number depends on the language. */
const DOCUMENTS: Record<LegalText, { title: WordKey; pages: string; counts: Record<string, number> }> = {
  agreement: {
    title: 'TIPUTILS_TITLE_AGREEMENT',
    pages: 'agreement/img_yhxy',
    counts: { [LanguageUtils.CHINESE]: 14, [LanguageUtils.TRADITIONALCHINESE]: 16 },
  },
  privacy: {
    title: 'TIPUTILS_TITLE_PRIVACY',
    pages: 'agreement/img_yszc',
    counts: { [LanguageUtils.CHINESE]: 13, [LanguageUtils.TRADITIONALCHINESE]: 12 },
  },
}

/** Shows the user agreement or the privacy policy inside the game. */
export class AgreementExplainPanel extends scene('account/AgreementExplainPanel', { layer: 'app' }) {
  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
  }

  override addParam(text: LegalText) {
    const { panel } = this
    panel.scroll.stop()
    panel.scroll.value = 0
    const document = DOCUMENTS[text]
    if (!document) return
    this.title.label = LanguageUtils.fylabels(Words[document.title])
    clearContainer(panel, PAGE)
    let y = 0
    for (let n = 1; n <= document.counts[LanguageUtils.language]; n++) {
      const page = panel.add(pool.take(PAGE, () => new Picture()))
      page.skin = `${LanguageUtils.separator}${document.pages}${n}.png`
      page.y = y
      y += page.height
    }
  }
}
