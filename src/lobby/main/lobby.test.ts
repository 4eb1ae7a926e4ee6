/*
 * Drives the lobby's views through a headless engine. Each case starts with openLobby(), shows a
 * view by its name, then raises events, taps, or feeds in server messages with receive. Time
 * passes only through hand.step and hand.run, so an animation lands when the case lets it. Results
 * are read from Data, from the display nodes, or from done, which logs operations and sent
 * messages until forget() empties it. A case that checks done therefore calls forget() once its
 * setup is over.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { valuesOf } from '../../data/keyed'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { clock, type DisplayNode, type List, Picture, stage } from '../../engine'
import type { Hand } from '../../engine/headless'
import { safeArea } from '../../framework/BaseScene'
import { AppConfig, config, type Platform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { type MiniHost, miniHost } from '../../platform/miniHost'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import '../../guide'
import type { RoutePanel } from '../../guide/hints/RoutePanel'
import type { GloryRoadScene } from '../gloryRoad/GloryRoadScene'
import type { BottomIcon } from './BottomIcon'
import type { ItemIcon } from './ItemIcon'
import type { ItemWinBox } from './ItemWinBox'
import type { LeftIcon } from './LeftIcon'
import type { MainScene } from './MainScene'

/** Longer than a flight of stars or cups takes. */
const FLIGHT = 1500

/**
 * Set anew before each case, and replaced within two cases that open the lobby a second time;
 * hence no constant.
 */
let hand: Hand
/**
 * Hands a message to the lobby's readers as though it had just come from the server: first its id,
 * then its content.
 */
const receive = listen(readers)

beforeEach(() => {
  hand = openLobby()
})

/**
 * The arguments of a listener travel as one array, so they are gathered here and the cases can
 * write them out plainly.
 */
const event = (name: string, ...args: unknown[]) => eventUtils.event(name, args)
/**
 * Counts the pictures that lie directly on the stage, which is where the flying copies are put.
 * Pictures inside a view are nested deeper and do not count.
 */
const flying = () => stage.children.filter(node => node instanceof Picture).length

