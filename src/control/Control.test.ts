/*
 * Drives Control on an engine without a window and checks which views end up on display, which
 * scene is recorded and what goes to the server. Before each test the store, the server and the
 * layers are set up anew; a test then registers the further views it needs with build, as plain
 * test views that only remember their parameters. Opening is mostly asynchronous: a call to
 * Control asks for files, and hand.step or hand.run moves the clock until they have come. What is
 * expected before and after such a move is therefore the point of many tests.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { EquipGuideExplainOpenNumber } from '../data/records/EquipGuideExplainOpenNumber'
import type { SeasonResult } from '../data/records/Season'
import type { SceneName } from '../data/records/Temporary'
import type { HeroLine } from '../data/rows'
import { clock, DisplayNode, loader, setLayouts } from '../engine'
import { type Hand, startHeadless } from '../engine/headless'
import { BaseScene } from '../framework/BaseScene'
import { config, ReleasePlatform } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { sound } from '../framework/sound'
import { registerViews } from '../framework/views'
import { miniHost } from '../platform/miniHost'
import '.'
import { Control } from './Control'
import { isResultOpen } from './fight'
import { whileWaiting } from './opening'
import { resManager } from './resManager'

/** Stands in for a screen and keeps what it was given. */
class StandIn extends BaseScene {
  /**
   * Parameters of the latest addParam call only; an empty list can also mean that no call came.
   */
  given: unknown[] = []
  still = false
  /**
   * Control.bagState is read from this field of the view FightBag, so a test can set it directly.
   */
  state = 0

  override addParam(...args: unknown[]) {
    this.given = args
  }
  override stopAni() {
    this.still = true
  }
  tip() {}
}

/** Layers of views that do not lie at the bottom. */
const LAYERS: Record<string, string> = {
  FrameWait: 'panel_np',
  TipsPanel: 'panel_np',
  HeroInfoPanel: 'panel_dark',
  TaskInfoPanel: 'panel_dark',
  ShortTips: 'tips',
  News: 'tips',
  Horn: 'tips',
  AppIdentity: 'app',
}

/**
 * Registers one class for each name, because views are looked up by name and made from their
 * class. The instance gets the name too, as shown() reports it. All share the layout 'sample',
 * which must be set before one is made, and a name that LAYERS does not list goes to the layer
 * 'bottom'.
 */
function build(...names: string[]) {
  const views = names.map(name => [
    name,
    class extends StandIn {
      constructor() {
        super({ url: 'sample', layer: LAYERS[name] ?? 'bottom', rp: true })
        this.name = name
      }
    },
  ])
  registerViews(Object.fromEntries(views))
}

const names = (text: string) => text.split(' ')
/**
 * Finds a view even after it was removed: the test about permission reads the parameters of
 * AuthPanel after taking it down. Use shown() to tell whether a view is on display.
 */
const view = (name: string) => sceneLayer.get<StandIn>(name)
const given = (name: string) => view(name)?.given ?? []
/** Names of the views on display, the lowest first, without masks. */
const shown = () =>
  sceneLayer.layers.flatMap(({ c }) => c.children.filter(child => child instanceof BaseScene).map(child => child.name))
const scene = () => Data.temporary.scene

let hand: Hand
let sent: unknown[][]

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
  // Every request for a file is answered with undefined, yet the scenes open once the clock has
  // moved. The tests thus check when loading ends, not what it brings.
  hand = startHeadless({ files: () => undefined })
  setLayouts({ sample: { kind: 'view', width: 400, height: 300 } })
  setWords(cn)
  createStore()
  LanguageUtils.language = LanguageUtils.CHINESE
  // Puts the player past the start. With false, Control.wait shows no mark and showMain first
  // brings up the loading screen, which some tests below rely on.
  Data.login.mainResComplete = true
  Data.user.uid = 7
  sent = []
  game.server = {
    ing: true,
    awaited: [],
    ci: 2000,
    // Keeps each message as a list of its number and arguments. The variable is read on every
    // call, so a test may replace sent with a new list and count from there.
    send: (...message) => sent.push(message),
    connect() {},
    close() {},
    clear() {},
  }
  // These fields live on Control itself, not in the store, so createStore does not reset them.
  // Left alone, return actions and tooltips of one test would reach the next.
  Control.preScene = []
  Control.logo = Control.etd = Control.eftd = undefined
  sceneLayer.init()
  build(...names('FrameWait MainBottom BottomIcon SceneBack ResIcon Horn News ShortTips TipsPanel'))
})

