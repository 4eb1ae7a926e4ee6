import LZString from 'lz-string'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import type { FightRecord } from '../../src/fight/record'
import { type Practice, quick, startPractice } from '..'
import { Currency } from '../amounts'
import type { Replies, Requests } from '../messages'
import { Peer } from '../peer'
import type { MatchPlan } from './plan'

const [CRAZY, PICK, FRIEND] = [1, 7, 8]

let practice: Practice
let peer: Peer

beforeEach(async () => {
  practice = await startPractice({ match: quick })
  await signIn()
})
afterEach(async () => {
  expect(practice.faults).toEqual([])
  await practice.stop()
})

async function signIn() {
  peer = await Peer.connect(practice.port)
  await peer.ask(1020, { platform: 3, openId: 'v', nickname: '阿灯', headUrl: '', sex: 0, mobile: '' })
  await peer.next(2500)
}

const plan = (changes: Partial<MatchPlan>) => {
  practice.match = { ...quick, ...changes }
}
const own = () => {
  if (!practice.running) throw new Error('no match is running')
  return practice.running.own
}
const handOf = () => own().record.handCardArray.map(({ cardID }) => String(cardID))
const soon = <T>(value: () => T) => expect.poll(value, { interval: 5, timeout: 5000 })
const phaseIs = (phase: number, round = 1) =>
  soon(() => [practice.running?.phase, practice.running?.round]).toEqual([phase, round])
const turn = () => practice.running?.pick?.turns[0]
const isOwnTurn = () => soon(() => turn()?.uid).toBe(practice.account.uid)
const [CHOICE, PLAY, REPLAY] = [2, 3, 5]

async function queue(mode: number) {
  expect(await peer.ask(4050, { mode })).toEqual({ mode, state: -1 })
  peer.send(3001, { mode, isGuide: 0 })
  await peer.next(3003)
}

/** Into the fight, up to the first hand. */
async function enter(mode = CRAZY) {
  await queue(mode)
  await load(mode)
}

async function load(mode: number) {
  await peer.next(3130)
  peer.send(3140, { percent: 100, mode })
  const { opponent } = await peer.next(3001)
  expect(opponent).toBe(practice.running?.other.uid)
  await peer.ask(7301, { mode })
  await phaseIs(CHOICE)
}

async function enterPlay(mode = CRAZY) {
  await enter(mode)
  await peer.ask(4025, { cards: [], mode })
  await phaseIs(PLAY)
}

/** Asks what the opponent may do at the same time, and waits for the own answer. */
async function act<Id extends 4003 | 4019>(id: Id, fields: Requests[Id]) {
  const from = peer.messages.length
  const isOwn = (uid: unknown) => uid === undefined || uid === practice.account.uid
  const answer = () => peer.messages.slice(from).find(it => it.id === id && isOwn(it.fields.uid))
  peer.send(id, fields)
  await peer.until(() => answer() !== undefined)
  return answer()?.fields as Replies[Id]
}

const use = (cardId: string | number, type = 1, mode = CRAZY) => act(4003, { type, cardId: String(cardId), mode })

/** Plays what it can and throws the rest away. */
async function playHand(mode: number) {
  let used = 0
  for (let [cardId] = handOf(); cardId; [cardId] = handOf()) {
    const { code } = await use(cardId, 1, mode)
    if (code === -5) await use(cardId, 2, mode)
    used++
  }
  return used
}

