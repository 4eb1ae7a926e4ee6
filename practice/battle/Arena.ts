import type { SkillEntry, StateEntry } from '../../src/fight/record'
import type { Random } from '../random'
import { distance } from './board'
import type { Fighter } from './Fighter'
import { ATTRIBUTE } from './skills'

export const Damage = { physical: 1, magical: 2, true: 3 } as const

const STATE_STARTS = 3
const SHIELD_STARTS = 6
const STATE_ENDS = 7
const PULSES = 8

/** Between the rows of both sides. */
const MIDDLE = 6.5

/** Frames of a second. */
export const SECOND = 60

/** What hit points and shield lose; `lost` is the part of the hit points. */
export interface Loss {
  value: number
  lost: number
}

/** Where a battle is fought: the time, those who stand there, and the record of what happens to them. */
export class Arena {
  frame = 0
  readonly entries: StateEntry[] = []
  /** What happens later, by frame. */
  readonly #due = new Map<number, (() => void)[]>()
  /** Changes of attributes that somebody has got from an effect, by the effect. */
  readonly #changes = new Map<Fighter, Map<number, () => void>>()

  constructor(
    readonly fighters: readonly Fighter[],
    readonly random: Random,
  ) {}

  // Time

  /** In a frame to come. */
  at(frame: number, action: () => void) {
    const actions = this.#due.get(frame)
    if (actions) actions.push(action)
    else this.#due.set(frame, [action])
  }

  /** What was left for this frame, and what that leads to at once. */
  catchUp() {
    for (const action of this.#due.get(this.frame) ?? []) action()
    this.#due.delete(this.frame)
  }

  // Who stands there

  get living() {
    return this.fighters.filter(({ alive }) => alive)
  }
  friendsOf = ({ uid }: Fighter) => this.living.filter(other => other.uid === uid)
  enemiesOf = ({ uid }: Fighter) => this.living.filter(other => other.uid !== uid)

  /** Nobody has won yet. */
  get isOpen() {
    return new Set(this.living.map(({ uid }) => uid)).size > 1
  }

  /** The opponents who stand nearest to the middle of the board. */
  frontOf(by: Fighter) {
    const enemies = this.enemiesOf(by)
    const away = ({ cell }: Fighter) => Math.abs(cell.y - MIDDLE)
    const least = Math.min(...enemies.map(away))
    return enemies.filter(enemy => away(enemy) === least)
  }

  /** Opponents of somebody who stand at most so far from a place. */
  enemiesNear = (by: Fighter, { cell }: Fighter = by, steps = 1) =>
    this.enemiesOf(by).filter(enemy => distance(enemy.cell, cell) <= steps)

  // What happens to them

  /** What is left of damage behind armour and other protection. */
  soften(by: Fighter, target: Fighter, amount: number, type: number): number {
    const of = ({ attributes }: Fighter, id: number) => attributes[id] ?? 0
    const armour = {
      [Damage.physical]: of(target, ATTRIBUTE.armour) - of(by, ATTRIBUTE.armourPenetration),
      [Damage.magical]: of(target, ATTRIBUTE.resistance) - of(by, ATTRIBUTE.magicPenetration),
    }[type]
    const share = (1 + of(by, ATTRIBUTE.damageUp)) * (1 - of(target, ATTRIBUTE.damageDown))
    const guard = type === Damage.magical ? 1 - target.magicGuard : 1
    return Math.max(1, Math.round((amount * share * guard * 100) / (100 + Math.max(0, armour ?? 0))))
  }

  /** Damage that nothing softens any more, but the shield. */
  hurt(by: Fighter, target: Fighter, amount: number): Loss {
    if (!target.alive) return { value: 0, lost: 0 }
    const kept = Math.min(target.shield, amount)
    const lost = Math.min(target.hp, amount - kept)
    if (kept) this.#wearShield(target, kept)
    target.hp -= lost
    by.hurt += lost + kept
    const blow = { by, target, value: lost + kept }
    if (target.alive) target.tell('health', blow)
    else {
      this.entries.push({ s: 'dead', f: target.id, sf: this.frame })
      target.tell('fall', blow)
      by.tell('kill', blow)
    }
    return { value: lost + kept, lost }
  }

  cure(target: Fighter, amount: number): Loss {
    const cured = target.alive ? Math.min(amount, target.maxHp - target.hp) : 0
    target.hp += cured
    if (cured) target.tell('health', { by: target, target, value: -cured })
    return { value: -cured, lost: -cured }
  }

  /** Damage over time or, below 0, healing. */
  pulse(by: Fighter, target: Fighter, id: number, amount: number, type: number = Damage.magical) {
    const { value: vs, lost: hs } = amount < 0 ? this.cure(target, -amount) : this.hurt(by, target, amount)
    if (vs) this.note(target, by, id, { t: PULSES, vs, hs, ht: type })
  }

  /** A shield lasts until it is used up, or another one takes its place. */
  giveShield(by: Fighter, target: Fighter, id: number, amount: number) {
    target.shield = amount
    target.shieldFrom = { by, id }
    this.note(target, by, id, { t: SHIELD_STARTS, shp: amount })
  }

  /** Changes an attribute, for a while or for good; the same effect does so once at a time. Gives how to end it. */
  change(by: Fighter, target: Fighter, id: number, attribute: number, amount: number, seconds?: number): () => void {
    const changes = this.#changes.get(target) ?? new Map<number, () => void>()
    this.#changes.set(target, changes)
    changes.get(id)?.()
    this.#raise(target, attribute, amount)
    this.note(target, by, id, { t: STATE_STARTS })
    const end = () => {
      if (changes.get(id) !== end) return
      changes.delete(id)
      this.#raise(target, attribute, -amount)
      this.note(target, by, id, { t: STATE_ENDS })
    }
    changes.set(id, end)
    if (seconds) this.at(this.frame + Math.round(seconds * SECOND), end)
    return end
  }

  /** Somebody can do nothing for a while. An answer to being stunned is not answered again. */
  stun(by: Fighter, target: Fighter, id: number, seconds: number, isAnswer = false) {
    if (!target.alive) return
    const end = this.frame + Math.round(seconds * SECOND * (1 - target.steadiness))
    target.busy = Math.max(target.busy, end)
    this.note(target, by, id, { t: STATE_STARTS })
    this.at(end, () => this.note(target, by, id, { t: STATE_ENDS }))
    if (!isAnswer) target.tell('stunned', { by, target, value: 0 })
  }

  /** Something about one unit, which comes from another one. */
  note({ id: f }: Fighter, { id: bf }: Fighter, id: number, more: Pick<SkillEntry, 't'> & Partial<SkillEntry>) {
    this.entries.push({ s: 'skill', f, bf, id, sf: this.frame, ...more })
  }

  tellAttributes({ id: f, attributes }: Fighter) {
    this.entries.push({ s: 'attri', f, sf: this.frame, attri: { ...attributes } })
  }

  #raise(target: Fighter, attribute: number, amount: number) {
    target.raise(attribute, amount)
    if (target.alive) this.tellAttributes(target)
  }

  #wearShield(target: Fighter, amount: number) {
    target.shield -= amount
    const { shieldFrom } = target
    if (target.shield || !shieldFrom) return
    target.shieldFrom = undefined
    this.note(target, shieldFrom.by, shieldFrom.id, { t: STATE_ENDS })
  }
}
