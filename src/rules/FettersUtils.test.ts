/*
 * Checks bond counts, their display and the kinds of equipment against small hand-made tables laid
 * over the real ones. `beforeAll` fills the shared `Data` once and no hook resets it between the
 * tests, so what one leaves there, such as `isComplete` or the opponent's lineup, is still set in
 * the next. The uids 1 and 2 are the two sides; 3 stands for a stranger.
 */
import { beforeAll, expect, test } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import { readTables } from '../../tools/tables'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { setWords } from '../data/LanguageUtils'
import type { BondRow } from '../data/rows'
import { parseTables } from '../data/tables'
import { EquipUtils } from './EquipUtils'

const [OWN, ENEMY] = [1, 2]
const tables = readTables()
const tier = (needClass: number, buffID: number, nextLevel: number) => ({ buffID, needClass, nextLevel }) as BondRow

beforeAll(() => {
  setWords(cn)
  createStore()
  // Bond 51 has the four thresholds 2, 4, 7 and 10 with the ids 5101 to 5104; 11 and 52 have one
  // each. Bonds 17, 53 and 54 have no row, so the list of bonds cannot show them.
  const excel_heroLvBuff = [
    ...[2, 4, 7, 10].map((level, i) => tier(51, 5101 + i, level)),
    tier(11, 1101, 2),
    tier(52, 5201, 2),
  ]
  const bless = { blessID: 1, fetterShow: '100|1|1' }
  const pact = { demonID: 1, fetterShow: '53|2|1_51|2|1' }
  const equipment = [
    { equipID: 99, equipType: 1, equipBelong: '' },
    { equipID: 100, equipType: 1, equipBelong: '', raceOrDuty: 54, raceOrDutyAddNum: '2' },
    { equipID: 301, equipType: 6, equipBelong: '100|99' },
    { equipID: 302, equipType: 1, equipBelong: '99|100' },
    { equipID: 400, equipType: 2, equipBelong: '' },
    { equipID: 401, equipType: 4, equipBelong: '' },
    { equipID: 402, equipType: 8, equipBelong: '' },
  ]
  parseTables({
    ...tables,
    excel_heroLvBuff,
    excel_adv_bless: [bless, { blessID: 2, fetterShow: '0' }],
    excel_adv_demon: [pact],
    excel_equipment: equipment,
  })
  Object.assign(Data.user, { uid: OWN })
  Object.assign(Data.enemy, { uid: ENEMY })
})

const hero = (id: number, equipArr: number[] = []) => ({ id, position: 1, equipArr })
const LINEUP = [hero(110101, [100, 7]), hero(110601), hero(130101)] // 51 and 17, 51 and 11, 53 and 11

test.each([
  [0, [2, 4, 7], -1, -1],
  [2, [2, 4, 7], 0, 0],
  [3, [2, 4, 7], 0, 0],
  [6, [2, 4, 7], 1, 1],
  [7, [4, 7, 10], 1, 2],
  [9, [4, 7, 10], 1, 2],
  [12, [4, 7, 10], 2, 3],
])('a bond of %i heroes shows the thresholds around the one it has reached', (number, list, listIndex, activeIndex) => {
  // For 7, the index reached among 2, 4, 7, 10 is 2. The window starts one before it and gives 4,
  // 7, 10, with 7 at index 1. For 12 the start is held at 1, so the list index becomes 2.
  expect(Data.fetters.getFettersLevel(51, { 51: number })).toEqual({ number, list, listIndex, activeIndex })
})

test('the list of bonds begins with those in force', () => {
  const { fetters } = Data
  fetters.selfFetters = { 11: 2, 17: 5, 51: 4, 52: 1, 53: -1 }
  const rows = fetters.filterTrue(fetters.usableSelfFetters, false, OWN)
  // 17 drops out for lack of tiers and 53 for its negative count. 52 with 1 hero is below its
  // threshold of 2, so it comes last, with its first tier.
  expect(rows.map(({ data, trigger_data }) => [data.id, trigger_data.number])).toEqual([
    [5102, 4],
    [1101, 2],
    [5201, 1],
  ])
  expect(fetters.filterTrue(fetters.selfFetters, false, 3)).toEqual([])
  fetters.clear()
  // The counts are read from `selfFetters`, now empty, so no row results whatever the deck holds.
  expect(fetters.filterTrue(fetters.usableSelfFetters, false, OWN)).toEqual([])
})

