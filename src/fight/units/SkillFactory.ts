/*
 * Supplies blank effects that callers start with `init`, and prepares pictures before a fight.
 * `cache` builds one figure per list entry and passes them to `warmUp`. Its callback destroys
 * them, fills the chain pools, then calls `done`.
 */
import { resManager } from '../../control/resManager'
import type { SkillResource } from '../../control/resources/heroes'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { DragonBase } from '../../framework/DragonBase'
import { fillChains } from './effects/ElectricChain'
import { endEffects, SkillDragon } from './effects/SkillDragon'
import { warmUp } from './warmUp'

/** Makes the effects of a fight, and ends them. */
export const SkillFactory = {
  // The name is only checked, not kept: `init` gets the file and registers the effect for
  // `recoverAll`.
  createDragon(name: string): SkillDragon {
    if (!name) throw new Error('can not create a null SkillDragon')
    return new SkillDragon()
  },

  recoverDragon(effect?: SkillDragon) {
    effect?.destroy()
  },

  recoverAll: endEffects,

  /** Plays the effects of the coming fight outside the screen. Empties the list. */
  cache(list: SkillResource[], done?: () => void) {
    // Emptying the list here means a later call prepares only newer entries.
    const figures = list.splice(0).map(({ skin, indefinite, skinIndex }) => {
      const dragonSkin = resManager.getSkillDragonName(skin)
      const name = Data.heroUtils.getDragonSkinName({ dragonSkin, indefinite: !!indefinite }, int(skinIndex || 0))
      const figure = new DragonBase()
      figure.init(`dragon/${name}.sk`)
      return figure
    })
    warmUp(figures, () => {
      for (const figure of figures) figure.destroy()
      fillChains()
      done?.()
    })
  },
}
