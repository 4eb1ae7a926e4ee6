/*
 * Checks the glory road in a headless lobby that is opened anew before each test. Tests prepare
 * the user data and the reward table, then tap nodes or feed in server messages, and compare the
 * recorded screens and requests. The record `done` is replaced by `forget`, which `receive` calls
 * by itself before each message, so its result starts with the effects of that message.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { GloryRoadRow } from '../../data/rows'
import { DisplayNode, type List } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../fixture'
import { readers } from '.'
import type { GloryRoadScene } from './GloryRoadScene'
import { GloryRoadTipsScript } from './GloryRoadTipsScript'
import type { GloryRoadVipExplain } from './GloryRoadVipExplain'
import type { ItemGloryRoad } from './ItemGloryRoad'
import { Kind, type RewardState, stateOf } from './steps'

let hand: Hand
const receive = listen(readers)

beforeEach(() => {
  hand = openLobby()
})

const road = () => Data.gloryRoad.gloryRoadRewardList

/** Puts the player on a step, with the cups of this step and of all before it won. */
function reach(step: number) {
  // Steps count from 1 and the table from 0. The info holds the cups won in the level, the cups it
  // needs and its id, in the order in which the scene reads them.
  const row = road()[step - 1]
  Data.user.maxCup = row.totalCup
  Data.gloryRoad.info = [0, row.cupCost, row.id]
}

describe('a reward of the road', () => {
  const row = (values: Partial<GloryRoadRow>) => ({ ...road()[0], cupCost: 100, totalCup: 200, ...values })

  // The player has 300 cups. A row with totalCup 200 and cupCost 100 is just within reach, while
  // 201 is too far. A missing privilege outranks an earlier claim, so that reward shows as locked.
  // A repeating row with state -1 can still be claimed, and counts as claimed once get_time is 1
  // as well.
  it.each<[string, Partial<GloryRoadRow>, level: number, vip: number, plain: RewardState, extra: RewardState]>([
    ['whose level is over', {}, 4, 1, 'claimable', 'claimable'],
    ['without the privilege', {}, 4, 0, 'claimable', 'locked'],
    ['whose level is not over', {}, 3, 1, 'far', 'far'],
    ['that needs more cups', { totalCup: 201 }, 4, 1, 'far', 'far'],
    ['that was claimed', { state: -1, get_time: 1, extra_state: -1, get_extra_time: 1 }, 4, 1, 'claimed', 'claimed'],
    ['that was claimed before the privilege ended', { extra_state: -1 }, 4, 0, 'claimable', 'locked'],
    ['that repeats', { repeat: true, state: -1, extra_state: -1 }, 3, 1, 'claimable', 'claimable'],
    ['that repeats after more cups', { repeat: true, state: -1, get_time: 1 }, 3, 1, 'claimed', 'claimable'],
    ['that does not exist', { pid: undefined }, 4, 1, 'none', 'claimable'],
  ])('%s', (_, values, level, vip, plain, extra) => {
    Object.assign(Data.user, { maxCup: 300, gloryRoadVip: vip })
    Data.gloryRoad.info = [0, 100, level]
    const step = { row: row(values), place: 3, isPeak: false }
    expect([stateOf(step, Kind.PLAIN), stateOf(step, Kind.PRIVILEGE)]).toEqual([plain, extra])
  })
})

