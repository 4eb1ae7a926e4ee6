/*
 * Maps numeric request ids to handlers that act on the player's current match. Most of them find
 * it through fighting(), which yields it only while its status is fighting, leave the rule work to
 * the match modules, and answer with a code, where 1 stands for done in most of them. Once a card
 * or choice goes through, tellOwn pushes the player's new state; other handlers call tellCards or
 * tellOther themselves. The match is the shared state: own is the asking player's side, other the
 * opposite one, and tickets come from host.account.
 */
import { pay } from '../account/holdings'
import { Currency } from '../amounts'
import { type Field, type Host, unanswered } from '../host'
import { exchange, finish, hasChosen, packed } from '../match/course'
import { finishPick } from '../match/entry'
import { lineupOf, type Match, Phase, Status } from '../match/Match'
import { runningIn } from '../match/Matches'
import { doublePrize, endMatch } from '../match/result'
import { useCard } from '../match/rules/cards'
import { choose, isChoosing } from '../match/rules/choices'
import { redraw, redrawCost } from '../match/rules/piles'
import { buy, fillShelf, receiverOf } from '../match/rules/supplies'
import { testFight } from '../match/rules/testFight'
import { tellCards, tellOther } from '../match/tell'
import { after } from '../match/timers'
import { constants } from '../world'

/** The player's match, once both players have entered it. */
function fighting({ matches }: Host, mode = matches.running?.mode ?? 0) {
  // A request that carries no mode, such as 4303, takes that of the running match, or 0 when none
  // is running.
  const match = runningIn(matches, mode)
  return match?.status === Status.fighting ? match : undefined
}

/**
 * Being in the play phase isn't enough: a player who has finished his turn no longer counts as
 * playing, although the phase may still last.
 */
const isPlaying = ({ phase, own }: Match) => phase === Phase.play && !own.finished

/** Tells what the player has done to his cards, and that he can end his turn when his hand is empty. */
function tellOwn(host: Host, match: Match) {
  const { mode, own } = match
  tellCards(host, match, own)
  // A pending choice keeps the turn open even with an empty hand, so 4330 waits. Answering the
  // choice comes back here through answerChoice or answerPick and repeats the test.
  if (!own.record.handCardArray.length && !isChoosing(own)) host.push(4330, { mode, uid: own.uid })
}

