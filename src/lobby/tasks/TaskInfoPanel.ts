/*
 * Lists the challenges held in `Data.task` and keeps no copy of them. The message readers change
 * that data first and then fire the event on which the list is drawn again.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** The day's challenges, the easiest first. */
export class TaskInfoPanel extends scene('tasks/TaskInfoPanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.attach(ClickStageRemove).showTips()
    this.attach(Hearing).to({ [EventName.UPADTE_TASK]: () => this.#draw() })
    this.frame.btn_close.visible = false
    this.frame.title.label = Words.TIPUTILS_TITLE_MRTZ
    this.txt_explain.text = Words.TIPUTILS_TEXT_TZRWMR0DCZ
  }

  override onEnable() {
    Data.task.lookComplayer()
    // Draws what is already known at once, without waiting for the next message.
    this.#draw()
  }

  #draw() {
    this.list.array = Data.task.task_data
  }
}