// Undoes what outlives the store: listeners, mocks, the settings that some tests change, and the
// services put on miniHost. A wxAlert left behind, for instance, would keep the next test from
// seeing WarnTips.
afterEach(() => {
  eventUtils.clear()
  vi.restoreAllMocks()
  Object.assign(config, { platform: ReleasePlatform.APP, os: false, resultLianDongBanner: false })
  for (const service of Object.keys(miniHost)) delete miniHost[service as keyof typeof miniHost]
})

it.each<[who: string, scene: SceneName, isGuide: boolean, isLoaded: boolean]>([
  ['stands in the lobby', 'main', false, true],
  ['has gone on', 'hero', false, false],
  ['is in the tutorial', 'main', true, false],
])('whether the adventure is loaded ahead for a player who %s', (_, scene, isGuide, isLoaded) => {
  // init comes before the scene and the tutorial flag are set, so the row with the lobby passes
  // only if they are looked at when the delay ends. Nothing may be loaded within 4000 ms, and the
  // loading ahead must have begun by 5100 ms.
  Control.init()
  Data.temporary.scene = scene
  Data.user.isGuide = isGuide
  const load = vi.spyOn(loader, 'load')
  hand.run(4000)
  expect(load).not.toHaveBeenCalled()
  hand.run(1100)
  const ahead = load.mock.calls.filter(([, options]) => options?.ahead).flatMap(([list]) => list)
  expect(ahead.some(({ url }) => url.includes('adventure_map'))).toBe(isLoaded)
})

