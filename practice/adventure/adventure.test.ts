/*
 * Sends adventure requests over a connection to a practice server and checks both the answers and
 * the account and run behind them. Each test gets a new server and a signed-in peer, and
 * afterwards the server must have recorded no faults. The tests also set fields of the account and
 * run directly, to reach a state without playing up to it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { type Practice, quick, startPractice } from '..'
import { amountOf, Currency } from '../amounts'
import { BLESSINGS } from '../fields/temple'
import { Peer } from '../peer'
import { cards, constants, heroes, runes } from '../world'

let practice: Practice
let peer: Peer

/**
 * Also used in the middle of a test: it replaces the peer after a lost line, while the account and
 * the run live on in the server.
 */
async function signIn() {
  peer = await Peer.connect(practice.port)
  await peer.ask(1020, { platform: 3, openId: 'v', nickname: '阿灯', headUrl: '', sex: 0, mobile: '' })
  await peer.next(2500)
}

beforeEach(async () => {
  practice = await startPractice({ match: quick })
  await signIn()
})
afterEach(async () => {
  // Makes a test fail for a fault on the server even if its own expectations held.
  expect(practice.faults).toEqual([])
  await practice.stop()
})

const held = (id: number) => practice.account.wallet.get(id) ?? 0
const EASY = { point: 13, difficulty: 1 }

it('carries out a request only once when it is repeated after a lost answer', async () => {
  const run = practice.adventure.start('wiseShop', 'boxLow')
  run.silver = 100
  const [shop] = run.board.values()
  const [first, second] = shop.info.talentCardArray ?? []
  const buy = (talentCardID: number) => peer.ask(20008, { eventId: shop.id, choice: { talentCardID } })
  await buy(first)

  // The purchase is carried out but its answer is lost, so the peer can't tell whether it counted.
  practice.script.dropAt = 20008
  await expect(buy(second)).rejects.toThrow('the line is closed')
  await signIn()
  expect(await buy(second)).toMatchObject({ code: 1, result: { newAddTalentCardID: second, hasBuyNum: 2 } })
  // The two purchases cost 15 silver together and brought the cards from 20 to 22; a third charge
  // or card would show here.
  expect([run.silver, run.cards.length]).toEqual([85, 22])
  // without a lost line the repetition is another purchase, and the card is sold already
  expect(await buy(second)).toEqual({ code: -10 })

  practice.adventure.win()
  practice.script.dropAt = 20011
  await expect(peer.ask(20011, {})).rejects.toThrow('the line is closed')
  // Taken after the settlement whose answer was lost. The scores are an object that could change
  // in place, so comparing a plain reference would prove nothing.
  const { scores, cups } = structuredClone({ scores: practice.account.scores, cups: practice.account.cups })
  await signIn()
  expect(await peer.ask(20001, {})).toMatchObject({ code: 1, canSettle: 1 })
  expect(await peer.ask(20011, {})).toMatchObject({ code: 1, stars: 0, firstClear: 1 })
  expect(practice.account).toMatchObject({ scores, cups })
  expect([await peer.ask(20001, {}), await peer.ask(20011, {})]).toEqual([{ code: 0 }, { code: -1 }])
})

