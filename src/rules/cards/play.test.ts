/*
 * Tests the working out of a card, from the price to the merged result, with the game tables
 * loaded. The first tests fix the exact operations of hand-made cards and buffs, one gives the
 * merge a list of its own, and one runs through the whole card table. A property test then tries
 * random, partly malformed cards on random players, and the last test loads the rules as a page
 * would.
 */
import fc from 'fast-check'
import { expect, test, vi } from 'vitest'
import { readTables } from '../../../tools/tables'
import { type AdvBuff, type CardBuff, type CardPlayerVO, type CardRow, type Cell, crCalOutCardEffect } from '.'
import { advBuff, card, cardBuff, play, player, seen, useTables } from './fixture'
import { crMergeBuffValue } from './merge'

const tables = readTables()

useTables(tables, { levelStep: 20 })

const errors = vi.spyOn(console, 'error').mockImplementation(() => {})

const HERO = 130101

/**
 * Each entry of `order` is an operation's code and its number of parameters, not its amount: a
 * removal with a second parameter shows as [3, 2].
 */
const resolve = (row: Partial<CardRow>, ivo: Partial<CardPlayerVO> = {}, outType = 1) => {
  const options = play(card(row), { ivo: player(100001, ivo), outType })
  const result = crCalOutCardEffect(options)
  return { ...result, options, order: options.willAddBuffs.map(({ fn, p }) => [fn, p.length]) }
}

test('a play runs in this order: costs, waiting buffs, earlier cards, energy, both halves', () => {
  const stored = cardBuff(1, 1, { cardID: 10101, key: 4 })
  const row = { baseEffect: 68, triggerReq: 1, triggerEffect: 80 }
  // Type 8 stands before type 4 here, yet 4 is removed first: the order of the kinds counts, not
  // that of the list.
  const ivo = {
    haveBuffCardArray: [cardBuff(8, 1), cardBuff(4, 1), stored],
    advBuffArray: [advBuff(13, -1, { key: 4 }), advBuff(3, 1), advBuff(23, 1)],
  }
  const { options, calBfs, r } = resolve(row, ivo)
  expect(seen(options.willAddBuffs, options.ivo)).toEqual([
    [5, ivo.advBuffArray[0]],
    [3, ivo.haveBuffCardArray[1]],
    [3, ivo.haveBuffCardArray[0]],
    [5, ivo.advBuffArray[1]],
    [3, stored],
    [2, 3],
    ...[21, 30, 21, 30, 21, 30].map(fn => [fn, 1]),
  ])
  // Equality with the full list shows that nothing was folded. The six results are two halves in
  // each of three runs, the play itself and two extra ones.
  expect(Object.values(calBfs)).toEqual(options.willAddBuffs)
  expect(r).toHaveLength(6)
})

test('a next-card buff for another keyword is lost, and takes all others with it', () => {
  const { order, options } = resolve(
    { cardKeyWord: '1|3' },
    { haveBuffCardArray: [cardBuff(4, 2, { key: 2 }), cardBuff(5, 1)] },
  )
  // Both buffs are first taken singly. Keyword 2 is not among 1 and 3, so the mismatch removes
  // both again, now with the second parameter; they are still found because no operation has been
  // applied to the record.
  expect(order).toEqual([
    [3, 1],
    [3, 1],
    [3, 2],
    [3, 2],
    [2, 1],
  ])
  expect(options.playCard_energy_need).toBe(3)
})

test('energy cards are raised and repeated by next-card buffs', () => {
  const { calBfs } = resolve({ typeEn: 1, cardKeyWord: 2 }, { haveBuffCardArray: [cardBuff(5, 0.5), cardBuff(8, 1)] })
  // The first two operations remove the buffs. The energy of both runs has merged, so 8 stands for
  // 4 in each.
  const [, , energy, change] = Object.values(calBfs).map(({ fn, p }) => [fn, p[0]])
  expect([energy, change]).toEqual([
    [1, 8],
    [17, 0],
  ])
})

test('a discard gives 1 energy and runs no base half', () => {
  expect(resolve({ baseEffect: 68 }, {}, 2).order).toEqual([
    [1, 1],
    [17, 1],
  ])
})

