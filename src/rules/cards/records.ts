import type { CardRow, Cell } from '../../data/rows'
import type { EventName } from '../../framework/EventName'

/** The rows of the game tables that the rules read. */
export type { AdventureBuffRow, BondRow, CardRow, Cell, EffectColumns, HeroRow, TalentRow } from '../../data/rows'

/** Values by id. */
export type ById<T = number> = Record<Cell, T>

/** The two halves of a card: the base half acts at every play, the trigger half when its condition is met. */
export type Half = 'base' | 'trigger'

export interface HeroEntry {
  heroID: number
  position: number // place on the board
}

export interface HandCard {
  cardID: number
  rv: number // random fraction stored with the card, so that preview and server agree
}

export interface CardBuff {
  uuid: string
  cardID: Cell // the card that made it; 0: experience beyond the last level
  type: number // code of `cardRoomCardBuffType`
  key?: Cell // keyword that it waits for, 0 any; hero attributes: target^attribute|kind^isAdd
  value: number
  belong?: Half // the half of the card that made it
  percentAdd?: number // factor in force when it was made
  target?: Cell // hero attributes: hero, race, profession, or 100 for all
  values?: string // hero attributes: attribute|kind|amount
  isAdd?: number // hero attributes: 1 raises, 0 lowers
  onlyCardID?: number // the one card that it concerns; 0 until the server has picked one
  roundNumber?: number // round in which it was made
  value_limit?: number // part of `value` that fits under this round's limit
}

export interface AdvBuff {
  uuid: string
  buffID: Cell // row of the adventure buff table
  type: number // code of `cardRoomAdvBuffType`
  key?: Cell // keyword, 0 any; hero attributes as for card buffs
  value: Cell // amount or threshold; an attribute text for type 28
  belong?: Half
  percentAdd?: number
  isClear?: number // 1: given for a range of rounds only
  target?: Cell
  values?: string
  isAdd?: number
  addExp?: number // types 15 and 17
  addEnergy?: number // types 16 and 18
  roundNumber?: number // type 21: the round compared with
  roundType?: number // type 21: 2 energy, 3 attribute, 4 more cards
  roundValue?: Cell
  roundLgte?: number // type 21: acts 1 before, 2 after, 3 in that round
  ckt?: number // types 22 to 24: `ckv` names 1 a condition, 2 an effect
  ckv?: number
  isPrecent?: number // types 25 and 26
  ltv?: number // type 28: cards below this cost
  isUserMeTower?: boolean // type 30: counts the own towers
  isUseWin?: boolean // type 31: after a won fight
}

/** Everything about one player of a card room. The server keeps it and sends the fields of `voCalExportKeyNames`. */
export class CardPlayerVO {
  uid = 0 // robots have ids up to 50000
  openid: Cell = 0
  isAI = 0

  fightHeroVOS: HeroEntry[] = [] // the fielded heroes
  lastRoundFightHeroVOS: HeroEntry[] = []
  expArray: ById = {} // experience by hero
  lastRoundExpArray: ById = {}
  hashCurRoundUplvHeroIDArray: number[] = [] // one entry for each level gained this round
  aiExpCardAdd = 0 // extra experience of a robot's experience cards

  cur_energy = 0
  max_energy = 0
  last_energy = 0 // left over from the previous round
  energy_add = 0 // gained this round
  energy_reduce = 0 // spent this round
  energy_add_all_round = 0

  addCardNum = 0 // cards dealt at the next refill of the hand
  curRoundIncAddCardNumSum = 0 // increase already granted this round
  curRoundInitAddCardNum = 0 // what the round started with
  curRoundInitMaxAddCardNum = 0
  curRoundUseMaxAddCardNum = 0 // limit of the increase this round
  curRoundHasSendCardNum = 0 // cards dealt this round
  cardRoom_foreverAddCardNum_max = 0 // limit of the lasting increase

  handCardArray: HandCard[] = []
  outCardArray: unknown[] = []
  lastCard: { cardID: number; outType: number } | 0 = 0 // the last card played or discarded
  card_length_take = 0 // draw pile
  card_length_throw = 0 // discard pile
  card_length_kill = 0 // cards that left the match
  lastRoundOutCardNum = 0
  curRoundOutCardNum = 0
  prev_card_cardKeyWord: Cell = 0 // keywords of the card played before
  prev_card_all_cardKeyWord: Cell[] = [] // keywords of all cards played before
  out_count_double_effect_card: number[] = [] // one entry for each try of condition 37
  hashAllRound_outCardNum: ById = {} // times each card was played in the match
  hashKeyNum_curRound_playCard: ById = {} // cards played this round by their keywords
  hashEffectCodeNum_expCard_curRound_playCard: ById = {} // experience cards played this round by effect code

  haveBuffCardArray: CardBuff[] = []
  advBuffArray: AdvBuff[] = []
  advEachRoundResetBuffA: AdvBuff[] = [] // added again every round

  hashRaceOrDutyNumBase: ById = {} // heroes of each race and profession in the lineup
  hashRaceOrDutyNumExtra_advBlessDemon: ById = {} // from blessings, pacts and skins
  hashRaceOrDutyNumExtra_equip: ById = {} // from equipment
  hashHeroExtraHaveRaceOrDuty: ById<Cell[]> = {} // further races and professions of a hero
  lastRound_hashRaceOrDutyNumBase = ''
  lastRound_hashRaceOrDutyNumExtra_advBlessDemon = ''
  lastRound_hashRaceOrDutyNumExtra_equip = ''
  lastRound_hashHeroExtraHaveRaceOrDuty = ''
  isHaveFullLevelFetterBuff_race = 0
  isHaveFullLevelFetterBuff_duty = 0

