/*
 * Lists the ways of signing in that the build and the phone's system offer, and sizes the panel to
 * fit them. Ticking the box sets a flag that the rows look up when they are clicked; overseas
 * builds skip that condition and hide the box. The row callback is set in onAwake, before onEnable
 * fills the list.
 */
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { Sprite } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import type { LegalText } from '../../platform/links'
import { Platform, systemType } from '../../platform/shell'
import { BtnScript } from '../../script/buttons/BtnScript'
import { openLegalText } from '../start/VersionIcon'
import type { ItemLogin } from './ItemLogin'

const { fylabels } = LanguageUtils

const LINK_COLOR = '#FFC23D'
/** Gap between the last row and the agreement, and between the agreement and the panel's edge. */
const GAP = 40

/** The ways of signing in. In the domestic edition the documents must be accepted first. Only a login closes it. */
export class AppLogin extends scene('account/AppLogin', { layer: 'panel_dark' }) {
  #isAccepted = false

  override onAwake() {
    this.btn_choice.attach(BtnScript).do(() => this.#accept(!this.#isAccepted))
    // Passes a function, not the present value, so a later tick takes effect without drawing the
    // rows again.
    this.list.onRender = (row: ItemLogin) => row.allow(() => config.os || this.#isAccepted)
    this.#writeAgreement()
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_DLFS
    this.txt_explain.text = Words.TIPUTILS_TEXT_ZDZC
    this.#accept(false)
    this.list.array = methodsOfBuild()
    // Comes after the rows are set, because the layout is measured from the list's height.
    this.#fit()
  }

  #accept(value: boolean) {
    this.#isAccepted = value
    setRes(this.btn_choice, value ? 'common/bt_ch2.png' : 'common/bt_ch1.png')
  }

  /** The panel grows with its rows; the agreement stands below the last one. */
  #fit() {
    const { bg, c_select, list } = this
    c_select.visible = !config.os
    c_select.y = list.y + list.height + GAP
    // With the list at 200 and 300 high, the agreement starts at 540; if it is 50 high, the end is
    // 590 and the panel 630. Overseas the end is 500 and the panel 540.
    const end = config.os ? list.y + list.height : c_select.y + c_select.height
    bg.height = end + GAP - bg.y
    this.height = end + GAP
    this.relocation()
  }

  #writeAgreement() {
    const line = this.txt_shadow
    const text = (key: 1 | 2 | 3 | 4) => fylabels(Words[`TIPUTILS_TEXT_LOGINSM_${key}`])
    const link = (key: 2 | 4, link: LegalText) => ({ text: text(key), link, color: LINK_COLOR })
    line.setRuns([{ text: text(1) }, link(2, 'agreement'), { text: text(3) }, link(4, 'privacy')])
    for (const { link, rects } of line.links) {
      // One link may cover several rectangles, and each gets its own click area, placed relative
      // to the text line.
      for (const { x, y, width, height } of rects) {
        const area = Object.assign(line.add(new Sprite()), { x, y, width, height })
        area.attach(BtnScript).do(() => openLegalText(link as LegalText))
      }
    }
  }
}

function methodsOfBuild(): readonly number[] {
  const { androidLoginType, iosLoginType, androidOsLoginType, iosOsLoginType } = config
  const [android, ios] = config.os ? [androidOsLoginType, iosOsLoginType] : [androidLoginType, iosLoginType]
  // Every system other than iOS gets the Android list.
  return systemType() === Platform.IOS ? ios : android
}
