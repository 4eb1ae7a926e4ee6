/*
 * Shows a skill's hit effect through `UnitEffect`, turned along the line to the causing unit if
 * the row has `cala`.
 */
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { angle } from '../../../framework/utils/geometry'
import type { Damage } from '../../actions'
import { unitOf } from '../onBoard'
import { UnitEffect } from './UnitEffect'

/** The effect of a blow on the unit that is hit. */
export class UseHit extends UnitEffect {
  protected override isBefore = true

  hit(skill: Id, { origin_hid }: Damage, dir: number) {
    const row = Data.heroUtils.getHitData(skill, this.owner.heroSize)
    this.show(row, origin_hid, dir)
    const source = unitOf(origin_hid)
    if (!row?.cala || !source) return
    // Must follow `show`, which creates the effect; this replaces any random angle from `rr`.
    this.effect?.setRotation((dir === 1 ? 90 : 270) - angle(this.owner, source))
  }
}