/** The card phase of a match: cards, supplies and what else is done in a round. */
export const fight: Field = {
  4003: ({ type, cardId, mode }, host) => {
    const match = fighting(host, mode)
    // The code stays -1 without a match. Any code but 1 goes back at once, and neither side is
    // told of the card.
    const code = match ? useCard(match, match.own, type, Number(cardId)) : -1
    if (!match || code !== 1) return { mode, code }
    const answer = tellOther(match, 4003, { mode, code, type, cardId, uid: match.own.uid })
    tellOwn(host, match)
    return answer
  },
  4316: (ask, host) => answerChoice(4316, ask, host),
  4321: (ask, host) => answerChoice(4321, ask, host),
  4318: (ask, host) => answerPick(4318, ask, host),
  4319: (ask, host) => answerPick(4319, ask, host),
  4320: (ask, host) => answerPick(4320, ask, host),

  4025: ({ cards, mode }, host) => {
    const match = fighting(host, mode)
    if (!match) return { mode, code: -3 }
    const answer = exchange(match, match.own, cards)
    // Only an exchange with code 1 counts as the player's choice; after a refusal hasChosen isn't
    // called.
    if (answer.code === 1) hasChosen(host, match, match.own)
    return answer
  },
  4303: (_, host) => {
    const match = fighting(host)
    if (!match) return { mode: 0, code: -1 }
    const { mode, phase, own } = match
    if (phase !== Phase.choice || own.chosen) return { mode, code: -2 }
    if (!own.redraws) return { mode, code: -4 }
    // The cost is read before redraws goes down, as redrawCost works from the same side. Paying is
    // the last check, so a request refused for its phase or for lack of redraws takes no tickets.
    const cost = redrawCost(own)
    if (!pay(host.account, { id: Currency.ticket, count: cost })) return { mode, code: -3 }
    own.redraws--
    const cards = redraw(own)
    tellCards(host, match, own)
    return { mode, code: 1, cards, cost }
  },

  4019: ({ heroes, mode }, host) => {
    const match = fighting(host, mode)
    const places = new Map(heroes.map(({ heroId, position }) => [heroId, position]))
    const lineup = match ? lineupOf(match.own) : []
    // Each hero of the lineup must be named and the counts must agree. For heroes 1, 2 and 3, a
    // request for 1, 2, 2 fails because 3 is missing, and one for 1, 2, 3, 3 fails on its length.
    const isWhole = lineup.every(({ heroID }) => places.has(heroID)) && heroes.length === lineup.length
    const taken = new Set(places.values())
    // The set drops doubled places, so three heroes on places 1, 2 and 2 leave two entries and are
    // refused. Each place must also be above 0 and a key of the position table.
    const isSound =
      taken.size === lineup.length && [...taken].every(place => place > 0 && place in constants.fight_position_xy.down)
    // All tests come before the first hero moves, so a refused request leaves the whole lineup as
    // it was.
    if (!match || match.phase === Phase.replay || match.own.finished || !isWhole || !isSound) return { mode, code: 0 }
    // isWhole has proved that every hero has a place here; the fallback only satisfies the type.
    for (const hero of lineup) hero.position = places.get(hero.heroID) ?? hero.position
    return tellOther(match, 4019, { mode, code: 1, uid: match.own.uid, heroes })
  },
  4020: ({ chatId, mode }, host) => {
    const match = fighting(host, mode)
    if (!match) return { mode, code: -1 }
    const { own, other } = match
    const { opponent, thinkMs } = host.matches.plan
    // An opponent whom the server plays answers with the same phrase or emote.
    const answer = () => host.push(4020, { mode, code: 1, uid: other.uid, chatId })
    // Only a side without a client gets this delayed reply, pushed under its own uid. A side with
    // a client is told by tellOther and answers for itself.
    if (opponent === 'plays' && !other.client) after(host, match, thinkMs, answer)
    return tellOther(match, 4020, { mode, code: 1, uid: own.uid, chatId })
  },

  4309: (ask, host) => {
    const { mode, supplyIndex: index, heroId, otherHeroId, runeId } = ask
    const match = fighting(host, mode)
    if (!match) return { mode, code: -5 }
    const code = buy(match, match.own, { index, hero: heroId, otherHero: otherHeroId, rune: runeId })
    if (code !== 1) return { mode, code }
    tellCards(host, match, match.own)
    // This message carries the mode alone, so it reveals neither the supply nor the hero who
    // received it.
    tellOther(match, 4329, { mode })
    // The offer is looked up again after the purchase, which relies on buy leaving it at the same
    // index.
    const heroA = receiverOf(match.own.offers[index], heroId)
    return { mode, code, index, heroA, heroB: otherHeroId, runeId }
  },
  4313: ({ mode }, host) => {
    const match = fighting(host, mode)
    // One code covers three refusals: no match, not the player's turn, and no refreshes left. All
    // are tested before tickets are taken.
    if (!match || !isPlaying(match) || !match.own.refreshes) return { mode, code: -2 }
    const cost = constants.universalCoupon_refreshSupplyPackage_cost
    if (!pay(host.account, { id: Currency.ticket, count: cost })) return { mode, code: -3 }
    match.own.refreshes--
    fillShelf(match.own)
    return { mode, code: 1, supplies: match.own.offers.map(({ id, type, price }) => ({ itemId: id, type, price })) }
  },

  4326: ({ mode }, host) => {
    const match = fighting(host, mode)
    // Without a match the optional chain gives undefined, which differs from Phase.play, so one
    // test refuses both cases.
    if (match?.phase !== Phase.play) return { mode, code: -1 }
    finish(host, match, match.own)
    return { mode, code: 1 }
  },
  4328: () => ({}),

  4011: (_, host) => {
    const cups = doublePrize(host)
    return cups ? { code: 1, cups } : { code: -1 }
  },
  4015: ({ mode }, host) => {
    // Uses runningIn instead of fighting, so a match can be given up before it reaches the
    // fighting status too. The other side is passed as the winner, just as 6000 passes the
    // player's own.
    const match = runningIn(host.matches, mode)
    if (match) endMatch(host, match, match.other)
    return {}
  },
  /** For developers: ends the hero pick, or wins the match, at once. */
  6000: ({ mode }, host) => {
    const match = runningIn(host.matches, mode)
    if (match?.status === Status.picking) finishPick(host, match)
    else if (match) endMatch(host, match, match.own)
  },
  // Works from the request, the uid and the random source, without looking for a running match.
  5000: (ask, { account, random }) => ({ fightRecord: packed(testFight(ask, account.uid, random)) }),
  4040: unanswered,
}

/**
 * Serves the choices that name several cards. The id goes on to choose, so one function can handle
 * each kind, and the accepted cards are echoed in the answer.
 */
function answerChoice(id: 4316 | 4321, { mode, cards }: { mode: number; cards: readonly number[] }, host: Host) {
  const match = fighting(host, mode)
  const code = match ? choose(match, match.own, id, cards) : -1
  if (!match || code !== 1) return { mode, code }
  tellOwn(host, match)
  return { mode, code, cards }
}

/**
 * The counterpart for choices of a single card: it wraps the card in a list for choose, but
 * answers with cardId instead of cards.
 */
function answerPick(id: 4318 | 4319 | 4320, { mode, cardId }: { mode: number; cardId: number }, host: Host) {
  const match = fighting(host, mode)
  const code = match ? choose(match, match.own, id, [cardId]) : -1
  if (!match || code !== 1) return { mode, code }
  tellOwn(host, match)
  return { mode, code, cardId }
}
