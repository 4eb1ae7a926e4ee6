import type { Account } from '../account/account'
import { gain, pay } from '../account/holdings'
import { type Drawn, gainCard, gainRune } from '../account/packs'
import { fillWinBox, unlockNow, unlockPrice } from '../account/winBoxes'
import { textOf } from '../amounts'
import type { Field } from '../host'

/** The four slots for boxes won in matches and adventures. */
export const boxes: Field = {
  6301: (_, { account }) => boxList(account),
  6303: (ask, { account, now, random }) => {
    const box = boxAt(account, ask.slot)
    if (!box) return { code: -1 }
    if (box.unlockedAt > now()) return { code: -2 }
    discard(account, ask.slot)
    const { money, cards, runes } = fillWinBox(account, box.type, random)
    for (const amount of money) gain(account, amount)
    const drawn = [...cards.map(card => gainCard(account, card)), ...runes.map(rune => gainRune(account, rune))]
    const rewards = [...money.map(amount => ({ reward: textOf(amount), conversion: '' })), ...drawn.map(drawnReward)]
    return { code: 1, position: ask.slot, rewards }
  },
  6304: (ask, { account, now }) => {
    const box = boxAt(account, ask.slot)
    if (!box) return { code: -1 }
    if (box.unlockedAt <= now()) return { code: -2 }
    if (account.boxVideos < 1) return { code: -3 }
    account.boxVideos--
    unlockNow(account, box, now())
    return { code: 1, position: ask.slot }
  },
  6305: (ask, { account, now }) => {
    const box = boxAt(account, ask.slot)
    if (!box) return { code: -1 }
    if (box.unlockedAt > now()) unlockNow(account, box, now())
    discard(account, ask.slot)
    return { code: 1, slot: ask.slot }
  },
  6306: (ask, { account, now }) => {
    const box = boxAt(account, ask.slot)
    if (!box) return { code: -1 }
    if (box.unlockedAt <= now()) return { code: -2 }
    const price = unlockPrice(box, now())
    if (!pay(account, price)) return { code: -3 }
    unlockNow(account, box, now())
    return { code: 1, position: ask.slot, paid: price.count }
  },
}

const boxAt = ({ winBoxes }: Account, slot: number) => winBoxes.find(({ position }) => position === slot)

export const boxList = ({ winBoxes, boxVideos }: Account) => ({
  boxes: winBoxes.map(({ unlockedAt, position, type }) => ({ unlockEnd: unlockedAt, position, type })),
  videoLeft: boxVideos,
})

function discard(account: Account, slot: number) {
  account.winBoxes = account.winBoxes.filter(({ position }) => position !== slot)
}

const drawnReward = ({ itemId, num, currency, amount }: Drawn) => ({
  reward: `${itemId}|${num}`,
  conversion: currency ? `${currency}|${amount}` : '',
})
