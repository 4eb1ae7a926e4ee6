/*
 * Checks the win boxes from three sides: the panel that offers a box, the slots that server
 * answers fill, and the animation that hands out the contents. Before each test a fresh lobby is
 * opened and the timers started; `put` then writes a slot directly, while `answer` feeds in a
 * server message. The tests move time with `hand.run` and read `done`, the log of requests and
 * screen calls, which `forget` empties so that an assertion sees what came after it.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WinBoxSlot } from '../../data/records/WinBoxData'
import { clock } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { hearServerTime } from '../../framework/utils/times'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { ItemOpenWinBox, WinBoxOpenAni } from './winBoxes/WinBoxOpenAni'
import type { WinBoxPanel } from './winBoxes/WinBoxPanel'

const answer = listen(readers)
const [CARD, RUNE, BLESSING] = [10305, 106011, 71001]
const HOUR = 3600

let hand: Hand
beforeEach(() => {
  hand = openLobby()
  const { timerUtils, winBox } = Data
  timerUtils.start()
  // Prices follow from these settings: 5 for each started interval of 600000 ms, which is ten
  // minutes. A locked box of kind 1 takes three hours, so 18 intervals, and costs 90.
  Object.assign(winBox, {
    boxUnlockAllTime: { 1: 3 * HOUR * 1000 },
    boxUnlockIntervalCost: { 1: 5 },
    boxUnlockMoneyType: 3,
    boxCountIntervalTime: 600_000,
  })
})

/**
 * Puts a box of kind 1 into a slot, unless `state` says otherwise, and restarts the countdowns.
 * The slot object is changed in place, so a panel that is already open sees the change.
 */
const put = (position: number, state: Partial<WinBoxSlot> = {}) => {
  Object.assign(Data.winBox.list[position], { have: true, type: 1 }, state)
  Data.winBox.start()
  return Data.winBox.list[position]
}

