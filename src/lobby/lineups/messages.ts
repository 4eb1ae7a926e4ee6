import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { valuesOf } from '../../data/keyed'
import { type WordKey, Words } from '../../data/LanguageUtils'
import type { CardSlot, Deck, LineupHero } from '../../data/player'
import { amountOf } from '../../data/prices'
import { calcuCurrency } from '../../data/proxy/currency'
import { currentDeck, isHero } from '../../data/proxy/decks'
import { upHeroBattle } from '../../data/proxy/lineup'
import { reSortHero } from '../../data/proxy/skins'
import { RANK_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, codeTip, type MsgRead, type ReaderGroup, refusalTip } from '../../net'
import { GRANTED } from '../../net/reply'

const REFUSALS: Record<number, WordKey> = {
  '-1': 'TIPUTILS_ZRBCZ',
  '-2': 'TIPUTILS_ZRYXCCSL',
  '-3': 'TIPUTILS_WZBCZ',
  '-4': 'TIPUTILS_WZCF',
  '-5': 'TIPUTILS_YXCF',
  '-6': 'TIPUTILS_YXBCZ',
}

const NAME_REFUSALS: Record<number, WordKey> = {
  '-1': 'TIPUTILS_KZBCZ',
  '-2': 'TIPUTILS_FFZF',
  '-3': 'TIPUTILS_MZBNWK',
  '-4': 'TIPUTILS_MZCCCDXZ',
}

/** What a player who cannot pay is told, by the currency that he lacks. */
const LACKS: Record<number, WordKey> = {
  [CurrencyTypes.GOLD]: 'TIPUTILS_COMMON_LACK_GOLD',
  [CurrencyTypes.US]: 'TIPUTILS_COMMON_LACK_WNQ',
}

/** Asks for the cards that heroes of the deck in use carry, and for those that they could carry. */
function askForCards(heroes: readonly { id: number }[]) {
  for (const { id } of heroes) {
    game.server.send(2820, 0, id)
    game.server.send(2821, id)
  }
}

/** Stores a changed deck. One that is not in use needs no cards yet. */
function store(deckIndex: number, deck: Deck) {
  Data.fightHero[deckIndex] = deck
  if (deckIndex === Data.user.battleIndex) askForCards(deck)
  eventUtils.event(EventName.UPDATE_BATTLE_CARD_ROLE)
}

const readPlace = (message: MsgRead): LineupHero => ({ id: message.readInt(), position: message.readByte() })

const readDressed = (message: MsgRead): LineupHero => ({ ...readPlace(message), skinIndex: message.readString() })

/** A hero of a pasted lineup; its cards come without their empty slots. */
function readCopied(message: MsgRead): LineupHero {
  const hero = readDressed(message)
  const rune = message.readString()
  const card = (): CardSlot => ({ id: message.readInt(), position: message.readByte(), lock: false })
  return { ...hero, runeArr: rune ? [rune] : [], talentArr: message.readList(message.readByte(), card) }
}

/** A hero that stays in its deck keeps what it carries. */
function keepCarried(hero: LineupHero, deck: readonly LineupHero[]): LineupHero {
  const before = deck.find(isHero(hero.id))
  if (!before) return hero
  const { runeArr = [], usedRuneArr = [], talentArr = [] } = before
  return { ...hero, runeArr, usedRuneArr, talentArr }
}

