import type { Practice } from '../practice'
import { Currency } from '../practice/amounts'
import { Data } from '../src/data/Data'

/** Values to compare, by name: how to read each in the client and at the server. */
export type Comparison = Record<string, [client: () => unknown, server: (practice: Practice) => unknown]>

/** Values that differ between client and server. */
export const differences = (comparison: Comparison, practice: Practice): string[] =>
  Object.entries(comparison).flatMap(([name, [own, other]]) => {
    const [here, there] = [own(), other(practice)]
    return here === there ? [] : `${name}: ${here}, at the server ${there}`
  })

/** Amounts that the client counts by itself, which must be those of the server. */
export const WORTH: Comparison = {
  gold: [() => Data.user.gold, ({ account }) => account.wallet.get(Currency.gold)],
  dust: [() => Data.user.dust, ({ account }) => account.wallet.get(Currency.dust)],
  medals: [() => Data.user.medal, ({ account }) => account.wallet.get(Currency.medal)],
  tickets: [() => Data.user.us, ({ account }) => account.wallet.get(Currency.ticket)],
  glory: [() => Data.user.glory, ({ account }) => account.wallet.get(Currency.glory)],
  stars: [() => Data.user.star_number, ({ account }) => account.scores.ranked],
  cups: [() => Data.user.maxCup, ({ account }) => account.cups],
  silver: [() => Data.adventureUtils.money, ({ adventure }) => adventure.run.silver],
  bag: [
    () =>
      Object.values(Data.bag)
        .map(item => `${item?.id} ${item?.num}`)
        .sort()
        .join(),
    ({ account }) =>
      [...account.bag]
        .map(([id, count]) => `${id} ${count}`)
        .sort()
        .join(),
  ],
  runes: [() => Data.runeData.have_list.map(String).sort().join(), ({ account }) => [...account.runes].sort().join()],
}
