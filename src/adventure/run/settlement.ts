import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { rewardsOf } from '../../fight/result'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameRequest, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'
import type { RewardRow } from './clearRewards'
import type { FightAdventureUplv } from './levelUp/FightAdventureUplv'
import { readInts } from './messages'
import { countRefresh } from './requests'

const [REFUSED, OK] = [0, 1]
/** The adventure's leaderboard has one number in requests for the player's place, and another in those for pages. */
const [ADVENTURE_BOARD, ADVENTURE_PAGES] = [3, 2]
const { GOLD, CUP, STAR } = CurrencyTypes

/** How a run has ended. */
export interface RunResult {
  success: boolean
  fail: boolean
  reward: RewardRow[]
  /** The guided run is over. */
  guideOver: number
  /** 1: the first clear with this lineup by the player, or by anybody in the world. */
  firstCross?: number
  worldCross?: number
  /** Factor by which the boxes were multiplied. */
  boxRate?: number
  /** Id of its clear record. */
  rid?: string
  /** Fewer stars were lost than were due. */
  isProtected?: boolean
  /** Number of the login whose amounts lack what the run has brought. Undefined if the server was asked for them. */
  owedSince?: number
}

/** Reads a settlement. The table tells which rewards there can be, the message how much of them. */
function readClear(message: MsgRead): RunResult {
  const byte = () => message.readByte()
  const int = () => message.readInt()
  const { adventureUtils } = Data
  const isGiven = byte()
  const rewards = adventureUtils.getCrossReward(int(), isGiven)
  const [multiple, firstCross, stars, worldCross, guideOver] = [byte(), byte(), byte(), byte(), byte()]
  const [cups, boxRate, gold] = [int(), byte(), int()]
  const told = (row: RewardRow): RewardRow => {
    if (row.id === CUP) return { ...row, number: cups * multiple, multiple }
    return row.id === STAR ? { ...row, number: stars, worldCross } : row
  }
  const gained = rewards.map(told).filter(({ id, number }) => !id || number > 0)
  const success = adventureUtils.haveResultReward !== 0
  return {
    ...{ success, fail: !success, firstCross, worldCross, boxRate, guideOver },
    rid: message.readString(),
    reward: [{ id: GOLD, number: gold }, ...gained].map(row => ({ ...row, boxRate })),
  }
}

/** Reads what a run that was given up has brought. */
function readFailure(message: MsgRead): RunResult {
  const box: RewardRow = { failBox: true, number: message.readByte(), tn: message.readByte() }
  const guideOver = message.readByte()
  const [cups, due, lost, gold] = message.readList(4, () => message.readInt())
  const isProtected = due !== lost
  const star: RewardRow = { id: STAR, number: -due, ...(isProtected && { isProtected, credited: -lost }) }
  const reward = [
    ...(gold > 0 ? [{ id: GOLD, number: gold }] : []),
    box,
    ...(isProtected || due > 0 ? [star] : []),
    ...(cups > 0 ? [{ id: CUP, number: cups }] : []),
  ]
  return { success: false, fail: true, guideOver, reward, isProtected }
}

/** Requests for the gold, adventure stars and cups that the server has. */
const AMOUNTS: GameRequest[] = [[10001], [2029, ADVENTURE_PAGES, 1], [2348]]

/**
 * Decides whether the client credits what the run has brought. If the line was lost around its end, the amounts of the
 * new login may include it already or not, so the server is asked for them.
 */
function settleAccounts(result: RunResult): RunResult {
  const { adventureUtils, delayUtils } = Data
  if (adventureUtils.openSince === delayUtils.logins) return { ...result, owedSince: delayUtils.logins }
  for (const [id, ...args] of AMOUNTS) game.server.send(id, ...args)
  return result
}

/** Whether the run was ended by this request. If it had ended before, the player is led to where he can go on. */
function hasEnded(...answer: Parameters<typeof accepted>) {
  const isAccepted = accepted(...answer)
  if (!isAccepted) Data.adventureUtils.queryRoom()
  return isAccepted
}

