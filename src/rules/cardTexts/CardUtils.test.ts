/*
 * Checks the costs, texts and buff descriptions of cards through the `CardUtils` object of a fresh
 * store. A test deals one card into otherwise real tables, sets the room, record or counter fields
 * that the code under test reads, and compares the result. State lives in the global `Data`, so
 * the store is rebuilt before each test, while several deals within one test share it.
 */
import { beforeEach, expect, test } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import heroes from '../../../assets/tables/excel_hero.json'
import cardExplain from '../../../assets/texts/cardExplain.json'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Data } from '../../data/Data'
import { setWords } from '../../data/LanguageUtils'
import type { CardRow } from '../../data/rows'
import { parseTables } from '../../data/tables'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ShownBuff } from '../cardRoom/shownBuffs'
import { card, cardBuff } from '../cards/fixture'
import type { CardUtils } from './CardUtils'

const tables = readTables()
const CARD = 900001

/** Puts a card into the game's tables. */
function deal(row: Partial<CardRow>, live: Partial<CardUtils> = {}) {
  // `row` is spread last, so a test can override these defaults as well as the fixture's fields.
  const texts = { cardReq: '', basePoint: '', cardIcon: 'energy' }
  parseTables({ ...tables, excel_battleCard211114: [{ ...card({}), ...texts, ...row }] })
  // Assigns only the named counters; a later deal without `live` clears none of them itself.
  Object.assign(Data.cardUtils, live)
  return Data.cardUtils
}

const half = (
  baseEffect: number,
  baseEffectType: number,
  baseEffectCount: number | string,
  coe = 1,
  target: number | string = 0,
) => ({
  baseEffect,
  baseEffectType,
  baseEffectCount,
  baseEffectCoe: coe,
  baseEffectTarget: target,
})

// The words must be Chinese because the expected labels below are.
beforeEach(() => {
  setWords(cn)
  createStore()
  Data.room.selfTowerHp = { 1: 10, 2: 10, 3: 20 }
})

// `usePower` takes the smaller of the player's energy and the card's `maxPower`. An energy of 9 is
// cut to 6, while 4 and 0 stay as they are.
test('a card that takes all energy shows how much of it still counts', () => {
  const utils = deal(half(14, 1, '10|30', 2))
  const costs = [4, 9, 0].map(energy => {
    Data.room.curPower = energy
    return utils.usePower(CARD)
  })
  expect(costs).toEqual([4, 6, 0])
})

test("other cards cost what the rules work out from the player's record", () => {
  // The cost is read from `self_obj`, the record that the fight shows; a buff in `self_temp_obj`
  // alone would not count.
  Data.buffData.self_obj = { haveBuffCardArray: [cardBuff(4, 2)] }
  expect(deal({}).usePower(CARD)).toBe(5)
  expect(deal({ triggerEffect: 14 }).usePower(CARD)).toBe(0)
})

// Each row gives the base half, the live counters and the expected value. In round 3, 20 per round
// makes 60 and 0.1 attack speed makes 30%. The capped gain shows 15 although 9 energy was gained,
// and the last two rows expect an empty value.
test.each<[string, object, Partial<CardUtils>, string]>([
  ['per round', half(26, 1, 20), { extraAttr: 0.5 }, '(60)'],
  ['per round, doubled', half(26, 1, 20), { extraAttr: 1 }, '(120)'],
  ['per round, attack speed', half(26, 3, '4|1|0.1'), {}, '(30%)'],
  ['per card dealt', half(27, 2, 3, 2), { maxSubTime: 5 }, '(6)'],
  ['per energy', half(29, 1, '10|25', 2), { power: 7 }, '(20)'],
  ['per energy gained', half(30, 3, '2|1|5_15', 1), { getPowerNumber: 9 }, '(15)'],
  ['per energy spent', half(31, 3, '11|2|0.3_0.9'), { usePowerNumber: 9 }, '(90%)'],
  ['per tower', half(32, 1, 5), {}, '(15)'],
  ['per lost tower', half(33, 1, 5), {}, '(0)'],
  ['all energy', half(14, 2, '10|25', 2), { power: 7 }, ''],
  ['a fixed amount', half(2, 1, 20), {}, ''],
])('a card text counts: %s', (_, row, live, value) => {
  Data.room.round = 3
  const utils = deal(row, live)
  // The flat and the percent placeholder of the base half get the same value, as a text uses
  // whichever suits it; the trigger half stays empty.
  expect(utils.extraDes(CARD)).toEqual([
    { old: '{(k)}', new: value },
    { old: '{(k%)}', new: value },
    { old: '{(t)}', new: '' },
    { old: '{(t%)}', new: '' },
  ])
})

