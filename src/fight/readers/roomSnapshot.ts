import type { MsgRead } from '../../net'
import type { PlayerRecord } from '../../rules/cardRoom/BuffData'
import type { RoomPlayer, SupplyOffer } from '../MatchState'
import type { FightRecord } from '../record'
import { readBonds, readCards } from './cards'
import { readTowers } from './rounds'

/** The phase in which the fight of a round is replayed, and the one after the match. */
export const PLAYBACK = 5
export const OVER = 6

/** The status of a room in which heroes are being picked. */
const PICKING = 1

const readJson = <T>(message: MsgRead): T => JSON.parse(message.readString())

/** A whole match as the server sends it to a player who comes back. */
export type FightSnapshot = ReturnType<typeof readFight>

export function readFight(message: MsgRead) {
  const int = () => message.readInt()
  const flag = () => message.readByte() === 1
  const offer = (): SupplyOffer => ({
    id: message.readString(),
    type: message.readString(),
    price: int(),
    status: message.readByte(),
  })
  const usedCard = () => ({ value: int(), uid: int(), type: int(), round: message.readByte() })
  const towers = () => ({ attack: int(), hp: readTowers(message) })

  const phase = int()
  return {
    phase,
    round: int(),
    opponent: int(),
    ownTime: int(), // ms left to play cards
    enemyTime: int(),
    supplies: message.readList(message.readByte(), offer),
    supplyMoney: int(),
    ownTowers: towers(),
    enemyTowers: towers(),
    usedCards: message.readList(int(), usedCard), // of the whole match, in their order
    own: readJson<PlayerRecord>(message),
    enemy: readJson<PlayerRecord>(message),
    cardRoom: readJson<object>(message),
    hand: message.readList(int(), () => String(int())),
    enemyHand: int(), // number of cards
    drawHeap: readJson<number[]>(message),
    discardHeap: readJson<number[]>(message),
    thrownHeap: readJson<number[]>(message),
    isOwnPlayOver: flag(),
    isEnemyPlayOver: flag(),
    ownChoiceEnd: message.readByte(),
    enemyChoiceEnd: message.readByte(),
    selectCards: message.readByte(),
    ownBonds: readBonds(message),
    enemyBonds: readBonds(message),
    replay: phase === PLAYBACK ? { record: readJson<FightRecord>(message), played: int() } : undefined, // played: in ms
    refreshCost: int(),
    refreshTime: int(),
    supplyRefreshTime: int(),
    chapterIndex: message.readByte(),
    isGuide: message.readByte(),
  }
}

export const readRoomPlayer = (message: MsgRead): RoomPlayer => ({
  id: message.readInt(),
  nickName: message.readString(),
  headUrl: message.readString(),
  star_number: message.readInt(),
  headIndex: message.readInt(),
  towerIndex: message.readInt(),
  readyState: message.readByte(),
  loadProgress: message.readByte(),
})

/** A room whose match has not begun. */
export type RoomSnapshot = ReturnType<typeof readRoom>

export function readRoom(message: MsgRead) {
  const lineup = () => ({ uid: message.readInt(), heroes: readCards(message) })

  const roomID = message.readInt()
  const status = message.readByte()
  message.readByte() // whether it is a tutorial match, which is known already
  return {
    roomID,
    status,
    players: message.readList(message.readByte(), () => readRoomPlayer(message)),
    pick: status === PICKING ? readPick(message, [lineup(), lineup()]) : undefined,
  }
}

const readPick = (message: MsgRead, lineups: { uid: number; heroes: number[] }[]) => ({
  lineups,
  player: message.readInt(), // whose turn it is
  count: message.readByte(), // number of heroes to be picked in it
  start: message.readLong(), // start of the turn, in ms since 1970
})
