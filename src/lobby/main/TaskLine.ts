/*
 * Writes the daily challenge into the main scene's nodes, with its title, its description and the
 * signs that its reward can be claimed. The description is a rich text of its own, laid over the
 * scene's plain text field so that it can hold two colours. `draw` reads the current task afresh
 * at each call and leaves the vertical centring to the end of the frame.
 */
import { Data } from '../../data/Data'
import { type Members, RichText, timers } from '../../engine'
import { clearScript } from '../../framework/utils/nodes'
import { htmlCustomTxt } from '../../framework/utils/richText'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { beckon } from './Beckon'
import { lightUp } from './lightUp'

const CLAIMABLE = 1

const INK = '#2f303b'
const RED = '#f30000'

/** The challenge of the day. */
export class TaskLine {
  /** Description of the challenge, and in red how many players have finished it. */
  readonly #content = new RichText()
  readonly #view: Members<'main/MainScene'>

  constructor(view: Members<'main/MainScene'>) {
    this.#view = view
    const { btn_task, txt_task_content } = view
    // The field stays empty and serves only as a measure: the rich text takes its position and
    // width from it.
    txt_task_content.text = ''
    this.#content.x = txt_task_content.x
    this.#content.leading = 3
    btn_task.add(this.#content)
    view.taskAni.stop(0)
  }

  draw() {
    const { task } = Data
    const current = task.doTask()
    // Undefined both when there is no current task and when the list does not know its id; the
    // button is then hidden and the texts are emptied.
    const row = current && task.list[current.tid]
    const { txt_task_title, txt_task_content, taskAni, btn_task, taskReadyAni } = this.#view
    btn_task.visible = row !== undefined
    txt_task_title.text = row ? (task.lvName(row.lv) ?? '') : ''
    const { width } = txt_task_content
    const style = { align: 'center', valign: 'top', fontSize: 34, width, height: 'auto', color: INK } as const
    if (row) {
      const players = `（${task.getComPlayer(current.tid)}）`
      htmlCustomTxt(this.#content, style, row.des, { color: INK }, players, { color: RED })
    } else this.#content.setRuns([])
    const isClaimable = current?.task_state === CLAIMABLE
    // Any state above 0 lights the task up, but only state 1 also beckons and carries the dot. In
    // state 2 it is lit without either.
    lightUp(taskAni, current !== undefined && current.task_state > 0)
    beckon(btn_task, taskReadyAni, isClaimable)
    clearScript(btn_task, Img_Origin)
    if (isClaimable) btn_task.attach(Img_Origin).position(-40, -8)
    timers.atFrameEnd(this, this.#centre)
  }

  /**
   * Halves the space left over: a field at 10 that is 100 high, with a text 60 high, puts the text
   * at 30. A text taller than the field sticks out equally above and below.
   */
  #centre() {
    const { y, height } = this.#view.txt_task_content
    this.#content.y = y + (height - this.#content.height) / 2
  }
}
