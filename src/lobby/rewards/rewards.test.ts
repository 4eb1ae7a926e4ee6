/*
 * Plays the server and the player against a headless lobby: messages go in through `receive`,
 * presses through `tap`, and both return the panel calls, tips and requests they caused, in order.
 * The expectations compare these logs, then look at the shared `Data` and at the nodes of the open
 * panels. Several tests keep one panel open over many messages, so their steps build on each other
 * and can't be reordered.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { starLevelId } from '../../data/proxy/ranks'
import type { DisplayNode } from '../../engine'
import type { Hand } from '../../engine/headless'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { listen, open, openLobby, tap } from '../fixture'
import type { LeftIcon } from '../main/LeftIcon'
import { readers } from '.'
import type { EverydayMedalPanel } from './EverydayMedalPanel'
import type { InvitePanel } from './InvitePanel'
import type { ItemInvite } from './ItemInvite'
import type { LimitTimeOsPanel } from './LimitTimeOsPanel'
import type { LimitTimePanel } from './LimitTimePanel'
import type { LoginRewardPanel } from './LoginRewardPanel'
import type { MadPrompt } from './MadPrompt'
import type { UsPanel } from './UsPanel'
import type { UsVideoGetPanel } from './UsVideoGetPanel'

let hand: Hand
/**
 * Takes a message number with its fields by name. In the returned log a bare number such as
 * '10001' is a request sent to the server, and the rest are calls with their arguments.
 */
const receive = listen(readers)

beforeEach(() => {
  hand = openLobby()
  Data.timerUtils.start()
  // videos are watched at once
  Data.user.videoVip = 1
})

afterEach(() => {
  // The overseas test turns this on. Left on, it would make `readStates` ignore the states of 7502
  // in later tests.
  config.os = false
})

/**
 * The clock of the headless hand counts in milliseconds.
 */
const seconds = (count: number) => hand.run(count * 1000)

describe('universal tickets', () => {
  // The price is inclusive: 100 tickets are enough to send 7203, while 99 end in a tip and no
  // request.
  it.each([
    [100, ['wait', '7203']],
    [99, ['sTips 万能券不足']],
  ])('buy a card for 100: a player with %i', (us, expected) => {
    Data.user.us = us
    const { btn_card, card_mark } = open<UsPanel>('UsPanel')
    // nobody is asked, so only the price itself buys
    expect(tap(card_mark)).toEqual([])
    expect(tap(btn_card)).toEqual(expected)
    // The balance is unchanged even for the player with 100, because the request itself takes
    // nothing off.
    expect(Data.user.us).toBe(us)
  })

  it('bring cards and runes into the collection; the sync takes their price', () => {
    // `drawn` runs its callback before it sends 10001, so the request comes last in the log,
    // behind the panel.
    expect(receive(7203, { code: 1, cardId: 10105 })).toEqual([
      'removeWait',
      'showNewBlessOrCardPanel 1 10105',
      '10001',
    ])
    expect(receive(7204, { code: 1, runeId: '101011' })).toEqual(['removeWait', 'showNewRunePanel 101011', '10001'])
    // A refusal leaves `drawn` before the callback, so there is no 10001, and the lists below
    // still hold one entry each.
    expect(receive(7203, { code: -2 })).toEqual(['removeWait', 'sTips 卡牌已全部拥有，其余随英雄获得'])
    expect([Data.illUsedArr, Data.runeData.have_list, Data.runeData.new_list]).toEqual([
      [10105],
      ['101011'],
      ['101011'],
    ])
  })

  it('show at once, wherever they come from, and end the reminder of those that can be claimed', () => {
    Object.assign(Data.us, { getNumber: 20, getAllTime: 2 })
    const [icons, panel] = [open<LeftIcon>('LeftIcon'), open<UsPanel>('UsPanel')]
    // The balance as text, then whether the claim button and the lobby icon carry the reminder
    // badge.
    const shown = () => [
      panel.txt_us.text,
      ...[panel.btn_get, icons.btn_us].map(button => !!button.component(Img_Origin)),
    ]
    expect(shown()).toEqual(['0', true, true])
    // '7|100' is currency 7, the tickets, and amount 100. It arrives by `gainCurrency` and not by
    // a ticket message, yet both open views must follow.
    receive(6702, { gain: '7|100' })
    expect(shown()).toEqual(['100', false, false])
    Data.user.us = 0
    // The event makes both views look at the balance again; at 0 tickets the badge is back.
    eventUtils.event(EventName.SYNC_RES)
    expect(shown()).toEqual(['0', true, true])
  })

  it('come for a video, with a pause that goes on while the panel is closed', () => {
    // Two claims of 20 tickets a day, or five of 30 with `gloryRoadVip`, which is set near the
    // end.
    Object.assign(Data.us, { getNumber: 20, getAllTime: 2, vipGetNumber: 30, vipGetAllTime: 5 })
    const panel = open<UsVideoGetPanel>('UsVideoGetPanel')
    // Which of the three buttons is visible: video, purchase, pause.
    const shown = () => [panel.btn_u_video, panel.btn_buy, panel.btn_cd].map(({ visible }) => visible)
    expect(tap(panel.btn_u_video)).toEqual(['removeWait', '2600', '6102', '6701', 'wait', '7200'])
    // The first request is still unanswered, so a second press asks for nothing.
    expect(tap(panel.btn_u_video)).toEqual([])
    expect(receive(7200, { code: 1, tickets: 20 })).toContain('removeUsVideoGetPanel')
    expect([Data.user.us, Data.us.getTime]).toEqual([20, 1])

    sceneLayer.remove(panel)
    // Four seconds pass with no panel open. The reopened one has 10 seconds left, and 11 more
    // carry it past the end of the pause.
    seconds(4)
    open('UsVideoGetPanel')
    expect([shown(), panel.btn_cd.label]).toEqual([[false, false, true], '10秒'])
    seconds(11)
    expect(shown()).toEqual([true, false, false])

    // This second claim reaches the limit of 2, so the panel offers the purchase instead of
    // another pause.
    receive(7200, { code: 1, tickets: 20 })
    expect([shown(), panel.txt_time.text.split('\n').length]).toEqual([[false, true, false], 2])
    expect(tap(panel.btn_buy)).toEqual(['showMallGoodsInfoPanel 0'])
    // The limit rises from 2 to 5, so with 2 claims used a video is on offer again, now for 30
    // tickets.
    Data.user.gloryRoadVip = 1
    eventUtils.event(EventName.UPDATE_US_INFO)
    expect([shown(), panel.txt_get_us.text]).toEqual([[true, false, false], '万能券×30'])
  })
})

