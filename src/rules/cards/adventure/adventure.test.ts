/*
 * Checks adventure buffs from three sides: what a row of a blessing or pact hands out, what buffs
 * already held add to a played card, and what the hooks of a round do to a player record. The
 * first two go through applies and answers, which build tables and players, run the rules and pass
 * the operations to seen. The third calls the hooks directly, and there the record keeps its
 * changes from one call to the next. In the short form of an operation the code comes first,
 * negative when it goes to the other player, followed by its values.
 */
import { expect, test, vi } from 'vitest'
import { readTables } from '../../../../tools/tables'
import {
  type AdvBuff,
  type AdventureBuffRow,
  advOutCard,
  type CardPlayerVO,
  type CardRow,
  type Cell,
  crAdvBuffUtils,
  crAdvEffectBuriedPoint,
  crCalOutCardEffect,
  type PlayOptions,
} from '..'
import { advBuff, advBuffRow, card, cardBuff, play, player, seen, useTables } from '../fixture'

const tables = readTables()

const HERO = 130101

/**
 * Silences the reports and records them, so that tests can demand that there are none or look at
 * the last one.
 */
const errors = vi.spyOn(console, 'error').mockImplementation(() => {})

/** What one row does when it is applied. */
function applies(row: Partial<AdventureBuffRow>, fields: { baseOrTrigger?: 'base' | 'trigger' } = {}) {
  // The table holds this row alone, while the options ask for buff 900001; a row with another
  // buffID therefore tests the unknown case. There advOutCard may give no result, which counts as
  // no operations.
  useTables(tables, { levelStep: 20, advBuffs: [advBuffRow(row)] })
  const options = { ivo: player(1), evo: player(2), buffID: 900001, willAddBuffs: [], ...fields }
  return seen(Object.values(advOutCard(options) ?? {}), options.ivo)
}

/**
 * Fills the cells of the base half only. The order of the arguments is also the order of the last
 * columns in the cases below.
 */
const base = (code: number, type = 0, count: Cell = 0, target: Cell = 0, coe = 0) => ({
  baseEffect: code,
  baseEffectType: type,
  baseEffectCount: count,
  baseEffectTarget: target,
  baseEffectCoe: coe,
})

/**
 * The uuid is left out on purpose, as its value cannot be known beforehand. Further fields come
 * last and can replace the key of 1.
 */
const buff = (type: number, value: Cell, fields: object = {}) =>
  expect.objectContaining({ buffID: 900001, type, value, key: 1, belong: 'base', ...fields })
/**
 * The key joins the target, the first two parts of the attribute text and isAdd: 3|1|10 for target
 * 51 becomes 51^3|1^1 with isAdd 1, and the last part, 10, becomes the value.
 */
const attribute = (isAdd: number) =>
  expect.objectContaining({ type: 1, key: `51^3|1^${isAdd}`, value: 10, target: 51, values: '3|1|10', isAdd })

/**
 * Each case holds the effect code, the expected operations, then type, count, target and coe,
 * where left out cells are 0. The fractions pin down the rounding: code 5 floors -2.5 to -3 and
 * negates it to 3, while code 9 cuts -2.5 to -2. Code 31 appears three times because its type
 * chooses between experience, energy and nothing.
 */
