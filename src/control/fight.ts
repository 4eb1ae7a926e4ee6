import { Data } from '../data/Data'
import type { SceneName } from '../data/records/Temporary'
import {
  ADVENTURE_MODEL,
  BOUNTY_MODEL,
  FREE_MODEL,
  FRIEND_CRAZY_MODEL,
  FRIEND_MODEL,
  LEGEND_MODEL,
  RANK_CRAZY_MODEL,
  RANK_MODEL,
} from '../data/roomModes'
import type { Cell } from '../data/rows'
import type { Point } from '../engine'
import type { BaseScene } from '../framework/BaseScene'
import { config } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { sceneLayer, type ViewRef } from '../framework/sceneLayer'
import { Control } from './Control'
import { display, leaveLobby, nameScene } from './display'
import { type Callback, closes, load, showAnew, shows } from './opening'

/** The scenes of a match, over which its result opens. */
export const MATCH: readonly SceneName[] = ['match', 'banpick', 'fight']

/** The views that show the end of a match, by room mode. */
const RESULTS: Record<number, string> = {
  [RANK_MODEL]: 'FightRankResult',
  [RANK_CRAZY_MODEL]: 'FightRankResult',
  [LEGEND_MODEL]: 'FightRankResult',
  [FREE_MODEL]: 'FightCommonResult',
  [FRIEND_MODEL]: 'FightCommonResult',
  [FRIEND_CRAZY_MODEL]: 'FightCommonResult',
  [BOUNTY_MODEL]: 'FightBountyResult',
  [ADVENTURE_MODEL]: 'FightAdventureResult',
}

/**
 * Whether the player is looking at the result of a match. It stays until he goes on himself; then he is on his way to the
 * lobby, or back to his friend's room.
 */
export const isResultOpen = () =>
  Data.temporary.scene !== 'friend' &&
  ['FightGuideResult', ...Object.values(RESULTS)].some(view => sceneLayer.shown(view))

/** A choice of cards that a card, an event or the round asks of the player. */
export interface CardPrompt {
  /** Cards on offer, and how many are to be chosen. */
  list: Cell[]
  number?: number
  title?: string
  /** Title of the heap. */
  heap?: string
  /** Whether the cards show their current numbers. */
  cvl?: boolean
  selectAll?: boolean
}

interface SidePanel extends BaseScene {
  /** 1 unfolded, 0 folded. */
  state: number
}

const foldState = (panel: string) => sceneLayer.get<SidePanel>(panel)?.state ?? 0

/** Adds a side panel unfolded, and folds the others. */
const unfolds = (panel: string) => () => {
  Control.clearLinked()
  sceneLayer.add(panel)
}

