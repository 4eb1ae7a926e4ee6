import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setRes } from '../../../data/utils/pictures'
import { glowFilter } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { game } from '../../../framework/game'
import { sound } from '../../../framework/sound'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { StageNumber } from '../StageNumber'

/** Distance from the lower edge of the stage to its number. */
const NUMBER_OFFSET = 10
const NUMBER_SCALE = 0.62
const NEXT_NUMBER_SCALE = 0.8
const CLOSED_ALPHA = 0.65
const NEXT_GLOW = glowFilter('#ffd715', 5)

/** A stage: a fire bowl that burns once the stage is cleared. */
export class ItemAdventureMapPoint extends row('map/ItemAdventureMapPoint') {
  readonly #number = this.add(new StageNumber())
  #stage = 0

  override onAwake() {
    this.#number.x = this.width / 2
    this.#number.y = this.height + NUMBER_OFFSET
    // a press may begin a drag of the map
    this.attach(BtnCrossScript).do(() => {
      sound.button()
      Control.wait()
      game.server.send(20034, this.#stage, Data.adventureMapData.getType(), 1)
    })
  }

  override onDisable() {
    this.fightAni.stop(0)
    this.burn.stop(0)
  }

  override set dataSource(stage: number | undefined) {
    if (!stage) return
    const { adventureMapData: map } = Data
    const cleared = map.get_challenge_max_point(map.model)
    const isCleared = stage <= cleared
    const isNext = stage === map.checkRationalPoint(cleared + 1)
    const isClosed = !isCleared && !isNext
    const { burn, fight, fightAni, fire, icon } = this
    const number = this.#number
    this.#stage = stage

    number.show(stage)
    number.scaleX = number.scaleY = isNext ? NEXT_NUMBER_SCALE : NUMBER_SCALE
    number.filters = isNext ? [NEXT_GLOW] : []
    number.alpha = isClosed ? CLOSED_ALPHA : 1

    // a closed stage is grey; the next one shows a sign instead
    setRes(icon, isCleared ? 'adventure_map/bt_g3.png' : isClosed ? 'adventure_map/bt_g1.png' : '')
    icon.mouseEnabled = !isClosed
    fire.visible = isCleared
    fight.visible = isNext && !isCleared
    burn.stop(0)
    fightAni.stop(0)
    // each fire starts at another frame, so that they don't flicker in step
    if (isCleared) burn.play((stage * 7) % burn.frames, true)
    else if (isNext) fightAni.play(0, true)
    if (isNext) this.parent?.add(this)
  }
}
