/*
 * Checks when the trigger half of a card fires, one condition code at a time. A card is built with
 * the code and its argument, resolved against two players, and the operations that its trigger
 * effect asks for are counted. Conditions that look only at the present state sit in one table.
 * The tests after it cover what needs more than one play or a special row: hero levels, discards,
 * tries that add up, and buffs that let later cards fire.
 */
import { expect, test } from 'vitest'
import { readTables } from '../../../tools/tables'
import { type CardPlayerVO, type Cell, crCalOutCardEffect, type HeroEntry, type PlayOptions } from '.'
import { card, play, player, useTables } from './fixture'

const tables = readTables()

// A level takes 10 experience here, so 20 experience makes level 3; `lineup` and the hero level
// test rely on this step.
useTables(tables, { levelStep: 10 })

const [SPIRIT, ORK, KNIGHT] = [110101, 130101, 110201]
const KILL = 14 // code of the operation that the trigger effect below asks for each time it fires

/** How often a card's trigger half runs. */
function fires(code: number, coe: Cell, fields: Partial<PlayOptions>, row = {}) {
  // `row` is spread last, so a test can replace any column set here, such as `trigger`.
  const cardData = card({ triggerReq: code, triggerReqCoe: coe, triggerEffect: 22, ...row })
  const { calBfs } = crCalOutCardEffect(play(cardData, fields))
  return Object.values(calBfs).filter(({ fn }) => fn === KILL).length
}

/**
 * The ids must agree with the `p100001` and `p100002` keys and the `wid` of the fight records
 * below.
 */
const own = (fields: Partial<CardPlayerVO>) => ({ ivo: player(100001, fields) })
const their = (fields: Partial<CardPlayerVO>) => ({ evo: player(100002, fields) })

/** Five heroes on their places, at these levels, listed from the last place to the first. */
const lineup = (...levels: number[]): Partial<CardPlayerVO> => {
  const ids = [SPIRIT, ORK, KNIGHT, 120101, 120201]
  // The list runs against the places, so a condition has to go by `position`, not by index. In
  // `lineup(2, 3, 1, 1, 1)` the first two places hold levels 2 + 3 = 5, while the first two
  // entries of the list would give 2.
  return {
    fightHeroVOS: ids.map((heroID, place): HeroEntry => ({ heroID, position: place + 1 })).reverse(),
    expArray: Object.fromEntries(levels.map((level, place) => [ids[place], (level - 1) * 10])),
  }
}

const entry = (hurt: number, surplusHp = 1) => ({ hurt, surplusHp })
/**
 * Own damage is 30 + 50.9 + 20 = 100.9, and the ork has fallen. Of the opponents two have fallen,
 * one at exactly 0 and one below it, while the knight stands with 3.
 */
const fought = {
  ...own({ fightHeroVOS: lineup().fightHeroVOS }),
  ...their({ fightHeroVOS: lineup().fightHeroVOS }),
  lastFightRecord: {
    wid: '100001',
    p100001: { [`h${SPIRIT}`]: entry(30), [`h${KNIGHT}`]: entry(50.9), [`h${ORK}`]: entry(20, 0) },
    p100002: { [`h${SPIRIT}`]: entry(0, 0), [`h${ORK}`]: entry(0, -5), [`h${KNIGHT}`]: entry(0, 3) },
  },
}
/**
 * The opponent wins, with `wid` as a number this time. Total damage is 0, so no hero has a share
 * of it, and neither share condition (31, 32) may fire, even with the arguments 0 and 1.
 */
const idle = { ...fought, lastFightRecord: { wid: 100002, p100001: { [`h${SPIRIT}`]: entry(0) } } }

const hand = (...cardIDs: number[]) => own({ handCardArray: cardIDs.map(cardID => ({ cardID, rv: 0.5 })) })

/**
 * Each case holds the condition code, its argument, the fields that differ from a plain play, and
 * the expected number of fires. Many come in pairs on both sides of a limit: 80.9 damage meets
 * `51|80` but not `51|81`.
 */
