/** The names of the event kinds, which messages number from 1. */
export const KINDS = [
  'bossNormal',
  'bossFinal',
  'enemyNormal',
  'boxLow',
  'boxMid',
  'boxHig',
  'cardShop',
  'bless',
  'gate',
  'forgetWater',
  'train',
  'demon',
  'blessOrDemon',
  'trade',
  'toNextChapter',
  'toBossFinal',
  'equipment',
  'godEquipment',
  'wiseShop',
  'warriorShop',
  'boxLuck',
] as const

export type KindName = (typeof KINDS)[number]

/** The number of a kind. */
export const kindNumber = (name: KindName) => KINDS.indexOf(name) + 1

const FIGHTS: (KindName | undefined)[] = ['bossNormal', 'bossFinal', 'enemyNormal']

export const isFight = (type: number) => FIGHTS.includes(KINDS[type - 1])
