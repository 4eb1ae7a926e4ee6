import type { SkillEntry, StateEntry } from '../../src/fight/record'
import type { Random } from '../random'
import type { Hold, State } from './aims'
import { ATTRIBUTE, type Attributes } from './attributes'
import { BESIDE, type Cell, distance, neighbours, same } from './board'
import type { Fighter, Shield } from './Fighter'

export const Damage = { physical: 1, magical: 2, true: 3 } as const

const STATE_STARTS = 3
const SHIELD_STARTS = 6
const STATE_ENDS = 7
const PULSES = 8

/** Stands in entries that belong to no skill, and only tell the shield that a hero has left. */
const NO_SKILL = 0

/** States that limit what an enemy can do. `steadiness` shortens them, and some effects answer them. */
const CONTROLS: (Hold | undefined)[] = ['stun', 'silence', 'blind', 'taunt']

/** Share of healing that reaches a wounded hero. */
const WOUNDED = 0.5

/** Height of the line between both sides of the board, in rows. */
const MIDDLE = 6.5

/** Frames per second. */
export const SECOND = 60

/** What health and shield lose together; `lost` is the part of the health. */
export interface Loss {
  value: number
  lost: number
}

/** Where a battle is fought: its time, its fighters, and the record of what happens to them. */
export class Arena {
  frame = 0
  readonly entries: StateEntry[] = []
  /** Actions still to come, by frame. */
  readonly #due = new Map<number, (() => void)[]>()
  /** Functions that end the states of each fighter, by the effect that has caused them. */
  readonly #states = new Map<Fighter, Map<number, () => void>>()

  constructor(
    readonly fighters: readonly Fighter[],
    readonly random: Random,
  ) {}

  // Time

  /** Runs an action in a later frame. */
  at(frame: number, action: () => void) {
    const actions = this.#due.get(frame)
    if (actions) actions.push(action)
    else this.#due.set(frame, [action])
  }

