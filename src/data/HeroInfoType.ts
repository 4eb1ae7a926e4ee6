const ADVENTURE = 6
const BOUNTY = 4
const RANKED = 7

/** The ways in which the hero information panel opens. */
export const HEROINFOTYPE$1 = {
  /** Attributes and bonds of the adventure run. */
  ADVENTUREINFO: -2,
  /** Nothing can be changed. */
  INFO: -1,
  DEFAULT: 0,
  BOUNTY: 1,
  /** Without the card tab. */
  NOCARD: 2,

  /** The room mode that the panel asks the server about. */
  model(type: number): number {
    if (type === HEROINFOTYPE$1.ADVENTUREINFO) return ADVENTURE
    return type === HEROINFOTYPE$1.BOUNTY ? BOUNTY : RANKED
  },
}