describe('the panel of a box', () => {
  const open = (slot?: WinBoxSlot) => show<WinBoxPanel>('WinBoxPanel', slot)
  // While the time is shown this gives name, time and price as one text; for a ready box it gives
  // the visibility of the three buttons instead.
  const state = ({ btn_cost, btn_open, btn_u_video, t_c, txt_needTime, txt_yellow_name }: WinBoxPanel) =>
    t_c.visible
      ? `${txt_yellow_name.text} ${txt_needTime.text} ${btn_cost.child<typeof txt_needTime>('txt_cost')?.text}`
      : [btn_open, btn_u_video, btn_cost].map(({ visible }) => visible)

  it('tells its state, and what opening it at once costs', () => {
    const panel = open(put(0))
    expect(state(panel)).toBe('等待解锁 3小时 90')
    // The first tick leaves 3601 seconds, which touches a seventh interval and costs 35. The next
    // leaves 3600, exactly six intervals, so the price falls to 30.
    put(0, { opened: true, unlockTime: HOUR + 2 })
    hand.run(1000)
    expect(state(panel)).toBe('解锁中 1小时0分钟 35')
    hand.run(1000)
    expect(state(panel)).toBe('解锁中 1小时0分钟 30')
    // Now another box counts down too, so this one is shown as waiting with the full time of its
    // kind, while its price still follows its own 3599 remaining seconds: six intervals, 30.
    put(1, { opened: true, unlockTime: 9 })
    hand.run(1000)
    expect(state(panel)).toBe('等待解锁 3小时 30')
  })

  it('is ready with the last second', () => {
    const panel = open(put(0, { opened: true, unlockTime: 2 }))
    hand.run(1000)
    // One second is left: the minutes read 0, but the interval has been started and costs its full
    // 5.
    expect(state(panel)).toBe('解锁中 0分钟 5')
    hand.run(1000)
    expect(state(panel)).toEqual([true, false, false])
    hand.tap(panel.btn_open)
    expect(done.slice(-2)).toEqual(['wait', '6303 0'])
  })

  it('shows the price without an amount while the settings are missing', () => {
    Data.winBox.boxCountIntervalTime = 0
    // The expected text ends in a space because the price after it is empty.
    expect(state(open(put(0)))).toBe('等待解锁 3小时 ')
  })

  // Three rewards fill one line, a fourth begins a second line, and an unknown kind has no rewards
  // at all. Even then the background has to reach below the buttons.
  it.each([
    [1, ['金币', '晶尘', '符文']],
    [3, ['金币', '晶尘', '卡牌', '符文']],
    [7, []],
  ])('says what may be in a box of kind %i', (type, expected) => {
    const { bg, btn_c, panel } = open(put(0, { type }))
    const cells = panel.children as unknown as (typeof bg & { txt_des: { text: string } })[]
    expect(cells.map(({ txt_des }) => txt_des.text)).toEqual(expected)
    // the last one stands alone in the middle of its line
    if (type === 3) expect([cells[3].x + cells[3].width / 2, cells[3].y > cells[2].y]).toEqual([panel.width / 2, true])
    expect(bg.height).toBeGreaterThan(btn_c.y)
  })

  it('opens a box for a video or a currency, and throws it away only after a question', () => {
    Data.user.videoVip = 1
    const panel = open(put(2))
    forget()
    hand.tap(panel.btn_u_video)
    // The last entry carries the way of opening, 1, and then the position of the box, 2.
    expect(done).toEqual(['removeWait', '2600', '6102', '6701', 'wait', '6304 1 2'])
    forget()
    hand.tap(panel.btn_cost)
    expect(done).toEqual(['wait', '6306 2'])
    forget()
    let answer: unknown
    // The question is replaced by a catcher that keeps its confirming callback. This way the test
    // can show that nothing is sent by the press itself, and that 6305 goes out once the callback
    // runs.
    Object.assign(Control, { tips: (_: string, sure: unknown) => (answer = sure) })
    hand.tap(panel.btn_delete)
    expect(done).toEqual([])
    ;(answer as () => void)()
    expect(done).toEqual(['wait', '6305 2'])
    Reflect.deleteProperty(Control, 'tips')
    // The panel is removed and opened again so that it draws the count of zero. A press on the
    // greyed button then sends nothing.
    Data.winBox.videoTime = 0
    sceneLayer.remove('WinBoxPanel')
    open(put(2))
    forget()
    hand.tap(panel.btn_u_video)
    expect([done, panel.txt_video_time.text]).toEqual([[], '今日剩余0次'])
  })

  // The slot is caught when the video button is pressed. Reading it from the panel at the time of
  // the repeat would name box 1, the one looked at last, rather than box 2.
  it('asks after a lost line for the box of the video, although another one was looked at since', () => {
    Data.user.videoVip = 1
    hand.tap(open(put(2)).btn_u_video)
    sceneLayer.remove('WinBoxPanel')
    open(put(1))
    forget()
    eventUtils.event(EventName.READ_AGAIN)
    expect(done).toEqual(['wait', '6304 1 2'])
  })
})