describe('on the way to a match', () => {
  const ask = (mode: number) => peer.ask(3001, { mode, isGuide: 0 })

  it('keeps a place in the queue until the player leaves it', async () => {
    plan({ queueMs: 60_000 })
    expect(await peer.ask(3002, {})).toEqual({ code: -1 })
    await queue(CRAZY)
    expect(await ask(CRAZY)).toEqual({ opponent: -5 })
    expect(await peer.ask(3002, {})).toEqual({ code: 1 })
    await queue(CRAZY)
    // a client that has started anew shows no queue
    await peer.ask(2400, { mode: 0 })
    expect(await peer.ask(3002, {})).toEqual({ code: -1 })
  })

  it('wants a deck that can fight', async () => {
    const [deck] = practice.account.decks
    const [{ heroId }] = deck.heroes
    deck.cards.set(heroId, [20801, 20802, 0, 0, 0, 0])
    expect(await ask(CRAZY)).toEqual({ opponent: -12 })
    deck.heroes = deck.heroes.slice(1)
    expect(await ask(CRAZY)).toEqual({ opponent: -3 })
    expect(await ask(4)).toEqual({ opponent: -8 })
  })

  it('calls the match off when the opponent does not load it', async () => {
    plan({ opponent: 'absent', loadMs: 0 })
    await queue(CRAZY)
    expect(await peer.next(3001)).toEqual({ opponent: -1 })
    expect(await peer.ask(4050, { mode: CRAZY })).toEqual({ mode: CRAZY, state: -1 })
  })

  it("starts in another player's room when both are ready", async () => {
    const uid = 100203
    expect(await peer.ask(3110, { roomNumber: 1, ready: 0, mode: FRIEND })).toEqual({ code: -1 })
    expect(await peer.ask(3110, { roomNumber: uid, ready: 0, mode: FRIEND })).toEqual({ code: 1, mode: FRIEND })
    const ready = async () => (await peer.next(3200, peer.messages.length - 1)).players.map(({ ready }) => ready)
    expect(await ready()).toEqual([0, 1])
    expect(await peer.ask(3130, { mode: FRIEND })).toEqual({ code: -4 })
    expect(await peer.ask(3120, { ready: 1, mode: FRIEND })).toEqual({ code: 1 })
    await load(FRIEND)
    expect(practice.running?.other.uid).toBe(uid)
  })
})

describe('a whole match', () => {
  it('is won after the hero pick, round by round, and paid', async () => {
    plan({ outcome: 'win', rounds: 2 })
    const { account } = practice
    account.deckProps.add(4)
    const before = { ...account.scores, gold: account.wallet.get(Currency.gold) ?? 0, cups: account.cups }

    await queue(PICK)
    await peer.next(3170)
    const picks = [...account.heroes.keys()].slice(0, 5)
    while (picks.length) {
      await isOwnTurn()
      const heroes = picks.splice(0, turn()?.count)
      expect(await peer.ask(3172, { mode: PICK, heroes })).toEqual({ code: 1, uid: account.uid, heroes })
      expect(await peer.ask(3171, { mode: PICK, heroes })).toMatchObject({ code: 1, uid: account.uid, heroes })
    }
    const { players } = await peer.next(3200)
    expect(players.map(({ uid, heroes }) => [uid, heroes.length])).toEqual([
      [account.uid, 5],
      [practice.running?.other.uid, 5],
    ])
    await load(PICK)
    const deck = own()
    await peer.ask(4025, { cards: [], mode: PICK })

    for (const [round, towers] of [
      [1, { enemySmall1: 0, enemySmall2: 0, enemyBig: 20 }],
      [2, { enemySmall1: 0, enemySmall2: 0, enemyBig: 0 }],
    ] as const) {
      await phaseIs(PLAY, round)
      expect(handOf()).toHaveLength(3)
      // three cards, three refills and what cards add to them
      expect(await playHand(PICK)).toBeGreaterThanOrEqual(6)
      expect(await peer.next(4330)).toEqual({ mode: PICK, uid: account.uid })
      const from = peer.messages.length
      expect(await peer.ask(4326, { mode: PICK })).toEqual({ mode: PICK, code: 1 })
      const { fightRecord, ...result } = await peer.next(4013, from)
      expect(result).toEqual({ mode: PICK, ownSmall1: 10, ownSmall2: 10, ownBig: 20, ...towers })
      const record = JSON.parse(LZString.decompressFromEncodedURIComponent(String(fightRecord)))
      expect(record).toMatchObject({ fuid: round, wid: account.uid })
    }
    const bonds = peer.messages.findLast(({ id }) => id === 4325)?.fields
    expect(bonds).toMatchObject({ ownBase: deck.record.hashRaceOrDutyNumBase, enemyEquip: expect.any(Object) })

    const result = await peer.next(4010)
    const gold = (account.wallet.get(Currency.gold) ?? 0) - before.gold
    expect(result).toMatchObject({ winnerUid: account.uid, starsWon: 10, cups: '40', winStreak: 3, winBox: 1 })
    expect(result.gold).toBe(String(gold))
    expect(await peer.ask(10001, {})).toMatchObject({ gold: String(before.gold + gold) })
    expect(await peer.ask(2029, { board: 3, page: 1 })).toMatchObject({ ownValue: before.ranked + 10 })
    expect(await peer.ask(2348, {})).toMatchObject({ maxCup: before.cups + 40 })
    expect(await peer.ask(7950, {})).toEqual({ wins: 25 })
    expect(await peer.ask(2400, { mode: PICK })).toEqual({ state: 0 })

    expect(await peer.ask(4011, { type: 1 })).toEqual({ code: 1, cups: 40 })
    expect(await peer.ask(4011, { type: 1 })).toEqual({ code: -1 })
    expect(account.cups).toBe(before.cups + 80)
  })

  it('is lost against an idle opponent when every time runs out', async () => {
    plan({ outcome: 'lose', rounds: 2, opponent: 'idle', chooseMs: 0, turnMs: 0 })
    const { crazy } = practice.account.scores
    await enter()
    const { cards } = await peer.next(4001)
    expect(await peer.next(4025)).toEqual({ mode: CRAZY, code: 1, cards: cards.map(Number) })
    const result = await peer.next(4010)
    expect(result).toMatchObject({ winnerUid: peer.messages.find(({ id }) => id === 3001)?.fields.opponent })
    expect(result).toMatchObject({ starsWon: 0, starsLost: 5, gold: '0', cups: '0', winStreak: 0, loseBox: 1 })
    expect(practice.account.scores.crazy).toBe(crazy - 5)
  })

  it('ends at once when the player gives up, also among friends', async () => {
    expect(await peer.ask(3100, { mode: FRIEND, isGuide: 0 })).toMatchObject({ code: practice.account.uid })
    expect(await peer.ask(4050, { mode: FRIEND })).toMatchObject({ state: 2, status: 0, players: [{ ready: 1 }] })
    expect(await peer.ask(3130, { mode: FRIEND })).toEqual({ code: -10 })
    expect(await peer.ask(3160, {})).toEqual({ code: 1 })
    peer.send(3130, { mode: FRIEND })
    await load(FRIEND)
    peer.send(4015, { mode: FRIEND })
    const uid = practice.running?.other.uid
    expect(await peer.next(4010)).toEqual({ mode: FRIEND, winnerUid: uid, mvp: 0 })
  })
})

