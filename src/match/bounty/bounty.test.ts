/*
 * Plays the bounty run against a headless client. `answer` feeds server replies through the
 * readers into `Data.bountyRoom`, `hand` taps, drags and lets time pass, and `done` collects the
 * requests and `Control` calls that follow. A view draws from `Data`, so a reply has to be read
 * before its view is shown. Requests that outlive a lost line are tested by removing the scene and
 * reading the run anew.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import constants from '../../../assets/constants.json'
import type { Replies } from '../../../practice/messages'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { JsonUtils } from '../../data/JsonUtils'
import { clock, type DisplayNode } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../../lobby/fixture'
import { MsgRead, type Net } from '../../net'
import { readers } from '..'
import type { BountyAlivePanel } from './BountyAlivePanel'
import type { BountyGetReward } from './BountyGetReward'
import type { BountyScene } from './BountyScene'
import type { BountyStart } from './BountyStart'
import { claimReward } from './claimReward'
import type { ItemBountyHero } from './ItemBountyHero'
import { bounty } from './messages'

/**
 * Starts `done` afresh with each reply and returns what that reply alone has caused, so checks
 * after it don't see the calls of an earlier `open`.
 */
const answer = listen(readers)

/** The server's answer for a run with heroes of these ids, each with this number of cards. */
function run(heroes: number[], cards = 0, fields: Partial<Replies[3500]> = {}): Replies[3500] {
  // Heroes share the same card ids, counted up from 10101; positions start at 1.
  const chosen = heroes.map(heroId => ({
    heroId,
    cards: Array.from({ length: cards }, (_, i) => ({ cardId: 10101 + i, position: i + 1 })),
  }))
  // No hero is on offer unless a test adds one; the card offer is for the first hero.
  const offers = { offers: [], cardHeroId: heroes[0] ?? 0, cardOffers: [10107] }
  // Code -1 is what `read_3500` takes for a run in progress. `fields` comes last, so a test can
  // override any default, such as the one video that can still take a defeat back.
  return { code: -1, guideStep: '', chosen, ...offers, losses: 0, wins: 0, videos: 1, ...fields }
}

let hand: Hand
let heroes: number[]

beforeEach(() => {
  hand = openLobby()
  JsonUtils.config = constants
  Data.user.uid = 5001
  // `fielded` looks the place of a hero up here by its index in the lineup; without it heroes
  // would have no position.
  Data.room.defaultPosition = [1, 2, 3, 4, 5]
  heroes = Data.heroUtils.heroActual.slice(0, 5).map(({ id }) => id)
  // This scene is neither a match nor one of the `WAYS_BACK`, so `read_3500` goes on to show the
  // run and saves no way back.
  Data.temporary.scene = 'hero'
})

/** Opens the scene with an answer of the server. */
function open(fields: Replies[3500], won?: boolean) {
  // The run has to be in `Data` before the scene wakes, and the step afterwards lets it draw.
  // `won` is the result of the match just played, left out if there was none.
  answer(3500, fields)
  const scene = show<BountyScene>('BountyScene', won)
  hand.step()
  return scene
}

/**
 * Compares prefixes, since an entry holds the id followed by its arguments, and keeps the order in
 * which things were done.
 */
const asked = (...ids: string[]) => done.filter(what => ids.some(id => what.startsWith(id)))

it('the bonds of a lineup leave room for the number of cards, however many bonds there are', () => {
  const kinds = new Set<number>()
  const professions = new Set<number>()
  // A hero stays if neither its kind nor its profession was seen before, so no two share a bond.
  // `Set.add` returns the set, which is truthy; thus both values are noted.
  const different = Data.heroUtils.heroActual.filter(({ kind, profession }) => {
    if (kinds.has(kind) || professions.has(profession)) return false
    return kinds.add(kind) && professions.add(profession)
  })
  const { bonds, cardgroup_name } = open(run(different.map(({ id }) => id)))
  expect(bonds.array).toHaveLength(10)
  expect(bonds.y + bonds.height * bonds.scaleY).toBeLessThanOrEqual(cardgroup_name.y)
  expect(bonds.x + bonds.width * bonds.scaleX).toBeLessThan(cardgroup_name.width)
})

