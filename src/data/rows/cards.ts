import type { Cell } from './cell'

/** The effect columns that cards and adventure buffs share. The base effect always acts, the trigger on a condition. */
export interface EffectColumns {
  /** Effect code; 14 takes all energy. */
  baseEffect: number
  /** For codes with several uses, what they give: 1 experience, 2 energy, 3 a hero attribute, 4 more cards. */
  baseEffectType: number
  /** The amount; its form depends on the code. */
  baseEffectCount: Cell
  /** The receiver of the gain: a hero (555 and above), a race or a profession. */
  baseEffectTarget: Cell
  /** A step, a keyword or a sign, by code. */
  baseEffectCoe: number
  triggerEffect: number
  triggerEffectType: number
  triggerEffectCount: Cell
  triggerEffectTarget: Cell
  triggerEffectCoe: number
}

/** A card as the table holds it; the card rules read these. */
export interface CardRow extends EffectColumns {
  cardID: number
  cardName: string
  cardIcon: string
  cardLv: number
  /** 0: buffs of the card also merge with equal buffs of other cards. */
  isMerge: number
  /** Keyword ids joined by "|": 1 experience, 2 energy or 4 spell, and beside them 3 enhancement. */
  cardKeyWord: Cell
  /** 2: playing the card costs energy; 1: it gives energy. */
  typeEn: number
  enPoint: number
  cardReq: string
  basePoint: Cell
  /** When the trigger effect acts: 0 on playing, 1 on discarding the card. */
  trigger: number
  /** Code of the condition, and what it compares with. */
  triggerReq: number
  triggerReqCoe: Cell
  baseBuffIcon: string
  baseBuffDes: string
  triggerBuffIcon: string
  triggerBuffDes: string
}

/** A card as screens show it. */
export interface CardData
  extends EffectColumns,
    Pick<
      CardRow,
      | 'isMerge'
      | 'cardKeyWord'
      | 'triggerReqCoe'
      | 'baseBuffIcon'
      | 'baseBuffDes'
      | 'triggerBuffIcon'
      | 'triggerBuffDes'
    > {
  cid: number
  id: number
  name: string
  icon: string
  /** Name of the card picture; empty when it has none. */
  cardRes: string
  level: number
  /** The rules text, without the part that only a fight shows. */
  des: string
  /** The values of a fight, braces included. */
  fightDes: string
  /** The values that replace the letters "x" of the text. */
  base: string[]
  /** The rules text with its values filled in, for everywhere but a fight. */
  baseDes: string
  /** 2: costs energy; 1: gives energy. */
  newType: number
  /** Energy that the card costs or gives. */
  point: number
  /** Only for cards that take all energy: the most that they take. */
  maxPower?: number
  /** First target of the base and of the trigger effect: a race, profession or hero id, or empty. */
  target: [string, string]
}
