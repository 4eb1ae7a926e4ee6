/*
 * Checks that blessings, pacts and trainings do what their Chinese texts say. One half plays a
 * fixed course of rounds and cards, with and without a blessing, and keeps the differences by
 * name. The other half reads the text with a pattern and builds the differences it promises under
 * the same names. Both must agree exactly, so a change that the text doesn't mention fails as well
 * as a missing one. Texts about the play of cards have their expected numbers written out instead.
 */
import { expect, it } from 'vitest'
import blessRows from '../../../assets/tables/excel_adv_bless.json'
import pactRows from '../../../assets/tables/excel_adv_demon.json'
import trainRows from '../../../assets/tables/excel_adv_train.json'
import itemRows from '../../../assets/tables/excel_props.json'
import { crCalOutCardCost, type LastFightRecord } from '../../../src/rules/cards'
import { classCount } from '../../../src/rules/cards/bonds'
import { giftsOf, removalsOf, silverWith } from '../../adventure/tables'
import { NAMES } from '../../battle/fixture'
import { randomFrom } from '../../random'
import { type Match, Mode, Phase, type Side } from '../Match'
import { applyBlessings, blessRoundEnd } from './blessings'
import { bonusesOf, gainsOf, sumOf } from './bonuses'
import { optionsOf, useCard } from './cards'
import { startRound } from './rounds'
import { field, newSide } from './sides'
import { cardTable, heroLevels } from './tables'

/**
 * The keys are the words that the texts use and the values are the ids in the hero tables, races
 * and professions together. The same words go into the pattern, into the names of measured bonds
 * and into the choice of heroes.
 */
const CLASSES: Record<string, number> = {
  元素族: 51,
  人族: 52,
  蛮族: 53,
  机械族: 54,
  灵族: 55,
  战士: 11,
  骑士: 12,
  刺客: 13,
  猎人: 14,
  法师: 15,
  术士: 16,
  牧师: 17,
}
/** Heroes of all races and professions. */
const LINEUP = [110201, 110101, 120601, 130501, 140501, 150201, 120301]
const ROUNDS = [1, 2, 3, 4, 5]
/**
 * Factor for texts that pay for each tower of a side; it has to equal the number of towers that a
 * new side has standing.
 */
const TOWERS = 3
/**
 * With a base of 100, a percentage in a text is also the number of coins.
 */
const SILVER = 100
/** Energy that neither runs out nor reaches its limit in any round. */
const ENERGY = 12

/** Plain cards. 军团出击 also gives a race 30 experience each: some texts are about amounts below 40. */
const CARDS = { 元素微光: 10201, 时光宝典: 10202, 中型经验: 10203, 军团出击: 10204, 换岗: 40407, 一把火: 20307 }
/**
 * Part of the measured names as well: energy from throwing a card away is promised under this
 * word.
 */
const DISCARD = '丢弃'
const [PLAYED, DISCARDED] = [1, 2]

const sum = (list: readonly number[]) => list.reduce((total, value) => total + value, 0)
/**
 * Cuts to thousandths, so that sums of fractions such as 0.1 + 0.2 compare equal to 0.3.
 */
const round = (value: number) => Math.round(value * 1000) / 1000

const texts = [
  ...blessRows.map(({ blessID, blessReq }) => ({ id: blessID, text: blessReq })),
  ...pactRows.map(({ demonID, demonReq }) => ({ id: demonID, text: demonReq })),
]

function open(blessings: readonly number[]): Match {
  const [own, other] = [1, 2].map(uid => {
    const person = {
      uid,
      nickName: '',
      head: '',
      stars: 0,
      frame: 0,
      tower: 0,
      skins: new Map(),
      pool: new Set<number>(),
    }
    // The uid is also the seed, so every match opened here draws the same random numbers and a
    // difference can't come from chance.
    const side = newSide({ ...person, cardsOf: () => [], props: new Set() }, randomFrom(uid))
    field(
      side,
      LINEUP.map((heroId, i) => ({ heroId, position: i + 1 })),
    )
    return side
  })
  const match = {
    mode: Mode.adventure,
    own,
    other,
    up: own,
    phase: Phase.play,
    round: 0,
    used: [],
    lastFight: null,
    seed: 1,
  }
  // Only the own side gets the blessings. Whatever then differs for the other side is an effect on
  // the opponent.
  applyBlessings(match as unknown as Match, own, blessings)
  return match as unknown as Match
}

