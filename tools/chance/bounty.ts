/*
 * Describes a player who starts a bounty run from the lobby, plays it to its end and has the
 * client's values compared with the account's on the way. The step count and the mark that a run
 * has begun live in the closure, so each call of the function gives a player with a fresh state.
 * What is compared depends on the scene in which the player is at rest.
 */
import { Data } from '../../src/data/Data'
import { BOUNTY_MODEL } from '../../src/data/roomModes'
import { BountyStartScript } from '../../src/match/bounty/buttons'
import type { Comparison } from '../worth'
import { habits } from './habits'
import { comparison, PLAN, waysOut } from './match'
import { isAtRestIn } from './places'
import type { Field } from './player'

const match = { ...PLAN, rounds: 1, replayMs: 300 }

/** Some win every match, up to the last reward; the others are left to their strength. */
const WINNERS = 0.3

/** Enough for a run with every win that is rewarded. */
const STEPS = 1200

/**
 * With fewer heroes than this in the lineup, the client's offer is compared with the account's.
 * With all 5 the client's side is false, which matches an empty offer in the account.
 */
const HEROES = 5

/**
 * Sorts as text, so 9 and 10 give "10,9". That does no harm, since both sides go through here.
 */
const cardsOf = (cards: Iterable<number>) => [...cards].sort().join()

/** Values to compare in the scene of the run. */
const RUN: Comparison = {
  wins: [() => Data.bountyRoom.winNumber, ({ account }) => account.bounty?.wins],
  defeats: [() => Data.bountyRoom.loseNumber, ({ account }) => account.bounty?.losses],
  lineup: [
    () =>
      Data.bountyRoom.bountyHero
        .toSorted((one, other) => one.position - other.position)
        .map(({ bountyTalentArr = [], id }) => `${id}: ${cardsOf(bountyTalentArr.map(({ value }) => value))}`)
        .join('; '),
    ({ account }) => account.bounty?.heroes.map(({ cards, id }) => `${id}: ${cardsOf(cards)}`).join('; '),
  ],
  'heroes to choose from': [
    () => Data.bountyRoom.bountyHero.length < HEROES && Data.bountyRoom.choiceHero.map(({ id }) => id).join(),
    ({ account: { bounty } }) => !!bounty?.heroOffer.length && bounty.heroOffer.join(),
  ],
  'cards to choose from': [
    () => Data.bountyRoom.choiceTalent.map(({ id }) => id).join(),
    ({ account }) => account.bounty?.cardOffer.cards.join(),
  ],
}

/** A bounty run, from the choice of its heroes to its reward. */
export function bounty(): Field {
  let steps = 0
  let hasBegun = false
  return {
    options: { match },
    begin({ practice }) {
      if (!isAtRestIn('main')) return
      // The outcome is no longer drawn once a run has been seen.
      if (!hasBegun && Math.random() < WINNERS) practice.match = { ...match, outcome: 'win' }
      new BountyStartScript().onClick()
    },
    isOver({ practice }) {
      hasBegun ||= Boolean(practice.account.bounty)
      // Before the run the player also rests in the lobby without a bounty, so without hasBegun he
      // would be done at once.
      return ++steps > STEPS || (hasBegun && !practice.account.bounty && isAtRestIn('main'))
    },
    comparison(client) {
      const { account, running } = client.practice
      // A running match comes before the scene of the run. Between scenes nothing is compared.
      if (running || isAtRestIn('main')) return comparison(client)
      return isAtRestIn('bounty') && account.bounty ? RUN : {}
    },
    habits,
    spared: waysOut,
    refusals: () => [
      [3501, { code: -1, guideStep: '' }],
      [3510, { code: -1 }],
      [3586, { code: -1 }],
      [3570, { code: -3 }],
      [4019, { mode: BOUNTY_MODEL, code: 0 }],
    ],
  }
}