describe('gifts of the first seven days', () => {
  // Numbers the rewards from 1. Item and amount are single numbers in a text each, so `readDay`
  // takes the first number of both.
  const days = (...gifts: [itemId: number, amount: number][]) =>
    gifts.map(([itemId, amount], i) => ({ rewardId: i + 1, itemId: String(itemId), amount: String(amount), state: 1 }))

  it('are claimed one by one, each credited and shown once', () => {
    // Sets what the item is worth once its hero is owned: '2|300' becomes the 300 dust checked
    // below.
    Object.assign(Data.prop[104105] ?? {}, { sellPrice: '2|300' })
    receive(2382, { rewards: days([1, 500], [100301, 2], [104105, 1]) })
    const panel = open<LoginRewardPanel>('LoginRewardPanel')
    expect(tap(panel.day2)).toEqual(['wait', '2383 2'])
    // The answer names its reward, and `claimed` looks it up by that id, so day 2 can come before
    // day 1.
    expect(receive(2383, { state: 1, rewardId: 2 })).toEqual(['removeWait', 'showGetProp  100301 2'])
    expect(receive(2383, { state: 1, rewardId: 1 })).toEqual(['removeWait', 'showGetProp  1 500'])
    // Item 104105 brings hero 150601. While the hero is new, its own panel takes the place of
    // `showGetProp`; once `have` is set, the same claim shows the item and credits dust.
    expect(receive(2383, { state: 1, rewardId: 3 })).toEqual(['removeWait', 'showNewHeroPanel 150601'])
    expect(receive(2383, { state: -1, rewardId: 3 })).toEqual(['removeWait', 'sTips 领取失败'])
    Object.assign(Data.heroUtils.heroAll[150601] ?? {}, { have: true })
    expect(receive(2383, { state: 1, rewardId: 3 })[1]).toMatch('showGetProp  104105 1')
    expect([Data.user.gold, Data.bag[100301]?.num, Data.user.dust]).toEqual([500, 2, 300])
    expect(tap(panel.day2)).toEqual([])
    expect([panel.day1, panel.day2, panel.day4].map(({ rece }) => rece.visible)).toEqual([true, true, true])
  })

  it('of older accounts have a list and a request of their own', () => {
    Data.user.anotherLoginTimeStamp = 1
    receive(2380, { rewards: days([1, 500]) })
    expect(tap(open<LoginRewardPanel>('OldLoginRewardPanel').day1)).toEqual(['wait', '2381 1'])
    expect(receive(2381, { state: 1, rewardId: 1 })).toEqual(['removeWait', 'showGetProp  1 500'])
    // State 2 means claimed; `days` delivered the reward with state 1.
    expect([Data.user.gold, Data.oldloginReward[0].state]).toEqual([500, 2])
  })
})