describe('the slots', () => {
  // A moment in milliseconds on the phone's clock, the given number of seconds from now.
  const end = (seconds: number) => clock.wall + seconds * 1000

  // Plays the server's list of boxes: the index of an end becomes the position of its box.
  const tell = (...ends: number[]) =>
    answer(6301, { boxes: ends.map((unlockEnd, position) => ({ unlockEnd, position, type: 1 })), videoLeft: 3 })
  // A slot reads `true` when its box is ready and otherwise the seconds left, so 0 stands for an
  // empty slot as well as for a box whose countdown has not begun.
  const state = () => Data.winBox.list.map(({ unlockCom, unlockTime }) => unlockCom || unlockTime)

  // The ends are functions because this table is built while the tests are collected, before
  // `beforeEach` has opened a lobby; `end` must read the clock inside the running test.
  it.each([
    ['was open already', () => 0],
    ['opens at this moment', () => end(0)],
  ])('a box that %s leaves the clocks of the others running', (_, open) => {
    tell(open(), end(600))
    expect(state()).toEqual([true, 600, 0, 0])
  })

  it('boxes that end together are ready on every screen, and the server is asked once which one is the next', () => {
    Data.login.reach('signedIn')
    tell(end(2), end(2), end(600))
    forget()
    hand.run(2000)
    // The third box still reads 0 although its end lies further ahead. Two boxes finishing in the
    // same tick lead to one 6301, not two.
    expect([state(), done]).toEqual([[true, true, 0, 0], ['6301']])
    // other countdowns go on
    Data.timerUtils.pushValue({ left: 60 }, 'left')
    // Another countdown keeps the timer ticking, which must not make the finished boxes send the
    // request again.
    hand.run(2000)
    expect(done).toEqual(['6301'])
    // nobody is asked for a player who is signed out
    Data.login.reach('connecting')
    tell(end(2))
    forget()
    hand.run(2000)
    // The box still becomes ready without a signed-in player; just the request is left out.
    expect([state()[0], done]).toEqual([true, []])
  })

  it('a box opens by the server’s time, whatever the phone’s clock says', () => {
    const ahead = (seconds: number) => hearServerTime(end(seconds))
    // The server is an hour ahead, so a box that ends in 59 minutes by the phone's clock ended a
    // minute ago by the server's.
    ahead(HOUR)
    tell(end(HOUR - 60))
    expect(state()).toEqual([true, 0, 0, 0])
    // an answer that was read late, after a sleep, tells an old time
    ahead(-HOUR)
    // The late reading is ignored: with the server still an hour ahead, an end 61 minutes away by
    // the phone's clock leaves 60 seconds.
    tell(end(HOUR + 60))
    expect(state()).toEqual([60, 0, 0, 0])
    // the phone’s clock was set right
    for (let i = 0; i < 5; i++) ahead(0)
    // After five readings that agree with the phone the lead of an hour is given up, and the same
    // clock leaves the full 3600 seconds.
    tell(end(HOUR))
    expect(state()).toEqual([HOUR, 0, 0, 0])
  })

  it('the panel of a box that waited tells when its turn has come', () => {
    tell(end(600), end(1200))
    const panel = show<WinBoxPanel>('WinBoxPanel', Data.winBox.list[1])
    expect(panel.txt_yellow_name.text).toBe('等待解锁')
    // The first box is finished by this answer, so the second one's turn comes and the open panel
    // changes its text without being shown anew.
    tell(end(0), end(600))
    expect(panel.txt_yellow_name.text).toBe('解锁中')
  })

  it('a box begins to unlock', () => {
    expect(answer(6302, { code: 1, position: 1, unlockEnd: end(90) })).toEqual(['removeWait', 'hideWinBoxPanel'])
    expect(Data.winBox.list[1]).toMatchObject({ have: true, opened: true, unlockTime: 90, unlockCom: false })
    expect(answer(6302, { code: -4 })).toEqual(['removeWait', 'sTips 已存在正在解锁的宝箱'])
  })

  // The same code means different things in different messages: -3 tells of used-up videos after
  // 6304 and of missing medals after 6306. Whatever the tip, the list is requested again with
  // 6301.
  it.each([
    [6303, -1, ['sTips 没有该宝箱', 'hideWinBoxPanel']],
    [6303, -2, ['sTips 宝箱正在解锁中']],
    [6304, -3, ['sTips 视频次数已用尽']],
    [6306, -3, ['sTips 勋章不足']],
    [6306, -1, []],
  ] as const)('%i is refused with %i, and the boxes are read anew', (id, code, tips) => {
    expect(answer(id, { code })).toEqual(['removeWait', ...tips, '6301'])
  })

  it('what was unlocked early is opened at once', () => {
    Data.user.medal = 100
    expect(answer(6304, { code: 1, position: 2 })).toEqual(['removeWait', 'wait', '6303 2'])
    // The price named in the answer comes off the medals: 100 - 35 leaves 65.
    expect(answer(6306, { code: 1, position: 1, paid: 35 })).toEqual(['removeWait', 'wait', '6303 1'])
    expect([Data.winBox.videoTime, Data.user.medal]).toEqual([9, 65])
  })

  it('what was in a box is sorted by how it is shown', () => {
    put(1, { type: 4, unlockCom: true })
    const reward = (reward: string, conversion = '') => ({ reward, conversion })
    // Texts have the form `id|amount`. Gold goes to `res`, the entry with id 7 stays among the
    // cards, and a text that does not fit the form is dropped.
    const rewards = ['1|500', `${CARD}|1`, '7|2', `${BLESSING}|1`, 'nothing'].map(text => reward(text))
    rewards.push(reward(`${RUNE}|1`, '2|60'))
    expect(answer(6303, { code: 1, position: 1, rewards })).toEqual(['removeWait', '6301', 'showOpenWinBoxAni'])
    const { card, res, type } = Data.winBox.openResult
    // The kind is still known in the result although the slot has been emptied.
    expect([type, Data.winBox.list[1].have]).toEqual([4, false])
    expect(res).toEqual([{ id: 1, num: 500 }])
    expect(card.map(({ id }) => id)).toEqual([CARD, 7, BLESSING, RUNE])
    expect(card[3]).toEqual({ id: RUNE, num: 1, c_id: 2, c_num: 60 })
    // With a box already counting down, opening another one does not request the list again.
    put(2, { unlockTime: 5 })
    expect(answer(6303, { code: 1, position: 1, rewards: [] })).toEqual(['removeWait', 'showOpenWinBoxAni'])
  })
})

