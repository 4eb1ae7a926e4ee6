import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { CurrencyTypes } from '../CurrencyTypes'
import { type Keyed, valuesOf } from '../keyed'
import { Words } from '../LanguageUtils'
import type { LineupHero } from '../player'
import { type Amount, amountOf } from '../prices'

/** A lineup that another player shares. */
export interface SuggestedLineup {
  /** Whose deck, and which one. */
  uid: number
  index: number
  author: string
  /** How popular it is. */
  hot: number
  /** Arrives later. The cards stand without their empty slots. */
  list?: LineupHero[]
}

/** Deck slots and suggested lineups. */
export class HeroGroupData {
  /** Slots opened with currency so far, and the number of decks. */
  openedNumber = 0
  maxIndex = 0
  /** What opening a slot costs for each slot opened before and itself, by currency. */
  createInfo: { type: number; price: number }[] = [
    { type: CurrencyTypes.GOLD, price: 10000 },
    { type: CurrencyTypes.US, price: 10000 },
  ]
  /** Currency of the last request to open one. */
  openType = 0
  /** Suggested lineups by page. */
  suggestlist: Keyed<SuggestedLineup[]> = {}

  /** A price that the server has not told stays as it is. */
  setCreateInfo(type: number, price: number) {
    const entry = this.createInfo.find(info => info.type === type)
    if (entry && price >= 0) entry.price = price
  }

  /** Adds the heroes to a suggested lineup. */
  setSuggestLineup(uid: number, index: number, data: LineupHero[]) {
    const entry = valuesOf(this.suggestlist)
      .flat()
      .find(lineup => lineup.uid === uid && lineup.index === index)
    if (!entry) return
    entry.list = data
    eventUtils.event(EventName.HERO_GROUP_SUGGEST_UPDATE_LINEUP, [uid, index, data])
  }
}

/** Whether a deck is shared, and how popular it is. */
interface DeckState {
  index: number
  state: number
  hot: number
}

/** A help that can be bought for the next ranked match. */
export interface DeckProp {
  /** Currency id and amount joined by "|". */
  price: string
  /** Its number, picture and text, added for the screens. */
  index?: string
  skin?: string
  explain?: string
}

/** Sharing states and props of the decks. */
export class HeroGroupStateData {
  /** By deck; null once a deck is no longer shared. */
  list: Keyed<DeckState | null> = {}
  /** Props 1 to 4, how often each was bought (the first time is free), and those bought for the next match. */
  prop: Keyed<DeckProp> = {}
  propsUseTime: number[] = []
  propsBuyed: number[] = []
  readonly propSkins: Keyed<string> = {
    1: 'adventure_map/img_prop7.png',
    2: 'adventure_map/img_prop8.png',
    3: 'adventure_map/img_prop9.png',
    4: 'adventure_map/img_prop10.png',
  }

  get propExplains(): Keyed<string> {
    return {
      1: Words.TIPUTILS_TEXT_HERO_GROUP_PROP_EXPLAIN_1,
      2: Words.TIPUTILS_TEXT_HERO_GROUP_PROP_EXPLAIN_2,
      3: Words.TIPUTILS_TEXT_HERO_GROUP_PROP_EXPLAIN_3,
      4: Words.TIPUTILS_TEXT_HERO_GROUP_PROP_EXPLAIN_4,
    }
  }

  get proplist(): DeckProp[] {
    const explains = this.propExplains
    return Object.entries(this.prop).map(([index, prop]) =>
      Object.assign(prop as DeckProp, { index, skin: this.propSkins[index], explain: explains[index] }),
    )
  }

  /** What a help costs the player now; nothing for the first one of its kind. */
  priceOf(prop: number): Amount | undefined {
    return this.propsUseTime[prop - 1] ? amountOf(this.prop[prop]?.price) : undefined
  }

  add(index: number, info: DeckState | null) {
    this.list[index] = info
    eventUtils.event(EventName.HERO_GROUP_UPDATE_STATE)
  }

  remove(index: number) {
    this.add(index, null)
  }

  getInfo(index: number): DeckState | null | undefined {
    return this.list[index]
  }
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.HERO_GROUP_SEARCH_RESULT]: [lineups: SuggestedLineup[], page: number]
    [EventName.HERO_GROUP_SUGGEST_UPDATE_LINEUP]: [uid: number, deck: number, heroes: LineupHero[]]
  }
}