describe('the road', () => {
  const open = () => {
    const scene = show<GloryRoadScene>('GloryRoadScene')
    hand.run(100)
    forget()
    return scene
  }
  // The scene lists the steps in reverse, so the last step is cell 0 and step 3 is the third cell
  // from the end.
  const step = (list: List, place: number) => list.cellAt<ItemGloryRoad>(road().length - place) as ItemGloryRoad

  it('opens at the goal, and later where the player has left it', () => {
    reach(9)
    // With steps 1 to 6 taken, step 7 is the goal although the player has reached step 9.
    for (const row of road().slice(0, 6)) row.state = -1
    const { panel } = open()
    // The division finds the cell at the lower edge of the panel. The cell before it in the
    // reversed list is one step higher, and that must be the goal.
    expect(panel.array[Math.floor((panel.scroll.value + panel.height - 1) / 365) - 1].place).toBe(7)
    // the highest step in view is whole
    expect(panel.scroll.value % 365).toBe(31)
    // The scene's own scrolling would leave 0 or a remainder of 31, so finding 100 again proves
    // that the second opening did not scroll.
    panel.scroll.value = 100
    sceneLayer.remove('GloryRoadScene')
    expect(open().panel.scroll.value).toBe(100)
  })

  it('locks the privilege only for a player who lacks it', () => {
    const locks = [0, 1].map(vip => {
      Data.user.gloryRoadVip = vip
      const { sign } = open()
      sceneLayer.remove('GloryRoadScene')
      return sign.visible
    })
    expect(locks).toEqual([true, false])
  })

  it('gives a single reward once', () => {
    reach(4)
    // The answer below carries an item and amount of 0, yet 300 of currency 8 are credited: the
    // reader takes the reward from this row, not from the message.
    Object.assign(road()[2], { pid: 8, num: 300 })
    const { panel } = open()
    hand.tap(step(panel, 3).common_c.btn_get)
    expect(done).toEqual(['wait', '2341 3 1'])
    // The two spaces come from the empty title, which is recorded as the first argument.
    expect(receive(2341, { code: 1, rowId: 3, kind: 1, itemId: 0, amount: 0 })).toEqual([
      'removeWait',
      'showGetProp  8 300',
      '2348',
    ])
    expect(Data.user.glory).toBe(300)
    forget()
    hand.run(20)
    // The claimed reward has lost its button, so the second tap sends nothing.
    hand.tap(step(panel, 3).common_c.btn_get)
    expect(done).toEqual([])
  })

  it('does not claim a reward twice of which only the answer was lost with the line', () => {
    reach(4)
    hand.tap(step(open().panel, 3).common_c.btn_get)
    const claimed = [{ rowId: 3, claims: 1 }]
    const level = { maxCup: 900, levelCups: 0, levelNeed: 100, levelId: 9, price: '3|3000' }
    // The claim was sent but never answered. This sync raises the number of rewards taken, by
    // which the claim stops being owed, so reading again must not repeat it.
    receive(2348, { ...level, claimed, privilegeClaimed: [] })
    forget()
    eventUtils.event(EventName.READ_AGAIN)
    expect(done.filter(what => what.startsWith('2341'))).toEqual([])
  })

  it('is told anew when it is opened, and when the server knows of nothing to claim', () => {
    show('GloryRoadScene')
    expect(done).toEqual(['2348'])
    // An empty list means that the client's road is out of date, hence the extra 2348 before the
    // usual sync.
    expect(receive(2343, { rewards: [] })).toEqual(['removeWait', '2348', '10001'])
  })

  it('is open again when a new season has begun', () => {
    const tell = (...rows: number[]) => {
      const claims = rows.map(rowId => ({ rowId, claims: 1 }))
      const [levelCups, levelNeed, levelId] = [0, 100, 9]
      const told = { maxCup: 900, levelCups, levelNeed, levelId, price: '3|3000' }
      receive(2348, { ...told, claimed: claims, privilegeClaimed: claims })
      // Lists the rows on which both rewards are marked as claimed. Each sync replaces the former
      // claims: row 1 is open again once only row 2 is named.
      return road().flatMap(({ extra_state, id, state }) => (state && extra_state ? [id] : []))
    }
    expect([tell(1, 2), tell(2), tell()]).toEqual([[1, 2], [2], []])
  })

  it('gives glory for a skin that the player has', () => {
    Object.assign(Data.prop[105104] ?? {}, { sellPrice: '8|400' })
    const claim = () => receive(2341, { code: 1, rowId: 5, kind: 2, itemId: 0, amount: 0 })
    expect([claim(), claim()].map(([, shown]) => shown)).toEqual(Array(2).fill('showGetProp  105104 1'))
    // Both answers show the skin, but only one of them pays its price of 400; two conversions
    // would have made 800.
    expect(Data.user.glory).toBe(400)
  })

  it('gives all rewards at once: items with the list that shows them, currencies with the sync', () => {
    reach(8)
    for (const row of road().slice(0, 5)) row.state = -1
    Object.assign(road()[5], { pid: 100301, num: 1, extra_pid: 8, extra_num: 200 })
    Object.assign(road()[6], { pid: 3, num: 200, extra_pid: 100301, extra_num: 1 })
    Data.user.gloryRoadVip = 1
    const requests: unknown[] = []
    const { btn_getAll } = open()
    // The recorder drops objects from its notes, so the list of claims has to be caught here in
    // full.
    game.server.send = (...request: unknown[]) => requests.push(request)
    hand.tap(btn_getAll)
    const claims = [6, 7].flatMap(id => [1, 2].map(type => ({ id, type })))
    // The plain rewards of steps 1 to 5 are taken, but their privileged ones are still open and
    // come first, as the request follows the order of the steps.
    const missed = [1, 2, 3, 4, 5].map(id => ({ id, type: 2 }))
    expect(requests).toEqual([[2343, [...missed, ...claims]]])

    let list: unknown[] = []
    Control.showGetPropList = given => {
      list = given
    }
    const reward = (rowId: number, kind: number) => ({ rowId, kind, converted: 0, toId: 9, toNumber: 9 })
    // Nothing was converted, so the target values of 9 must turn into 0. The last two entries name
    // a step and a kind that do not exist; they are read but add nothing.
    receive(2343, { rewards: [reward(6, 1), reward(6, 2), reward(7, 1), reward(7, 2), reward(99, 1), reward(6, 3)] })
    // Item 100301 comes from steps 6 and 7 and is merged into one entry of 2, which keeps the
    // place of its first appearance.
    expect(list).toMatchObject([
      { id: 100301, number: 2, toId: 0, toNumber: 0 },
      { id: 8, number: 200 },
      { id: 3, number: 200 },
    ])
    expect(Data.bag[100301]).toBeUndefined()
    show('GetPropList', list)
    hand.run(100)
    sceneLayer.remove('GetPropList')
    // Closing the list credits the items only. Glory and dust stay at 0, because currencies arrive
    // with the sync, which this test does not send.
    expect([Data.bag[100301]?.num, Data.user.glory, Data.user.dust]).toEqual([2, 0, 0])

    requests.length = 0
    hand.run(300)
    hand.tap(btn_getAll)
    // The answer named only steps 6 and 7, so the other five can still be claimed.
    expect(requests).toEqual([[2343, missed]])
  })

  it('opens a box of hero pieces at once, and lets stars wait for the lobby', () => {
    Data.temporary.scene = 'gloryRoad'
    const claim = () => receive(2341, { code: 1, rowId: 10, kind: 1, itemId: 0, amount: 0 })
    // The box is used at once by request 2040, and no window for the gain is shown.
    expect(claim()).toEqual(['removeWait', 'wait', '2040 100501', '2348'])
    expect([Data.bag[100501]?.num, Data.temporary.openBoxID]).toEqual([1, 100501])

    Object.assign(road()[9], { pid: 5, num: 50 })
    expect(claim()).toContain('showGetProp  5 50')
    Data.temporary.scene = 'fight'
    receive(2347, { code: 1, stars: 5 })
    // Both gains were held back until now: 50 stars from the road and 5 from the final box make
    // 55.
    Data.delayUtils.pick()
    expect(Data.user.star_number).toBe(55)
  })
})

