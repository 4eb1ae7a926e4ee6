import { Data } from '../../../data/Data'
import { isPlayer } from '../../../data/proxy/decks'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { type Shape, Sprite, stage } from '../../../engine'
import { config } from '../../../framework/config'
import { clearScript } from '../../../framework/utils/nodes'
import { getWebParams } from '../../../framework/utils/page'
import type { DragonHero } from '../DragonHero'
import { HeroMapDrag } from './HeroMapDrag'

const HALF_SEEN = 0.3

/** The area in which a unit can be tapped, and what a tap does. Own heroes can also be dragged. */
export class TapArea {
  readonly #unit: DragonHero
  #seen?: Sprite

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  initDrag = (isOwn = false) => {
    const unit = this.#unit
    this.clear()
    if (isOwn) unit.attach(HeroMapDrag)
    else unit.on('click', this.__checkHeroInfo)
  }

  /** `isTest` shows developers where to tap. */
  clickEvent = (isTest = false) => {
    const unit = this.#unit
    const drag = unit.component(HeroMapDrag)
    if (drag) drag.openFunc = this.__checkHeroInfo
    const shapes = this.#shapes()
    unit.hitArea = shapes
    this.#show(isTest ? shapes : [])
  }

  /** A tap on a dead unit opens nothing. */
  clearClickEvent() {
    const drag = this.#unit.component(HeroMapDrag)
    if (drag) drag.openFunc = undefined
    this.#unit.off('click', this.__checkHeroInfo)
  }

  clear() {
    clearScript(this.#unit, HeroMapDrag)
    this.clearClickEvent()
  }

  /** Whether the pointer is over the figure. */
  getInHero = (): boolean => {
    const { x, y } = this.#unit.toLocal(stage.pointer())
    const { left, top, width, height } = this.#figure
    return x > left - 1 && x < left + width + 1 && y > top - 1 && y < top + height + 1
  }

  /** The opponent's heroes keep their changes secret until the player has ended the turn. */
  __checkHeroInfo = () => {
    const isOpen = Data.room.model === ADVENTURE_MODEL || Data.fdUtils.isComplete
    if (isPlayer(this.#unit.uid) || isOpen) this.__checkEnemyHeroInfo()
  }

  __checkEnemyHeroInfo = () => {
    const { onlyId, heroID, heroLevel, uid, exp } = this.#unit
    const line = Data.heroUtils.heroAll[heroID]
    Data.temporary.fightScene?.showHeroInfoPanel(onlyId, line, heroLevel, uid, exp)
  }

  get #figure() {
    const { traits, sca, heroSize } = this.#unit
    const [left, width] = traits.drag
    return { left: left * sca, top: -heroSize, width: width * sca, height: heroSize }
  }

  /** The `x` of a circle is the same at every scale. */
  #shapes(): Shape[] {
    const { traits, sca } = this.#unit
    return traits.click.map(([x, y, size, height]) =>
      height === undefined
        ? { x, y: y * sca, radius: size * sca }
        : { x: x * sca, y: y * sca, width: size * sca, height: height * sca },
    )
  }

  #show(taps: readonly Shape[]) {
    this.#seen?.destroy()
    const showsAll = !config.online && !!getWebParams('dragTest')
    if (!showsAll && !taps.length) return
    this.#seen = this.#unit.add(Object.assign(new Sprite(), { alpha: HALF_SEEN, mouseEnabled: false }))
    const { draw } = this.#seen
    const { left, top, width, height } = this.#figure
    if (showsAll) draw.rect(left, top, width, height, { color: '#ff0000' })
    for (const tap of taps) {
      if ('radius' in tap) draw.circle(tap.x, tap.y, tap.radius, { color: '#000000' })
      else draw.rect(tap.x, tap.y, tap.width, tap.height, { color: '#000000' })
    }
  }
}
