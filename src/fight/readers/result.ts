/*
 * Reads the end of a match and the answers about its reward. Message 4010 is gathered into one
 * `FightResult`: the winner, then fields that depend on the room mode, then the mvp. The result is
 * stored in `Data.room` before the open questions and the fight are cleared away and the result
 * panel is shown. Fields have no names in the message, so each reader must take them in exactly
 * the order in which they were written.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { isPlayer } from '../../data/proxy/decks'
import { starTransformRank } from '../../data/proxy/ranks'
import { ADVENTURE_MODEL, BOUNTY_MODEL, LEGEND_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, isOtherRoom, type MsgRead, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'
import { askHost } from '../../platform/miniHost'
import { type FightResult, rewardsOf } from '../result'
import { closeQuestions } from './questions'

/**
 * Copied at each use, so that a later change of a room's towers does not reach this constant.
 */
const FALLEN = { 1: 0, 2: 0, 3: 0 }

export const isRanked = (mode: number) => [RANK_MODEL, RANK_CRAZY_MODEL, LEGEND_MODEL].includes(mode)

function readRanked(message: MsgRead): Partial<FightResult> {
  // Properties are evaluated from top to bottom, so their order here is the reading order. Moving
  // one would shift the values of all that follow, up to the mvp.
  return {
    win_star: message.readInt(),
    lose_star: message.readInt(),
    gold: message.readString(),
    cup: message.readString(),
    video: message.readByte(),
    videoNumber: message.readByte(),
    crit: message.readByte(),
    keepWinTime: message.readInt(),
    winBox: message.readInt(),
    loseBox: message.readInt(),
    protected: message.readByte(),
  }
}

function readAdventure(message: MsgRead): Partial<FightResult> {
  const won = {
    money: message.readInt(),
    equipId: message.readInt(),
    runeId: message.readString(),
    type: message.readByte(),
    refreshCost: message.readInt(),
    isGrade: message.readByte(),
  }
  // The extra rewards are in the message just when `isGrade` is 1. Otherwise this is `false`, and
  // spreading `false` adds no fields.
  const grade = won.isGrade === 1 && {
    addCard: message.readByte(),
    deleteCard: message.readByte(),
    extra_money: message.readInt(),
    extraCards: message.readList(message.readByte(), () => message.readInt()),
  }
  // `newExp` comes after the optional part, so it can be read no earlier than here.
  return { ...won, ...grade, newExp: message.readInt(), list: rewardsOf(won) }
}

/** Asks for everything that the lobby shows of ranked matches. */
function refreshRanks() {
  game.server.send(6801)
  for (const board of [1, 2, 3, 4]) game.server.send(2030, board)
  // the match has used up the helps that were bought for it
  for (const id of [2844, 2847] as const) game.server.send(id)
  umaSendEvent('other4')
}

/** The end of a match. */
export const result: ReaderGroup = {
  /** The match is over. Its result is shown at once, even over a running replay. */
  read_4010() {
    // Comes before the check of the room, so the wait ends even if the message is then ignored.
    Control.removeWait()
    if (isOtherRoom(this)) return
    const { room, user, temporary, guide } = Data
    const ranked = isRanked(room.model)
    if (room.model === RANK_MODEL) user.fightNumber++
    const result: FightResult = { winner: this.readInt() }
    if (ranked) Object.assign(result, readRanked(this))
    else if (room.model === ADVENTURE_MODEL) Object.assign(result, readAdventure(this))
    // Stands behind the fields of the mode, so those must have been read completely.
    result.mvp = this.readInt()

    // The loser's towers all fall, even if the last fight left some standing.
    room[isPlayer(result.winner) ? 'enemyTowerHp' : 'selfTowerHp'] = { ...FALLEN }
    eventUtils.event(EventName.UPDATE_FIGHT_BUILD)
    if (result.winBox || result.loseBox) game.server.send(6301)
    // Modes without a streak leave the number alone, while a streak of 0 from the server does
    // replace it.
    user.keepWinNumber = result.keepWinTime ?? user.keepWinNumber
    temporary.fightEnd = true
    temporary.matchesOver++
    // the next answer about the run leads back to its board
    temporary.readAdventureInfo = false
    room.fightResultData = result
    temporary.winner_cup = Number(result.cup ?? 0)

    if (guide.data) {
      guide.next('gameOver')
      temporary.fightScene?.getDownBuildLayer().clearRequest()
    }
    if (ranked) {
      refreshRanks()
      // Looked up again, because the sign above may have moved the tutorial to another step.
      if (guide.data?.doNext !== 'gameOver') guide.next('fight_over')
    } else if (room.model === BOUNTY_MODEL) umaSendEvent('other3')
    // A running replay keeps its scene, unless the player has given up. The panel at the end
    // appears either way.
    if (temporary.fightWhiteFlag || !temporary.fightAnimation) temporary.fightScene?.showResult()
    closeQuestions()
    temporary.fightScene?.clearView()
    // closes the question whether to give up
    sceneLayer.remove('TipsPanel')
    askHost('uploadWxOpenArea', starTransformRank(user.star_number))
    Data.task.lookComplayer()
    room.isFight = false
    game.server.send(2065)
    Control.showFightResult()
  },

  /** The reward is doubled. */
  read_4011() {
    if (!accepted(this)) return
    Data.delayUtils.inEvent('CUP', this.readInt())
    umaSendEvent('reward4')
    eventUtils.event(EventName.DOUBLED_RESULT_CUP_REWARD)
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
}