// The first `show` has no answer before it. The second follows `read_3500`, which has set
// `isRead`.
it('a run of which a client that was just started has not heard yet is asked for', () => {
  show('BountyScene')
  expect(asked('wait', '3500')).toEqual(['wait', '3500'])
  sceneLayer.remove('BountyScene')
  forget()
  open(run(heroes))
  expect(asked('3500')).toEqual([])
})

// `readRun` sets the round to heroes + cards + 1. Three heroes give 4, hence (4/5). Five heroes
// without cards give 6, the first of 30 card choices; with two cards each it is 5 + 10 + 1 = 16,
// hence (11/30).
describe('the choice', () => {
  it.each([
    [3, 0, '(4/5)', false],
    [5, 0, '(1/30)', true],
    [5, 2, '(11/30)', true],
  ])('goes on after %i heroes with %i cards each: %s', (count, cards, counter, areCards) => {
    const scene = open(run(heroes.slice(0, count), cards))
    expect([scene.txt_choice.text, scene.btn_com.visible, scene.fight_c.visible]).toEqual([counter, areCards, false])
    expect(scene.tg_list.array.reduce((sum, { num }) => sum + num, 0) > 0).toBe(cards > 0)
  })

  it('takes what the server grants, and turns to the fights after the last card', () => {
    // Leaves six cards on each hero in `heroAll`. `dropCards` has to clear them, or the fifth hero
    // would show them below, as the new run doesn't mention it.
    answer(3500, run(heroes, 6)) // an earlier run
    const scene = open(run(heroes.slice(0, 4), 0, { offers: [heroes[4]] }))
    forget()
    hand.tap(scene.choice_list.cells[0].child('btn_select') as DisplayNode)
    expect(done).toEqual(['wait', `3510 ${heroes[4]}`])
    // A code of zero or less is a refusal; otherwise the code is the id of the hero that joins.
    answer(3510, { code: -4 })
    expect(Data.bountyRoom.bountyHero).toHaveLength(4)
    answer(3510, { code: heroes[4] })
    // The fifth hero has index 4 in the lineup, and `defaultPosition[4]` is 5.
    const hero = scene.lineup_c.child('c_slot_5')?.children[0] as ItemBountyHero
    expect(hero.list.array).toEqual([])

    // Code 1 brings an offer and raises the round. It stood at 5 with four heroes, since
    // `read_3510` leaves it alone, and is now 6.
    answer(3585, { code: 1, heroId: heroes[0], cards: [10105] })
    expect(scene.txt_choice.text).toBe('(1/30)')
    const choose = () => hand.tap(scene.choice_talent_list.cells[0].child('btn_select') as DisplayNode)
    forget()
    choose()
    expect(done).toEqual(['wait', `3586 ${heroes[0]} 10105`])
    answer(3586, { code: 1, heroId: heroes[0], cardId: 10105 })
    expect(Data.bountyRoom.bountyHero[0].bountyTalentArr).toMatchObject([{ value: 10105, position: 1 }])
    // Jumps to the last choice instead of playing them all. Code 2 still adds a round, then starts
    // the fights; nothing may claim the reward here.
    Data.bountyRoom.round = Data.bountyRoom.allRound
    answer(3585, { code: 2 })
    expect([scene.fight_c.visible, scene.choice_c.visible, asked('3570')]).toEqual([true, false, []])
  })
})

