/*
 * Plays matches through the messages that a client sends, from the opening hand and the card phase
 * to supplies, equipment and the first lesson. A hook opens the table for each test; the test asks
 * through its peer and then compares both the answers and the state that the match holds on the
 * server's side. To start from known numbers, tests write straight into that state, such as the
 * hand, the energy, the piles or the silver. That has to happen after the step that brings the
 * match into its phase, since dealing fills the same fields.
 */
import LZString from 'lz-string'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import type { FightRecord } from '../../src/fight/record'
import { constants } from '../world'
import { openTable, type Table } from './fixture'
import { Mode, type Offer, Phase } from './Match'
import { nextUse } from './rules/opponent'

/**
 * Answers repeat the mode, so the expectations below use this name as a shorthand field; the
 * lesson at the end plays in Mode.free and spells it out.
 */
const mode = Mode.crazy

/**
 * Assigned by the hook before each test, so helpers must read it when they are called and not keep
 * an earlier value.
 */
let table: Table
beforeEach(async () => {
  table = await openTable()
})
// Returns what close gives back, so that vitest waits for it if it is a promise.
afterEach(() => table.close())

describe('the card phase', () => {
  // Replaces the hand without touching the piles and sets the energy to 30, so that no cost gets
  // in the way. A test about energy must therefore set its own amount after this call.
  const hold = (...cards: number[]) => {
    table.own.record.handCardArray = cards.map(cardID => ({ cardID, rv: 0.5 }))
    table.own.record.cur_energy = 30
  }

  // Follows the refusals in order: -1 without a match, -7 while the opening hand is still to be
  // chosen, -3 once the own choice is made but play has not begun.
  it('begins with a choice of cards', async () => {
    const { peer } = table
    table.plan({ opponent: 'idle' })
    expect(await table.use(20101)).toEqual({ mode, code: -1 })
    await table.queue(mode)
    await table.load(mode)
    const [first, ...others] = table.hand
    expect(await table.use(first)).toEqual({ mode, code: -7 })
    expect(await peer.ask(4326, { mode })).toEqual({ mode, code: -1 })
    // No card 1 has been dealt. The refusal does not use up the choice, as the next request still
    // succeeds.
    expect(await peer.ask(4025, { cards: [1], mode })).toEqual({ mode, code: -2 })
    const { cards = [] } = await peer.ask(4025, { cards: [first], mode })
    // The cards that are kept move up and the new one comes last: giving back a from [a, b, c]
    // leaves [b, c, new].
    expect(cards).toEqual([...others, expect.any(Number)])
    // Even an empty list counts as a second choice and is refused.
    expect(await peer.ask(4025, { cards: [], mode })).toEqual({ mode, code: -4 })
    expect(await table.use(cards[0])).toEqual({ mode, code: -3 })
  })

  it('deals another opening hand once, for universal tickets', async () => {
    const { peer, practice } = table
    table.plan({ opponent: 'idle' })
    await table.queue(mode)
    await table.load(mode)
    // One ticket less than the price, which must give -3 and leave the single new deal unspent.
    practice.account.wallet.set(7, constants.universalCoupon_refreshSelectCard_cost - 1)
    expect(await peer.ask(4303, {})).toEqual({ mode, code: -3 })
    // With 15 more than the price, a rest of 15 proves that exactly the price has been taken.
    practice.account.wallet.set(7, constants.universalCoupon_refreshSelectCard_cost + 15)
    const { cards } = await peer.ask(4303, {})
    expect(cards).toEqual(table.hand)
    expect(practice.account.wallet.get(7)).toBe(15)
    expect(await peer.ask(4303, {})).toEqual({ mode, code: -4 })
  })

  it('deals it free of charge to a player who has bought help for that, and tells him so', async () => {
    const { peer, practice } = table
    // Set before queueing, because the price is told to the client when the match is entered and
    // is read from the messages below.
    practice.account.deckProps.add(2)
    const tickets = practice.account.wallet.get(7)
    await table.queue(mode)
    await table.load(mode)
    // Hides the imported constants in this test. An earlier 1050 may hold the usual price, so the
    // last one counts.
    const constants = peer.messages.findLast(({ id }) => id === 1050)?.fields.constants
    expect(constants).toMatchObject({ universalCoupon_refreshSelectCard_cost: 0 })
    expect(await peer.ask(4303, {})).toMatchObject({ code: 1, cost: 0 })
    expect(practice.account.wallet.get(7)).toBe(tickets)
    expect(await table.comeBack()).toMatchObject({ refreshCost: 0 })
  })

  it('plays, discards and refills by the rules of the cards', async () => {
    await table.enterPlay()
    const { record, drawPile } = table.own
    // the record knows the size of the pile after the deal, since some cards ask for it
    expect(record.card_length_take).toBe(drawPile.length)
    hold(20703, 20703, 20703)
    // Just enough for one card that costs 3: it leaves 0, the second is refused with -5, and
    // throwing it away brings the energy to 1.
    record.cur_energy = 3
    expect(record.addCardNum).toBe(3)
    // Cards are drawn from the end of the pile, so this is the one that fills the gap in the hand;
    // it has to be read before the card is used.
    const next = drawPile.at(-1)
    expect(await table.use(20703)).toMatchObject({ code: 1, type: 1, cardId: '20703' })
    // Of three refills for the round one is spent, hence 2.
    expect([record.expArray[120701], record.cur_energy, record.addCardNum]).toEqual([60, 0, 2])
    expect(table.hand).toEqual([20703, 20703, next])
    expect(table.own.discardPile).toEqual([20703])
    expect(await table.use(20703)).toEqual({ mode, code: -5 })
    expect(await table.use(20703, 2)).toMatchObject({ code: 1, type: 2 })
    expect(record.cur_energy).toBe(1)
    expect(await table.use(99999)).toEqual({ mode, code: -1 })
  })

  it('strengthens the next card with a blessing, not another blessing', async () => {
    await table.enterPlay()
    const { peer, own } = table
    const [ENERGY, STRENGTHENS] = [12001, 12003]
    // The entries of the array give pairs of place and id, so 12003 lies at 0 and is used before
    // 12001 at 1.
    own.gear.bag = new Map([STRENGTHENS, ENERGY].entries())
    own.record.cur_energy = 10
    for (const bagPosition of [0, 1]) expect(await peer.ask(7306, { mode, bagPosition })).toMatchObject({ code: 1 })
    // The energy blessing adds its plain 3 to the 10, untouched by the strengthening one before
    // it.
    expect(own.record.cur_energy).toBe(13)
    hold(20703)
    await table.use(20703)
    // One and a half times the 60 that the same card gives in the test above.
    expect(own.record.expArray[120701]).toBe(90)
  })

  it('tells at once what has become of both hands', async () => {
    await table.enterPlay()
    const { own, peer } = table
    // Keeps count of the other hand as the client would: 4009 adds cards up to three, and each
    // card that the other player uses or loses takes one away. Three drawn and three used leave 0.
    const backs = peer.messages.reduce((shown, { id, fields }) => {
      if (id === 4009) return Math.min(3, shown + Number(fields.cards))
      return shown - Number((id === 4003 || id === 4109) && fields.uid !== own.uid)
    }, 0)
    expect(backs).toBe(0)
    // Remembers how many messages there are, so that the wait below skips every 4114 sent before
    // the turn ended.
    const from = peer.messages.length
    // A replay of a minute, so the piles awaited below have to be told before it is over.
    table.plan({ replayMs: 60_000 })
    await peer.ask(4326, { mode })
    expect((await peer.next(4114, from)).discarded).toHaveLength(3)
  })

  it('keeps the energy that is saved, and each round adds its own', async () => {
    await table.enterPlay()
    const { record } = table.own
    record.cur_energy = 4
    await table.peer.ask(4326, { mode })
    await table.phase(Phase.play, 2)
    expect(record.cur_energy).toBe(4 + 3)
  })

  it('the computer tries its cards without counting them as played, and throws away what is worth more so', async () => {
    await table.enterPlay()
    hold(10308, 40306)
    // Type 2 throws a card away, type 1 plays it.
    expect(nextUse(table.match, table.own)).toEqual({ type: 2, cardId: 40306 })
    expect(table.own.record.out_count_double_effect_card).toEqual([])
  })

  // Each row holds a title, the card, the message that carries the choice, the pile chosen from
  // and the pile it goes to; undefined stands for the hand.
  it.each([
    ['draw pile to discard pile', 30606, 4316, 'drawPile', 'discardPile'],
    ['discard pile to draw pile', 20710, 4321, 'discardPile', 'drawPile'],
    ['some cards of the draw pile to hand', 40206, 4318, 'drawPile', undefined],
    ['discard pile to hand', 30906, 4319, 'discardPile', undefined],
    ['draw pile to hand', 20210, 4320, 'drawPile', undefined],
  ] as const)('lets the player choose: %s', async (_, cardId, id, from, to) => {
    await table.enterPlay()
    const { own, peer } = table
    hold(cardId)
    // Without refills the hand takes nothing from the draw pile, so the counts below change
    // through the choice alone.
    own.record.addCardNum = 0
    own.discardPile = [20101, 20102]
    await table.use(cardId)
    // no card finds itself
    expect(own.discardPile.includes(cardId)).toBe(from === 'drawPile')
    // Takes a card from the offered selection if the record has one, as for some cards of the draw
    // pile, and otherwise the first of the pile.
    const card = own.record.cardArray_selectXTakeCard_selectACard[0] ?? own[from][0]
    // Copies are counted, since a pile may hold the same card several times and would still
    // contain it after one has left.
    const count = () => own[from].filter(it => it === card).length
    const before = count()
    const choose = (card: number) =>
      id === 4316 || id === 4321 ? peer.ask(id, { mode, cards: [card] }) : peer.ask(id, { mode, cardId: card })
    // A card that is not on offer gives -3 and keeps the choice open; after a valid choice the
    // same request gives -4.
    expect(await choose(1)).toEqual({ mode, code: -3 })
    expect(await choose(card)).toMatchObject({ code: 1 })
    expect(count()).toBe(before - 1)
    expect(to ? own[to] : table.hand).toContain(card)
    expect(own.discardPile).toContain(cardId)
    expect(await choose(card)).toEqual({ mode, code: -4 })
  })

  it('offers only cards that are left in the pile after the hand has been filled up', async () => {
    await table.enterPlay()
    const { own, peer } = table
    own.drawPile = [20101, 20102, 20103, 20104]
    own.discardPile = []
    hold(40206)
    const from = peer.messages.length
    await table.use(40206)
    // Three of the four cards refill the hand from the end of the pile, so 20101 alone is left to
    // be offered.
    expect([own.drawPile, own.record.cardArray_selectXTakeCard_selectACard]).toEqual([[20101], [20101]])
    const told = peer.messages.slice(from).map(({ id }) => id)
    expect(told.filter(id => id === 4114 || id === 4306)).toEqual([4114, 4306])

    // from an empty pile nothing has to be chosen
    own.drawPile = [20101]
    hold(30606)
    // One refill takes the last card, which must leave no choice pending.
    own.record.addCardNum = 1
    await table.use(30606)
    expect([own.drawPile, own.record.status_fromTakeSelectXCardToThrow]).toEqual([[], 0])
  })

  it('changes the places of heroes only for the whole lineup', async () => {
    await table.enterPlay()
    const { uid, record } = table.own
    // Mirrors the lineup: place 1 becomes 5, 2 becomes 4, and 3 stays.
    const heroes = record.fightHeroVOS.map(({ heroID, position }) => ({ heroId: heroID, position: 6 - position }))
    const move = (lineup: typeof heroes) => table.peer.ask(4019, { heroes: lineup, mode })
    expect(await move(heroes.slice(1))).toEqual({ mode, code: 0 })
    expect(await move(heroes)).toEqual({ mode, code: 1, uid, heroes })
    expect(record.fightHeroVOS[0].position).toBe(5)
    // half of the ten places are free
    const first = (position: number) => heroes.with(0, { ...heroes[0], position })
    expect((await move(first(11))).code).toBe(0)
    expect((await move(first(10))).code).toBe(1)
  })
})

