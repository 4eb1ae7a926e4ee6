/*
 * Shows one win box with its time, price and possible contents, and offers to open it, unlock it
 * early or throw it away. The panel keeps a reference to the slot; timer ticks and box updates
 * lead through `#tick` to `#draw`, which derives the whole picture from that slot and
 * `Data.winBox`. The buttons change nothing themselves: they send requests with the position of
 * the box.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { getButtonResSkin, getResSkin, getVideoSkin } from '../../../data/proxy/currencyFaces'
import type { WinBoxReward, WinBoxSlot } from '../../../data/records/WinBoxData'
import { setRes } from '../../../data/utils/pictures'
import { pool } from '../../../engine'
import { row, scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { clearContainer, viewGray } from '../../../framework/utils/nodes'
import { numberToJsTime } from '../../../framework/utils/times'
import { askUntilAnswered } from '../../../net'
import { umaSendEvent } from '../../../platform/MiniInterface'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { ButtonUtils } from '../../../script/buttons/ButtonUtils'
import { VideoScript } from '../../../script/buttons/VideoScript'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import { openWinBox } from '../messages'
import { looksOf } from './looks'

/**
 * Key of the reward cells in the pool. Clearing the list and taking cells for it must use the same
 * one.
 */
const SIGN = 'winbox_reward'
const BY_VIDEO = 1
const COLUMNS = 3
const GAP = 10
/** Space between the list, the buttons and the lower edge. */
const SPACE = 20
/** Where the list begins below the time, and where it begins if no time is shown. */
const LIST_Y = 366
const READY_LIST_Y = 290

const WAITING = { clock: 'winBox_panel/ic_time1.png', color: '#ea6936' }
const UNLOCKING = { clock: 'winBox_panel/ic_time2.png', color: '#35beea' }

