import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { serverTime } from '../../framework/utils/times'
import { accepted, codeTip, type MsgRead, type ReaderGroup, refusalTip } from '../../net'
import { GRANTED } from '../../net/reply'

type PropEvent = typeof EventName.ADVENTURE_POINT_BUY_PROP | typeof EventName.ADVENTURE_POINT_SELL_PROP

const NO_TICKETS = -1
const NO_GOLD = -6
const STAGE_PROPS = 5

const REDRAW_TIPS: Record<number, WordKey> = {
  [NO_TICKETS]: 'TIPUTILS_COMMON_LACK_WNQ',
  [-2]: 'TIPUTILS_CZSB',
  [-3]: 'TIPUTILS_SJCW',
  [-5]: 'TIPUTILS_20040_5',
  [-6]: 'TIPUTILS_20040_6',
}

const ISLAND_BOX = { closeSkin: 'adventure_map/img_kbx1.png', openSkin: 'adventure_map/img_kbx2.png' }

/** Up to this step, the tutorial itself leads into the run. */
const GUIDED_START = 1

const readDifficulty = (message: MsgRead) => Data.adventureMapData.modelOf(message.readByte())

/** Reads heroes. The stage and difficulty ahead of them are skipped, since they are those of the open stage. */
function readHeroes(message: MsgRead) {
  message.readInt()
  message.readByte()
  return message.readList(message.readByte(), () => message.readInt())
}

const islandOf = (stage: number) => Math.floor(stage / Data.adventureMapData.island_include_point)

/** How far the player has come. */
export const progress: ReaderGroup = {
  /** The highest stage cleared. */
  read_20032() {
    const stage = this.readInt()
    Data.adventureMapData.set_challenge_max_point(readDifficulty(this), stage)
  },
  /** Islands whose box was taken, by their last stages. */
  read_20036() {
    const { adventureMapData: map } = Data
    const islands = this.readList(this.readInt(), () => islandOf(this.readInt()))
    const difficulty = readDifficulty(this)
    if (!difficulty) return
    const known = map.get_island_reward_geted_record(difficulty).length
    map.set_island_reward_geted_record(difficulty, islands)
    // the map may be open, and the answer to its last claim was lost
    if (islands.length > known) eventUtils.event(EventName.ADVENTURE_UPDATE_MAP_ISLAND)
  },
  /** The box of an island is taken. */
  read_20035() {
    if (!accepted(this, { [-1]: 'TIPUTILS_20035_1' })) return
    const difficulty = readDifficulty(this)
    const stage = this.readInt()
    if (difficulty) Data.adventureMapData.get_island_reward_geted_record(difficulty).push(islandOf(stage))
    const isOwed = Data.delayUtils.sameLogin()
    Control.showOpenAni(ISLAND_BOX, () => Control.showAdventureMapCrossBoxRewardPanel(isOwed))
    eventUtils.event(EventName.ADVENTURE_MAP_CROSS_BOX_UNLOCK, [stage])
    eventUtils.event(EventName.ADVENTURE_UPDATE_MAP_ISLAND)
  },
  /** The highest difficulty that may be tried. */
  read_20022() {
    Data.adventureUtils.changeManIndex = this.readByte()
  },
}

const refreshOf = (stage: number) => `${stage} ${Data.delayUtils.logins}`

/** Asks for the open stage again, unless its panel was closed meanwhile. Nothing can be bought before it has come. */
function refreshStage() {
  const { number, refreshes } = Data.adventureMapPointTempData
  if (!number) return
  refreshes.push(refreshOf(number))
  Control.wait()
  game.server.send(20034, number, Data.adventureMapData.getType(), 1)
}

/** Whether an answer belongs to such a request; it is crossed off then. */
function isRefresh(stage: number): boolean {
  const { refreshes } = Data.adventureMapPointTempData
  const place = refreshes.indexOf(refreshOf(stage))
  if (place >= 0) refreshes.splice(place, 1)
  return place >= 0
}

/** Asks how long a lineup is protected, and who has cleared with it first. */
function askAboutLineup(lineup: string, type: number) {
  const stage = Data.adventureMapPointTempData
  stage.queryWorldCrossIng = true
  game.server.send(20037, type, lineup)
  game.server.send(20026, lineup, 0, type, stage.number)
}

