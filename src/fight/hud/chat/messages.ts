import { Data } from '../../../data/Data'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import type { MsgRead, ReaderGroup } from '../../../net'
/** Tells whether the player has blocked the opponent's emotes, and whether the opponent shows his decks. */
export const chat: ReaderGroup = {
  read_7001() {
    chatPermission(this)
  },
  read_7002() {
    chatPermission(this)
  },
  read_7003() {
    chatPermission(this)
  },
  /** Whether the opponent's decks are public. */
  read_2837() {
    const uid = this.readInt()
    if (uid !== Data.enemy.uid) return
    Data.enemy.openGroup = this.readByte()
    eventUtils.event(EventName.UPDATE_USER_DATA)
  },
}

/** Whether the player has blocked the opponent's emotes. */
function chatPermission(message: MsgRead) {
  const uid = message.readInt()
  const isRefused = message.readByte()
  if (uid === Data.enemy.uid) Data.enemy.chatRefused = isRefused
  eventUtils.event(EventName.CHATAUTH)
}
