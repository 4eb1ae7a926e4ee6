/*
 * Turns the condition at the start of a card's sentence into situations that a test can play. The
 * test in cards.test.ts takes the first key that the sentence begins with and hands the numbers
 * found at each N to its entry, which returns the cases. Each case gets a fresh trial: `before`
 * prepares it, the promised gains are worked out with `count`, and then the card is played and
 * measured. What `before` itself gains thus stays out of the comparison, and `count` sees the
 * prepared situation.
 */
import { activeBonds } from '../../../practice/match/rules/bonds'
import { heroes } from '../../../practice/world'
import { type Partner, SPELL, type Trial } from './Trial'

/** A situation, and how many times the card brings its conditional gain there. */
export interface Case {
  /**
   * A function suits counts that depend on the lineup, which differs with the hero who owns the
   * card.
   */
  count: number | ((trial: Trial) => number)
  /**
   * If this leaves the energy at 0, the test sets it to 12 again before the card is played.
   */
  before?: (trial: Trial, cardId: number) => void
  /** Cards played afterwards. */
  after?: (partner: Partner) => number[]
  /**
   * Draws a luck of 0.999 instead of 0.001 and expects the upper number of a range in the text.
   */
  isLucky?: boolean
  /**
   * Throws the card away instead of playing it, which promises 1 energy and the conditional gains,
   * but not the unconditional ones.
   */
  isDiscarded?: boolean
}

export const at = (count: Case['count'], before?: Case['before'], more: Partial<Case> = {}): Case => ({
  count,
  before,
  ...more,
})
/**
 * The later cards' own gains, less their costs, are added to the expectation separately, so
 * `count` covers only the conditional gain of the card on trial.
 */
const then = (count: number, after: Case['after']): Case => ({ count, after })
const useFirst =
  (...names: (keyof Partner | 'spell')[]) =>
  (trial: Trial) => {
    // Order matters, as the last name is the card played directly before the one on trial. Each
    // card is paid from the energy of the round, and a refused one throws.
    for (const name of names) trial.use(name === 'spell' ? SPELL : trial.partner[name])
  }

/**
 * Only the number changes; no rounds are played in between.
 */
export const inRound = (round: number) => (trial: Trial) => {
  trial.match.round = round
}
export const withRecord = (fields: object) => (trial: Trial) => {
  Object.assign(trial.record, fields)
}
/**
 * The card on trial joins these afterwards, so a count of 0 still means a hand of one card when it
 * is played.
 */
export const withHand = (count: number) => (trial: Trial) => {
  const { experience } = trial.partner
  withRecord({ handCardArray: Array.from({ length: count }, () => ({ cardID: experience, rv: 0.5 })), addCardNum: 0 })(
    trial,
  )
}
/**
 * Both sides are set each time, so a condition on own towers alone meets an enemy with all three.
 */
const withTowers =
  (own: number, other = 3) =>
  (trial: Trial) => {
    trial.leaveTowers(trial.own, own)
    trial.leaveTowers(trial.other, other)
  }
/**
 * The range from 0 to 1 covers just the first place of the lineup, the hero on trial.
 */
const ownLevel = (level: number) => (trial: Trial) => trial.raise(trial.own, level, 0, 1)
const enemyLevels = (sum: number) => (trial: Trial) => trial.raise(trial.other, sum)
const distinct = (of: 'race' | 'profession') => (trial: Trial) =>
  new Set(trial.heroes.map(id => heroes.get(id)?.[of])).size
/**
 * The last two digits of buffID serve as the level of the bond; a bond that is not active counts
 * 0.
 */
const levelOf = (bond: number) => (trial: Trial) => {
  const tier = activeBonds(trial.own).find(({ needClass }) => needClass === bond)
  return tier ? tier.buffID % 100 : 0
}
/**
 * The first situation meets the condition and the second just misses it. Passing undefined leaves
 * the trial as it starts.
 */
const both = (yes: Case['before'], no: Case['before']) => [at(1, yes), at(0, no)]

