/*
 * Runs a reward track whose steps open with the account's cups. Single and bulk claims both go
 * through claimReward, which checks the step, counts the claim and gives the reward. The account
 * keeps a claim count per step for each of the two rows, and the second row also needs the
 * privilege flag set by 2350.
 */
import { gain, pay } from '../account/holdings'
import { type Amount, amountOf, Currency, textOf } from '../amounts'
import type { Field, Host } from '../host'
import { ItemType, items, gloryRoad as steps } from '../world'
import { tellPrivileges } from './ads'

const Kind = { plain: 1, privilege: 2 } as const
const privilegePrice: Amount = { id: Currency.medal, count: 3000 }

/** The season's reward track: cups open its steps, the privilege a second row of rewards. */
export const gloryRoad: Field = {
  2341: (ask, host) => {
    const claim = claimReward(host, ask.rewardId, ask.kind)
    if (typeof claim === 'number') return { code: claim }
    const { id: itemId, count: amount } = claim.reward
    return { code: 1, rowId: ask.rewardId, kind: ask.kind, itemId, amount }
  },
  2343: (ask, host) => ({
    rewards: ask.rewards.flatMap(({ rewardId: rowId, kind }) => {
      const claim = claimReward(host, rowId, kind)
      // A refused claim is left out of the answer and doesn't stop the others.
      if (typeof claim === 'number') return []
      // When something came instead of the reward, its id and count are sent and converted is 1;
      // otherwise all three are 0.
      const { id: toId, count: toNumber } = claim.instead ?? { id: 0, count: 0 }
      return [{ rowId, kind, converted: Number(toId > 0), toId, toNumber }]
    }),
  }),
  2348: (_, { account }) => {
    // The last step whose threshold is reached counts, so steps must be sorted by rising before.
    // With 250 cups, a before of 200 and a cost of 20, levelCups is 50 % 20 = 10.
    const current = steps.findLast(step => step.before <= account.cups) ?? steps[0]
    return {
      maxCup: account.cups,
      claimed: claimList(account.gloryClaims),
      privilegeClaimed: claimList(account.privilegeClaims),
      levelCups: (account.cups - current.before) % current.cost,
      levelNeed: current.cost,
      levelId: current.id,
      price: textOf(privilegePrice),
    }
  },
  2349: (_, { account }) => ({ active: Number(account.privilege) }),
  2350: (_, { account }) => {
    if (account.privilege) return { code: -1 }
    if (!pay(account, privilegePrice)) return { code: -2 }
    account.privilege = true
    return { code: 1 }
  },
}

const claimList = (claims: Map<number, number>) => [...claims].map(([rowId, claims]) => ({ rowId, claims }))

/** Gives the player the reward of a step; returns it with what came instead, if he had it, or the code of a refusal. */
function claimReward(host: Host, id: number, kind: number): { reward: Amount; instead?: Amount } | number {
  const { account } = host
  const step = steps.find(it => it.id === id)
  if (kind !== Kind.plain && kind !== Kind.privilege) return -8
  const text = kind === Kind.plain ? step?.reward : step?.privilegeReward
  // A reward text of '0' marks a step with nothing in this row.
  if (!step || !text || text === '0') return -1
  if (kind === Kind.privilege && !account.privilege) return -7
  const claims = kind === Kind.plain ? account.gloryClaims : account.privilegeClaims
  const times = claims.get(id) ?? 0
  if (times && !step.repeats) return -2
  // Each repeat needs another full cost: with before 1000, cost 100 and two claims made, the third
  // needs 1300 cups.
  if (account.cups < step.before + (times + 1) * step.cost) return -3
  claims.set(id, times + 1)
  const reward = amountOf(text)
  const instead = gain(account, reward)
  // Comes after gain, so the message reflects the item just received.
  if (items.get(reward.id)?.type === ItemType.privilege) tellPrivileges(host)
  return { reward, instead }
}
