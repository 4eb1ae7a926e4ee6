/*
 * Draws the chapter's name, its marker and its progress anew whenever the run, an event or the
 * chapter changes. `#isFull` outlasts ordinary redraws, so a full bar stays full until a new
 * chapter begins or the view is disabled.
 */
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { CommonProgress } from '../../script/CommonProgress'
import { Hearing } from '../../script/Hearing'

/** The chapter, and how much of it is done. */
export class AdventureTitleIcon extends scene('events/AdventureTitleIcon', {
  layer: 'icon',
  top: true,
  centerx: true,
  safeArea: true,
}) {
  /** The way to the next chapter is open. */
  #isFull = false

  override onAwake() {
    this.attach(Hearing).to({
      [EventName.UPDATE_ADVENTURE_INFO]: () => this.#draw(),
      [EventName.ADVENTURE_DELETE_EVENT]: () => this.#draw(),
      [EventName.ADVENTURE_NEW_CHAPTER]: () => this.#draw(false),
      [EventName.ADVENTURE_PROGRESS_FULL]: () => this.#draw(true),
    })
  }

  override onEnable() {
    this.#draw()
  }

  override onDisable() {
    this.#isFull = false
  }

  /**
   * Without an argument, the remembered state is kept; only the two chapter events pass a new one.
   */
  #draw(isFull = this.#isFull) {
    const { chapterIndex, eventAllNumber: all, eventNumber: left, excal_chapter } = Data.adventureUtils
    this.#isFull = isFull
    this.txt_title.text = excal_chapter[chapterIndex]?.className ?? ''
    // Chapters count from 1 and markers from 0: chapter 3 lights marker 2, while 0 and 1 both
    // light marker 0.
    const present = Math.max(chapterIndex - 1, 0)
    for (const [index, marker] of [this.index0, this.index1, this.index2].entries()) {
      setRes(marker, index === present ? 'adventure_scene/img_dqg.png' : '')
    }
    // With 3 of 10 events left, 0.7 is done. A total of 0 gives 0 instead of a division by zero,
    // and more events left than the total also gives 0.
    const done = isFull ? 1 : all ? Math.max((all - left) / all, 0) : 0
    this.bar.component(CommonProgress)?.setProgress(done)
    this.txt_pro.text = `${Math.floor(done * 100)}%`
  }
}