const cases: [number, unknown[], number?, Cell?, Cell?, number?][] = [
  [0, []],
  [33, []],
  [34, []],
  [1, [[6, attribute(1)]], 0, '3|1|10', 51],
  [2, [[-6, attribute(1)]], 0, '3|1|10', 51],
  [3, [[6, attribute(0)]], 0, '3|1|10', 51],
  [4, [[-6, attribute(0)]], 0, '3|1|10', 51],
  [5, [[6, buff(2, 3)]], 0, -2.5],
  [6, [[-6, buff(2, -2)]], 0, 2.5],
  [7, [[6, buff(3, 2, { key: 4 })]], 0, 2.5, 4],
  [8, [[6, buff(4, 2)]], 0, 2.5],
  [9, [[-6, buff(4, -2)]], 0, -2.5],
  [10, [[6, buff(20, -2)]], 0, 2],
  [11, [[-6, buff(20, -2)]], 0, 2],
  [12, [[6, buff(5, 2)]], 0, 2],
  [13, [[-6, buff(5, 2)]], 0, 2],
  [14, [[6, buff(5, -2)]], 0, 2],
  [15, [[-6, buff(5, -2)]], 0, 2],
  [16, [[6, buff(6, 2)]], 0, 2],
  [17, [[6, buff(6, -2)]], 0, 2],
  [18, [[6, buff(7, 2, { key: 3 })]], 0, 2.5, 0, 3],
  [19, [[6, buff(7, -2, { key: 3 })]], 0, 2.5, 0, 3],
  [20, [[-6, buff(6, 2)]], 0, 2],
  [21, [[-6, buff(6, -2)]], 0, 2],
  [22, [[-6, buff(7, 2, { key: 3 })]], 0, 2, 0, 3],
  [23, [[-6, buff(7, -2, { key: 3 })]], 0, 2, 0, 3],
  [24, [[6, buff(8, 0)]]],
  [
    25,
    [
      [6, buff(9, 1, { key: 4 })],
      [-6, buff(9, 1, { key: 4 })],
    ],
    0,
    1,
    0,
    4,
  ],
  [26, [[6, buff(10, 5)]], 0, 0, 0, 5],
  [27, [[6, buff(11, 1)]]],
  [28, [[6, buff(12, 1)]]],
  [
    29,
    [
      [16, buff(13, -2, { key: 1 })],
      [16, buff(13, -2)],
      [16, buff(13, -2)],
    ],
    0,
    '3|2',
    0,
    1,
  ],
  [30, [[6, buff(14, 0)]]],
  [31, [[6, buff(15, 20, { addExp: 5, target: 51 })]], 1, 5, 51, 20],
  [31, [[6, buff(16, 20, { addEnergy: 5 })]], 2, 5, 51, 20],
  [31, [], 3, 5, 51, 20],
  [32, [[6, buff(17, 20, { addExp: 5 })]], 1, 5, 51, 20],
  [32, [[6, buff(18, 20, { addEnergy: 5 })]], 2, 5, 51, 20],
  [35, [[6, buff(2, 2)]], 0, 2.5],
  [36, [[-6, buff(2, 2)]], 0, 2.5],
  [37, [[6, buff(19, 0.5, { key: 2 })]], 0, 0.5, 0, 2],
  [38, [[28, 52, -1]], 0, 1, 52, 2],
  [88, [[29, buff(21, 1, { roundNumber: 3, roundType: 2, roundValue: 4, roundLgte: 1 })]], 2, 4, 3, 1],
  [90, [[29, buff(22, 5, { ckv: 24, ckt: 2 })]], 0, 5, 24, 2],
  [91, [[29, buff(23, 5, { ckv: 24, ckt: 2 })]], 0, 5, 24, 2],
  [92, [[29, buff(24, 1, { ckv: 0, ckt: 0 })]], 0, 1],
  [94, [[29, buff(25, 0.5, { isPrecent: 1 })]], 2, 0.5, 0, 1],
  [95, [[29, buff(26, -5, { isPrecent: 0 })]], 1, 5, 0, 2],
  [96, [[29, buff(28, '2|1|5', { target: 51, ltv: 3 })]], 0, '2|1|5', 51, 3],
  [97, [[6, buff(27, 1, { key: 2 })]], 0, 1, 2],
  [100, [[6, buff(29, -1)]], 0, 1, 0, 2],
  [101, [[6, buff(31, 1, { isUseWin: true })]], 0, 1, 0, 1],
  [102, [[29, buff(30, -1, { isUserMeTower: false })]], 2, 1, 0, 2],
]

test.each(cases)('blessing or pact %i', (code, operations, ...cells) => {
  expect(applies(base(code, ...cells))).toEqual(operations)
  // Codes that do nothing, such as 33, must pass here too, so they need an entry of their own in
  // the effect table.
  expect(errors).not.toHaveBeenCalled()
})

test('copies of one allowance are one buff', () => {
  // The count 3|2 stands for three cards that cost 2 less. All three operations must carry the
  // same uuid, which marks them as one allowance.
  const [first, ...others] = applies(base(29, 0, '3|2')).map(([, given]) => (given as AdvBuff).uuid)
  expect(others).toEqual([first, first])
})

test('an effect that waits holds the other half back', () => {
  // Without a chosen half only the waiting effect runs, and asking for the trigger half later
  // gives what was held back. The last check turns it round: a waiting trigger half holds back the
  // base half.
  const waiting = { ...base(26, 0, 0, 0, 5), triggerEffect: 8, triggerEffectCount: 3 }
  expect(applies(waiting)).toEqual([[6, buff(10, 5)]])
  expect(applies(waiting, { baseOrTrigger: 'trigger' })).toEqual([[6, buff(4, 3, { belong: 'trigger' })]])
  expect(applies({ ...base(8, 0, 3), triggerEffect: 27 })).toEqual([[6, buff(11, 1, { belong: 'trigger' })]])
})

