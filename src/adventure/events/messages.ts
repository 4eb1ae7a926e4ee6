import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { countRefresh } from '../run/requests'
import type { ActionResult, BoardEvent, EventInfo } from './EventInfo'
import { takeResult } from './results'

/** Refusals that are followed by more than a tip. */
const [NO_EVENT, LINEUP_DEAD, IN_FIGHT] = [-3, -4, -18]

const DELETE_TIPS: Record<number, WordKey> = {
  [-1]: 'TIPUTILS_MXFJBCZ',
  [-2]: 'TIPUTILS_FJZTCW',
  [-3]: 'TIPUTILS_SJBCZ',
  [-4]: 'TIPUTILS_SJBKSC',
}

const ACTION_TIPS: Record<number, WordKey> = {
  [-1]: 'TIPUTILS_MXFJBCZ',
  [-2]: 'TIPUTILS_FJZTCW',
  [NO_EVENT]: 'TIPUTILS_EVENTBCZ',
  [-10]: 'TIPUTILS_KPBCZ',
  [-11]: 'TIPUTILS_BXMYGGCS',
  [-12]: 'TIPUTILS_ZFQYBCZ',
  [-13]: 'TIPUTILS_CSBZ',
  [-14]: 'TIPUTILS_XLIDBCZ',
  [-15]: 'TIPUTILS_JYCSBZ',
  [-16]: 'TIPUTILS_COMMON_LACK_YB',
  [-17]: 'TIPUTILS_CFCZ',
  /** The server has no code of its own for a full bag. */
  get [-19]() {
    return Data.adventureUtils.bag.includes(0) ? 'TIPUTILS_EQUIPUNKNOW' : 'TIPUTILS_EQUIPFULL'
  },
  [-20]: 'TIPUTILS_DISCARDSURPSMIN',
}

const REFRESH_TIPS: Record<number, WordKey> = {
  [-1]: 'TIPUTILS_MXFJBCZ',
  [-2]: 'TIPUTILS_ZTCW',
  [-3]: 'TIPUTILS_EVENTBCZ',
  [-4]: 'TIPUTILS_QXFH',
  [-5]: 'TIPUTILS_CFCZ',
  [-6]: 'TIPUTILS_COMMON_LACK_WNQ',
}

const REROLL_TIPS: Record<number, WordKey> = {
  [-1]: 'TIPUTILS_20045_1',
  [-2]: 'TIPUTILS_20045_2',
  [-3]: 'TIPUTILS_COMMON_LACK_WNQ',
  [-4]: 'TIPUTILS_20045_4',
}

/** Reads an object from JSON text; undefined if the text is empty or broken. */
function readJson<T extends object>(message: MsgRead): T | undefined {
  const text = message.readString()
  try {
    const value: unknown = text && text !== 'undefined' ? JSON.parse(text) : undefined
    return value && typeof value === 'object' ? (value as T) : undefined
  } catch {
    console.error('事件数据错误', text)
  }
}

const readInfo = (message: MsgRead): EventInfo => readJson<EventInfo>(message) ?? {}

const readEvent = (message: MsgRead): BoardEvent => ({
  position: message.readByte(),
  id: message.readString(),
  type: message.readInt(),
  info: readInfo(message),
})

const readEvents = (message: MsgRead) => message.readList(message.readByte(), () => readEvent(message))

const onBoard = () => Data.adventureUtils.eventArr.filter(event => event !== undefined)

const redraw = () => eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)

/** Lets all events take taps again. A refusal doesn't name its event. */
const release = () => Data.adventureUtils.asked.clear()

/** Whether the board fades in an event that takes the place of another one. */
function fades(event: BoardEvent, before?: BoardEvent): boolean | undefined {
  if (before?.id === event.id) return before.ani === true
  return before && before.ani === undefined ? true : undefined
}

/** Whether the contents of an event have changed, which its panel may be showing. */
const isChanged = ({ id, info }: BoardEvent, before?: BoardEvent) =>
  before?.id === id && JSON.stringify(before.info) !== JSON.stringify(info)