// With a bonus of 0.1, 2 and 3 become 2.2 and 3.3, and the sum follows as 5.5. Keyword 3 doesn't
// match the waiting key 4, so numbers and marks stay unchanged. Without base points the letters
// remain and the sum is 0.
test('a waiting buff raises the numbers of cards with its keyword and marks their names', () => {
  const live = { extraAttr: 0.1, extraAttrKey: '4', extraTime: 2, extraTimeKey: '4' }
  const row = { cardReq: 'x+x=y', basePoint: '2|3' }
  expect(deal(row).useDes(CARD)).toBe('2+3=5')
  expect(deal(row, live).useDes(CARD)).toBe('2.2+3.3=5.5')
  expect(Data.cardUtils.useTime(CARD)).toBe('**')
  expect(deal({ ...row, cardKeyWord: 3 }).useDes(CARD)).toBe('2+3=5')
  expect(Data.cardUtils.useTime(CARD)).toBe('')
  expect(deal({ cardReq: 'x+x=y' }).useDes(CARD)).toBe('x+x=0')
})

test('a card text shows the counters of a fight', () => {
  // Counters come from the received record, not from `self_obj`. A missing field counts as 0, and
  // a hero listed three times counts three times.
  Data.buffData.self_temp_obj = {
    energy_add: 4,
    curRoundInitAddCardNum: 5,
    hashKeyNum_curRound_playCard: { 4: 2 },
    hashCurRoundUplvHeroIDArray: [1, 1, 1],
  }
  expect(deal({ cardReq: 'a{s1 s2 s3 s4 s5}' }).useFightDes(CARD)).toBe('{4 5 0 2 3}')
})

// A list is matched by placeholder, whereas a lone value takes the first one found and keeps its
// percent sign. No value leaves an empty marked run, and a text without placeholders gets the
// value at its end.
test('values go into their placeholders, a single one into the first', () => {
  const { replaceAppoint } = deal({})
  expect(replaceAppoint('a{(k)}b{(t)}', [{ old: '{(t)}', new: '(3)' }])).toBe('a{(k)}b@(3)@')
  expect(replaceAppoint('a{(t%)}b', 5)).toBe('a@5%@b')
  expect(replaceAppoint('a{(k)}{(t)}')).toBe('a@@{(t)}')
  expect(replaceAppoint('a', 5)).toBe('a5')
})

test.each([
  ['ab', 'ab/P'],
  ['ab@cd@ef', 'ab/P cd/B ef/P'],
  ['ab@@', 'ab/P /B'],
  ['@a@@b@', '/P a/B /P b/B'],
  ['a{b}c@d@e', 'a/P b/R c/P d/B e/P'],
  ['a@b@c{d}e', 'a/P b/B c/P d/R e/P'],
  ['@A@{B}@C@', '/P A/B {B}/P C/B'],
  ['a{b}c@d@e{f}g', 'a/P b/R c@d@e/P f/R g/P'],
  ['a$b<b>', 'a/brb<b>/P'],
  ['a@b', 'a/P b/B'],
  ['a}b{c', 'a}b/P c/R'],
])('the text %s is cut into styled runs', (text, runs) => {
  const { text: texts, textAttr } = deal({}).change(text)
  // `bold` has three states: undefined for plain text (P), true for text between @ marks (B),
  // false for text in braces (R).
  const kind = (bold?: boolean) => (bold === undefined ? 'P' : bold ? 'B' : 'R')
  expect(texts.map((run, index) => `${run}/${kind(textAttr[index].bold)}`).join(' ')).toBe(runs)
})

// 能量 occurs twice but is explained once, at its first place.
test('the keywords of a text are explained in its order', () => {
  const utils = deal({}, { desExplainArr: cardExplain.group })
  const explained = utils.change('获得@能量@，获得@经验@和@能量@').specialDesArr
  expect(explained.map(({ keyWords }) => keyWords)).toEqual(['@能量@', '@经验@'])
  expect(utils.deleteChar('@a@$b')).toBe('ab')
})