/** One of the boxes that matches bring: how long it stays locked, what may be in it, and the ways to open it. */
export class WinBoxPanel extends scene('boxes/WinBoxPanel', { layer: 'panel_dark', readAgain: 'closes' }) {
  /**
   * The object itself, not a copy: `#tick` marks it as ready, and changes made to it elsewhere
   * show up at the next redraw.
   */
  #slot?: WinBoxSlot

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_open.attach(BtnScript).do(() => openWinBox(this.#slot?.position ?? 0))
    this.btn_cost.attach(BtnScript).do(() => ask(this.#slot, 6306))
    this.btn_delete.attach(BtnScript).do(() => Control.tips(Words.TIPUTILS_WINBOX_DELETE, () => ask(this.#slot, 6305)))
    this.btn_u_video.attach(VideoScript).video(
      () => {
        // The slot is fixed at this moment, so a repeated request still names the box the video
        // was watched for, even if the panel shows another one by then. Nothing is owed any more
        // once the box is gone or unlocked.
        const slot = this.#slot
        const isOwed = () => slot?.have === true && !slot.unlockCom
        askUntilAnswered([6304, BY_VIDEO, slot?.position ?? 0], { isOwed })
        umaSendEvent('reward3')
      },
      () => this.#hasVideos(),
    )
    this.attach(Hearing).to({
      [EventName.TIMER_NUMBER_CHANGE_EVENT]: () => this.#tick(),
      [EventName.UPDATE_WINBOX]: () => this.#tick(),
    })
  }

  override addParam(slot?: WinBoxSlot) {
    this.#slot = slot
    this.#draw()
  }

  /**
   * Rewinds to frame 0, which `#draw` takes as the sign that the animation is not running and may
   * be started.
   */
  override onDisable() {
    this.hop.stop(0)
  }

  /**
   * Tells whether a video is left for today, and shows a tip if not.
   */
  #hasVideos() {
    if (Data.winBox.videoTime > 0) return true
    Control.sTips(Words.TIPUTILS_SPKQCSBZ)
    return false
  }

  /**
   * A box whose unlocking has begun becomes ready when its seconds reach 0, without waiting for
   * the server. A box that has not begun also has 0 seconds, which is why `opened` is checked too.
   * For an emptied slot the panel stays as it is.
   */
  #tick() {
    const slot = this.#slot
    if (!slot?.have) return
    if (slot.opened && !slot.unlockTime) slot.unlockCom = true
    this.#draw()
  }

  #draw() {
    const { beams, btn_cost, btn_open, btn_u_video, gold, hop, icon_name, t_c, title } = this
    const { position = 0, type, unlockCom = false } = this.#slot ?? {}
    const looks = looksOf(type)
    setRes(title, looks.closed)
    setRes(icon_name, looks.name)
    // A ready box shows the open button and hides the time, the price and the video button; a
    // locked one does the opposite.
    gold.visible = btn_open.visible = unlockCom
    beams.visible = btn_cost.visible = btn_u_video.visible = t_c.visible = !unlockCom
    // The panel is redrawn with every tick, so the animation is started from frame 0 alone;
    // otherwise each redraw would throw it back to its beginning.
    if (unlockCom && !hop.frame) hop.play(0, true)

    const { winBox } = Data
    const cost = winBox.getUnlockCost(position)
    btn_open.label = Words.TIPUTILS_BTN_LJKQ
    ButtonUtils.multipContent(btn_u_video, Words.TIPUTILS_BTN_LJKQ, getVideoSkin())
    ButtonUtils.multipContent(btn_cost, Words.TIPUTILS_BTN_LJKQ, getButtonResSkin(winBox.boxUnlockMoneyType), cost)
    this.#drawTime()
    this.#drawVideos()
    this.#showList()
  }

  /** Only one box counts down at a time; the others wait for it. */
  #drawTime() {
    const { clock, t_c, txt_needTime, txt_yellow_name } = this
    const { winBox } = Data
    const { position = 0, type = 1, unlockTime = 0 } = this.#slot ?? {}
    // Time left is not enough: if `getUnlocking` finds another box at work, this one is shown as
    // waiting, with the full time of its kind instead of its own remaining time.
    const isUnlocking = unlockTime > 0 && !winBox.getUnlocking(position)
    const look = isUnlocking ? UNLOCKING : WAITING
    setRes(clock, look.clock)
    txt_yellow_name.text = isUnlocking ? Words.TIPUTILS_TEXT_JSZ : Words.TIPUTILS_TEXT_DDJS
    txt_needTime.color = look.color
    txt_needTime.text = isUnlocking
      ? numberToJsTime(unlockTime, 2, Words.TIPUTILS_TEXT_XS, Words.TIPUTILS_TEXT_F)
      : winBox.getUnlockTimeByType(type) + Words.TIPUTILS_TEXT_XS
    // Centres the three parts as one line, after their texts are set, since the widths depend on
    // them. Starting the sum at `-GAP` leaves out the gap after the last part: widths 30, 100 and
    // 120 make 270, so in a container 500 wide they stand at 115, 155 and 265.
    const line = [clock, txt_yellow_name, txt_needTime]
    let x = (t_c.width - line.reduce((sum, { width }) => sum + width + GAP, -GAP)) / 2
    for (const node of line) {
      node.x = x
      x += node.width + GAP
    }
  }

  #drawVideos() {
    const { videoTime } = Data.winBox
    const left = Words.TIPUTILS_TEXT_SURPS_1 + videoTime + Words.TIPUTILS_TEXT_SURPS_3
    // A ready box needs no video, so the count of remaining ones is left blank.
    this.txt_video_time.text = this.#slot?.unlockCom ? '' : left
    viewGray(this.btn_u_video, !videoTime)
  }

  get #rewards(): WinBoxReward[] {
    const { adventureReward, crazyReward, loseReward, winReward } = Data.winBox
    // Kinds count from 1, hence the empty list at index 0, which also serves a panel without a
    // slot. An unknown kind gets an empty list as well.
    return [[], winReward, loseReward, adventureReward, crazyReward][this.#slot?.type ?? 0] ?? []
  }

  /** Shows what may be in the box, each line centred, and fits the height of the panel to it. */
  #showList() {
    const { bg, btn_c, btn_open, panel, txt_video_time } = this
    const rewards = this.#rewards
    clearContainer(panel, SIGN)
    panel.y = btn_open.visible ? READY_LIST_Y : LIST_Y
    // The height starts from 0 so that a box without rewards takes no room; each cell then
    // stretches it to its own lower edge.
    panel.height = 0
    rewards.forEach((reward, i) => {
      const cell = panel.add(pool.take(SIGN, () => new ItemWinBoxReward()))
      const line = Math.floor(i / COLUMNS)
      // The last line may be shorter and is centred by its own count. With a panel 600 wide and
      // cells of 180, three cells stand at 20, 210 and 400; a fourth is alone in the second line,
      // at 210.
      const inLine = Math.min(rewards.length - line * COLUMNS, COLUMNS)
      const start = (panel.width - inLine * cell.width - (inLine - 1) * GAP) / 2
      cell.dataSource = reward
      cell.x = start + (i % COLUMNS) * (cell.width + GAP)
      cell.y = line * (cell.height + GAP)
      panel.height = cell.y + cell.height
    })
    btn_c.y = panel.y + panel.height + SPACE
    // The lowest element differs by state: the open button for a ready box, the video count for a
    // locked one. Its place is measured inside `btn_c`, so that container's own y is added.
    const lowest = btn_open.visible ? btn_open : txt_video_time
    this.height = bg.height = btn_c.y + lowest.bounds().y + lowest.height + SPACE * 2
    // Placed anew last, because the height has just changed.
    this.relocation()
  }
}

/**
 * Blocks the screen with the waiting sign first and then sends the position; without a slot that
 * is 0.
 */
function ask(slot: WinBoxSlot | undefined, message: 6305 | 6306) {
  Control.wait()
  game.server.send(message, slot?.position ?? 0)
}

/** Something that may be in a box, and how much of it. */
export class ItemWinBoxReward extends row('boxes/ItemWinBoxReward') {
  override set dataSource(reward: WinBoxReward | undefined) {
    if (!reward) return
    // A picture named by the reward itself goes before the one that belongs to its id.
    setRes(this.icon, reward.skin ?? getResSkin(reward.id))
    this.txt_des.text = reward.des
    this.txt_number.text = reward.number
  }
}