it('sells help for a stage, which the next run there begins with', async () => {
  const { account } = practice
  const gold = held(Currency.gold)
  const buy = (propIndex: number) => peer.ask(20038, { ...EASY, propIndex })
  account.stagePropUses = [0, 1, 0, 0, 0]
  expect([await buy(1), await buy(2), await buy(2)]).toEqual([{ code: 1, prop: 1 }, { code: 1, prop: 2 }, { code: -5 }])
  // The gold falls by one price only: the first help took no gold, the second was paid once, and
  // its repetition was refused.
  expect(held(Currency.gold)).toBe(gold - amountOf(constants.adv_prop[2].price).count)
  expect(await peer.ask(20039, { ...EASY, propIndex: 2 })).toEqual({ code: 1, prop: 2 })
  expect(held(Currency.gold)).toBe(gold)
  expect(await peer.ask(20034, { ...EASY, flag: 1 })).toMatchObject({ code: 1, bought: '1', boxRate: 2 })
  const elsewhere = { point: 5, difficulty: 1, propIndex: 1 }
  expect(await peer.ask(20038, elsewhere)).toEqual({ code: 1, prop: 1 })

  const start = { isGuide: 0, ...EASY }
  // Refused without starting a run, or the next request couldn't succeed.
  expect(await peer.ask(20002, { ...start, levelId: 40 })).toEqual({ code: -2 })
  expect(await peer.ask(20002, { ...start, levelId: 1 })).toEqual({ code: 1 })
  expect(await peer.ask(20001, {})).toMatchObject({ coins: 50, needSelectRune: 0 })
  expect(account.stagePropUses).toEqual([1, 1, 0, 0, 0])
  // what cost nothing brings nothing
  expect([await peer.ask(20039, elsewhere), held(Currency.gold)]).toEqual([{ code: -5 }, gold])
  expect(await peer.ask(20002, { ...start, levelId: 1 })).toEqual({ code: -1 })
})

it('opens the islands one after the other', async () => {
  practice.adventure.clear(20)
  const look = (point: number) => peer.ask(20034, { point, difficulty: 1, flag: 1 })
  const take = (island: number) => peer.ask(20035, { difficulty: 1, island })
  expect([(await look(20)).code, (await look(21)).code]).toEqual([1, -1])
  const tickets = held(Currency.ticket)
  for (const island of [30, 15, 0, -10]) expect(await take(island)).toEqual({ code: -1 })
  expect([await take(20), await take(20)]).toEqual([{ code: 1, type: 1, stage: 20 }, { code: -3 }])
  // Taking the island opens stage 21, and the refused second try adds no more tickets.
  expect([(await look(21)).code, held(Currency.ticket)]).toEqual([1, tickets + 50])
})

it('takes neither heroes nor runes twice', async () => {
  const { account, adventure } = practice
  const heroes = [...account.heroes.keys()].slice(0, 5)
  const field = (...heroes: number[]) => peer.ask(20047, { ...EASY, heroes })
  // Six entries with five different heroes: the repetition is refused, and the five alone are
  // accepted next.
  expect(await field(...heroes, heroes[0])).toEqual({ code: -1 })
  expect(await field(...heroes)).toMatchObject({ code: 1 })
  adventure.stage(EASY.point)?.props.add(5)
  const { runeOffer, runes } = adventure.start()
  const [first, second] = runeOffer
  expect(await peer.ask(20042, { runes: [first, second, second] })).toEqual({ code: -1 })
  // The refusal above must not have used up the choice, so two different runes still go through.
  expect(await peer.ask(20042, { runes: [first, second] })).toMatchObject({ code: 1 })
  expect([...runes.values()]).toEqual([first, second])
})

it('unlocks a temple for crystals without lowering the number that was earned, up to the end of the path', async () => {
  const { account } = practice
  // The player gets everything there is, so that a lack of crystals can't be the reason for the
  // refusal at the end of the path.
  for (const hero of heroes.keys()) account.heroes.set(hero, 1)
  for (const rune of runes.keys()) account.runes.add(rune)
  for (const card of cards) account.cards.add(card)
  const { crystals } = await peer.ask(8001, {})
  // One step short of the end, so the first request succeeds and the second finds nothing left to
  // unlock.
  account.templeLevels = BLESSINGS - 1
  expect([await peer.ask(8003, {}), await peer.ask(8003, {})]).toEqual([{ code: 1 }, { code: -1 }])
  expect(await peer.ask(8001, {})).toEqual({ crystals })
  // without anything of his own a player has earned less than the next one costs
  account.templeLevels = 8
  // The level was set back from the end of the path, so the refusal now comes from too few
  // crystals.
  for (const owned of [account.heroes, account.runes, account.cards]) owned.clear()
  expect(await peer.ask(8003, {})).toEqual({ code: -1 })
})