  towerNumber = 0 // towers standing
  towerMaxNumber = 0
  towerHp = 0
  towerNumber_prev = 0 // before the fight phase
  towerNumber_after = 0 // after it

  // Choices that the player still has to make: how many cards
  status_fromTakeSelectXCardToThrow = 0
  status_fromThrowSelectXCardToTake = 0
  status_fromThrowSelectXCardToHand = 0
  status_fromTakeSelectXCardToHand = 0
  status_selectXTakeCard_selectACard = 0
  cardArray_selectXTakeCard_selectACard: number[] = [] // the cards offered for the last of them

  round = 0
  roundOperateTime = 0
  supplyPackage: number[] | null = null // equipment on offer
  ucRefreshSupplyPackageNum = 0
  universalCouponRefreshCost = 0
  universalCouponRefreshNum = 0
  isSelectCard = 0
  isSaveSupplyRefreshNum = 0
  winAfterExtraAddCupValue = 0

  // Written while a card is worked out, and meaningless at any other time
  declare thisOutCardBuff_nextCard_extra_energy_cost?: number
  declare thisOutCardBuff_nextCard_effect_percent_add?: number // 0.5: half as much again
  declare thisOutCardBuff_nextCard_extra_base_effect_num?: number
  declare thisOutCardBuff_nextCard_extra_trigger_effect_num?: number
  declare thisOutCardBuff_nextCard_extra_all_effect_num?: number
  declare curRoundIncAddCardNumSum_copy?: number
  declare curRoundUseMaxAddCardNum_copy?: number
}

/** The fields of a player record that the server sends, in this order. */
export const voCalExportKeyNames = [
  'uid',
  'fightHeroVOS',
  'cur_energy',
  'last_energy',
  'energy_add',
  'energy_reduce',
  'max_energy',
  'addCardNum',
  'curRoundHasSendCardNum',
  'curRoundIncAddCardNumSum',
  'curRoundInitAddCardNum',
  'curRoundInitMaxAddCardNum',
  'curRoundUseMaxAddCardNum',
  'prev_card_cardKeyWord',
  'prev_card_all_cardKeyWord',
  'out_count_double_effect_card',
  'haveBuffCardArray',
  'expArray',
  'advBuffArray',
  'towerNumber',
  'towerMaxNumber',
  'towerHp',
  'card_length_take',
  'card_length_throw',
  'hashCurRoundUplvHeroIDArray',
  'status_fromTakeSelectXCardToThrow',
  'status_fromThrowSelectXCardToTake',
  'hashAllRound_outCardNum',
  'status_selectXTakeCard_selectACard',
  'cardArray_selectXTakeCard_selectACard',
  'status_fromThrowSelectXCardToHand',
  'status_fromTakeSelectXCardToHand',
  'handCardArray',
  'hashKeyNum_curRound_playCard',
  'hashEffectCodeNum_expCard_curRound_playCard',
  'hashRaceOrDutyNumBase',
  'hashRaceOrDutyNumExtra_advBlessDemon',
  'hashRaceOrDutyNumExtra_equip',
  'hashHeroExtraHaveRaceOrDuty',
  'lastRoundExpArray',
  'lastRoundFightHeroVOS',
  'aiExpCardAdd',
  'isAI',
] as const satisfies readonly (keyof CardPlayerVO)[]

export type ExportedPlayer = Pick<CardPlayerVO, (typeof voCalExportKeyNames)[number]>

/** The part of a record that the server sends. Its lists are those of the record, not copies. */
export const copyCardPlayerVOByCalExportKeyNames = (record: ExportedPlayer) =>
  Object.fromEntries(voCalExportKeyNames.map(name => [name, record[name]])) as unknown as ExportedPlayer

export const copyCardPlayerVOStringByCalExportKeyNames = (record: ExportedPlayer) =>
  JSON.stringify(copyCardPlayerVOByCalExportKeyNames(record))

/** A hero's result in the last fight. */
export interface FightEntry {
  surplusHp: number // health left
  hurt: number // damage dealt
}

/** `wid` is the winner; under "p" + uid stand that player's heroes as "h" + hero id. */
export type LastFightRecord = { wid: Cell } & { [player: `p${string}`]: { [hero: `h${string}`]: FightEntry } }

/** One change that a card asks for. The side that keeps the records carries it out. */
export interface EffectOperation {
  fn: number // code of `cardEffectFunType`
  t: CardPlayerVO // the player that it changes
  p: Payload
}

export type Payload = (Cell | CardBuff | AdvBuff)[]

/** Both players and the operations so far: what every rule needs. */
export interface Sides {
  ivo: CardPlayerVO // the acting player
  evo: CardPlayerVO // the opponent
  willAddBuffs: EffectOperation[] // where the operations are added
}

/** The argument of the functions that work out a card. */
export interface PlayOptions extends Sides {
  cardData: CardRow
  outType: number // 1 played, 2 discarded
  roundNumber?: number
  lastFightRecord?: LastFightRecord | null
  isAdvRoomModel?: boolean // in the adventure

  // Written while the card is worked out
  playCard_energy_need?: number
  advExtraEnergyCostAllEffectMulNum?: number // how often a round's first experience card acts again, in the adventure
  advExtraExp?: number
  advExtraEnergy?: number
  repeatsLastCard?: boolean // inside the repeat of the last card
}

/** The argument of an effect or condition: a copy of the options, with the half that runs. */
export interface EffectOptions extends PlayOptions {
  baseOrTrigger: Half
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.GROW_HERO_ATTR]: [buff: CardBuff]
  }
}
