import type { Id } from '../../../data/ids'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'
import { UnitEffect } from './UnitEffect'

/** The entry of a fight record that an effect comes from. */
export interface Cause {
  skillID?: Id
  origin_hid?: Id
}

/** The effect of a skill, buff, item, rune or bond on a unit. It plays once, or until the record ends it. */
export class UseSkill extends UnitEffect {
  cause?: Cause
  /** A unit shows one effect of this name at a time. */
  uniqueName?: string

  /** `done` runs when the animation has ended by itself. */
  buff(cause: Cause, row: EffectRow, dir: number, done?: () => void) {
    this.cause = cause
    this.uniqueName = row.uniqueName
    this.show(row, cause.origin_hid, dir, done)
  }

  /** An effect that follows its unit also leaps and fades with it. */
  override onUpdate() {
    super.onUpdate()
    const { effect, owner, row } = this
    if (!effect || !row?.follow) return
    this.place()
    effect.alpha = owner.c.alpha
    if (effect.parent === owner) return
    effect.x -= owner.pivotX
    effect.y -= owner.pivotY
  }
}
