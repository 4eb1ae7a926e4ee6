/*
 * Signs the player in and pushes the state that the client starts from. The main path is 1020,
 * which writes the request's identity into the account and then pushes constants, user record,
 * heroes, bag, decks, login rewards and tasks before it returns its own code. Smaller requests
 * change single fields of the same account. The currency counts come from `purse`, both for the
 * user record and for 10001.
 */
import { loseAnswer } from '../adventure/repeats'
import { Currency } from '../amounts'
import type { Field, Host } from '../host'
import { constants } from '../world'
import { goldPack } from './bag'
import { bagList } from './bagList'
import { deckList } from './lineups'
import { loginRewardSplit, pushLoginRewards } from './rewards'
import { taskList } from './tasks'

/** Signing in, and what the client is told right after it. */
export const login: Field = {
  1000: ask => ({ openId: `wx-${ask.hostCode}` }),
  1002: ask => ({ openId: `qq-${ask.hostCode}` }),
  1010: () => ({ code: 1 }),
  1011: () => ({ code: 1 }),
  1012: () => ({ code: 1 }),
  1022: ask => ({ code: 1, openId: `apple-${ask.user}` }),
  1024: ask => ({ code: 1, openId: `google-${ask.clientId}` }),
  1020: (ask, host) => {
    const { account } = host
    // An account marked by 1030 is refused before anything on it changes; 1031 takes the mark
    // back.
    if (account.deleting) return { code: -7 }
    loseAnswer(host)
    account.openId = ask.openId
    account.platform = ask.platform
    // A name already on the account wins over the one in the request, and an empty one counts as
    // missing: with neither, uid 7 becomes Player7.
    account.nickName ||= ask.nickname || `Player${account.uid}`
    host.push(1050, { constants })
    // Pushed after the fields above are set, so that the record carries the new openId, platform
    // and name.
    host.push(1001, userRecord(host))
    host.push(2062, { heroes: [...account.heroes].map(([heroId, maxLevel]) => ({ heroId, maxLevel })) })
    host.push(2050, bagList(account))
    host.push(2065, deckList(account))
    pushLoginRewards(host)
    host.push(2500, taskList(account))
    return { code: 1 }
  },
  1021: (ask, { account }) => {
    account.platform = ask.platform
    // A missing or empty openId keeps the one on the account, while the platform is overwritten in
    // either case.
    if (ask.openId) account.openId = ask.openId
    return { code: 1 }
  },
  1023: (ask, { account }) => {
    account.age = ask.age
    return { code: 1 }
  },
  1030: (_, { account }) => {
    account.deleting = true
    return { code: 1 }
  },
  1031: (_, { account }) => {
    account.deleting = false
    return { code: 1 }
  },
  2330: (ask, { account }) => {
    account.nickName = ask.nickname
    account.head = ask.headUrl
    account.sex = ask.sex
  },
  2354: (ask, { account }) => {
    account.inviter = ask.inviterUid
  },
  7801: (ask, { account }) => {
    account.traditional = ask.language === 'tc'
  },
  10001: (_, { account }) => purse(account),
}

function purse({ wallet }: Host['account']) {
  // A currency without an entry in the wallet counts as 0, so the client gets a number for it.
  const amount = (id: number) => wallet.get(id) ?? 0
  return {
    gold: amount(Currency.gold),
    dust: amount(Currency.dust),
    medals: amount(Currency.medal),
    tickets: amount(Currency.ticket),
    glory: amount(Currency.glory),
  }
}

function userRecord({ account }: Host) {
  return {
    ...purse(account),
    uid: account.uid,
    openId: account.openId,
    platform: account.platform,
    nickname: account.nickName,
    headUrl: account.head,
    sex: account.sex,
    formerStars: 0,
    bagSlots: account.bagSlots,
    activeDeck: account.activeDeck,
    tutorialStep: account.step,
    invitingPlayer: account.inviter,
    openGold: goldPack.count,
    winStreak: account.winStreak,
    fightCount: account.fights,
    equipTutorialStep: account.equipStep,
    tutorialRoute: 2,
    createdAtMs: account.createdAt,
    loginRewardSplitMs: loginRewardSplit,
    age: account.age,
  }
}
