import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { MsgRead, ReaderGroup } from '../MsgRead'
import { isOtherRoom } from '../reply'

/** Whether the player has blocked the opponent's emotes. */
function chatPermission(message: MsgRead) {
  const uid = message.readInt()
  const isRefused = message.readByte()
  if (uid === Data.enemy.uid) Data.enemy.chatRefused = isRefused
  eventUtils.event(EventName.CHATAUTH)
}

function heapAnimation(message: MsgRead, event: string) {
  if (!isOtherRoom(message) && message.readByte() > 0) eventUtils.event(event)
}

/** Small messages of a running match. */
export const fight: ReaderGroup = {
  /** Size of the opponent's hand. */
  read_4009() {
    if (!isOtherRoom(this)) eventUtils.event(EventName.UPDATE_ENEMY_HANDCARD_NUMBER, [this.readInt()])
  },

  /** The player has given up. */
  read_4015() {
    Control.removeWait()
  },

  /** A video has protected the win streak. */
  read_4016() {
    Control.removeWait()
    if (this.readInt() === 1) eventUtils.event(EventName.DOUBLED_RESULT_CUP_REWARD)
  },

  /** The opening hands are chosen: the players' time begins. */
  read_4024() {
    if (isOtherRoom(this)) return
    Data.room.operationTime = this.readInt() / 1000
    Data.room.selectCards = this.readByte()
    Data.temporary.fightScene?.showClock()
  },

  /** A hand card was thrown away. */
  read_4109() {
    if (!isOtherRoom(this)) eventUtils.event(EventName.PLAYER_DELETE_CARD, [this.readInt(), this.readInt()])
  },

  /** A player's cards were shuffled. */
  read_4118() {
    if (!isOtherRoom(this) && this.readInt() === Data.user.uid) eventUtils.event(EventName.WASK_HAND_CARD)
  },

  /** What the card rules know of the room. */
  read_4305() {
    if (!isOtherRoom(this)) Data.buffData.obj = JSON.parse(this.readString())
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

  /** A hero's runes have changed: ask which are in effect now. */
  read_7407() {
    const uid = this.readInt()
    game.server.send(7402, uid, Data.room.model, this.readInt())
  },

  /** Are the opponent's decks public? */
  read_2837() {
    const uid = this.readInt()
    if (uid === Data.enemy.uid) Data.enemy.openGroup = this.readByte()
  },

  read_7001() {
    chatPermission(this)
  },
  read_7002() {
    chatPermission(this)
  },
  read_7003() {
    chatPermission(this)
  },

  // Nothing to do: a hero's new level, command points, the swap of the heaps, how rounds end
  read_4014() {},
  read_4030() {},
  read_4317() {},
  read_4328() {},
}