describe('supplies and equipment', () => {
  const [KNIGHT, MAGE] = [120801, 140301]
  const [BLADE, FEATHER, LANTERN, BOW, TAKES_OFF] = [10001, 10002, 10003, 90002, 13001]

  // Puts goods on offer at 40 each with 160 silver, enough for exactly four purchases.
  const offer = (type: Offer['type'], ...ids: (string | number)[]) => {
    table.own.offers = ids.map(id => ({ id: String(id), type, price: 40, bought: false }))
    table.own.silver = 160
  }
  const buy = async (supplyIndex: number, heroId = 0, otherHeroId = 0, runeId = '') =>
    (await table.peer.ask(4309, { mode, supplyIndex, heroId, otherHeroId, runeId })).code
  const gear = async () => {
    const { worn = [], bag = [] } = await table.peer.ask(7301, { mode })
    return [worn.map(({ heroId, equipId }) => [heroId, equipId]), bag.map(({ bagPos, equipId }) => [bagPos, equipId])]
  }

  it('sells equipment for silver, which heroes wear, compose and take off', async () => {
    await table.enterPlay()
    const { peer } = table
    offer('equip', BLADE, FEATHER, LANTERN, TAKES_OFF, BLADE)
    // Runs one after another: bought, already bought (-7), composed with the first, put into the
    // bag for want of a hero, and a tool. The fifth purchase finds no silver and gives -4.
    const codes = [await buy(0, KNIGHT), await buy(0, KNIGHT), await buy(1, KNIGHT), await buy(2), await buy(3, KNIGHT)]
    expect([...codes, await buy(4)]).toEqual([1, -7, 1, 1, 1, -4])
    // blade and feather have become a bow; a tool is not worn
    const bag = [LANTERN, TAKES_OFF].map((id, place) => [place, id])
    expect(await gear()).toEqual([[[KNIGHT, BOW]], bag])

    const wear = (heroId = MAGE) => peer.ask(7302, { mode, heroId, bagPosition: 0 })
    const takeOff = (bagPosition: number) => peer.ask(7316, { mode, heroId: MAGE, equipId: LANTERN, bagPosition })
    const dismantle = (heroId: number) => peer.ask(7303, { mode, heroId, bagPosition: 1 })
    // nobody of this id could give it back
    expect(await wear(1)).toEqual({ code: -1 })
    expect(await wear()).toMatchObject({ code: 1, equipId: LANTERN })
    expect(await wear()).toEqual({ code: -1 })
    // Place 1 is taken by the tool, place 5 is free.
    expect(await takeOff(1)).toEqual({ code: -2 })
    expect(await takeOff(5)).toMatchObject({ code: 1 })
    expect(await dismantle(MAGE)).toEqual({ code: -1 })
    // The tool is used up, and the bow takes the place it leaves.
    expect(await dismantle(KNIGHT)).toMatchObject({ code: 1, equips: [{ equipId: BOW, toPos: 1 }] })
    // The bag is listed in the order in which things came into it, so place 5 stands before place
    // 1.
    expect(await gear()).toEqual([[], [LANTERN, BOW].map((id, index) => [[5, 1][index], id])])
  })

  it('raises runes and moves experience', async () => {
    await table.enterPlay()
    const { uid, record } = table.own
    const runes = async () => (await table.peer.ask(7402, { uid, mode, heroId: KNIGHT })).runes
    expect(await runes()).toEqual([])
    offer('rune', '208011')
    expect([await buy(0, MAGE), await buy(0, KNIGHT)]).toEqual([-11, 1])
    // another rune does not replace the one that a hero has
    offer('rune', '208021')
    expect(await buy(0, KNIGHT)).toBe(-11)
    offer('prop', 'prop_uplvRune', 'prop_changeExp')
    // A rune that the hero does not have cannot be raised, and the refusal leaves the item on
    // offer for the next try.
    expect([await buy(0, KNIGHT, 0, '208021'), await buy(0, KNIGHT, 0, '208011')]).toEqual([-11, 1])
    expect(await runes()).toEqual([{ runeId: '208011', level: 2 }])
    record.expArray = { ...record.expArray, [KNIGHT]: 120, [MAGE]: 30 }
    // The first hero gives all his experience to the second: 120 and 30 become 0 and 150.
    expect(await buy(1, KNIGHT, MAGE)).toBe(1)
    expect(record.expArray).toMatchObject({ [KNIGHT]: 0, [MAGE]: 150 })
  })

  it('sends heroes into the fight with their levels and their equipment', async () => {
    await table.enterPlay()
    const { uid, record, gear } = table.own
    const SOUP = 10007
    record.expArray[MAGE] = 60
    gear.worn.set(MAGE, [SOUP])
    await table.peer.ask(4326, { mode })
    const { fightRecord } = await table.peer.next(4013)
    const fight: FightRecord = JSON.parse(LZString.decompressFromEncodedURIComponent(String(fightRecord)))
    // Joins the entries of all frames, so the test does not depend on the frame in which the hero
    // appears.
    const entries = fight.totalFrame.flatMap(({ s }) => s)
    // health of the second level, and 120 from the soup
    const mage = { s: 'standby', u: uid, h: MAGE + 1, hp: 770 + 120 }
    expect(entries).toContainEqual(expect.objectContaining(mage))
  })
})

