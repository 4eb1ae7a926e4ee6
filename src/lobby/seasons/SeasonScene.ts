/*
 * Lists one record for each of three modes, with the present level beside the best one. The scene
 * builds the records from the user's data when it is enabled and again when that data changes, and
 * each row turns its record into a background and two badges.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { setRankLevel } from '../../script/badges/rankBadge'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { Hearing } from '../../script/Hearing'

interface SeasonRecord {
  model: keyof typeof GROUNDS
  current: number
  best: number
}

/**
 * The keys also define which modes a SeasonRecord may name, so a new mode needs its background
 * here.
 */
const GROUNDS = {
  [RANK_MODEL]: 'img_sjdabg1b',
  [ADVENTURE_MODEL]: 'img_sjdabg1a',
  [RANK_CRAZY_MODEL]: 'img_sjdabg1c',
}

/** What the player has reached in each mode, now and in earlier seasons. */
export class SeasonScene extends scene('seasons/SeasonScene', { top: true, safeArea: true, readAgain: 'draws' }) {
  override onAwake() {
    const { c, list } = this
    // The list takes its height from its container, so the container must be sized first.
    c.height = UIAdapter.freeh() - c.y
    list.height = c.height - list.y
    // stars that were still flying when the player left the lobby
    this.attach(Hearing).to({ [EventName.UPDATE_USER_DATA]: () => this.#draw() })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    const { season, user } = Data
    this.title.label = Words.TIPUTILS_SEASON_FILES
    this.txt_time.text = season.getEndTime()
    // A new array is assigned on each draw, which hands every row fresh numbers.
    this.list.array = [
      { model: RANK_MODEL, current: user.star_number, best: user.pvpBestLevel },
      { model: ADVENTURE_MODEL, current: user.adventure_number, best: user.pveBestLevel },
      { model: RANK_CRAZY_MODEL, current: user.crazy_number, best: user.crazyBestLevel },
    ] satisfies SeasonRecord[]
  }
}

/** The record of one mode. */
export class ItemSeasonFile extends row('seasons/ItemSeasonFile') {
  override set dataSource(record: SeasonRecord | undefined) {
    if (!record) return
    setRes(this.bg, `season/${GROUNDS[record.model]}.png`)
    setRankLevel(this.current, record.current)
    // The stored best may lag behind the running season: with a best of 400 and 450 stars now, the
    // badge shows 450.
    setRankLevel(this.best, Math.max(record.best, record.current))
  }
}