  /** Runs the actions that were left for this frame, and those that they add to it. */
  catchUp() {
    for (const action of this.#due.get(this.frame) ?? []) action()
    this.#due.delete(this.frame)
  }

  // Fighters

  get living() {
    return this.fighters.filter(({ alive }) => alive)
  }
  friendsOf = ({ uid }: Fighter) => this.living.filter(other => other.uid === uid)
  enemiesOf = ({ uid }: Fighter) => this.living.filter(other => other.uid !== uid)

  /** Whether both sides still have somebody alive. */
  get isOpen() {
    const [{ uid: first }] = this.fighters
    const stands = (isFirst: boolean) => this.fighters.some(({ alive, uid }) => alive && (uid === first) === isFirst)
    return stands(true) && stands(false)
  }

  /** The opponents who stand nearest to the middle of the board. */
  frontOf(by: Fighter) {
    const enemies = this.enemiesOf(by)
    const least = Math.min(...enemies.map(depth))
    return enemies.filter(enemy => depth(enemy) === least)
  }

  /** The opponent furthest back on his own side who has a free cell beside him, and that cell. */
  rearOf(by: Fighter): { victim: Fighter; cell: Cell } | undefined {
    const far = (cell: Cell) => distance(cell, by.cell)
    const isFree = (cell: Cell) => !this.living.some(other => same(other.cell, cell))
    for (const victim of this.enemiesOf(by).sort((a, b) => depth(b) - depth(a) || far(b.cell) - far(a.cell))) {
      const [cell] = neighbours(victim.cell)
        .filter(isFree)
        .sort((a, b) => far(b) - far(a))
      if (cell) return { victim, cell }
    }
  }

  /** Opponents of a fighter within a number of steps from him, or from somebody else. */
  enemiesNear = (by: Fighter, { cell }: Fighter = by, steps = BESIDE) =>
    this.enemiesOf(by).filter(enemy => distance(enemy.cell, cell) <= steps)

  // Damage, healing and states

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

  /** Deals damage that only shields can still reduce. */
  hurt(by: Fighter, target: Fighter, amount: number): Loss {
    if (!target.alive) return { value: 0, lost: 0 }
    const kept = this.#wearShields(target, amount)
    const lost = Math.min(target.hp, amount - kept)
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
    const worth = target.isHeld('wound', this.frame) ? Math.round(amount * WOUNDED) : amount
    const cured = target.alive ? Math.min(worth, target.maxHp - target.hp) : 0
    target.hp += cured
    if (cured) target.tell('health', { by: target, target, value: -cured })
    return { value: -cured, lost: -cured }
  }

  /** Deals damage over time, or heals when the amount is below 0. */
  pulse(by: Fighter, target: Fighter, id: number, amount: number, type: number = Damage.magical) {
    const { value: vs, lost: hs } = amount < 0 ? this.cure(target, -amount) : this.hurt(by, target, amount)
    if (vs) this.note(target, by, id, { t: PULSES, vs, hs, ht: type })
  }

  /** Adds a shield to those that the target has; it lasts until it is used up or its time is over. */
  giveShield(by: Fighter, target: Fighter, id: number, amount: number, seconds = Number.POSITIVE_INFINITY) {
    const shield = { by, id, left: amount }
    target.shields.push(shield)
    this.note(target, by, id, { t: SHIELD_STARTS, shp: target.shield })
    if (Number.isFinite(seconds)) {
      this.at(this.frame + seconds * SECOND, () => {
        if (!target.shields.includes(shield)) return
        this.#dropShield(target, shield)
        this.note(target, by, NO_SKILL, { t: SHIELD_STARTS, shp: target.shield })
      })
    }
  }

  /** Puts a fighter into a state, in place of the one from the same effect. The returned function ends it. */
  lay(by: Fighter, target: Fighter, id: number, state: State, isAnswer = false): () => void {
    const { seconds, hold, amounts, shares = {}, look = id } = state
    if (!target.alive) return () => {}
    const states = this.#states.get(target) ?? new Map<number, () => void>()
    this.#states.set(target, states)
    states.get(id)?.()

    const isControl = CONTROLS.includes(hold)
    const frames = Math.round((seconds ?? 0) * SECOND * (isControl ? 1 - target.steadiness : 1))
    const changes: Attributes = { ...amounts }
    for (const attribute of Object.keys(shares).map(Number)) {
      changes[attribute] = shares[attribute] * (target.attributes[attribute] ?? 0)
    }
    this.#change(target, changes, 1)
    if (hold) target.held.set(hold, Math.max(target.held.get(hold) ?? 0, this.frame + frames))
    if (hold === 'taunt') target.taunter = by

    const end = () => {
      if (states.get(id) !== end) return
      states.delete(id)
      this.#change(target, changes, -1)
      this.note(target, by, id, { t: STATE_ENDS })
    }
    states.set(id, end)
    this.note(target, by, id, { t: STATE_STARTS })
    if (look !== id) this.note(target, by, look, { t: STATE_STARTS })
    if (seconds) this.at(this.frame + frames, end)
    // the client shows the state of a skill for a second only, so it is noted again as long as the state lasts
    for (let after = SECOND; id === by.skill.id && after < frames; after += SECOND) {
      const again = () => states.get(id) === end && target.alive && this.note(target, by, look, { t: STATE_STARTS })
      this.at(this.frame + after, again)
    }
    if (isControl && !isAnswer) target.tell('controlled', { by, target, value: 0 })
    return end
  }

  /** Records something that happens to one fighter and comes from another. */
  note({ id: f }: Fighter, { id: bf }: Fighter, id: number, more: Pick<SkillEntry, 't'> & Partial<SkillEntry>) {
    this.entries.push({ s: 'skill', f, bf, id, sf: this.frame, ...more })
  }

  tellAttributes({ id: f, attributes }: Fighter) {
    this.entries.push({ s: 'attri', f, sf: this.frame, attri: { ...attributes } })
  }

  #change(target: Fighter, changes: Attributes, sign: 1 | -1) {
    const ids = Object.keys(changes).map(Number)
    for (const attribute of ids) target.raise(attribute, sign * changes[attribute])
    if (ids.length && target.alive) this.tellAttributes(target)
  }

  /** Uses up shields; gives the part of the damage that they have kept off. */
  #wearShields(target: Fighter, amount: number): number {
    let rest = amount
    for (const shield of [...target.shields]) {
      const kept = Math.min(shield.left, rest)
      shield.left -= kept
      rest -= kept
      if (!shield.left) this.#dropShield(target, shield)
    }
    return amount - rest
  }

  #dropShield(target: Fighter, shield: Shield) {
    target.shields = target.shields.filter(other => other !== shield)
    this.note(target, shield.by, shield.id, { t: STATE_ENDS })
  }
}

/** How far somebody stands on his own side of the middle; below 0 on that of his enemies. */
const depth = ({ cell, entrant }: Fighter) => (cell.y - MIDDLE) * Math.sign(entrant.cell.y - MIDDLE)
