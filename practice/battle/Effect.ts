import { type Arena, Damage, SECOND } from './Arena'
import type { State } from './aims'
import { BESIDE, distance } from './board'
import type { Fighter } from './Fighter'
import { type Passive, passives } from './passives'
import { amountOf } from './skills'

/** Kinds of entries in a fight record. */
const [LEAPS, SHOWS, STRIKES, THROWS_BACK] = [2, 3, 5, 11]

const MOST_LAYERS = 10

/** When effects take place. */
export type Moment =
  | 'start'
  | 'pulse'
  | 'attack' // a common attack of the hero has hit
  | 'critical' // that attack was a critical hit
  | 'cast'
  | 'skill' // the hero's skill has hurt somebody
  | 'struck' // somebody has hurt the hero
  | 'controlled' // somebody has stunned, silenced, blinded or taunted the hero
  | 'dodge'
  | 'health' // the hero has less or more than before
  | 'kill'
  | 'fall'

/** A blow that a hero has dealt to another. */
export interface Blow {
  by: Fighter
  target: Fighter
  /** What health and shield have lost together. */
  value: number
}

/** An effect of equipment, of a rune or of a bond on the hero who has it. */
export class Effect {
  /** The number in the effect's text, and the share that it means where the text has a percentage. */
  readonly amount: number
  readonly share: number
  /** Whether it is ready for its next use. */
  isCharged = false
  readonly #passive?: Passive
  readonly #layers = new Map<Fighter, number>()
  #count = 0
  #end?: () => void

  constructor(
    readonly id: number,
    readonly own: Fighter,
    readonly arena: Arena,
  ) {
    this.amount = amountOf(id)
    this.share = this.amount / 100
    this.#passive = passives.get(id)
    if (this.#passive?.every) this.#beat(this.#passive.every * SECOND)
  }

  on(moment: Moment, blow: Blow) {
    this.#passive?.[moment]?.(this, blow)
  }

  #beat(frames: number) {
    const { arena, own } = this
    arena.at(arena.frame + frames, () => {
      if (!own.alive || !arena.isOpen) return
      this.on('pulse', { by: own, target: own, value: 0 })
      this.#beat(frames)
    })
  }

  // Conditions

  chance = (share: number) => this.arena.random() < share
  /** True at every `count`th call. */
  nth = (count: number) => ++this.#count % count === 0
  /** True at the `count`th call only. */
  isTime = (count: number) => ++this.#count === count
  isBelow = (share: number) => this.own.alive && this.own.hp < this.own.maxHp * share
  /** True the first time that a condition holds. */
  first = (isSo: boolean) => isSo && this.isTime(1)

  /** Whether its owner is the first of the friends who have the same effect. */
  get isFirst() {
    return this.friends.find(({ effects }) => effects.some(({ id }) => id === this.id)) === this.own
  }
  get friends() {
    return this.arena.friendsOf(this.own)
  }
  get beside() {
    const { own } = this
    return this.friends.filter(friend => friend !== own && distance(friend.cell, own.cell) <= BESIDE)
  }

  // What it does

  show(target = this.own) {
    this.arena.note(target, this.own, this.id, { t: SHOWS })
  }

  /** Hurts the targets; gives what they have lost together. */
  strike(targets: readonly Fighter[], type: number = Damage.physical, amount = this.amount): number {
    const { arena, own, id } = this
    const hit = targets.filter(({ alive }) => alive)
    if (!hit.length) return 0
    const losses = hit.map(target => arena.hurt(own, target, arena.soften(own, target, amount, type)))
    const [es, vs, hs] = [hit.map(({ id }) => id), losses.map(({ value }) => value), losses.map(({ lost }) => lost)]
    arena.note(own, own, id, { t: STRIKES, ef: arena.frame + 1, hf: arena.frame, es, vs, hs, ht: type, c: 1 })
    return vs.reduce((sum, value) => sum + value, 0)
  }

  burnAround() {
    const { arena, own, id, amount } = this
    for (const enemy of arena.enemiesNear(own)) {
      arena.pulse(own, enemy, id, arena.soften(own, enemy, amount, Damage.magical))
    }
  }

  heal(amount = this.amount, target = this.own) {
    this.arena.pulse(this.own, target, this.id, -Math.round(amount))
  }

  shield() {
    const { arena, own, id, amount } = this
    arena.giveShield(own, own, id, amount)
  }

  /** Called when the effect has kept a skill off; its charge is used up. */
  wardOff() {
    this.isCharged = false
    this.heal()
  }

  throwBack({ by, value }: Blow) {
    const { arena, own, id, share } = this
    if (!by.alive) return
    const { value: vs, lost: hs } = arena.hurt(own, by, Math.max(1, Math.round(value * share)))
    arena.note(by, own, id, { t: THROWS_BACK, vs, hs, hp: hs, ht: Damage.true })
  }

  lay(state: State, target = this.own) {
    this.#end = this.arena.lay(this.own, target, this.id, state)
  }
  raise(attribute: number, amount: number, target = this.own, seconds?: number) {
    this.lay({ amounts: { [attribute]: amount }, seconds }, target)
  }
  /** Raises an attribute by a share of what the target has. */
  raiseBy(attribute: number, share: number, target = this.own, seconds?: number) {
    this.lay({ shares: { [attribute]: share }, seconds }, target)
  }
  /** Raises an attribute as long as a condition holds. */
  raiseWhilst(isSo: boolean, attribute: number, share: number) {
    if (isSo && !this.#end) this.raiseBy(attribute, share)
    if (isSo) return
    this.#end?.()
    this.#end = undefined
  }
  /** Adds one more layer each time: an amount, or a share of what the target has without the effect. */
  pile(change: 'amounts' | 'shares', attribute: number, more: number, target = this.own) {
    const { arena, own, id } = this
    const layers = Math.min((this.#layers.get(target) ?? 0) + 1, MOST_LAYERS)
    this.#layers.set(target, layers)
    this.lay({ [change]: { [attribute]: more * layers } }, target)
    arena.entries.push({ s: 'cengshu', heroid: own.id, buffid: id, cengshu: layers, sf: arena.frame })
  }

  /** Leaps to the opponent who stands furthest back. */
  leap() {
    const { arena, own, id } = this
    const rear = arena.rearOf(own)
    if (!rear) return
    own.cell = rear.cell
    arena.note(own, own, id, { t: LEAPS, es: [], ex: own.cell.x, ey: own.cell.y })
  }
}
