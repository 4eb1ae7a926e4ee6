import { Control } from '../../control/Control'
import { isResultOpen, MATCH } from '../../control/fight'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import type { SceneName } from '../../data/records/Temporary'
import { ADVENTURE_MODEL, BOUNTY_MODEL } from '../../data/roomModes'
import { game } from '../../framework/game'
import { isUnanswered, type MsgRead, type ReaderGroup } from '../../net'
import { forgetClaim, isClaiming } from '../bounty/claimReward'
import { leaveFriendRoom } from '../friends/doors'
import { askForRunes, fieldLineups, readLineup } from './lineups'
import { tellMissedEnd } from './waitingRoom'

const IN_ROOM = 1
/** Scenes from which a player without a room goes to the lobby. */
const WAY_TO_LOBBY: SceneName[] = ['', 'login', 'friend', 'banpick', 'match', 'main']
/** Scenes of the adventure. A player without a room stays there, and the client reads the run again. */
const ADVENTURE: SceneName[] = ['adventure_map', 'adventure_challenge']
/** Requests that end an adventure. What it has brought is also shown to a player who comes from the login screen. */
const ADVENTURE_ENDS = [20011, 20017] as const

/** Tells whether the player is in a running match. Asked after every login and whenever it is in doubt. */
export const runningMatch: ReaderGroup = {
  read_2400() {
    const { temporary } = Data
    if (isResultOpen()) Control.removeWait()
    else if (this.readByte() !== IN_ROOM) leaveRoom()
    else if (temporary.scene !== 'fight' || temporary.reConnect) {
      // the player may have taken the way out of a friend's room, and the request was lost with the line
      if (temporary.scene === 'friend') Control.savePreScene(leaveFriendRoom)
      readMatch(this)
      enterFight()
    }
  },
}

/** Leads a player whose match is over, or never was, to where he can go on. */
export function leaveRoom() {
  const { adventureUtils, guide, temporary } = Data
  Control.removeWait()
  // no fight waits for the data of the adventure any more
  temporary.readAdventureInfo = false
  if (adventureUtils.queryIn) {
    adventureUtils.queryIn = false
    adventureUtils.queryRoom()
    game.server.send(20021)
  } else if (guide.data) {
    // the old match must not tell the story of the next one
    if (temporary.scene === 'fight') Control.showLoading('', true)
    guide.toScene(false)
  } else if (ADVENTURE.includes(temporary.scene) || isUnanswered(...ADVENTURE_ENDS)) {
    // the line was lost between two fights, and with it perhaps what the player had just done
    adventureUtils.queryRoom()
  } else if (temporary.scene === 'bounty' || isClaiming()) {
    // without a wait, a player who leaves meanwhile would be led back into the run
    Control.wait()
    game.server.send(3500)
  } else if (WAY_TO_LOBBY.includes(temporary.scene) || (temporary.scene === 'fight' && !temporary.fightEnd)) {
    tellMissedEnd()
    Control.showMain()
  }
}

/** Both players with their lineups. */
function readMatch(message: MsgRead) {
  const { enemy, room, temporary, user } = Data
  if (temporary.paramLocation === 'friendFight') Object.assign(temporary, { paramUid: 0, paramLocation: '' })
  room.model = message.readByte()
  const players = message.readList(message.readByte(), () => readPlayer(message))
  const opponent = players.find(({ uid }) => !isPlayer(uid))
  if (opponent) {
    const { lineup, ...identity } = opponent
    Object.assign(enemy, identity)
  }
  fieldLineups(players)
  for (const player of players) askForRunes(player, user.battleIndex)
  if (room.model === ADVENTURE_MODEL) game.server.send(20021)
  // the run goes on at another device, even if it was given up here
  if (room.model === BOUNTY_MODEL) forgetClaim()
  // a match that was begun on another device: its run has gone on since it was read here
  if (!MATCH.includes(temporary.scene)) Data.bountyRoom.isRead = false
}

function readPlayer(message: MsgRead) {
  const int = () => message.readInt()
  const text = () => message.readString()
  const identity = {
    ...{ uid: int(), nickName: text(), headUrl: text() },
    ...{ star_number: int(), headNumber: int(), towerNumber: int() },
  }
  return { ...identity, lineup: readLineup(message) }
}

/**
 * Loads the match and asks for its state, which leads back into it, unless the player has signed out meanwhile or the
 * match is over.
 */
function enterFight() {
  const { matchesOver } = Data.temporary
  const askForFight = Data.login.whileHere(() => {
    // whoever has seen the end of the match may be anywhere by now, and stays there
    if (matchesOver !== Data.temporary.matchesOver) return
    // should this match be over by now, the client must not look for another one that was asked for earlier
    Data.temporary.doMatchIng = false
    Control.matchPlayer(true)
  })
  // whoever asked for the adventure is in its fight; the next answer without a room mustn't lead there again
  Data.adventureUtils.queryIn = false
  Control.wait()
  Control.loadingTips(Words.TIPUTILS_LOADING_FIGHT_RES)
  Control.loadFightRes(() => {
    Control.loadingTips(Words.TIPUTILS_INTO_FIGHT_SCENE)
    resManager.loadFight(Data.room.heroIDArr, askForFight)
  })
}