/** The events of a chapter. */
export const board: ReaderGroup = {
  /** A chapter begins. */
  read_20010() {
    const { adventureUtils: run } = Data
    run.chapterIndex = this.readByte()
    run.eventNumber = this.readByte()
    run.eventAllNumber = this.readByte()
    run.eventArr = []
    release()
    for (const event of readEvents(this)) run.eventArr[event.position] = { ...event, ani: run.chapterIndex !== 1 }
    eventUtils.event(EventName.ADVENTURE_RESET_EVENT_VIEW)
    eventUtils.event(EventName.ADVENTURE_NEW_CHAPTER)
    redraw()
  },

  /** All events that there are now. */
  read_20005() {
    const { eventArr } = Data.adventureUtils
    const events = readEvents(this)
    const changed = events.filter(event => isChanged(event, eventArr[event.position]))
    for (const event of events) {
      const before = eventArr[event.position]
      // an open panel refers to the contents that it shows
      const info = before?.id === event.id && !changed.includes(event) ? before.info : event.info
      eventArr[event.position] = { ...event, info, ani: fades(event, before) }
    }
    const isGate = this.readByte() !== 0
    if (isGate) release()
    for (const event of onBoard()) {
      const isGone = !events.some(({ position }) => position === event.position)
      if (isGone) event.delete = true
      if (isGone || isGate) event.ani = true
    }
    // the message by which the chapter began may have been lost with the line
    eventUtils.event(EventName.ADVENTURE_NEW_CHAPTER)
    redraw()
    for (const { id, info } of changed) eventUtils.event(EventName.REFRESH_ADVENTURE_EVENT, [{ id, info }])
  },

  /** A new event, perhaps in place of another one. */
  read_20006() {
    const { eventArr } = Data.adventureUtils
    const event = readEvent(this)
    eventArr[event.position] = eventArr[event.position] ? { ...event, ani: true } : event
    redraw()
    game.server.send(20019)
  },

  /** The player has closed an event. */
  read_20007() {
    const code = this.readInt()
    if (code !== GRANTED) {
      release()
      redraw()
      codeTip(code, DELETE_TIPS)
      return
    }
    const { adventureUtils } = Data
    const id = this.readString()
    for (const event of onBoard()) {
      if (event.id !== id || adventureUtils.aniSpecialEvent(adventureUtils.eventTypeToName(event.type))) continue
      event.delete = true
      eventUtils.event(EventName.ADVENTURE_DELETE_EVENT, [id])
    }
    game.server.send(20019)
  },

  /** Clears by difficulty. */
  read_20025() {
    const difficulty = this.readByte()
    Data.adventureUtils.mhCrossNumberList[difficulty] = this.readInt()
    eventUtils.event(EventName.UPDATE_MH_CROSS_PROGRESS)
  },
}

/** What the player does with an event. */
export const actions: ReaderGroup = {
  read_20008() {
    Data.adventureUtils.isActing = false
    const code = this.readInt()
    if (code === GRANTED) {
      const result = readJson<ActionResult>(this)
      if (result) takeResult(result)
      // the deck may be open, and with a free action the server tells no silver
      redraw()
      return
    }
    Control.removeWait()
    release()
    codeTip(code, ACTION_TIPS)
    if (code === NO_EVENT) Data.adventureUtils.queryRoom()
    if (code === LINEUP_DEAD) Control.showAdventureRevive()
    if (code === IN_FIGHT) game.server.send(2400, ADVENTURE_MODEL)
    // the card of a fight has forgotten its event, and gets it back
    redraw()
  },

  /** The event has another offer. */
  read_20024() {
    if (!accepted(this, REFRESH_TIPS)) return
    const id = this.readString()
    const info = readInfo(this)
    countRefresh()
    const event = onBoard().find(event => event.id === id)
    if (event) event.info = info
    eventUtils.event(EventName.REFRESH_ADVENTURE_EVENT, [{ id, info }])
  },

  /** The opponent was exchanged; the server sends the new one in another message. */
  read_20045() {
    Data.adventureUtils.isActing = false
    const code = this.readInt()
    codeTip(code, REROLL_TIPS)
    release()
    if (code === GRANTED) countRefresh()
  },
}
