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

/** Gives something to a hero of the record; what belongs to nobody there is dropped. */
function give<Name extends 'equipArr' | 'runeArr'>(list: RunHero[], heroId: number, name: Name, id: Id) {
  const hero = list.find(isHero(heroId))
  if (hero) Object.assign(hero, { [name]: [...(hero[name] ?? []), id] })
}

/** A record in the order of its message; a shared one tells of its author, too. */
function readRecord(message: MsgRead, isShared: boolean): ClearRecord {
  const int = () => message.readInt()
  const each = (read: () => void) => message.readList(message.readByte(), read)
  const rid = message.readString()
  const author = isShared && { uid: int(), author: message.readString() }
  const list: RunHero[] = readInts(message).map((id, index) => ({ id, position: index + 1 }))
  for (const card of readInts(message)) giveCard(list, card)
  const [blessArr, demonArr, time] = [readInts(message), readInts(message), message.readLong()]
  // the difficulty as it was told before there were ranks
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

/** The newest first. */
const readRecords = (message: MsgRead, isShared: boolean) =>
  message.readList(message.readByte(), () => readRecord(message, isShared)).sort((a, b) => b.time - a.time)

/** Runs that were won, and the strategies that players share of theirs. */
export const records: ReaderGroup = {
  /** The player's own. */
  read_20016() {
    Control.removeWait()
    eventUtils.event(EventName.ADVENTURE_CROSS_RECORD_LIST, [readRecords(this, false)])
  },

  /** Those that the player shares. */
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

  /** A page of those for the lineup. */
  read_20051() {
    Control.removeWait()
    const page = this.readInt()
    eventUtils.event(EventName.ADVENTURE_ROOKIE_SEARCH_RESULT, [readRecords(this, true), page])
  },

  /** The run follows one. */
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

  /** It follows none any more. */
  read_20053() {
    if (this.readInt() !== GRANTED) return
    Object.assign(Data.adventureUtils, { rookieId: '', suggestData: undefined })
    eventUtils.event(EventName.ADVENTURE_ROOKIE_STOP_USE)
  },
}
