import type { Id } from '../../data/ids'
import type { EventName } from '../../framework/EventName'

/** A blessing or pact on offer. After it is chosen, cards may have to go, or can be taken. */
export interface BlessOffer {
  blessOrDemonID: number
  deleteCardNum?: number
  talentCardArray?: number[]
}

export interface TrainOffer {
  trainID: number
  /** How often it was taken, which decides about its price. */
  hasTrainNum: number
}

/**
 * What an event holds, as its JSON text tells it. Panels change it in place, so that the board keeps what is left of an
 * offer. What an event has no use for is missing.
 */
export interface EventInfo {
  /** Its card offers another event for universal tickets. */
  isCanRefresh?: number

  /** Fights: a row of the adventure's opponents. */
  enemyID?: number

  /** Boxes: re-rolls left, and the cards; a luck box offers runes, too. */
  changeNum?: number
  talentCardArray?: number[]
  cardOrRuneArray?: Id[]

  /** Blessings and pacts: the one chosen already. */
  youSelectID?: number
  itemList?: BlessOffer[]

  /** Shops: purchases so far. The wise man sells `talentCardArray`. */
  hasBuyNum?: number
  equipIDArray?: number[]
  runeArray?: string[]

  /** Forget water: cards removed so far, and those that a blessing lets go. */
  hasDeleteCardNum?: number
  deleteCardNum?: number

  /** Training: 1 while one is free. */
  freeTrainNum?: number
  train?: TrainOffer[]

  /** Trade: exchanges left. */
  surplusExchangeNum?: number
}

/** What a panel is opened with: an event of the board, or a step of one that has neither place nor id. */
export interface PanelEvent {
  id?: string
  type: number
  title?: string
  info: EventInfo
}

/** An event on the board. */
export interface BoardEvent extends PanelEvent {
  position: number
  id: string
  /** True: the board fades it in. False: neither it nor what comes after it is faded. */
  ani?: boolean
  /** It is gone; its place stays empty until another one comes. */
  delete?: boolean
}

/** What an action on an event has brought, by kind. */
export interface ActionResult {
  eventID: string
  eventType: number
  hasBuyNum?: number
  changeNum?: number
  surplusExchangeNum?: number

  // Cards come and go; a re-roll names both
  newAddTalentCardID?: number
  oldAddTalentCardID?: number
  hasDeleteCardNum?: number
  deleteCardNum?: number
  deleteTalentCardID?: number
  /** Luck box: cards or runes. */
  newID?: Id
  oldID?: Id

  /** Blessings and pacts; `isSelect`: a second step follows. */
  blessOrDemonID?: number
  isSelect?: number

  newAddRuneID?: string
  newEquipID?: number
  /** A training taken. */
  newAddBuffID?: number
  eventInfo?: EventInfo
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.REFRESH_ADVENTURE_EVENT]: [event: { id: string; info: EventInfo }]
    [EventName.ADVENTURE_REFRESH_BOX_CARD]: [result: ActionResult]
    [EventName.ADVENTURE_GET_MALL_CARD]: [result: ActionResult]
    [EventName.ADVENTURE_GET_MALL_RUNE]: [result: ActionResult]
    [EventName.ADVENTURE_GET_MALL_EQUIP]: [result: ActionResult]
    [EventName.ADVENTURE_BLESS_OR_DEMON]: [result: ActionResult]
    [EventName.ADVENTURE_BLESS_OR_DEMON_SELECT]: [result: ActionResult]
    [EventName.ADVENTURE_DISCARD]: [result: ActionResult]
    [EventName.ADVENTURE_TRAIN]: [result: ActionResult]
    [EventName.ADVENTURE_EXCHANGE_CARD]: [result: ActionResult]
  }
}
