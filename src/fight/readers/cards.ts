import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { isEnemy, isPlayer } from '../../data/proxy/decks'
import { refreshUsedRunes } from '../../data/proxy/runes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { codeTip, isOtherRoom, type MsgRead, type ReaderGroup } from '../../net'
import { pickAdventureAttributes } from '../../rules/cardRoom/cardRoomSteps'
import type { BondRecord } from '../../rules/FettersUtils'
import { askForEnemyEquipment } from './equipment'
import { isIdle } from './rounds'
import { deal } from './turn'

/** A hand card was played, not thrown away. */
const PLAYED = 1

const UNKNOWN_CARD = -1
const USE_TIPS: Record<number, WordKey> = {
  [UNKNOWN_CARD]: 'TIPUTILS_4003_1',
  [-3]: 'TIPUTILS_4003_3',
  [-4]: 'TIPUTILS_4003_4',
  [-5]: 'TIPUTILS_4003_5',
  [-7]: 'TIPUTILS_4003_7',
}
const REFRESH_TIPS: Record<number, WordKey> = {
  [-1]: 'TIPUTILS_FJBCZ',
  [-2]: 'TIPUTILS_ZTCW',
  [-3]: 'TIPUTILS_COMMON_LACK_WNQ',
  [-4]: 'TIPUTILS_SXCSBZ',
}
const TURN_TIPS: Record<number, WordKey> = { [-1]: 'TIPUTILS_4327_1', [-2]: 'TIPUTILS_4327_2' }

export const readCards = (message: MsgRead) => message.readList(message.readByte(), () => message.readInt())

const readJson = (message: MsgRead) => JSON.parse(message.readString() || '{}')

/** The bonds that a player had in the last round. */
export const readBonds = (message: MsgRead): BondRecord => ({
  hashRaceOrDutyNumBase: readJson(message),
  hashRaceOrDutyNumExtra_advBlessDemon: readJson(message),
  hashRaceOrDutyNumExtra_equip: readJson(message),
  hashHeroExtraHaveRaceOrDuty: readJson(message),
})

const adventureBuffs = (uid: number) =>
  isPlayer(uid) ? Data.room.selfAdventureBuffArr : Data.room.enemyAdventureBuffArr

/** Tells the screens that a player has played a hand card or thrown it away. */
function used(type: number, card: string, uid: number) {
  const isOwn = isPlayer(uid)
  if (isOwn) eventUtils.event(type === PLAYED ? EventName.SELF_OUT_CARD : EventName.SELF_DISCARD, [card])
  else if (isEnemy(uid)) eventUtils.event(EventName.ENEMY_OUT_CARD, [card])
  eventUtils.event(EventName.RECORD_OUT_CARD, [{ value: card, type, uid, round: Data.room.round }])
  if (!isOwn || !Data.user.isGuide) return
  Control.hideGuidePanel()
  Data.guide.next(type === PLAYED ? 'outcard' : 'throwcard')
}

/** From this code downwards, a choice is still open, but differs from the one that the player has seen. */
const OTHER_CHOICE = -3

/** Whether a choice of cards was accepted. If it is still open, it is asked for again: no card can be played before. */
function isChosen(message: MsgRead): boolean {
  if (isOtherRoom(message)) return false
  const code = message.readInt()
  if (code <= OTHER_CHOICE) game.server.send(4050)
  return code === 1
}

/** The answer to a choice that moves cards between the heaps, whose new content comes with a message of its own. */
function heapAnimation(message: MsgRead, event: string) {
  if (isChosen(message)) eventUtils.event(event)
}

/** A card that the player has picked joins the hand like one dealt. */
function picked(message: MsgRead) {
  if (isChosen(message)) deal([message.readInt()])
}