const cases: [number, Cell, Partial<PlayOptions>, number][] = [
  [0, 0, {}, 1],
  [1, 0, {}, 1],
  [2, '3|1', own({ prev_card_cardKeyWord: '1|4' }), 1],
  [2, '3', own({ prev_card_cardKeyWord: '1|4' }), 0],
  [36, '3|1', own({ prev_card_cardKeyWord: 1 }), 1],
  [5, '2|3', own({ prev_card_all_cardKeyWord: ['1', '3'] }), 1],
  [5, '2', own({ prev_card_all_cardKeyWord: ['1', '3'] }), 0],
  [10, 5, their(lineup(2, 3, 1, 1, 1)), 1],
  [10, 6, their(lineup(2, 3, 1, 1, 1)), 0],
  [11, 5, their(lineup(2, 3, 1, 1, 1)), 1],
  [12, 7, their(lineup(1, 1, 2, 2, 3)), 1],
  [13, 6, their(lineup(1, 1, 2, 2, 3)), 0],
  [14, 9, own(lineup(1, 1, 2, 2, 3)), 1],
  [15, 8, own(lineup(1, 1, 2, 2, 3)), 0],
  [16, 9, their(lineup(1, 1, 2, 2, 3)), 1],
  [17, 9, their(lineup(1, 1, 2, 2, 3)), 1],
  [18, 4, own({ energy_reduce: 4 }), 1],
  [19, 4, own({ cur_energy: 4 }), 0],
  [20, 4, own({ cur_energy: 3 }), 1],
  [21, 9, own({ last_energy: 0 }), 1],
  [22, 0, {}, 0],
  [23, 1, own({ towerNumber: 2 }), 1],
  [24, 1, own({ towerNumber: 2 }), 0],
  [25, 99, own({ towerHp: 10 }), 1],
  [26, 100, own({ expArray: { [ORK]: 5 }, lastRoundExpArray: { [ORK]: 4 } }), 1],
  [26, 53, own({ expArray: { [ORK]: 5 }, lastRoundExpArray: { [ORK]: 5 } }), 0],
  [27, 53, own({ expArray: { [ORK]: 5 } }), 1],
  [27, 51, own({ expArray: { [ORK]: 5 } }), 0],
  [28, SPIRIT, fought, 1],
  [28, ORK, fought, 0],
  [28, SPIRIT, {}, 0],
  [29, 2, fought, 1],
  [29, 3, fought, 0],
  [30, `${SPIRIT}|30`, fought, 1],
  [30, `${SPIRIT}|31`, fought, 0],
  [31, `${SPIRIT}|0.2`, fought, 1],
  [32, `${SPIRIT}|0.2`, fought, 0],
  [31, `${SPIRIT}|0`, idle, 0],
  [32, `${SPIRIT}|1`, idle, 0],
  [33, '51|80', fought, 1],
  [33, '51|81', fought, 0],
  [34, 0, fought, 1],
  [34, 0, {}, 0],
  [35, 0, idle, 1],
  [37, 0, own({ out_count_double_effect_card: [900001, 10101, 900001] }), 3],
  [38, 2, { roundNumber: 3 }, 1],
  [39, 3, { roundNumber: 3 }, 0],
  [40, 4, own({ addCardNum: 5 }), 1],
  [41, 4, own({ addCardNum: 5 }), 0],
  [42, 0, own({ card_length_take: 3, card_length_throw: 3 }), 1],
  [43, 0, own({ card_length_take: 4, card_length_throw: 3 }), 0],
  [44, 2, own({ card_length_throw: 3 }), 1],
  [45, 3, own({ card_length_throw: 3 }), 0],
  [54, 2, own({ hashCurRoundUplvHeroIDArray: [SPIRIT, SPIRIT, SPIRIT, ORK, ORK] }), 2],
  [54, 0, own({ hashCurRoundUplvHeroIDArray: [SPIRIT] }), 0],
  [55, 2, own({ hashAllRound_outCardNum: { 900001: 5 } }), 2],
  [55, 2, {}, 0],
  [56, 2, hand(900001, 10101, 10102, 10103, 10104), 2],
  [57, 3, hand(10101, 10103), 1], // an energy and an experience card
  [57, 2, hand(10101, 10103), 0],
  [58, 1, own({ hashKeyNum_curRound_playCard: { 4: 2 } }), 1],
  [58, -1, {}, 0],
  [59, 1, { ...own({ towerNumber: 2 }), ...their({ towerNumber: 2 }) }, 1],
  [59, 2, { ...own({ towerNumber: 3 }), ...their({ towerNumber: 2 }) }, 0],
  [59, 3, { ...own({ towerNumber: 2 }), ...their({ towerNumber: 2 }) }, 0],
]