/**
 * Taken from the real table, so the expected name follows the data.
 */
const [HERO] = heroes

// Only the first "next round" turns into the current one under code 14. A buff without `belong`
// falls back to the trigger half. In a hero key, the final 1 or 0 decides between plus and minus.
test.each<[string, number, Partial<ShownBuff>, object]>([
  ['with the text of its card', 5, { belong: 'base' }, { icon: 'star', des: '下回合，下回合' }],
  ['whose next round has come', 14, { belong: 'base' }, { icon: 'star', des: '当前回合，下回合' }],
  ['that names no half of its card', 17, {}, { icon: 'moon', des: 'trigger' }],
  ['fewer cards', 9, { value: -1 }, { icon: 'energy', des: '下回合补牌次数-1' }],
  ['more cards', 12, { value: 2 }, { icon: 'energy', des: '本局初始补牌数+2' }],
  ['a race', 10, { key: '51^2|1^1', value: 30 }, { icon: 'energy', des: '己方元素族，攻击力+30' }],
  [
    'a hero weakened',
    10,
    { key: `${HERO.heroID}^2|1^0`, value: 20 },
    { icon: 'energy', des: `${HERO.heroName}，攻击力-20` },
  ],
  ['always percent', 10, { key: '51^11|1^1', value: 0.05 }, { icon: 'energy', des: '己方元素族，暴击率+5%' }],
  ['never shown', 20, {}, { icon: '', des: '' }],
  ['an unknown card', 5, { cardID: 1 }, { icon: '', des: '' }],
])('a buff in its column: %s', (_, code, fields, shown) => {
  const texts = {
    baseBuffIcon: 'star',
    baseBuffDes: '下回合，下回合',
    triggerBuffIcon: 'moon',
    triggerBuffDes: 'trigger',
  }
  const utils = deal(texts)
  const type = utils.getName(code)
  // `fields` comes last so that a row can replace even the card's id.
  expect(utils.getBuffDes({ ...cardBuff(code, 1), cardID: CARD, type, ...fields })).toEqual(shown)
})

test('a text floats up over a hero whose attribute has changed', () => {
  const { getGrowLabel } = deal({})
  expect([getGrowLabel('4|1|0.1'), getGrowLabel('2|1|30', 0)]).toEqual(['攻速+10%', '攻击力-30'])
})

test('changes to the next card are read from the shown buffs', () => {
  const utils = deal({})
  const heard: unknown[] = []
  for (const event of ['PLAYER_ATTR_CHANGE', 'PLAYER_TIME_CHANGE', 'CARD_POWER_CHANGE'] as const) {
    eventUtils.on(EventName[event], heard, (...args: unknown[]) => heard.push([event, ...args]))
  }
  const recount = (...buffs: [type: number, value: number, key: number][]) => {
    // Emptied in place, because the listeners hold this very array. `recount` also returns it, so
    // a result must be checked before the next call.
    heard.length = 0
    // Shown buffs carry the name of their type, and `recountDB` finds them by that name.
    Data.room.selfBuffArr = buffs.map(([type, value, key]) => ({
      ...cardBuff(type, value, { key }),
      type: utils.getName(type),
    }))
    utils.recountDB()
    return heard
  }
  // Of two buffs with type 5 the first wins, so the strength is 0.5 and not 1.
  expect(recount([5, 0.5, 1], [5, 1, 2], [7, 2, 3], [4, -1, 4])).toEqual([
    ['PLAYER_ATTR_CHANGE', 0.5],
    ['PLAYER_TIME_CHANGE', 2, 3],
    ['CARD_POWER_CHANGE', -1, 4],
  ])
  // Type 6 is looked up before type 7, so it wins even when listed later.
  expect(recount([7, 2, 3], [6, 1, 4])).toEqual([['PLAYER_TIME_CHANGE', 1, 4]])
  // An attribute buff goes to the heroes and raises no event, yet the values left by the earlier
  // recounts return to 0.
  expect(recount([10, 2, 3])).toEqual([])
  expect(Data.room.selfHeroAddAttr).toHaveLength(1)
  expect(utils).toMatchObject({ extraAttr: 0, extraTime: 0, extraTimeKey: 0, extraPower: 0 })
})
