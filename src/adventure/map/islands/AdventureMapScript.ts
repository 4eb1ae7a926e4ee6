import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { isFirstTime } from '../../../data/records/EquipGuideExplainOpenNumber'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { setRes } from '../../../data/utils/pictures'
import { Component, tweens } from '../../../engine'
import { EventName } from '../../../framework/EventName'
import { UIAdapter } from '../../../script/bars/UIAdapter'
import { Hearing } from '../../../script/Hearing'
import type { AdventureMapScene } from './AdventureMapScene'
import type { ItemAdventureMap } from './ItemAdventureMap'

const GLIDE_MS = 300

/** Lets the player scroll over the islands, and brings him to the stage where he can go on. */
export class AdventureMapScript extends Component {
  declare owner: AdventureMapScene

  override onAwake() {
    const { map } = this.owner
    map.height = UIAdapter.geth()
    map.scroll.elastic = true
    this.owner.attach(Hearing).to({
      [EventName.ADVENTURE_CHANGE_MODEL]: () => this.#draw(),
      [EventName.ADVENTURE_TO_MAX_CHALLENGE]: () => this.#jump(),
      [EventName.ADVENTURE_UPDATE_MAP_ISLAND]: () => this.#openWay(),
    })
  }

  override onEnable() {
    if (isFirstTime('ADVENTURE_EXPLAIN')) Control.showModelExplainPanel(ADVENTURE_MODEL)
    this.#draw()
    Data.guide.toStep(false, 'adventure')
  }

  #draw() {
    const { bg1, bg2, map } = this.owner
    const { adventureMapData: data } = Data
    const isHard = data.model === data.HARDMODEL
    const sea = isHard ? 'xhbg1' : 'xhbg'
    setRes(bg1, `adventure_map/${sea}_01.png`)
    setRes(bg2, `adventure_map/${sea}_02.png`)
    map.array = isHard ? data.getHardList() : data.getEasyList()
    this.#goTo(data.get_challenge_point(data.model) + 1)
  }

  /** Goes to the next stage, wherever the player has scrolled to. */
  #jump() {
    const { adventureMapData: data } = Data
    const cleared = data.get_challenge_max_point(data.model)
    data.set_challenge_point(data.model, cleared)
    this.#goTo(cleared + 1)
  }

  /** Goes on to the next island, after the box of the last one was taken. */
  #openWay() {
    const { map } = this.owner
    const { adventureMapData: data } = Data
    map.array = [...map.array]
    this.#goTo(data.get_challenge_max_point(data.model) + 1, GLIDE_MS)
  }

  /** Scrolls a stage into the middle of the screen; or the end of the island before it, while the box there waits. */
  #goTo(stage: number, ms = 0) {
    const { map } = this.owner
    const { adventureMapData: data } = Data
    const point = data.checkRationalPoint(stage)
    const row = map.array.findIndex(({ islandIndex }) => islandIndex === Math.ceil(point / data.island_include_point))
    const [island] = map.cells as ItemAdventureMap[]
    const value = row < 0 ? 0 : map.head + row * island.height + island.middleOf(point) - map.height / 2
    map.scroll.stop()
    tweens.clear(map.scroll)
    tweens.to(map.scroll, { value }, ms)
  }
}
