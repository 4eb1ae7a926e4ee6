import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'
import type { LineupHero } from '../data/player'
import { starTransformRank } from '../data/proxy/ranks'
import { getNoticeState, setNoticeState } from '../data/proxy/records'
import type { SceneName } from '../data/records/Temporary'
import { loader, timers } from '../engine'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { askHost } from '../platform/miniHost'
import { Control } from './Control'
import { display, given, type Shown, unlessLeft } from './display'
import { load, loadWaiting, whileWaiting } from './opening'
import { type ListName, resManager } from './resManager'

/** The lobby's bar of tabs; it keeps the tab it shows. */
const TABS: Shown = { view: 'BottomIcon', still: true }
/** The bar of tabs with the given tab lit, for a player who comes by another way than the bar. */
const tabs = (lit: number): Shown => ({ ...TABS, args: [lit] })
const LOBBY_TAB = 1
const BACK = given('SceneBack', () => Control.backScene())

const isIn = (scene: SceneName) => Data.temporary.scene === scene

/** Milliseconds in the lobby after which the client loads ahead. */
const SETTLED = 5000

/** Loads the files for the adventure while the player stays in the lobby. */
function loadAdventureAhead() {
  // the tutorial leads to the adventure later
  if (!isIn('main') || Data.user.isGuide) return
  const { adventureMapRes, adventureMainRes, heroPainted, adventureEventRes } = resManager
  loader.load([...adventureMapRes, ...adventureMainRes, ...heroPainted, ...adventureEventRes], { ahead: true })
}

/** Opens a scene when its lists have loaded, even if the player is in it already. */
function open(scene: SceneName, lists: ListName[], ...views: (string | Shown)[]): void {
  loadWaiting(
    lists,
    unlessLeft(() => display(views, { scene })),
  )
}

/** Opens a scene when its lists have loaded, unless the player is in it already. */
function enter(scene: SceneName, lists: ListName[], ...views: (string | Shown)[]): void {
  if (!isIn(scene)) open(scene, lists, ...views)
}

/** The way into lobby or adventure leads over the loading screen for whoever comes from the login screen. */
function tellLoading() {
  Control.loadingTips(Words.TIPUTILS_LOADING_RES)
  if (isIn('login')) Control.showLoading()
}

