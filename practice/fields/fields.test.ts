import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { type Practice, startPractice } from '..'
import { START_CARDS } from '../account/holdings'
import { cardsFor, runesFor } from '../account/packs'
import { addWinBox } from '../account/winBoxes'
import { amountOf, Currency } from '../amounts'
import { Peer } from '../peer'
import { constants, gloryRoad, heroes, ItemType, items, shop } from '../world'
import { Zone } from './shop'

const HOUR = 3_600_000
/** Dust for a card that is taken apart. */
const SCRAP = amountOf(constants.talentCard_destory_getReward).count
let practice: Practice
let peer: Peer
let now: number

beforeEach(async () => {
  now = Date.UTC(2027, 3, 1)
  practice = await startPractice({ newcomer: true, now: () => now })
  peer = await Peer.connect(practice.port)
  await peer.ask(1020, { platform: 3, openId: 'v', nickname: '阿灯', headUrl: '', sex: 0, mobile: '' })
  await peer.next(2500)
})
afterEach(async () => {
  expect(practice.faults).toEqual([])
  await practice.stop()
})

const money = (id: number) => practice.account.wallet.get(id)
const rich = () =>
  practice.account.wallet.set(Currency.gold, 50_000).set(Currency.medal, 5_000).set(Currency.dust, 5_000)

describe('the collection', () => {
  it('sells a hero once, for one of its prices, with cards and a rune', async () => {
    rich()
    const buy = (heroId: number, price: string) => peer.ask(2845, { heroId, price })
    expect(await buy(110601, '3|1')).toEqual({ code: -2 })
    const price = heroes.get(110601)?.prices.find(text => amountOf(text).id === Currency.medal) ?? ''
    expect(await buy(110601, price)).toEqual({ code: 1, heroId: 110601, price })
    expect(await buy(110601, price)).toEqual({ code: -3 })
    expect(money(Currency.medal)).toBe(5_000 - amountOf(price).count)
    expect((await peer.ask(2821, { heroId: 110601 })).cards).toHaveLength(6)
    expect((await peer.ask(7406, {})).runes).toContain('106011')
  })

  it('sells a skin once, for a hero that the player has, who then wears it', async () => {
    const [heroId, skinIndex] = [120201, '1']
    const buy = (hero = heroId) => peer.ask(2951, { heroId: hero, skinIndex })
    const wear = () => peer.ask(2952, { heroId, skinIndex, deckIndex: 1 })
    const price = heroes.get(heroId)?.skins.get(skinIndex)?.count ?? 0
    expect([await wear(), await buy(110601), await buy()]).toEqual([{ code: -2 }, { code: -1 }, { code: -3 }])
    rich()
    expect(await buy()).toEqual({ code: 1, heroId, skin: skinIndex })
    expect([await buy(), money(Currency.medal)]).toEqual([{ code: -4 }, 5_000 - price])
    expect(await wear()).toMatchObject({ code: 1 })
    const { decks } = await peer.ask(2065, {})
    expect(decks[0].heroes).toContainEqual(expect.objectContaining({ heroId, skin: skinIndex }))
  })

  it('makes a card, and takes it out of the decks when it is taken apart', async () => {
    const heroId = 120801
    const cards = [...(heroes.get(heroId)?.cards ?? [])]
    const [first, made] = [cards[0], cards[START_CARDS]]
    const { count: cost } = amountOf(constants.talentCard_make_cost)
    practice.account.wallet.set(Currency.dust, cost)
    const make = () => peer.ask(2826, { heroId, cardId: made })
    const breakDown = (cardId: number) => peer.ask(2827, { heroId, cardId })
    expect([await breakDown(first), await breakDown(made)]).toEqual([{ code: -2 }, { code: -1 }])
    expect([await make(), await make()]).toEqual([{ code: 1, heroId, cardId: made }, { code: -1 }])
    expect(money(Currency.dust)).toBe(0)
    await peer.ask(2811, { type: 0, heroId, deck: 1, cards: [{ cardId: made, slot: 0 }] })
    expect(await breakDown(made)).toEqual({ code: 1, heroId, cardId: made })
    expect([money(Currency.dust), await make()]).toEqual([SCRAP, { code: -2 }])
    expect((await peer.ask(2820, { kind: 0, heroId, deckIndex: 1 })).cards).toEqual([])
  })

  it.each([
    [-2, [1, 2, 3, 4, 5, 1]],
    [-3, [6]],
    [-4, [1, 1]],
    [1, [3, 1, 2]],
  ])('answers %i to a lineup on the positions %j', async (code, positions) => {
    const owned = [...practice.account.heroes.keys()]
    const heroes = positions.map((position, index) => ({ heroId: owned[index], position }))
    expect(await peer.ask(2068, { deckIndex: 1, heroes })).toMatchObject({ code })
    const { decks } = await peer.ask(2065, {})
    expect(decks[0].heroes).toHaveLength(code === 1 ? positions.length : 5)
  })

  it('keeps the cards of a hero separately for each deck', async () => {
    const heroId = 120801
    const { cards: first } = await peer.ask(2820, { kind: 0, heroId, deckIndex: 1 })
    expect(first).toHaveLength(6)
    const cards = first.map(({ cardId, slot }) => ({ cardId: slot === 5 ? 0 : cardId, slot }))
    expect(await peer.ask(2811, { type: 0, heroId, deck: 1, cards })).toMatchObject({ code: 1, cards })
    expect((await peer.ask(2820, { kind: 0, heroId, deckIndex: 1 })).cards).toEqual(first.slice(0, 5))
    expect((await peer.ask(2820, { kind: 0, heroId, deckIndex: 2 })).cards).toEqual(first)
  })
})

