import type { Id } from '../../data/ids'
import type { EventName } from '../../framework/EventName'

/** A blessing or pact on offer. After the choice, the player may have to remove cards, or may take some. */
export interface BlessOffer {
  blessOrDemonID: number
  deleteCardNum?: number
  talentCardArray?: number[]
}

export interface TrainOffer {
  trainID: number
  /** How often it was taken, which sets its price. */
  hasTrainNum: number
}

/**
 * The contents of an event, as its JSON text has them. They are changed in place, so that the board and an open panel
 * see the same offer. Each kind of event has only some of the fields.
 */
export interface EventInfo {
  /** 1: its card has a button that brings another opponent for universal tickets. */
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

  /** Forget water: cards removed so far, and how many more a blessing removes. */
  hasDeleteCardNum?: number
  deleteCardNum?: number

  /** Training: 1 while one is free. */
  freeTrainNum?: number
  train?: TrainOffer[]

  /** Trade: exchanges left. */
  surplusExchangeNum?: number
}

/** What a panel is opened with: an event of the board, or a further step of one, which has neither place nor id. */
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
  /** True: the board fades it in. False: neither it nor the next event in its place is faded in. */
  ani?: boolean
  /** The event has ended; its place stays empty until another event comes. */
  delete?: boolean
}

/** What an action on an event has brought, by kind. */
export interface ActionResult {
  eventID: string
  eventType: number
  hasBuyNum?: number
  changeNum?: number
  surplusExchangeNum?: number

  // Cards gained and lost; a re-roll names both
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
