/*
 * Plays one card at a time through the effect calculation and compares the resulting operations,
 * in order, with a list. `does` builds the card and the player, flattens the operations and drops
 * the ones that say nothing about the effect under test. A large table covers the single effects;
 * the tests after it cover unknown codes, robots, a limit shared by two effects and a missing
 * setting. They share one silenced console spy, which has to be cleared before its calls are
 * counted.
 */
import { expect, test, vi } from 'vitest'
import { readTables } from '../../../tools/tables'
import { type CardPlayerVO, type CardRow, crCalOutCardEffect, crOutSideConfig, type PlayOptions } from '.'
import { advBuff, card, cardBuff, play, player, seen, useTables } from './fixture'

const tables = readTables()

/**
 * As the last card played it is repeated in full: its 3 energy arrive first, then its base effect
 * gives up the hand under its own id, 900003.
 */
const ENERGY_CARD = card({ cardID: 900003, typeEn: 1, enPoint: 3, baseEffect: 21 })
/**
 * Its base half repeats the last card and its trigger half repeats the base half twice. Repeating
 * it must end with no operations instead of calling itself without end.
 */
const BEATEN = card({ cardID: 900004, baseEffect: 34, triggerEffect: 8, triggerEffectCount: 2 })

useTables(tables, { levelStep: 20, cards: [ENERGY_CARD, BEATEN] }) // a hero is full at 100

const [SPIRIT, ORK, MAGE] = [110101, 130101, 120301]
/**
 * Makes a factor of 1.5: 7 experience becomes 10.5 and is cut to 10. Some effects ignore it, such
 * as 'base again', where 2.7 becomes 3, and 'weaker enemies', where 5 stays 5.
 */
const HALF_MORE = { haveBuffCardArray: [cardBuff(5, 0.5)] } // the next card gives half as much again

/** Everything that a free card does beside costing nothing and using up next-card buffs. */
function does(row: Partial<CardRow>, ivo: Partial<CardPlayerVO> = {}, fields: Partial<PlayOptions> = {}) {
  // The row is spread last, so a case can bring back a cost, as 'all energy and more' does with 2:
  // the 9 energy held and those 2 give 11.
  const options = play(card({ enPoint: 0, ...row }), { ivo: player(100001, ivo), ...fields })
  const operations = seen(Object.values(crCalOutCardEffect(options).calBfs), options.ivo)
  // Only a spending of 0 is dropped. A real one stays visible, such as the `[2, 3]` of 'gone for a
  // price'.
  return operations.filter(([fn, value]) => fn !== 3 && !(fn === 2 && value === 0))
}

/** The columns of the base half. */
const base = (
  baseEffect: number,
  baseEffectType = 0,
  baseEffectCount: number | string = 0,
  baseEffectTarget: number | string = 0,
  baseEffectCoe = 0,
) => ({ baseEffect, baseEffectType, baseEffectCount, baseEffectTarget, baseEffectCoe })

/**
 * Puts the played card itself, 900001, in the hand with a stored random fraction, which makes
 * random effects repeatable. For the range 10 to 20, a fraction of 0.99 gives 20, while 0 counts
 * as not stored and gives the middle, 15.
 */
const holding = (rv: number) => ({ handCardArray: [{ cardID: 900001, rv }] })
/**
 * Matches only the fields named, so a case can leave out those it does not care about, such as the
 * buff's own id.
 */
const buff = (type: number, fields: object) => expect.objectContaining({ type, cardID: 900001, ...fields })
/**
 * Leaves the card id open, because the buff for surplus experience carries 0 instead of the id of
 * the played card.
 */
const attribute = (values: string, fields: object = {}) => expect.objectContaining({ type: 10, values, ...fields })
/**
 * Leaves room for 4 - 3 = 1 more card this round, so a grant of 5 is cut to 1.
 */
