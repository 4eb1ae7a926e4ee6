import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { refreshUsedRunes } from '../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import type { AdventureBlessPanel } from '../blessings/AdventureBlessPanel'
import { AdventureSelectData } from './AdventureSelectData'
import { countRefresh, isEnding } from './requests'

/** States of a run. */
const [CHOOSING, UNDER_WAY] = [1, 2]
const NOT_TOLD = -1
/** Refusals that close the choice of runes: the run has none to choose, or there is no run. */
const NOTHING_TO_CHOOSE = [-3, -4]

export const readInts = (message: MsgRead) => message.readList(message.readByte(), () => message.readInt())
const readTexts = (message: MsgRead) => message.readList(message.readByte(), () => message.readString())

/** Heroes by place; those beyond the last place are dropped. */
function readLineup(message: MsgRead) {
  const lineup = Data.adventureUtils.baseLineup
  for (const [place, id] of readInts(message).entries()) if (lineup[place]) lineup[place].id = id
  return lineup
}

const readGains = (message: MsgRead) => ({
  trainArr: readInts(message),
  blessArr: readInts(message),
  demonArr: readInts(message),
})

const readChapter = (message: MsgRead) => ({
  chapterIndex: message.readByte(),
  eventNumber: message.readByte(),
  eventAllNumber: message.readByte(),
})

const redraw = () => eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)

/** The whole run, in the order of its message. */
function readRun(message: MsgRead) {
  const { adventureUtils: run, adventureMapData: map } = Data
  const byte = () => message.readByte()
  const int = () => message.readInt()
  Object.assign(run, { status: byte(), alive: byte(), inRoom: true, adventureFightHero: readLineup(message) })
  run.updateRune()
  Object.assign(run, { chapterIndex: byte(), eventNumber: byte(), ...readGains(message) })
  for (const card of readInts(message)) run.addTalentCard(card)
  Object.assign(run, { haveResultReward: byte(), getRewarded: byte(), money: int(), isGuide: byte(), exp: int() })
  const stage = int()
  map.set_challenge_point(map.modelOf(byte()), stage)
  Object.assign(run, { eventAllNumber: byte(), needSelectRune: byte() })
  AdventureSelectData.list = readTexts(message)
  Object.assign(run, { extraPrice: int(), refresh_time: int(), rookieId: message.readString(), levelID: int() })
  if (!run.haveResultReward) run.openSince = Data.delayUtils.logins
  if (run.rookieId) game.server.send(20055, run.rookieId)
  else run.suggestData = undefined
}

const toLobby = () => Control.showMain()

function openRun() {
  const { adventureUtils, room, temporary } = Data
  if (temporary.readAdventureInfo) game.server.send(7301, room.model)
  else if (adventureUtils.status === UNDER_WAY && adventureUtils.isAwaited()) {
    Control.savePreScene(toLobby)
    Control.showAdventureChallenge(redraw)
    eventUtils.event(EventName.DO_GUIDE)
    game.server.send(7301, ADVENTURE_MODEL)
  }
}

