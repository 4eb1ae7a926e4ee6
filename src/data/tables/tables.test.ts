/*
 * Checks what the parser makes of table rows. Most tests hand a few made-up rows to `parse` and
 * then read the outcome from the shared `Data`, so a fresh store is created before each of them.
 * The last test reads the real tables instead, twice in a row.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Data } from '../Data'
import { valuesOf } from '../keyed'
import { setWords } from '../LanguageUtils'
import type { BondRow, CardRow, EquipmentRow, HeroRow, LevelRow } from '../rows'
import { parseTables, type TableFile } from '.'

/** Parses the given tables; all others are empty. */
const parse = (tables: Record<string, object[]>) => {
  // Every table name gets an empty list first; the given tables are spread after that and replace
  // theirs. Rows carry just the columns a test needs, hence the cast.
  const empty = Object.keys(readTables()).map(name => [name, []])
  parseTables({ ...Object.fromEntries(empty), ...tables } as TableFile)
}

beforeEach(() => {
  setWords(cn)
  createStore()
})

describe('cards', () => {
  // The card has the id 1 in each case, so the result is found under that key. The given columns
  // override the blank texts.
  const card = (columns: Partial<CardRow>) => {
    parse({ excel_battleCard211114: [{ cardID: 1, cardReq: '', basePoint: '', ...columns }] })
    return Data.cardDataArr[1]
  }

  // A single value fills only the first x, while "2|3" gives each x its own and y the sum, 5. A
  // value of 0 is filled in like any other. The part in braces moves from `baseDes` to `fightDes`.
  it.each([
    ['获得x点经验', 5, '获得5点经验', ''],
    ['x和x', 5, '5和x', ''],
    ['x和x，共y', '2|3', '2和3，共5', ''],
    ['得x点', 0, '得0点', ''],
    ['得x点{已打出{(t)}次}{(k)}吧', 7, '得7点吧', '{已打出{(t)}次}{(k)}'],
  ])('%s with %s reads %s', (cardReq, basePoint, baseDes, fightDes) => {
    expect(card({ cardReq, basePoint })).toMatchObject({ baseDes, fightDes })
  })

  // The second and third cases differ only in the first count: 2 gives a limit, 0 gives none.
  it.each([
    [3, '0|0|0.3_0.9', 2, 6],
    [1, '2|9', 3, 12],
    [1, '0|9', 3, undefined],
    [3, '1', 2, undefined],
    [2, '1|1', 2, undefined],
  ])('a card of type %s with the counts %s and the step %s takes up to %s energy', (type, count, coe, maxPower) => {
    const columns = { baseEffect: 14, baseEffectType: type, baseEffectCount: count, baseEffectCoe: coe }
    expect(card(columns)?.maxPower).toBe(maxPower)
  })
})

it('gives each hero line a record of its own, and the levels of a bond their order', () => {
  const hero = (heroID: number): Partial<HeroRow> => ({ heroID, heroName: String(heroID) })
  const bond = (buffID: number, nextLevel: number): Partial<BondRow> => ({
    buffID,
    nextLevel,
    needClass: 51,
    effect3: 7,
  })
  parse({
    excel_hero: [hero(110203), hero(110201), hero(110101)],
    excel_heroLvBuff: [bond(1, 4), bond(2, 2)],
  })

  const { heroAll, heroActual, heroByID } = Data.heroUtils
  // 110203 and 110201 belong to one line, which is listed once, under the id of the row that came
  // first.
  expect(heroActual.map(line => line.id)).toEqual([110203, 110101])
  expect(heroAll[110201]).toBe(heroActual[0])
  // The record of the line is another object than that of the hero, so a change to one does not
  // show in the other.
  expect(heroAll[110201]).not.toBe(heroByID[110203])
  // The rows come with level 4 before level 2; the tiers are sorted by level and numbered from 1.
  expect(Data.buff[51]?.map(tier => [tier.level, tier.index])).toEqual([
    [2, 1],
    [4, 2],
  ])
  // Both rows name effect 7, yet its id is listed once.
  expect(Data.fetters.ids.filter(id => id === '7')).toHaveLength(1)
})

// The share is the time before the hit divided by the whole: 30 / (30 + 10) = 0.75. With both at 0
// that would be 0 / 0, so a fixed 0.55 is expected.
it.each([
  [30, 10, 0.75],
  [0, 40, 0],
  [0, 0, 0.55],
])('lets an attack of %d and %d hit after %d of its time', (atk_prev, atk_after, share) => {
  parse({ excel_heroskill: [{ skillID: 1, atk_prev, atk_after }] })
  expect(Data.heroUtils.heroSkill[1]?.preRatio).toBe(share)
})