/** The end of a run. */
export const settlement: ReaderGroup = {
  /** The run is settled. */
  read_20011() {
    if (!hasEnded(this, { [-1]: 'TIPUTILS_MXFJBCZ', [-2]: 'TIPUTILS_CFJS', [-3]: 'TIPUTILS_JSSB' })) return
    Control.showAdventureResult(settleAccounts(readClear(this)))
    game.server.send(2030, ADVENTURE_BOARD)
    game.server.send(20022)
    game.server.send(20054)
  },

  /** The run is given up. */
  read_20017() {
    if (!hasEnded(this)) return
    game.server.send(20054)
    const result = settleAccounts(readFailure(this))
    Control.showAdventureChallenge(() => Control.showAdventureResult(result))
  },

  /** Developers: the run was finished at once. */
  read_20041() {
    if (this.readInt() !== OK) return
    Data.adventureUtils.haveResultReward = 1
    game.server.send(20011)
  },
}

/** An earlier choice was carried out, and its answer was lost with the line. */
const refuseLevel = () => sceneLayer.shown<FightAdventureUplv>('FightAdventureUplv')?.leave()

/** Rewards of a fight, and of the new level that the run may have reached with it. */
export const fightRewards: ReaderGroup = {
  /** The rewards are taken: cards and silver. */
  read_20012() {
    if (!accepted(this, { [-1]: 'TIPUTILS_MXFJBCZ', [-2]: 'TIPUTILS_KPBCZ' })) return
    const { adventureUtils } = Data
    for (const gained of readInts(this)) {
      if (!adventureUtils.addTalentCard(gained)) adventureUtils.money += gained
    }
  },

  /** Another piece of equipment is on offer. */
  read_20023() {
    const tips = {
      [-1]: 'TIPUTILS_MXFJBCZ',
      [-2]: 'TIPUTILS_MYKSXDRUNE',
      [-3]: 'TIPUTILS_COMMON_LACK_WNQ',
      [-4]: 'TIPUTILS_QXFH',
    } as const
    if (!accepted(this, tips)) {
      eventUtils.event(EventName.REFRESH_ADVENTURE_RESULT_LIST, [REFUSED])
      return
    }
    countRefresh()
    const result = { ...Data.room.fightResultData, equipId: this.readInt() }
    const list = rewardsOf(result)
    Object.assign(Data.room.fightResultData ?? {}, { ...result, list })
    eventUtils.event(EventName.REFRESH_ADVENTURE_RESULT_LIST, [list, this.readInt()])
  },

  /** Several rewards were taken. */
  read_20028() {
    if (!accepted(this)) return
    eventUtils.event(EventName.REFRESH_ADVENTURE_RESULT_LIST, [OK])
    game.server.send(10001)
  },

  // New levels

  /** Other cards are on offer. */
  read_20029() {
    if (!accepted(this, { [-2]: 'TIPUTILS_COMMON_LACK_WNQ' })) return
    countRefresh()
    const extraCards = readInts(this)
    eventUtils.event(EventName.REFRESH_ADVENTURE_LEVELUP, [{ extraCards, cost: this.readInt() }])
  },

  /** A card is removed. */
  read_20058() {
    if (!accepted(this)) return refuseLevel()
    Data.adventureUtils.deleteTalentCard(this.readInt())
    Control.removeAdventureUplv()
    Control.sTips(Words.TIPUTILS_TEXT_REMOVESUCCESS)
  },

  /** A card is gained, perhaps in exchange for another one. */
  read_20059() {
    if (!accepted(this)) return refuseLevel()
    Data.adventureUtils.addTalentCard(this.readInt())
    Data.adventureUtils.deleteTalentCard(this.readInt())
    eventUtils.event(EventName.ADVENTURE_UPLV_SELECT)
  },

  /** One more card is drawn from now on. */
  read_20060() {
    if (accepted(this)) Control.removeAdventureUplv()
    else refuseLevel()
  },
}