test('like operations become one, the acting player first', () => {
  const [ivo, evo] = [player(10001), player(2)]
  // A function, because merging writes into the first buff: each operation gets its own object,
  // and the expectation the unchanged amounts.
  const attribute = () => ({ uuid: 'a', buffID: 3005, type: 1, key: '51^2|1^1', value: 5, values: '2|1|5' })
  const calBfs = crMergeBuffValue({
    ivo,
    evo,
    willAddBuffs: [
      { fn: 1, t: evo, p: [9] },
      { fn: 1, t: ivo, p: [2] },
      { fn: 7, t: ivo, p: [HERO, 5] },
      { fn: 17, t: ivo, p: [4] },
      { fn: 1, t: ivo, p: [3] },
      { fn: 7, t: ivo, p: [110101, 5] },
      { fn: 7, t: ivo, p: [String(HERO), 6] },
      { fn: 20, t: ivo, p: [1] },
      { fn: 20, t: ivo, p: [2] },
      { fn: 6, t: ivo, p: [attribute()] },
      { fn: 6, t: ivo, p: [attribute()] },
      { fn: 9, t: ivo, p: [cardBuff(12, 3, { value_limit: 1 })] },
      { fn: 9, t: ivo, p: [cardBuff(12, 2, { value_limit: 0 })] },
      { fn: 29, t: ivo, p: [advBuff(24, 1)] },
      { fn: 29, t: ivo, p: [advBuff(24, 1)] },
      { fn: 1, t: player(3), p: [1] },
    ],
  })
  // Only seven keys are compared, as the operations of code 29 that follow are never merged and
  // get generated keys.
  expect(Object.keys(calBfs).slice(0, 7)).toEqual([
    '10001-1',
    `10001-7-${HERO}`,
    '10001-17',
    '10001-7-110101',
    '10001-20-',
    '10001-6-3005-1-51^2|1^1',
    '10001-9-10101',
  ])
  // The number and the text of one hero share a key, so 5 and 6 give 11. The buffs of type 12 add
  // up to 5 with limit 1 under the first one's uuid. The opponent's operation comes last although
  // it was listed first, and the one for uid 3 is gone.
  expect(Object.values(calBfs).map(({ t, p }) => [t.uid, ...p])).toEqual([
    [10001, 5],
    [10001, HERO, 11],
    [10001, 4],
    [10001, 110101, 5],
    [10001, 3],
    [10001, { ...attribute(), value: 10, values: '2|1|10' }],
    [10001, cardBuff(12, 5, { uuid: 'card-12-3', value_limit: 1 })],
    [10001, advBuff(24, 1)],
    [10001, advBuff(24, 1)],
    [2, 9],
  ])
})

test('every card of the game can be played and discarded', () => {
  errors.mockClear()
  for (const row of tables.excel_battleCard211114 as CardRow[]) for (const outType of [1, 2]) resolve(row, {}, outType)
  expect(errors).not.toHaveBeenCalled()
})

const small = fc.integer({ min: 0, max: 12 })
const id = fc.constantFrom<Cell>(0, 1, 2, 4, 51, 17, 100, HERO, '110101', `${HERO}|51`)
/**
 * Besides whole numbers there are tenths from -20 to 20, three-part texts and malformed cells such
 * as '3|' or 'a|b|c', so that every kind can turn up in the same column.
 */
const cell = fc.oneof(
  small,
  fc.integer({ min: -200, max: 200 }).map(tenths => tenths / 10),
  fc.tuple(small, small, small, fc.constantFrom('|', '_')).map(([a, b, c, mark]) => `${a}|${b}${mark}${c}`),
  fc.constantFrom<Cell>('', 'many', '3|', '|', 'a|b|c', '1|2', HERO, `${HERO}|0.5`),
)
const code = fc.integer({ min: 0, max: 85 })

const anyCard = fc.record({
  cardID: fc.constantFrom(900001, 10101),
  enPoint: small,
  typeEn: fc.constantFrom(1, 2, 3),
  cardKeyWord: fc.constantFrom<Cell>(1, 2, 4, '1|3'),
  trigger: fc.constantFrom(0, 1),
  triggerReq: fc.integer({ min: 0, max: 60 }),
  triggerReqCoe: cell,
  ...Object.fromEntries(
    ['base', 'trigger'].flatMap(half => [
      [`${half}Effect`, code],
      [`${half}EffectType`, fc.integer({ min: 0, max: 5 })],
      [`${half}EffectCount`, cell],
      [`${half}EffectTarget`, id],
      [`${half}EffectCoe`, cell],
    ]),
  ),
}) as unknown as fc.Arbitrary<CardRow>

