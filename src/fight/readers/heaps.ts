import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { isOtherRoom, type MsgRead, type ReaderGroup } from '../../net'
/** Changes of hands and heaps that no player has asked for. */
export const heaps: ReaderGroup = {
  /** Size of the opponent's hand. */
  read_4009() {
    if (!isOtherRoom(this)) eventUtils.event(EventName.UPDATE_ENEMY_HANDCARD_NUMBER, [this.readInt()])
  },
  /** A hand card was thrown away. */
  read_4109() {
    if (!isOtherRoom(this)) eventUtils.event(EventName.PLAYER_DELETE_CARD, [this.readInt(), this.readInt()])
  },
  /** A player's cards were shuffled. */
  read_4118() {
    if (!isOtherRoom(this) && this.readInt() === Data.user.uid) eventUtils.event(EventName.WASK_HAND_CARD)
  },
  read_4322() {
    heapAnimation(this, EventName.FIGHT_THROW_TO_TAKE_ANI)
  },
  read_4323() {
    heapAnimation(this, EventName.FIGHT_TAKE_TO_THROW_ANI)
  },
  read_4324() {
    if (!isOtherRoom(this)) Control.sTips(Words.TIPUTILS_4324)
  },
}

function heapAnimation(message: MsgRead, event: string) {
  if (!isOtherRoom(message) && message.readByte() > 0) eventUtils.event(event)
}