type Changes = Record<string, number>

/** What a card costs a side, and the energy and experience that it brings, under this name. */
function use(match: Match, who: string, side: Side, cardID: number, name: string): Changes {
  const type = name === DISCARD ? DISCARDED : PLAYED
  const { record } = side
  const expOf = () => Object.values(record.expArray).reduce((sum, exp) => sum + exp, 0)
  const row = cardTable.get(cardID) ?? expect.fail()
  // Asked before the card is played, since playing it can change what the next one costs. Throwing
  // a card away costs nothing.
  const cost = type === PLAYED ? crCalOutCardCost(optionsOf(match, side, row, type)) : 0
  record.cur_energy = ENERGY
  record.handCardArray = [{ cardID, id: 1 } as never]
  const exp = expOf()
  expect(useCard(match, side, type, cardID)).toBe(1)
  // The cost is added back to get the energy gained: from 12, a card that costs 3 and brings 1
  // leaves 10, and 10 - 12 + 3 = 1.
  return {
    [`${who}${name}消耗`]: cost,
    [`${who}${name}能量`]: record.cur_energy - ENERGY + cost,
    [`${who}${name}经验`]: expOf() - exp,
  }
}

/** Everything that a blessing can change, by name. */
function measure(ids: readonly number[]): Changes {
  const match = open(ids)
  // These are the words for the two sides in the texts, so measured and promised names match.
  const sides = [
    ['己方', match.own],
    ['敌方', match.other],
  ] as const
  const seen: Changes = { 银币: silverWith(ids, SILVER), 移除: sum(ids.map(removalsOf)), 获得: sum(ids.map(giftsOf)) }
  for (const round of ROUNDS) {
    // the sides take turns at winning the last fight
    match.lastFight = round > 1 ? ({ wid: round % 2 ? match.own.uid : match.other.uid } as LastFightRecord) : null
    // Refilled before each round, so that the gain of one round doesn't count in the next.
    for (const [, { record }] of sides) record.cur_energy = ENERGY
    startRound(match)
    for (const [who, { record }] of sides) {
      seen[`${who}能量${round}`] = record.cur_energy - ENERGY
      seen[`${who}补牌${round}`] = record.addCardNum
    }
  }
  // Cards are played only after all five rounds, on the same match, and each play may influence
  // the following ones. The order is the same for every measurement, so it cancels out when two
  // are compared.
  for (const [who, side] of sides) {
    for (const [name, id] of Object.entries(CLASSES)) seen[`${who}${name}羁绊`] = classCount(side.record, id)
    for (const [name, card] of Object.entries(CARDS)) Object.assign(seen, use(match, who, side, card, name))
    Object.assign(seen, use(match, who, side, CARDS.元素微光, DISCARD))
    // without what their bonds add
    const record = { ...side.record, hashRaceOrDutyNumBase: {}, hashRaceOrDutyNumExtra_advBlessDemon: {} }
    // Uses a copy of the record with empty bond counts. Otherwise a text that only raises a bond
    // would also show up as changed attributes of heroes.
    for (const hero of LINEUP) {
      const { bonus, shares } = bonusesOf({ ...side, record }, hero)
      for (const [id, amount] of Object.entries({ ...bonus, ...shares })) seen[`${who}${hero}:${id}`] = amount
    }
    // Brings the energy back to the starting amount, from which the gain at the end of the round
    // is counted below.
    side.record.cur_energy = ENERGY
  }
  blessRoundEnd(match)
  for (const [who, { record }] of sides) seen[`${who}回合末`] = record.cur_energy - ENERGY
  return seen
}

/**
 * The measurement without blessings, taken once and compared with each of the others.
 */
const usual = measure([])

/** Everything that is different with a blessing, by name. */
function changesBy(id: number): Changes {
  const seen = measure([id])
  // Names from both measurements, because a blessing can add an attribute that is absent without
  // it, or the reverse; an absent one counts as 0.
  const names = [...new Set([...Object.keys(usual), ...Object.keys(seen)])]
  const changes = names.map((name): [string, number] => [name, round((seen[name] ?? 0) - (usual[name] ?? 0))])
  return Object.fromEntries(changes.filter(([, change]) => change))
}

const name = Object.keys(NAMES).join('|')
const kind = Object.keys(CLASSES).join('|')

