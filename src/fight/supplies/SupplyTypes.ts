/** What the shop of a match sells. */
export const SupplyTypes = {
  EQUIP: 'equip',
  /** Worn like equipment, it adds to a bond. */
  FETTER: 'fetter',
  RUNE: 'rune',
  /** Moves the experience of a hero, or raises its rune. */
  PROP: 'prop',
} as const
