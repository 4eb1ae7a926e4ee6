/*
 * Feeds server messages to the readers and checks both what they store and what they do. receive()
 * returns the commands and requests caused by one message, in order, while map() and stage() look
 * into the shared Data. The lobby opens anew before each test; within a test, later messages build
 * on earlier ones.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { listen, openLobby } from '../../lobby/fixture'
import { readers } from '..'

const receive = listen(readers)
const map = () => Data.adventureMapData
const stage = () => Data.adventureMapPointTempData

beforeEach(() => {
  openLobby()
  Data.user.uid = 1234
})

describe('the map', () => {
  // Columns are stages cleared, last stages of the islands whose box is taken, islands listed and
  // next stage. The next is one past the cleared unless a box waits: with 25 cleared and only box
  // 10 taken, 26 becomes 20.
  it.each([
    ['a new player', 0, [], [2, 1], 1],
    ['a player whose first box waits', 10, [], [2, 1], 10],
    ['a player who has taken it', 10, [10], [3, 2, 1], 11],
    ['a player on the third island', 25, [10, 20], [4, 3, 2, 1], 26],
    ['a player who has left a box behind', 25, [10], [4, 3, 2, 1], 20],
  ])('shows %s its islands and the next stage', (_, cleared, boxes, islands, next) => {
    receive(20032, { stage: cleared, type: 1 })
    receive(20036, { stages: boxes, type: 1 })
    expect(
      map()
        .getEasyList()
        .map(({ islandIndex }) => islandIndex),
    ).toEqual(islands)
    expect(map().checkRationalPoint(cleared + 1)).toBe(next)
    expect(map().getHardList()).toHaveLength(2)
  })

  it('is hard only for a player who has chosen so, after the first easy stages', () => {
    map().model = map().HARDMODEL
    // The choice made before this message doesn't take effect afterwards; it has to be made again
    // with five stages cleared.
    receive(20032, { stage: 5, type: 1 })
    expect(map().model).toBe(map().EASYMODEL)
    map().model = map().HARDMODEL
    expect([map().model, map().getType()]).toEqual([map().HARDMODEL, 2])
    receive(20032, { stage: 4, type: 1 })
    expect(map().model).toBe(map().EASYMODEL)
  })

  it('gives the box of an island', () => {
    expect(receive(20035, { code: 1, type: 1, stage: 20 })).toEqual(['removeWait', 'showOpenAni'])
    // Stage 20 is stored as island 20 / 10 = 2.
    expect(map().get_island_reward_geted_record(map().EASYMODEL)).toEqual([2])
    expect(receive(20035, { code: -1 })).toEqual(['removeWait', 'sTips 关卡未满足条件'])
  })
})

describe('a stage', () => {
  const told = { code: 1, stage: 6, type: 1, lineup: '110101|110201|120901', bought: '1|3', boxRate: 2 }

  it('opens with its lineup, and asks about it', () => {
    receive(20032, { stage: 5, type: 1 })
    const asked = ['20037 1 110101|110201|120901', '20026 110101|110201|120901 0 1 6']
    expect(receive(20034, told)).toEqual(['removeWait', 'showAdventureMapPointInfo', ...asked])
    expect(stage()).toMatchObject({
      number: 6,
      buyed: ['1', '3'],
      boxRate: 2,
      crossed: false,
      queryWorldCrossIng: true,
    })
    expect([stage().unrealCrossNumber, map().changeLineupState]).toEqual([1 + 2 + 9, true])
    // A code other than success leaves the query pending, since the reader returns before it
    // stores anything.
    receive(20026, { code: -3 })
    expect(stage().queryWorldCrossIng).toBe(true)
    receive(20026, { code: 1, own: 1, worldFirst: '阿灯', index: 0 })
    expect(stage()).toMatchObject({ self_record: 1, world_record: 1, world_name: '阿灯', queryWorldCrossIng: false })
    stage().reset()
    expect(stage()).toMatchObject({ number: 0, self_record: 0, lineup: [] })
  })

  it('keeps its lineup when the server refuses another hero', () => {
    receive(20034, told)
    stage().replaceHero(110201, 130101)
    // The new hero shows at once, before the server agrees; a refusal restores the lineup last
    // confirmed, and consent confirms the new one and asks for stage 6 again.
    expect(stage().lineup).toEqual(['110101', 130101, '120901'])
    expect(receive(20047, { code: -1 })).toEqual(['removeWait', 'sTips 操作失败'])
    expect(stage().lineup).toEqual(['110101', '110201', '120901'])
    const heroes = [110101, 130101, 120901]
    expect(receive(20047, { code: 1, stage: 6, type: 1, heroes })).toEqual(['removeWait', 'wait', '20034 6 1 1'])
    expect(stage().lineup).toEqual(heroes)
  })

  it('stays closed when the answer to a change comes late, and opens again at a tap', () => {
    receive(20034, told)
    const change = { code: 1, stage: 6, type: 1, heroes: [110101] }
    receive(20047, change)
    expect(receive(20034, told)).toContain('showAdventureMapPointInfo')
    receive(20047, change)
    stage().reset()
    // The panel is closed by now, so the answer to the refresh is crossed off and dropped, and the
    // late change starts no new one. With no refresh left, the next 20034 counts as a tap.
    expect([receive(20034, told), receive(20047, change)]).toEqual([['removeWait'], ['removeWait']])
    expect(receive(20034, told)).toContain('showAdventureMapPointInfo')
  })

  it('gives way to the one that was tapped right after it', () => {
    receive(20034, told)
    const opened = ['removeAdventureMapPointInfo', 'showAdventureMapPointInfo']
    // Stage 6 is still open when 7 arrives, so its panel is removed.
    expect(receive(20034, { ...told, stage: 7 })).toEqual(expect.arrayContaining(opened))
  })

  it('takes no more taps once its run has begun', () => {
    expect(receive(20002, { code: 1 })).toEqual(['removeWait', '20001', 'wait'])
  })

  it.each([
    [-1, ['sTips 万能券不足', 'showUsVideoGetPanel']],
    [-4, []],
    [-6, ['sTips 关卡错误']],
  ])('keeps its lineup when a new one is refused with the code %i', (code, expected) => {
    // -4 has no tip of its own, so only the wait is lifted.
    expect(receive(20040, { code })).toEqual(['removeWait', ...expected])
  })

  it('is protected for a while', () => {
    stage().protectedBase = 1000
    const lineup = { code: 1, type: 1, lineup: '' }
    // A start in the future counts as 0 elapsed, leaving the full 1000; a start of 0 has elapsed
    // far beyond it, leaving 0.
    receive(20037, { ...lineup, start: Date.now() + 5000 })
    expect(stage().protected).toBe(1000)
    receive(20037, { ...lineup, start: 0 })
    expect(stage().protected).toBe(0)
  })

  it('sells helps', () => {
    stage().props = {
      2: { value: 3, price: '1|500', unlockStage: 2 },
      1: { value: 50, price: '1|300', unlockStage: 0 },
    }
    // Integer keys are walked in ascending order, so 1 comes first though 2 is written first.
    const [first, second] = stage().props
    expect(first).toMatchObject({ index: '1', explain: '初始银币+50', skin: 'adventure_map/img_prop1.png' })
    expect(second).toMatchObject({ index: '2', unlock: 2, price: '1|500' })
    expect(receive(20038, { code: 1, prop: 2 })).toEqual(['removeWait', '20054'])
    expect(receive(20038, { code: -6 })).toEqual(['removeWait', 'sTips 金币不足'])
    expect(receive(20039, { code: -7 })).toEqual(['removeWait', 'sTips 未解锁'])
  })
})
