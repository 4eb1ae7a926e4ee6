/*
 * Congratulates in one of two ways, chosen by the type that addParam receives: a winning streak
 * written in picture digits, or a new tier with its name and icon. The streak's text is created
 * once and added to its container on awaking; addParam then only changes its characters and
 * switches between the two parts.
 */
import { starTransformRank } from '../../data/proxy/ranks'
import type { TierMilestone, WinMilestone } from '../../data/records/ShowTimeUtils'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { ImageFont } from '../../script/texts/ImageFont'

/**
 * The type alone decides which part is visible. Without data that part keeps its former content.
 */
type Shown = { type: 'win'; data?: WinMilestone } | { type: 'level'; data?: TierMilestone }

/** The digits, and the word that follows them. */
const PICTURES = Object.fromEntries([
  ...Array.from({ length: 10 }, (_, digit) => [digit, `showTime/${digit}.png`]),
  ['s', 'showTime/tt_ls.png'],
])

/** Congratulates on a new rank tier or a winning streak. */
export class ShowTimePanel extends scene('seasons/ShowTimePanel', { layer: 'panel_dark', ani: 2 }) {
  readonly #streak = new ImageFont(PICTURES, 'center', 'center', -40)

  override onAwake() {
    this.#streak.x = Math.floor(this.width / 2)
    this.#streak.y = 185
    this.number_c.add(this.#streak)
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove).showTips(this.win_c)
  }

  override addParam({ type, data }: Shown) {
    this.win_c.visible = type === 'win'
    this.level_c.visible = type === 'level'
    this.uplv.visible = false
    if (type === 'win') {
      // A streak of 12 becomes "12s": two digit pictures, then the picture of the word under the
      // key s.
      if (data) this.#streak.text = `${data.winNumber}s`
    } else if (data) {
      // Only the part before the first underscore names the icon, so ranks that share it share an
      // icon.
      const [tier] = starTransformRank(data.star).url.split('_')
      this.txt_level.text = data.name
      setRes(this.lv_icon, `rank_icon/${tier}.png`)
    }
  }
}