describe('a hero of the lineup', () => {
  const carry = (scene: BountyScene) => {
    const hero = scene.lineup_c.child('c_slot_2')?.children[0] as DisplayNode
    // Stage coordinates are needed because the hero and the target slot have different parents.
    // Both points are taken before the press, while the hero still lies in its slot.
    const middle = (node: DisplayNode) => node.toStage({ x: node.width / 2, y: node.height / 2 })
    const [from, to] = [middle(hero), middle(scene.slot_4)]
    forget()
    hand.press(from.x, from.y)
    hand.run(350)
    hand.move(to.x, to.y)
    hand.step()
    hand.release()
  }

  it('changes its place with another, and stays where it is while cards are chosen', () => {
    // One card each makes round 11, still within the choice; six cards each make round 36, when
    // the lineup may be changed.
    carry(open(run(heroes, 1)))
    expect(asked('3540')).toEqual([])
    carry(open(run(heroes, 6)))
    // The second and the fourth hero swap. The request lists the ids of the whole lineup in the
    // order of their places.
    const [a, b, c, d, e] = heroes
    expect(asked('3540')).toEqual([`3540 ${[a, d, c, b, e].join('|')}`])
  })
})

describe('the end of a run', () => {
  // Any code but -1 means that there is no run. The empty `refillTime` is no date, so
  // `readAttempts` starts no countdown.
  const over = { code: 1, guideStep: '', attempts: 0, refillTime: '', extraAttempts: 3 }

  // The fields are the state before the match whose result the scene adds: two losses and a defeat
  // make the third, eleven wins and a victory the twelfth. One video is left unless a row says
  // otherwise.
  it.each<[string, Partial<Replies[3500]>, boolean | undefined, string[]]>([
    ['goes on after two defeats', { losses: 1 }, false, []],
    ['is put off once by a video', { losses: 2 }, false, ['showBountyAlivePanel']],
    ['comes with the third defeat', { losses: 2, videos: 0 }, false, ['3570']],
    ['comes with the last reward', { wins: 11 }, true, ['3570']],
    ['does not come before it', { wins: 10 }, true, []],
  ])('%s', (_, fields, won, expected) => {
    open(run(heroes, 6, fields), won)
    // The end isn't claimed at once after a result, so time has to pass before the check.
    hand.run(1500)
    expect(asked('3570', 'showBountyAlivePanel')).toEqual(expected)
  })

  it('lets no further match begin, while the chest is still changing', () => {
    const scene = open(run(heroes, 6, { wins: 10 }), true)
    forget()
    hand.tap(scene.btn_fight)
    expect(asked('matchPlayer')).toEqual(['matchPlayer'])
    sceneLayer.remove('BountyScene')
    // Here the victory is the last one. The tap falls into the wait before the claim and must
    // start no match. No 3550 goes out, as a run that is over needn't be given up.
    const last = open(run(heroes, 6, { wins: 11 }), true)
    forget()
    hand.run(500)
    hand.tap(last.btn_fight)
    hand.run(1500)
    expect(done).toEqual(['wait', '3570'])
  })

  it('is final: an answer that was on its way when the reward was claimed opens nothing', () => {
    open(run(heroes, 6, { losses: 2, videos: 0 }), false)
    const { awaited } = game.server
    // `isRewardComing` looks for 3570 in this list. While it is there, `read_3500` returns before
    // doing anything, even before `removeWait`.
    awaited.push({ id: 3570, args: [] })
    expect(answer(3500, run(heroes, 6, { losses: 3 }))).toEqual([])
    // after a lost line the claim is made again
    awaited.length = 0
    // Two losses and the defeat made three, so the answer describes the same run and the claim
    // still stands.
    expect(answer(3500, run(heroes, 6, { losses: 3 }))).toEqual(expect.arrayContaining(['3570', 'showBountyScene']))
  })

  it.each(['match', 'banpick'] as const)(
    'opens neither the run nor its start over a match that has begun since: %s',
    scene => {
      Data.temporary.scene = scene
      // The numbers of the run are still read; just the views are held back, since `isInMatch` is
      // checked after `readRun`.
      expect(answer(3500, run(heroes, 6, { wins: 3 }))).not.toContain('showBountyScene')
      expect(Data.bountyRoom.winNumber).toBe(3)
      expect(answer(3500, over)).toEqual(['removeWait'])
    },
  )

  it('brings a reward that a tap on the chest shows for a while', () => {
    const scene = open(run(heroes, 6, { wins: 3 }))
    hand.tap(scene.reward)
    expect([scene.tips.parent, scene.tips_list.array.length]).toEqual([scene.r_c, 4])
    hand.run(2100)
    // `??` turns null into undefined, so either counts as having no parent.
    expect(scene.tips.parent ?? undefined).toBeUndefined()
  })

  it('never comes by itself without a table of rewards', () => {
    // The last reward is found through this table, so without it no number of wins ends the run.
    Data.bountyRoom.rewardArr.clear()
    open(run(heroes, 6, { wins: 12 }), true)
    hand.run(1500)
    expect(asked('3570')).toEqual([])
  })

  it('a video takes the third defeat back; a player who declines claims the reward', () => {
    open(run(heroes, 6, { losses: 3 }))
    const panel = show<BountyAlivePanel>('BountyAlivePanel')
    hand.run(500)
    forget()
    hand.tap(panel.btn_close)
    // Declining also gives up the video that was left, which keeps the panel from being offered
    // again.
    expect([done, Data.bountyRoom.videoTime]).toEqual([['wait', '3570'], 0])
    // A granted 3560 lowers the losses from 3 to 2.
    answer(3560, { code: 1 })
    expect(Data.bountyRoom.loseNumber).toBe(2)
  })

  it('comes at once when the server refuses to take the defeat back', () => {
    open(run(heroes, 6, { losses: 3 }))
    const panel = show<BountyAlivePanel>('BountyAlivePanel')
    // With this set, the tap leads straight to the request.
    Data.user.videoVip = 1
    hand.run(500)
    forget()
    hand.tap(panel.btn_video)
    expect(asked('3560', '3570')).toEqual(['3560 1'])
    // `read_3560` merely raises `UPDATE_BOUNTY_BATTLE` on a refusal; the claim comes from the open
    // scene, which then finds the run over.
    expect(answer(3560, { code: -1 })).toEqual(['removeWait', 'wait', '3570'])
  })

  // `isOwed` in `revive` asks whether the run is over with a video left. Three losses and the
  // default video are owed; two losses are not. `readRun` raises its event after reading these
  // numbers, so the check sees the new ones.
  it.each([
    ['asked for again if the request was lost', { losses: 3 }, ['3560 1']],
    ['not asked for again if the server has done it', { losses: 2, videos: 0 }, []],
  ])('after a lost line the revival of a video is %s', (_, state, expected) => {
    open(run(heroes, 6, { losses: 3 }))
    const panel = show<BountyAlivePanel>('BountyAlivePanel')
    Data.user.videoVip = 1
    hand.run(500)
    hand.tap(panel.btn_video)
    sceneLayer.remove('BountyScene')
    open(run(heroes, 6, state))
    expect(asked('3560', '3570', 'showBountyAlivePanel')).toEqual(expected)
    // Settles the request, so that a later run with three losses offers the panel instead of
    // repeating it.
    answer(3560, { code: 1 })
    // the next run has a video of its own
    sceneLayer.remove('BountyScene')
    open(run(heroes, 6, { losses: 3 }))
    expect(asked('3560', 'showBountyAlivePanel')).toEqual(['showBountyAlivePanel'])
  })

  it('still shows the reward when the line was lost around the claim', () => {
    open(run(heroes, 6, { wins: 7 }))
    // `leaveEnded` shows the reward just when the claim is open and the player is in this scene.
    Object.assign(Data.temporary, { scene: 'bounty' })
    const afterLogin = () => {
      answer(3500, over)
      return done.at(-1)
    }
    claimReward()
    // This first answer also drops the claim. The second finds the panel open and leaves it alone;
    // the third finds neither and goes to the lobby.
    expect(afterLogin()).toBe('showBountyGetReward')
    show('BountyGetReward')
    expect(afterLogin()).toBe('removeWait')
    sceneLayer.remove('BountyGetReward')
    expect(afterLogin()).toBe('showMain')
  })

  // The states are functions because `heroes` is filled in `beforeEach`, after this table is
  // built. `progress` sorts the ids, so a reversed lineup is the same run, while another number of
  // wins or a missing hero makes it different. A run that isn't over is given up before each
  // claim.
  it.each<[what: string, now: () => Replies[3500], expected: string[]]>([
    ['its heroes have changed places', () => run(heroes.toReversed(), 6, { wins: 7 }), ['3550', '3570']],
    ['it has gone on at another device', () => run(heroes, 6, { wins: 8 }), []],
    ['another one was begun there', () => run(heroes.slice(1), 6, { wins: 7 }), []],
  ])('is asked for again after a lost line, unless the run has gone on: %s', (_, now, expected) => {
    open(run(heroes, 6, { wins: 7 }))
    claimReward()
    sceneLayer.remove('BountyScene')
    open(now())
    expect(asked('3550', '3570')).toEqual(expected)
  })

  it('credits what the wins have earned, once it is claimed, and then another run can begin', () => {
    open(run(heroes, 6, { wins: 7, losses: 3, videos: 0 }))
    const { user } = Data
    const before = user.gold
    // A refusal credits nothing and opens nothing.
    answer(3570, { code: -3 })
    expect([user.gold, done]).toEqual([before, ['hideCommonGuidePanel', 'removeWait']])
    answer(3570, { code: 1 })
    const gold = Data.bountyRoom.getRewardByWinNumber(7)?.gold ?? 0
    expect([user.gold - before, done.at(-1)]).toEqual([gold, 'showBountyGetReward'])
    // The claim is settled and the scene isn't the run, so the answer leads to the start panel
    // instead of `leaveEnded`.
    expect(answer(3500, over)).toEqual(['removeWait', 'showBountyStart'])

    const panel = show<BountyGetReward>('BountyGetReward')
    answer(3581, { percent: 69 })
    expect([panel.over_c.visible, panel.txt_cy.text, panel.list.array.length]).toEqual([true, '69%', 4])
  })
})

