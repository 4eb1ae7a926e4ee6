import { type Amount, Currency } from '../amounts'
import { between, draw, type Random } from '../random'
import { cards, constants, runes } from '../world'
import type { Account, WinBox, WinBoxType } from './account'
import { cardsFor, runesFor } from './packs'

/** Number of boxes that rewarded videos can unlock each day. */
export const BOX_VIDEOS = 10

/** Adds a box that unlocks after all boxes won before it; false when there is no room for it. */
export function addWinBox({ winBoxes }: Account, type: WinBoxType, now: number) {
  const position = [0, 1, 2, 3].find(place => winBoxes.every(box => box.position !== place))
  if (position === undefined) return false
  const start = Math.max(now, ...winBoxes.map(box => box.unlockedAt))
  winBoxes.push({ type, position, unlockedAt: start + constants.winBox_unlockTime[type] })
  return true
}

/** Unlocks a box before its time; those behind it move up. */
export function unlockNow({ winBoxes }: Account, box: WinBox, now: number) {
  const start = Math.max(now, ...winBoxes.filter(it => it.unlockedAt < box.unlockedAt).map(it => it.unlockedAt))
  const saved = box.unlockedAt - start
  for (const later of winBoxes) if (later.unlockedAt > box.unlockedAt) later.unlockedAt -= saved
  box.unlockedAt = now
}

/** Price of unlocking a box now: each begun interval of its time costs the same. A waiting box has all of it left. */
export function unlockPrice(box: WinBox, now: number): Amount {
  const left = Math.min(box.unlockedAt - now, constants.winBox_unlockTime[box.type])
  const intervals = Math.ceil(left / constants.winBox_everyHowTimeReduceMoney)
  return { id: constants.winBox_unlockMoneyType, count: intervals * constants.winBox_unlockMoney[box.type] }
}

type Range = [smallest: number, largest: number]

/** The boxes of the overseas edition hold less. */
const isOverseas = process.env.VITE_EDITION === 'os'
const gold: Range = isOverseas ? [300, 600] : [500, 1000]
const dust: Range = isOverseas ? [200, 400] : [300, 500]

/** How much of each thing lies in a box. */
const contents: Record<WinBoxType, Partial<Record<'gold' | 'dust' | 'ticket' | 'cards' | 'runes', Range>>> = {
  1: { gold, dust, runes: [0, 1] },
  2: { gold: [50, 200], dust: [20, 100], ticket: [1, 2] },
  3: { gold: [1000, 2000], dust: isOverseas ? [500, 1000] : [600, 1200], cards: [0, 3], runes: [0, 1] },
  4: { gold, dust, cards: [0, 2], runes: [0, 1] },
}

export function fillWinBox(account: Account, type: WinBoxType, random: Random) {
  const { cards: cardRange = [0, 0], runes: runeRange = [0, 0], ...money } = contents[type]
  const [ownCards, ownRunes] = [new Set(cardsFor(account)), new Set(runesFor(account))]
  return {
    money: Object.entries(money).map(([name, [low, high]]) => ({
      id: Currency[name as keyof typeof money],
      count: between(low, high, random),
    })),
    cards: draw(cards, between(...cardRange, random), random).filter(card => ownCards.has(card)),
    runes: draw(runes.keys(), between(...runeRange, random), random).filter(rune => ownRunes.has(rune)),
  }
}