it('lets a newcomer play the whole hand of the first match, in any order, before cards can be thrown away', async () => {
  const { peer } = table
  table.plan({ opponent: 'idle' })
  peer.send(3001, { mode: Mode.free, isGuide: 1 })
  await peer.until(() => peer.messages.some(({ id, fields }) => id === 3130 && fields.code === 1))
  peer.send(3140, { percent: 100, mode: Mode.free })
  await peer.next(3001)
  await peer.ask(7301, { mode: Mode.free })
  await table.phase(Phase.play)
  // the lesson itself asks for two cards; of the others, the last ones of a hero cost most, the first ones bring energy
  for (const card of [20803, 20201]) expect(await table.use(card)).toMatchObject({ code: 1 })
  while (table.hand.length) {
    // Sorts by the last two digits, so 20803 comes before 20201. The hand is read anew in each
    // pass, because every use changes it.
    const [dearest] = table.hand.toSorted((one, other) => (other % 100) - (one % 100))
    expect(await table.use(dearest)).toMatchObject({ code: 1 })
  }
  const { record } = table.own
  const left = record.cur_energy
  // The idle opponent does not end his turn, so the test marks him as finished to let the round go
  // on.
  table.match.other.finished = true
  await peer.ask(4326, { mode: Mode.free })
  await table.phase(Phase.play, 2)
  expect(record.cur_energy).toBe(left + 3)
  // too little for the next three cards, so there is a reason to throw one away
  expect(record.cur_energy).toBeLessThan(3 + 5 + 3)
})
