import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { RunHero } from '../../data/player'
import { isHero } from '../../data/proxy/decks'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { giveCard } from '../run/AdventureUtils'
import type { ClearRecord } from '../run/ClearRecord'
import { readInts } from '../run/messages'

/** Gives equipment or a rune to a hero of the record. What belongs to a hero who isn't in it is dropped. */
function give<Name extends 'equipArr' | 'runeArr'>(list: RunHero[], heroId: number, name: Name, id: Id) {
  const hero = list.find(isHero(heroId))
  if (hero) Object.assign(hero, { [name]: [...(hero[name] ?? []), id] })
}

/** Reads a record; a shared one also has its author. */
function readRecord(message: MsgRead, isShared: boolean): ClearRecord {
  const int = () => message.readInt()
  const each = (read: () => void) => message.readList(message.readByte(), read)
  const rid = message.readString()
  const author = isShared && { uid: int(), author: message.readString() }
  const list: RunHero[] = readInts(message).map((id, index) => ({ id, position: index + 1 }))
  for (const card of readInts(message)) giveCard(list, card)
  const [blessArr, demonArr, time] = [readInts(message), readInts(message), message.readLong()]
  // the difficulty in its older form, from before there were ranks
  message.readByte()
  each(() => give(list, int(), 'equipArr', int()))
  each(() => {
    const hero = int()
    const rune = message.readString()
    give(list, hero, 'runeArr', String(Data.runeData.runeUpLevel(rune, int())))
  })
  const use = isShared && { hot: int(), sign: message.readByte() }
  return { rid, ...author, list, blessArr, demonArr, time, ...use, difficulty: int() }
}

/** Reads records and puts the newest first. */
const readRecords = (message: MsgRead, isShared: boolean) =>
  message.readList(message.readByte(), () => readRecord(message, isShared)).sort((a, b) => b.time - a.time)

/** Runs that were won, and those that players share as strategies. */
export const records: ReaderGroup = {
  /** The runs that the player has won. */
  read_20016() {
    Control.removeWait()
    eventUtils.event(EventName.ADVENTURE_CROSS_RECORD_LIST, [readRecords(this, false)])
  },

  /** The runs that the player shares. */
  read_20049() {
    Control.removeWait()
    const own = readRecords(this, true).map(record => ({ ...record, isShared: true }))
    eventUtils.event(EventName.ADVENTURE_SHARE_RECORD_LIST, [own])
  },
  read_20048() {
    const code = this.readInt()
    codeTip(code, {
      [GRANTED]: 'TIPUTILS_TEXT_ADVENTURE_SHARE_SUCCESS',
      [-1]: 'TIPUTILS_TEXT_ADVENTURE_SHARE_FAIL',
      [-2]: 'TIPUTILS_TEXT_ADVENTURE_SHARE_FULL',
    })
    if (code === GRANTED) eventUtils.event(EventName.ADVENTURE_UPDATE_RECORD_LIST)
  },
  read_20050() {
    const code = this.readInt()
    if (code === GRANTED) eventUtils.event(EventName.ADVENTURE_UPDATE_RECORD_LIST)
    codeTip(code, { [GRANTED]: 'TIPUTILS_CZCG', [-1]: 'TIPUTILS_CZSB' })
  },

  // Strategies of others

  /** A page of strategies for the lineup. */
  read_20051() {
    Control.removeWait()
    const page = this.readInt()
    eventUtils.event(EventName.ADVENTURE_ROOKIE_SEARCH_RESULT, [readRecords(this, true), page])
  },

  /** The run follows a strategy. */
  read_20052() {
    if (!accepted(this)) return
    const id = this.readString()
    Data.adventureUtils.rookieId = id
    if (id) game.server.send(20055, id)
    eventUtils.event(EventName.ADVENTURE_ROOKIE_STOP_USE)
    eventUtils.event(EventName.ADVENTURE_ROOKIE_START_USE)
  },
  read_20055() {
    if (this.readInt() !== GRANTED) return
    Data.adventureUtils.suggestData = readRecord(this, true)
    eventUtils.event(EventName.ADVENTURE_ROOKIE_UPDATE_INFO)
  },

  /** The run no longer follows a strategy. */
  read_20053() {
    if (this.readInt() !== GRANTED) return
    Object.assign(Data.adventureUtils, { rookieId: '', suggestData: undefined })
    eventUtils.event(EventName.ADVENTURE_ROOKIE_STOP_USE)
  },
}