describe('a lost line', () => {
  /** Comes back as a client does: asks for the room, then for its state. */
  async function comeBack() {
    practice.drop()
    await signIn()
    const { state, mode = 0, players = [] } = await peer.ask(2400, { mode: 0 })
    expect([state, players.length]).toEqual([1, 2])
    return peer.ask(4050, { mode })
  }

  async function finish() {
    plan({ outcome: 'win', rounds: 1 })
    await peer.ask(4326, { mode: practice.running?.mode ?? 0 })
    await peer.next(4010)
  }

  it('brings the player back into the hero pick, the loading and the first round', async () => {
    await queue(PICK)
    await isOwnTurn()
    const picked = [...(practice.running?.pick?.lineups.values() ?? [])]
    const room = { state: 2, status: 1, turnUid: practice.account.uid, heroesToPick: turn()?.count }
    expect(await comeBack()).toMatchObject({ ...room, heroesA: [], heroesB: picked.flat() })

    peer.send(6000, { mode: PICK })
    await peer.next(3130)
    expect(await comeBack()).toMatchObject({ state: 2, status: 3 })
    peer.send(3140, { percent: 100, mode: PICK })
    await peer.next(3001)
    expect(await comeBack()).toMatchObject({ state: 1, phase: 0, round: 0 })
    await peer.ask(7301, { mode: PICK })
    await phaseIs(CHOICE)
  })

  it('brings the player back into the round as it stands', async () => {
    await enter()
    expect(await comeBack()).toMatchObject({ phase: CHOICE, choiceOpen: 1, ownChoiceDone: 0, hand: { length: 3 } })
    await peer.ask(4025, { cards: [], mode: CRAZY })
    await phaseIs(PLAY)
    const [cardId] = handOf()
    await peer.ask(4003, { type: 2, cardId, mode: CRAZY })
    const state = await comeBack()
    expect(state).toMatchObject({ phase: PLAY, round: 1, ownFinished: 0, choiceOpen: 0, supplyMoney: own().silver })
    expect(state.hand?.map(String)).toEqual(handOf())
    expect(state.discardHeap).toEqual([Number(cardId)])
    expect(state.used).toContainEqual({
      usedCardId: Number(cardId),
      usedByUid: practice.account.uid,
      usedType: 2,
      usedRound: 1,
    })

    plan({ replayMs: 60_000 })
    await peer.ask(4326, { mode: CRAZY })
    await phaseIs(REPLAY)
    const replay = await comeBack()
    expect(replay).toMatchObject({ phase: REPLAY, ownFinished: 1, hand: [], fightRecord: { fuid: 1 } })
    expect(replay.playedMs).toBeLessThan(5000)
  })

  it('does not stop the match', async () => {
    await enterPlay()
    practice.drop()
    await signIn()
    await finish()
    expect(await peer.ask(2400, { mode: 0 })).toEqual({ state: 0 })
    expect(practice.account.winStreak).toBe(3)
  })
})