describe('the opening of a box', () => {
  // Milliseconds after which the opening animation has ended and the contents are shown.
  const OPENING = 1600
  const content = {
    card: [
      { id: CARD, num: 1 },
      { id: CARD + 1, num: 1, c_id: 2, c_num: 60 },
      { id: RUNE, num: 1 },
      { id: 7, num: 2 },
    ],
    res: [{ id: 1, num: 500 }],
  }
  const wealth = () => [Data.user.gold, Data.user.dust, Data.user.us]
  const open = (result = content) => {
    // Known starting amounts make the sums checkable. The content is cloned so that no test can
    // change what the next one gets.
    Object.assign(Data.user, { gold: 100, dust: 10, us: 1 })
    put(0, { unlockCom: true })
    Object.assign(Data.winBox.openResult, { position: 0, type: 1 }, structuredClone(result))
    return show<WinBoxOpenAni>('WinBoxOpenAni')
  }

  it('gives everything once, and empties the slot', () => {
    const panel = open()
    // This press comes while the lid is still closed and must give nothing, which the unchanged
    // wealth further down proves.
    hand.tap(panel.btn_sure)
    hand.run(OPENING)
    const cells = panel.cardList.cells as ItemOpenWinBox[]
    const plates = cells.flatMap(({ res_c }) => [
      res_c.toStage({ x: 0, y: 0 }).x,
      res_c.toStage({ x: res_c.width, y: 0 }).x,
    ])
    // The list holds the left and right edge of each plate in order from left to right; if it is
    // already sorted, no plate reaches into the next.
    expect(plates, 'plates lie on each other').toEqual(plates.toSorted((a, b) => a - b))
    expect([plates[0] >= 0, (plates.at(-1) as number) <= 1080]).toEqual([true, true])
    // A new card has the mark, a converted one its plate, and the others show their amount.
    expect(cells.map(({ newImg, res_c, txt_des }) => [newImg.visible, res_c.visible, txt_des.text])).toEqual([
      [true, false, ''],
      [false, true, ''],
      [false, false, '×1'],
      [false, false, '×2'],
    ])
    expect([wealth(), Data.illUsedArr]).toEqual([[100, 10, 1], []])
    const gains: string[] = []
    eventUtils.on(EventName.UPDATE_GOLD_RES, gains, (...gain) => gains.push(gain.slice(0, 2).join()))
    // Two presses must lead to a single gain, from 100 to 600 gold.
    hand.tap(panel.btn_sure)
    hand.tap(panel.btn_sure)
    hand.run(400)
    expect([panel.parent, Data.winBox.list[0].have, gains]).toEqual([undefined, false, ['100,600']])
    // Gold grows by 500, dust by the 60 from the converted card, and `us` by 2. The converted card
    // itself is not added to the owned ones.
    expect([wealth(), Data.illUsedArr, Data.runeData.have_list]).toEqual([[600, 70, 3], [CARD], [RUNE]])
  })

  it('gives everything even if it is interrupted', () => {
    open()
    hand.run(200)
    // Removal in the middle of the animation goes through `onDisable`, which gives what was not
    // yet taken.
    sceneLayer.removeAll()
    expect([wealth(), Data.illUsedArr]).toEqual([[600, 70, 3], [CARD]])
  })

  it('puts a lone row into the middle', () => {
    const both = open()
    hand.run(OPENING)
    const { cardList, resList } = both
    const cards = cardList.bounds()
    // `bounds` is used for the cards because their list may be drawn smaller than its own height.
    expect(resList.y - cards.y - cards.height).toBe(185)
    sceneLayer.removeAll()
    const { resList: alone, btn_sure, title } = open({ card: [], res: content.res })
    hand.run(OPENING)
    expect(alone.y).toBeGreaterThan(title.y + title.height)
    expect(alone.y + alone.height).toBeLessThan(btn_sure.bounds().y)
  })
})