test('a lineup counts its bonds with equipment, blessings and pacts', () => {
  const counts = (bless: number[], pacts: number[]) =>
    Data.fetters.lineupActiveFettersNumber(LINEUP, bless, pacts).map(({ id, number }) => [id, number])
  expect(counts([2], [])).toEqual([
    [51, 2],
    [17, 1],
    [54, 2],
    [11, 2],
    [53, 1],
  ])
  // The pact takes one from 51 and one from 53, which falls to 0 and leaves the list.
  expect(counts([], [1])).toEqual([
    [51, 1],
    [17, 1],
    [54, 2],
    [11, 2],
  ])
  // The blessing raises 51 from 2 to 3 and 17 from 1 to 2, and brings in bonds that the lineup
  // lacks: 12 entries instead of 5.
  expect(counts([1], [])).toHaveLength(12)
  expect(counts([1], []).slice(0, 2)).toEqual([
    [51, 3],
    [17, 2],
  ])
})

test("the opponent's bonds are those of the lineup until they are known", () => {
  Data.fightEnemyHero = LINEUP
  expect(Data.fetters.enemyFetters).toEqual({ 11: 2, 17: 1, 51: 2, 53: 1 })
})

test("what the opponent's equipment, blessings and pacts add is shown once it may be seen", () => {
  const { fetters, buffData, fdUtils } = Data
  buffData.enemy_obj = { hashRaceOrDutyNumExtra_equip: { 51: 2 }, hashRaceOrDutyNumExtra_advBlessDemon: { 51: 1 } }
  fetters.enemyLastRoundFetters = { hashRaceOrDutyNumExtra_equip: { 51: 1 } }
  // Before `isComplete`, the record of the last round counts: 1. Afterwards it is the current one:
  // 2 from equipment and 1 from blessings and pacts.
  expect(fetters.extraFettersNumber(ENEMY, 51)).toEqual({ rod: 51, number: 1 })
  fdUtils.isComplete = true
  expect(fetters.extraFettersNumber(ENEMY, 51)).toEqual({ rod: 51, number: 3 })
  expect(fetters.extraFettersNumber(3, 51)).toBeUndefined()
})

test('a bond knows its heroes, and those of the highest level', () => {
  const { fetters } = Data
  expect(fetters.suitRod(LINEUP, 11)).toEqual([110601, 130101])
  // 110101 has 51 by itself, 7 is no known hero and 120101 was given 52, so one remains.
  expect(fetters.extraActiveHero({ 130101: ['51'], 110101: ['51'], 7: ['51'], 120101: ['52'] }, 51)).toEqual([130101])
  expect(fetters.maxLevelList([1, 2, 3], { 1: 2, 2: 3, 3: 3 })).toEqual([2, 3])
  expect(fetters.maxLevelList([1, 2], {})).toEqual([])
})

test('a preview of bonds outside fights leaves nothing behind', () => {
  const { fetters, buffData, room } = Data
  fetters.setTempExtraRaceOrDuty(LINEUP)
  fetters.setTempActiveFetters(LINEUP)
  fetters.setTempHeroLevelup(LINEUP)
  expect(buffData.self_obj.hashHeroExtraHaveRaceOrDuty).toEqual({ 110101: ['54'] })
  expect([fetters.selfFetters[54], room.selfHeroLevel[130101]]).toEqual([2, 1])
  // The preview writes into the live `selfFetters` and `selfHeroLevel`, so it stays until this
  // call empties them.
  fetters.clearTempData()
  expect([fetters.selfFetters, room.selfHeroLevel, buffData.self_obj]).toEqual([{}, {}, {}])
})

test('kinds of equipment are told apart, and ingredients make an item', () => {
  const { eu } = Data
  expect([eu.compose(99, 100), eu.compose('100', 99), eu.compose(99, 99)]).toEqual([301, 301, 0])
  const kinds = (id: number | string) =>
    [eu.isWear(id), eu.isAdventureEquip(id), eu.isBlessProp(id), eu.isEquipProp(id), eu.isFWYJ(id)].map(Number).join('')
  const ids = [99, 301, 400, 401, 402, 'LHMZ', 'FWYJ', 'prop_uplvRune', 7]
  expect(ids.map(kinds)).toEqual(['10000', '11000', '00100', '00010', '10001', '10000', '10000', '00001', '00000'])
  // The method is passed without its object, which works as long as it reads the names through the
  // class and not through `this`.
  const keys = [EquipUtils.LHMZ_ALIAS, EquipUtils.FWYJ_ALIAS, 99].map(eu.getKeyById)
  expect(keys).toEqual(['LHMZ', 'FWYJ', undefined])
})
