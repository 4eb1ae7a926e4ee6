/*
 * Shows which trainings the run has taken and how often. The panel folds the flat list of ids in
 * `Data.adventureUtils` into pairs of id and count, and the rows turn such a pair into text with
 * the help of the training table. It draws when it is enabled and again when the run is updated.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { AppInterface } from '../../platform/AppInterface'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { emptyLine } from './emptyLine'

/** A training, and how often it was taken. */
type Entry = [id: number, count: number]

/** The trainings of the run. */
export class AdventureTrainRecordPanel extends scene('run/AdventureTrainRecordPanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.frame.title.label = Words.TIPUTILS_TITLE_XLRECORD
    this.attach(ClickStageRemove)
    // a training that was just taken may come only now
    this.attach(Hearing).to({ [EventName.UPDATE_ADVENTURE_INFO]: () => this.#draw() })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    const { trainArr } = Data.adventureUtils
    const counts = new Map<number, number>()
    // A training taken twice stands in the list twice: 3, 5, 3 gives 3 a count of 2 and 5 a count
    // of 1.
    for (const id of trainArr) counts.set(id, (counts.get(id) ?? 0) + 1)
    // A Map keeps the order of first insertion, so without the sort the rows would follow the
    // order of taking.
    this.list.array = [...counts].sort(([one], [other]) => one - other)
    this.txt_none.text = emptyLine(trainArr, Words.TIPUTILS_TITLE_XLRECORD)
  }
}

export class ItemAdventureTrainRecord extends row('run/ItemAdventureTrainRecord') {
  override set dataSource(entry: Entry | undefined) {
    if (!entry) return
    const [id, count] = entry
    const training = Data.adventureUtils.excal_train[id]
    if (!training) {
      // An id that the table lacks is reported, and the row keeps its former texts.
      AppInterface.warn(`训练记录数据错误：${JSON.stringify({ id, count })}`)
      return
    }
    this.txt_des.text = training.trainName + training.trainReq
    this.txt_num.text = count + Words.TIPUTILS_TEXT_TRAIN_TIME
  }
}