describe('the card phase', () => {
  const hold = (...cards: number[]) => {
    own().record.handCardArray = cards.map(cardID => ({ cardID, rv: 0.5 }))
    own().record.cur_energy = 30
  }

  it('refuses what the rules do not allow', async () => {
    plan({ opponent: 'idle' })
    expect(await use(20101)).toEqual({ mode: CRAZY, code: -1 })
    await enter()
    expect(await use(handOf()[0])).toEqual({ mode: CRAZY, code: -7 })
    expect(await peer.ask(4025, { cards: [1], mode: CRAZY })).toEqual({ mode: CRAZY, code: -2 })
    expect(await peer.ask(4326, { mode: CRAZY })).toEqual({ mode: CRAZY, code: -1 })
    const [first, ...others] = handOf().map(Number)
    const { cards = [] } = await peer.ask(4025, { cards: [first], mode: CRAZY })
    expect(cards).toEqual([...others, expect.any(Number)])
    expect(await use(cards[0])).toEqual({ mode: CRAZY, code: -3 })
    own().chosen = false
    plan({ opponent: 'idle', chooseMs: 0 })
  })

  it('plays, discards and refills by the rules of the cards', async () => {
    await enterPlay()
    const { record, drawPile } = own()
    hold(20703, 20703, 20703)
    record.cur_energy = 2
    expect(record.addCardNum).toBe(3)
    const next = drawPile.at(-1)
    expect(await use(20703)).toMatchObject({ code: 1, type: 1, cardId: '20703' })
    expect([record.expArray[120701], record.cur_energy, record.addCardNum]).toEqual([60, 0, 2])
    expect(handOf()).toEqual(['20703', '20703', String(next)])
    expect((await peer.next(4114, peer.messages.length - 3)).discarded).toEqual([20703])
    expect(await use(20703)).toMatchObject({ code: -5 })
    expect(await use(20703, 2)).toMatchObject({ code: 1, type: 2 })
    expect(record.cur_energy).toBe(1)
    expect(await use(99999)).toMatchObject({ code: -1 })
  })

  it.each([
    ['draw pile to discard pile', 30606, 4316, 'drawPile', 'discardPile'],
    ['discard pile to draw pile', 20710, 4321, 'discardPile', 'drawPile'],
    ['one of some of the draw pile', 40206, 4318, 'drawPile', undefined],
    ['discard pile to hand', 30906, 4319, 'discardPile', undefined],
    ['draw pile to hand', 20210, 4320, 'drawPile', undefined],
  ] as const)('lets the player choose cards: %s', async (_, cardId, id, from, to) => {
    await enterPlay()
    hold(cardId)
    own().record.addCardNum = 0
    own().discardPile = [20101, 20102]
    await use(cardId)
    const offered = own().record.cardArray_selectXTakeCard_selectACard
    const card = offered[0] ?? own()[from][0]
    const count = () => own()[from].filter(it => it === card).length
    const before = count()
    const ask = (card: number) =>
      id === 4316 || id === 4321
        ? peer.ask(id, { mode: CRAZY, cards: [card] })
        : peer.ask(id, { mode: CRAZY, cardId: card })
    expect(await ask(1)).toEqual({ mode: CRAZY, code: -3 })
    expect(await ask(card)).toMatchObject({ code: 1 })
    expect(count()).toBe(before - 1)
    if (to) expect(own()[to]).toContain(card)
    else expect(handOf()).toContain(String(card))
    expect(await ask(card)).toEqual({ mode: CRAZY, code: -4 })
  })

  it('moves heroes as a whole lineup', async () => {
    await enterPlay()
    const heroes = own().record.fightHeroVOS.map(({ heroID, position }) => ({ heroId: heroID, position: 6 - position }))
    const move = (lineup: typeof heroes) => act(4019, { heroes: lineup, mode: CRAZY })
    expect(await move(heroes.slice(1))).toEqual({ mode: CRAZY, code: 0 })
    expect(await move(heroes)).toEqual({ mode: CRAZY, code: 1, uid: practice.account.uid, heroes })
  })
})