/** Conditions by their text, with "N" for its numbers. Each gives situations close to its limit on both sides. */
export const CONDITIONS: Record<string, (...numbers: number[]) => Case[]> = {
  // Time
  '抢先：前N回合': n => both(inRound(n), inRound(n + 1)),
  '后劲：第N回合起': n => both(inRound(n), inRound(n - 1)),
  // Towers
  '领先：塔不少于敌方时': () => both(withTowers(2, 2), withTowers(1, 2)),
  '追赶：塔不多于敌方时': () => both(withTowers(2, 2), withTowers(3, 2)),
  '灯火：每座塔': () => [at(3), at(1, withTowers(1))],
  '残灯：每熄N座塔': () => [at(0), at(2, withTowers(1))],
  '稳固：三座塔都在时': () => both(withTowers(3), withTowers(2)),
  '告急：失去过塔时': () => both(withTowers(2), withTowers(3)),
  // With two towers left the front one stands at the second place, so N of 5 gives hit points of
  // 0, 5 and 20, and the counter-case 0, 4 and 20.
  最前方的塔恰有N点生命时: n =>
    both(
      trial => trial.leaveTowers(trial.own, 2, n),
      trial => trial.leaveTowers(trial.own, 2, n - 1),
    ),
  // Lineups
  己方每有N个种族: () => [at(distinct('race'))],
  己方每有N个职业: () => [at(distinct('profession'))],
  '同袍：每有N名猎人': () => [at(2)],
  // 12 is the number that Reader.ts gives to 骑士.
  骑士羁绊每有N级: () => [at(levelOf(12))],
  // Five heroes at level 1 make 5. A sum of 8 is spread as levels 1, 1, 2, 2 and 2. These counts
  // fit an N of 1.
  己方英雄每有N级: () => [at(5), at(8, trial => trial.raise(trial.own, 8))],
  '老手：满N级时': n => both(ownLevel(n), ownLevel(n - 1)),
  '新手：不超过N级时': n => both(ownLevel(n), ownLevel(n + 1)),
  '精锐：全队合计满N级时': n =>
    both(
      trial => trial.raise(trial.own, n),
      trial => trial.raise(trial.own, n - 1),
    ),
  '强敌：敌方全队合计满N级时': n => both(enemyLevels(n), enemyLevels(n - 1)),
  '弱敌：敌方全队合计不到N级时': n => both(enemyLevels(n - 1), enemyLevels(n)),
  // The last fight
  '乘胜：': () =>
    both(
      trial => trial.remember(true),
      trial => trial.remember(false),
    ),
  '不服：': () => [
    at(0),
    ...both(
      trial => trial.remember(false),
      trial => trial.remember(true),
    ),
  ],
  '幸存：': () =>
    both(
      trial => trial.remember(true),
      trial => trial.remember(true, [], 0),
    ),
  '战功：伤害满N时': n =>
    both(
      trial => trial.remember(true, [n]),
      trial => trial.remember(true, [n - 1]),
    ),
  // the hero and the third one of the lineup are warriors
  '合力：战士伤害满N时': n =>
    both(
      trial => trial.remember(true, [n - 1, 0, 1]),
      trial => trial.remember(true, [n - 1, 1]),
    ),
  '主攻：伤害占全队三成时': () =>
    both(
      trial => trial.remember(true, [30, 70]),
      trial => trial.remember(true, [29, 71]),
    ),
  // The damage adds up to 100, so 19 and 21 are shares just below and just above two tenths.
  上一场伤害不到全队两成时: () =>
    both(
      trial => trial.remember(true, [19, 81]),
      trial => trial.remember(true, [21, 79]),
    ),
  // Energy
  '充盈：能量超过N点时': n => both(withRecord({ cur_energy: n + 1 }), withRecord({ cur_energy: n })),
  '拮据：能量不足N点时': n => both(withRecord({ cur_energy: n - 1 }), withRecord({ cur_energy: n })),
  '挥霍：本回合用过N点能量时': n => both(withRecord({ energy_reduce: n }), withRecord({ energy_reduce: n - 1 })),
  '见底：上回合能量用光时': () => both(withRecord({ last_energy: 0 }), withRecord({ last_energy: 1 })),
  '丰收：本回合每得N点能量': n => [
    at(1),
    at(2, withRecord({ energy_add: 3 * n - 1 })),
    at(9, withRecord({ energy_add: 9 * n })),
  ],
  '热战：每用过N点能量': () => [
    at(0),
    at(5, withRecord({ energy_reduce: 5 })),
    at(20, withRecord({ energy_reduce: 20 })),
  ],
  '蓄势：每持有N点能量': () => [at(4, withRecord({ cur_energy: 4 })), at(12), at(6, withRecord({ cur_energy: 6 }))],
  // Cards played before and afterwards
  '接续(经验)：': () => [
    at(1, useFirst('experience')),
    at(0, useFirst('experience', 'energy')),
    at(0, newRoundAfter('experience')),
  ],
  '接续(能量)：': () => [
    at(1, useFirst('energy')),
    at(0, useFirst('energy', 'experience')),
    at(0, newRoundAfter('energy')),
  ],
  '呼应(法术)：': () => [at(1, useFirst('spell', 'energy')), at(0, useFirst('energy')), at(0, newRoundAfter('spell'))],
  '累积(经验)：本回合每张': () => [
    at(2, useFirst('experience', 'energy', 'experience')),
    at(0, newRoundAfter('experience')),
  ],
  '专注：打出过N张经验牌时': () => both(useFirst('experience', 'experience'), useFirst('experience', 'energy')),
  '熟练：': () => [at(1), at(3, useItself(2))],
  '苦练：每打出过N次': () => [at(0), at(2, useItself(2))],
  '升级潮：本回合每次升级': () => [at(0), at(1, useFirst('experience')), at(0, newRoundAfter('experience'))],
  '受教：刺客本回合得过经验时': () => both(ownLevel(2), undefined),
  '引子(经验)：': () => [then(1, it => [it.experience, it.experience]), then(0, it => [it.energy, it.experience])],
  '等候(能量)：': () => [then(1, it => [it.experience, it.energy, it.energy])],
  '常驻(法术)：本回合每张': () => [then(2, () => [SPELL, SPELL])],
  '倾注：每点能量使': () => [at(12), at(20, withRecord({ cur_energy: 20 }))],
  '弃置：': () => [at(0), at(1, undefined, { isDiscarded: true })],
  // Hand and piles
  '清仓：手牌全弃，每张': () => [at(2, withHand(2)), at(0, withHand(0))],
  '纯色：手牌只有N种时': () => both(withHand(0), withHand(1)),
  '满载：剩余补牌多于N次时': n => both(withRecord({ addCardNum: n + 1 }), withRecord({ addCardNum: n })),
  '轻装：剩余补牌少于N次时': n => both(withRecord({ addCardNum: n - 1 }), withRecord({ addCardNum: n })),
  '牌势：初始补牌每有N次': () => [at(3), at(5, withRecord({ curRoundInitAddCardNum: 5 }))],
  // Equal piles still meet the condition; one card fewer to draw breaks it.
  牌库不少于弃牌堆时: () => both(withPiles(5, 5), withPiles(4, 5)),
  // Exactly N cards are not enough here, and in the next entry they are already too many.
  弃牌堆超过N张时: n => both(withPiles(5, n + 1), withPiles(5, n)),
  弃牌堆不到N张时: n => both(withPiles(5, n - 1), withPiles(5, n)),
  弃牌堆每有N张牌: () => [at(0), at(7, withPiles(5, 7)), at(20, withPiles(5, 20))],
  // The extra card checks rounding down: for N of 4, 13 cards still count 3.
  牌库每有N张牌: n => [at(3, withPiles(3 * n + 1, 5)), at(20, withPiles(20 * n, 5))],
}

/**
 * Shows that an effect ends with its round: the cards are played, then both sides move on and the
 * energy is back at 12.
 */
function newRoundAfter(...names: Parameters<typeof useFirst>) {
  return (trial: Trial) => {
    useFirst(...names)(trial)
    trial.nextRound()
  }
}
/**
 * Two earlier plays make the one on trial the third, which 熟练 counts as 3 and 苦练 as 2.
 */
const useItself = (count: number) => (trial: Trial, cardId: number) => {
  for (let time = 0; time < count; time++) trial.use(cardId)
}
/**
 * Sets only the two lengths in the record and puts no cards into the piles. Standing below
 * CONDITIONS is fine because the entries read it when called, after the module has loaded.
 */
const withPiles = (draw: number, discard: number) => withRecord({ card_length_take: draw, card_length_throw: discard })