/** The words in the texts that say when, for whom and what. */
const WORDS = new RegExp(
  [
    '(?<round>每回合(?=补牌)|每回合开始|每回合结束|首回合|前\\d回合|第\\d回合|之后每回合|上一场战斗获胜|上一场战斗落败)',
    '(?<towers>(?:己方|敌方)每有一座塔)',
    `(?<bond>${kind}|全部(?:种族与职业)?)羁绊(?<bonds>[+-]\\d)`,
    `(?<heroes>${kind})英雄`,
    `(?<attribute>${name})(?<more>[+-]\\d+)(?<percent>%?)`,
    '能量(?:额外)?(?<energy>[+-]\\d)',
    '补牌数?(?<refills>[+-]\\d)',
    '多补(?<extra>\\d)张牌',
    '(?<card>经验牌|法术牌|全部卡牌)消耗(?<cost>[+-]\\d)',
    '(?<discard>丢弃卡牌)',
    '基础银币(?<silver>[+-]\\d+)%',
    '多得(?<coins>\\d+)枚银币',
    '移除(?<removed>\\d)张',
    '获得(?<given>\\d)张',
    '(?<who>己方|敌方|你)',
  ].join('|'),
  'g',
)
const EVERY = '每回合开始'
/**
 * A phrase that isn't listed, such as 每回合开始, means all five rounds. The last two entries depend on
 * measure, which lets the own side win before rounds 3 and 5 and lose before 2 and 4.
 */
const ROUNDS_OF: Record<string, readonly number[]> = {
  首回合: [1],
  前2回合: [1, 2],
  前3回合: [1, 2, 3],
  之后每回合: [3, 4, 5],
  第3回合: [3],
  上一场战斗获胜: [3, 5],
  上一场战斗落败: [2, 4],
}
/**
 * The experience cards stand in the order in which they are played, because a text about the first
 * cards of a round takes only the front of the list.
 */
const COSTS: Record<string, string[]> = {
  经验牌: ['中型经验', '军团出击', '一把火'],
  法术牌: ['换岗'],
  全部卡牌: ['中型经验', '军团出击', '一把火', '换岗'],
}

/** What a text promises, by the names under which it is measured. */
function promisedBy(text: string): Changes {
  const changes: Changes = {}
  const add = (key: string, change: number) => {
    changes[key] = round((changes[key] ?? 0) + change)
  }
  // These carry over from one match of the pattern to the next, until another word replaces them.
  // So 第3回合能量+2 gives 己方能量3 = 2, and 己方每有一座塔能量+1 gives 3 in each round. Naming a side clears the
  // heroes, and naming a time clears the tower factor.
  let [who, when, towers, heroes] = ['己方', EVERY, 1, '']
  let discards = false
  // some texts change the cost of the first cards of a round only
  const count = Number(text.match(/前(\d)张/)?.[1] ?? Number.POSITIVE_INFINITY)
  // Puts in the word that this wording leaves out; without it the pattern would find no energy for
  // the opponent.
  for (const { groups = {} } of text.replace('敌方+1', '敌方能量+1').matchAll(WORDS)) {
    const { attribute, bond, card, energy, refills, extra } = groups
    if (groups.who) [who, heroes] = [groups.who === '敌方' ? '敌方' : '己方', '']
    if (groups.round) [when, towers] = [groups.round, 1]
    if (groups.heroes) heroes = groups.heroes
    if (groups.towers) towers = TOWERS
    if (groups.discard) discards = true
    // A word for all bonds is no key of CLASSES and therefore stands for every class.
    for (const it of bond ? (CLASSES[bond] ? [bond] : Object.keys(CLASSES)) : [])
      add(`${who}${it}羁绊`, Number(groups.bonds))
    for (const hero of attribute ? LINEUP : []) {
      const { race, duty } = heroLevels.get(hero) ?? expect.fail()
      const isMeant = !heroes || [race, duty].includes(CLASSES[heroes])
      // Percentages are measured as shares, so +15% is expected as 0.15, while plain amounts stay
      // as they are.
      if (isMeant) add(`${who}${hero}:${NAMES[attribute]}`, Number(groups.more) / (groups.percent ? 100 : 1))
    }
    for (const it of card ? COSTS[card].slice(0, count) : []) add(`${who}${it}消耗`, Number(groups.cost))
    const rounds = ROUNDS_OF[when] ?? ROUNDS
    // Once a text has spoken of throwing cards away, its energy belongs to that and no longer to a
    // round.
    if (energy && discards) add(`${who}丢弃能量`, Number(energy))
    else if (energy && when === '每回合结束') add(`${who}回合末`, Number(energy))
    else if (energy) for (const round of rounds) add(`${who}能量${round}`, towers * Number(energy))
    for (const round of refills || extra ? rounds : []) add(`${who}补牌${round}`, Number(refills ?? extra))
    if (groups.silver) add('银币', (SILVER * Number(groups.silver)) / 100)
    if (groups.coins) add('银币', Number(groups.coins))
    if (groups.removed) add('移除', Number(groups.removed))
    if (groups.given) add('获得', Number(groups.given))
  }
  // Drops changes that add up to zero, as changesBy does, since the comparison would otherwise
  // fail on them.
  return Object.fromEntries(Object.entries(changes).filter(([, change]) => change))
}

