import type { Id } from '../../../data/ids'
import { Component } from '../../../engine'
import type { DragonHero } from '../DragonHero'
import type { SkillDragon } from './SkillDragon'
import { startEffect } from './UnitEffect'

const AURA = { dragonSkin: 'Tongyongfuwen', indefinite: false, loop: true, scale: 0.65, offx: 0, offy: 0 }

/** The aura of a rune. It surrounds the unit until this component is removed. */
export class RunesSkill extends Component {
  declare owner: DragonHero
  runeId: Id = ''
  #effect?: SkillDragon

  keep(name: string, runeId: Id) {
    this.runeId = runeId
    this.#effect = this.owner.add(startEffect({ ...AURA, name }, undefined, 1))
  }

  override onDestroy() {
    this.#effect?.destroy()
  }
}