/** The run that is under way, and its lineup. */
export const run: ReaderGroup = {
  /**
   * The player's run with everything in it. A player without a run begins at the map, but not before he has seen how
   * the last one has ended.
   */
  read_20001() {
    Data.adventureUtils.toldSince = Data.delayUtils.logins
    if (this.readInt() === GRANTED) {
      readRun(this)
      openRun()
      return
    }
    const { adventureUtils } = Data
    adventureUtils.inRoom = false
    if (isEnding() || sceneLayer.shown('AdventureResult')) return
    adventureUtils.init()
    if (!adventureUtils.isAwaited()) return
    Control.savePreScene(toLobby)
    Control.showAdventureMap()
  },

  /** Chapter, and number of its events. */
  read_20019() {
    if (this.readInt() !== GRANTED) return
    Object.assign(Data.adventureUtils, readChapter(this))
    redraw()
  },

  /** Trainings, blessings and pacts. The player may have opened the list of them before. */
  read_20021() {
    if (this.readInt() !== GRANTED) return
    Object.assign(Data.adventureUtils, readGains(this))
    sceneLayer.shown<AdventureBlessPanel>('AdventureBlessPanel')?.draw()
  },

  /** Silver coins. */
  read_20018() {
    Data.adventureUtils.money = this.readInt()
    redraw()
  },

  /** What every piece of equipment sells for on top of its price. */
  read_20044() {
    Data.adventureUtils.extraPrice = this.readInt()
  },

  /** A video has revived the lineup. */
  read_20020() {
    if (accepted(this)) Data.adventureUtils.alive = this.readByte()
  },

  // The lineup

  /** The server has chosen a lineup that has proved itself. */
  read_20003() {
    const code = this.readInt()
    codeTip(code, {
      [-2]: 'TIPUTILS_CZSB',
      [-3]: 'TIPUTILS_LXCW',
      [-4]: 'TIPUTILS_SJCW',
      [-5]: 'TIPUTILS_MYTGZR',
      [-6]: 'TIPUTILS_MYHSDMHZR',
      [-7]: 'TIPUTILS_NDCW',
    })
    if (code !== GRANTED) return
    Data.adventureUtils.adventureFightHero = readLineup(this)
    redraw()
  },

  /** The lineup has changed. Once the run is under way, its heroes only change places. */
  read_20004() {
    if (!accepted(this, { [-1]: 'TIPUTILS_YXIDCW', [-2]: 'TIPUTILS_MXFJBCZ', [-3]: 'TIPUTILS_CZSB' })) return
    const { adventureUtils } = Data
    if (adventureUtils.status === CHOOSING) adventureUtils.adventureFightHero = readLineup(this)
    else if (adventureUtils.status === UNDER_WAY) {
      const empty = adventureUtils.adventureFightHero.filter(({ id }) => !id)
      for (const [place, id] of readInts(this).entries()) {
        const hero = id ? adventureUtils.getHeroByID(id) : empty.shift()
        if (hero) hero.position = place + 1
      }
    }
    redraw()
  },

  read_20009() {
    const code = this.readInt()
    codeTip(code, { [-1]: 'TIPUTILS_MXFJBCZ', [-2]: 'TIPUTILS_YXSLBZ', [-3]: 'TIPUTILS_CWDTZND' })
    if (code === GRANTED) Data.adventureUtils.queryRoom()
  },

  /** Tells who has cleared with the lineup. */
  read_20013() {
    const code = this.readInt()
    codeTip(code, { [-1]: 'TIPUTILS_MXFJBCZ', [-2]: 'TIPUTILS_YXZRBQ' })
    const told: [number, string | -1] = code === GRANTED ? [this.readByte(), this.readString()] : [NOT_TOLD, NOT_TOLD]
    eventUtils.event(EventName.UPDATE_ADVENTURE_GROUP_CROSS_INFO, told)
  },

  // Runes for the start

  read_20042() {
    Control.removeWait()
    const code = this.readInt()
    if (NOTHING_TO_CHOOSE.includes(code)) Control.removeAdventureSelectRunePanel()
    if (code === GRANTED || NOTHING_TO_CHOOSE.includes(code)) Data.adventureUtils.needSelectRune = 0
    if (code !== GRANTED) return
    const runes = readTexts(this)
    for (const rune of runes) Data.adventureUtils.addRune(rune)
    refreshUsedRunes()
    eventUtils.event(EventName.ADVENTURE_SELECT_RUNE_SUCCESS, [runes])
  },

  /** Other runes are on offer. */
  read_20043() {
    if (!accepted(this, 20043)) return
    countRefresh()
    Object.assign(AdventureSelectData, { list: readTexts(this), cost: this.readInt() })
    const { list, cost } = AdventureSelectData
    eventUtils.event(EventName.REFRESH_ADVENTURE_PROP_TO_SELECT_RUNE, [list, cost])
  },
}