/** The way into a fight and out of it, and what opens over it. */
export const fight = {
  /** Asks the server for the player's room: for a new match or, with `again`, for one that is known to run. */
  matchPlayer(again?: boolean) {
    if (again) Control.wait()
    else {
      Control.removeWait()
      if (Data.temporary.scene === 'fight') Control.showMain()
    }
    game.server.send(4050)
  },

  // Matching

  /** The queue. */
  showMatchPanel() {
    display(['MainBottom', 'MatchPanel', 'MatchTips'], { scene: 'match' })
    eventUtils.event(EventName.NEWS_STOP)
  },
  hideMatchPanel: closes('MatchPanel'),

  /** Shows the loading before a fight, over the scene on display. */
  showMatchLoading(again?: boolean) {
    nameScene('match')
    sceneLayer.remove('MatchPanel')
    // a question of the scene before, such as whether to give up
    sceneLayer.remove('TipsPanel')
    showAnew('MatchLoading', [again])
    sceneLayer.add('MatchTips')
    eventUtils.event(EventName.NEWS_STOP)
  },
  /** The tips stay until the fight clears the display. */
  hideMatchLoading: closes('MatchLoading'),

  // The fight scene; its files must have been loaded before it opens

  loadFightRes(done: () => void) {
    load(['fightRes'], done)
  },
  showFightScene() {
    if (Data.temporary.scene === 'fight') return
    display(['FightScene', 'FightDelay', 'Horn', 'News'], { scene: 'fight' })
    Control.showFightBag()
    Control.showFightSupply()
    Control.showFightStatistical()
    eventUtils.event(EventName.NEWS_STOP)
  },
  /** For developers: a fight without a match. */
  showFightTest() {
    display(['FightScene', 'FightDelay', 'CircleControl'], { scene: 'fight' })
    eventUtils.event(EventName.NEWS_STOP)
  },

  showFightResult() {
    const { login, temporary } = Data
    // the match of a player who has just signed in may end before its scene has opened
    if (!temporary.scene && !login.loginIng) return
    // a result over the scene to which it leads back would stay for ever
    if (!MATCH.includes(temporary.scene)) Control.showLoading()
    // a hero pick or lobby whose files come late must not take the result's place
    leaveLobby()
    // its limit would close the result, too
    sceneLayer.remove('MatchPanel')
    const { isGuide, model, fightResultData } = Data.room
    if (isGuide) sceneLayer.add('FightGuideResult')
    else if (RESULTS[model]) showAnew(RESULTS[model], [fightResultData])
    if (config.resultLianDongBanner) sceneLayer.add('ResultBanner')
  },

  /** Whether the view exists and is on display. */
  sceneIsShow: (view: ViewRef) => !!sceneLayer.shown(view),

  // Side panels, of which one at most is unfolded. The chat makes way for them.

  clearLinked() {
    Control.removeFightChatPanel()
    eventUtils.event(EventName.FIGHT_HIDE_BAG)
    eventUtils.event(EventName.HIDE_SUPPLY_PANEL)
    eventUtils.event(EventName.FIGHT_HIDE_STATISTICAL)
  },
  showFightBag: unfolds('FightBag'),
  showFightSupply: unfolds('FightSupply'),
  removeFightSupply: closes('FightSupply'),
  showFightStatistical: unfolds('FightStatisticalPanel'),
  get bagState() {
    return foldState('FightBag')
  },
  get supplyState() {
    return foldState('FightSupply')
  },
  get statisticalState() {
    return foldState('FightStatisticalPanel')
  },

  // Popups

  showCardHeapPanel: shows('CardHeapPanel'),
  showOutCardHeapPanel: shows<[cards: unknown[]]>('OutCardHeapPanel'),
  showDiscardHeapPanel: shows('DiscardHeapPanel'),
  showThrowCardHeapPanel: shows('ThrowCardHeapPanel'),
  showFightChoiceCardPanel: shows<[prompt: CardPrompt, chosen: Callback]>('FightChoiceCardPanel'),
  removeFightChoiceCardPanel: closes('FightChoiceCardPanel'),
  showFightTakeCardPanel: shows<[prompt: CardPrompt, chosen: Callback]>('FightTakeCardPanel'),
  removeFightTakeCardPanel: closes('FightTakeCardPanel'),
  /** These two show nothing, since equipment is chosen in the bag. */
  showFightEquipChoose() {},
  removeFightEquipChoose() {},
  showFightChatPanel: shows('FightChatPanel'),
  removeFightChatPanel: closes('FightChatPanel'),
  /** Menus beside a hero on the board. */
  showSupplyExchangeMenu: shows<[heroId: Cell, position: Point]>('ExchangeMenu'),
  removeSupplyExchangeMenu: closes('ExchangeMenu'),
  showSupplySelectRuneMenu: shows<[heroId: Cell, position: Point]>('SelectRuneMenu'),
  removeSupplySelectRuneMenu: closes('SelectRuneMenu'),
  showAdventureUplv: shows('FightAdventureUplv'),
  removeAdventureUplv: closes('FightAdventureUplv'),
}