/** The full-screen scenes of lobby, matching and adventure, and the way back from them. */
export const scenes = {
  /** Actions of the back button, the newest last. */
  preScene: [] as ((() => void) | undefined)[],

  /**
   * To be called right before a scene opens, with the action of its back button. A scene that is entered again after a
   * lost line has saved its action already.
   */
  savePreScene(back?: () => void) {
    if (!back || Control.preScene.at(-1) !== back) Control.preScene.push(back)
  },
  backScene() {
    if (Control.preScene.length) Control.preScene.pop()?.()
    else Control.showMain()
  },

  /** Opens the lobby. Without a tab, or with a negative one, the lobby's own tab is lit. */
  showMain(tab = LOBBY_TAB) {
    sceneLayer.remove('OpenBoxAniPanel')
    tellLoading()
    if (isIn('main')) {
      Control.init()
      return
    }
    const bar = given('BottomIcon', tab >= 0 ? tab : LOBBY_TAB)
    const show = unlessLeft(() => {
      display(['MainBottom', 'MainScene', 'LeftIcon', 'RightIcon', bar, 'HeadIcon', 'Horn', 'News'], { scene: 'main' })
      Control.init()
      Data.delayUtils.pick()
    })
    load(['mainRes'], show)
  },

  showHero: () => enter('hero', ['heroGroupRes', 'heroHallRes'], 'MainBottom', tabs(0), 'HeroScene', 'ResIcon'),
  showBag: () => enter('bag', ['bagRes', 'bagHallRes'], 'MainBottom', tabs(2), 'BagScene', 'ResIcon'),
  showPic: () => enter('ill', ['heroGroupRes'], 'MainBottom', TABS, 'PicScene', BACK),
  showHead: () => enter('head', ['heroGroupRes'], 'MainBottom', TABS, 'HeadScene', BACK),
  showRune: () => enter('rune', ['runeRes', 'runeHallRes'], 'MainBottom', TABS, 'RuneScene', BACK),
  showChallenge: () =>
    enter('challenge', ['challengeRes', 'cupTimeRes'], 'MainBottom', tabs(4), 'ChallengeScene', 'ResIcon'),
  showGloryMall: () => enter('gloryMall', ['gloryRoadRes'], 'MainBottom', 'GloryMallScene', BACK),
  showGloryRoad: () => open('gloryRoad', ['gloryRoadRes'], 'MainBottom', 'GloryRoadScene', BACK),
  showFriendScene: () => open('friend', ['friendRes'], 'MainBottom', 'FriendScene', BACK),

  /** `section` is the part of the shop that is scrolled into view. */
  showMall: (section?: string) =>
    enter('mall', ['mallRes'], 'MainBottom', tabs(3), given('MallScene', section), 'ResIcon'),

  /** The pictures of the towers have been loaded with the bag. */
  showTower() {
    if (!isIn('tower')) unlessLeft(() => display(['MainBottom', TABS, 'TowerScene', BACK], { scene: 'tower' }))()
  },

  showFace() {
    if (isIn('face')) return
    const show = unlessLeft(() => display(['MainBottom', TABS, 'FaceScene', BACK], { scene: 'face' }))
    whileWaiting(resManager.loadFace, show)
  },

  showSeasonScene() {
    if (Data.season.sid) open('season', ['seasonRes'], 'MainBottom', 'SeasonScene', BACK)
    else Control.sTips(Words.TIPUTILS_NO_SEASON)
  },

  /** Opens the card editor of a lineup, by default the current one. Like the temple, it has its own back button. */
  showHeroCardEditScene: (lineup?: LineupHero[], readOnly?: boolean) =>
    open('edit', ['heroCardEditRes', 'deckEmblemRes'], 'MainBottom', given('HeroCardEditScene', lineup, readOnly)),

  // Matching

  showMatchScene() {
    Data.temporary.isShowHero = false
    const show = unlessLeft(() => {
      display(['MainBottom', 'MatchScene', BACK, 'ResIcon'], { scene: 'match' })
      eventUtils.event(EventName.NEWS_STOP)
    })
    loadWaiting(['matchRes', 'matchNightRes'], show)
  },

  /** The wait mark is on display already when this is called. */
  showPickScene() {
    const views = ['MainBottom', 'FightPickScene', 'FightPickGiveupMenu', 'FightPickExplainMenu', 'ResIcon']
    const show = unlessLeft(() => display(views, { scene: 'banpick' }))
    load(['pickRes', 'pickNightRes'], () => {
      Control.removeWait()
      show()
    })
  },

  /** `won` is the result of the bounty fight from which the player comes back, if there was one. */
  showBountyScene(won?: boolean) {
    const show = unlessLeft(() => display(['MainBottom', given('BountyScene', won), BACK], { scene: 'bounty' }))
    loadWaiting(['bountyRes'], show)
  },

  // Adventure

  showAdventureMap: () =>
    enter(
      'adventure_map',
      ['adventureMapRes', 'adventureMainRes', 'heroPainted'],
      'AdventureMapScene',
      'AdventureMapLeftIcon',
      'AdventureMapRightIcon',
      'AdventureMapTopIcon',
      BACK,
    ),

  showAdventureTempleScene: () => open('adventure_temple', ['adventureTempleRes'], 'MainBottom', 'AdventureTemple'),

  showAdventureChallenge(shown?: () => void) {
    const scene = 'adventure_challenge'
    tellLoading()
    if (isIn(scene)) {
      shown?.()
      return
    }
    const show = unlessLeft(() => {
      // asked for twice, it opens once
      if (isIn(scene)) {
        shown?.()
        return
      }
      Data.room.clear()
      const bars = ['AdventureBottom', 'AdventureBottomIcon', 'AdventureTitleIcon']
      display([...bars, 'AdventureChallengeScene', 'AdventureGiveup', BACK], { scene })
      shown?.()
    })
    loadWaiting(['adventureMainRes', 'adventureEventRes'], show)
  },

  // Arriving in the lobby

  init() {
    const { temporary, user } = Data
    if (temporary.fightOverShow && temporary.shareGetArr.length) Control.showShareGetTips()
    temporary.fightEnd = false
    Data.room.clear()
    Data.enemy.clear()
    askHost('shareAtlas', resManager.rankUrl)
    askHost('uploadWxOpenArea', starTransformRank(user.star_number))
    eventUtils.event(EventName.DO_GUIDE)
    if (temporary.notice === 'missed') {
      temporary.notice = undefined
      Control.showNoticePanel()
    }
    // the login leads here again
    if (!Data.login.isUnderWay && (!getNoticeState() || temporary.notice === 'lost')) {
      setNoticeState(1)
      if (!user.isGuide) {
        temporary.notice = 'asked'
        game.server.send(2410)
      }
    }
    Control.shareOrder()
    Control.seasonResult()
    timers.once(SETTLED, Control, loadAdventureAhead)
  },

  /** Shows the result of the last season, until the player has seen it. */
  seasonResult() {
    if (isIn('main') && Data.season.lastSeason && !Data.user.isGuide) Control.showLastSeasonPanel()
  },
}
