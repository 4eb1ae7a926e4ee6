import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { gainCurrency } from '../../data/gains'
import { putInBag } from '../../data/proxy/bag'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { type ItemInvite, rewardOf } from './ItemInvite'

/** Rewards for inviting other players. */
export class InvitePanel extends scene('rewards/InvitePanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(Hearing).to({
      [EventName.UPDATE_INVITE_LIST]: () => this.#draw(),
      [EventName.UPDATE_USER_DATA]: () => this.#draw(),
      [EventName.GET_TASK_REWARD]: reward => this.#receive(reward),
    })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    this.list.array = Data.inviteArr
  }

  #receive(id: number) {
    const place = Data.inviteArr.findIndex(row => row.id === id)
    if (place < 0) return
    const gift = rewardOf(Data.inviteArr[place])
    if (gift.isCurrency) gainCurrency(gift.id, gift.number, this.list.cellAt<ItemInvite>(place)?.p)
    else {
      Control.showGetProp('', gift.id, gift.number)
      putInBag(gift.id, gift.number)
    }
    this.#draw()
  }
}