/** The player's heroes and decks. */
export const lineups: ReaderGroup = {
  /** The heroes that the player owns. */
  read_2062() {
    const { heroUtils, skinUsedList, user } = Data
    const { heroAll } = heroUtils
    this.readList(this.readInt(), () => {
      const id = this.readInt()
      const maxLevel = this.readByte()
      const hero = heroAll[id]
      if (hero) Object.assign(hero, { have: true, maxLevel })
      else console.warn(`hero ${id} is not in the tables`)
    })
    for (const hero of valuesOf(heroAll)) {
      hero.maxLevel ||= 1
      // the answer tells only the skin in the deck in use; those in others may have changed, too
      skinUsedList[hero.id] = skinUsedList[hero.id]?.filter(({ group }) => group === user.battleIndex)
      game.server.send(2950, hero.id)
    }
    reSortHero()
    // the hero information may be opened before any screen has given it an order
    if (!heroUtils.sortArr.length) heroUtils.reSort([])
    // after a lost line, an open screen may not know them yet
    eventUtils.event(EventName.UPDATE_HERO_CARD)
  },

  /** All decks. */
  read_2065() {
    const { heroGroup, heroUtils, temporary } = Data
    Data.fightHero = {}
    heroGroup.maxIndex = this.readInt()
    this.readList(heroGroup.maxIndex, () => {
      const index = this.readInt()
      const groupName = this.readString()
      const heroes = this.readList(this.readByte(), () => readDressed(this))
      Data.fightHero[index] = Object.assign([...(Data.fightHero[index] ?? []), ...heroes], { groupName })
    })
    askForCards(currentDeck())
    eventUtils.event(EventName.UPDATE_BATTLE_CARD_ROLE)
    eventUtils.event(EventName.UPDATE_FIGHT_GROUP)
    if (temporary.isShowHero) {
      heroUtils.reSort()
      Control.savePreScene(() => Control.showMain())
      Control.showMatchScene()
    }
    game.server.send(2834)
  },

  /** Number of decks bought so far. The price of one more comes from the server's constants. */
  read_2834() {
    const { heroGroup } = Data
    heroGroup.openedNumber = this.readInt()
    heroGroup.setCreateInfo(CurrencyTypes.GOLD, Number(JsonUtils.getValue('cardGroup_openCol_goldCost')))
    heroGroup.setCreateInfo(CurrencyTypes.US, Number(JsonUtils.getValue('cardGroup_openCol_ucCost')))
  },

  /** One more deck was bought. All decks are asked for anew, and with them the price of the next one. */
  read_2835() {
    const { heroGroup } = Data
    if (!accepted(this, { '-1': LACKS[heroGroup.openType], '-2': 'TIPUTILS_SJCW' })) return
    heroGroup.openedNumber++
    const cost = amountOf(this.readString())
    if (cost) calcuCurrency(cost.id, -cost.number, true)
    Control.sTips(Words.TIPUTILS_CZCG)
    Control.removeAddHeroGroupPanel()
    game.server.send(2065)
  },

  /** A deck has another name. */
  read_2836() {
    if (!accepted(this, NAME_REFUSALS)) return
    Control.sTips(Words.TIPUTILS_CZCG)
    Control.removeSetHeroGroupNamePanel()
    const deck = Data.fightHero[this.readInt()]
    const groupName = this.readString()
    if (deck) Object.assign(deck, { groupName })
    eventUtils.event(EventName.UPDATE_BATTLE_GROUP_NAME)
  },

  /** Another deck is in use. */
  read_2067() {
    Control.removeWait()
    if (this.readInt() < 0) return
    Data.user.battleIndex = this.readInt()
    askForCards(currentDeck())
    eventUtils.event(EventName.CHANGE_FIGHT_GROUP)
  },

  /** The heroes of a deck. The screens show a change at once: a refusal takes it back. */
  read_2068() {
    Control.removeWait()
    const code = this.readInt()
    if (code !== GRANTED) {
      codeTip(code, REFUSALS)
      eventUtils.event(EventName.UPDATE_BATTLE_CARD_ROLE)
      return
    }
    const index = this.readInt()
    const before: Deck = Data.fightHero[index] ?? []
    const heroes = this.readList(this.readByte(), () => keepCarried(readPlace(this), before))
    store(index, Object.assign(heroes, { groupName: before.groupName ?? '' }))
    eventUtils.event(EventName.UPDATE_TALENT_USED)
  },

  /** A hero was put into a deck. */
  read_2063() {
    if (!accepted(this, 2063)) return
    const index = this.readByte()
    const position = this.readByte()
    const id = this.readInt()
    upHeroBattle({ id, position }, index)
    eventUtils.event(EventName.UPDATE_BATTLE_CARD_ROLE)
    askForCards([{ id }])
    Data.heroUtils.reSort()
  },

  /** A hero was taken out of a deck. */
  read_2066() {
    Control.removeWait()
    const state = this.readInt()
    if (state === GRANTED) {
      const deck = Data.fightHero[this.readByte()] ?? []
      const position = this.readByte()
      const place = deck.findIndex(hero => hero.position === position)
      if (place >= 0) deck.splice(place, 1)
      Data.heroUtils.reSort()
      eventUtils.event(EventName.UPDATE_BATTLE_CARD_ROLE)
    } else refusalTip(2066, state)
    eventUtils.event(EventName.DO_GUIDE)
  },

  /** A copied lineup has taken the place of a deck, which has no name until all decks come again. */
  read_2829() {
    if (!accepted(this, REFUSALS)) return
    const index = this.readInt()
    const deck = this.readList(this.readByte(), () => readCopied(this))
    const { uid, battleIndex } = Data.user
    store(index, deck)
    if (index === battleIndex) for (const { id } of deck) game.server.send(7404, uid, RANK_MODEL, id, battleIndex)
  },
  /** The commander skill was changed. */
  read_2064() {
    accepted(this, { '-1': 'TIPUTILS_2064_1' })
  },
  read_2838() {
    sharingChanged(this)
  },
  read_2840() {
    sharingChanged(this)
  },
  read_2846() {
    const index = this.readInt()
    Data.heroGroupState.add(index, { index, state: this.readInt(), hot: this.readInt() })
  },
}

/** A deck was shared, or is no longer shared: asks for its new state. */
function sharingChanged(message: MsgRead) {
  if (message.readInt() === 1) game.server.send(2846, message.readInt())
}
