import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { FREE_MODEL, isFriendMode } from '../../data/roomModes'
import { readCards } from '../../fight/readers/cards'
import { askForOwnEquipment } from '../../fight/readers/equipment'
import { isRanked } from '../../fight/readers/result'
import { game } from '../../framework/game'
import type { MsgRead } from '../../net'
import { enterFriendRoom } from '../friends/doors'
import { BanPickData } from '../pick/BanPickData'
import { meetOpponent, readRoomPlayer } from './players'

const CREATED = 0
const PICKING = 1
const PICK_STATES = [PICKING, 2]

/** A room whose match has not begun. */
type WaitingRoom = ReturnType<typeof readWaitingRoom>

export function readWaitingRoom(message: MsgRead) {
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

/** Brings the player back to where the room waits for its match. */
export function enterWaitingRoom({ roomID, status, players, pick }: WaitingRoom) {
  const { room, temporary } = Data
  if (pick) restorePick(pick, roomID === room.roomID)
  room.roomID = roomID
  room.status = status
  room.playerArr = players
  temporary.doMatchIng = false
  // the login takes every match of a newcomer for the first one
  if (isRanked(room.model)) room.isGuide = false
  askForOwnEquipment()
  meetOpponent(players)

  const isFriendly = isFriendMode(room.model)
  if (PICK_STATES.includes(status)) Control.showPickScene()
  else if (room.model === FREE_MODEL) {
    temporary.isMatchLoadingComplete = true
    game.server.send(3140, 100)
  } else if (isFriendly && status === CREATED) {
    Control.removeWait()
    tellMissedEnd()
    enterFriendRoom()
  } else {
    Control.removeWait()
    Control.showMatchLoading()
  }
}

/** The server doesn't tell a result again, but the login has brought what it has changed. */
export function tellMissedEnd() {
  const { fightEnd, scene } = Data.temporary
  if (scene === 'fight' && !fightEnd) Control.sTips(Words.FIGHT_OVER_MEANWHILE)
}

/** Resumes a hero pick in the middle of its turn. The heroes chosen so far are known to the client that has chosen them. */
function restorePick({ lineups, player, count, start }: NonNullable<WaitingRoom['pick']>, isSameRoom: boolean) {
  const { choiceList, enemyLineup, selfLineup } = BanPickData
  const picked = lineups.flatMap(({ heroes }) => heroes).length
  if (isSameRoom && picked === selfLineup.length + enemyLineup.length) {
    // the line may have been lost with the last change
    if (isPlayer(player)) game.server.send(3172, Data.room.model, choiceList)
    return
  }
  BanPickData.reset()
  const own = lineups.findIndex(({ uid }) => isPlayer(uid))
  if (own >= 0) {
    BanPickData.selfLineup = lineups[own].heroes
    BanPickData.enemyLineup = lineups[1 - own].heroes
  }
  BanPickData.startTurn(player, count, start)
}
