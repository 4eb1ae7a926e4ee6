/*
 * Plays cards in a trial and sets what happens beside what their text promises. The keys of DEEDS
 * are the texts of effects, with N for a number; each function prepares piles, hand or record,
 * plays the card with `trial.use` and returns the pair of seen and promised. The pair isn't
 * compared here. All steps change the one trial that was passed in, so measuring is part of the
 * play: a second `savingOn` meets what the first has left.
 */
import { withHand, withRecord } from './conditions'
import { add, type Gains, tidy, times, withoutEnergy } from './gains'
import { DISCARD, ENERGY, type Partner, rowOf, SPELL, type Trial } from './Trial'

export type Deed = (trial: Trial, cardId: number, ...numbers: number[]) => [seen: unknown, promised: unknown]

/** Sets the cards of both piles. The hand is not refilled. */
function lay({ own }: Trial, drawPile: number[], discardPile: number[]) {
  Object.assign(own, { drawPile, discardPile })
  own.record.addCardNum = 0
}
/**
 * Keeps the ids alone, so that other fields of a card in the hand don't matter in a comparison.
 */
const handOf = ({ record }: Trial) => record.handCardArray.map(({ cardID }) => cardID)

/** By how much playing a card is cheaper than its price. */
const savingOn = (trial: Trial, cardId: number) =>
  (trial.changeBy(() => trial.use(cardId)).energy ?? 0) + rowOf(cardId).enPoint

/** The next card is stronger if it is of the right kind; a card of another kind in between ends the effect. */
const strengthens = (of: (partner: Partner) => number, part: (gains: Gains) => Gains, isAny = false): Deed => {
  // Plays the next card three times: by itself, right after the card, and with an energy card in
  // between. With `isAny` the kind doesn't matter, so both sides of the second pair become true
  // and `spoiled` has no say.
  return (trial, cardId) => {
    const { energy } = trial.partner
    const next = of(trial.partner)
    const plain = trial.changeBy(() => trial.use(next))
    // Each measurement starts with the same energy, or the plays before it would have used up what
    // the later ones need.
    trial.record.cur_energy = ENERGY
    trial.use(cardId)
    const more = trial.changeBy(() => trial.use(next))
    trial.record.cur_energy = ENERGY
    trial.use(cardId)
    trial.use(energy)
    const spoiled = trial.changeBy(() => trial.use(next))
    return [
      [more, isAny || spoiled],
      [tidy(add(plain, part(plain))), isAny || plain],
    ]
  }
}

