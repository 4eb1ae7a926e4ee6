/*
 * Shows a skin on its hero's stage, with either a buy button or a line that tells where the skin
 * comes from. `addParam` stores the slot, from which the price is looked up anew at each use, and
 * which the buy button sends to the server. If the currency falls short, a tip names the one that
 * this skin costs.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { getButtonResSkin, getResName } from '../../data/proxy/currencyFaces'
import { getHeroSkinInfo, type SkinSlot, skinToPropID } from '../../data/proxy/skins'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import type { HeroStage } from './HeroStage'

/** A skin that the player lacks, with its price or the way to obtain it. */
export class UnlockHeroSkinPanel extends scene('heroes/UnlockHeroSkinPanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'closes',
}) {
  declare stage_c: HeroStage
  #slot!: SkinSlot

  override onAwake() {
    this.attach(ClickStageRemove)
    this.stage_c.btn_close.attach(CloseScript).initClose(this)
    this.btn_buy.attach(BtnScript).do(() => {
      Control.wait()
      game.server.send(2951, int(this.#slot.id), this.#slot.skinIndex)
    })
    this.attach(Hearing).to({
      [EventName.BUY_HERO_SKIN_RES_NOT_ENOUGH]: () =>
        Control.sTips(getResName(this.#price.type) + Words.TIPUTILS_LACK_TAIL),
    })
  }

  override addParam(slot: SkinSlot) {
    const { btn_buy, stage_c, txt_channel } = this
    const { id, skinIndex, skinName } = slot
    const hero = Data.heroUtils.heroAll[id]
    // Has to come before `#price` is read below, since the price is looked up by this slot.
    this.#slot = slot
    if (hero) stage_c.show(hero, `${hero.name}-${skinName}`, 'bg_theatre', skinIndex)
    const item = Data.prop[skinToPropID(id, skinIndex)]
    // The skin's item decides: one that money buys shows the button and no text, another shows its
    // channel and no button. Without an item, both stay empty.
    btn_buy.visible = Boolean(item?.allowMoneyBuy)
    txt_channel.text = item && !btn_buy.visible ? `——   ${item.getChannel}   ——` : ''
    const { cost, type } = this.#price
    ButtonUtils.common(btn_buy, String(cost), getButtonResSkin(type))
  }

  /** Amount and currency; both are 0 for a skin that the tables lack. */
  get #price() {
    // The cost may be a string in the table, such as '2000', hence the conversion to a number.
    const { cost = 0, type = 0 } = getHeroSkinInfo(this.#slot.id, this.#slot.skinIndex) ?? {}
    return { cost: Number(cost), type }
  }
}