describe('scenes', () => {
  const LOBBY = names('MainBottom MainScene LeftIcon RightIcon BottomIcon HeadIcon Horn News')
  beforeEach(() => build(...LOBBY, ...names('HeroScene PicScene MatchPanel MatchTips LastSeasonPanel')))

  // Until the files are there, only the wait mark shows and the scene stays ''. The step then
  // opens the views and sets the scene together. A second call for the scene that is already open
  // must not load anything.
  it('open when their resources have loaded, on a cleared display, and only once', () => {
    Control.showPic()
    expect([shown(), scene()]).toEqual([['FrameWait'], ''])
    hand.step()
    expect([shown(), scene()]).toEqual([names('MainBottom BottomIcon PicScene SceneBack'), 'ill'])
    expect(view('BottomIcon')?.still).toBe(true)
    const load = vi.spyOn(loader, 'load')
    Control.showPic()
    expect(load).not.toHaveBeenCalled()
  })

  it.each([
    ['matching', () => Control.showMatchPanel(), names('MainBottom MatchPanel MatchTips')],
    ['the login', () => Control.showLogin(), names('LoadingBottom Login VersionIcon AgeIcon')],
  ])('are dropped when %s has begun meanwhile', (_, leave, expected) => {
    build(...names('LoadingBottom Login VersionIcon AgeIcon'))
    Control.showHero()
    Control.showMain()
    leave()
    // Taken before the clock moves: the files of showHero and showMain arrive in the next step,
    // and must change neither the views nor the scene that leave() has set up.
    const there = scene()
    hand.step()
    expect([shown(), scene()]).toEqual([expected, there])
  })

  it('give way to the one that was asked for last, whatever loads first', () => {
    build(...names('MatchScene FightPickScene FightPickGiveupMenu FightPickExplainMenu'))
    Control.showMatchScene()
    Control.showPickScene()
    hand.run(100)
    expect(scene()).toBe('banpick')
  })

  it('take the dialogs of the app along when the player leaves the start, the lobby or a match', () => {
    build(...names('AppIdentity LoadingBottom Loading Login VersionIcon AgeIcon FightScene FightDelay'))
    build(...names('FightBag FightSupply FightStatisticalPanel'))
    // Puts the dialog up again before each move, then tells whether it outlived the move. Each
    // move starts where the last one ended: it stays on the loading screen, goes on the way to the
    // lobby, stays from the lobby to the heroes, and goes both into the fight and out of it.
    const stays = (open: () => void) => {
      sceneLayer.add('AppIdentity')
      open()
      hand.step()
      return shown().includes('AppIdentity')
    }
    const way = [Control.showLoading, Control.showMain, Control.showHero, Control.showFightScene, Control.showMain]
    expect(way.map(open => stays(() => open()))).toEqual([true, false, true, false, false])
  })

  it('play their music, and the way to the lobby none of its own', () => {
    build(...names('LoadingBottom Loading Login VersionIcon AgeIcon FightScene FightDelay'))
    build(...names('FightBag FightSupply FightStatisticalPanel'))
    sound.isPlaying = false
    // Name of the newest sound that is playing, without folder and ending, or undefined when all
    // is quiet. A URL that ends in '/main.mp3?v' gives 'main'.
    const playing = () =>
      hand.sounds.findLast(({ state }) => state === 'playing')?.url.replace(/.*\/(\w+)\.mp3.*/, '$1')
    const way = [Control.showLoading, Control.showHero, Control.showFightScene, Control.showLogin]
    const heard = way.map(open => {
      open()
      hand.run(100)
      // the scene of a fight begins its own
      if (scene() === 'fight') sound.play('fight')
      return playing()
    })
    // The loading screen starts no music. The second 'main' shows that leaving the fight for the
    // login brings the former music back, although the fight had its own.
    expect(heard).toEqual([undefined, 'main', 'fight', 'main'])
  })

  it('go back by the newest return action, and to the lobby when there is none', () => {
    const back: string[] = []
    Control.savePreScene(() => back.push('older'))
    Control.savePreScene(() => back.push('newer'))
    Control.showPic()
    hand.step()
    // SceneBack gets one function that looks up the newest return action on every press and uses
    // it up. Two presses run 'newer' and then 'older'; the third finds none left and opens the
    // lobby.
    const button = given('SceneBack')[0] as () => void
    button()
    button()
    expect(back).toEqual(['newer', 'older'])
    button()
    hand.step()
    expect(scene()).toBe('main')
  })

  it('begin with the lobby, behind the loading screen', () => {
    build(...names('LoadingBottom Loading VersionIcon AgeIcon'))
    Data.login.mainResComplete = false
    Data.temporary.scene = 'login'
    Data.season.lastSeason = {} as SeasonResult
    Data.enemy.uid = 9
    const guided = vi.fn()
    eventUtils.on(EventName.DO_GUIDE, null, guided)
    // Has no visible effect, as the main resources are not complete: the next check finds the
    // loading screen without a wait mark.
    Control.wait()
    Control.showMain()
    expect(shown()).toEqual(names('LoadingBottom Loading VersionIcon AgeIcon'))
    hand.step()
    // headlines and announcements lie on a layer above
    expect(shown()).toEqual(names('MainBottom MainScene LeftIcon RightIcon BottomIcon HeadIcon FrameWait Horn News'))
    // Opening the lobby passes 1 to BottomIcon, clears the enemy's uid from 9 to 0 and sends 2410.
    // The result of the last season follows one step later, because it has files of its own to
    // wait for.
    expect([given('BottomIcon'), Data.enemy.uid, sent]).toEqual([[1], 0, [[2410]]])
    hand.step()
    expect(shown()).toContain('LastSeasonPanel')

    const load = vi.spyOn(loader, 'load')
    Data.season.lastSeason = null
    Control.showMain(0)
    // The lobby is already open, so this call loads nothing and sends no second 2410. DO_GUIDE is
    // still raised again, which makes two calls without arguments in all.
    expect([load.mock.calls, sent, guided.mock.calls]).toEqual([[], [[2410]], [[], []]])
  })

  it('wait for a login that is still under way when they open', () => {
    build(...names('AdventureBottom AdventureBottomIcon AdventureTitleIcon AdventureChallengeScene AdventureGiveup'))
    build(...names('FriendScene FightPickScene FightPickGiveupMenu FightPickExplainMenu'))
    Data.season.lastSeason = null
    Data.login.type = Data.login.VISITOR_PLATFORM
    // The methods are taken off Control and called bare, here and in the lists of scenes above, so
    // they have to work without a this.
    const { showAdventureChallenge, showFriendScene, showMain, showPickScene } = Control
    for (const open of [showMain, showAdventureChallenge, showFriendScene, showPickScene]) {
      for (const step of ['connecting', 'signedIn'] as const) {
        Data.login.reach(step)
        // Without the reset the scene of the round before would count as open already. For the
        // same reason the wait mark is removed after each check, or the mark from 'connecting'
        // would still show in the round for 'signedIn'.
        Data.temporary.scene = ''
        open()
        hand.run(100)
        expect([scene() !== '', shown().includes('FrameWait')]).toEqual([true, step === 'connecting'])
        sceneLayer.remove('FrameWait')
      }
    }
  })

  it('bring the notice that came while the player was elsewhere', () => {
    build('NoticePanel')
    Data.temporary.notice = 'missed'
    // The first opening shows the notice and has to use it up. The second call finds the lobby
    // open and the panel removed, and must not bring the same notice back.
    for (const expected of [true, false]) {
      Control.showMain()
      hand.step()
      expect(shown().includes('NoticePanel')).toBe(expected)
      sceneLayer.remove('NoticePanel')
    }
  })

  it('ask for the notice after the login, and again if the answer was lost with the line', () => {
    const asked = () => {
      sent = []
      Control.init()
      return sent.length
    }
    Data.login.type = Data.login.VISITOR_PLATFORM
    const early = asked()
    Data.login.reach('signedIn')
    const first = [asked(), asked()]
    Data.temporary.reset()
    // The list is evaluated from left to right, so the order of the calls matters: the last two
    // come after the reset. That the reset makes init ask once more shows that the mark of having
    // asked is kept in Data.temporary.
    expect([early, first, asked(), asked()]).toEqual([0, [1, 0], 1, 0])
  })

  it('spare a player in the tutorial the result of the last season', () => {
    Object.assign(Data.user, { isGuide: true })
    Data.season.lastSeason = {} as SeasonResult
    Control.showMain()
    hand.run(100)
    expect([scene(), shown().includes('LastSeasonPanel')]).toEqual(['main', false])
  })

  it('show only a toast when no season runs', () => {
    Control.showSeasonScene()
    hand.step()
    expect([shown(), given('ShortTips')[0], scene()]).toEqual([['ShortTips'], '休赛中', ''])
  })
})

