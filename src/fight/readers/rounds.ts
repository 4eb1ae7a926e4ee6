import LZString from 'lz-string'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import type { LineupHero } from '../../data/player'
import { currentDeck, isEnemy, isHero, isPlayer } from '../../data/proxy/decks'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { copyObject } from '../../framework/utils/records'
import { isOtherRoom, type MsgRead, type ReaderGroup } from '../../net'
import type { FightRecord } from '../record'
import { beginTurn, giveTime } from './turn'

export const isIdle = (message: MsgRead) => isOtherRoom(message) || !Data.room.isFight

/** Health of one side's towers: the small ones, then the big one. */
export const readTowers = (message: MsgRead): Keyed<number> => ({
  1: message.readInt(),
  2: message.readInt(),
  3: message.readInt(),
})

/** Thunder, earth, water and fire. */
const readElements = (message: MsgRead): Keyed<number> => ({
  1: message.readInt(),
  2: message.readInt(),
  3: message.readInt(),
  4: message.readInt(),
})

/** A fight record that is broken is not replayed; the next round goes on. */
export function unpackRecord(text: string): FightRecord | undefined {
  try {
    return JSON.parse(LZString.decompressFromEncodedURIComponent(text))
  } catch (error) {
    console.error(error)
  }
}

/** The places that the server has given to the heroes of a lineup. */
function readPlaces(message: MsgRead, lineup: LineupHero[]) {
  const places = message.readList(message.readByte(), () => ({ id: message.readInt(), position: message.readByte() }))
  for (const { id, position } of places) {
    const hero = lineup.find(isHero(id))
    if (hero) hero.position = position
  }
}

/** Called when the server has answered a move. */
function countMove() {
  Data.temporary.movesAsked = Math.max(Data.temporary.movesAsked - 1, 0)
}

/** Puts the player's heroes back on the places that the server has confirmed last. */
function restorePlaces() {
  for (const hero of currentDeck()) {
    hero.position = Data.temporary.lastFightHero?.find(isHero(hero.id))?.position ?? hero.position
  }
  eventUtils.event(EventName.UPDATE_FIGHT_SELF_POSITION)
}

/** The rounds of a match: their start, what is done besides playing cards, and their fights. */
export const rounds: ReaderGroup = {
  read_4006() {
    const { room } = Data
    if (!room.isFight) return
    room.selfElements = readElements(this)
    room.enemyElements = readElements(this)
  },
  // Nothing to do: soul energy
  read_4007() {},

  /** A round starts. */
  read_4008() {
    if (isIdle(this)) return
    const { room } = Data
    room.round++
    room.roundStart = true
    if (room.round > 1 && room.round % 2) room.equipChooseEnd = 0
    room.selfTowerHp = readTowers(this)
    room.enemyTowerHp = readTowers(this)
    beginTurn()
    Data.guide.next('round_start')
  },

  /** The fight of the round. The new health of the towers is shown when the replay is over. */
  read_4013() {
    if (isOtherRoom(this)) return
    const { fdUtils, temporary, room } = Data
    temporary.fightScene?.removeFightCardChoose()
    eventUtils.event(EventName.FIGHT_UPDATE_RUNE)
    if (!room.isFight) return
    Control.removeWait()
    room.handCardArr = []
    const record = unpackRecord(this.readString())
    room.selfTowerHp = readTowers(this)
    room.enemyTowerHp = readTowers(this)
    Control.removeFightChoiceCardPanel()
    Control.removeFightTakeCardPanel()
    if (record) {
      room.reverseTransform = isPlayer(record.up)
      temporary.fightAnimationData = record
      room.fightRate = room.aniRate(record)
      eventUtils.event(EventName.FIGHT_ANIMATION, [record])
      eventUtils.event(EventName.START_FIGHT_ANIMATION)
    }
    // the turn is over, even if its fight can't be replayed
    fdUtils.complete()
  },

  /** Heroes have changed places, or the server refuses that. */
  read_4019() {
    if (isOtherRoom(this)) return
    const { temporary, guide } = Data
    const code = this.readInt()
    if (code > 1) return
    if (code < 1) {
      countMove()
      eventUtils.event(EventName.RESET_FIGHT_HERO_POSITION)
      restorePlaces()
      return
    }
    const uid = this.readInt()
    if (isEnemy(uid)) {
      readPlaces(this, Data.fightEnemyHero)
      eventUtils.event(EventName.UPDATE_FIGHT_ENEMY_POSITION)
    } else if (isPlayer(uid)) {
      if (guide.data?.doNext === 'exchangePosition') eventUtils.event(EventName.RESET_FIGHT_HERO_POSITION)
      guide.next('exchangePosition')
      temporary.lastFightHero ??= copyObject([...currentDeck()])
      readPlaces(this, temporary.lastFightHero)
      sound.playSound('usecard')
      countMove()
      // the player may have moved others while the server was still answering
      if (!temporary.movesAsked) restorePlaces()
    }
  },

  /** A player sends an emote or a phrase. */
  read_4020() {
    if (isOtherRoom(this) || this.readInt() !== 1) return
    const uid = this.readInt()
    eventUtils.event(EventName.SHOW_CHAT, [Number.parseInt(this.readString(), 10), uid])
  },

  /** A player has finished the turn. */
  read_4021() {
    if (isOtherRoom(this)) return
    const uid = this.readInt()
    const hands = Data.temporary.fightScene?.getCardLayer()
    if (isPlayer(uid)) hands?.selfHand.completeWait()
    else if (isEnemy(uid)) hands?.enemyHand.completeWait()
  },

  /** A player has chosen the opening hand. */
  read_4023() {
    const uid = this.readInt()
    if (isEnemy(uid)) Data.room.enemyChooseEnd = 1
    if (!isPlayer(uid)) return
    Data.room.selfChooseEnd = 1
    eventUtils.event(EventName.FIGHT_CARD_CHOOSE_END)
    Data.guide.next('choosecard_end')
  },

  /** The opening hand after the exchange. */
  read_4025() {
    if (isIdle(this) || this.readInt() !== 1) return
    const { room, temporary, guide } = Data
    room.handCardArr = this.readList(this.readByte(), () => this.readInt())
    room.selfChooseEnd = 1
    room.selectCards = 0
    eventUtils.event(EventName.FIGHT_CARD_CHOOSE_END, [room.handCardArr])
    eventUtils.event(EventName.GIVE_HAND_CARD, [room.handCardArr])
    temporary.fightScene?.removeFightCardChoose()
    guide.next('sendcard')
  },
  /** The opening hands are chosen: the players' time begins. */
  read_4024() {
    if (!isOtherRoom(this)) giveTime(this.readInt() / 1000, this.readByte())
  },
  /** The record that the card rules keep of the room. */
  read_4305() {
    if (!isOtherRoom(this)) Data.buffData.obj = JSON.parse(this.readString())
  },
  read_4014() {},
  read_4030() {},
  read_4317() {},
  read_4328() {},
}