describe('before a run', () => {
  // An ISO text in UTC, counted from the game's clock, so the result doesn't depend on the zone of
  // the machine.
  const at = (seconds: number) => new Date(clock.wall + seconds * 1000).toISOString()
  const start = (fields: Partial<Replies[3500]>) => {
    // By default no attempt is left, and the refill time passed five seconds ago.
    answer(3500, { code: 1, guideStep: '', attempts: 0, refillTime: at(-5), extraAttempts: 3, ...fields })
    const panel = show<BountyStart>('BountyStart')
    hand.step()
    return panel
  }

  // 125 s are 2 × 60 + 5. Units that are zero are left out, except for the seconds: an hour sharp
  // shows no minutes.
  it.each([
    [3600, '距离下次重置1小时0秒'],
    [125, '距离下次重置2分钟5秒'],
    [59, '距离下次重置59秒'],
  ])('the player waits %i s: %s', (changeTime, text) => {
    // The distant date makes the countdown run; the time left is then set by hand, and the event
    // redraws it without waiting.
    const panel = start({ refillTime: '2999-01-01 00:00:00' })
    Data.bountyRoom.changeTime = changeTime
    eventUtils.event(EventName.TIMER_NUMBER_CHANGE_EVENT)
    expect(panel.txt_cd.text).toBe(text)
  })

  it('the player waits for the moment that the server tells, in whatever time zone he is', () => {
    expect(start({ refillTime: at(125) }).txt_cd.text).toBe('距离下次重置2分钟5秒')
  })

  it('asks anew after a lost line, since an attempt may have been bought or a run begun', () => {
    const panel = start({})
    forget()
    eventUtils.event(EventName.READ_AGAIN)
    expect([panel.parent, done]).toEqual([undefined, ['wait', '3500']])
    // the next line may be lost, too, before the answer comes
    forget()
    // The panel is gone by now, yet the question has to be repeated.
    eventUtils.event(EventName.READ_AGAIN)
    expect(done).toEqual(['wait', '3500'])
    expect(start({ attempts: 1 }).txt_times.text).toBe('1/1')
  })

  // `askForAttempt` remembers the 3 extra attempts at the tap. If the server still tells 3, the
  // attempt is owed; 2 means that it was added.
  it.each([
    ['asked for again if the request was lost', 3, true],
    ['not asked for again if the server has added it', 2, false],
  ])('after a lost line the attempt of a video is %s', (_, extraAttempts, isAsked) => {
    Data.user.videoVip = 1
    hand.tap(start({}).btn_video)
    expect(done).toContain('3582 1')
    // The second round comes after 3582 was answered, when nothing may be asked again in either
    // case.
    for (const expected of [isAsked, false]) {
      forget()
      start({ extraAttempts })
      expect(done.includes('3582 1')).toBe(expected)
      answer(3582, { code: 1 })
    }
  })

  it('offers attempts for a video or money, as long as there are any', () => {
    const panel = start({ refillTime: '2999-01-01 00:00:00', extraAttempts: 0 })
    forget()
    hand.tap(panel.btn_video)
    hand.tap(panel.btn_pay)
    // Without an attempt this tap sends nothing.
    hand.tap(panel.btn_start)
    expect(done).toEqual(['sTips 视频次数不足', 'wait', '3584'])

    // Gold for exactly one purchase on top of 300, so the remainder proves the price was taken
    // once.
    Data.user.gold = 300 + ints(constants.money_addMoneyFightNum_cost)[1]
    Data.bountyRoom.extraAddTime = 2
    answer(3584, { code: 1 })
    hand.step()
    expect([Data.user.gold, panel.txt_times.text, panel.c.visible]).toEqual([300, '1/1', false])
    expect(Data.bountyRoom.extraAddTime).toBe(1)
    forget()
    hand.tap(panel.btn_start)
    expect(done).toEqual(['wait', '3501 0'])
  })

  it('gives the attempt back when the time is over', () => {
    const panel = start({ refillTime: '2999-01-01 00:00:00' })
    Data.bountyRoom.changeTime = 0
    eventUtils.event(EventName.TIMER_NUMBER_CHANGE_EVENT)
    expect([panel.txt_times.text, panel.txt_cd.text, panel.c.visible]).toEqual(['1/1', '', false])
  })

  // An unreadable time also leaves `changeTime` at 0, which would look like a finished countdown.
  // `isRefilled` tells the two apart.
  it('a refill whose time cannot be read gives no attempt', () => {
    const panel = start({ refillTime: 'soon' })
    Data.timerUtils.start()
    hand.run(3000)
    expect([Data.bountyRoom.changeHaveTime, panel.txt_times.text, panel.txt_cd.text]).toEqual([0, '0/1', ''])
  })

  it('an unknown refusal starts no run', () => {
    expect(answer(3501, { code: -1, guideStep: '' })).toEqual(['removeWait', 'sTips 金币不足'])
    forget()
    const unknown = new Uint8Array([255, 255, 255, 247, 0, 0, 0, 0])
    // The reader is called directly with raw bytes. For a code that it doesn't know, `read_3501`
    // relies on `isAtEnd` to stop before `readRun`.
    bounty.read_3501.call(new MsgRead({} as Net).open(unknown))
    expect(done).toEqual(['removeWait'])
  })
})
