/*
 * Shows the player's profile above a scrolling grid of pictures to choose from. `onAwake` fits the
 * heights to the free space and wires the buttons; `onEnable` rewinds the scroll, draws the player
 * and fills the grid. UPDATE_PLAYER_INFO redraws just the player here, as the cells listen for it
 * themselves. A cell reports a missing picture through `#tell`, which places the bubble `tips`.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { setHeadRes, setRes } from '../../data/utils/pictures'
import { type Point, pool } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { clearContainer, viewGray } from '../../framework/utils/nodes'
import { autoFontSize } from '../../framework/utils/shapes'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { scrollTo } from '../../script/lists/scrollTo'
import { Backdrop } from '../../script/popups/Backdrop'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { heads } from './heads'
import { ItemUserHead } from './ItemUserHead'

const SIGN = 'item_user_head'
const COLUMNS = 4
const TOP = 50
const NAME_SIZE = 64

/** Empty space below the profile, and within the profile below its pictures. */
const BOTTOM = 110
const EDGE = 20

/** The player: name, picture and frame, and the way to the settings. */
export class UserInfo extends scene('profile/UserInfo', { layer: 'panel_low', top: true, offy: TOP, safeArea: true }) {
  override onAwake() {
    const { bg, panel } = this
    // With 1500 free, the profile gets 1500 - 50 - 110 = 1340, and a panel at 400 within it gets
    // 1340 - 400 - 20 = 920.
    this.height = bg.height = UIAdapter.freeh() - TOP - BOTTOM
    panel.height = this.height - panel.y - EDGE
    this.tips.detach()
    this.attach(Backdrop)
    this.attach(ClickStageRemove).pauseEvent()
    this.btn_close.attach(CloseScript).initClose(this)
    this.grid.on('click', () => scrollTo(panel.scroll, panel.scroll.value + this.#hidden))
    this.btn_name.attach(BtnScript).do(() => this.#open(Control.showAppChangeName))
    this.btn_set.attach(BtnScript).do(() => this.#open(Control.showSettingPanel))
    this.attach(Hearing).to({
      // A new press takes the bubble away; if it ends as a tap on a missing picture, `#tell` adds
      // the bubble again.
      [EventName.STAGE_MOUSE_DOWN]: () => this.tips.detach(),
      [EventName.UPDATE_PLAYER_INFO]: () => this.#drawPlayer(),
    })
  }

  override onEnable() {
    this.panel.scroll.value = 0
    this.#drawPlayer()
    this.#drawHeads()
  }

  override onDisable() {
    // Otherwise the bubble would still be there when the profile opens again.
    this.tips.detach()
  }

  #open(show: () => void) {
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    show()
  }

  #drawPlayer() {
    const { headUtils, login, user } = Data
    this.visitor.visible = login.type === login.VISITOR_PLATFORM
    this.txt_visitor.text = this.visitor.visible ? Words.TIPUTILS_VISITOR_PROMPT : ''
    autoFontSize(this.txt_name, user.nickName, NAME_SIZE)
    this.txt_id.text = `ID:${user.uid}`
    setHeadRes(this.headImg, user.headUrl)
    setRes(this.headFrame, headUtils.getUrlByNumber(user.headNumber))
    viewGray(this.btn_name, user.nameChangeTime > 0)
  }

  #drawHeads() {
    const { grid } = this
    // Without this, opening the profile again would add a second set of cells.
    clearContainer(grid, SIGN)
    for (const [i, head] of heads().entries()) {
      const cell = pool.take(SIGN, () => new ItemUserHead())
      cell.show(head, (below, name) => this.#tell(below, name))
      // Counted from 0, picture 6 lands in column 6 % 4 = 2 of row 1.
      cell.x = (i % COLUMNS) * cell.width
      cell.y = Math.floor(i / COLUMNS) * cell.height
      grid.add(cell)
      // Set again for each cell; the last one lies in the lowest row, so its value remains.
      grid.height = cell.y + cell.height
    }
  }

  /** How far the picture that was tapped, the last one in the grid, reaches below the edge with its button. */
  get #hidden() {
    const { grid, panel } = this
    // The defaults serve a grid without children.
    const { height = 0, y = 0 } = grid.children.at(-1) ?? {}
    // A cell 300 high at 800, in a grid at 0 and a panel of 920 scrolled by 100, has 1100 - 920 -
    // 100 = 80 hidden. A cell in full view would give a negative number, hence the 0.
    return Math.max(0, grid.y + y + height - panel.height - panel.scroll.value)
  }

  /** Tells how to get a picture that the player lacks. */
  #tell(below: Point, name: string) {
    const { tips } = this
    const { TIPUTILS_HERO_HEAD_HAVENOT_TIPS_1: before, TIPUTILS_HERO_HEAD_HAVENOT_TIPS_2: after } = Words
    this.txt_tips.text = before + name + after
    const { x, y } = this.toLocal(below)
    tips.x = x - tips.width / 2
    // The same tap scrolls the grid up by `#hidden`. The bubble belongs to the profile and does
    // not scroll along, so it is moved up by that amount to end below the picture.
    tips.y = y - this.#hidden
    this.add(tips)
  }
}
