/*
 * Manages the account's decks, the copying of decks that other players share, and the props bought
 * as help for a match. Requests count decks from 1, while account.decks counts from 0. New heroes
 * for a deck must pass judgeLineup before anything is stored. A deck keeps its heroes as a list,
 * but their cards and runes in maps by hero id. Of each other player one deck is offered, and only
 * while its shared flag is set.
 */
import type { Account } from '../account/account'
import { cardSlots, carriedRunes, deckAt, filledSlots, judgeLineup, newDeck, sixSlots } from '../account/decks'
import { gain, pay } from '../account/holdings'
import { amountOf, Currency, textOf } from '../amounts'
import type { Field } from '../host'
import { constants } from '../world'

/**
 * Pages of 2839 count from 0, so page 2 holds entries 20 to 29 of the filtered list.
 */
const PAGE = 10
/**
 * Compared with the string's length, which counts UTF-16 units, so some characters, such as many
 * emoji, take two or more.
 */
const LONGEST_NAME = 12

/** The player's decks, those that others share, and the help bought for the next match. */
export const lineups: Field = {
  2065: (_, { account }) => deckList(account),
  2067: (ask, { account }) => {
    // Deck 1 is entry 0. A deckIndex of 0 looks up entry -1, finds nothing and is refused.
    if (!account.decks[ask.deckIndex - 1]) return { code: -1 }
    account.activeDeck = ask.deckIndex
    return { code: 1, deck: ask.deckIndex }
  },
  2068: (ask, { account }) => {
    const deck = deckAt(account, ask.deckIndex)
    if (!deck) return { code: -1 }
    const code = judgeLineup(account, ask.heroes)
    if (code !== 1) return { code }
    deck.heroes = [...ask.heroes]
    return { code, deck: ask.deckIndex, heroes: deck.heroes }
  },
  2829: (ask, { account }) => {
    const deck = deckAt(account, ask.deck)
    if (!deck) return { code: -1 }
    const code = judgeLineup(account, ask.heroes)
    if (code !== 1) return { code }
    // Only id and position go into the list; the cards and runes sent along are stored in the
    // deck's maps below.
    deck.heroes = ask.heroes.map(({ heroId, position }) => ({ heroId, position }))
    for (const { heroId, runeId, cards } of ask.heroes) {
      deck.cards.set(heroId, sixSlots(cards))
      // A hero sent without a rune keeps the one recorded for him before.
      if (runeId) deck.runes.set(heroId, runeId)
    }
    return { code, deck: ask.deck, heroes: ask.heroes }
  },

  2834: (_, { account }) => ({ opened: account.boughtDecks }),
  2835: (ask, { account }) => {
    const unit = {
      [Currency.gold]: constants.cardGroup_openCol_goldCost,
      [Currency.ticket]: constants.cardGroup_openCol_ucCost,
    }[ask.currency]
    // Only gold and tickets have a unit price; any other currency finds none and is refused.
    if (!unit) return { code: -2 }
    // The price rises with each deck bought: the first costs one unit, the third three.
    const price = { id: ask.currency, count: unit * (account.boughtDecks + 1) }
    if (!pay(account, price)) return { code: -1 }
    account.boughtDecks++
    // The new deck goes to the end, so the numbers of the existing decks, and with them
    // activeDeck, stay valid.
    account.decks.push(newDeck([]))
    return { code: 1, cost: textOf(price) }
  },
  2836: (ask, { account }) => {
    const deck = deckAt(account, ask.deckIndex)
    if (!deck) return { code: -1 }
    // A name of blanks alone is refused, but an accepted one is stored as sent, outer spaces
    // included.
    if (!ask.name.trim()) return { code: -3 }
    if (ask.name.length > LONGEST_NAME) return { code: -4 }
    deck.name = ask.name
    return { code: 1, deck: ask.deckIndex, name: ask.name }
  },

  2837: (ask, { others }) => ({
    uid: ask.uid,
    isPublic: Number(others.find(other => other.uid === ask.uid)?.deck.shared ?? false),
  }),
  2838: (ask, { account }) => share(account, ask.deckIndex, true),
  2840: (ask, { account }) => share(account, ask.deckIndex, false),
  2846: (ask, { account }) => ({
    deckIndex: ask.deckIndex,
    state: Number(deckAt(account, ask.deckIndex)?.shared ?? false),
    popularity: 0,
  }),
  2839: (ask, { others }) => ({
    page: ask.page,
    decks: others
      .filter(({ uid, deck }) => deck.shared && (!ask.authorUid || uid === ask.authorUid))
      .slice(ask.page * PAGE, (ask.page + 1) * PAGE)
      .map(({ uid, nickName, popularity }) => ({ uid, deck: 1, author: nickName, hot: popularity })),
  }),
  2828: (ask, { others }) => {
    const deck = others.find(({ uid }) => uid === ask.uid)?.deck
    if (!deck?.shared) return { code: -1 }
    // The other player's skins aren't passed on: each hero goes out with the default '0'.
    const heroes = deck.heroes.map(hero => ({ ...hero, skin: '0', cards: filledSlots(cardSlots(deck, hero.heroId)) }))
    return { code: 1, uid: ask.uid, deck: ask.deckIndex, heroes }
  },
  2841: (ask, { account, others }) => {
    const shared = others.find(({ uid }) => uid === ask.sharerUid)?.deck
    const own = deckAt(account, ask.ownDeckIndex)
    if (!shared?.shared) return { code: -1 }
    if (!own) return { code: -2 }
    // The shared lineup is judged against the asking player's account, not the sharer's, and
    // before his own deck is touched.
    if (judgeLineup(account, shared.heroes) !== 1) return { code: -3 }
    // The list is new, but its hero objects are still those of the shared deck. Later edits must
    // replace them, as 2068 and 2829 do, and not write into them.
    own.heroes = [...shared.heroes]
    for (const { heroId } of own.heroes) {
      own.cards.set(heroId, cardSlots(shared, heroId))
      own.runes.set(heroId, carriedRunes(shared, heroId)[0])
    }
    return { code: 1 }
  },

  2842: (ask, { account }) => {
    const price = propPrice(account, ask.propIndex)
    // A free prop still has a price object, with count 0, so the first test refuses only unknown
    // props. The second allows one of each at a time.
    if (!price || account.deckProps.has(ask.propIndex)) return { code: -1 }
    if (!pay(account, price)) return { code: -2 }
    account.deckProps.add(ask.propIndex)
    return { code: 1, prop: ask.propIndex }
  },
  2843: (ask, { account }) => {
    const price = propPrice(account, ask.propIndex)
    // delete reports whether the prop was there, so test and removal are one step and a prop can't
    // be returned twice.
    if (!price || !account.deckProps.delete(ask.propIndex)) return { code: -1 }
    // propPrice gives the same amount as at the purchase while the use count stands, so a free
    // prop gives back 0.
    gain(account, price)
    return { code: 1, prop: ask.propIndex }
  },
  2844: (_, { account }) => {
    const [used1, used2, used3, used4] = account.deckPropUses
    return { used1, used2, used3, used4 }
  },
  2847: (_, { account }) => ({ props: [...account.deckProps] }),
}

/**
 * Numbers the decks from 1, as requests do. Skins aren't part of a deck: they are looked up on
 * each call, so a change of skin shows in all decks.
 */
export const deckList = (account: Account) => ({
  decks: account.decks.map(({ name, heroes }, index) => ({
    deck: index + 1,
    name,
    heroes: heroes.map(hero => ({ ...hero, skin: account.wornSkins.get(hero.heroId) ?? '0' })),
  })),
})

/** The first use of each kind of help is free. */
function propPrice({ deckPropUses }: Account, prop: number) {
  const row = constants.cardGroup_prop[String(prop) as keyof typeof constants.cardGroup_prop]
  if (!row) return undefined
  const price = amountOf(row.price)
  // Uses are stored from index 0, so prop 3 reads entry 2. With no use recorded the currency stays
  // and only the count becomes 0.
  return deckPropUses[prop - 1] ? price : { ...price, count: 0 }
}

/**
 * Serves both 2838, which shares a deck, and 2840, which withdraws it. Setting the state it
 * already has also succeeds.
 */
function share(account: Account, deckIndex: number, shared: boolean) {
  const deck = deckAt(account, deckIndex)
  if (!deck) return { code: -1 }
  deck.shared = shared
  return { code: 1, deckIndex }
}