describe('a fight', () => {
  it.each([
    ['asked for', false, []],
    ['entered again', true, ['FrameWait']],
  ])('%s: the room query', (_, again, open) => {
    Control.matchPlayer(again)
    expect([sent, shown()]).toEqual([[[4050]], open])
  })

  it('is gone when the next one is looked for', () => {
    build(
      ...names(
        'FightScene FightDelay FightBag FightSupply FightStatisticalPanel MainScene LeftIcon RightIcon HeadIcon',
      ),
    )
    Control.showFightScene()
    Control.matchPlayer()
    hand.step()
    expect([scene(), shown().includes('FightScene')]).toEqual(['main', false])
  })

  it('clears the display, folds its side panels and adds them', () => {
    const panels = names('FightBag FightSupply FightStatisticalPanel')
    build(...names('FightScene FightDelay'), ...panels)
    const folded = vi.fn()
    eventUtils.on(EventName.FIGHT_HIDE_BAG, null, folded)
    // Before any panel exists the state is 0 rather than an error.
    expect(Control.supplyState).toBe(0)
    Control.showFightScene()
    expect([shown(), scene()]).toEqual([[...names('FightScene FightDelay'), ...panels, ...names('Horn News')], 'fight'])
    // A single opening raises the event three times, and the second one further down adds none,
    // because the fight is already on display.
    expect(folded).toHaveBeenCalledTimes(3)
    const bag = view('FightBag') as StandIn
    bag.state = 1
    expect([Control.bagState, Control.sceneIsShow('FightBag'), Control.sceneIsShow('Nobody')]).toEqual([1, true, false])
    Control.showFightScene()
    expect(folded).toHaveBeenCalledTimes(3)
  })

  it.each([
    [7, 'FightRankResult'],
    [1, 'FightRankResult'],
    [5, 'FightRankResult'],
    [2, 'FightCommonResult'],
    [8, 'FightCommonResult'],
    [3, 'FightCommonResult'],
    [4, 'FightBountyResult'],
    [6, 'FightAdventureResult'],
    [9, undefined],
  ])('of mode %i ends with %s', (model, panel) => {
    build(...names('FightGuideResult FightRankResult FightCommonResult FightBountyResult FightAdventureResult'))
    Data.room.model = model
    // Called before a fight scene or result data is set, and must open nothing. Later two results
    // in a row leave one panel that holds the newer data, mode 9 has no panel, and a guided fight
    // gets FightGuideResult whatever its mode.
    Control.showFightResult()
    expect(shown()).toEqual([])
    Data.temporary.scene = 'fight'
    for (const winner of [1, 2]) {
      Data.room.fightResultData = { winner }
      Control.showFightResult()
    }
    expect(shown()).toEqual(panel ? [panel] : [])
    if (panel) expect(given(panel)).toEqual([{ winner: 2 }])
    Data.room.isGuide = true
    Control.showFightResult()
    expect(shown()).toContain('FightGuideResult')
  })

  it.each(['login', ''] as const)(
    'that ends while its player signs in has its result over the loading screen (%j)',
    scene => {
      build(...names('Login AppLogin LoadingBottom Loading VersionIcon AgeIcon FightCommonResult'))
      Control.showLogin()
      sceneLayer.add('AppLogin')
      Data.login.reach('signedIn')
      // Only the row with '' opens the loading screen itself. In the row with 'login' nothing here
      // calls showLoading, yet it must lie beneath the result, and both login views must be gone.
      if (!scene) Control.showLoading()
      Data.temporary.scene = scene
      Data.room.model = 8
      Control.showFightResult()
      expect(shown()).toEqual(names('LoadingBottom Loading VersionIcon AgeIcon FightCommonResult'))
    },
  )

  it.each([
    ['main', 7, 'FightRankResult', () => Control.showMain(), 'MainScene LeftIcon RightIcon HeadIcon'],
    [
      ...(['adventure_challenge', 6, 'FightAdventureResult', () => Control.showAdventureChallenge()] as const),
      'AdventureBottom AdventureBottomIcon AdventureTitleIcon AdventureChallengeScene AdventureGiveup',
    ],
  ])('that ends over the scene "%s" has a result that can be left for it', (name, mode, result, open, views) => {
    build(...names(`LoadingBottom Loading VersionIcon AgeIcon ${result} ${views}`))
    open()
    hand.run(100)
    Data.room.model = mode
    Control.showFightResult()
    expect(shown()).toContain(result)
    // The scene keeps its name while a result lies over it. Asking for that same scene again must
    // therefore still take the result away, and not stop because the scene is already recorded.
    open()
    hand.run(100)
    expect([scene(), shown().includes(result)]).toEqual([name, false])
  })

  it("that ends over a friend's room has a result that no late answer closes", () => {
    build(...names('FriendScene LoadingBottom Loading VersionIcon AgeIcon FightCommonResult'))
    Control.showFriendScene()
    hand.run(100)
    Data.room.model = 8
    Control.showFightResult()
    expect([shown().includes('FightCommonResult'), isResultOpen()]).toEqual([true, true])
  })

  it('that ends while the hero pick is still loading keeps its result, and the queue is over', () => {
    build(...names('MatchPanel MatchTips FightPickScene FightPickGiveupMenu FightPickExplainMenu FightRankResult'))
    Control.showMatchPanel()
    Data.room.model = 7
    Control.showPickScene()
    Control.showFightResult()
    hand.run(100)
    // The pick scene was asked for before the result and its files arrive after it, so it must not
    // open any more. MatchPanel is gone as well, while MatchTips stays.
    expect(shown()).toEqual(names('MainBottom MatchTips FightRankResult'))
  })
})