/** Expected changes for texts about the play of cards, by the cards that are played here. */
const ON_CARDS: Record<number, Changes> = {
  71027: { 己方元素微光能量: 3 },
  71028: { 己方中型经验经验: 120 },
  71029: { 己方中型经验经验: 12, 己方军团出击经验: 21, 己方一把火经验: 34 },
  71030: { 己方中型经验经验: 10, 己方军团出击经验: 10, 己方一把火经验: 10 },
  71031: { 己方元素微光能量: 1, 己方时光宝典能量: 1 },
  71032: { 己方时光宝典能量: 1 },
  // the piles are almost empty here: each play shuffles them, until there is nothing left to refill
  71036: {
    ...promisedBy('补牌数+1'),
    ...Object.fromEntries(
      ['元素微光', '时光宝典', '中型经验', '军团出击', '换岗', '一把火'].map(card => [`己方${card}能量`, 1]),
    ),
  },
  71037: { 己方军团出击经验: 20 },
  71038: { 己方军团出击能量: 1 },
  71039: { 己方回合末: 1 },
  72005: { 己方中型经验消耗: -1, 己方军团出击消耗: -1, 己方一把火消耗: -1, 己方丢弃能量: -1 },
  72006: {
    ...promisedBy('经验牌消耗+1'),
    己方中型经验经验: 24,
    己方军团出击经验: 42,
    己方一把火经验: 67,
  },
  72007: {
    ...promisedBy('你的补牌数+1'),
    ...{ 己方元素微光能量: 3, 己方时光宝典能量: 2, 敌方元素微光能量: 3, 敌方时光宝典能量: 2 },
  },
  72008: { 己方中型经验消耗: 3, 己方中型经验经验: 60 },
  // one of the cards costs no more than 1
  72013: { ...promisedBy('你的全部卡牌消耗-2，敌方经验牌消耗-1'), 己方换岗消耗: -1 },
  72012: { 己方元素微光能量: 2, 己方时光宝典能量: 2, 敌方丢弃能量: 1 },
}

/** How often the event that a text names happens here: two dear cards are played and two cheap ones, two heroes rise. */
const TIMES: Record<number, number> = { 71033: 2, 71034: 2, 71035: 2 }

it.each(texts)('$id does what it says: $text', ({ id, text }) => {
  const promised = ON_CARDS[id] ?? promisedBy(text)
  // Scales the whole promise for events that happen more than once in the measured course: with 2
  // times, a change of 1 is expected as 2.
  const expected = TIMES[id]
    ? Object.fromEntries(Object.entries(promised).map(([name, change]) => [name, change * TIMES[id]]))
    : promised
  expect(changesBy(id)).toEqual(expected)
  // the item of this id has the same text
  expect(itemRows.find(({ itemID }) => itemID === id)?.itemDescribe).toBe(text)
})

it.each(trainRows)('training $trainID gives $trainName what it says: $trainReq', row => {
  const { trainName, trainReq, trainBelong, attribute } = row
  const { bonus, shares } = sumOf(gainsOf(trainBelong, attribute), [CLASSES[trainName]])
  // Removes the side and the hero from names like 己方110201:id. Heroes of the trained class are all
  // promised the same, so they fall together into one entry for each attribute.
  const gains = Object.entries(promisedBy(trainReq)).map(([key, change]) => [key.split(':')[1], change])
  expect({ ...bonus, ...shares }).toEqual(Object.fromEntries(gains))
})
