import { Component, Label, pool } from '../../../engine'
import { BeziarAnimation } from '../../../script/gains/BeziarAnimation'
import type { SkillAction, Target } from '../../actions'
import type { DragonHero } from '../DragonHero'

const LABEL = 'HeroTextBlood_LABEL'
const SIZE = { width: 100, height: 36 }

/** Length of the flight in frames. */
const FRAMES = 80
/** Height above the head at which numbers start. */
const ABOVE = 40
/** Number of arcs, each higher than the one before, that successive numbers take in turn. */
const ARCS = 3

const HEALING = '#65ef28'
/** By type of damage: physical, magical, true. */
const COLORS: Record<number, string> = { 1: '#df5552', 2: '#5f8cf4', 3: '#f5f5f5' }
const PLAIN = '#000000'

export type Blow = Target | SkillAction

const makeLabel = () =>
  Object.assign(new Label(), {
    ...SIZE,
    pivotX: SIZE.width / 2,
    pivotY: SIZE.height / 2,
    fontSize: 36,
    bold: true,
    stroke: 2,
    strokeColor: '#000000',
    align: 'center',
    valign: 'middle',
    mouseEnabled: false,
  })

const colorOf = ({ truthBlood, hurt_type = 0 }: Blow) => (truthBlood < 0 ? HEALING : (COLORS[hurt_type] ?? PLAIN))

function textOf(blow: Blow): string {
  const { hurt, truthBlood } = blow
  const reflected = ('rebound_hp' in blow && blow.rebound_hp) || 0
  const critical = 'isCrit' in blow && blow.isCrit ? '🔥' : ''
  if (hurt > 0) return `${critical}${hurt}`
  if (hurt < 0) return `${critical}+${Math.abs(truthBlood)}`
  if (reflected > 0) return `${critical}${reflected}`
  return 'isMiss' in blow && blow.isMiss ? 'MISS' : ''
}

/** The number of a blow or a healing. It flies off behind the unit's back. */
export class HeroTextBlood extends Component {
  declare owner: DragonHero
  #label?: Label

  start(blow: Blow, dir: number) {
    const label = pool.take(LABEL, makeLabel)
    this.#label = label
    const { heroSize } = this.owner
    const start = { x: 0, y: -heroSize - ABOVE }
    Object.assign(label, { text: textOf(blow), color: colorOf(blow), ...start })
    this.owner.add(label)

    const side = dir === 1 ? 1 : -1
    const height = ((heroSize * 3) / 4 / ARCS) * (this.owner.yIndex + 1)
    this.owner.yIndex = (this.owner.yIndex + 1) % ARCS
    const control = { x: (side * heroSize) / 4, y: start.y - height }
    const end = { x: (side * heroSize) / 2, y: start.y }
    label.attach(BeziarAnimation).play([start, control, end], FRAMES, -1, () => this.destroy())
  }

  override onDestroy() {
    const label = this.#label
    if (!label) return
    label.component(BeziarAnimation)?.destroy()
    label.detach()
    pool.give(LABEL, label)
  }
}