describe('tips', () => {
  it('show the wait mark until one call ends all waits, and never before the first scene', () => {
    const start = clock.now
    for (let i = 0; i < 3; i++) {
      Control.wait()
      hand.run(100)
    }
    // Three waits at 0, 100 and 200 ms share one mark, and waitingSince keeps the time of the
    // first. A single removeWait ends them all.
    expect([shown(), Data.temporary.waitingSince]).toEqual([['FrameWait'], start])
    Control.removeWait()
    expect(shown()).toEqual([])
    Data.login.mainResComplete = false
    Control.wait()
    expect(shown()).toEqual([])
    // the client may start right in a match, or in a friend's room
    Control.showFriendScene()
    // Nothing here sets mainResComplete back to true; the opened scene is enough for the wait mark
    // to be allowed again.
    hand.step()
    Control.wait()
    expect(shown()).toContain('FrameWait')
  })

  it('keep the wait mark of a later request when files come', () => {
    build('TowerScene')
    let loaded: (() => void) | undefined
    const load = () => {
      whileWaiting(
        done => {
          // Keeps the callback that reports the files as loaded, so that the test decides when
          // they come.
          loaded = done
        },
        () => Control.showTower(),
      )
      hand.step()
    }
    load()
    loaded?.()
    expect(shown()).not.toContain('FrameWait')
    Data.temporary.scene = ''
    load()
    // The wait that belongs to the files is ended and another request begins its own, at a later
    // time since load() has moved the clock. When the files then come, the scene must open, but
    // the newer mark and its start time must remain.
    Control.removeWait()
    Control.wait()
    const since = clock.now
    hand.step()
    loaded?.()
    expect([scene(), shown().includes('FrameWait'), Data.temporary.waitingSince]).toEqual(['tower', true, since])
  })

  it('start a toast anew with its next text', () => {
    Control.sTips('一')
    Control.sTips('二', '#fff')
    hand.step()
    expect(given('ShortTips')).toEqual(['二', '#fff'])
  })

  it('open a dialog from the answer to another', () => {
    const answer = () => Control.tips('第二')
    Control.tips('第一', answer)
    hand.step()
    // The answer asks for the second dialog while the first is still up, and only then is the
    // first one removed. Both have the name TipsPanel, so the removal must not take the pending
    // request with it.
    answer()
    sceneLayer.remove('TipsPanel')
    hand.step()
    expect([shown(), given('TipsPanel')[0]]).toEqual([['TipsPanel'], '第二'])
  })

  it('warn by the dialog of a mini-game host, else by their own', () => {
    build('WarnTips')
    miniHost.wxAlert = vi.fn()
    Control.warnTips('小心')
    hand.step()
    expect([vi.mocked(miniHost.wxAlert).mock.calls, shown()]).toEqual([[['', '小心']], []])
    // A host whose dialog throws is treated like one without a dialog: the error does not reach
    // the caller, and WarnTips opens instead.
    miniHost.wxAlert = () => {
      throw new Error('refused')
    }
    Control.warnTips('小心')
    hand.step()
    expect(shown()).toEqual(['WarnTips'])
  })

  // The player's own uid is 7, so an invitation by 7 is not answered, nor is one by a negative or
  // fractional uid. Those keep paramUid, as does the kind 'bounty'. The kind 'friendFight' sends
  // nothing but sets it to 0.
  it.each([
    [9, 'invite', [[6102], [2354, 9]], 0],
    [9, 'friendFight', [], 0],
    [7, 'invite', [], 7],
    [9, 'bounty', [], 9],
    [-9, 'invite', [], -9],
    [1.5, 'invite', [], 1.5],
  ])('answer an invitation of player %i, kind %s', (paramUid, paramLocation, messages, left) => {
    Object.assign(Data.temporary, { paramUid, paramLocation })
    Control.shareOrder()
    // the line had died, and the player is signed in anew; each answer comes again later
    for (const _ of 'ab') eventUtils.event(EventName.UPDATE_ADV_INFO)
    // The messages may go out only once, although the event has come twice. Resetting paramUid to
    // 0 marks the invitation as used.
    expect([sent, Data.temporary.paramUid]).toEqual([messages, left])
  })

  it('put any view on a layer, just above its mask', () => {
    const { c, maskNode } = sceneLayer.layerOf('common')
    c.x = 30
    const tip = new DisplayNode()
    // The point is given in stage coordinates: with the layer moved by 30, x 100 becomes 70 within
    // it. Clearing the layer takes the mask down along with the view.
    Control.appointTips('common', tip, { x: 100, y: 50 })
    expect([c.children, tip.x, tip.y]).toEqual([[maskNode, tip], 70, 50])
    Control.clearCommonElement()
    expect(c.children).toEqual([])
  })
})

