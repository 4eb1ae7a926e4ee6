import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { amountOf } from '../../data/prices'
import { receive } from '../../data/proxy/bag'
import { type MainDelayUtils, QUIET } from '../../data/records/MainDelayUtils'
import type { SceneName } from '../../data/records/Temporary'
import { UserData } from '../../data/records/UserData'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { codeTip, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { BOARDS, type Board } from './boards'

/** The field that holds the value of a looked-up player, by the number of the board. */
const VALUES = { 1: 'star_number', 2: 'win', 3: 'star_number', 4: 'silverStar_number' } as const

interface PlaceBoard {
  event: string
  /** The name under which a new place waits while one of the scenes in `waits` is open. */
  gain: Parameters<MainDelayUtils['inEvent']>[0]
  waits: readonly SceneName[]
  /** The field that is 1 while a daily reward can be claimed. */
  everyday: 'star_rank_everyday' | 'win_rank_everyday' | 'adventure_rank_everyday' | 'silverStar_rank_everyday'
}

/** Boards as the messages about places and daily rewards number them. */
const PLACES: Record<number, PlaceBoard> = {
  1: {
    event: EventName.GROW_STAR_RANK,
    gain: 'STAR_RANK',
    waits: [...QUIET, 'gloryRoad'],
    everyday: 'star_rank_everyday',
  },
  2: { event: EventName.GROW_WIN_RANK, gain: 'WIN_RANK', waits: QUIET, everyday: 'win_rank_everyday' },
  3: {
    event: EventName.GROW_ADVENTURE_RANK,
    gain: 'ADVENTURE_RANK',
    waits: QUIET,
    everyday: 'adventure_rank_everyday',
  },
  4: {
    event: EventName.GROW_SILVERSTAR_RANK,
    gain: 'SILVERSTAR_RANK',
    waits: QUIET,
    everyday: 'silverStar_rank_everyday',
  },
}

/** The boards of the best players. */
export const boards: ReaderGroup = {
  /** A page of a board. Its players are looked up one by one. */
  read_2029() {
    // first pages come with each login, when the player may wait for something else
    if (sceneLayer.shown('RankPanel')) Control.removeWait()
    if (this.readInt() !== GRANTED) return
    const board = this.readByte()
    const entries = this.readList(this.readByte(), () => ({
      rank: this.readInt(),
      uid: this.readInt(),
      number: this.readInt(),
    }))
    for (const { uid } of entries) game.server.send(2028, board, uid)
    const { gains, pages, place, value } = BOARDS[board as Board] ?? {}
    if (!pages) return
    Data.user[place] = this.readInt()
    Data.user[value] = this.readInt()
    Data.delayUtils.told(...gains)
    Data[pages][this.readInt()] = entries.sort((a, b) => a.rank - b.rank)
    eventUtils.event(EventName.UPDATE_RANK)
  },

  /** A player on a board. */
  read_2028() {
    if (this.readInt() !== 1) return
    const board = this.readByte()
    const uid = this.readInt()
    const user = Data.userArr[uid] ?? new UserData()
    user.uid = uid
    user.nickName = this.readString()
    user.headUrl = this.readString()
    user.sex = this.readByte()
    const value = this.readInt()
    const field = VALUES[board as keyof typeof VALUES]
    if (field) user[field] = value
    user.openGroup = this.readByte()
    Data.userArr[uid] = user
    eventUtils.event(EventName.UPDATE_USER_DATA, [uid])
  },

  /** The player's new place. */
  read_2030() {
    this.readInt()
    const board = PLACES[this.readByte()]
    if (!board) return
    const place = this.readInt()
    if (board.waits.includes(Data.temporary.scene)) Data.delayUtils.inEvent(board.gain, place)
    else eventUtils.event(board.event, [place])
  },

  /** Whether a daily reward waits. */
  read_2033() {
    if (this.readInt() !== 1) return
    const board = PLACES[this.readByte()]
    if (board) Data.user[board.everyday] = this.readByte()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** A daily reward was claimed. */
  read_2031() {
    const code = this.readInt()
    codeTip(code, { '-2': 'TIPUTILS_CFLQ', '-3': 'TIPUTILS_MCBMZ' })
    if (code !== 1) return
    const board = PLACES[this.readByte()]
    for (const reward of this.readString().split('_')) {
      const amount = amountOf(reward)
      if (!amount) continue
      if (receive(amount.id, amount.number)) Control.showGetProp('', amount.id, amount.number)
    }
    if (board) Data.user[board.everyday] = 0
    eventUtils.event(EventName.UPDATE_ORIGIN)
    game.server.send(2348)
  },

  // Nothing to do: tables of ranks and their rewards, and silver stars
  read_2005() {},
  read_2010() {},
  read_2340() {},
  read_6901() {},
}
