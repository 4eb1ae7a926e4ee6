import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { secondsUntil } from '../../framework/utils/times'
import { accepted, type ReaderGroup } from '../../net'

const DAY = 24 * 60 * 60

/** The boxes that matches bring. */
export const winBoxes: ReaderGroup = {
  /** What lies in the slots. Boxes unlock one after the other: only the next one counts down, the others wait. */
  read_6301() {
    const { winBox } = Data
    winBox.init()
    this.readList(this.readByte(), () => {
      const end = this.readLong()
      const slot = winBox.getBox(this.readByte())
      const type = this.readByte()
      const left = secondsUntil(end)
      if (slot) Object.assign(slot, { have: true, type, opened: end > 0, unlockTime: left, unlockCom: left === 0 })
    })
    const counting = winBox.list.filter(slot => slot.unlockTime > 0)
    const next = Math.min(DAY, ...counting.map(slot => slot.unlockTime))
    for (const slot of counting) if (slot.unlockTime > next) Object.assign(slot, { unlockTime: 0, opened: false })
    winBox.videoTime = this.readByte()
    winBox.start()
    eventUtils.event(EventName.UPDATE_WINBOX)
  },
  /** A win box was thrown away. */
  read_6305() {
    if (!accepted(this)) return
    Control.hideWinBoxPanel()
    game.server.send(6301)
  },
}
