/*
 * Checks the result panels and the damage statistics through a match opened by the fixture. Most
 * cases set the room's mode and result, let the panel open and its animations run, then tap
 * buttons and compare texts, calls and messages to the server. The ways out of a panel are mocked
 * on Control, so a test can read where the player would have gone. The match is opened anew before
 * each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { resetStatistical, setHeroStatistical } from '../../data/proxy/fight'
import type { BaseScene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { ENEMY, HEROES, type Match, OWN, openMatch } from '../equipment/fixture'
import type { FightResult } from '../result'
import type { FightCommonResult } from './FightCommonResult'
import type { FightGuideResult, ItemGuideResultHero } from './FightGuideResult'
import type { FightRankResult } from './FightRankResult'
import type { FightStatisticalPanel, ItemStatistical } from './FightStatisticalPanel'

const [CRAZY, FREE, CRAZY_FRIEND, BOUNTY, LEGEND, RANKED, FRIEND] = [1, 2, 3, 4, 5, 7, 8]

let match: Match

beforeEach(() => {
  match = openMatch()
  // These calls would open other screens; mocked, they only record that they were made and with
  // what arguments.
  vi.spyOn(Control, 'showMain').mockReturnValue()
  vi.spyOn(Control, 'showBountyScene').mockReturnValue()
  vi.spyOn(Control, 'wait').mockReturnValue()
})

function end<View extends BaseScene>(model: number, result: FightResult, panel: string) {
  // Mode and result must be in place before the panel is asked for, because the panel is chosen
  // and filled from them.
  Data.room.model = model
  Data.room.fightResultData = result
  Control.showFightResult()
  // the panel opens, the victory is celebrated, and the buttons appear
  match.hand.run(3000)
  return sceneLayer.get(panel) as View
}

describe('after a match', () => {
  const next = () => {
    const called = (['showMain', 'showBountyScene'] as const).flatMap(name =>
      vi.mocked(Control[name]).mock.calls.map(args => [name, ...args].join(' ')),
    )
    // Screens are listed first and messages after them, whatever their real order. A message
    // becomes its parts joined by spaces, so one that has only an id reads as '2400'.
    return [...called, ...match.sent.map(message => message.join(' '))]
  }

  it.each([
    ['a free one', FREE, 'FightCommonResult', ['showMain']],
    ['one with a friend', FRIEND, 'FightCommonResult', ['2400']],
    ['a crazy one with a friend', CRAZY_FRIEND, 'FightCommonResult', ['2400']],
    ['a bounty one', BOUNTY, 'FightBountyResult', ['3500']],
    ['a ranked one', RANKED, 'FightRankResult', ['showMain']],
  ])('leads on from %s', (_, model, name, expected) => {
    match.hand.tap(end<FightCommonResult>(model, { winner: OWN }, name).btn_back)
    expect(next()).toEqual(expected)
  })

  it('leads back into the bounty run with the outcome, if the run is known already', () => {
    Data.bountyRoom.isRead = true
    // The enemy wins here, so the false in the expected call shows that the outcome is handed on.
    match.hand.tap(end<FightCommonResult>(BOUNTY, { winner: ENEMY }, 'FightBountyResult').btn_back)
    expect(next()).toEqual(['showBountyScene false'])
  })

  it('shows each result afresh', () => {
    const look = (winner: number) => {
      const { result, night, light, water } = end<FightCommonResult>(FREE, { winner }, 'FightCommonResult')
      return [result.skin, night.sky.skin, result.scaleX, light.visible, water.visible]
    }
    // The victory has to come first: it leaves the light and water on, and the defeat after it
    // proves that they are reset. The scale of 1 shows that the emblem is back at its normal size.
    expect(look(OWN)).toEqual(['cn/fight_result/ic_sl.png', 'cn/adventure_result/night.jpg', 1, true, true])
    expect(look(ENEMY)).toEqual(['cn/fight_result/ic_sb.png', 'cn/adventure_result/storm.jpg', 1, false, false])
  })

  it('shows the heroes with which every player begins, if it was the match of the tutorial', () => {
    Data.room.isGuide = true
    const panel = end<FightGuideResult>(FREE, { winner: ENEMY }, 'FightGuideResult')
    const heroes = panel.list.array.map(id => Data.heroUtils.heroByID[id]?.heroAccess)
    // The set folds equal values together, so this expects ten heroes that all have access type 1.
    expect([heroes.length, ...new Set(heroes)]).toEqual([10, 1])
    expect(panel.result.skin).toBe('cn/fight_result/ic_sb.png')
    const [cell] = panel.list.cells as ItemGuideResultHero[]
    // The dust stays hidden until change is called, and a hero without a dust price shows zero.
    expect([cell.res_c.visible, cell.txt_des.text]).toEqual([false, '×0'])
    match.hand.tap(panel.btn_back)
    expect(next()).toContain('showMain')
  })
})

describe('a ranked result', () => {
  const won: FightResult = {
    winner: OWN,
    win_star: 3,
    lose_star: 2,
    gold: '120',
    cup: '30',
    videoNumber: 1,
    crit: 2,
    keepWinTime: 4,
    winBox: 0,
    protected: 1,
  }
  // Three wins are enough for a streak, so tests use numbers on either side of 3 to switch it on
  // or off.
  const onStreak = (wins: number) => Object.assign(Data.user, { keepWinNumber: wins, keepMinNumber: 3 })
  const show = (model = RANKED, result = won) => end<FightRankResult>(model, result, 'FightRankResult')

  it.each([
    ['a ranked victory', RANKED, won, 'STAR 3, GOLD 120, CUP 60'],
    ['a crazy victory', CRAZY, won, 'CRAZY_STAR 3, GOLD 120, CUP 60'],
    ['a legendary victory', LEGEND, won, 'GOLD 120, CUP 60'],
    ['a defeat', RANKED, { ...won, winner: ENEMY }, 'STAR -2'],
    ['a legendary defeat', LEGEND, { ...won, winner: ENEMY }, ''],
  ])('keeps the gains of %s for the lobby, once', (_, model, result, expected) => {
    // One win is below the minimum, so the panel celebrates at once without the streak animation.
    onStreak(1)
    // The spy has to be there before the panel opens, since the gains are queued while it receives
    // its result. The 60 cups are 30 times the crit of 2.
    const queue = vi.spyOn(Data.delayUtils, 'inEvent')
    const panel = show(model, result)
    // a match can end before its scene is there; after a lost line, the amounts include its gains
    sceneLayer.remove('FightScene')
    // Neither the new login nor the tap on the button may queue the gains again.
    eventUtils.event(EventName.READ_AGAIN)
    match.hand.tap(panel.btn_back)
    expect(queue.mock.calls.map(([type, number]) => `${type} ${number}`).join(', ')).toBe(expected)
  })

  it('doubles the cups of a streak for a video, once', () => {
    onStreak(4)
    Data.user.videoVip = 1
    const panel = show()
    expect([panel.txt_cup.text, panel.txt_full.text, panel.keep.visible]).toEqual(['×30', '已满', true])
    match.hand.tap(panel.btn_u_video)
    expect(match.sent).toContainEqual([4011, 1])
    const queue = vi.spyOn(Data.delayUtils, 'inEvent')
    match.receive(4011, { code: 1, cups: 60 })
    // One call with the server's 60 cups is expected: the panel changes its own display but adds
    // nothing to the queue.
    expect(queue.mock.calls).toEqual([['CUP', 60]])
    match.hand.run(300)
    // The text grows from 30 to 30 × 2 × 2 = 120, and the one video that was left is used up.
    expect([panel.txt_cup.text, panel.txt_videoTime.text]).toEqual(['×120', '今日剩余0次'])
    // The grey button still answers a tap, with the reason for the refusal.
    match.hand.tap(panel.btn_u_video)
    expect([panel.tips.onDisplay, panel.txt_tips.text]).toEqual([true, '已领取'])
    // The tip stays for 2000 ms, so 2100 is just enough to see it go.
    match.hand.run(2100)
    expect(panel.tips.onDisplay).toBe(false)

    sceneLayer.remove('FightRankResult')
    // A new panel may double again. It works on a copy of the result, so the shared fixture still
    // has its one video, and the count of requests rises to two.
    match.hand.tap(show().btn_u_video)
    expect(match.sent.filter(([id]) => id === 4011)).toHaveLength(2)
  })

  it('calls the boxes full only if there was no room for the one that was won', () => {
    const notes = [0, 1].map(winBox => show(RANKED, { ...won, winBox }).txt_full.text)
    expect(notes).toEqual(['已满', ''])
  })

  it('asks again for cups whose video was watched right before the line was lost', () => {
    onStreak(4)
    Data.user.videoVip = 1
    match.hand.tap(show().btn_u_video)
    // No answer has come and the player's cups have not risen, so the reward still counts as owed
    // and the request is repeated.
    eventUtils.event(EventName.READ_AGAIN)
    expect(match.sent.filter(([id]) => id === 4011)).toHaveLength(2)
  })

  it.each([
    ['there is no streak', 2, won, '仅限连胜可用'],
    ['no video is left', 4, { ...won, videoNumber: 0 }, '剩余次数不足'],
  ])('says why there is no video when %s', (_, wins, result, reason) => {
    onStreak(wins)
    const panel = show(RANKED, result)
    match.hand.tap(panel.btn_u_video)
    // The empty list proves that a refused tap sends nothing to the server.
    expect([panel.txt_tips.text, match.sent]).toEqual([reason, []])
  })

  it.each([
    ['a box that the server has given', false, 1, true],
    ['that there was no room for one', true, 0, true],
    ['no box after giving up before the first fight', false, 0, false],
  ])('shows %s', (_, isFull, loseBox, isShown) => {
    // Filling or emptying all slots alike matters, because a single free slot is enough to hide
    // the box when none was given.
    for (const slot of Data.winBox.list) slot.have = isFull
    expect(show(RANKED, { ...won, winner: ENEMY, loseBox }).lose_box.visible).toBe(isShown)
  })

  it('celebrates a long streak, and ends it with a defeat', () => {
    const boast = vi.spyOn(Control, 'showTimePanel').mockReturnValue()
    for (const wins of [4, 7]) {
      onStreak(wins)
      show()
    }
    // Both numbers are streaks, but only 7 is a milestone with a panel of its own.
    expect(boast.mock.calls.map(([{ data }]) => data)).toEqual([expect.objectContaining({ winNumber: 7 })])
    const panel = show(RANKED, { ...won, winner: ENEMY })
    // The same result holds protected: 1 in the victories above; the note about it appears only
    // with the defeat, which also sets the streak back to 0.
    expect([Data.user.keepWinNumber, panel.protected.visible, panel.btn_u_video.visible]).toEqual([0, true, false])
  })
})

describe('the statistics', () => {
  it('measure each hero by the highest damage of the fight', () => {
    const panel = match.view<FightStatisticalPanel>('FightStatisticalPanel')
    resetStatistical()
    const [first, second] = HEROES.toSorted((a, b) => a - b)
    // Equal to the first hero's total below, so that its longest bar fills the whole container.
    Data.temporary.maxHurt = 1000
    eventUtils.event(EventName.FIGHT_SHOW_STATISTICAL)
    for (const [field, damage] of [
      ['hurt1', 250],
      ['hurt2', 250],
      ['hurt3', 500],
    ] as const) {
      setHeroStatistical(first, field, damage, true)
    }
    // Longer than the 100 ms that a bar needs to reach its width.
    match.hand.run(300)
    const bars = (place: number) => {
      const { container, txt_hurt } = panel.list.cellAt(place) as ItemStatistical
      // The children run from back to front, so the longest bar, which covers all three kinds, is
      // read first and the physical one last.
      return [txt_hurt.text, ...container.children.map(({ clip }) => clip?.width)]
    }
    const { width } = (panel.list.cellAt(0) as ItemStatistical).container
    // Guards the setup: the rows are expected in ascending order of hero id.
    expect(second).toBeGreaterThan(first)
    expect([bars(0), bars(1)]).toEqual([
      ['1,000', width, width / 2, width / 4],
      ['0', 0, 0, 0],
    ])
    eventUtils.event(EventName.FIGHT_START_ROUND)
    expect(panel.state).toBe(0)
  })
})
