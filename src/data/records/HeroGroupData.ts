import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { CurrencyTypes } from '../CurrencyTypes'
import { type Keyed, valuesOf } from '../keyed'
import { Words } from '../LanguageUtils'
import type { LineupHero } from '../player'
import { type Amount, amountOf } from '../prices'

/** A lineup that another player shares. */
export interface SuggestedLineup {
  /** Owner and index of the deck. */
  uid: number
  index: number
  author: string
  /** How popular it is. */
  hot: number
  /** The heroes, which arrive later than the rest. Their lists of cards leave out empty slots. */
  list?: LineupHero[]
}

/** Deck slots and suggested lineups. */
export class HeroGroupData {
  /** Slots opened with currency so far, and the number of decks. */
  openedNumber = 0
  maxIndex = 0
  /** Base prices by currency: the first slot costs the base price, the second one twice as much, and so on. */
  createInfo: { type: number; price: number }[] = [
    { type: CurrencyTypes.GOLD, price: 10000 },
    { type: CurrencyTypes.US, price: 10000 },
  ]
  /** Currency of the last request to open a slot. */
  openType = 0
  /** Suggested lineups by page. */
  suggestlist: Keyed<SuggestedLineup[]> = {}

  /** A negative price means that the server has not told it. */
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
  /** Number, picture and text of the help, added for the screens. */
  index?: string
  skin?: string
  explain?: string
}

/** Sharing states of the decks, and helps for the next ranked match. */
export class HeroGroupStateData {
  /** Sharing states by deck; null once a deck is no longer shared. */
  list: Keyed<DeckState | null> = {}
  /** Helps 1 to 4, how often each was bought (the first time is free), and those bought for the next match. */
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
