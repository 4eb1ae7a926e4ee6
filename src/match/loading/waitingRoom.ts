import { Control } from '../../control/Control'
import { isResultOpen } from '../../control/fight'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { FREE_MODEL, isFriendMode } from '../../data/roomModes'
import type { RoomPlayer } from '../../fight/MatchState'
import { askForOwnEquipment } from '../../fight/readers/equipment'
import { isRanked } from '../../fight/readers/result'
import { game } from '../../framework/game'
import { BanPickData } from '../pick/BanPickData'
import type { RoomSnapshot } from './roomState'

const CREATED = 0
const PICK_STATES = [1, 2]

/** Brings the player back to where the room waits for its match. */
export function enterRoom({ roomID, status, players, pick }: RoomSnapshot) {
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

export function leaveFriendRoom() {
  Control.wait()
  game.server.send(3150)
}

/** The player's room is gone. Its lineup had taken the place of his deck, which he gets back. */
export function leaveClosedRoom() {
  game.server.send(2065)
  if (!isResultOpen()) Control.showMain()
}

/** The back button of a friend's room leaves the room. */
export function enterFriendRoom() {
  Control.savePreScene(leaveFriendRoom)
  Control.showFriendScene()
}

/** Finds the opponent of the match among the players of a room. */
export function meetOpponent(players: readonly RoomPlayer[]) {
  const opponent = players.findLast(({ id }) => !isPlayer(id))
  if (!opponent) return
  const { id: uid, nickName, headUrl, star_number, towerIndex: towerNumber, headIndex: headNumber } = opponent
  Object.assign(Data.enemy, { uid, nickName, headUrl, star_number, towerNumber, headNumber })
}

/** Resumes a hero pick in the middle of its turn. The heroes chosen so far are known to the client that has chosen them. */
function restorePick({ lineups, player, count, start }: NonNullable<RoomSnapshot['pick']>, isSameRoom: boolean) {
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
