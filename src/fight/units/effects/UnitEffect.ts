import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Component } from '../../../engine'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'
import type { DragonHero } from '../DragonHero'
import { board } from '../onBoard'
import { SkillFactory } from '../SkillFactory'
import type { Look, SkillDragon } from './SkillDragon'

/** Starts an effect in the skin of the hero who causes it. The caller places it. */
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

/** An effect that a unit shows. It ends with its animation, or when this component is removed. */
export abstract class UnitEffect extends Component {
  declare owner: DragonHero
  protected row?: EffectRow
  protected effect?: SkillDragon
  /** Whether an effect without a layer is drawn in front of the figure. */
  protected isBefore = false

  /** Ends the effect now. */
  overHandler() {
    this.destroy()
  }

  /** An effect on the unit stays with its figure, which lunges and is thrown back. */
  override onUpdate() {
    const { effect, owner } = this
    if (effect?.parent === owner) Object.assign(effect, { x: owner.c.x, y: owner.c.y })
  }

  override onDestroy() {
    if (!this.row?.no_recover) this.effect?.destroy()
  }

  /** Without a row nothing is shown, and `done` does not run. */
  protected show(row: EffectRow | undefined, cause?: Id, dir = 1, done?: () => void) {
    if (!row || !board()) return this.overHandler()
    this.row = row
    this.effect = startEffect(row, cause, dir, () => {
      if (this.destroyed) return
      done?.()
      this.overHandler()
    })
    this.place()
  }

  /** Puts the effect in front of or behind all else in its layer. On the board it does not move with the unit. */
  protected place() {
    const { owner, effect, row } = this
    if (!effect || effect.destroyed) return
    const isOnBoard = row?.layer === 'down' || row?.layer === 'top'
    const layer = isOnBoard ? board() : owner
    if (row?.layer === 'top' || row?.layer === 'up' || (!isOnBoard && this.isBefore)) layer?.add(effect)
    else layer?.addAt(effect, 0)
    if (!isOnBoard) return
    effect.x = owner.x
    effect.y = owner.y
  }
}
