/*
 * Shows the way to obtain one hero, chosen by assigning `bindHero`. The setter looks up the hero's
 * base data, decides between a sale, a text and hiding the row, and lays the parts out from left
 * to right. The width is final when the setter returns, which HeroInfoPanel relies on to centre
 * the row right afterwards.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { type Amount, amountsOf } from '../../../data/prices'
import { getButtonResSkin } from '../../../data/proxy/currencyFaces'
import { setRes } from '../../../data/utils/pictures'
import type { DisplayNode } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { HeroUtils } from '../../../rules/HeroUtils'
import { BtnScript } from '../../../script/buttons/BtnScript'

/** Space between an icon and its price, between prices, and before the button. */
const GAPS = { icon: 10, price: 15, button: 30 }

/**
 * Right edge of a node whose `x` is its left edge: x 10, width 40 and scale 0.5 give 30.
 */
const endOf = ({ scaleX, width, x }: DisplayNode) => x + width * scaleX

/** How the player obtains a hero: for one of two prices, or in a way that a text tells. */
export class ItemHeroAccess extends row('heroes/ItemHeroAccess') {
  #heroId: Id = 0

  override onAwake() {
    this.btn_buy.attach(BtnScript).do(() => Control.showBuyHeroPanel(this.#heroId))
  }

  set bindHero(heroId: Id) {
    this.#heroId = heroId
    const { heroAccess = HeroUtils.ACCESSTYPE_DEFAULT, heroPrice = '' } = Data.heroUtils.heroBaseData[heroId] ?? {}
    const isSold = heroAccess === HeroUtils.ACCESSTYPE_BUY
    this.visible = isSold || heroAccess === HeroUtils.ACCESSTYPE_OTHER
    this.btn_buy.visible = isSold
    this.txt_access.text = isSold ? '' : heroPrice
    // Holds for the text; with prices, `#showPrices` replaces it, so this has to come first.
    this.width = this.txt_access.width
    this.#showPrices(isSold ? amountsOf(heroPrice) : [])
    this.plate.visible = isSold
    this.shade.visible = !isSold
    // Leaves the same margin on both sides: a row 300 wide with the ground at x 10 gives 280.
    for (const ground of [this.plate, this.shade]) ground.width = this.width - ground.x * 2
  }

  #showPrices(prices: Amount[]) {
    const { btn_buy, icon1, icon2, separator, txt1, txt2 } = this
    separator.visible = prices.length > 1
    for (const [i, [icon, txt]] of [[icon1, txt1] as const, [icon2, txt2] as const].entries()) {
      icon.visible = txt.visible = i < prices.length
      if (!txt.visible) continue
      setRes(icon, getButtonResSkin(prices[i].id))
      txt.text = prices[i].number
      if (i) {
        separator.x = endOf(txt1) + GAPS.price
        icon.x = endOf(separator) + GAPS.price
      }
      txt.x = endOf(icon) + GAPS.icon
      // `btn_buy` is placed by its middle, hence the half widths. The last price shown decides
      // where it stands and how wide the row is.
      btn_buy.x = endOf(txt) + GAPS.button + btn_buy.width / 2
      this.width = btn_buy.x + btn_buy.width / 2
    }
    btn_buy.label = Words.TIPUTILS_BTN_BUY
  }
}
