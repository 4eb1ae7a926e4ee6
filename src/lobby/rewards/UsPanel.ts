/*
 * Shows the player's ticket count and sells a random card or rune for tickets, with a way to get
 * more. Three events redraw the count, the two prices and the badge from the shared data. Both
 * purchases go through one function, which compares the price with the tickets before it sends
 * anything.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getTicketOrigin } from '../../data/proxy/rewards'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { clearScript } from '../../framework/utils/nodes'
import { autoFontSize } from '../../framework/utils/shapes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Font size of the player's tickets, up to four digits; a longer number is smaller. */
const AMOUNT_SIZE = 120

/** Universal tickets: how many there are, and what they buy. */
export class UsPanel extends scene('rewards/UsPanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({
      [EventName.UPDATE_US_INFO]: () => this.#draw(),
      [EventName.SYNC_RES]: () => this.#draw(),
      [EventName.UPDATE_ORIGIN]: () => this.#draw(),
    })
    this.frame.title.label = Words.TIPUTILS_TITLE_WNQ
    this.btn_get.label = Words.TIPUTILS_BTN_LJHQ
    this.card_des.text = Words.TIPUTILS_TITLE_SJKP
    this.rune_des.text = Words.TIPUTILS_TITLE_SJFW
    this.btn_get.attach(BtnScript).do(() => Control.showUsVideoGetPanel())
    this.btn_card.attach(BtnScript).do(() => {
      // The animation answers the tap itself, so it plays even when the tickets don't suffice.
      this.cardAni.play()
      // The cost is read at the tap and is therefore the latest one known, not that of the
      // opening.
      buy(7203, Data.us.buy_card_cost)
    })
    this.btn_rune.attach(BtnScript).do(() => {
      this.runeAni.play()
      buy(7204, Data.us.buy_rune_cost)
    })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    const { us, user } = Data
    autoFontSize(this.txt_us, user.us, AMOUNT_SIZE)
    ButtonUtils.common(this.btn_card, String(us.buy_card_cost), ButtonUtils.usButtonSkin)
    ButtonUtils.common(this.btn_rune, String(us.buy_rune_cost), ButtonUtils.usButtonSkin)
    // Removed before each decision: repeated draws would otherwise pile up badges, and an old one
    // would stay after its reason is gone.
    clearScript(this.btn_get, Img_Origin)
    if (getTicketOrigin()) this.btn_get.attach(Img_Origin).position(-30, 0)
  }
}

function buy(request: 7203 | 7204, price: number) {
  // With 5 tickets and a price of 10 only the hint appears; exactly 10 tickets are enough.
  if (Data.user.us < price) {
    Control.sTips(Words.TIPUTILS_COMMON_LACK_WNQ)
    return
  }
  // The waiting state begins before the request leaves. The tickets aren't deducted here; the new
  // count comes with the data that a later event draws.
  Control.wait()
  game.server.send(request)
}
