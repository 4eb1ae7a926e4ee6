/*
 * Draws a badge with two pictures and a count, and opens a tip with the full wording on a press.
 * The data setter keeps the badge, which the press later reads to build its text.
 */
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { CustomUnlock } from '../../../script/locks/CustomUnlock'
import type { DrawBadge } from '../../CustomBuff'
import { IconTip } from './IconTip'

/** Number of cards dealt in this round, and its limit. */
export class ItemDrawBuff extends row('fight/item/ItemDrawBuff') {
  #badge?: DrawBadge
  readonly #tip = new IconTip(this, this.self_bg, this.self_txt, this.self_h)

  override onAwake() {
    this.attach(BtnScript).do(() => this.lookCard())
  }

  override onDisable() {
    this.#tip.close()
  }

  /**
   * An undefined badge changes nothing, so the last one stays on view. With values 3 and 10 the
   * label reads "3/10".
   */
  override set dataSource(badge: DrawBadge | undefined) {
    if (!badge) return
    this.#badge = badge
    setRes(this.bg, badge.bg)
    setRes(this.icon, badge.icon)
    this.txt_overlying.text = `${badge.pre_value}/${badge.tail_value}`
  }

  lookCard() {
    // Before the first badge there is no text to open.
    if (!this.#badge) return
    const { pre, pre_value, tail, tail_value } = this.#badge
    this.#tip.open(`${pre}${pre_value}，${tail}${tail_value}`)
  }

  /** Lets the icon burst if the limit has changed. */
  effectHandler(isShown = false) {
    const burst = this.icon.component(CustomUnlock) ?? this.icon.attach(CustomUnlock)
    if (isShown) burst.unlock()
  }
}
