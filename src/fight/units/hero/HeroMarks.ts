import { Data } from '../../../data/Data'
import { expert, recoverExpert } from '../../../data/faces/experts'
import { type Id, sameId } from '../../../data/ids'
import { isPlayer } from '../../../data/proxy/decks'
import { setRes } from '../../../data/utils/pictures'
import { type DisplayNode, Picture, pool } from '../../../engine'
import { allUrl } from '../../../framework/addresses'
import { CommonDragon } from '../../../framework/CommonDragon'
import { clearScript } from '../../../framework/utils/nodes'
import type { DragonHero } from '../DragonHero'
import { HeroBuyLight } from './HeroBuyLight'
import { HeroLight } from './HeroLight'

const ARROW = 'line_arrow_dragon'

/** Marks that cards, dragged items and the tutorial put on a unit. */
export class HeroMarks {
  readonly #unit: DragonHero
  #arrow?: CommonDragon
  #tag?: DisplayNode
  #shield?: Picture

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  /** Marks an own hero if the chosen card is for it, and shows the race, profession or hero that the card names. */
  choose = (card: Id = 0) => {
    const { uid, info, heroID } = this.#unit
    this.clear()
    const targets = Data.cardDataArr[card]?.target ?? []
    const fits = (id?: Id) => !!id && targets.some(target => sameId(target, id))
    const mark = isPlayer(uid) && [info?.kind, info?.profession, heroID].find(fits)
    if (!mark) return
    this.#unit.blood?.showTarget([mark])
    this.light()
  }

  clear = () => {
    this.#unit.blood?.showTarget([])
    this.unlight()
  }

  /** Removes all marks when the unit leaves the fight. */
  end() {
    this.unlight()
    this.supplyOutHero()
    this.guideArrowRecover()
    this.triggerExpert(false)
    this.shield()
  }

  /** Lights up the hero that the tutorial speaks of. */
  triggerLight = (isOn = false) => {
    this.clear()
    if (isOn) this.light()
  }

  light = () => {
    this.unlight()
    this.#unit.c.attach(HeroLight)
  }

  unlight = () => clearScript(this.#unit.c, HeroLight)

  /** Shows what a dragged item would change. */
  supplyOverHero = (item?: Id) => {
    this.supplyOutHero()
    this.#unit.attach(HeroBuyLight).use(item)
  }

  supplyOutHero = () => clearScript(this.#unit, HeroBuyLight)

  /** Shows a shield over the body, or removes it. */
  shield = ({ action }: { action?: string } = {}) => {
    this.#shield?.destroy()
    this.#shield = undefined
    if (action !== 'open_shield') return
    const { c, heroSize } = this.#unit
    this.#shield = c.add(Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, y: -heroSize / 2 }))
    setRes(this.#shield, 'main_scene/avatar.png')
  }

  /** Shows an arrow that points down at the hero. */
  guideArrow = () => {
    const unit = this.#unit
    this.guideArrowRecover()
    this.#arrow = unit.add(pool.take(ARROW, () => new CommonDragon()))
    this.#arrow.y = -unit.heroSize
    this.#arrow.init(allUrl('dragon/point.sk'), 1, undefined, ARROW, true)
  }

  guideArrowRecover = () => {
    this.#arrow?.stop()
    this.#arrow = undefined
  }

  /** Shows or removes a label that names what the hero is best at. */
  triggerExpert = (isOn: boolean) => {
    const { info, heroSize, sca } = this.#unit
    recoverExpert(this.#tag)
    this.#tag = isOn ? this.#unit.add(expert(info?.type ?? '', 0, 1)) : undefined
    if (!this.#tag) return
    this.#tag.x = Math.floor(-this.#tag.width / 2)
    this.#tag.y = -(heroSize + this.#tag.height * sca) / 2
  }
}
