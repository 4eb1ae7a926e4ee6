import { dataFile } from '../../data/configFile'
import { Data } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import type { CardData, CardRow, Cell } from '../../data/rows'
import { loader } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { __specialAttrChange, getGrowLabel, getValue } from '../attributes/attributeTexts'
import { getEnumxValue, getHeroAddAttr, getName, removeSpecial, type ShownBuff, special } from '../cardRoom/shownBuffs'
import { type AdvBuff, type CardPlayerVO, crCalOutCardCost, enumx } from '../cards'
import { getBuffDes } from './buffTexts'
import {
  __checkStrColor,
  deleteChar,
  type Explanation,
  explanationsIn,
  type StyledText,
  withBreaks,
} from './cardMarkup'
import { liveValue } from './cardValues'
import {
  counters,
  description,
  keywordsOf,
  PLACEHOLDERS,
  type Placeholder,
  type Replacement,
  replaceAppoint,
  replacements,
} from './liveTexts'

const { cardRoomCardBuffType: type, outCardType } = enumx

/** The frame of cards without a keyword. */
const NO_KEYWORD = 3

/** Costs and texts of cards during a fight, and the texts of the buffs that cards leave. */
export class CardUtils {
  /** Kinds of cards, named by their first keyword. */
  static readonly EXP = 1
  static readonly POWER = 2
  static readonly MAGIC = 4

  /** Energy that the player has, has gained and has spent this round, and the limit of cards dealt. */
  power = 0
  getPowerNumber = 0
  usePowerNumber = 0
  maxSubTime = 0

  /** Changes to the next card, each with the keyword that the card needs: higher cost, stronger effects, repeats. */
  extraPower = 0
  extraPowerKey: Cell = 0
  extraAttr = 0
  extraAttrKey: Cell = 0
  extraTime = 0
  extraTimeKey: Cell = 0

  /** Placeholders of card texts. */
  checkArr: readonly Placeholder[] = PLACEHOLDERS
  /** Keywords and what they mean. */
  desExplainArr: Explanation[] = []
  /** Names of the buff types that the buff columns never show. */
  special = special

  /** Forgets the counters of the last fight and reads the explanations of the language in use. */
  init() {
    Object.assign(this, new CardUtils())
    const file = loader.get<{ group: Explanation[] }>(dataFile(`json/${LanguageUtils.separator}cardExplain.json`))
    this.desExplainArr = (file?.group ?? []).map((entry, i) => ({ ...entry, value: i + 1 }))
  }

  // A card in a fight

  /** The energy cost of a card. A card that takes all energy shows how much of it still adds to the effect. */
  usePower(id: Cell): number {
    const { maxPower } = cardOf(id)
    if (maxPower) return Math.min(Data.room.curPower, maxPower)
    const { self_obj, enemy_obj, obj } = Data.buffData
    return crCalOutCardCost({
      ivo: self_obj as CardPlayerVO,
      evo: enemy_obj as CardPlayerVO,
      lastFightRecord: obj.lastFightRecord,
      roundNumber: obj.roundNumber,
      cardData: Data.cardBaseData[id] as CardRow,
      outType: outCardType.playCard,
      willAddBuffs: [],
    })
  }

  useDes(id: Cell): string {
    return description(cardOf(id), this)
  }

  useFightDes(id: Cell): string {
    return counters(cardOf(id))
  }

  /** The values for the placeholders of the card's text. */
  extraDes(id: Cell): Replacement[] {
    return replacements(cardOf(id), this)
  }

  __keyExplain(id: Cell, { half }: Placeholder): string {
    return liveValue(cardOf(id), half, this)
  }

  /** Marks behind the card's name, one for each time that its effect will be repeated. */
  useTime(id: Cell): string {
    return this.inCardKey(id, this.extraTimeKey) ? '*'.repeat(Math.max(0, this.extraTime)) : ''
  }

  inCardKey(id: Cell, ...keywords: Cell[]): boolean {
    const known = keywordsOf(cardOf(id))
    return keywords.some(keyword => known.includes(String(keyword)))
  }

  /** The plate behind icons of the card. */
  bottomSkin(card: CardData): string {
    return `fight_card/img_bottom_${keywordsOf(card)[0] ?? NO_KEYWORD}.png`
  }

  // Texts

  /** Puts values into the placeholders of a text. */
  replaceAppoint = replaceAppoint
  /** Drops the marks of a text. */
  deleteChar = deleteChar
  /** Cuts a text into styled runs. */
  __checkStrColor = __checkStrColor

  /** The styled runs in which a card face draws a text, and the explanations of the keywords in it. */
  change(text: string): StyledText & { specialDesArr: Explanation[] } {
    const styled = { text: [], textAttr: [], copyDes: withBreaks(text) }
    this.__checkStrColor(styled)
    return { specialDesArr: explanationsIn(text, this.desExplainArr), ...styled }
  }

  // Buffs

  /** Icon and text in the buff columns. */
  getBuffDes = getBuffDes
  /** Text that floats up over a hero whose attribute has changed. */
  getGrowLabel = getGrowLabel
  /** Value and target of the badge on a card for an attribute that it gives. */
  getValue = getValue
  /** How cards show an attribute: 1 flat, 2 as a percentage. */
  __specialAttrChange = __specialAttrChange
  /** Types by code and by name. */
  getName = getName
  getEnumxValue = getEnumxValue
  /** Takes out the buffs that the buff columns never show. */
  removeSpecial = removeSpecial
  /** The buffs of one type. */
  getHeroAddAttr = getHeroAddAttr

  getCardValueKey(code: Cell, list?: ShownBuff[]): ShownBuff | undefined {
    return getHeroAddAttr(code, list)[0]
  }

  pickAdventureSpecial(list: AdvBuff[] | undefined, code: number): AdvBuff[] {
    return (list ?? []).filter(buff => buff.type === code)
  }

  /** Reads from the shown buffs the attributes that heroes have gained, and the changes to the player's next card. */
  recountDB() {
    const { room } = Data
    room.selfHeroAddAttr = this.getHeroAddAttr(type.hero1Attribute, room.selfBuffArr)
    room.enemyHeroAddAttr = this.getHeroAddAttr(type.hero1Attribute, room.enemyBuffArr)

    const waiting = (...codes: number[]) =>
      codes.map(code => this.getCardValueKey(code, room.selfBuffArr)).find(buff => buff !== undefined)
    const stronger = waiting(type.nextCard_1effect_percent_add)
    this.extraAttr = stronger?.value ?? 0
    this.extraAttrKey = stronger?.key ?? 0
    if (stronger) eventUtils.event(EventName.PLAYER_ATTR_CHANGE, [this.extraAttr])

    const again = waiting(type.nextCard_1extra_trigger_effect_num, type.nextCard_1extra_base_effect_num)
    this.extraTime = again?.value ?? 0
    this.extraTimeKey = again?.key ?? 0
    if (again) eventUtils.event(EventName.PLAYER_TIME_CHANGE, [this.extraTime, this.extraTimeKey])

    const dearer = waiting(type.nextCard_1extra_energy_cost)
    this.extraPower = dearer?.value ?? 0
    this.extraPowerKey = dearer?.key ?? 0
    if (dearer) eventUtils.event(EventName.CARD_POWER_CHANGE, [this.extraPower, this.extraPowerKey])
  }
}

/** The cards that screens draw are always in the table. */
const cardOf = (id: Cell) => Data.cardDataArr[id] as CardData
