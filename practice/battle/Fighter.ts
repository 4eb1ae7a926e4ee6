import heroRows from '../../assets/tables/excel_hero.json'
import { skillPower } from '../../src/rules/skillPower'
import type { Hold } from './aims'
import { ATTRIBUTE, type Attributes } from './attributes'
import type { Cell } from './board'
import type { Blow, Effect, Moment } from './Effect'
import { type Skill, skillsOf } from './skills'

const rows = new Map(heroRows.map(row => [row.heroID, row]))

/** The table row of a hero at a level. */
export function heroRow(heroId: number) {
  const row = rows.get(heroId)
  if (!row) throw new Error(`there is no hero ${heroId}`)
  return row
}

/** A hero as it goes into a battle. */
export interface Entrant {
  /** Id of the hero at its level, which is the last digit. */
  heroId: number
  cell: Cell
  /** What cards, equipment, runes and bonds add: amounts, and shares of what the hero has with them. */
  bonus?: Attributes
  shares?: Attributes
  /** What equipment, runes and bonds do besides, by the ids of their skills. */
  effects?: readonly number[]
  /** Whether its side has won the fight before. */
  hasWon?: boolean
}

/** Part of a fighter's shield, with the fighter and the skill that it comes from. */
export interface Shield {
  by: Fighter
  id: number
  left: number
}

/** Attributes that are shares of the damage, so that a share is added to them as it stands. */
const OF_DAMAGE: readonly number[] = [ATTRIBUTE.damageUp, ATTRIBUTE.damageDown]

const MAGICAL = 2

/** A hero on the board while a battle is worked out. */
export class Fighter {
  cell: Cell
  hp: number
  /** The first one is used up first. */
  shields: Shield[] = []
  effects: Effect[] = []
  /** The frame until which each hold lasts, and the enemy who has taunted it last. */
  readonly held = new Map<Hold, number>()
  taunter?: Fighter
  /** Shares by which magical damage, and the time under an enemy's control, are reduced. */
  magicGuard = 0
  steadiness = 0
  /** The effect that wards off a skill when it is charged. */
  ward?: Effect
  /** Busy walking or striking until this frame. */
  busy = 0
  /** The frame from which the skill is ready, or the own attacks or hits that were counted for it. */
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
    const row = heroRow(entrant.heroId)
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
    for (const id of Object.keys(bonus).map(Number)) this.raise(id, bonus[id])
    for (const id of Object.keys(shares).map(Number))
      this.raise(id, shares[id] * (OF_DAMAGE.includes(id) ? 1 : (this.attributes[id] ?? 0)))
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

  /** Lets its effects take place; after its death only those of its fall. */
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

  get shield() {
    return this.shields.reduce((sum, { left }) => sum + left, 0)
  }

  isHeld(hold: Hold, frame: number): boolean {
    return frame < (this.held.get(hold) ?? 0)
  }

  /** What a blow or a cure of this skill is worth before the target's armour: the number in the skill's text. */
  power({ attribute, base, ratio }: Skill): number {
    return skillPower(base, ratio, Math.round(this.attributes[attribute]))
  }

  isReady(frame: number): boolean {
    const { charge, needed } = this.skill
    if (this.isHeld('silence', frame)) return false
    return charge === 'time' ? frame >= this.readyAt : charge !== 'chance' && this.charged >= needed
  }
}