describe('gifts for videos', () => {
  beforeEach(() => {
    // Gifts count from 1 and lead to item ids. `allTime` is the second number of the progress
    // '10/10'.
    Object.assign(Data.limitTimeData, { rewards: { 1: 100601, 2: 100602, 3: 100611 }, allTime: 10 })
  })

  it('are claimed in their order, and show their heroes', () => {
    const panel = open<LimitTimePanel>('LimitTimePanel')
    receive(7502, { today: 0, watched: 10, day1: 1, day2: 1, day3: 0 })
    // Turns each day into the index of its visible sign: 0 not allowed, 1 claimable, 2 claimed,
    // and -1 if none is visible.
    const signs = () =>
      [panel.day1, panel.day2, panel.day3].map(day =>
        ['notAllow', 'btn_get', 'geted'].findIndex(name => day.child(name)?.visible),
      )
    expect([signs(), panel.txt_progress.text]).toEqual([[1, 1, 0], '10/10'])
    // Day 2 is pressed, but the request is for day 1, the earliest gift still unclaimed.
    expect(tap(panel.day2.child('btn_get') as DisplayNode)).toEqual(['wait', '7501 1'])
    expect(receive(7501, { code: 1, day: 1 })).toEqual([
      'removeWait',
      'sTips 领取成功',
      '2349',
      '7502',
      '10001',
      'showNewHerosPanel',
      'removeLimitTimePanel',
    ])
    // the packs of the other edition are ignored
    receive(7503, { pack1: 0, pack2: 0, pack3: 0 })
    // Day 1 shows 2 because 7501 wrote the state locally at index 0. The three zeros of 7503 were
    // not stored.
    expect(signs()).toEqual([2, 1, 0])
    const { des, name } = Data.prop[100602] ?? {}
    tap(panel.day2ea)
    expect([panel.tips.visible, panel.txt_content.text]).toEqual([true, `【${name}】${des}`])
  })

  it('are sold overseas', () => {
    config.os = true
    const panel = open<LimitTimeOsPanel>('LimitTimeOsPanel')
    receive(7503, { pack1: 1, pack2: 0, pack3: 0 })
    // State 1 marks a pack as bought, so its button does nothing.
    expect(tap(panel.type1.child('btn_buy') as DisplayNode)).toEqual([])
    expect(tap(panel.type3.child('btn_buy') as DisplayNode)).toEqual(['wait', '7504 3'])
    // The panel goes before the heroes appear, the reverse of the free gifts.
    expect(receive(7504, { code: 1, pack: 3 })).toEqual([
      'removeWait',
      'sTips 购买成功',
      'removeLimitTimePanel',
      'showNewHerosPanel',
      '10001',
    ])
    // Pack 3 lands at index 2 with the value 1 for bought.
    expect(Data.limitTimeData.getStates).toEqual([1, 0, 1])
  })

  it('count the videos of the day for the medals', () => {
    const panel = open<EverydayMedalPanel>('EverydayMedalPanel')
    // The target is read from the table, so the checks on both sides of it hold for other values
    // too.
    const [{ needRewardNum: needed }] = Data.adv.excal_ad
    const status = { freeLeft: 0, seasonFree: 0, permanentFree: 0, tempEnd: 0 }
    receive(6701, { ...status, watchedToday: needed - 1 })
    expect([panel.txt_progress.text, panel.btn_video.visible]).toEqual([`${needed - 1}/${needed}`, true])
    // Five videos too many still show as the target itself, and the video button gives way.
    receive(6701, { ...status, watchedToday: needed + 5 })
    expect([panel.txt_progress.text, panel.btn_video.visible]).toEqual([`${needed}/${needed}`, false])
    expect(tap(panel.btn_done)).toEqual(['sTips 奖励已发送至您的邮箱'])
  })
})