/** The stage whose panel is open. */
export const stage: ReaderGroup = {
  /** All about a stage. Its panel opens, unless the request was to refresh it and the player has closed it since. */
  read_20034() {
    const { adventureMapData: map, adventureMapPointTempData: stage, guide } = Data
    if (!accepted(this)) {
      // a refusal doesn't name its stage
      stage.refreshes.length = 0
      return
    }
    const number = this.readInt()
    if (isRefresh(number) && stage.number !== number) return
    // two stages were tapped, one soon after the other: the panel of the first doesn't stay for the second
    if (stage.number && stage.number !== number) Control.removeAdventureMapPointInfo()
    const type = this.readByte()
    const lineup = this.readString()
    stage.confirm(lineup.split('|'))
    Object.assign(stage, {
      number,
      buyed: this.readString().split('|'),
      boxRate: this.readByte(),
      crossed: map.get_challenge_max_point(map.modelOf(type) ?? map.HARDMODEL) >= number,
    })
    Control.showAdventureMapPointInfo()
    askAboutLineup(lineup, type)
    guide.next('look_point_info_complete')
  },

  /** A run begins at the stage. */
  read_20002() {
    if (!accepted(this)) return
    const { adventureUtils, guide, user } = Data
    adventureUtils.init()
    if (user.isGuide && guide.step <= GUIDED_START) return
    adventureUtils.askForRun()
    // help that was bought before the board opens would come too late for this run
    Control.wait()
  },

  /** Tells who has cleared with the lineup. */
  read_20026() {
    const code = this.readInt()
    codeTip(code, { [-1]: 'TIPUTILS_MXFJBCZ', [-2]: 'TIPUTILS_YXZRBQ' })
    if (code !== GRANTED) return
    const self_record = this.readByte()
    const world_name = this.readString()
    const world_record = Number(world_name !== '')
    Object.assign(Data.adventureMapPointTempData, { self_record, world_name, world_record, queryWorldCrossIng: false })
    eventUtils.event(EventName.UPDATE_ADVENTURE_GROUP_CROSS_INFO, [self_record, world_name])
  },

  /** Tells since when the lineup is protected. */
  read_20037() {
    const stage = Data.adventureMapPointTempData
    stage.protected = 0
    if (this.readInt() === GRANTED) {
      this.readByte()
      this.readString()
      const elapsed = Math.max(0, serverTime() - this.readLong())
      stage.protected = Math.max(stage.protectedBase - elapsed, 0)
    }
    eventUtils.event(EventName.ADVENTURE_UPDATE_PROTECTED)
  },
}

/** The lineup of the open stage. */
export const stageLineup: ReaderGroup = {
  /** The server has drawn another lineup. */
  read_20040() {
    Control.removeWait()
    const code = this.readInt()
    if (code !== GRANTED) {
      codeTip(code, REDRAW_TIPS)
      if (code === NO_TICKETS) Control.showUsVideoGetPanel()
      return
    }
    const lineup = this.readString()
    Data.adventureMapPointTempData.confirm(lineup.split('|'))
    game.server.send(10001)
    askAboutLineup(lineup, Data.adventureMapData.getType())
    eventUtils.event(EventName.ADVENTURE_REFRESH_LINEUP)
    refreshStage()
  },

  /** The player has chosen another lineup, or another hero in it. */
  read_20047() {
    const stage = Data.adventureMapPointTempData
    if (!accepted(this)) {
      stage.takeBack()
      Control.sTips(Words.TIPUTILS_CZSB)
      return
    }
    stage.confirm(readHeroes(this))
    eventUtils.event(EventName.ADVENTURE_REPLACE_LINEUP)
    refreshStage()
  },

  /** Heroes who stay when another lineup is drawn. */
  read_20046() {
    if (this.readInt() !== GRANTED) {
      Control.sTips(Words.TIPUTILS_CZSB)
      return
    }
    const locked = readHeroes(this).map(id => [id, 1])
    Data.adventureMapPointTempData.lineupLockState = Object.fromEntries(locked)
    eventUtils.event(EventName.UPDATE_ADVENTURE_MAP_POINT_LOCK_HERO)
  },

  /** A page of lineups by how often they are used. */
  read_20056() {
    Control.removeWait()
    const page = this.readInt()
    const lineups = this.readList(this.readByte(), () => ({ originlist: this.readString(), hot: this.readInt() }))
    eventUtils.event(EventName.ADVENTURE_HOT_LINEUP_SEARCH_RESULT, [lineups, page])
  },

  /** Number of queries about lineups that are left, and how many a video adds. */
  read_20014() {
    Data.adventureUtils.autoQueryTime = this.readByte()
    Data.adventureUtils.videoAddQueryTime = this.readByte()
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
  },
  read_20015() {},
}

/** A help for the open stage was bought, or given back. */
function readTrade(message: MsgRead, id: number, event: PropEvent) {
  Control.removeWait()
  const code = message.readInt()
  if (code === NO_GOLD) Control.sTips(Words.TIPUTILS_COMMON_LACK_GOLD)
  else refusalTip(id, code)
  if (code !== GRANTED) return
  eventUtils.event(event, [message.readByte()])
  game.server.send(20054)
}

/** Helps for a stage. */
export const stageProps: ReaderGroup = {
  read_20038() {
    readTrade(this, 20038, EventName.ADVENTURE_POINT_BUY_PROP)
  },
  read_20039() {
    readTrade(this, 20039, EventName.ADVENTURE_POINT_SELL_PROP)
  },
  /** How often each help was used; the first time it is free. */
  read_20054() {
    Data.adventureMapPointTempData.propsUseTime = this.readList(STAGE_PROPS, () => this.readInt())
  },
}