/** Effects other than gains, by their text. Each is tried, and gives the observed result and the promised one. */
export const DEEDS: Record<string, Deed> = {
  弃牌堆洗回牌库(trial, card) {
    // The two spells must be gone from the discard pile, while the played card itself lies there
    // afterwards.
    lay(trial, [SPELL], [SPELL, SPELL])
    trial.use(card)
    return [trial.own.discardPile, [card]]
  },
  牌库和弃牌堆互换(trial, card) {
    const { energy, experience } = trial.partner
    // a full hand takes none of them
    withHand(3)(trial)
    // One card against two different ones makes the swap visible. The played card then lands
    // behind the one that came from the draw pile.
    lay(trial, [energy], [experience, experience])
    trial.use(card)
    return [
      [trial.own.drawPile, trial.own.discardPile],
      [
        [experience, experience],
        [energy, card],
      ],
    ]
  },
  本局不再抽到(trial, card) {
    trial.use(card)
    return [trial.own.removed, [card]]
  },
  牌库N张牌本回合消耗N(trial, card) {
    const { energy, experience } = trial.partner
    lay(trial, [energy, experience, energy], [])
    trial.use(card)
    // The saving is the change of energy plus the price: a card with price 3 that takes 2 energy
    // gives -2 + 3 = 1.
    return [savingOn(trial, experience), 1]
  },
  随机丢弃N张其他手牌(trial, card, count) {
    withHand(2)(trial)
    trial.use(card)
    // The played card isn't one of the two in the hand, so a count of 1 has to leave 2 - 1 = 1.
    return [handOf(trial).length, 2 - count]
  },
  弃牌堆N张牌回到牌库(trial, card, count) {
    lay(trial, [], [SPELL, SPELL, SPELL])
    trial.use(card)
    return [trial.own.drawPile.length, count]
  },
  下一张牌消耗N(trial, card) {
    const { experience } = trial.partner
    trial.use(card)
    // The entries are evaluated from left to right. The first play uses the saving up, so the
    // second has to pay the full price.
    return [
      [savingOn(trial, experience), savingOn(trial, experience)],
      [1, 0],
    ]
  },
  本局此牌消耗N(trial, card) {
    trial.use(card)
    // The saving has to outlast the round in which the card was played.
    trial.nextRound()
    return [savingOn(trial, card), 1]
  },
  本回合所有牌消耗N(trial, card) {
    const { experience } = trial.partner
    trial.use(card)
    // Both plays must come before `nextRound`; the third one, after it, shows that the saving has
    // ended.
    const savings = [savingOn(trial, experience), savingOn(trial, experience)]
    trial.nextRound()
    return [
      [...savings, savingOn(trial, experience)],
      [1, 1, 0],
    ]
  },
  下回合所有牌消耗N(trial, card) {
    const { experience } = trial.partner
    trial.use(card)
    // Measured before the round changes, as the saving must not begin yet.
    const now = savingOn(trial, experience)
    trial.nextRound()
    return [
      [now, savingOn(trial, experience), savingOn(trial, experience)],
      [0, 1, 1],
    ]
  },
  '下一张牌若是经验牌，效果提升N%': strengthens(
    it => it.experience,
    gains => times(withoutEnergy(gains), 0.5),
  ),
  '下一张牌若是经验牌，基础效果多生效N次': strengthens(it => it.experience, withoutEnergy),
  '下一张牌效果提升N%': strengthens(
    it => it.experience,
    gains => times(withoutEnergy(gains), 0.5),
    true,
  ),
  下一张牌的全部效果多生效N次: strengthens(
    it => it.energy,
    gains => gains,
    true,
  ),
  // the second part of the army's card gives 15 to each hero of its race
  下一张牌的触发效果多生效N次: strengthens(
    it => it.army,
    gains => Object.fromEntries(Object.keys(withoutEnergy(gains)).map(name => [name, 15])),
    true,
  ),
  '若上一张牌是打出的，重复它的效果'(trial, card) {
    const { experience } = trial.partner
    trial.use(experience)
    // The experience card was played just before, so its 60 experience comes again. Below, the
    // same card is discarded in between, and nothing but the cost in energy may remain.
    const repeated = trial.changeBy(() => trial.use(card))
    trial.use(experience)
    trial.use(experience, DISCARD)
    const spoiled = trial.changeBy(() => trial.use(card))
    return [
      [repeated, spoiled],
      [{ energy: -2, [`experience ${trial.heroes[4]}`]: 60 }, { energy: -2 }],
    ]
  },
  从牌库选N张牌拿到手里: choice('status_fromTakeSelectXCardToHand'),
  从牌库选N张牌丢弃: choice('status_fromTakeSelectXCardToThrow'),
  从弃牌堆选N张牌: choice('status_fromThrowSelectXCardToHand'),
  弃牌堆选N张牌放回牌库: choice('status_fromThrowSelectXCardToTake'),
  '看牌库N张牌，选N张'(trial, card, shown, count) {
    trial.use(card)
    const { cardArray_selectXTakeCard_selectACard: offered, status_selectXTakeCard_selectACard: open } = trial.record
    return [
      [offered.length, open],
      [shown, count],
    ]
  },
  '本回合内，此后打出的牌回到牌库'(trial, card) {
    const { experience } = trial.partner
    trial.use(card)
    // Emptied after the card was played, so that the piles hold nothing but what the next card
    // does.
    lay(trial, [], [])
    trial.use(experience)
    return [
      [trial.own.drawPile, trial.own.discardPile],
      [[experience], []],
    ]
  },
  下一张牌回到牌库顶(trial, card) {
    const { experience, energy } = trial.partner
    trial.use(card)
    // The end of the array is the top of the pile: the first card has to lie behind the spell. The
    // second goes to the discard pile, since the effect is spent.
    lay(trial, [SPELL], [])
    trial.use(experience)
    trial.use(energy)
    return [
      [trial.own.drawPile, trial.own.discardPile],
      [[SPELL, experience], [energy]],
    ]
  },
  牌库顶N张牌进弃牌堆(trial, card, count) {
    lay(trial, [SPELL, SPELL, SPELL], [])
    trial.use(card)
    return [trial.own.discardPile.length, count]
  },
  经验最高与最低的英雄互换经验(trial, card) {
    const [first, , third] = trial.heroes
    const { expArray } = trial.record
    // Equal values in between leave one lowest and one highest hero, so it is clear which two have
    // to swap.
    for (const hero of trial.heroes) expArray[hero] = 50
    Object.assign(expArray, { [first]: 10, [third]: 90 })
    trial.use(card)
    return [
      [expArray[first], expArray[third]],
      [90, 10],
    ]
  },
  丢弃最左边的手牌(trial, card) {
    const { experience, energy } = trial.partner
    // The first card of the array is the leftmost one, so the energy card has to remain. Without a
    // refill nothing else joins it.
    withRecord({ addCardNum: 0, handCardArray: [experience, energy].map(cardID => ({ cardID, rv: 0.5 })) })(trial)
    trial.use(card)
    return [handOf(trial), [energy]]
  },
}

/** The player may choose this many cards out of a pile. */
function choice(
  name:
    | 'status_fromTakeSelectXCardToHand'
    | 'status_fromTakeSelectXCardToThrow'
    | 'status_fromThrowSelectXCardToHand'
    | 'status_fromThrowSelectXCardToTake',
): Deed {
  return (trial, card, count) => {
    // Both piles get cards, so the same preparation serves choices from either of them. The status
    // is read before anything is chosen.
    lay(trial, [SPELL, SPELL], [SPELL, SPELL])
    trial.use(card)
    return [trial.record[name], count]
  }
}
