/*
 * Shows a text line and a bar that is uncovered from the left as loading proceeds. While the
 * screen is enabled it listens to the progress event, and onProgress widens the clip object that
 * the bar was given once.
 */
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { eventUtils } from '../../framework/events'
import { loadUtils } from '../../framework/loadUtils'

/** The loading screen: one line that tells what is going on, and a bar that follows whatever is being loaded. */
export class Loading extends scene('account/Loading', { bottom: true }) {
  readonly #clipped = { x: 0, y: 0, width: 0, height: this.bar_c.height }

  override onAwake() {
    this.bar_c.clip = this.#clipped
  }

  override onEnable() {
    this.tip(Words.TIPUTILS_LOADING_RES)
    this.loadAni.play(0, true)
    eventUtils.on(loadUtils.onProgress, this, this.onProgress)
  }

  override onDisable() {
    this.loadAni.stop()
    eventUtils.off(loadUtils.onProgress, this, this.onProgress)
  }

  override addParam(tips?: string) {
    this.txt_progress.text = ''
    this.tip(tips)
  }

  onProgress(progress: number) {
    // Progress above 1 counts as 1. With a bar 600 wide, 0.5 uncovers 300 and 1.2 uncovers 600.
    this.#clipped.width = this.bar_c.width * Math.min(progress, 1)
    this.aniT.x = this.bar_c.x + this.#clipped.width
  }

  tip(tips?: string) {
    // An omitted or empty tip leaves the former line standing.
    if (tips) this.txt_loadTips.text = LanguageUtils.fylabels(tips)
  }
}
