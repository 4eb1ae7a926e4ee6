import { Control } from '../../control/Control'
import { staying } from '../../control/display'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { Keyed } from '../../data/keyed'
import { type WordKey, Words } from '../../data/LanguageUtils'
import type { RunHero } from '../../data/player'
import { cardByHero } from '../../data/proxy/cards'
import { isHero } from '../../data/proxy/decks'
import { bagList } from '../../data/proxy/equipment'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type {
  AdventureBuffRow,
  AdventureLevelRow,
  BlessRow,
  BossRow,
  ChapterRow,
  DemonRow,
  SettleRewardRow,
  TrainRow,
} from '../../data/rows'
import { game } from '../../framework/game'
import { KINDS, type KindName, kindNumber } from '../events/kinds'
import { refreshPrice } from '../rules/prices'
import { clearRewards } from './clearRewards'
import { isRecommended } from './isRecommended'
import { RunState } from './RunState'

const PLACES = 5
const FREE = 0

/** How `createLineup` changes the lineup before it is sent. */
const [PUT_ON, TAKE_OFF, AS_IT_IS] = [1, 2, 3]

/** Words in an opponent's name, and the text on his card that belongs to them. The first word found decides. */
const RANKS: [word: WordKey, text: WordKey][] = [
  ['TIPUTILS_TEXT_MXCS', 'TIPUTILS_TEXT_MXCSZDMS'],
  ['TIPUTILS_TEXT_MXHT', 'TIPUTILS_TEXT_MXHTZDMS'],
  ['TIPUTILS_TEXT_MXBJ', 'TIPUTILS_TEXT_MXBJZDMS'],
  ['TIPUTILS_TEXT_MXZS', 'TIPUTILS_TEXT_MXZSZDMS'],
]

type ListName = 'talentArr' | 'equipArr' | 'runeArr' | 'usedRuneArr'

/** The adventure: its tables, what the server has set for all runs, and the run that is under way. */
export class AdventureUtils extends RunState {
  // Tables
  excal_bless: Keyed<BlessRow> = {}
  excal_demon: Keyed<DemonRow> = {}
  excal_boss: Keyed<BossRow> = {}
  excal_buff: Keyed<AdventureBuffRow> = {}
  excal_train: Keyed<TrainRow> = {}
  excal_chapter: Keyed<ChapterRow> = {}
  excal_crossReward: Keyed<SettleRewardRow> = {}
  excal_level: AdventureLevelRow[] = []
  /** Prices by number of cards bought, cards thrown away and runes bought. */
  excal_buyGrowCoeArr: string[] = []
  excal_sellGrowCoeArr: string[] = []
  excal_runeBuyGrowCoeArr: string[] = []

  // Settings
  /** Free refreshes of a run; price of the first paid one and of each further one, in universal tickets. */
  free_refresh_time = 0
  refresh_base_cost = 0
  refresh_ladder_cost = 0
  /** Records that a player may share. */
  share_max = 0
  templeUnlockNumber = 0
  /** Highest difficulty that may be tried, 0 to 2. */
  changeManIndex = 0

  /** 1: the settlement was claimed. Undefined until the server has told of a run; `init` keeps it. */
  getRewarded?: number

  /** Whether the player is still where the run was asked for, so that its scene may open. */
  isAwaited = () => true

  /** Forgets the run. */
  init() {
    Object.assign(this, new RunState())
  }

  /** Asks for the maps of both difficulties and for the run. */
  queryRoom() {
    for (const id of [20032, 20036] as const) for (const difficulty of [1, 2]) game.server.send(id, difficulty)
    this.askForRun()
  }

  askForRun() {
    this.isAwaited = staying()
    // what the server was asked before is answered first, or was lost with the line
    this.isActing = false
    this.asked.clear()
    game.server.send(20001)
  }

  // Lineup

  /** A lineup without heroes. */
  get baseLineup(): RunHero[] {
    const place = (_: unknown, index: number) => ({
      id: 0,
      position: index + 1,
      talentArr: [],
      equipArr: [],
      runeArr: [],
    })
    return Array.from({ length: PLACES }, place)
  }

  getHeroByPosition(position: number) {
    return this.adventureFightHero.find(hero => hero.position === position)
  }

  getHeroByID(id: Id) {
    return this.adventureFightHero.find(isHero(id))
  }

  /** Puts the heroes in the order of their places and gives their ids, 0 for an empty place. */
  useHeroBattle(heroes = this.adventureFightHero): number[] {
    heroes.sort((a, b) => a.position - b.position)
    return Array.from({ length: Math.max(PLACES, heroes.length) }, (_, place) => heroes[place]?.id ?? 0)
  }

  /** A place is empty. */
  get lineupImperfect() {
    return this.useHeroBattle().includes(0)
  }

  /** Ids of the heroes in rising order, by which strategies are searched. */
  get sortlineup() {
    const ids = this.adventureFightHero.map(({ id }) => id)
    return ids.sort((a, b) => a - b).join('|')
  }

  /** Asks the server to change the lineup: with the hero (1), without him (2), or as it is here (3). */
  createLineup(kind: number, heroId: Id = 0) {
    const heroes = this.useHeroBattle()
    if (kind === PUT_ON) {
      const free = heroes.indexOf(0)
      if (free < 0) {
        Control.sTips(Words.TIPUTILS_SZYXYM)
        return
      }
      heroes[free] = Number(heroId)
    } else if (kind === TAKE_OFF) {
      const place = heroes.indexOf(Number(heroId))
      if (place >= 0) heroes[place] = 0
    } else if (kind !== AS_IT_IS) return
    Control.wait()
    game.server.send(20004, heroes)
  }

