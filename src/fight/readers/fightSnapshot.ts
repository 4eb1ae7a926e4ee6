import type { MsgRead } from '../../net'
import type { PlayerRecord } from '../../rules/cardRoom/BuffData'
import type { SupplyOffer } from '../MatchState'
import type { FightRecord } from '../record'
import { readBonds } from './cards'
import { readTowers } from './rounds'

/** The phase in which the fight of a round is replayed, and the one after the match. */
export const PLAYBACK = 5
export const OVER = 6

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
