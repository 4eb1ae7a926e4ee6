/** Attributes by the ids under which the client knows them. */
export const ATTRIBUTE = {
  health: 1,
  attack: 2,
  spellPower: 3,
  attackSpeed: 4,
  range: 5,
  armour: 6,
  resistance: 7,
  speed: 8,
  hit: 9,
  dodge: 10,
  critical: 11,
  criticalDamage: 12,
  damageUp: 14,
  damageDown: 15,
  armourPenetration: 16,
  magicPenetration: 17,
} as const

export type Attributes = Record<number, number>