test('unknown rows, unknown effects and cells that cannot be read are reported', () => {
  expect(applies({ buffID: 1 })).toEqual([])
  expect(errors).toHaveBeenLastCalledWith('冒险buff不存在', 900001)
  // An unknown base effect is reported but does not stop the trigger half, hence one operation.
  expect(applies({ ...base(40), triggerEffect: 8, triggerEffectCount: 1 })).toHaveLength(1)
  expect(errors).toHaveBeenLastCalledWith('卡牌效果未实现 编号baseEffect：40', expect.any(String))
  expect(applies(base(8, 0, 'many'))).toEqual([])
  // Empties the recorded reports, so that those provoked here do not count against a later check.
  errors.mockClear()
})

/** What a player's adventure buffs add to a card that does nothing itself. */
function answers(advBuffArray: AdvBuff[], row: Partial<CardRow> = {}, ivo: Partial<CardPlayerVO> = {}, fields = {}) {
  // The row behind the buffs made by own. When a buff runs the other half of its row, the trigger
  // half here shows up as a buff of type 4 with value 1.
  const waiting = advBuffRow({ ...base(26), triggerEffect: 8, triggerEffectCount: 1, baseEffectCount: '2|1|5' })
  useTables(tables, { levelStep: 20, advBuffs: [waiting] })
  const options: PlayOptions = play(card({ enPoint: 0, ...row }), {
    ivo: player(1, { ...ivo, advBuffArray }),
    ...fields,
  })
  const operations = seen(Object.values(crCalOutCardEffect(options).calBfs), options.ivo)
  // Drops energy costs and energy changes of 0, so that the expectations list just what has an
  // effect.
  return operations.filter(([fn, value]) => !((fn === 2 || fn === 17) && value === 0))
}

const experience = { cardKeyWord: 1, ...base(2, 1, 10, HERO) } as Partial<CardRow>
/**
 * Its effect appears as the operation 30 with value 1, which makes it easy to count how often a
 * card acted.
 */
const reshuffle = base(80) as Partial<CardRow>
/**
 * The buffID leads to the waiting row that answers puts into the tables.
 */
const own = (type: number, value: Cell, fields: Partial<AdvBuff> = {}) =>
  advBuff(type, value, { buffID: 900001, ...fields })
const reshuffles = (times: number) => Array(times).fill([30, 1])

test('buffs let certain cards act again', () => {
  // The card acts once by itself and once more for each of the three buffs, so 4 times, and
  // operation 5 names the buff of type 3. Keyword 3 does not match the key 4, and the buff of type
  // 27 no longer helps once a card with keyword 4 has been played this round. In the last check
  // the effect repeats but the 2 energy come once.
  const [once, always, first] = [own(3, 1, { key: 4 }), own(9, 1, { key: 4 }), own(27, 1, { key: 4 })]
  expect(answers([once, always, first], reshuffle)).toEqual([[5, once], ...reshuffles(4)])
  expect(answers([once, always, first], { ...reshuffle, cardKeyWord: 3 })).toEqual(reshuffles(1))
  expect(answers([first], reshuffle, { hashKeyNum_curRound_playCard: { 4: 1 } })).toEqual(reshuffles(1))
  const energyCard = { ...reshuffle, typeEn: 1, enPoint: 2, cardKeyWord: 1 }
  expect(answers([own(24, 1)], energyCard)).toEqual([[1, 2], ...reshuffles(2)])
})

test('buffs give experience and energy for certain cards', () => {
  // The ckt tells what ckv is compared with: 2 means the effect code, 1 the condition. The card
  // has effect 2 and no condition, so 3 and 4 join its 10 experience to 17, while the 100 for
  // effect 1 stay out. With the keywords 1|2 none of them applies.
  const buffs = [own(22, 3, { ckt: 2, ckv: 2 }), own(22, 4, { ckt: 1, ckv: 0 }), own(22, 100, { ckt: 2, ckv: 1 })]
  expect(answers(buffs, experience, { expArray: { [HERO]: 0 } })).toEqual([[7, HERO, 17]])
  expect(answers(buffs, { ...experience, cardKeyWord: '1|2' }, { expArray: { [HERO]: 0 } })).toEqual([[7, HERO, 10]])
  expect(answers([own(23, 3, { ckt: 2, ckv: 80 }), own(29, -1)], { ...reshuffle, cardKeyWord: 2, typeEn: 1 })).toEqual([
    [1, 3],
    [17, -1],
    [30, 1],
  ])
})

