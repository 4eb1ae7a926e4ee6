/*
 * Tries single card rows against the game tables and compares the badges that cardBadges gives for
 * them; the last test counts heroes of the lineup instead. The tests share the global Data, so the
 * setup before each test builds the store, tables, user and both player records anew, and a test
 * then changes just the parts it needs. A row travels through badges, which parses it into a card
 * as the game would before trying it.
 */
import { beforeEach, expect, test } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Data } from '../../data/Data'
import { setWords } from '../../data/LanguageUtils'
import type { CardData, CardRow } from '../../data/rows'
import { parseTables } from '../../data/tables'
import { card, cardBuff, player, useTables } from '../cards/fixture'
import { getFitHeroNumber } from '../lineup'
import { cardBadges } from './preview'

const tables = readTables()
const [OWN, ENEMY, HERO] = [100001, 100002, 130101]

beforeEach(() => {
  setWords(cn)
  createStore()
  useTables(tables, { levelStep: 20 }) // a hero is full at 100, and 10 more make a layer of the king's blessing
  // The user's uid must equal that of self_obj, because cardBadges keeps operations by the uid of
  // the player they go to.
  Object.assign(Data.user, { uid: OWN })
  Data.buffData.self_obj = player(OWN)
  Data.buffData.enemy_obj = player(ENEMY)
})

/**
 * The card table is replaced by this one row, and the given cells are spread last so that they win
 * over the defaults.
 */
function badges(row: Partial<CardRow>) {
  const excel_battleCard211114 = [{ ...card({}), cardReq: '', basePoint: '', ...row }]
  parseTables({ ...tables, excel_battleCard211114 })
  return cardBadges(Data.cardDataArr[900001] as CardData)
}

const experience = { cardKeyWord: 1, baseEffect: 2, baseEffectType: 1, baseEffectCount: 20, baseEffectTarget: HERO }

test('an experience card shows what its hero gains, and what is left over', () => {
  const { buffData } = Data
  Object.assign(buffData.self_obj, { expArray: { [HERO]: 95 }, haveBuffCardArray: [cardBuff(5, 0.5)] })
  // The copy is compared at the end, since trying a card must leave both records as they were. The
  // 20 experience are raised by half to 30; from 95, 5 fill the hero and the other 25 make 2 whole
  // layers of 10.
  const before = structuredClone([buffData.self_obj, buffData.enemy_obj])
  expect(badges(experience)).toEqual([
    { type: 7, target: HERO, value: 30 },
    { type: 4, target: String(HERO), attr: '100', value: '2' },
  ])
  expect([buffData.self_obj, buffData.enemy_obj].map(record => ({ ...record }))).toEqual(before)
})

test('energy is one badge, and only own gains show', () => {
  const energy = { typeEn: 1, enPoint: 2, cardKeyWord: 2 }
  // The card gives 2 energy and this buff takes 1, which mergeEnergy joins to one badge of 1.
  Data.buffData.self_obj.advBuffArray = [{ uuid: 'a', buffID: 1, type: 29, value: -1 }]
  expect(badges(energy)).toEqual([{ type: 1, value: 1 }])
  const weaker = { baseEffect: 25, baseEffectCount: '2|1|5_5', baseEffectTarget: 51 }
  expect(badges({ ...weaker, cardKeyWord: 1 })).toEqual([])
  // The same attribute shows with keyword 1 and not with 2, because isOwnGain asks for the
  // experience keyword.
  const stronger = { baseEffect: 4, baseEffectCount: '2|1|5', baseEffectTarget: 51 }
  expect(badges({ ...stronger, cardKeyWord: 1 })).toEqual([{ type: 4, target: '51', attr: '2', value: '5' }])
  expect(badges({ ...stronger, cardKeyWord: 2 })).toEqual([])
})

test('a card that counts its tries shows the same badges again', () => {
  const repeated = { triggerReq: 37, triggerEffect: 1, triggerEffectCount: 3 }
  // Both calls use the same player records, so a count kept from the first try would change the
  // second.
  expect([badges(repeated), badges(repeated)]).toEqual([[{ type: 1, value: 3 }], [{ type: 1, value: 3 }]])
})

test('every card can be tried before the players have been received', () => {
  parseTables(tables)
  // After clearing, toTry has to fill the records from the defaults of CardPlayerVO.
  Data.buffData.clear()
  expect(Data.cardlist.flatMap(id => cardBadges(Data.cardDataArr[id] as CardData))).toEqual([])
})

test('counts the heroes of the lineup that fit an id, race or profession', () => {
  const ids = [110101, 110601, HERO, 120101, 120201]
  // No lineup has been set at this point, so the count is 0 and not an error.
  expect(getFitHeroNumber(51)).toBe(0)
  parseTables(tables)
  Data.fightHero[Data.user.battleIndex] = ids.map((id, position) => ({ id, position }))
  expect([51, '11', HERO].map(id => getFitHeroNumber(id))).toEqual([2, 2, 1])
})