  /** Asks which runes are in effect. */
  updateRune() {
    for (const { id } of this.adventureFightHero) {
      if (id) game.server.send(7402, Data.user.uid, ADVENTURE_MODEL, id)
    }
  }

  // What the heroes have: the list of the hero with the id, or without an id one for all of them

  heroTalentList(heroes?: RunHero[], heroId?: Id) {
    return this.#listOf('talentArr', heroes, heroId)
  }
  heroEquipList(heroes?: RunHero[], heroId?: Id) {
    return this.#listOf('equipArr', heroes, heroId)
  }
  heroRuneList(heroes?: RunHero[], heroId?: Id) {
    return this.#listOf('runeArr', heroes, heroId)
  }
  heroUsedRuneList(heroes?: RunHero[], heroId?: Id) {
    return this.#listOf('usedRuneArr', heroes, heroId)
  }

  #listOf<Name extends ListName>(name: Name, heroes = this.adventureFightHero, heroId: Id = 0) {
    type Entries = NonNullable<RunHero[Name]>
    if (Number(heroId)) return (heroes.find(isHero(heroId))?.[name] ?? []) as Entries
    return heroes.flatMap((hero): (number | string)[] => hero[name] ?? []) as Entries
  }

  /** The heroes, after an entry for all of them, which has as many places as they have cards or runes together. */
  heroTalentInfo(heroes = this.adventureFightHero): RunHero[] {
    return [{ id: 0, position: 0, talentArr: this.heroTalentList(heroes).map(() => 0) }, ...heroes]
  }
  heroRuneInfo(heroes = this.adventureFightHero): RunHero[] {
    const usedRuneArr = this.heroUsedRuneList(heroes).map(() => '')
    return [{ id: 0, position: 0, equipArr: [], usedRuneArr }, ...heroes]
  }

  /** Gives a card to the hero whom it belongs to; false when he isn't in the lineup. */
  addTalentCard(cardId: Id) {
    return giveCard(this.adventureFightHero, Number(cardId))
  }

  /** Takes one copy of a card away. */
  deleteTalentCard(cardId: Id) {
    const cards = this.adventureFightHero.find(hero => hero.talentArr?.includes(Number(cardId)))?.talentArr
    cards?.splice(cards.indexOf(Number(cardId)), 1)
  }

  /** Gives a hero his rune as the server does: it raises the one that he uses, or takes its place. */
  addRune(id: Id = 0) {
    const { runeData } = Data
    const owner = runeData.excal_data[id]?.runeBelong
    const hero = owner && this.getHeroByID(owner)
    if (hero) hero.usedRuneArr = [String(runeData.getUsedRunesCanUplv([hero], id) ?? id)]
  }

  // Bag

  get bag(): Id[] {
    return bagList(ADVENTURE_MODEL)
  }

  /** Number of items in the bag. */
  get getEquipNumber() {
    return this.bag.filter(id => Data.excal_equip[id]).length
  }

  // Progress and prices

  /** The level that the experience has reached. */
  getLevelData(): AdventureLevelRow | undefined {
    return this.excal_level.findLast(({ sumLvExp }) => sumLvExp <= this.exp)
  }

  /** What every refresh button of the run shows. */
  getCost() {
    const { refresh_time, free_refresh_time: free, refresh_base_cost: base, refresh_ladder_cost: step } = this
    if (refresh_time < free) {
      const left = `(${free - refresh_time}${Words.TIPUTILS_TEXT_TRAIN_TIME})`
      return { text: Words.TIPUTILS_BTN_FREE_REFRESH + left, skin: '', cost: FREE }
    }
    const cost = refreshPrice(refresh_time, { free, base, step })
    return { text: Words.TIPUTILS_BTN_SX, skin: 'btnRes/img_wnq.png', cost }
  }

  /** The strategy that the run follows has this card, blessing, pact, rune or equipment. */
  isSuggest(id: Id) {
    return !!this.suggestData && isRecommended(this.suggestData, id)
  }

  /** What a clear brings beside gold; `isGiven`: 0 when there was no room for its boxes. */
  getCrossReward(rewardId: Id, isGiven: number) {
    return clearRewards(this.excal_crossReward[rewardId], isGiven)
  }

  // Events

  eventTypeToName(type: Id): KindName | undefined {
    return KINDS[Number(type) - 1]
  }

  eventNameToType(name: string) {
    return kindNumber(name as KindName) || undefined
  }

  /** Events whose cards stay after the player has closed them, until the server sends what comes next. */
  aniSpecialEvent(name?: string) {
    return name === 'trade' || name === 'toNextChapter'
  }

  /** What the card of a fight says about the opponent. */
  bossEventDesc(name: Id = '') {
    const rank = RANKS.find(([word]) => String(name).includes(Words[word]))
    return rank ? `${Words[rank[1]]}\nBOSS` : Words.TIPUTILS_TEXT_MXPTZDMS
  }
}

/** Gives a card to the hero whom it belongs to; false when none of these heroes owns it. */
export function giveCard(heroes: RunHero[], cardId: number): boolean {
  const { hid } = cardByHero(cardId)
  // the owner 0 means that the card belongs to no hero; it is also the id of an empty place
  const owner = hid ? heroes.find(isHero(hid)) : undefined
  if (!owner) return false
  owner.talentArr ??= []
  owner.talentArr.push(cardId)
  return true
}