test('buffs react to cheap and to expensive cards', () => {
  // Neither limit includes the equal case. With ltv 3 a cost of 2 gives the attribute and a cost
  // of 3 does not; the buff of type 10 answers a cost of 3 when its value is 2, but not when it is
  // 3.
  const cheap = own(28, '2|1|5', { ltv: 3 })
  expect(answers([cheap], { enPoint: 2 })).toEqual([
    [6, expect.objectContaining({ type: 1, value: 5 })],
    [2, 2],
  ])
  expect(answers([cheap], { enPoint: 3 })).toEqual([[2, 3]])
  const roundStart = expect.objectContaining({ type: 4, value: 1, belong: 'trigger' })
  expect(answers([own(10, 2)], { enPoint: 3 })).toEqual([
    [6, roundStart],
    [2, 3],
  ])
  expect(answers([own(10, 3)], { enPoint: 3 })).toEqual([[2, 3]])
})

test('a hero that reaches a new level runs the other half of the row', () => {
  const risen = expect.objectContaining({ type: 4, value: 1, belong: 'trigger' })
  // The first operation is the experience itself and is cut off. A level takes 20, so 10 and the
  // gained 10 reach it, while 9 and 10 stop at 19.
  const level = (exp: number) => answers([own(11, 1)], experience, { expArray: { [HERO]: exp } }).slice(1)
  expect([level(10), level(9)]).toEqual([[[6, risen]], []])
  // Two gains of 10 for the same hero are shown as one of 20. From 17 the answer has the value 2;
  // from 2, where a single gain leads only to 12, there is none.
  const twoGains = { ...experience, triggerEffect: 2, triggerEffectCount: 10, triggerEffectTarget: HERO }
  const gains = (exp: number) => answers([own(11, 1)], { ...twoGains, triggerReq: 1 }, { expArray: { [HERO]: exp } })
  expect(gains(17)).toEqual([
    [7, HERO, 20],
    [6, expect.objectContaining({ value: 2 })],
  ])
  expect(gains(2)).toEqual([[7, HERO, 20]])
})

test('buffs add experience or energy to small experience gains', () => {
  // The value is a threshold that the gain must stay below: 10 is under 11, but not under 10, so
  // the 50 are not added. The buffs of the other player pay that player, 2 experience and 3
  // energy, for the same card.
  const evo = player(2, { advBuffArray: [own(17, 11, { addExp: 2 }), own(18, 11, { addEnergy: 3 })] })
  const buffs = [own(15, 11, { addExp: 5 }), own(15, 10, { addExp: 50 }), own(16, 11, { addEnergy: 1 })]
  expect(answers(buffs, experience, {}, { evo })).toEqual([
    [7, HERO, 15],
    [1, 1],
    [-7, HERO, 2],
    [-1, 3],
  ])
})

test('a discard changes energy', () => {
  // The outType 2 is a discard, so the reshuffle does not run. The 1 energy of the discard and the
  // 2 of the buff stay separate operations.
  expect(answers([own(6, 2)], reshuffle, {}, { outType: 2 })).toEqual([
    [1, 1],
    [17, 2],
  ])
})

const hooks = crAdvEffectBuriedPoint

test('buffs change energy at the start and the end of a round', () => {
  // The hooks run in order on this one record, so each result builds on the one before.
  const record = player(1, {
    cur_energy: 8,
    max_energy: 10,
    advBuffArray: [own(4, 5), own(30, -2, { isUserMeTower: true }), own(5, -3), own(20, -1)],
  })
  // The record sits in the second seat with 3 towers, so taking the first seat's single tower
  // would give another result: 8 + 5 - 2 * 3 = 7. Round 2 leaves that alone, round 1 takes 3, and
  // the end of the round takes 1.
  const seat = (vo: CardPlayerVO, towers: number) => ({ vo, tower: { getTowerNumber: () => towers } })
  const energies = [
    () =>
      hooks.bp_eachRoundStartEnergyChange(record, { cardPlayer1: seat(player(2), 1), cardPlayer2: seat(record, 3) }),
    () => hooks.bp_round1StartEnergyChange(2, record),
    () => hooks.bp_round1StartEnergyChange(1, record),
    () => hooks.bp_eachRoundEndEnergyChange(record, player(2)),
  ].map(change => {
    change()
    return record.cur_energy
  })
  expect(energies).toEqual([7, 7, 4, 3])
})

