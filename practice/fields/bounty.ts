import type { BountyRun } from '../account/account'
import { canRevive, chooseAllCards, chooseCard, chooseHero, claimRun, DEFEATS, startRun } from '../account/bounty'
import { pay } from '../account/holdings'
import { amountOf } from '../amounts'
import type { Field, Host } from '../host'
import { constants } from '../world'

const IN_RUN = -1
const NO_RUN = 1

/** The bounty run. An attempt comes back every day. */
export const bounty: Field = {
  3500: (_, host) => {
    const { bounty: run, today } = host.account
    const { attempts, more: extraAttempts } = today.bounty
    if (run) return { code: IN_RUN, guideStep: '', ...told(run) }
    return { code: NO_RUN, guideStep: '', attempts, refillTime: midnight(host), extraAttempts }
  },
  3501: (_, { account, random }) => {
    const { bounty } = account.today
    if (!account.bounty && !bounty.attempts) return { code: -3, guideStep: '' }
    if (!account.bounty) {
      bounty.attempts--
      account.bounty = startRun(random)
    }
    return { code: 1, guideStep: '', ...told(account.bounty) }
  },

  3510: (ask, { account, push, random }) => {
    const run = account.bounty
    if (!run) return { code: -3 }
    const refusal = chooseHero(run, ask.heroId, random)
    if (refusal) return { code: refusal }
    if (run.heroOffer.length) push(3520, { heroes: run.heroOffer })
    else {
      push(3530, {})
      offerCards(push, run)
    }
    return { code: ask.heroId }
  },
  3586: ({ cardId, heroId }, { account, push, random }) => {
    const run = account.bounty
    if (!run || !chooseCard(run, heroId, cardId, random)) return { code: -1 }
    offerCards(push, run)
    return { code: 1, heroId, cardId }
  },
  3587: (_, { account, random }) => {
    if (!account.bounty?.cardOffer.hero) return { code: -1 }
    chooseAllCards(account.bounty, random)
    return { code: 1 }
  },
  3540: ({ heroIds }, { account }) => {
    const heroes = account.bounty?.heroes ?? []
    const order = heroIds.split('|').map(Number)
    if (order.length !== heroes.length || heroes.some(({ id }) => !order.includes(id))) return { code: -1 }
    heroes.sort((one, other) => order.indexOf(one.id) - order.indexOf(other.id))
    return { code: 1 }
  },

  3550: (_, { account }) => {
    if (!account.bounty) return { code: -1 }
    account.bounty.givenUp = true
    return { code: 1 }
  },
  3560: (_, { account }) => {
    const run = account.bounty
    if (!run || !canRevive(run)) return { code: -1 }
    run.videos--
    run.losses--
    return { code: 1 }
  },
  3570: (_, { account }) => ({ code: claimRun(account) }),
  3581: ({ wins }) => ({ percent: Math.min(99, 20 + wins * 7) }),

  3582: (_, { account }) => ({ code: addAttempt(account) ? 1 : -1 }),
  3584: (_, { account }) => {
    if (!account.today.bounty.more) return { code: -2 }
    if (!pay(account, amountOf(constants.money_addMoneyFightNum_cost))) return { code: -1 }
    addAttempt(account)
    return { code: 1 }
  },
}

/** A run that was given up is over, also for a client that has yet to claim its reward. */
const told = ({ cardOffer, givenUp, heroOffer, heroes, losses, videos, wins }: BountyRun) => ({
  offers: heroOffer,
  chosen: heroes.map(({ cards, id }) => ({
    heroId: id,
    cards: cards.map((cardId, index) => ({ cardId, position: index + 1 })),
  })),
  cardHeroId: cardOffer.hero,
  cardOffers: cardOffer.cards,
  losses: givenUp ? DEFEATS : losses,
  wins,
  videos: givenUp ? 0 : videos,
})

const offerCards = (push: Host['push'], { cardOffer }: BountyRun) =>
  push(3585, cardOffer.hero ? { code: 1, heroId: cardOffer.hero, cards: cardOffer.cards } : { code: 2 })

function addAttempt({ today }: Host['account']) {
  const { bounty } = today
  if (!bounty.more) return false
  bounty.more--
  bounty.attempts++
  return true
}

/** The next midnight by the clock of this machine. */
const midnight = ({ now }: Host) => new Date(new Date(now()).setHours(24, 0, 0, 0)).toISOString()