describe('equipment tooltips', () => {
  /** 200 high; its id is its width. */
  class EquipTips extends BaseScene {
    constructor() {
      super({ url: 'sample', rp: false })
    }
    init({ id }: { id: number }) {
      this.width = id
      this.height = 200
    }
  }
  beforeEach(() => registerViews({ EquipTips }))

  // The tooltip is 300 wide and its pivot lies in the middle, so it reaches 150 to each side. At x
  // 5 it moves to 160, which leaves 10 at the left; at 1070 it moves to 920, so that it ends at
  // 1070. Above the point means 600 - 200 = 400. From 150 that would give -50, so it stops at 0,
  // or starts at low when that is given.
  it.each([
    ['above its point', 500, 600, 500, 400],
    ['away from the left edge', 5, 600, 160, 400],
    ['away from the right edge', 1070, 600, 920, 400],
    ['below the upper edge', 500, 150, 500, 0],
    ['below what they explain, where there is no room above', 500, 150, 500, 260, 260],
  ])('stand %s', (_, pointX, pointY, x, y, low?: number) => {
    Control.showEquipTips({ id: 300 }, { x: pointX, y: pointY }, 'panel', low)
    hand.run(200)
    expect(Control.etd?.e).toMatchObject({ x, y, alpha: 1, pivotX: 150, pivotY: 0 })
  })

  // Both tooltips are equally wide and touch, so their middles lie one width apart: 200 + 300 =
  // 500. In the second row 611 + 400 would pass the right edge, so the other goes to 211. In the
  // third neither side has room: the second ends at 1070 with its middle at 820, and the first
  // moves from 540 to 320.
  it.each([
    ['right of the first one', 300, 200, [200, 500]],
    ['left of it', 400, 611, [611, 211]],
    ['at the right edge, where the first one makes room', 500, 540, [320, 820]],
  ])('show what can be made %s', (_, width, x, places) => {
    Control.showEquipTips({ id: width }, { x, y: 600 }, 'panel')
    const first = Control.etd
    if (first) Control.showFuseEquipTips({ id: width }, first)
    hand.run(200)
    expect([Control.etd?.e.x, Control.eftd?.e.x, Control.eftd?.e.y]).toEqual([...places, 400])
    Control.clearEt()
    expect([Control.etd, Control.eftd, first?.e.parent]).toEqual([undefined, undefined, undefined])
    Control.showEquipTips({ id: width }, { x, y: 600 }, 'panel')
    // Clearing takes the tooltips off the display but keeps the view, which the next call uses
    // again. It must therefore carry nothing over that init does not set anew.
    expect(Control.etd?.e).toBe(first?.e)
  })
})