test('buffs change the number of cards dealt for good', () => {
  // The card buff of 4 is cut to the maximum of 3. At the other end, -150 with this buff still in
  // place stops at -100.
  const record = player(1, { cardRoom_foreverAddCardNum_max: 3, max_energy: 5, haveBuffCardArray: [cardBuff(12, 4)] })
  expect(hooks.bp_foreverAddCardNumChange(record)).toBe(3)
  record.advBuffArray = [own(14, 0), own(14, 0, { uuid: 'second' })]
  hooks.bp_washCardByForEverAddCardNumToEnergyChange(record)
  expect(record.cur_energy).toBe(5)
  record.advBuffArray = [own(2, -150)]
  expect(hooks.bp_foreverAddCardNumChange(record)).toBe(-100)
})

test('buffs change the number of cards dealt after a won or lost fight', () => {
  const record = player(1, { advBuffArray: [own(31, 1, { isUseWin: true }), own(31, 2, { isUseWin: false })] })
  // The seats can stay empty because the result follows from the uid of the winner alone.
  const room = { cardPlayer1: {} as never, cardPlayer2: {} as never }
  // The winner's id may be a number or a string; without a last fight no cards are added.
  const after = (wid?: Cell) => hooks.bp_winOrLoseAddCardNum(record, { ...room, lastFightRecord: wid ? { wid } : null })
  expect([after(), after(1), after('1'), after(2)]).toEqual([0, 1, 1, 2])
})

test('buffs for a range of rounds act only in these', () => {
  // Energy is set to 0 before each round, so any energy afterwards shows that the buff acted. The
  // maximum of 9 leaves room for it.
  const during = (fields: Partial<AdvBuff>) => {
    const record = player(1, { advBuffArray: [own(21, 1, { roundNumber: 3, ...fields })], max_energy: 9 })
    const acts = [1, 2, 3, 4].filter(round => {
      record.cur_energy = 0
      hooks.bp_rangeRoundExecEffectBuff(round, record)
      return record.cur_energy
    })
    return { acts, record }
  }
  // With roundNumber 3, the values 1 to 4 of roundLgte mean before round 3, after it, exactly in
  // it, and in all rounds.
  const rounds = [1, 2, 3, 4].map(roundLgte => during({ roundLgte, roundType: 2, roundValue: 1 }).acts)
  expect(rounds).toEqual([[1, 2], [4], [3], [1, 2, 3, 4]])

  // A roundType of 3 reads roundValue as an attribute. The buff it gives is marked with isClear,
  // so removeCanClearBuff takes it away and leaves the one that made it.
  const { record } = during({ roundLgte: 3, roundType: 3, roundValue: '2|1|5' })
  expect(record.advBuffArray[1]).toMatchObject({ type: 1, key: '100^2|1^1', value: 5, target: 100, isClear: 1 })
  crAdvBuffUtils.removeCanClearBuff(record)
  expect(record.advBuffArray).toHaveLength(1)

  // A roundType of 4 deals cards. With the third argument the hook returns the 2; without it the
  // hook returns 0, and addCardNum ends at 1, the limit set here, and not at 2.
  Object.assign(record, { advBuffArray: [own(21, 1, { roundType: 4, roundValue: 2 })], curRoundUseMaxAddCardNum: 1 })
  expect(hooks.bp_rangeRoundExecEffectBuff(1, record, true)).toBe(2)
  expect(hooks.bp_rangeRoundExecEffectBuff(1, record)).toBe(0)
  expect(record.addCardNum).toBe(1)
})

test('a falling tower takes buffs with it, each marker once', () => {
  // A marker and the buffs that fall with it share a buffID, here 5.
  const marker = (uuid: string, buffID = 5) => advBuff(8, 0, { uuid, buffID })
  const lost = advBuff(4, 1, { uuid: 'lost', buffID: 5 })
  const [loser, other] = [player(1, { advBuffArray: [lost] }), player(2)]
  const removed = () =>
    hooks.bp_towerDestoryRemoveAdvBuff(loser, other).map(({ cardPlayerVO, buff }) => [cardPlayerVO.uid, buff.uuid])

  // A marker alone removes nothing; the number of towers must have dropped, as it does from 3 to 2
  // below.
  other.advBuffArray = [marker('a')]
  expect(removed()).toEqual([])
  Object.assign(loser, { towerNumber_prev: 3, towerNumber_after: 2 })
  expect(removed()).toEqual([
    [1, 'a'],
    [1, 'lost'],
  ])
  // Marker a has served the call before, so b takes its turn. The hook only lists what is to go
  // and leaves the loser's array alone, which is why the lost buff turns up again.
  other.advBuffArray = [marker('a'), marker('b'), marker('c', 6)]
  expect(removed()).toEqual([
    [1, 'b'],
    [1, 'lost'],
    [1, 'b'],
    [2, 'a'],
  ])
})