it('invited players fill the boats one after the other; each boat pays once', () => {
  // Boat 2 pays an item and boat 3 a currency, which covers both forms of reward.
  Object.assign(Data.inviteArr[1], { pid: 100301, num: 2 })
  Object.assign(Data.inviteArr[2], { res: 7, res_num: 250 })
  const panel = open<InvitePanel>('InvitePanel')
  const invited = [1, 2, 3, 4].map(uid => ({ uid, headUrl: '110101' }))
  // State 1 means claimed here, unlike the 2 of the daily gifts, so the first boat starts as paid.
  receive(2351, { invited, rewards: [{ rewardId: 1, state: 1 }] })
  receive(2353, { uid: 5, headUrl: '0' })
  const boats = () => panel.list.cells as ItemInvite[]
  // The index of the visible button: 0 invite, 1 claim, 2 claimed.
  const shown = () =>
    boats().map(({ btn_get, btn_invite, geted }) => [btn_invite, btn_get, geted].findIndex(({ visible }) => visible))
  expect(Data.inviteArr.map(({ invitedArr }) => invitedArr)).toEqual([[1], [2, 3], [4, 5], []])
  expect(shown()).toEqual([2, 1, 0, 0])

  // a free seat invites, too
  const [, , boat] = boats()
  expect([boat.btn_invite, boat.head1, boat.head3].map(tap)).toEqual([['showAppShare'], [], ['showAppShare']])

  expect(tap(boats()[1].btn_get)).toEqual(['wait', '2352 2'])
  // In this answer `state` holds the id of the reward when it is positive and a refusal when it is
  // negative.
  expect(receive(2352, { state: 2 })).toEqual(['removeWait', 'showGetProp  100301 2'])
  expect(receive(2352, { state: -1 })).toEqual(['removeWait', 'sTips 已经领取'])
  // Player 6 takes the last seat of boat 3, which makes its reward due.
  receive(2353, { uid: 6, headUrl: '0' })
  receive(2352, { state: 3 })
  expect([Data.bag[100301]?.num, Data.user.us, shown()]).toEqual([2, 250, [2, 2, 2, 0]])
})

describe('freedom from advertisements', () => {
  it('is explained tier by tier, and closing the panel lets the reward go on once', () => {
    let paid = 0
    Data.user.star_number = 200
    const panel = open<MadPrompt>('MadPrompt', () => paid++)
    expect(panel.txt_des.text).toBe('')
    const status = { freeLeft: 2, watchedToday: 7, seasonFree: 0, permanentFree: 0, tempEnd: 0 }
    receive(6701, status)
    const own = panel.txt_name.text
    expect(panel.txt_des.text).toContain('（今日剩余2次）\n\n\n\n\n● ')
    tap(panel.btn_left)
    expect(panel.txt_name.text).not.toBe(own)
    hand.tap(panel.btn_sure)
    hand.run(100)
    expect([paid, panel.onDisplay]).toEqual([1, false])
    // The same panel object comes back without a callback. It must start from the own tier again,
    // and removing it must not run the first callback a second time.
    open('MadPrompt')
    receive(6701, status)
    expect(panel.txt_name.text).toBe(own)
    sceneLayer.remove(panel)
    expect(paid).toBe(1)
  })

  it('turns from the own tier, also before the server has told how many advertisements are left', () => {
    Data.user.star_number = 200
    const panel = open<MadPrompt>('MadPrompt')
    // One step right and one step left lead back to the own tier, before any 6701 has arrived.
    const names = [panel.btn_right, panel.btn_left].map(arrow => {
      tap(arrow)
      return panel.txt_name.text
    })
    receive(6701, { freeLeft: 2, watchedToday: 7, seasonFree: 0, permanentFree: 0, tempEnd: 0 })
    expect(names[1]).toBe(Data.adv.getVideoDataByLevelID(starLevelId(200))?.advName)
    expect([names[0] !== names[1], panel.txt_name.text]).toEqual([true, names[1]])
  })

  it('is not used up by a question that the login screen takes away', () => {
    let paid = 0
    open<MadPrompt>('MadPrompt', () => paid++)
    Data.temporary.scene = ''
    // Clears all panels at once instead of pressing a button, and the waiting callback must not
    // run.
    sceneLayer.removeAll()
    expect(paid).toBe(0)
  })
})

it('a gain that nobody has asked for is counted with its true amount', () => {
  Data.user.gold = 70
  const seen: unknown[] = []
  eventUtils.on(EventName.UPDATE_GOLD_RES, null, (...args) => seen.push(args))
  receive(6702, { gain: '1|30' })
  // No amount follows the currency, so the reader falls back to 0 and the dust stays at 0.
  receive(6702, { gain: '2' })
  // The one gold event carries the old balance 70 and the new one, 70 + 30 = 100.
  expect([Data.user.gold, Data.user.dust, seen]).toEqual([100, 0, [[70, 100, undefined, true]]])
})
