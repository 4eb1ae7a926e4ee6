import { resManager } from '../../control/resManager'
import type { SkillResource } from '../../control/resources/heroes'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { timers } from '../../engine'
import { DragonBase } from '../../framework/DragonBase'
import { fillChains } from './effects/ElectricChain'
import { endEffects, SkillDragon } from './effects/SkillDragon'
import { warmUp } from './warmUp'

/** Makes the effects of a fight, and ends them. */
export const SkillFactory = {
  createDragon(name: string): SkillDragon {
    if (!name) throw new Error('can not create a null SkillDragon')
    return new SkillDragon()
  },

  /** Ends an effect without its completion. */
  recoverDragon(effect?: SkillDragon) {
    effect?.destroy()
  },

  recoverAll: endEffects,

  /** Plays the effects of the coming fight outside the screen, file by file. The list is used up. */
  cache(list: SkillResource[], done?: () => void) {
    const next = list.shift()
    if (!next) {
      fillChains()
      done?.()
      return
    }
    const dragonSkin = resManager.getSkillDragonName(next.skin)
    const name = Data.heroUtils.getDragonSkinName(
      { dragonSkin, indefinite: !!next.indefinite },
      int(next.skinIndex || 0),
    )
    const figure = new DragonBase()
    figure.init(`dragon/${name}.sk`)
    warmUp(figure, () => {
      figure.destroy()
      timers.atFrameEnd(SkillFactory, SkillFactory.cache, list, done)
    })
  },
}
