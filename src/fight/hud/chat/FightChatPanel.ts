/*
 * Fills two lists with the emotes and phrases on offer each time the panel is enabled. The guide
 * panel is hidden meanwhile, and an event on disabling asks for the guide again.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'

/** What can be said in a fight: the player's four emotes and six phrases. */
export class FightChatPanel extends scene('fight/FightChatPanel', { layer: 'free', bottom: true }) {
  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override onEnable() {
    Control.hideGuidePanel()
    this.list_face.array = Data.fcdUtils.useList
    this.list_word.array = Data.fcdUtils.wordList
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }
}
