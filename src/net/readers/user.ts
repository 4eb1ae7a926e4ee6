import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { holdBackUntaken } from '../../data/gains'
import { JsonUtils } from '../../data/JsonUtils'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import type { SceneName } from '../../data/records/Temporary'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameRequest, game } from '../../framework/game'
import { AppInterface } from '../../platform/AppInterface'
import { verifyAgain } from '../../platform/stores/verdicts'
import { failures } from '../failures'
import { forgetPlayer } from '../forgetPlayer'
import { HeartBeat } from '../HeartBeat'
import type { ReaderGroup } from '../MsgRead'
import { SocketEvent } from '../SocketEvent'

const ADVENTURE = 6

const REFUSALS: Record<number, WordKey> = {
  '-1': 'TIPUTILS_1001_1',
  '-2': 'TIPUTILS_1001_2',
  '-3': 'TIPUTILS_1001_3',
  '-9': 'TIPUTILS_1001_9',
}

/** What the lobby asks for after every login, in this order. */
const QUERIES: GameRequest[] = [
  [2345], // seasons
  [5004], // likes left
  [2009], // ten-fold gold
  [5008], // headline reward
  [6001], // head frames
  [6201], // tower skins
  [2077], // shop
  [2822], // cards
  [6102], // rewarded videos
  [6301], // win boxes
  [6501], // name changes
  [6603], // stories
  [6605], // pause until the next clue
  [6606], // clues
  [6701], // ad-free privilege
  [6901], // silver stars
  [2029, 1, 1], // first pages of the three boards
  [2029, 2, 1],
  [2029, 3, 1],
  [2033, 1], // daily rewards of the four boards
  [2033, 2],
  [2033, 3],
  [2033, 4],
  [2348], // glory road
  [2740], // new mail
  [4328],
  [7004], // emotes
  [2349], // glory-road privilege
  [7201], // universal tickets
  [20022], // adventure: highest difficulty
  [20030], // claim the reward of an adventure's level-up
  [7406], // runes
  [20054], // adventure items used
  [7502], // limited-time gifts
  [7503],
  [7950], // ranked wins
  [2844], // deck items used
  [2847], // deck items bought
  [2848], // suggested lineups
  [2849], // lineups in use
  [2851], // most used heroes
  [7900], // explanations opened
  [8001], // crystals
  [8002], // temple levels
]

/** Scenes in which the next match may have begun, or a room may wait for it. */
const BEFORE_MATCH: SceneName[] = [
  '',
  'login',
  'match',
  'banpick',
  'friend',
  'bounty',
  'adventure_challenge',
  'adventure_map',
]

/** Player whose record came last in this run; 0 before the first. */
let lastUid = 0

/** Asks whether a match is running; the answer leads back into it, or to the lobby. */
function checkRoom() {
  const { guide, temporary, user } = Data
  const ask = (mode?: number) => {
    Control.wait()
    game.server.send(2400, mode)
  }
  const isGuided = user.isGuide || !temporary.fightEnd
  if (isGuided && guide.includes('rankFight')) ask()
  else if (isGuided && guide.includes('fight')) ask(ADVENTURE)
  // the last match stays marked as over until the next one is entered
  else if (!temporary.fightEnd || BEFORE_MATCH.includes(temporary.scene)) {
    if (temporary.scene === 'fight') temporary.reConnect = true
    ask()
  }
}

/** How reading everything ends: with the last answer, also to what the answers have led to, or with the line. */
const READ_UNTIL = [SocketEvent.ANSWERED, SocketEvent.NONE]

/** Requests that are not repeated after this login. */
let lapsed: number[] = []

function tellReadAgain() {
  for (const event of READ_UNTIL) eventUtils.off(event, userRecord, tellReadAgain)
  if (!game.server.ing) return
  failures.read()
  verifyAgain(lapsed)
  eventUtils.event(EventName.READ_AGAIN)
}

/** The player's record, which follows every login. */
export const userRecord: ReaderGroup = {
  read_1001() {
    const { guide, login, temporary, user } = Data
    const readAmount = () => Number(this.readString()) || 0

    Control.removeWait()
    const uid = this.readInt()
    if (uid > 0 && lastUid && lastUid !== uid) forgetPlayer()
    user.uid = uid
    if (uid <= 0) {
      Control.backToLogin()
      const refusal = REFUSALS[uid]
      if (refusal) Control.tips(Words[refusal])
      return
    }
    const isBack = lastUid === uid
    lastUid = uid

    game.server.send(7801, LanguageUtils.serverLang(LanguageUtils.language))
    // its answer tells the server's time, by which the next ones are read
    HeartBeat.send()
    login.savelocal()
    Data.delayUtils.clearEvent()

    user.openid = this.readString()
    user.platform = this.readByte()
    user.nickName = this.readString()
    user.headUrl = this.readString()
    user.sex = this.readByte()
    user.gold = readAmount()
    user.dust = readAmount()
    this.readInt() // stars, in a form that is no longer used
    user.bag_open = this.readByte()
    user.battleIndex = this.readInt()
    const step = this.readInt()
    Data.invitePlayer = this.readInt()
    user.openGold = this.readInt()
    user.keepWinNumber = this.readInt()
    user.keepMinNumber = Number(JsonUtils.getValue('fight_alwaysWinHowCountHaveSign')) || 0
    Control.hideGuidePanel()
    user.fightNumber = this.readInt()
    user.medal = readAmount()
    user.us = readAmount()
    const equipStep = this.readInt()
    this.readByte() // tutorial route: there is only one left
    user.createTimeStamp = this.readLong()
    user.anotherLoginTimeStamp = this.readLong()
    user.glory = readAmount()
    user.age = this.readByte()
    holdBackUntaken()

    guide.route = guide.PVP
    if (!user.age) game.server.send(1023, login.type, login.openid, login.mobile, AppInterface.getUserAge())
    Data.limitTimeData.init(user)
    game.server.send(2351)
    // the end of the first match, or of the tutorial, may have been lost with the line
    if (isBack && guide.step > step && guide.step >= guide.endStep) guide.save()
    else guide.step = step
    guide.equipStep = equipStep
    lapsed = failures.take()
    // the open screen may have asked for them, and would do so again
    if (lapsed.length && temporary.scene !== 'fight') temporary.scene = ''
    checkRoom()
    guide.check()
    user.isGuide = Data.room.isGuide = guide.inGuide
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
    eventUtils.event(EventName.SIGNED_IN)
    eventUtils.event(EventName.DO_GUIDE)

    for (const [id, ...args] of QUERIES) game.server.send(id, ...args)
    if (!isBack) verifyAgain()
    Data.task.lookComplayer()
    if (isBack) for (const event of READ_UNTIL) eventUtils.on(event, userRecord, tellReadAgain)
  },
}
