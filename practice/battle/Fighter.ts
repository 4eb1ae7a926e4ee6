import heroRows from '../../assets/tables/excel_hero.json'
import { skillPower } from '../../src/rules/skillPower'
import type { Cell } from './board'
import type { Blow, Effect, Moment } from './Effect'
import { ATTRIBUTE, type Skill, skillsOf } from './skills'

const rows = new Map(heroRows.map(row => [row.heroID, row]))

export type Attributes = Record<number, number>

/** A hero as it goes into a battle. */
export interface Entrant {
  /** The hero at its level: the line with the level as its last digit. */
  heroId: number
  cell: Cell
  /** What cards, equipment, runes and bonds add: amounts, and shares of the hero's own attributes. */
  bonus?: Attributes
  shares?: Attributes
  /** What equipment, runes and bonds do besides, by the ids of their skills. */
  effects?: readonly number[]
  /** Its side has won the fight before. */
  hasWon?: boolean
}

/** Shares of the damage itself, and of no attribute. */
const OF_DAMAGE: readonly number[] = [ATTRIBUTE.damageUp, ATTRIBUTE.damageDown]

const MAGICAL = 2

/** A hero on the board while a battle is worked out. */
export class Fighter {
  cell: Cell
  hp: number
  shield = 0
  /** From whom it is, and from which skill. */
  shieldFrom?: { by: Fighter; id: number }
  effects: Effect[] = []
  /** Shares of magical damage and of the time of a stun that it is spared. */
  magicGuard = 0
  steadiness = 0
  /** Wards off a skill, when it is charged. */
  ward?: Effect
  /** Busy walking or striking until this frame. */
  busy = 0
  /** Frames, own attacks or hits that the skill still needs. */
  readyAt: number
  charged = 0
  /** Damage dealt. */
  hurt = 0
  readonly attributes: Attributes
  readonly attack: Skill
  readonly skill: Skill

  constructor(
    readonly id: number,
    readonly uid: number,
    readonly entrant: Entrant,
  ) {
    const row = rows.get(entrant.heroId)
    if (!row) throw new Error(`there is no hero ${entrant.heroId}`)
    this.attributes = {
      [ATTRIBUTE.health]: row.hp,
      [ATTRIBUTE.attack]: row.atk,
      [ATTRIBUTE.spellPower]: row.Color,
      // The table has the seconds from one attack to the next.
      [ATTRIBUTE.attackSpeed]: 1 / row.atkSpeed,
      [ATTRIBUTE.range]: row.shot,
      [ATTRIBUTE.armour]: row.def,
      [ATTRIBUTE.resistance]: row.mdef,
      [ATTRIBUTE.speed]: row.speed,
      [ATTRIBUTE.hit]: row.hi,
      [ATTRIBUTE.dodge]: row.dog,
      [ATTRIBUTE.critical]: row.critical,
      [ATTRIBUTE.criticalDamage]: row.crt,
    }
    const { shares = {}, bonus = {} } = entrant
    for (const id of Object.keys(shares).map(Number))
      this.raise(id, shares[id] * (OF_DAMAGE.includes(id) ? 1 : (this.attributes[id] ?? 0)))
    for (const id of Object.keys(bonus).map(Number)) this.raise(id, bonus[id])
    const { attack, skill } = skillsOf(row.skill)
    this.attack = { ...attack, magical: row.atkType === MAGICAL }
    this.skill = skill
    this.cell = entrant.cell
    this.hp = this.maxHp
    this.readyAt = skill.atStart
  }

  raise(id: number, amount: number) {
    this.attributes[id] = (this.attributes[id] ?? 0) + amount
  }

  /** Lets its effects take place; the last one is its own fall. */
  tell(moment: Moment, blow: Blow = { by: this, target: this, value: 0 }) {
    if (!this.alive && moment !== 'fall') return
    for (const effect of this.effects) effect.on(moment, blow)
  }

  get maxHp() {
    return Math.round(this.attributes[ATTRIBUTE.health])
  }

  get alive() {
    return this.hp > 0
  }

  /** What a blow or a cure of this skill is worth before the target's armour: the number in the skill's text. */
  power({ attribute, base, ratio }: Skill): number {
    return skillPower(base, ratio, Math.round(this.attributes[attribute]))
  }

  isReady(frame: number): boolean {
    const { charge, needed } = this.skill
    return charge === 'time' ? frame >= this.readyAt : charge !== 'never' && this.charged >= needed
  }
}
