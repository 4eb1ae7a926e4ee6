import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { DisplayNode, Label, Picture } from '../../engine'
import { safeArea } from '../../framework/BaseScene'
import { game } from '../../framework/game'

/** Gap before the button that buys tickets. */
const BUTTON_GAP = 20

/** A line about the player's universal tickets, as adventure panels have it. */
interface TicketLine {
  /** Container of the line. */
  c_us: DisplayNode
  txt_explain: Label
  icon: Picture
  txt_us: Label
  /** Its x and y are those of its middle. */
  btn_buy: DisplayNode
}

/** Sizes that screens share, in design units, and what is laid out alike in several of them. */
export const UIAdapter = {
  /** Space kept free below lists of full height. */
  bottomSize: 100,
  /** Height of the lobby's bar of tabs. */
  mainBottomSize: 235,
  /** Top of the lobby's columns of icons. */
  iconTopSize: 500,

  /** Width and height of the screen in design units. */
  getw: () => game.width / game.scale,
  geth: () => game.height / game.scale,
  /** Height that the device's top inset leaves to a scene. */
  freeh: () => (game.height - safeArea.height) / game.scale,

  /** Shows the player's tickets beside a price in tickets, and a button that buys more when they don't suffice. */
  uiUs({ btn_buy, c_us, icon, txt_explain, txt_us }: TicketLine, parent: DisplayNode, cost: number, gap?: number) {
    txt_explain.text = Words.TIPUTILS_TEXT_YYWNQ
    icon.x = txt_explain.x + txt_explain.width
    txt_us.x = icon.x + icon.width * icon.scaleX
    txt_us.text = `：${Data.user.us}`
    c_us.width = txt_us.x + txt_us.width
    c_us.visible = cost > 0
    btn_buy.visible = cost > 0 && Data.user.us < cost
    if (btn_buy.visible) {
      btn_buy.x = c_us.width + btn_buy.width / 2 + (gap !== undefined && gap >= 0 ? gap : BUTTON_GAP)
      btn_buy.y = txt_us.y + txt_us.height / 2
      c_us.width = btn_buy.x + btn_buy.width / 2
    }
    c_us.x = Math.floor((parent.width - c_us.width) / 2)
  },

  /** Cuts a text that is longer than `most` characters after the first `kept`. */
  textOmit: (text: string, most: number, kept: number, end = '...') =>
    text.length <= most ? text : text.slice(0, kept) + end,
}
