import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Component } from '../../../engine'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'
import type { DragonHero } from '../DragonHero'
import { board } from '../onBoard'
import { SkillFactory } from '../SkillFactory'
import type { Look, SkillDragon } from './SkillDragon'

/** Starts an effect in the skin of the hero who causes it; it has yet to be placed. */
export function startEffect(
  row: Look & Pick<EffectRow, 'dragonSkin' | 'indefinite'>,
  cause: Id | undefined,
  dir: number,
  done?: () => void,
): SkillDragon {
  const name = Data.heroUtils.getDragonSkinName(row, board()?.getFightHeroSkinIndex(cause))
  const effect = SkillFactory.createDragon(name)
  effect.init(`dragon/${name}.sk`, row, dir, done)
  return effect
}

/** An effect that a unit shows. It ends with its animation, or when the unit lets go of it. */
export abstract class UnitEffect extends Component {
  declare owner: DragonHero
  protected row?: EffectRow
  protected effect?: SkillDragon

  /** Ends the effect now. */
  overHandler() {
    this.destroy()
  }

  override onDestroy() {
    if (!this.row?.no_recover) this.effect?.destroy()
  }

  /** Without a row there is nothing to be seen, and `done` does not come. */
  protected show(row: EffectRow | undefined, cause?: Id, dir = 1, done?: () => void) {
    const layer = board()
    if (!row || !layer) return this.overHandler()
    this.row = row
    this.effect = startEffect(row, cause, dir, () => {
      if (this.destroyed) return
      done?.()
      this.overHandler()
    })
    const { owner, effect } = this
    if (row.layer === 'down') layer.addAt(effect, 0)
    else if (row.layer === 'top') layer.add(effect)
    else if (row.layer === 'up') owner.add(effect)
    else this.addBehind(effect)
    this.follow()
  }

  protected addBehind(effect: SkillDragon) {
    this.owner.addAt(effect, 0)
  }

  /** Effects on the board do not move with the unit by themselves. */
  protected follow() {
    const { owner, effect } = this
    if (!effect || effect.parent === owner) return
    effect.x = owner.x
    effect.y = owner.y
  }
}
