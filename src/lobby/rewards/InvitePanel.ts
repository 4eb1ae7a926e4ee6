/*
 * Lists the invite rewards straight from the shared data and draws them again when the list, a
 * player's details or a reward changes. It also finds the picture of a given reward, as the start
 * of a flight.
 */
import { Data } from '../../data/Data'
import type { InviteRow } from '../../data/rows'
import type { DisplayNode } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import type { ItemInvite } from './ItemInvite'

/** Rewards for inviting other players. */
export class InvitePanel extends scene('rewards/InvitePanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(Hearing).to({
      [EventName.UPDATE_INVITE_LIST]: () => this.#draw(),
      // The rows take head pictures from the user records, which arrive in messages of their own.
      [EventName.UPDATE_USER_DATA]: () => this.#draw(),
      [EventName.GET_TASK_REWARD]: () => this.#draw(),
    })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    this.list.array = Data.inviteArr
  }

  /** The picture from which a reward flies to its counter. */
  pictureOf(reward: InviteRow): DisplayNode | undefined {
    // The lookup goes by identity, so the reward must be the very object in the list; a copy isn't
    // found.
    return this.list.cellAt<ItemInvite>(Data.inviteArr.indexOf(reward))?.p
  }
}