/** Messages of the phase in which the players play their cards. */
export const cards: ReaderGroup = {
  /** Cards are dealt: into the hand, or to choose the opening hand from. */
  read_4001() {
    if (isIdle(this)) return
    const { room, guide } = Data
    const isChoice = room.selectCards === 1
    if (isChoice) room.selfChooseEnd = 0
    deal(this.readList(this.readByte(), () => this.readString()))
    if (!isChoice) guide.next('sendcard')
    // later in the round, the player may be waiting for the answer to a purchase
    if (!room.roundStart) return
    room.roundStart = false
    Control.removeWait()
    guide.next('round_start_sendcard')
  },

  /** A hand card was played or thrown away, or the server refuses that to the player. */
  read_4003() {
    if (isIdle(this)) return
    const code = this.readInt()
    if (code === 1) {
      used(this.readByte(), this.readString(), this.readInt())
      return
    }
    if (code < 0) {
      eventUtils.event('clear_guide_card_mask')
      eventUtils.event(EventName.DO_GUIDE)
    }
    codeTip(code, USE_TIPS)
    if (code === UNKNOWN_CARD) game.server.send(4050)
    eventUtils.event(EventName.SELF_OUT_CARD, [0]) // 0: the card goes back into the hand
  },

  /** The player's three heaps. */
  read_4114() {
    if (isOtherRoom(this)) return
    Data.room.selfCardHeapArr = readCards(this)
    Data.room.selfDiscardHeapArr = readCards(this)
    Data.room.selfThrowCardHeapArr = readCards(this)
    eventUtils.event(EventName.UPDATE_FIGHT_HEAP)
  },

  /** An adventure buff has gone. */
  read_4300() {
    if (isOtherRoom(this)) return
    const list = adventureBuffs(this.readInt())
    const uuid = this.readInt()
    const index = list.findIndex(buff => Number(buff.uuid) === uuid)
    if (index >= 0) list.splice(index, 1)
    pickAdventureAttributes()
  },

  /** An adventure buff has come. */
  read_4302() {
    if (isOtherRoom(this)) return
    adventureBuffs(this.readInt()).push(JSON.parse(this.readString()))
    pickAdventureAttributes()
  },

  /** The cards for the opening hand were drawn again. */
  read_4303() {
    if (isOtherRoom(this)) return
    const { room } = Data
    Control.removeWait()
    const code = this.readInt()
    if (code === 1) {
      room.refreshTime--
      room.handCardArr = readCards(this)
      game.server.send(10001)
      eventUtils.event(EventName.FIGHT_CARD_CHOOSE_REFRESH, [room.handCardArr, this.readInt()])
    } else codeTip(code, REFRESH_TIPS)
  },

  /** The records that the card rules keep of both players, after each change. */
  read_4306() {
    if (isOtherRoom(this)) return
    const { buffData } = Data
    buffData.self_temp_obj = JSON.parse(this.readString())
    buffData.enemy_temp_obj = JSON.parse(this.readString())
    buffData.pcl(false, '', this.readInt())
  },

  /** A single field of these records. */
  read_4307() {
    if (isOtherRoom(this)) return
    const { buffData, fetters } = Data
    const uid = this.readInt()
    const field = this.readString()
    const value = JSON.parse(this.readString())
    if (uid === buffData.self_obj.uid) Object.assign(buffData.self_temp_obj, { [field]: value })
    else if (uid === buffData.enemy_obj.uid) Object.assign(buffData.enemy_temp_obj, { [field]: value })
    fetters.setChange(uid, field, value)
    buffData.pcl(false, field, uid)
  },

  /** Two heroes have exchanged their experience. */
  read_4315() {
    if (isOtherRoom(this)) return
    const { room, fdUtils } = Data
    const isOwn = isPlayer(this.readInt())
    const lower = this.readInt()
    const higher = this.readInt()
    const list = isOwn ? room.selfHeroExpArr : room.enemyHeroExpArr
    const [less, more] = [list[lower] ?? 0, list[higher] ?? 0]
    if (isOwn) {
      list[lower] = more
      list[higher] = less
      eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_LEVEL)
      eventUtils.event(EventName.GROW_EXP_HANDLER, [lower, more - less])
    } else {
      fdUtils.saveExp(lower, more)
      fdUtils.saveExp(higher, less)
    }
  },

  read_4316() {
    heapAnimation(this, EventName.FIGHT_TAKE_TO_THROW_ANI)
  },
  read_4321() {
    heapAnimation(this, EventName.FIGHT_THROW_TO_TAKE_ANI)
  },

  // A card was picked: from an offer, from the discard heap, from the draw heap
  read_4318() {
    picked(this)
  },
  read_4319() {
    picked(this)
  },
  read_4320() {
    picked(this)
  },

  read_4325() {
    if (isOtherRoom(this)) return
    Data.fetters.selfLastRoundFetters = readBonds(this)
    Data.fetters.enemyLastRoundFetters = readBonds(this)
  },

  /** The player's turn has ended. */
  read_4326() {
    if (isOtherRoom(this) || this.readInt() < 0) return
    Data.temporary.fightScene?.getCardLayer().selfHand.completeWait()
  },

  /** The answer to setting how turns end. */
  read_4327() {
    codeTip(this.readInt(), TURN_TIPS)
  },

  /** The computer opponent has bought supplies. */
  read_4329() {
    if (isOtherRoom(this)) return
    askForEnemyEquipment()
    refreshUsedRunes()
  },

  /** The player's hand is played out: the player ends the turn with a button, or it ends by itself. */
  read_4330() {
    const { room, temporary } = Data
    const hand = temporary.fightScene?.getCardLayer().selfHand
    if (isOtherRoom(this) || !isPlayer(this.readInt()) || !hand) return
    if (room.roundOverType === room.BUTTONOVERTYPE) hand.buttonOver()
    else hand.completeWait()
  },

  // Nothing to do: no screen asks for cards
  read_4002() {},
}
