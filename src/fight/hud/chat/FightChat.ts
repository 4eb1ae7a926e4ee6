import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { EquipGuideExplainOpenNumber } from '../../../data/records/EquipGuideExplainOpenNumber'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { timers } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { clearScript, viewGray } from '../../../framework/utils/nodes'
import { Img_Origin } from '../../../script/badges/Img_Origin'
import { UIAdapter } from '../../../script/bars/UIAdapter'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { QuickBuyUtils } from '../../supplies/QuickBuyUtils'

const MARGIN = 10

/** Buttons of a fight that open the chat, or in the adventure the blessings, and that buy supplies. */
export class FightChat extends row('fight/FightChat') {
  /** The latest round in which the player has looked at the supplies. */
  #looked = 0

  override onAwake() {
    this.mouseThrough = true
    this.btn_chat.attach(BtnScript).do(() => Control.showFightChatPanel())
    this.btn_bless.attach(BtnScript).do(() => Control.showAdventureBlessPanel())
    this.btn_supply.attach(BtnScript).do(() => {
      Control.showFightSupply()
      this.#look()
      eventUtils.event(EventName.SHOW_SUPPLY_PANEL)
    })
    this.btn_onekey.attach(BtnScript).do(() => {
      this.#look()
      QuickBuyUtils.start()
    })
    this.attach(Hearing).to({
      [EventName.SHOW_SUPPLY_ICON]: () => this.#offer(),
      [EventName.FIGHT_CHAT_CD]: () => this.#rest(),
      [EventName.UPDATE_SUPPLY_INFO]: () => this.#showMoney(),
      [EventName.FIGHT_EVE_OVER]: () => this.#showQuickBuying(false),
      [EventName.PVP_EQUIP_GUIDE_DONE]: () => this.#showQuickBuying(!Data.user.isGuide && Data.temporary.canUseBag),
    })
  }

  override adapterUI() {
    this.c.x = (this.width + UIAdapter.getw()) / 2 - MARGIN - this.c.width
  }

  override onEnable() {
    const inAdventure = Data.room.model === ADVENTURE_MODEL
    this.btn_supply.visible = false
    this.#looked = 0
    this.#showQuickBuying(false)
    this.btn_bless.visible = inAdventure
    this.btn_chat.visible = !inAdventure && !Data.user.isGuide
  }

  /** Shows that there are supplies to buy. After a lost line they are offered again, but not new to the player. */
  #offer() {
    const { guide, room, user } = Data
    if (user.isGuide) return
    this.btn_supply.visible = true
    this.#showQuickBuying(true)
    this.#showMoney()
    this.#unmark()
    if (this.#looked !== room.round) this.btn_supply.attach(Img_Origin).position(-25, 0)
    guide.next('show_supply_icon')
  }

  #look() {
    this.#looked = Data.room.round
    this.#unmark()
  }

  #unmark() {
    clearScript(this.btn_supply, Img_Origin)
  }

  #showMoney() {
    this.txt_res.text = Data.room.supplyMoney
  }

  /** Only for players to whom equipment has been explained. */
  #showQuickBuying(value: boolean) {
    this.btn_onekey.visible = value && EquipGuideExplainOpenNumber.PVP > 0
  }

  /** After a message nothing can be said for a moment. */
  #rest() {
    viewGray(this.btn_chat, true)
    timers.once(Data.fcdUtils.cdTime, this, this.#wake)
  }

  #wake() {
    viewGray(this.btn_chat, false)
  }
}
