import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getResName, getVideoSkin } from '../../data/proxy/currencyFaces'
import type { TaskData } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { sceneLayer } from '../../framework/sceneLayer'
import { askUntilAnswered } from '../../net'
import { GRANTED } from '../../net/reply'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CLAIMABLE } from './messages'

/** Where the middle of the main reward lies when it stands alone, and with the extra one beside it. */
const [ALONE, BESIDE] = [430, 242]

const isClaimable = (task?: number) =>
  Data.task.task_data.some(({ task_state, tid }) => tid === task && task_state === CLAIMABLE)

/** The reward of a finished challenge, and an extra one for watching a video. */
export class TaskPanel extends scene('tasks/TaskPanel', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  #task?: TaskData
  /** The player has chosen the extra reward. */
  #isDouble = false

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({
      [EventName.GET_TASK_REWARD]: code => code === GRANTED && sceneLayer.remove(this),
      [EventName.UPADTE_TASK]: () => this.#leaveSettled(),
    })
    this.main.attach(GoodsPicture)
    this.extra.attach(GoodsPicture)
    this.frame.title.label = Words.TIPUTILS_TITLE_RWJL
    this.btn_get.label = Words.TIPUTILS_BTN_LQ
    this.btn_get.attach(BtnScript).do(() => this.#claim(0))
    this.btn_u_video.attach(VideoScript).video(() => this.#claim(1))
    this.btn_double.attach(BtnScript).do(() => {
      this.#isDouble = !this.#isDouble
      this.#draw()
      if (this.extra.visible) this.joinAni.play()
    })
  }

  override onEnable() {
    ButtonUtils.common(this.btn_u_video, Words.TIPUTILS_BTN_LQJL, getVideoSkin())
    this.floatAni.play(0, true)
  }

  override onDisable() {
    this.floatAni.stop()
  }

  override addParam(taskId: number) {
    this.#task = Data.task.list[taskId]
    this.#isDouble = false
    const { extra_id = 0, extra_num, r_id = 0, r_num } = this.#task ?? {}
    this.main.component(GoodsPicture)?.show(r_id)
    this.extra.component(GoodsPicture)?.show(extra_id)
    this.txt_num.text = `×${r_num}`
    this.txt_extra.text = `×${extra_num}`
    this.txt_tips.text = Words.TIPUTILS_TASK_EXTRA_1 + getResName(extra_id) + Words.TIPUTILS_TASK_EXTRA_2
    this.#draw()
  }

  #draw() {
    const isDouble = this.#isDouble
    const hasExtra = isDouble && Boolean(this.#task?.extra_id)
    setRes(this.tick, `common/bt_ch${isDouble ? 2 : 1}.png`)
    this.btn_u_video.visible = isDouble
    this.btn_get.visible = !isDouble
    this.extra.visible = this.plus.visible = this.txt_extra.visible = hasExtra
    const middle = hasExtra ? BESIDE : ALONE
    this.main.x = middle - this.main.width / 2
    this.txt_num.x = middle - this.txt_num.width / 2
  }

  /** The request has one field for the extra reward and one for the video; both are always equal. */
  #claim(video: 0 | 1) {
    const { task } = Data
    const { tid } = this.#task ?? {}
    if (!tid) return
    task.withExtra = video === 1
    askUntilAnswered([2510, tid, video, video], { isOwed: () => isClaimable(tid) })
  }

  /** Closes the panel if a login has brought the reward, or a new day other challenges. */
  #leaveSettled() {
    if (!isClaimable(this.#task?.tid)) sceneLayer.remove(this)
  }
}