const limit = { curRoundUseMaxAddCardNum: 4, curRoundIncAddCardNumSum: 3 }
/**
 * MAGE and 120201 share a race but not a profession, so these four heroes count as 3 races and 4
 * professions.
 */
const fielded = { fightHeroVOS: [SPIRIT, ORK, MAGE, 120201].map((heroID, position) => ({ heroID, position })) }

/**
 * Name, card columns, player fields and expected operations. Effects that count something multiply
 * by full steps and then apply the cap: 7 energy in steps of 2 is 3 steps, 3 * 10 = 30, capped at
 * 25. With heroes full at 100, only the part of this gain above 100 makes layers: 25 from 100
 * gives 2, 15 from 120 gives 1, and 7 from 95 leaves 2 over and gives 0. Landing exactly on 100
 * adds no buff at all.
 */
const cases: [string, Partial<CardRow>, Partial<CardPlayerVO>, unknown[]][] = [
  // Plain gains
  ['nothing', base(0), {}, []],
  ['energy, rounded once', base(1, 0, 5), { ...HALF_MORE, advBuffArray: [advBuff(19, 0.1)] }, [[1, 8]]],
  ['experience', base(2, 1, 7, ORK), HALF_MORE, [[7, ORK, 10]]],
  [
    'attributes',
    base(4, 3, '2|1|30', 51),
    HALF_MORE,
    [[4, buff(10, { key: '51^2|1^1', value: 30, target: 51, values: '2|1|30', percentAdd: 1.5, isAdd: 1 })]],
  ],
  ['more cards under the limit', base(15, 4, 5), limit, [[8, buff(11, { key: 1, value: 1 })]]],
  [
    'more cards for good',
    base(16, 4, 2),
    { ...limit, ...HALF_MORE },
    [[9, buff(12, { value: 3, value_limit: 1, percentAdd: 1.5 })]],
  ],

  // Random ranges
  ['random energy', base(24, 2, '10|20'), holding(0.99), [[1, 20]]],
  ['random energy without a stored fraction', base(24, 2, '10|20'), holding(0), [[1, 15]]],
  ['random experience in tens', base(24, 1, '50|80', ORK), {}, [[7, ORK, 70]]],
  ['random experience in a small range', base(24, 1, '50|55', ORK), holding(0.99), [[7, ORK, 50]]],
  ['random attribute', base(24, 3, '1|1|10_20', 51), {}, [[4, attribute('1|1|10.05', { isAdd: 0 })]]],
  ['random attribute below 1', base(24, 3, '1|2|0.5_1', 51), {}, [[4, attribute('1|2|0.5')]]],
  ['random cards', base(24, 4, '1|3'), { curRoundUseMaxAddCardNum: 9 }, [[8, buff(11, { value: 2 })]]],
  ['weaker enemies', base(25, 3, '2|1|5_5', 100), HALF_MORE, [[-4, attribute('2|1|5', { isAdd: 0, percentAdd: 1 })]]],

  // The next card
  ['cheaper next card', base(3, 0, '1|2', 0, 4), HALF_MORE, [[4, buff(4, { value: -3, key: 4, percentAdd: 1.5 })]]],
  ['dearer next card', base(3, 0, '2|2'), HALF_MORE, [[4, buff(4, { value: 3, key: 0 })]]],
  ['stronger next card', base(5, 0, 0.5, 0, 2), HALF_MORE, [[4, buff(5, { value: 0.5, key: 2, percentAdd: 1 })]]],
  ['trigger again', base(7, 0, 1), {}, [[4, buff(6, { value: 1, belong: 'base' })]]],
  ['base again', base(9, 0, 2.7), HALF_MORE, [[4, buff(7, { value: 3 })]]],
  ['all again', base(11, 0, 1, 0, 1), {}, [[4, buff(8, { value: 1, key: 1 })]]],
  ['next card to the top', base(70), {}, [[4, buff(17, { value: 1 })]]],

  // Rounds, single cards and limits
  ['fewer cards next round', base(17, 0, 1), {}, [[4, buff(9, { value: -1 })]]],
  ['cards return', base(64, 0, 1), {}, [[4, buff(19, { value: 1 })]]],
  ['cheaper round', base(65, 0, 1, 4, 2), {}, [[4, buff(14, { value: -1, key: 4 })]]],
  ['cheaper random card', base(66, 0, 1, 0, 2), {}, [[19, buff(20, { value: -1, onlyCardID: 0 })]]],
  ['dearer next round', base(72, 0, 1, 4), {}, [[4, buff(16, { value: 1, key: 4, roundNumber: 1 })]]],
  ['this card this round', base(75, 0, 1, 0, 2), {}, [[4, buff(20, { value: -1, onlyCardID: 900001 })]]],
  ['this card for good', base(76, 0, 1), {}, [[4, buff(15, { value: 1, onlyCardID: 900001 })]]],
  ['limit of the round', base(77, 0, 5, 0, 2), limit, [[26, buff(21, { value: -5 })]]],
  ['limit of the match', base(78, 0, 2), limit, [[27, buff(22, { value: 2 })]]],

  // Piles and hand
  ['draw to discard', base(18, 0, 2.5), {}, [[10, 2]]],
  ['others given up', base(19, 0, 2), {}, [[11, 900001, 2]]],
  ['first given up', base(20), {}, [[12, 900001]]],
  ['all given up', base(21), {}, [[13, 900001]]],
  ['gone for good', base(22), {}, [[14, 900001]]],
  [
    'gone for a price',
    base(23, 0, 3),
    { cur_energy: 3 },
    [
      [2, 3],
      [14, 900001],
    ],
  ],
  ['a price too high', base(23, 0, 3), { cur_energy: 2 }, []],
  ['discard to draw', base(37, 0, 2), {}, [[15, 2]]],
  ['experience changes heroes', base(63), {}, [[18, 1]]],
  ['pick draw to discard', base(67, 0, 2), {}, [[20, 2]]],
  ['piles change places', base(68), {}, [[21, 1]]],
  ['pick one of several', base(69, 0, 3), {}, [[22, 3]]],
  ['pick discard to hand', base(71, 0, 1), {}, [[23, 1]]],
  ['pick draw to hand', base(73, 0, 1), {}, [[24, 1]]],
  ['pick discard to draw', base(74, 0, 2), {}, [[25, 2]]],
  ['reshuffle', base(80), {}, [[30, 1]]],

  // Repeats
  [
    'base effect again',
    { ...base(68), triggerEffect: 8, triggerEffectCount: 2 },
    {},
    [
      [21, 1],
      [21, 1],
      [21, 1],
    ],
  ],
  [
    'last card again',
    base(34),
    { lastCard: { cardID: 900003, outType: 1 } },
    [
      [1, 3],
      [13, 900003],
    ],
  ],
  ['a discarded last card', base(34), { lastCard: { cardID: 900003, outType: 2 } }, []],
  ['a last card that repeats itself', base(34), { lastCard: { cardID: 900004, outType: 1 } }, []],

  // The state of the match
  ['per round', base(26, 1, 20, ORK), {}, [[7, ORK, 20]]],
  ['per starting card', base(27, 2, 5, 0, 2), { curRoundInitAddCardNum: 5 }, [[1, 10]]],
  ['more cards at 0 steps', base(27, 4, 3, 0, 2), { curRoundUseMaxAddCardNum: 2 }, [[8, buff(11, { value: 2 })]]],
  [
    'per hero of a race',
    base(28, 1, 10, `${ORK}|52`, 2),
    {
      hashRaceOrDutyNumBase: { 52: 2 },
      hashRaceOrDutyNumExtra_equip: { 52: 1 },
    },
    [[7, ORK, 10]],
  ],
  ['per tower', base(32, 3, '2|1|5', 51, 1), { towerNumber: 3 }, [[4, attribute('2|1|15', { isAdd: 1 })]]],
  ['per lost tower', base(33, 2, 4, 0, 1), { towerNumber: 1, towerMaxNumber: 3 }, [[1, 8]]],
  ['per race', base(38, 2, 1), fielded, [[1, 3]]],
  ['per profession', base(39, 2, 1), fielded, [[1, 4]]],
  ['per bond tier', base(79, 2, 5, 0, 52), { hashRaceOrDutyNumBase: { 52: 5 } }, [[1, 10]]],
  [
    'per level',
    base(81, 1, 10, 140101, 3),
    { expArray: { [SPIRIT]: 20, [ORK]: 40, [MAGE]: 0, 120201: 0, 120101: 0 } },
    [[7, 140101, 26]],
  ],
  ['per energy, capped', base(29, 1, '10|25', ORK, 2), { cur_energy: 7 }, [[7, ORK, 25]]],
  ['per energy, none', base(29, 2, '10|25', 0, 2), { cur_energy: 1 }, [[1, 0]]],
  ['per energy gained', base(30, 2, '2|9', 0, 1), { energy_add: 3 }, [[1, 6]]],
  ['per energy spent', base(31, 3, '2|1|2_9', 51, 1), { energy_reduce: 5 }, [[4, attribute('2|1|9')]]],
  ['per discarded card', base(35, 2, '1|9', 0, 2), { card_length_throw: 7 }, [[1, 3]]],
  ['per card to draw', base(36, 2, '1|9', 0, 2), { card_length_take: 8 }, [[1, 4]]],
  ['a step of 0 counts nothing', base(32, 2, 5, 0, 0), { towerNumber: 3 }, [[1, 0]]],
  [
    'all energy',
    base(14, 1, '10|30', ORK, 2),
    { cur_energy: 9 },
    [
      [2, 9],
      [7, ORK, 30],
    ],
  ],
  ['all energy and more', { ...base(14), enPoint: 2 }, { cur_energy: 9 }, [[2, 11]]],

  // Experience beyond the last level
  [
    'full hero',
    base(2, 1, 25, ORK),
    { expArray: { [ORK]: 100 } },
    [
      [7, ORK, 25],
      [4, attribute('100|1|2', { cardID: 0 })],
    ],
  ],
  ['just full', base(2, 1, 5, ORK), { expArray: { [ORK]: 95 } }, [[7, ORK, 5]]],
  [
    'more than full',
    base(2, 1, 15, ORK),
    { expArray: { [ORK]: 120 } },
    [
      [7, ORK, 15],
      [4, attribute('100|1|1')],
    ],
  ],
  [
    'less than a layer',
    base(2, 1, 7, ORK),
    { expArray: { [ORK]: 95 } },
    [
      [7, ORK, 7],
      [4, attribute('100|1|0')],
    ],
  ],
  [
    'a whole race',
    base(2, 1, 7, 52),
    { ...fielded, expArray: { [MAGE]: 100 } },
    [
      [7, MAGE, 7],
      [7, 120201, 7],
    ],
  ],
]