const counts = fc.dictionary(fc.constantFrom('51', '17', '4', String(HERO), '110101'), small)
/**
 * Distinct heroes in random order, possibly none. Positions fall from 5 along the list, so list
 * order and board order are opposite.
 */
const heroes = fc
  .shuffledSubarray([110101, HERO, 120301, 120201, 140101])
  .map(ids => ids.map((heroID, place) => ({ heroID, position: 5 - place })))
const key = fc.constantFrom<Cell>(0, 1, '1', 4, '3')
const cardBuffs = fc.array(
  fc
    .tuple(fc.integer({ min: 1, max: 22 }), fc.integer({ min: -1, max: 2 }), key)
    .map(([type, value, key]): CardBuff => cardBuff(type, value, { key, onlyCardID: 10101 })),
  { maxLength: 4 },
)
const advBuffs = fc.array(
  fc
    .tuple(fc.integer({ min: 1, max: 31 }), fc.integer({ min: -1, max: 2 }), key)
    .map(([type, value, key]): AdvBuff => advBuff(type, value, { key, buffID: 71010, ltv: 5, ckt: 2, ckv: 2 })),
  { maxLength: 4 },
)

const anyPlayer = fc.record({
  fightHeroVOS: heroes,
  expArray: counts,
  cur_energy: small,
  energy_add: small,
  towerNumber: small,
  card_length_throw: small,
  curRoundInitAddCardNum: small,
  curRoundUseMaxAddCardNum: small,
  hashRaceOrDutyNumBase: counts,
  hashAllRound_outCardNum: counts,
  prev_card_all_cardKeyWord: fc.array(key, { maxLength: 3 }),
  handCardArray: fc.array(
    fc.record({ cardID: fc.constantFrom(900001, 10101), rv: fc.double({ min: 0, max: 0.999, noNaN: true }) }),
  ),
  haveBuffCardArray: cardBuffs,
  advBuffArray: advBuffs,
  lastCard: fc.constantFrom({ cardID: 10103, outType: 1 }, { cardID: 10101, outType: 2 }, 0 as const),
})

/** A record without the fields that working out a card may change. */
function lasting(record: CardPlayerVO) {
  const kept = Object.entries(record).filter(
    ([name]) => !/^thisOutCardBuff_|_copy$/.test(name) && name !== 'out_count_double_effect_card',
  )
  // As a set the heroes compare without regard to order: a rule may sort the list in place, but
  // not add, drop or alter a hero.
  return { ...Object.fromEntries(kept), fightHeroVOS: new Set(record.fightHeroVOS) }
}

const numbersOf = (value: unknown): number[] => {
  if (typeof value === 'number') return [value]
  return value && typeof value === 'object' ? Object.values(value).flatMap(numbersOf) : []
}

test('no card changes the players, and every number it gives is finite', () => {
  fc.assert(
    fc.property(anyCard, anyPlayer, anyPlayer, fc.constantFrom(1, 2), (cardData, own, their, outType) => {
      errors.mockClear()
      const [ivo, evo] = [player(100001, own), player(10610, their)]
      // The clone is needed because the stripped record still shares its lists with the player,
      // and a change in place would show on both sides of the comparison.
      const before = structuredClone([lasting(ivo), lasting(evo)])
      const { calBfs } = crCalOutCardEffect(play(cardData, { ivo, evo, outType }))
      expect([lasting(ivo), lasting(evo)]).toEqual(before)
      const payloads = Object.values(calBfs).map(({ p }) => p)
      expect(numbersOf(payloads).filter(value => !Number.isFinite(value))).toEqual([])
      // JSON writes a bare NaN as null, so this check finds those inside texts, such as '2|1|NaN';
      // the one before it finds the bare ones.
      expect(JSON.stringify(payloads)).not.toMatch(/NaN|Infinity/)
    }),
    { numRuns: 1000 },
  )
})

test('scripts of the page find the rules by name', async () => {
  const page = {}
  vi.stubGlobal('window', page)
  // The import at the top has already loaded the module. Without the reset the next import would
  // return that copy and never reach the stubbed window.
  vi.resetModules()
  await import('./index')
  vi.unstubAllGlobals()
  expect(Object.keys(page)).toHaveLength(17)
  expect(page).toMatchObject({ enumx: { outCardType: { discard: 2 } }, crCalOutCardCost: expect.any(Function) })
})