it('puts only decks in use that there are', async () => {
  const use = (deckIndex: number) => peer.ask(2067, { deckIndex })
  expect([await use(0), await use(4), await use(3)]).toEqual([{ code: -1 }, { code: -1 }, { code: 1, deck: 3 }])
})

it('names each hero of the decks once for the hero pick', async () => {
  const { decks } = practice.account
  decks[1] = decks[0]
  expect((await peer.ask(2851, {})).heroes).toEqual(decks[0].heroes.map(({ heroId }) => heroId))
})

describe('the shop and the bag', () => {
  it('sells a pack and opens it, and gives dust for cards that the player has already', async () => {
    expect(await peer.ask(2081, { goodsId: 100302, video: 0 })).toEqual({ code: -2 })
    rich()
    expect(await peer.ask(2081, { goodsId: 100302, video: 0 })).toEqual({ code: 1, itemId: 100302 })
    for (let card = 10101; card < 99000; card++) practice.account.cards.add(card)
    const { kind, items } = await peer.ask(2040, { itemId: 100302 })
    expect(kind).toBe(1)
    const cards = (items as readonly { itemId: string }[]).filter(({ itemId }) => itemId.length < 6)
    expect(cards.length).toBeGreaterThan(0)
    for (const card of cards) expect(card).toMatchObject({ currency: Currency.dust, amount: SCRAP })
    expect(await peer.ask(2040, { itemId: 100302 })).toEqual({ kind: 1, items: -3 })
  })

  it('sells what the player lacks to the last card and rune, and nothing that comes with a hero anyway', async () => {
    const { account } = practice
    rich()
    account.wallet.set(Currency.ticket, 5000)
    const [card, ...cards] = cardsFor(account).filter(id => !account.cards.has(id))
    const [rune, ...runes] = runesFor(account).filter(id => !account.runes.has(id))
    for (const id of cards) account.cards.add(id)
    for (const id of runes) account.runes.add(id)
    const packs = async () => (await peer.ask(2077, {})).packs
    const open = async (itemId: number) => {
      expect(await peer.ask(2081, { goodsId: itemId, video: 0 })).toEqual({ code: 1, itemId })
      return (await peer.ask(2040, { itemId })).items
    }
    // it promises only new ones
    expect(await packs()).toEqual([100300, 100301, 100302, 100401])
    expect(await open(100301)).toContainEqual({ itemId: `${card}`, num: 1, currency: 0, amount: 0 })
    expect(await open(100401)).toContainEqual({ itemId: rune, num: 1, currency: 0, amount: 0 })
    await peer.next(2076)
    expect(await packs()).toEqual([100300, 100301, 100302])

    const before = [...account.wallet]
    // a hero may have come with the pack of cards
    for (const id of cardsFor(account)) account.cards.add(id)
    for (const id of runesFor(account)) account.runes.add(id)
    const refused = [peer.ask(7203, {}), peer.ask(7204, {}), peer.ask(2081, { goodsId: 100401, video: 0 })]
    expect(await Promise.all(refused)).toEqual([{ code: -2 }, { code: -2 }, { code: -1 }])
    expect([...account.wallet]).toEqual(before)
  })

  it('gives the free pack once a day, and sells a skin only once', async () => {
    rich()
    expect((await peer.ask(2077, {})).packs).toContain(100300)
    expect(await peer.ask(2081, { goodsId: 100300, video: 0 })).toMatchObject({ code: 1 })
    expect(await peer.ask(2081, { goodsId: 100300, video: 0 })).toEqual({ code: -3 })
    expect((await peer.ask(2077, {})).packs).not.toContain(100300)
    expect(await peer.ask(2082, { goodsId: 105109 })).toMatchObject({ code: 1 })
    expect(await peer.ask(2082, { goodsId: 105109 })).toEqual({ code: -3 })
    expect(await peer.ask(2950, { heroId: 120801, deckIndex: 1 })).toMatchObject({ openedSkins: ['1'] })
  })

  it('puts other goods on offer for a video, as long as there are some', async () => {
    const offers = async () => (await peer.ask(2077, {})).emotes
    const former = await offers()
    expect(await peer.ask(2087, { video: 1 })).toEqual({ code: 1 })
    expect((await offers()).filter(id => former.includes(id))).toEqual([])
  })

  it('has new offers the next day, and tells the client', async () => {
    const offers = async () => (await peer.ask(2077, {})).limited
    const first = await offers()
    await peer.ask(2081, { goodsId: 100300, video: 0 })
    await peer.ask(2074, { video: 1 })
    const { account } = practice
    account.frames.add(107005)
    expect(await peer.ask(2070, {})).toEqual({ videoLimited: 2, videoEmote: 3 })
    now += 24 * HOUR
    expect(await peer.ask(2070, {})).toEqual({ videoLimited: 3, videoEmote: 3 })
    await peer.next(2076)
    expect(await peer.ask(2081, { goodsId: 100300, video: 0 })).toMatchObject({ code: 1 })
    const next = await offers()
    expect(next).not.toEqual(first)
    expect(next).not.toContain(107005)
  })

  it('has skins on offer only for heroes whom the player has, as long as there is enough else', async () => {
    const offered = new Set<number>()
    for (let day = 0; day < 20; day++, now += 24 * HOUR)
      for (const id of (await peer.ask(2077, {})).limited) offered.add(id)
    const limited = shop.flatMap(({ id, zone }) => (zone === Zone.limited ? [id] : []))
    const isFitting = (id: number) => {
      const { type, effect = '' } = items.get(id) ?? {}
      return type !== ItemType.skin || practice.account.heroes.has(Number.parseInt(effect, 10))
    }
    expect([...offered].sort()).toEqual(limited.filter(isFitting).sort())
  })

  it('opens the privilege that was paid for, and tells the client', async () => {
    const from = peer.messages.length
    await peer.ask(7700, { productId: 500001, transactionId: 't', receipt: 'r' })
    expect(await peer.ask(2041, { itemId: 500001 })).toEqual({ code: 500001 })
    expect(await peer.next(2349, from)).toEqual({ active: 1 })
    expect(await peer.next(2050, from)).toEqual({ items: [] })
  })

  it('fills boxes of hero pieces with heroes whom the player lacks, and pays for one whom he has', async () => {
    const { account } = practice
    const sold = 110201
    for (const hero of heroes.keys()) if (hero !== sold) account.heroes.set(hero, 1)
    account.bag.set(100501, 2)
    const draw = () => peer.ask(2040, { itemId: 100501 })
    expect(await draw()).toMatchObject({ items: [{ itemId: '104106', currency: 0 }] })
    expect([account.heroes.has(sold), account.runes.has('102011')]).toEqual([true, true])
    expect(await draw()).toMatchObject({ items: [{ currency: Currency.dust, amount: 300 }] })
    expect(money(Currency.dust)).toBe(800)
  })

  it('turns a hero of a gift into dust when the player has him', async () => {
    practice.account.heroes.set(110401, 1)
    practice.account.wallet.set(Currency.dust, 0)
    const price = heroes
      .get(110401)
      ?.prices.map(amountOf)
      .find(({ id }) => id === Currency.dust)
    practice.account.gift = { videos: 99, claimed: [1], today: false }
    expect(await peer.ask(7501, { day: 2 })).toMatchObject({ code: 1 })
    expect([money(Currency.dust), practice.account.heroes.has(130101)]).toEqual([price?.count, true])
    // there are three of them
    practice.account.gift = { videos: 99, claimed: [1, 2, 3], today: false }
    expect(await peer.ask(7501, { day: 4 })).toEqual({ code: -1 })
  })

  it('sells a new player one of three packs of heroes', async () => {
    rich()
    expect(await peer.ask(7504, { giftNumber: 2 })).toMatchObject({ code: 1 })
    for (const giftNumber of [1, 2]) expect(await peer.ask(7504, { giftNumber })).toMatchObject({ code: -2 })
  })

  it('lists on a board only those who have its lowest rank', async () => {
    practice.account.scores.ranked = 349
    const { entries, ownRank } = await peer.ask(2029, { board: 3, page: 1 })
    expect([ownRank, entries?.every(({ value }) => value >= 350)]).toEqual([-1, true])
  })

  it('credits a money bag when it is used', async () => {
    rich()
    expect(await peer.ask(2085, { goodsId: 100102 })).toEqual({ code: 1, itemId: 100102 })
    expect(await peer.ask(2041, { itemId: 100102 })).toEqual({ code: 100102 })
    expect(money(Currency.gold)).toBe(50_000 + amountOf(items.get(100102)?.effect ?? '').count)
    expect(await peer.ask(2041, { itemId: 100102 })).toEqual({ code: -1 })
  })
})