/**
 * Keeps expected error reports out of the test output while still recording them for the test of
 * unknown codes.
 */
const errors = vi.spyOn(console, 'error').mockImplementation(() => {})

test.each(cases)('effect: %s', (_, row, ivo, operations) => {
  // Cases share objects such as `HALF_MORE` and `limit`, so each run gets a deep copy; otherwise
  // changes made to the player's record could reach a later case.
  expect(does(row, structuredClone(ivo))).toEqual(operations)
})

test('knows 60 effects, and reports unknown ones and cells that an effect cannot read', () => {
  const unknown = Array.from({ length: 90 }, (_, code) => code).filter(code => {
    // Without this, the message of an earlier code would still be among the recorded calls.
    errors.mockClear()
    does({ baseEffect: code })
    // The whole text is compared, so a known effect that merely complains about its empty cells is
    // not taken for an unknown one.
    return errors.mock.calls.some(([text]) => text === `卡牌效果未实现 编号baseEffect：${code}`)
  })
  // The range covers 45 to 62. That makes 4 + 18 + 8 = 30 unknown codes out of 90, and code 0 is
  // among the 60 known ones.
  expect(unknown).toEqual([
    40,
    41,
    42,
    43,
    ...Array.from({ length: 18 }, (_, i) => 45 + i),
    82,
    83,
    84,
    85,
    86,
    87,
    88,
    89,
  ])

  // The loop above leaves reports behind, and the count of 2 below must cover just the next two
  // cards.
  errors.mockClear()
  expect(does(base(24, 2, 'ten'))).toEqual([])
  // Code 8 repeats the base half, so it has a meaning in the trigger half but reports an error as
  // a base effect.
  expect(does(base(8, 0, 3))).toEqual([])
  expect(errors).toHaveBeenCalledTimes(2)
  // An amount that is not a number becomes 0 and the buff is still given, unlike the unreadable
  // range above, which gives nothing.
  expect(does(base(4, 3, '2|1|NaN', 51))).toEqual([[4, attribute('2|1|0', { value: 0 })]])
})

