import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { Confirm } from '../../script/popups/Confirm'
import { type Goods, showPrice } from './goods'

/** Shows goods in detail and offers to buy them. The server checks whether the player can. */
export abstract class GoodsPanel extends scene('shop/GoodsPanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'closes',
}) {
  protected readonly picture = this.icon.attach(GoodsPicture, { share: 1, stands: true })

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    for (const button of [this.btn_buy, this.btn_yellow]) button.attach(BtnScript).do(() => this.buy())
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_SPXQ
  }

  override onDisable() {
    this.picture.clear()
  }

  protected abstract buy(): void

  /** Writes name, price and description, and hides everything else that the goods before may have left. */
  protected reset({ name, price }: Partial<Goods>, des = '') {
    const { btn_blue, btn_buy, btn_cd, btn_u_video, btn_yellow, card, hero, icon } = this
    for (const node of [btn_blue, btn_buy, btn_cd, btn_u_video, btn_yellow, card, hero, icon]) node.visible = false
    for (const button of [btn_buy, btn_yellow]) showPrice(button, price)
    this.txt_name.text = name ?? ''
    this.txt_des.text = des
    this.paper.visible = Boolean(des)
  }

  /** Shows an item as its shop does; an emote plays all the time. */
  protected showItem(goods: Goods) {
    this.reset(goods, Data.prop[goods.id]?.des)
    this.icon.visible = true
    this.picture.show(goods.id, true)
    this.picture.face?.play(0, true)
  }

  protected ask(confirmed: () => void) {
    Confirm.buy(this.txt_name.text, confirmed)
  }
}
