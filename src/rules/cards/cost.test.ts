/*
 * Checks what a card costs after buffs, and what happens when the player cannot pay. Each case
 * builds a card and a player from the fixture, runs the cost calculation once and compares the
 * energy together with the number of buffs queued on the options.
 */
import { expect, test } from 'vitest'
import { readTables } from '../../../tools/tables'
import { type CardPlayerVO, type CardRow, crAIEnergyNoEnoughTurnToDiscard, crCalOutCardCost } from '.'
import { advBuff, card, cardBuff, play, player, useTables } from './fixture'

const tables = readTables()

useTables(tables)

const cost = (row: Partial<CardRow>, ivo: Partial<CardPlayerVO>) => {
  const options = play(card(row), { ivo: player(100001, ivo) })
  // The cost must be calculated before the length is read, because the calculation itself fills
  // `willAddBuffs`.
  return { energy: crCalOutCardCost(options), removed: options.willAddBuffs.length }
}

/**
 * Name, card columns, player fields, expected energy, and queued buffs where there are some. The
 * plain card costs 3, so 'everything together' is 3 + 2 + 1 - 1 - 2 = 3, and the first experience
 * card is 3 * (1 + 1) = 6. The exhaust card costs 0 but still queues one buff, since the adventure
 * changes are worked out before the early return.
 */
const cases: [string, Partial<CardRow>, Partial<CardPlayerVO>, number, number?][] = [
  ['plain', {}, {}, 3],
  ['never below 0', {}, { haveBuffCardArray: [cardBuff(4, -5)] }, 0],
  [
    'only the first next-card buff counts',
    {},
    { haveBuffCardArray: [cardBuff(4, 2, { key: '1' }), cardBuff(4, 1)] },
    3,
  ],
  ['a next-card keyword written as text', { cardKeyWord: 2 }, { haveBuffCardArray: [cardBuff(4, 2, { key: '2' })] }, 5],
  ['a next-card keyword written as number', { cardKeyWord: 2 }, { haveBuffCardArray: [cardBuff(4, 2, { key: 2 })] }, 3],
  ['round cost of a keyword', { cardKeyWord: '1|3' }, { haveBuffCardArray: [cardBuff(14, 2, { key: 3 })] }, 5],
  ['round cost of another keyword', { cardKeyWord: '1|3' }, { haveBuffCardArray: [cardBuff(14, 2, { key: 4 })] }, 3],
  [
    'both single-card changes add up',
    {},
    { haveBuffCardArray: [cardBuff(15, 1, { onlyCardID: 900001 }), cardBuff(20, 2, { onlyCardID: 900001 })] },
    6,
  ],
  [
    'everything together',
    { cardKeyWord: '1|3' },
    {
      haveBuffCardArray: [cardBuff(4, 2, { key: '1' }), cardBuff(14, 1), cardBuff(15, -1, { onlyCardID: 900001 })],
      advBuffArray: [advBuff(7, -2, { key: 3 })],
    },
    3,
  ],
  ['an exhaust card takes all instead', { triggerEffect: 14 }, { advBuffArray: [advBuff(13, -1, { key: 4 })] }, 0, 1],
  [
    'an energy card gives what it says',
    { typeEn: 1, enPoint: 2 },
    { haveBuffCardArray: [cardBuff(4, 2), cardBuff(14, 2), cardBuff(20, 2, { onlyCardID: 900001 })] },
    2,
  ],
  ['the first experience card of a round', { cardKeyWord: 1 }, { advBuffArray: [advBuff(24, 1)] }, 6],
  [
    'a later experience card of a round',
    { cardKeyWord: 1 },
    { advBuffArray: [advBuff(24, 1)], hashEffectCodeNum_expCard_curRound_playCard: { 2: 1 } },
    3,
  ],
  ['fractions stay', {}, { haveBuffCardArray: [cardBuff(4, 0.5)] }, 3.5],
  [
    'copies of one allowance serve once, others beside it',
    {},
    { advBuffArray: [1, 1, 2].map(id => advBuff(13, -1, { key: 4, uuid: `${id}` })) },
    1,
    2,
  ],
]

test.each(cases)('cost: %s', (_, row, ivo, energy, removed = 0) => {
  expect(cost(row, ivo)).toEqual({ energy, removed })
})

test('a robot that cannot pay discards, a player is refused', () => {
  // The player holds 2 energy against a need of 3, so just the id and the card type decide the
  // verdict.
  const verdict = (uid: number, typeEn = 2) =>
    crAIEnergyNoEnoughTurnToDiscard(play(card({ typeEn }), { ivo: player(uid, { cur_energy: 2 }) }), 3)
  // 50000 is the last id that counts as a robot; 50001 is already a player.
  expect(verdict(50000)).toEqual({ code: 1, outType: 2, energy_need: 3 })
  expect(verdict(50001)).toEqual({ code: -5 })
  // A card of type 3 does not cost energy, so the shortage is not looked at and the play goes on
  // unchanged.
  expect(verdict(50001, 3)).toEqual({ code: 1, outType: 1, energy_need: 3 })
})