describe('popups', () => {
  it.each<[what: string, open: () => void, view: string, stays: boolean]>([
    ['what the player asked for', () => Control.showEmailPanel(), 'EmailPanel', false],
    ['what two lists are loaded for', () => Control.showHeroInfoPanel({ id: 110601 }), 'HeroInfoPanel', false],
    ['a pack that gives something', () => Control.showOpenBoxAniPanel(), 'OpenBoxAniPanel', true],
    ['the greeting of a new hero', () => Control.showNewHerosPanel([110101]), 'NewHerosPanel', true],
  ])('%s opens late where it was asked for, and elsewhere only if it has to', (_, open, name, stays) => {
    build(...names('PicScene TowerScene'), name)
    Data.heroUtils.idToHero = { 11060: { res_0: 'a.sk', img_0: 'a.png' } }
    Control.showPic()
    open()
    hand.run(100)
    expect([scene(), shown().includes(name)]).toEqual(['ill', true])
    sceneLayer.remove(name)
    // The popup is asked for in one scene and the player leaves before its files have come. It
    // then opens over the tower only if it must not be lost, which is what stays tells.
    open()
    Control.showTower()
    hand.run(100)
    expect([scene(), shown().includes(name)]).toEqual(['tower', stays])
  })

  it('that the game opens by itself do not follow the player to the login screen, except for packs', () => {
    build(...names('LoadingBottom Login VersionIcon AgeIcon NewHerosPanel NewHeroPanel OpenBoxAniPanel'))
    Control.showNewHerosPanel([110101])
    Control.showNewHeroPanel(110201)
    Control.showOpenBoxAniPanel()
    // Stricter than a change between scenes: the greeting of new heroes follows the player to the
    // tower in the test above, but not to the login. The pack still opens there.
    Control.showLogin()
    hand.run(100)
    expect(shown().filter(name => name.endsWith('Panel'))).toEqual(['OpenBoxAniPanel'])
  })

  it('bring pictures that the scene beneath them lacks after a new start', () => {
    build('BountyAlivePanel')
    const load = vi.spyOn(loader, 'load')
    // No bounty scene was opened before, so the panel itself has to ask for the pictures of the
    // shelf.
    Control.showBountyAlivePanel()
    hand.run(100)
    expect(load.mock.calls.flatMap(([list]) => list).some(({ url }) => url.includes('bounty_scene/shelf'))).toBe(true)
    expect(shown()).toEqual(['BountyAlivePanel'])
  })

  it('wait for the document that the player wants to read, also before the first scene', () => {
    build('AgreementExplainPanel')
    const load = vi.spyOn(loader, 'load')
    Data.login.mainResComplete = false
    Control.showAgreementExplainPanel('privacy')
    // Here the wait mark shows although the main resources are not complete, unlike after a plain
    // Control.wait, because the player asked for the document and is waiting for it.
    expect(shown()).toEqual(['FrameWait'])
    hand.run(100)
    expect(load.mock.calls.flatMap(([list]) => list.map(({ url }) => url))).toEqual(
      Array.from({ length: 13 }, (_, i) => expect.stringContaining(`cn/agreement/img_yszc${i + 1}.png`)),
    )
    expect([shown(), given('AgreementExplainPanel')]).toEqual([['AgreementExplainPanel'], ['privacy']])
  })

  it('show another hero in an open panel', () => {
    build('HeroInfoPanel')
    Data.heroUtils.idToHero = { 11060: { res_0: 'a.sk', img_0: 'a.png' } }
    for (const id of [110601, 110602]) {
      Control.showHeroInfoPanel({ id }, 1)
      hand.step()
      // One step is not enough for this panel, so the mark is still up. In the second round the
      // panel is already open, and must wait for the files of the other hero before it gets the
      // new parameters.
      expect(shown()).toContain('FrameWait')
      hand.run(100)
      expect([shown(), given('HeroInfoPanel')]).toEqual([['HeroInfoPanel'], [{ id }, 1]])
    }
  })

  it('show the next list of gains in place of one that is still open', () => {
    build('GetPropList')
    for (const id of [1, 2]) Control.showGetPropList([{ id }])
    expect(given('GetPropList')).toEqual([[{ id: 2 }]])
  })

  it('tell which of several new heroes the player had', () => {
    build('NewHerosPanel')
    Data.heroUtils.heroAll = { 110101: { have: true }, 110201: {} } as unknown as Record<string, HeroLine>
    // Marks a hero as owned, as the list of flags depends on it: 110101 was owned before and gives
    // 1, the first 110201 gives 0, and the second gives 1 because the first has just been marked.
    // The change stays within this store, whose proxy is a copy.
    Data.proxy.setNewHero = id => Object.assign(Data.heroUtils.heroAll[id] as HeroLine, { have: true })
    Control.showNewHerosPanel([110101, 110201, 110201])
    hand.step()
    expect(given('NewHerosPanel')).toEqual([
      [110101, 110201, 110201],
      [1, 0, 1],
    ])
  })

  it('explain equipment before the first look at it', () => {
    build('EquipExplainPanel', 'AdventureHeroPanel')
    Data.adventureUtils.equipArr = { 3: 501 }
    // Kept on the class and not in the store, so it has to be set here for the explanation to
    // count as not yet seen.
    EquipGuideExplainOpenNumber.PVE = 0
    Control.showAdventureHeroPanel()
    hand.run(50)
    expect([shown(), sent]).toEqual([['EquipExplainPanel'], [[7902]]])
    const [kind, closed] = given('EquipExplainPanel') as [string, () => void]
    // The panel for the hero opens only through this callback. The explanation stays on display
    // because the test view does not remove itself, and 7902 is not sent a second time.
    closed()
    hand.step()
    expect([kind, shown(), sent]).toEqual(['pve', ['EquipExplainPanel', 'AdventureHeroPanel'], [[7902]]])
  })

  it('ask for permission in mini-games before they show ranks', () => {
    build('AuthPanel', 'RankPanel')
    config.platform = ReleasePlatform.WX
    Control.showRank(2)
    expect(shown()).toEqual(['AuthPanel'])
    sceneLayer.remove('AuthPanel')
    Data.login.isAuth = true
    miniHost.shareAtlas = vi.fn()
    const granted = given('AuthPanel')[0] as () => void
    // The permission is recorded before the callback runs, so the ranks open with the 2 of the
    // first call, which the player need not repeat.
    granted()
    hand.step()
    expect([shown(), given('RankPanel')]).toEqual([['RankPanel'], [2]])
    expect(miniHost.shareAtlas).toHaveBeenCalledWith(resManager.rankUrl)
  })

  it('show the overseas edition its own offer', () => {
    build('LimitTimeOsPanel', 'LimitTimePanel')
    config.os = true
    Control.showLimitTimePanel()
    hand.step()
    expect(shown()).toEqual(['LimitTimeOsPanel'])
    // The same call removes the overseas panel, so callers need not know which of the two was
    // opened.
    Control.removeLimitTimePanel()
    expect(shown()).toEqual([])
  })

  it('that do not exist yet are announced by a toast, and leave no wait mark', () => {
    // InvitePanel is registered by no build call here. A view without a class must end in a toast,
    // and the wait mark must not stay behind.
    Control.showInvitePanel()
    hand.run(100)
    expect([shown(), given('ShortTips')[0]]).toEqual([['ShortTips'], '尚未开放'])
  })
})
