/*
 * Shows the time and title of one headline and counts a like on its entry when LAUD_EVENT names
 * it.
 */
import type { NewsEntry } from '../../data/records/News'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { localTime } from '../../framework/utils/times'
import { Hearing } from '../../script/Hearing'

/** A headline. */
export class ItemNews extends row('news/ItemNews') {
  #entry?: NewsEntry

  override onAwake() {
    this.attach(Hearing).to({ [EventName.LAUD_EVENT]: headline => this.#like(headline) })
  }

  override get dataSource() {
    return this.#entry
  }
  override set dataSource(entry: NewsEntry | undefined) {
    // Undefined is ignored, so the row keeps its last entry.
    if (!entry) return
    this.#entry = entry
    this.txt_time.text = localTime(entry.time)
    this.txt_title.text = entry.title
  }

  #like(headline: number) {
    const entry = this.#entry
    if (entry?.eId !== headline) return
    entry.lauded = 1
    // Headlines of the world are read without `laudTime`, so their count starts from 0 here.
    entry.laudTime = (entry.laudTime ?? 0) + 1
    this.dataSource = entry
  }
}
