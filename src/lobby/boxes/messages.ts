import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import type { DrawnThing } from '../../data/player'
import { amountOf } from '../../data/prices'
import { calcuCurrency } from '../../data/proxy/currency'
import type { WinBoxSlot } from '../../data/records/WinBoxData'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { serverTime } from '../../framework/utils/times'
import { accepted, askUntilAnswered, type MsgRead, type ReaderGroup, refusalTip } from '../../net'
import { GRANTED } from '../../net/reply'

const DAY = 24 * 60 * 60

const NO_BOX = -1

/** Puts a box into a slot. Gives the seconds until it is unlocked, or less than 0 if that lies in the past. */
function fill(slot: WinBoxSlot | undefined, end: number): number {
  const left = end && Math.ceil((end - serverTime()) / 1000)
  if (slot) Object.assign(slot, { have: true, opened: end > 0, unlockTime: Math.max(left, 0), unlockCom: left <= 0 })
  return left
}

/** A reward, and the currency that was given instead, if there was one. */
function readContent(message: MsgRead): DrawnThing | undefined {
  const reward = amountOf(message.readString())
  const instead = amountOf(message.readString())
  if (!reward) return
  const content = { id: reward.id, num: reward.number }
  return instead ? { ...content, c_id: instead.id, c_num: instead.number } : content
}

/** Cards, blessings, pacts, runes and tickets are shown large. */
function isLarge({ id }: DrawnThing) {
  const { adventureUtils, cardDataArr, runeData } = Data
  const tables = [cardDataArr, adventureUtils.excal_bless, adventureUtils.excal_demon, runeData.excal_data]
  return int(id) === CurrencyTypes.US || tables.some(table => table[id])
}

/** Asks what there is. A refusal means that a box is not what it seems, perhaps since the phone's clock was changed. */
const readAnew = () => void game.server.send(6301)

/** Asks to open an unlocked box. */
export function openWinBox(position: number) {
  askUntilAnswered([6303, position], { isOwed: () => Data.winBox.getBox(position)?.have === true })
}

/** The boxes that matches bring. */
export const winBoxes: ReaderGroup = {
  /** The boxes in the slots. They unlock one after the other: only the next one counts down, the others wait. */
  read_6301() {
    const { winBox } = Data
    let next = DAY
    winBox.init()
    this.readList(this.readByte(), () => {
      const end = this.readLong()
      const slot = winBox.getBox(this.readByte())
      const left = fill(slot, end)
      const type = this.readByte()
      if (slot) slot.type = type
      if (left > 0) next = Math.min(next, left)
    })
    for (const slot of winBox.list) {
      if (slot.unlockTime > 0 && slot.unlockTime !== next) Object.assign(slot, { unlockTime: 0, opened: false })
    }
    winBox.videoTime = this.readByte()
    winBox.start()
    eventUtils.event(EventName.UPDATE_WINBOX)
  },
  /** A box begins to unlock. */
  read_6302() {
    if (!accepted(this, 6302)) return
    const { winBox } = Data
    fill(winBox.getBox(this.readByte()), this.readLong())
    winBox.start()
    Control.hideWinBoxPanel()
  },
  /** A box was opened. The panel that shows its contents credits them. */
  read_6303() {
    Control.removeWait()
    const code = this.readInt()
    refusalTip(6303, code)
    // the box was opened before, but the answer was lost with the line
    if (code === NO_BOX) Control.hideWinBoxPanel()
    if (code !== GRANTED) return readAnew()
    const { winBox } = Data
    const position = this.readByte()
    const type = winBox.getBox(position)?.type ?? 1
    winBox.getBoxReward(position)
    if (!winBox.getUnlocking(-1)) game.server.send(6301)
    const contents = this.readList(this.readByte(), () => readContent(this)).filter(content => content !== undefined)
    winBox.openResult = {
      position,
      type,
      card: contents.filter(isLarge),
      res: contents.filter(content => !isLarge(content)),
    }
    Control.showOpenWinBoxAni()
  },
  /** A video has unlocked a box. */
  read_6304() {
    const { winBox } = Data
    if (!accepted(this, 6304)) return readAnew()
    winBox.videoTime = Math.max(winBox.videoTime - 1, 0)
    openWinBox(this.readByte())
  },
  /** A currency has unlocked a box. */
  read_6306() {
    if (!accepted(this, { '-3': 'TIPUTILS_COMMON_LACK_XZ' })) return readAnew()
    const position = this.readByte()
    calcuCurrency(Data.winBox.boxUnlockMoneyType, -this.readInt())
    eventUtils.event(EventName.SYNC_RES)
    openWinBox(position)
  },
  /** A win box was thrown away. */
  read_6305() {
    if (!accepted(this)) return
    Control.hideWinBoxPanel()
    game.server.send(6301)
  },
}