describe('the privilege', () => {
  const open = () => {
    const panel = show<GloryRoadVipExplain>('GloryRoadVipExplain')
    hand.run(500)
    forget()
    return panel
  }
  // The order is buying with currency, buying with money, and already owned.
  const buttons = ({ btn_invest, btn_open, btn_vip }: GloryRoadVipExplain) =>
    [btn_open, btn_invest, btn_vip].map(({ visible }) => visible)

  // Only code 1 takes the price, 5000 - 3000 = 2000. Code -1 grants the privilege without
  // charging, and -2 changes nothing.
  it.each([
    [1, ['removeWait', 'sTips 开通成功'], 2000, true],
    [-1, ['removeWait', 'sTips 已开通特权'], 5000, true],
    [-2, ['removeWait', 'sTips 勋章不足'], 5000, false],
  ])('is bought for medals: code %i', (code, expected, left, isOwned) => {
    Object.assign(Data.user, { medal: 5000, vipCost: 3000 })
    const panel = open()
    expect(buttons(panel)).toEqual([true, false, false])
    expect(receive(2350, { code })).toEqual(expected)
    expect(Data.user.medal).toBe(left)
    expect(buttons(panel)).toEqual([!isOwned, false, isOwned])
  })

  it('leads to the store only when the player lacks it', () => {
    Data.temporary.investGloryRoadVip = true
    expect(receive(2349, { active: 1 })).toEqual([])
    expect(Data.temporary.investGloryRoadVip).toBe(false)
    Data.temporary.investGloryRoadVip = true
    expect(receive(2349, { active: 0 })).toHaveLength(1)
    // The first answer has used up the wish to buy, so the same answer again leads nowhere.
    expect(receive(2349, { active: 0 })).toEqual([])
  })
})

it('a bubble explains what was tapped until another bubble opens', () => {
  const [first, second] = ['金币', '晶尘'].map((text, i) => {
    const picture = Object.assign(new DisplayNode(), { x: i * 300, width: 200, height: 100 })
    sceneLayer.layerOf('bottom').c.add(picture).attach(GloryRoadTipsScript, { text })
    return picture
  })
  hand.step()
  hand.tap(first)
  expect([first.children.length, second.children.length]).toEqual([1, 0])
  hand.tap(second)
  expect([first.children.length, second.children.length]).toEqual([0, 1])
  // This is longer than the 1500 ms for which a bubble stays, so the second one closes without
  // another tap.
  hand.run(1600)
  expect(second.children).toEqual([])
})