describe('rewards', () => {
  it('unlocks one win box after the other; paying for one brings the next forward', async () => {
    rich()
    for (const type of [1, 2] as const) addWinBox(practice.account, type, now)
    const ends = async () => (await peer.ask(6301, {})).boxes.map(({ unlockEnd }) => (unlockEnd - now) / HOUR)
    expect(await ends()).toEqual([3, 4])
    expect(await peer.ask(6303, { slot: 0 })).toEqual({ code: -2 })
    now += HOUR
    // Two hours are twelve intervals of 5 medals.
    expect(await peer.ask(6306, { slot: 0 })).toEqual({ code: 1, position: 0, paid: 60 })
    expect(await ends()).toEqual([0, 1])
    const gold = money(Currency.gold) ?? 0
    const { rewards = [] } = await peer.ask(6303, { slot: 0 })
    expect(rewards[0].reward).toBe(`1|${(money(Currency.gold) ?? 0) - gold}`)
    expect(await ends()).toEqual([1])
  })

  it('gives the rewards of the glory road as far as the cups reach', async () => {
    const [, second, third] = gloryRoad
    practice.account.cups = third.before
    const claim = (rewardId: number, kind: number) => peer.ask(2341, { rewardId, kind })
    const { id: itemId, count: amount } = amountOf(second.reward)
    expect(await claim(2, 1)).toEqual({ code: 1, rowId: 2, kind: 1, itemId, amount })
    expect(await claim(2, 1)).toEqual({ code: -2 })
    expect(await claim(3, 1)).toEqual({ code: -3 })
    expect(await claim(1, 2)).toEqual({ code: -7 })
    expect(await peer.ask(2348, {})).toMatchObject({
      maxCup: third.before,
      levelCups: 0,
      levelNeed: third.cost,
      levelId: 3,
    })
  })

  it('pays for the heroes and skins of the glory road that the player has, and leaves the bag to the client', async () => {
    const { account } = practice
    Object.assign(account, { cups: 5000, privilege: true })
    account.heroes.set(110901, 1)
    account.skins.set(120101, new Set(['1']))
    const worthOf = (id: number) => amountOf(items.get(id)?.sale ?? '').count
    const [hero, skin] = [worthOf(104101), worthOf(105104)]
    const before = money(Currency.dust) ?? 0
    const from = peer.messages.length
    const ask = [15, 5, 18, 17].map(rewardId => ({ rewardId, kind: rewardId === 15 ? 1 : 2 }))
    const { rewards } = await peer.ask(2343, { rewards: ask })
    const kept = { converted: 0, toId: 0, toNumber: 0 }
    const dust = { converted: 1, toId: Currency.dust, toNumber: hero }
    const glory = { converted: 1, toId: Currency.glory, toNumber: skin }
    expect(rewards).toMatchObject([dust, glory, kept, kept])
    expect([money(Currency.dust), money(Currency.glory), account.bag.get(100301)]).toEqual([before + hero, skin, 1])
    await peer.ask(2348, {})
    expect(peer.messages.slice(from).map(({ id }) => id)).not.toContain(2050)
  })

  it.each([
    ['falls', 27, [50, 49, 49]],
    ['has risen', 28, [50, 50]],
  ])('brings the medals for watched videos once a day, also when the rank %s', async (_, videos, stars) => {
    const { account } = practice
    const before = account.mails.length
    account.today.videos = videos
    for (const ranked of stars) {
      account.scores.ranked = ranked
      peer.send(2600, {})
      await peer.ask(6102, {})
    }
    expect(account.mails.length - before).toBe(1)
  })

  it('brings the medals also when the rank has risen since the last video', async () => {
    const { account } = practice
    account.today.videos = 28
    const mails = async () => {
      await peer.ask(6701, {})
      return account.mails.length
    }
    expect(await mails()).toBe(0)
    account.scores.ranked = 50
    expect([await mails(), await mails()]).toEqual([1, 1])
  })

  it('asks more for another bounty run than one that is given up at once brings', async () => {
    rich()
    const { account } = practice
    const gold = money(Currency.gold) ?? 0
    expect(await peer.ask(3584, {})).toEqual({ code: 1 })
    await peer.ask(3501, { roomType: 0 })
    await peer.ask(3550, {})
    expect(await peer.ask(3570, {})).toEqual({ code: 1 })
    for (const [itemId, count] of account.bag) await peer.ask(2073, { itemId, count })
    expect(money(Currency.gold)).toBeLessThan(gold)
  })

  it('keeps old news as they are when new ones come', async () => {
    const news = async () => (await peer.ask(5005, { page: 1 })).news
    const before = await news()
    now += 3 * HOUR
    expect((await news()).slice(1)).toEqual(before.slice(0, -1))
  })

  it('renews daily rewards and tasks at midnight, and tells the client', async () => {
    const { account } = practice
    const claim = (rewardId: number) => peer.ask(2383, { rewardId })
    expect(await claim(1)).toEqual({ state: 1, rewardId: 1 })
    expect(await claim(2)).toMatchObject({ state: -1 })
    account.tasks[0].progress = 1
    expect(await peer.ask(2510, { taskId: 101, doubled: 1, videoType: 1 })).toMatchObject({ state: 1 })
    const enough = constants.newPlayerLimitTimeReward_count
    account.today.tickets = enough
    account.gift.videos = enough + 1
    expect(await peer.ask(7501, { day: 1 })).toEqual({ code: 1, day: 1 })
    expect(await peer.ask(7501, { day: 2 })).toEqual({ code: -1 })
    expect(await peer.ask(7200, {})).toEqual({ code: -1 })

    now += 24 * HOUR
    const from = peer.messages.length
    peer.send(998, { clientTimeMs: 0 })
    expect((await peer.next(2382, from)).rewards.map(({ state }) => state)).toEqual([2, 1, 0, 0, 0, 0, 0])
    const { tasks } = await peer.next(2500, from)
    expect(tasks.map(({ state, progress }) => [state, progress])).toEqual(Array(4).fill([0, 0]))
    expect(await peer.next(7201, from)).toEqual({ claimsToday: 0 })
    expect(await peer.next(7502, from)).toMatchObject({ watched: enough, day1: 2, day2: 1 })
    expect(await claim(2)).toEqual({ state: 1, rewardId: 2 })
  })

  it('sends the reward of a gift code by mail, once', async () => {
    const redeem = () => peer.ask(6401, { giftCode: 'lighthouse', platform: 3 })
    expect(await redeem()).toEqual({ code: 1 })
    expect(await redeem()).toEqual({ code: -1 })
    const { mails } = await peer.ask(2710, { page: 0 })
    expect(mails).toMatchObject([{ content: '1|2000,100301|1', isGet: 0 }])
    const gold = money(Currency.gold) ?? 0
    expect(await peer.ask(2742, { mails: [String(mails[0].mailId)] })).toMatchObject({ code: 1 })
    expect(money(Currency.gold)).toBe(gold + 2000)
    expect(await peer.ask(2730, { mailId: String(mails[0].mailId) })).toEqual({ code: -1 })
  })
})