it('lists items that every player owns first, and the others by priority', () => {
  const item = (itemID: number, type: number, priority: number) => ({ itemID, type, priority })
  parse({
    excel_props: [item(5, 7, 5), item(9, 7, 9), item(3, 8, 1)],
    excel_skin: [{ heroID: 110601, skinID: 1, skinName: '蓝焰炉', cost: '3_2000' }],
    excel_equipment: [{ equipID: 'LHMZ' }, { equipID: 20 }, { equipID: 3 }],
    excel_shop: [{ itemID: 500100, class: 6 }],
  })

  // 107000 is in none of the rows above, so the parser adds it. 9 and 5 follow by falling
  // priority.
  expect(Data.headFrame.map(frame => frame.id)).toEqual([107000, 9, 5])
  expect(Data.tower).toHaveLength(1)
  // The skin with id "0" is added ahead of those in the table. The cost "3_2000" is split into
  // type "3" and cost "2000".
  expect(Data.skinArr[110601]).toEqual([
    { hid: 110601, id: '0', skinName: '', type: '0', cost: '0' },
    { hid: 110601, id: '1', skinName: '蓝焰炉', type: '3', cost: '2000' },
  ])
  // Integer keys of an object come first and in rising order, whatever the order of the rows;
  // names follow as they were added.
  expect(valuesOf<EquipmentRow>(Data.excal_equip).map(row => row.equipID)).toEqual([3, 20, 'LHMZ', 'FWYJ'])
  expect(Data.excal_equip.LHMZ?.price).toBe(40)
  expect(Data.shop.investIds).toEqual(['500100', '500001'])
})

it('splits rewards, prices and times', () => {
  const level = (levelID: number): Partial<LevelRow> => ({ levelID, levelName: `黄铜${levelID}` })
  parse({
    excel_level: [level(3), level(1), level(2)],
    excel_pvpReward220501: [{ idNum: 1, reward1: '0', reward2: '100301|2' }],
    excel_task210925: [{ taskID: 4 }, { taskID: 5, taskExtraReward: '1|200' }],
    excel_season_time: [{ seasonID: 2, seasonReward: 7, seasonStart: '2025.07.01_00:00:00', seasonEnd: '' }],
    excel_adv_buySellConfig: [{ buyCardCost: '15|25', sellCardCost: '', buyRuneCost: 0 }],
  })

  expect(Data.rankStar.star.map(({ id }) => id)).toEqual([1, 2, 3])
  // The privileges keep the order of the table, unlike the sorted ranks, and the digit is gone
  // from their names.
  expect(Data.adv.excal_ad.map(row => [row.levelID, row.advName])).toEqual([
    [3, '黄铜特权'],
    [1, '黄铜特权'],
    [2, '黄铜特权'],
  ])
  const [row] = Data.gloryRoad.gloryRoadRewardList
  // A cell of "0" holds no pair, so its two fields stay undefined.
  expect([row.pid, row.num, row.extra_pid, row.extra_num]).toEqual([undefined, undefined, 100301, 2])
  expect(valuesOf(Data.task.list).map(task => [task.extra_id, task.extra_num])).toEqual([
    [0, 0],
    [1, 200],
  ])
  expect(Data.season.base[2]).toMatchObject({ rewardArr: ['7'], s_time: '2025.07.01 00:00:00' })
  expect(Data.adventureUtils.excal_buyGrowCoeArr).toEqual(['15', '25'])
  // A numeric 0 is still a value and gives a list of one text, whereas an empty cell has none.
  expect(Data.adventureUtils.excal_runeBuyGrowCoeArr).toEqual(['0'])
})

it('reads all tables of the game, and a second time without doubling anything', () => {
  const tables = readTables()
  parseTables(tables)
  // The round trip through JSON takes a copy. Without it the second parse would change both sides
  // of the comparison.
  const first = JSON.parse(JSON.stringify(Data))
  parseTables(tables)

  expect(JSON.parse(JSON.stringify(Data))).toEqual(first)
  expect(Data.cardlist).toHaveLength(tables.excel_battleCard211114.length)
  // The table has five rows for each hero line.
  expect(Data.heroUtils.heroActual).toHaveLength(tables.excel_hero.length / 5)
  for (const { heroCardID } of valuesOf(Data.talentArr)) {
    // A cell may name several cards, joined by "|". A letter or brace left in a text would be a
    // placeholder that was never filled.
    for (const id of String(heroCardID).split('|')) expect(Data.cardDataArr[id]?.baseDes, id).not.toMatch(/[xy{}]/)
  }
})