describe('supplies and equipment', () => {
  const [KNIGHT, MAGE] = [120801, 140301]
  const buy = async (supplyIndex: number, heroId = 0, otherHeroId = 0, runeId = '') =>
    (await peer.ask(4309, { mode: CRAZY, supplyIndex, heroId, otherHeroId, runeId })).code
  const offer = (...offers: [id: string, type: 'equip' | 'rune' | 'prop'][]) => {
    own().offers = offers.map(([id, type]) => ({ id, type, price: 40, bought: false }))
    own().silver = 200
  }
  const gear = async () => {
    const { worn, bag } = await peer.ask(7301, { mode: CRAZY })
    return { worn: worn?.map(({ heroId, equipId }) => [heroId, equipId]), bag: bag?.map(Object.values) }
  }

  it('sells for silver, wears, composes and takes off', async () => {
    await enterPlay()
    offer(['10001', 'equip'], ['10002', 'equip'], ['10003', 'equip'], ['13001', 'equip'], ['10007', 'equip'])
    expect(await buy(0, KNIGHT)).toBe(1)
    expect(await buy(0, KNIGHT)).toBe(-7)
    expect(await buy(1, KNIGHT)).toBe(1)
    expect(await buy(2)).toBe(1)
    expect(await buy(3, KNIGHT)).toBe(1)
    // the blade and the feather have become a bow; a tool is not worn
    expect(await gear()).toEqual({
      worn: [[KNIGHT, 90002]],
      bag: [
        [0, 10003],
        [1, 13001],
      ],
    })
    own().silver = 39
    expect(await buy(4)).toBe(-4)

    const mode = CRAZY
    expect(await peer.ask(7302, { mode, heroId: MAGE, bagPosition: 0 })).toMatchObject({ code: 1, equipId: 10003 })
    expect(await peer.ask(7302, { mode, heroId: MAGE, bagPosition: 0 })).toEqual({ code: -1 })
    expect(await peer.ask(7316, { mode, heroId: MAGE, equipId: 10003, bagPosition: 1 })).toEqual({ code: -2 })
    expect(await peer.ask(7316, { mode, heroId: MAGE, equipId: 10003, bagPosition: 5 })).toMatchObject({ code: 1 })
    expect(await peer.ask(7303, { mode, heroId: MAGE, bagPosition: 1 })).toEqual({ code: -1 })
    expect(await peer.ask(7303, { mode, heroId: KNIGHT, bagPosition: 1 })).toMatchObject({
      code: 1,
      equips: [{ equipId: 90002, toPos: 1 }],
    })
    expect(await gear()).toEqual({
      worn: [],
      bag: [
        [5, 10003],
        [1, 90002],
      ],
    })
  })

  it('raises runes and moves experience', async () => {
    await enterPlay()
    const runes = async () => (await peer.ask(7402, { uid: practice.account.uid, mode: CRAZY, heroId: KNIGHT })).runes
    offer(['208011', 'rune'], ['prop_uplvRune', 'prop'], ['prop_uplvRune', 'prop'], ['prop_changeExp', 'prop'])
    expect(await runes()).toEqual([])
    expect(await buy(0, MAGE)).toBe(-11)
    expect(await buy(0, KNIGHT)).toBe(1)
    expect(await buy(1, KNIGHT, 0, '208011')).toBe(1)
    expect(await runes()).toEqual([{ runeId: '208011', level: 2 }])
    expect(await buy(2, KNIGHT, 0, '208021')).toBe(-11)
    own().record.expArray[KNIGHT] = 120
    own().record.expArray[MAGE] = 30
    expect(await buy(3, KNIGHT, MAGE)).toBe(1)
    expect(own().record.expArray).toMatchObject({ [KNIGHT]: 0, [MAGE]: 150 })
  })

  it('sends heroes into the fight with their levels and all that strengthens them', async () => {
    await enterPlay()
    own().record.expArray[MAGE] = 60
    own().gear.worn.set(MAGE, [10007])
    await peer.ask(4326, { mode: CRAZY })
    const { fightRecord } = await peer.next(4013)
    const record: FightRecord = JSON.parse(LZString.decompressFromEncodedURIComponent(String(fightRecord)))
    const entries = record.totalFrame.flatMap(({ s }) => s)
    const mage = entries.find(
      entry => entry.s === 'standby' && entry.u === practice.account.uid && entry.h === MAGE + 1,
    )
    // level 2 of the table, and a jug of hot soup
    expect(mage).toMatchObject({ hp: 770 + 120 })
  })
})
