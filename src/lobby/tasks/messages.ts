import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { receive } from '../../data/proxy/bag'
import { guideChange } from '../../data/proxy/rects'
import type { Picture } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, codeTip, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'
import type { TaskPanel } from './TaskPanel'

export const CLAIMABLE = 1
export const CLAIMED = 2

/** Credits the reward of a challenge. It flies out of the panel, if that is still open. */
function give(taskId: number) {
  const { list, withExtra } = Data.task
  const row = list[taskId]
  if (!row) return
  const { extra_id, extra_num, r_id, r_num } = row
  const from = sceneLayer.shown<TaskPanel>('TaskPanel', taskId)?.main
  if (receive(r_id, r_num, from) && Data.prop[r_id]) {
    Control.showGetProp('', r_id, r_num)
    const picture = from?.child('prop') as Picture | undefined
    if (picture) eventUtils.event(EventName.GET_PROP_TO_BAG_EFFECT, [picture, guideChange(picture)])
  }
  if (!withExtra) return
  umaSendEvent('reward2')
  if (!extra_id) return
  if (receive(extra_id, extra_num, from) && Data.prop[extra_id]) Control.showGetProp('', extra_id, extra_num)
}

/** The daily challenges. */
export const tasks: ReaderGroup = {
  /** The day's challenges. */
  read_2500() {
    const { task } = Data
    const players = task.getComPlayers()
    const told = this.readList(this.readByte(), () => {
      const tid = this.readInt()
      const state = this.readByte()
      const progress = this.readInt()
      const max = this.readInt()
      const lv = task.list[tid]?.lv ?? 1
      return {
        tid,
        task_state: state !== CLAIMED && progress >= max ? CLAIMABLE : state,
        task_progress: Math.min(progress, max),
        task_max: max,
        isRefreshed: this.readByte(),
        lv,
        comPlayer: players[lv] ?? 0,
      }
    })
    // what came with a later release can be neither shown nor claimed
    task.task_data = told.filter(({ tid }) => task.list[tid]).sort((a, b) => a.lv - b.lv)
    if (task.task_data.some(entry => entry.task_progress === entry.task_max)) eventUtils.event(EventName.UPDATE_ORIGIN)
    task.lookComplayer()
    eventUtils.event(EventName.UPADTE_TASK)
  },

  /** How many players have finished a level today. */
  read_2520() {
    if (this.readInt() < 0) return
    const level = this.readInt()
    const count = this.readInt()
    for (const entry of Data.task.task_data) if (entry.lv === level) entry.comPlayer = count
    eventUtils.event(EventName.UPADTE_TASK)
  },

  /** The challenge that is being worked on. */
  read_2011() {
    Data.task.task_id = this.readInt()
    Data.task.task_progress = this.readInt()
    Data.task.task_state = this.readInt()
    eventUtils.event(EventName.UPADTE_TASK)
  },
  /** The reward of a challenge was claimed. */
  read_2510() {
    if (!accepted(this, { '-1': 'TIPUTILS_COMMON_GET_FAIL' })) return
    const { task } = Data
    task.lookComplayer()
    const taskId = this.readInt()
    const entry = task.task_data.find(({ tid }) => tid === taskId)
    if (entry?.task_state === CLAIMED) return
    if (entry) entry.task_state = CLAIMED
    give(taskId)
    eventUtils.event(EventName.GET_TASK_REWARD, [1])
  },
  /** An older form of the answer to a claimed reward. */
  read_2012() {
    Control.removeWait()
    const code = this.readInt()
    codeTip(code, { '-1': 'TIPUTILS_COMMON_GET_FAIL' })
    eventUtils.event(EventName.GET_TASK_REWARD, [code])
  },
  /** A challenge was exchanged for another one. */
  read_2540() {
    accepted(this, { '-1': 'TIPUTILS_YJSXGGRW', '-2': 'TIPUTILS_GRWYWC' })
  },
}
