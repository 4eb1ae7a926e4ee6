import { beforeEach, expect, test, vi } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { keyBy } from '../data/keyed'
import { setWords, Words } from '../data/LanguageUtils'
import type { HeroData, RuneRow } from '../data/rows'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import type { RuneData } from './RuneData'

const MAGE = 110601

const row = (id: number, runeLv: number, runeAdv: number | string, runeBelong = MAGE) =>
  ({ id, runeLv, runeAdv, runeBelong, runeIntroduction: `${id}级`, runeEffect: `${id}0|${id}1` }) as RuneRow

let runes: RuneData

beforeEach(() => {
  setWords(cn)
  createStore()
  runes = Data.runeData
  const others = [31, 32, 33, 34, 35, 36, 37, 38, 39].map(id => row(id, 1, '0', id < 34 ? 110101 : 999))
  runes.excal_data = keyBy(
    [row(11, 1, '0'), ...[12, 13, 14, 15].map(id => row(id, id - 10, `${id - 1}`)), ...others],
    'id',
  )
  Data.heroUtils.heroByID = {
    [MAGE]: { kind: 51, profession: 15 } as HeroData,
    110101: { kind: 51, profession: 17 } as HeroData,
  }
})

test('all levels of a rune are found from any of them', () => {
  expect([runes._getLowRuneId(13), runes._getNextRuneId('15'), runes._getMaxRuneId(12)].map(Number)).toEqual([
    11, 15, 15,
  ])
  expect(runes._getRuneList('13').map(Number)).toEqual([11, 12, 13, 14, 15])
  expect([runes.runeUpLevel(11, 3), runes.runeUpLevel(11, 6), runes.getRuneLevelIndex(12)]).toEqual([13, 11, 1])
  expect([runes.getRuneLevelStar('12'), runes.getRuneLevelStar(12, true)]).toEqual([
    [1, 1, 0, 0, 0],
    [0, 0, 0, 0, 0],
  ])
  expect(runes.getMaxRuneDes(11)).toBe(`${Words.TIPUTILS_FINALEFFECT}15级`)
  expect([runes._getRuneList(777), runes.getMaxRuneDes(777)]).toEqual([[777], ''])
  expect([runes.isRuneByEffect(131), runes.isRuneByEffect('13')]).toEqual([true, false])
})

test.each([
  ['13', 14],
  ['15', undefined],
  ['31', undefined],
])('an offered rune raises the one in use, %s, to %s', (used, next) => {
  const lineup = [
    { id: 1, position: 1 },
    { id: MAGE, position: 2, usedRuneArr: ['31', used] },
  ]
  expect(runes.getUsedRunesCanUplv(lineup, 11)).toBe(next)
})

test('a new rune has a red dot until its hero has been looked at', () => {
  const event = vi.spyOn(eventUtils, 'event')
  runes.newSign(11)
  runes.save(11)
  runes.newSign('11')
  runes.save('11')
  expect([runes.have_list, runes.new_list]).toEqual([[11], [11]])
  expect([runes.getNew(), runes.getNew(MAGE), runes.getNew(110101)]).toEqual([true, true, false])
  runes.deleteNew(MAGE)
  runes.newSign(11)
  expect(runes.getNew()).toBe(false)
  const { UPDATE_ORIGIN, HAVE_NEW_HERO_RUNE } = EventName
  expect(event.mock.calls.map(([name]) => name)).toEqual([UPDATE_ORIGIN, HAVE_NEW_HERO_RUNE, HAVE_NEW_HERO_RUNE])
})

test.each([
  ['all', 0, 0, 0, 10, 4, 10],
  ['collected', 1, 0, 0, 4, 4, 10],
  ['not collected', 2, 0, 0, 6, 4, 10],
  ['of a race', 0, 51, 0, 4, 3, 4],
  ['of a profession', 1, 0, 17, 2, 2, 3],
  ['of both', 0, 51, 15, 1, 1, 1],
  ['of no such race', 0, 52, 0, 0, 0, 0],
])('the collection: %s', (_, collected, race, profession, length, cur, all) => {
  runes.have_list = [11, '31', '32', 39]
  expect(runes.filterRune(collected, race, profession)).toMatchObject({ length, cur, all })
})
