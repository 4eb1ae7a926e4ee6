/** Types of the item table. Items of any other type are plain ones. */
export const ItemType = {
  BOX: 1,
  CURRENCY_PACK: 2,
  HERO: 3,
  HERO_BOX: 4,
  HERO_SKIN: 5,
  TOWER_SKIN: 6,
  HEAD_FRAME: 7,
  FACE: 8,
  HERO_GIFT: 9,
  BLESSING: 10,
  PRIVILEGE: 11,
} as const