test('robots gain more experience by their id, and outside the adventure by their own setting', () => {
  // `row` comes after the base columns so that the trigger case can switch the base half off. Only
  // the first operation is compared.
  const gain = (uid: number, fields = {}, row = {}) =>
    does({ ...base(2, 1, 20, ORK), ...row }, { uid, isAI: 1, aiExpCardAdd: 10, ...HALF_MORE }, fields)[0]
  // The additions come before the factor of 1.5. Here (20 + 10 + 20) * 1.5 = 75, and for 10999 it
  // is (20 + 10 + 50) * 1.5 = 120. The ids just outside, 10599 and 11000, get only their own
  // setting: (20 + 10) * 1.5 = 45.
  expect(gain(10600)).toEqual([7, ORK, 75])
  expect(gain(10999)).toEqual([7, ORK, 120])
  expect(gain(10599)).toEqual([7, ORK, 45])
  expect(gain(11000)).toEqual([7, ORK, 45])
  // In the adventure the robot's own 10 is left out but the addition by id stays: (20 + 20) * 1.5
  // = 60.
  expect(gain(10600, { isAdvRoomModel: true })).toEqual([7, ORK, 60])
  // Condition 1 is met at once, so the trigger half does the same gain. It gets the robot's own 10
  // but no addition by id, hence 45.
  const trigger = { baseEffect: 0, triggerReq: 1, triggerEffect: 2, triggerEffectCount: 20, triggerEffectTarget: ORK }
  expect(gain(10600, {}, trigger)).toEqual([7, ORK, 45])
})

test('several effects of one card share the limit of cards dealt', () => {
  // The base half lowers the limit from 4 to 2. With 1 card already counted, the trigger half may
  // grant just 1 of its 5; measured against the old limit it would grant 3.
  const twice = { ...base(77, 0, 2, 0, 2), triggerReq: 1, triggerEffect: 15, triggerEffectCount: 5 }
  const granted = does(twice, { curRoundUseMaxAddCardNum: 4, curRoundIncAddCardNumSum: 1 })
  expect(granted).toEqual([
    [26, buff(21, { value: -2 })],
    [8, buff(11, { value: 1 })],
  ])
})

test('experience beyond the last level makes no layers before their size is known', () => {
  // A division by NaN would put NaN into the buff's text. The gain of 25 is expected to yield 0
  // layers here, where the same gain makes 2 in the 'full hero' case.
  crOutSideConfig.cardRoom_overExpBuff_needHowMuchExp = Number.NaN
  expect(does(base(2, 1, 25, ORK), { expArray: { [ORK]: 100 } })).toEqual([
    [7, ORK, 25],
    [4, attribute('100|1|0')],
  ])
})
