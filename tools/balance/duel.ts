/*
 * Builds a match between two sides with the same heroes and plays it out in one go, without
 * timers. A match from `equals` goes into `duel`, which repeats a round until one side no longer
 * stands: start, hands, the cards of each side, end of play, fight. Both functions draw on the
 * seed given at the start. `duel` changes the match it is given, so each one serves for a single
 * duel.
 */
import { type Match, Phase, type Side, sidesOf, standing } from '../../practice/match/Match'
import { usual } from '../../practice/match/plan'
import { fightRound } from '../../practice/match/rules/battle'
import { blessRoundEnd, dropBlessings } from '../../practice/match/rules/blessings'
import { useCard } from '../../practice/match/rules/cards'
import { choose } from '../../practice/match/rules/choices'
import { lineUp, nextUse, shop } from '../../practice/match/rules/opponent'
import { dealHand } from '../../practice/match/rules/piles'
import { endPlay, startRound } from '../../practice/match/rules/rounds'
import { field, newSide } from '../../practice/match/rules/sides'
import { pickCards } from '../../practice/match/rules/tables'
import { between, randomFrom } from '../../practice/random'
import { choiceOf } from './player'

/**
 * Asked again after each card, and ends the turn by giving nothing.
 */
export type Choose = typeof nextUse

/** Stars with which the computer overlooks nothing. */
const MASTER = 1000

const plainCards: Side['cardsOf'] = heroId => pickCards.get(heroId) ?? []

/** Both sides of a match between equals: the same heroes, with these cards. */
export function equals(mode: number, lineup: readonly number[], seed: number, cardsOf = plainCards): Match {
  // Both sides share this one source, so the order in which they are built affects what each
  // draws.
  const random = randomFrom(seed)
  const [own, other] = [1, 2].map(uid => {
    const person = { uid: 100_000 + uid, nickName: '', head: '', stars: MASTER, frame: 0, tower: 0 }
    const side = newSide({ ...person, skins: new Map(), pool: new Set(lineup), cardsOf, props: new Set() }, random)
    field(
      side,
      lineup.map((heroId, index) => ({ heroId, position: index + 1 })),
    )
    return side
  })
  // The upper place goes by the seed: 7 puts `own` there, 8 puts `other`.
  return {
    ...{ id: 1, mode, guided: false, status: 0, own, other, up: seed % 2 ? own : other },
    ...{ phase: Phase.play, round: 0, deadline: 0, used: [], lastFight: null, seed: between(0, 2 ** 30, random) },
    timers: new Set(),
  }
}

/** Plays a match to its end, for both sides as the computer would unless they choose otherwise. Gives whether `own` wins. */
export function duel(match: Match, { own = nextUse, other = nextUse }: { own?: Choose; other?: Choose } = {}) {
  while (sidesOf(match).every(standing)) {
    startRound(match)
    match.phase = Phase.play
    for (const side of sidesOf(match)) {
      side.chosen = true
      dealHand(side)
    }
    for (const [side, next] of [
      [match.own, own],
      [match.other, other],
    ] as const) {
      lineUp(side)
      shop(match, side)
      // The hand and energy have changed after each use, so the next card is chosen afresh.
      for (let use = next(match, side); use; use = next(match, side)) {
        const code = useCard(match, side, use.type, use.cardId)
        if (code !== 1) throw new Error(`card ${use.cardId} is refused: ${code}`)
        // A choice that a card leaves open is answered before another card is asked for.
        const choice = choiceOf(side)
        if (choice) choose(match, side, choice.id, [choice.cardId])
      }
    }
    // Taken before the fight, so that `dropBlessings` gets what each side had until then.
    const towers = new Map(sidesOf(match).map(side => [side, standing(side)]))
    for (const side of sidesOf(match)) endPlay(side)
    blessRoundEnd(match)
    fightRound(match, usual)
    dropBlessings(match, towers)
  }
  // If both sides fall in the same round, this counts as lost for `own`.
  return standing(match.own) > 0
}