describe('stars that were won', () => {
  const win = (stars: number, mode: number) => event(EventName.UPDATE_RANK_STAR_RES, stars, mode)

  // The scene gets one step to settle before a case starts, and whatever it logged while opening
  // is dropped.
  beforeEach(() => {
    show<MainScene>('MainScene')
    hand.step()
    forget()
  })

  // Gains queue up: while the 30 stars fly, shown by no more than 20 pictures, the two gains of
  // the crazy mode wait. A total changes when its flight lands, not when the event arrives. The
  // crazy mode ends at 0 although 4 - 9 is -5, so a loss cannot push the total below zero.
  it('fly in one gain after the other, each counted once in its own mode', () => {
    const { user } = Data
    win(30, RANK_MODEL)
    win(4, RANK_CRAZY_MODEL)
    win(-9, RANK_CRAZY_MODEL)
    expect(flying()).toBe(20)
    expect([user.star_number, user.crazy_number]).toEqual([0, 0])
    hand.run(FLIGHT)
    expect([user.star_number, user.crazy_number]).toEqual([30, 0])
    hand.run(FLIGHT)
    expect([user.star_number, user.crazy_number, user.adventure_number]).toEqual([30, 0, 0])
    expect(flying()).toBe(0)
  })

  // When the scene goes, 5 stars are in flight and 6 still wait behind them. Both must arrive in
  // the total without any view: 5 + 6 = 11.
  it('are counted even if the player leaves the lobby meanwhile', () => {
    win(5, RANK_MODEL)
    win(6, RANK_MODEL)
    sceneLayer.remove('MainScene')
    hand.run(FLIGHT)
    expect(Data.user.star_number).toBe(11)
  })

  // The login is imitated by emptying the queue and setting a total of 11 that already holds 5 +
  // 6. Only the 2 stars won afterwards may be added, which gives 13; counting the old gains again
  // would give 24.
  it('are not counted again when a login has brought them meanwhile', () => {
    for (const stars of [5, 6]) win(stars, RANK_MODEL)
    Data.delayUtils.clearEvent()
    Data.user.star_number = 11
    win(2, RANK_MODEL)
    hand.run(3 * FLIGHT)
    expect(Data.user.star_number).toBe(13)
  })

  it('are not counted again if an amount from the server includes them, in flight or waiting for the lobby', () => {
    // Kind 3 is the board of ranked stars, so ownValue becomes the player's star_number.
    const board = (ownValue: number) =>
      receive(2029, { code: 1, kind: 3, entries: [], ownRank: 1, ownValue, page: 1, total: 0 })
    // The board answers 200 ms into the flight, and its 65 already includes the 5 stars. The
    // landing must leave 65 and not make it 70.
    win(5, RANK_MODEL)
    hand.run(200)
    board(65)
    hand.run(FLIGHT)
    expect(Data.user.star_number).toBe(65)

    // Now the gains wait in the queue instead of flying, since the player is in a fight. The
    // server's 75 stars and 130 cups include them, so picking up the queue back in the lobby must
    // not lead to 85 and 160.
    const claims = { claimed: [], privilegeClaimed: [] }
    Data.temporary.scene = 'fight'
    Data.delayUtils.inEvent('STAR', 10)
    Data.delayUtils.inEvent('CUP', 30)
    board(75)
    receive(2348, { ...claims, maxCup: 130, levelCups: 30, levelNeed: 50, levelId: 2, price: '3|3000' })
    Data.temporary.scene = 'main'
    Data.delayUtils.pick()
    hand.run(FLIGHT)
    expect([Data.user.star_number, Data.user.maxCup]).toEqual([75, 130])
  })

  // 340 + 12 = 352 crosses into a new tier. Setting the total back to 340 makes the player cross
  // the same border again, which must not open a second panel.
  it('congratulate on a new tier, once', () => {
    Data.user.star_number = 340
    win(12, RANK_MODEL)
    hand.run(FLIGHT)
    Data.user.star_number = 340
    win(12, RANK_MODEL)
    hand.run(FLIGHT)
    expect(done.filter(name => name === 'showTimePanel')).toHaveLength(1)
  })

  describe('congratulate later on a new tier', () => {
    const congratulations = () => done.filter(name => name === 'showTimePanel').length
    const leave = () => sceneLayer.remove('MainScene')
    // Returns to the lobby, if wanted with a change of stars that arrives before the first step.
    // With 0 no event is raised at all.
    const back = (stars = 0) => {
      show<MainScene>('MainScene')
      if (stars) win(stars, RANK_MODEL)
      hand.step()
    }

    /** Each tier is shown once a day. */
    const reach = (tier: number) => {
      // Starts 10 stars below the tier and wins 12, so the player ends 2 above its border:
      // reach(530) goes from 520 to 532. Two calls within one case need different tiers.
      Data.user.star_number = tier - 10
      win(12, RANK_MODEL)
    }

    // FrameWait stands for the way into a match: the stars land beneath it, and the congratulation
    // is held back until the player returns.
    it('whoever is on the way into the next match, unless that costs him the tier', () => {
      reach(530)
      show('FrameWait')
      hand.run(FLIGHT)
      leave()
      sceneLayer.remove('FrameWait')
      expect(congratulations()).toBe(0)
      // 532 - 1 = 531 is still within the tier that starts at 530, so the congratulation that was
      // held back comes now.
      back(-1)
      expect(congratulations()).toBe(1)

      // This time the return costs too much: 782 - 3 = 779 is below 780, so the pending
      // congratulation lapses and the count stays at 1.
      reach(780)
      leave()
      hand.run(FLIGHT)
      back(-3)
      expect(congratulations()).toBe(1)
    })

    // Here the lobby is never left. Once the wait is gone, the congratulation has to come by
    // itself within 500 ms.
    it('whoever waits for something else', () => {
      reach(780)
      show('FrameWait')
      hand.run(FLIGHT)
      sceneLayer.remove('FrameWait')
      hand.run(500)
      expect(congratulations()).toBe(1)
    })

    // The board brings 1042, that is 1030 + 12, while the stars still fly. The landing then has
    // nothing left to add, yet the tier was reached and must be celebrated all the same.
    it('whoever opens a board that tells the new stars', () => {
      reach(1040)
      hand.run(200)
      receive(2029, { code: 1, kind: 3, entries: [], ownRank: 1, ownValue: 1042, page: 1, total: 0 })
      hand.run(FLIGHT)
      expect([Data.user.star_number, congratulations()]).toEqual([1042, 1])
    })

    // A pending congratulation belongs to the uid that earned it. Another uid on the return must
    // make it lapse, though the star total is still high enough.
    it('but nobody else who has signed in meanwhile', () => {
      reach(1400)
      leave()
      hand.run(FLIGHT)
      Data.user.uid = 8
      back()
      expect(congratulations()).toBe(0)
    })
  })

  // The gain in the adventure mode makes that mode the chosen one. The 60 ranked stars are there
  // to tell the two apart: a scene that fell back to the ranked mode would not start its text with
  // 3.
  it('bring back the mode that was chosen last', () => {
    win(3, ADVENTURE_MODEL)
    hand.run(FLIGHT)
    Data.user.star_number = 60
    sceneLayer.remove('MainScene')
    const { rank } = show<MainScene>('MainScene')
    hand.step()
    expect(rank.txt_pro.text).toMatch(/^3\//)
  })
})

// The player starts 10 cups short of the next level. The first 15 end 5 cups into it, and the 2
// that waited behind them make it 7. The text counts from the start of the level, while maxCup
// keeps the whole sum.
it('cups move the player along the glory road, into the next level too', () => {
  const [, next] = Data.gloryRoad.gloryRoadRewardList
  Data.user.maxCup = next.totalCup - 10
  // The three numbers are the cups gained within the level, the cups it takes, and the id of the
  // level.
  Data.gloryRoad.info = [0, 20, 1]
  const scene = show<MainScene>('MainScene')
  event(EventName.UPDATE_CUP_RES, 15)
  event(EventName.UPDATE_CUP_RES, 2)
  hand.run(FLIGHT)
  expect(scene.txt_cup_lv.text).toBe(`5/${next.cupCost}`)
  hand.run(FLIGHT)
  expect([scene.txt_cup_lv.text, scene.txt_lv.text]).toEqual([`7/${next.cupCost}`, String(next.id)])
  expect(Data.user.maxCup).toBe(next.totalCup + 7)
})

// The single step puts the cups in flight before the scene is replaced. The road therefore opens
// with the old amount and must follow the landing itself, from 0 to 5.
it('cups that land when the player is on the glory road already are shown there', () => {
  const { cupCost, id, totalCup } = Data.gloryRoad.gloryRoadRewardList[1]
  Data.user.maxCup = totalCup
  Data.gloryRoad.info = [0, cupCost, id]
  const scene = show<MainScene>('MainScene')
  event(EventName.UPDATE_CUP_RES, 5)
  hand.step()
  sceneLayer.remove(scene)
  const road = show<GloryRoadScene>('GloryRoadScene')
  expect(road.txt_cup_lv.text).toBe(`0/${cupCost}`)
  hand.run(FLIGHT)
  expect(road.txt_cup_lv.text).toBe(`5/${cupCost}`)
})

it('a win box counts down, opens, and asks which one is the next', () => {
  const { login, winBox, timerUtils } = Data
  login.reach('signedIn')
  timerUtils.start()
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds. The text leaves out the seconds, so it reads
  // the same after one tick.
  Object.assign(winBox.list[1], { have: true, opened: true, unlockTime: 3725 })
  winBox.videoTime = 0
  winBox.start()
  const { boxList } = show<MainScene>('MainScene')
  const box = boxList.cellAt(1) as DisplayNode & { txt: { text: string }; container_res: DisplayNode }
  forget()
  hand.run(1000)
  expect([box.txt.text, box.container_res.visible]).toEqual(['1小时2分钟', true])
  // With one second left, the next tick ends the countdown: the text changes to the call to open
  // the box, unlockCom turns true, and the list is requested once with 6301. The tick before had
  // asked for nothing.
  winBox.list[1].unlockTime = 1
  hand.run(1000)
  expect([box.txt.text, winBox.list[1].unlockCom]).toEqual(['点击开启', true])
  expect(done).toEqual(['6301'])
})

it('the blocks of the lobby share the room of a tall phone', () => {
  hand = openLobby(887)
  const { btn_box, rank_c, model_c, boxList } = show<MainScene>('MainScene')
  const blocks = [btn_box, rank_c, model_c, boxList]
  // Because of slice(1), index i points to the block above the current one, so each value is the
  // free room between two neighbours. Rounding keeps fractions of a pixel from making equal gaps
  // differ.
  const gaps = blocks.slice(1).map((block, i) => Math.round(block.y - blocks[i].y - blocks[i].height))
  expect(new Set(gaps).size).toBe(1)
  expect(gaps[0]).toBeGreaterThan(100)
})

// The same scene is opened at both steps: btn_model is hidden at endStep and back at END.
it('the last step of the tutorial leaves nothing to tap but the ways into a match', () => {
  const { guide } = Data
  guide.route = guide.PVP
  const isShown = [guide.endStep, guide.END].map(step => {
    guide.step = step
    const { btn_model } = show<MainScene>('MainScene')
    sceneLayer.remove('MainScene')
    return btn_model.visible
  })
  expect(isShown).toEqual([false, true])

  // the lit place is where they are, also below a status bar
  hand = openLobby()
  // The inset has to be in place before the scene is shown, because the layout takes it in then.
  // It is shared by all cases of the module, so it goes back to 0 right after.
  safeArea.height = 60
  Object.assign(Data.guide, { route: guide.PVP, step: guide.endStep })
  const { btn_model, model_c } = show<MainScene>('MainScene')
  safeArea.height = 0
  const route = sceneLayer.shown<RoutePanel>('RoutePanel')
  // Each y is measured within its own node, so both are converted to stage coordinates before they
  // are compared.
  expect(route?.toStage(route.rect).y).toBeCloseTo(model_c.toStage({ x: 0, y: 0 }).y)

  // the line may be lost with the first choice, so that the lobby stays open
  Data.guide.next('selectModel')
  // This is the same call that playRanked and playAdventure make after a choice. It must bring the
  // other buttons back and take the panel away in the scene that is already open.
  expect([btn_model.visible, sceneLayer.shown('RoutePanel')]).toEqual([true, undefined])
})

it('has no line for a task while the server tells of none', () => {
  const { btn_task } = show<MainScene>('MainScene')
  // Works on the scene that is open: new data alone changes nothing to look at, so the event has
  // to announce it.
  const isShown = (tasks: object[]) => {
    Data.task.task_data = tasks as never
    eventUtils.event(EventName.UPADTE_TASK)
    return btn_task.visible
  }
  expect([[], [{ tid: 101, task_state: 0 }]].map(isShown)).toEqual([false, true])
})

describe('buttons', () => {
  type Bar = Record<string, DisplayNode>
  // Enough stars to pass the limit that lockCrazy sets on the button. Without them the same tap
  // ends in a tip that names the missing rank.
  const rich = { star_number: 60 }

  // The third column is the exact log after one tap. Names are operations and numbers are message
  // ids with their arguments: playAdventure waits and then sends 2400 with its mode, which gives
  // "wait" and "2400 6".
  it.each<[view: string, button: string, opens: string[], user?: object]>([
    ['MainScene', 'btn_fight', ['matchPlayer', 'wait']],
    ['MainScene', 'btn_crazy', ['sTips 对战段位达到玄铁解锁']],
    ['MainScene', 'btn_crazy', ['wait', '2065'], rich],
    ['MainScene', 'btn_adventure', ['wait', '2400 6']],
    ['MainScene', 'btn_box', ['savePreScene', 'showGloryRoad']],
    ['MainScene', 'btn_task', ['showTaskInfoPanel']],
    ['LeftIcon', 'btn_us', ['showUsPanel']],
    ['RightIcon', 'btn_mad', ['showGloryRoadVipExplain']],
    ['HeadIcon', 'headImg', ['showUserInfo']],
    ['HeadIcon', 'btn_email', ['showEmailPanel']],
    ['HeadIcon', 'btn_notice', ['wait', '2410']],
    ['HeadIcon', 'btn_rule', ['showGameGuideClassify']],
    ['HeadIcon', 'btn_news', ['showNews']],
    ['BottomIcon', 'btn_bag', ['showBag']],
  ])('%s: %s leads to %j', (view, button, opens, user) => {
    // Rows without a fourth column pass undefined, which Object.assign ignores. The task below is
    // needed for btn_task, which is hidden while there is none.
    Object.assign(Data.user, user)
    Data.task.task_data = [{ tid: 101, task_state: 0 }] as never
    const bar = show<Bar>(view)
    hand.run(300)
    forget()
    // without its picture the button has no size of its own
    hand.tap(Object.assign(bar[button], { width: 88, height: 88 }))
    expect(done).toEqual(opens)
  })
})

describe('the tabs', () => {
  // The bar is given 1 twice, then -1 and 3, yet only two scenes open. Repeating a choice must not
  // open its scene again.
  it('open their scenes, each only when it is newly chosen', () => {
    const bar = show<BottomIcon>('BottomIcon', 1)
    bar.addParam(1)
    bar.addParam(-1)
    bar.addParam(3)
    expect(done).toEqual(['showMain', 'showMall'])
  })

  it('take in what was gained, and mark what is new', () => {
    const { btn_bag, btn_card } = show<BottomIcon>('BottomIcon')
    const gift = Object.assign(new Picture(), { width: 100, height: 100 })
    const from = { x: 500, y: 500 }
    event(EventName.GET_PROP_TO_BAG_EFFECT, gift, from)
    event(EventName.GET_PROP_TO_BAG_EFFECT, gift, from, 'card')
    event(EventName.GET_PROP_TO_BAG_EFFECT, gift, from, 'rune')
    // The first child of the stage is no copy and stays after the landing. Three gains lead to
    // just two copies, one bound for the bag and one for the cards.
    const copies = stage.children.slice(1)
    expect(copies).toHaveLength(2)
    hand.run(290)
    // At 290 ms the copies are about to land and are gone 50 ms later. Dividing by 216 and
    // rounding compares them with the buttons only roughly, so they need not be exactly there yet.
    expect(copies.map(({ x }) => Math.round(x / 216))).toEqual([btn_bag, btn_card].map(({ x }) => Math.round(x / 216)))
    hand.run(50)
    expect(stage.children).toHaveLength(1)
    Data.newHeroArr.push(110101)
    event(EventName.HAVE_NEW_HERO_TALENT)
    event(EventName.UPDATE_ORIGIN)
    // Two events have asked for a mark by now, but the button must carry a single dot.
    expect(btn_card.components(Img_Origin)).toHaveLength(1)
  })

  it('lose the mark with the last new rune that the player has looked at', () => {
    const { runeData } = Data
    // One row of the table supplies both keys: newSign takes the id of the rune, while deleteNew
    // takes its runeBelong.
    const [{ id, runeBelong }] = valuesOf(runeData.excal_data)
    const { btn_card } = show<BottomIcon>('BottomIcon')
    const dots = () => btn_card.components(Img_Origin).length
    runeData.newSign(id)
    expect(dots()).toBe(1)
    runeData.deleteNew(runeBelong)
    expect(dots()).toBe(0)
  })
})

it('a box that is ready hops, as long as the lobby is shown', () => {
  const slot = { have: true, type: 1, position: 1, opened: true, unlockTime: 0, unlockCom: true }
  Object.assign(Data.winBox, { list: [slot, { ...slot, unlockCom: false }] })
  const { boxList } = show<MainScene>('MainScene')
  const [ready, locked] = (boxList.cells as ItemWinBox[]).map(cell => cell.ready)
  // Samples the height 30 times over 1200 ms. More than one distinct value means movement, whereas
  // just two samples might catch a hopping box at the same height.
  const moves = (box: DisplayNode) => {
    const places = Array.from({ length: 30 }, () => {
      hand.run(40)
      return box.y
    })
    return new Set(places).size > 1
  }
  expect([moves(ready), moves(locked)]).toEqual([true, false])
  sceneLayer.remove('MainScene')
  expect(moves(ready)).toBe(false)
})

describe('a side menu', () => {
  const menu = () => show<Record<string, DisplayNode>>('RightIcon')
  const entries = () => (menu().list_c as List).array

  it.each<[Platform, overseas: boolean, system: string, entries: number[]]>([
    ['app', false, 'ios', [1, 4, 6]],
    ['app', true, 'android', [1, 3, 4]],
    ['wxgame', false, '', [1, 3, 4, 5]],
  ])('of rewards for "%s", overseas %s, on "%s" offers %j', (platform, overseas, systemType, expected) => {
    // config.os holds the overseas flag of the row; the system itself comes from
    // appShell.systemType. All of it is set before entries() shows the view.
    Object.assign(config, { platform, os: overseas })
    Object.assign(globalThis, { appShell: { systemType } })
    AppConfig.everydayMedalAbility = true
    expect(entries()).toEqual(expected)
  })

  it.each<[Platform, dots: number]>([
    ['app', 0],
    ['wxgame', 1],
  ])('in a build for "%s" marks an invitation reward with %i dots', (platform, dots) => {
    Object.assign(config, { platform, os: false })
    // One player is needed and one was invited, so the condition is met in both rows. Only the
    // build decides whether btn_center shows it.
    Data.inviteArr = [{ need: 1, invitedArr: [1], state: 0 }] as never
    expect(menu().btn_center.components(Img_Origin)).toHaveLength(dots)
  })

  it('of boards stays above the gift for new players, which comes and counts down meanwhile', () => {
    const { limitTimeData, user } = Data
    AppConfig.registTimeLimitReward = 1
    const bar = show<LeftIcon>('LeftIcon')
    hand.run(300)
    hand.tap(Object.assign(bar.btn_rank, { width: 88, height: 88 }))
    // The account is created at this very moment, so its 60 000 ms have only begun. The gift's
    // button joins the bar while the menu is open, and the menu must still be the last child.
    Object.assign(limitTimeData, { getStates: [1, 0, 0], validTime: 60_000 })
    user.createTimeStamp = clock.wall
    limitTimeData.init(user)
    for (const _ of [1, 2]) limitTimeData.count()
    expect([bar.btn_limit_time.onDisplay, bar.children.at(-1)]).toEqual([true, bar.center_c])
  })

  // SideMenu.fill lays out the list and detaches the menu, and the tap adds the same menu to the
  // bar again. The four rows must still lie 156 apart afterwards.
  it('keeps its rows apart when it is opened again', () => {
    const { btn_center, list_c } = menu()
    hand.run(300)
    hand.tap(Object.assign(btn_center, { width: 88, height: 88 }))
    const rows = (list_c as List).cells.map(({ y }) => y)
    expect(rows).toEqual([0, 156, 312, 468])
  })

  it('takes no entry for the second half of the double tap that opens it', () => {
    const { btn_center, list_c } = menu()
    const [entry] = (list_c as List).cells as ItemIcon[]
    // Both nodes are made large enough to cover the same point, so that a second tap there hits
    // the entry that has just appeared over the button.
    for (const button of [btn_center, entry.btn]) Object.assign(button, { width: 300, height: 300 })
    hand.run(300)
    const { x, y } = btn_center.toStage({ x: 150, y: 150 })
    hand.tap(x, y)
    forget()
    // The taps come 150 ms and 450 ms after the one that opened the menu. The first is ignored as
    // part of a double tap, the second counts.
    const taps = [150, 300].map(ms => {
      hand.run(ms)
      hand.tap(x, y)
      return done.length
    })
    expect(taps).toEqual([0, 1])
  })

  it('closes when the menu of the other side opens', () => {
    const { btn_center, center_c } = menu()
    const { btn_rank } = show<LeftIcon>('LeftIcon')
    hand.run(300)
    const isOpenAfter = (button: DisplayNode) => {
      hand.tap(Object.assign(button, { width: 88, height: 88 }))
      return center_c.onDisplay
    }
    // SideMenu.open detaches the menu that was opened last on either side, so the right one is
    // gone after the tap on the left bar.
    expect([btn_center, btn_rank].map(isOpenAfter)).toEqual([true, false])
  })
})

it('the host’s button to the community lies on our picture of it, and goes while something covers that', () => {
  config.platform = 'wxgame'
  type Frame = Parameters<MiniHost['showGameClub']>[0]
  // One log for both calls: a frame when the host's button is laid, undefined when it is hidden.
  // This way their order can be checked too.
  const laid: (Frame | undefined)[] = []
  Object.assign(miniHost, {
    showGameClub: (frame: Frame) => laid.push(frame),
    hideGameClub: () => laid.push(undefined),
  })
  // The view is fetched before it is shown, so that the picture already has a size when the first
  // frame is worked out from it.
  const { btn_community } = sceneLayer.registe('RightIcon') as unknown as Record<string, DisplayNode>
  Object.assign(btn_community, { width: 88, height: 88 })
  show('RightIcon')
  hand.run(300)
  const { x, y } = btn_community.parent?.toStage(btn_community) ?? { x: 0, y: 0 }
  const [{ left, top, width, height } = { left: 0, top: 0, width: 0, height: 0 }] = laid
  // The frame is given in fractions of the stage. Its middle, scaled back to stage units, has to
  // meet the place of the picture.
  expect([(left + width / 2) * stage.width, (top + height / 2) * stage.height]).toEqual(
    [x, y].map(it => expect.closeTo(it)),
  )
  show('TaskInfoPanel')
  hand.run(200)
  expect(laid.at(-1)).toBeUndefined()
  sceneLayer.remove('TaskInfoPanel')
  hand.run(200)
  // Exactly three calls: laid, hidden under the panel, laid again in the same place. Nothing is
  // repeated while the view stays as it is.
  expect(laid).toEqual([laid[0], undefined, laid[0]])
})

it('a counter asks for the true amounts when it has run up, unless they came from the server', () => {
  show('HeadIcon')
  // The last argument marks the amount as the server's own, so no request follows. The two dust
  // events lack it, and together they lead to a single 10001.
  event(EventName.UPDATE_GOLD_RES, 0, 500, undefined, true)
  hand.run(2000)
  expect(done).toEqual([])
  event(EventName.UPDATE_DUST_RES, 0, 20)
  event(EventName.UPDATE_DUST_RES, 20, 20)
  hand.run(2000)
  expect([Data.user.gold, Data.user.dust, done]).toEqual([500, 20, ['10001']])
})
