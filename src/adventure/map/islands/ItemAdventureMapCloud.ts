import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { setRes } from '../../../data/utils/pictures'
import { tweens } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { askUntilAnswered } from '../../../net'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'

const FADE_MS = 300
const MARGIN = 24

/** Whether the player has the box of the island that ends with this stage. */
function isTaken(stage: number) {
  const { adventureMapData: map } = Data
  return map.get_island_reward_geted_record(map.model).includes(stage / map.island_include_point)
}

/** Clouds before the next island, with a box for a player who has cleared this one. They fade once the box is taken. */
export class ItemAdventureMapCloud extends row('map/ItemAdventureMapCloud') {
  /** The island's last stage. */
  #stage = 0
  #canGet = false
  #isFading = false

  override onAwake() {
    this.tips.attach(ClickStageRemove).mousedownAsClick(this.btn_box)
    this.btn_box.attach(BtnScript).do(() => (this.#canGet ? this.#take() : this.#tell()))
    this.attach(Hearing).to({
      [EventName.ADVENTURE_MAP_CROSS_BOX_UNLOCK]: stage => stage === this.#stage && this.#fade(),
    })
  }

  override onEnable() {
    this.tips.detach()
  }

  override onDisable() {
    this.lightAni.stop()
  }

  override set dataSource(stage: number | undefined) {
    // clouds that fade stay as they were
    if (!stage || (this.#isFading && stage === this.#stage)) return
    this.#endFading()
    const { adventureMapData: map } = Data
    const { btn_box, light, lightAni, txt_limit } = this
    this.#stage = stage
    this.#canGet = !isTaken(stage) && map.get_challenge_max_point(map.model) >= stage
    setRes(btn_box, `adventure_map/bt_bx${this.#canGet ? 2 : 1}.png`)
    light.visible = this.#canGet
    lightAni.stop(0)
    if (this.#canGet) lightAni.play(0, true)
    txt_limit.text = this.#canGet
      ? Words.TIPUTILS_TEXT_ADVENTURE_MAP_CLOUD_BOX_GET
      : Words.TIPUTILS_TEXT_ADVENTURE_MAP_CLOUD_LIMIT_1 + stage + Words.TIPUTILS_TEXT_ADVENTURE_MAP_CLOUD_LIMIT_2
    if (isTaken(stage)) this.detach()
  }

  #take() {
    const stage = this.#stage
    // a new login tells what is taken only to a player who is still at the map
    const isOwed = () => this.onDisplay && !isTaken(stage)
    askUntilAnswered([20035, Data.adventureMapData.getType(), stage], { isOwed })
  }

  /** Shows what the box holds. */
  #tell() {
    const { container, tips, tips_list, width } = this
    tips_list.array = Data.adventureMapData.boxGains
    tips.width = tips_list.width + 2 * MARGIN
    tips.x = (width - tips.width) / 2
    container.add(tips)
  }

  #fade() {
    this.#isFading = true
    this.#canGet = false
    tweens.to(this.container, { alpha: 0 }, FADE_MS, {
      done: () => {
        this.#endFading()
        this.detach()
      },
    })
  }

  #endFading() {
    this.#isFading = false
    tweens.clear(this.container)
    this.container.alpha = 1
  }
}