test.each(cases)('condition %i with %s', (code, coe, fields, times) => {
  // Resolving a card can change the player, as condition 37 does with its count, and `fought`
  // serves several cases, so each one works on its own copy.
  expect(fires(code, coe, structuredClone(fields))).toBe(times)
})

test('a card asks for the level of the hero it belongs to', () => {
  const level3 = own({ expArray: { [SPIRIT]: 20 } })
  expect(fires(8, 3, level3, { cardID: 10101 })).toBe(1)
  expect(fires(9, 2, level3, { cardID: 10101 })).toBe(0)
  // A card without a hero level must not pass as level 0, which would meet both of these limits.
  expect(fires(8, 0, level3)).toBe(0)
  expect(fires(9, 5, level3)).toBe(0)
})

test('a discarded card fires only when its column says so', () => {
  // `outType` 2 is a discard; the table expects 0 from the same condition 22, where no discard is
  // set.
  const discarded = (trigger: number) => fires(22, 0, { outType: 2 }, { trigger })
  expect([discarded(1), discarded(0)]).toEqual([1, 0])
})

test('a card that counts its tries fires once more at each try', () => {
  // Both calls share this player on purpose, since the count of tries is kept on it.
  const options = own({})
  expect([fires(37, 0, options), fires(37, 0, options)]).toEqual([1, 2])
})

// The columns are the condition code, the type of the buff it stores, and the fires expected at
// each of three later plays.
test.each([
  [3, 1, [1, 0, 0]],
  [4, 2, [1, 1, 1]],
  [7, 3, [1, 0, 0]],
])('condition %i lets later cards fire the trigger effect', (code, type, times) => {
  const storing = card({ cardID: 900002, triggerReq: code, triggerReqCoe: 3, triggerEffect: 22 })
  // The buff refers to its card by the id 900002, so that row has to be in the tables when a later
  // card sets off its effect.
  useTables(tables, { levelStep: 10, cards: [storing] })
  const ivo = player(100001)
  // Resolving only returns operations, so this applies the two that matter here to the player: 4
  // adds a buff, 3 removes one. Without that, no later play would see the stored buff. It returns
  // the card id carried by each fire.
  const change = (options: PlayOptions) => {
    const operations = Object.values(crCalOutCardEffect(options).calBfs)
    for (const { fn, p } of operations) {
      if (fn === 4) ivo.haveBuffCardArray.push(p[0] as never)
      if (fn === 3) ivo.haveBuffCardArray.splice(ivo.haveBuffCardArray.indexOf(p[0] as never), 1)
    }
    return operations.filter(({ fn }) => fn === KILL).map(({ p }) => p[0])
  }
  expect(change(play(storing, { ivo }))).toEqual([])
  expect(ivo.haveBuffCardArray).toMatchObject([{ type, key: 3, value: 1, cardID: 900002 }])

  // The plays run in order on the same player, so a buff used up by the first is gone for the
  // second.
  const later = times.map(() => change(play(card({ cardKeyWord: '1|3' }), { ivo })))
  // Each fire must name the storing card, not the one just played: a count of 1 becomes
  // `[900002]`, 0 an empty list.
  expect(later).toEqual(times.map(count => Array(count).fill(900002)))
})

test('a next-card condition is spent on a card without the keyword', () => {
  const ivo = player(100001, {
    haveBuffCardArray: [{ uuid: 'a', cardID: 900002, type: 1, key: 3, value: 1 }],
  })
  const { calBfs } = crCalOutCardEffect(play(card({ cardKeyWord: 1 }), { ivo }))
  // The removal comes first and no `KILL` follows: the buff is lost although keyword 1 misses its
  // key 3.
  expect(Object.values(calBfs).map(({ fn, p }) => [fn, p.length])).toEqual([
    [3, 1],
    [2, 1],
  ])
})

test('condition 6 fires once for every earlier card of its keyword', () => {
  // Keyword 3 counts both as text and as number, which gives 2 fires.
  const before = own({ prev_card_all_cardKeyWord: ['3', '1', 3] })
  expect(fires(6, 3, before, { trigger: 1 })).toBe(2)
})
