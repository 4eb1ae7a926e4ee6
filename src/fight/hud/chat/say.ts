import { Control } from '../../../control/Control'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'

/** Sends an emote or a phrase; it is shown when the server sends it back. */
export function say(id: number) {
  eventUtils.event(EventName.FIGHT_CHAT_CD)
  game.server.send(4020, String(id))
  Control.removeFightChatPanel()
}
