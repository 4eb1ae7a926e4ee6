/*
 * Shows one challenge and offers what its state allows: exchanging an open one, or opening the
 * reward panel for a claimable one. Assigning `dataSource` stores the task and redraws everything
 * from it. The click handlers are attached once and read the stored task at the click, so they act
 * on whatever the row shows by then.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { TaskEntry } from '../../data/records/Task'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { clearScript } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnCrossScript, BtnScript } from '../../script/buttons/BtnScript'
import { CommonProgress } from '../../script/CommonProgress'
import { GoodsPicture } from '../../script/gains/GoodsPicture'

const [OPEN, CLAIMABLE, CLAIMED] = [0, 1, 2]

/** A challenge. Once a day it can be exchanged for another one. */
export class ItemTask extends row('tasks/ItemTask') {
  readonly #picture = this.p.attach(GoodsPicture)
  #task?: TaskEntry

  override onAwake() {
    this.txt_reward.text = `${Words.TIPUTILS_TEXT_JL}：`
    this.com_sign.label = Words.TIPUTILS_BTN_LQ
    this.c.attach(BtnCrossScript).do(() => {
      if (this.#task?.task_state === CLAIMABLE) Control.showTaskPanel(this.#task.tid)
    })
    this.btn_refresh.attach(BtnScript).do(() => Control.tips(Words.TIPUTILS_TASK_REFRESH, () => this.#refresh()))
  }

  /**
   * An undefined task changes nothing: the row keeps its old content and the task its buttons act
   * on.
   */
  override set dataSource(task: TaskEntry | undefined) {
    if (!task) return
    this.#task = task
    const { isRefreshed, lv, task_max, task_progress, task_state, tid } = task
    const { des = '', r_id = 0, r_num = 0 } = Data.task.list[tid] ?? {}
    this.txt_lv.text = Data.task.lvName(lv) ?? ''
    this.txt_com.text = Data.task.getComPlayer(tid) ?? ''
    this.txt_des.text = des
    this.txt_progress.text = `${task_progress}/${task_max}`
    // A goal of 0 would divide 0 by 0, so such a challenge gets an empty bar, even when it is
    // claimable.
    this.bar.component(CommonProgress)?.setProgress(task_max ? task_progress / task_max : 0)
    this.#picture.show(r_id)
    this.txt_num.text = `×${r_num}`

    setRes(this.bg, task_state === OPEN ? 'task/bg_rwwwc.png' : 'task/bg_rwywc.png')
    this.com_sign.visible = task_state === CLAIMABLE
    this.com.visible = task_state === CLAIMED
    this.btn_refresh.visible = task_state === OPEN && !isRefreshed
    // The same row is drawn again and again, so the old script has to go first; otherwise it would
    // outlive the claim.
    clearScript(this, Img_Origin)
    if (task_state === CLAIMABLE) this.attach(Img_Origin).position(-46, 5)
  }

  #refresh() {
    if (!this.#task) return
    Control.wait()
    // The request names the level of the challenge, not its id.
    game.server.send(2540, this.#task.lv)
  }
}
