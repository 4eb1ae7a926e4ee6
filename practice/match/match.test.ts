/*
 * Takes one client through matches against players whom the server plays: finding an opponent,
 * picking heroes, the rounds, the rewards, and coming back after a lost line. Each test gets a
 * table of its own, sets the plan and often the account directly in the server's memory, then
 * sends messages and compares the answers with the running match. A plan change has to come before
 * the step whose timer it governs. Each call of table.plan starts again from the quick plan, so it
 * drops the changes of an earlier call.
 */
import LZString from 'lz-string'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { lastFrame } from '../../src/fight/record'
import { Currency } from '../amounts'
import { heroes } from '../world'
import { openTable, type Table } from './fixture'
import { Mode, Phase } from './Match'

const { crazy: CRAZY, pick: PICK, friend: FRIEND } = Mode
/** Nobody has a card or rune of this id. */
const MISSING = 1

let table: Table
beforeEach(async () => {
  table = await openTable()
})
afterEach(() => table.close())

describe('on the way to a match', () => {
  // Meant for refusals, which come back in the opponent field. A request that is accepted leads to
  // a 3003 first and to a 3001 only after loading, so table.queue waits for the 3003 instead.
  const ask = (mode: number) => table.peer.ask(3001, { mode, isGuide: 0 })

  it('keeps a place in the queue until the player leaves it', async () => {
    const { peer } = table
    // A minute in the queue keeps the timer from finding an opponent while the test is still
    // asking.
    table.plan({ queueMs: 60_000 })
    expect(await peer.ask(3002, {})).toEqual({ code: -1 })
    await table.queue(CRAZY)
    expect(await ask(CRAZY)).toEqual({ opponent: -5 })
    expect(await peer.ask(3002, {})).toEqual({ code: 1 })
    await table.queue(CRAZY)
    // a client that has started anew shows no queue, so its player has left it
    await peer.ask(2400, { mode: 0 })
    expect(await peer.ask(3002, {})).toEqual({ code: -1 })
  })

  it.each([0, 430, 1300])('finds an opponent near a player of %i stars', async stars => {
    const { account, others } = table.practice
    account.scores.ranked = stars
    await table.queue(CRAZY)
    // The match doesn't exist until the queue timer has run, and table.match throws without one.
    // The 3130 comes from startLoading, when the sides have their final stars.
    await table.peer.next(3130)
    const found = Math.abs(table.match.other.stars - stars)
    // The opponent is drawn from the five nearest players, so at most four may be nearer. The
    // stars compared are those of the side, which enterQueue has replaced: a drawn side with 447
    // stars gets the player's stars plus 447 % 20 = 7.
    expect(others.filter(({ scores }) => Math.abs(scores.ranked - stars) < found).length).toBeLessThan(5)
  })

  it('refuses a deck that is not ready for a fight, also among friends', async () => {
    const { peer, practice } = table
    const [deck] = practice.account.decks
    const [{ heroId }] = deck.heroes
    // Gives the codes for one and the same deck from the queue and from a friend room. The invited
    // guest is ready at once; without him the start would end at -10 before any deck is judged.
    // Leaving the room at the end matters too, since an open room makes the next queue request
    // fail with -4.
    const refusals = async () => {
      const { opponent } = await ask(CRAZY)
      await peer.ask(3100, { mode: FRIEND, isGuide: 0 })
      await peer.ask(3160, {})
      const { code } = await peer.ask(3130, { mode: FRIEND })
      await peer.ask(3150, { mode: FRIEND })
      return [opponent, code]
    }
    // A 0 is an empty slot. The repeated zeros would also count as duplicates, but judgeDeck looks
    // for empty slots first and gives -12, which DECK_CODES turns into -7 for the room.
    deck.cards.set(heroId, [20801, 20802, 0, 0, 0, 0])
    expect(await refusals()).toEqual([-12, -7])
    for (const card of [MISSING, 20801]) {
      // Six equal cards shrink to a set of one, which is enough for -13, whether or not the player
      // owns the card.
      deck.cards.set(heroId, Array(6).fill(card))
      expect(await refusals()).toEqual([-13, -8])
    }
    // Cards are judged before runes, so the broken cards have to go or -13 would hide the -17.
    deck.cards.delete(heroId)
    deck.runes.set(heroId, `${MISSING}`)
    expect(await refusals()).toEqual([-17, -11])
    // The bad rune can stay, because the length of the lineup is judged before anything else.
    deck.heroes = deck.heroes.slice(1)
    expect(await refusals()).toEqual([-3, -15])
    expect(await ask(Mode.bounty)).toEqual({ opponent: -8 })

    const from = peer.messages.length
    await peer.ask(3110, { roomNumber: 100203, ready: 0, mode: FRIEND })
    peer.send(3120, { ready: 1, mode: FRIEND })
    // Here the server plays the owner and starts the match itself a little after the player is
    // ready. The refusal is therefore pushed later and isn't the answer to 3120; four heroes give
    // -3, which becomes -15.
    expect(await peer.next(3130, from)).toEqual({ code: -15 })
  })

  it('calls the match off when the opponent does not load it, and keeps the help that was bought for it', async () => {
    // An absent opponent never reports that he has loaded, so the loadMs timer calls the match
    // off. Props are used up in hasLoaded, after both sides are ready, which is why the bought one
    // is still there.
    table.plan({ opponent: 'absent', loadMs: 0 })
    table.practice.account.deckProps.add(1)
    await table.queue(CRAZY)
    expect(await table.peer.next(3001)).toEqual({ opponent: -1 })
    expect(await table.peer.ask(4050, { mode: CRAZY })).toEqual({ mode: CRAZY, state: -1 })
    expect(await table.peer.ask(2847, {})).toEqual({ props: [1] })
  })

  it("starts in another player's room when both are ready", async () => {
    const { peer } = table
    const uid = 100203
    expect(await peer.ask(3110, { roomNumber: 1, ready: 0, mode: FRIEND })).toEqual({ code: -1 })
    expect(await peer.ask(3110, { roomNumber: uid, ready: 0, mode: FRIEND })).toEqual({ code: 1, mode: FRIEND })
    const { players } = await peer.next(3200)
    // A player is shown his own side first, so the 0 is his and the 1 belongs to the owner, who is
    // ready from the moment the room opens.
    expect(players.map(({ ready }) => ready)).toEqual([0, 1])
    expect(await peer.ask(3130, { mode: FRIEND })).toEqual({ code: -4 })
    expect(await peer.ask(3120, { ready: 1, mode: FRIEND })).toEqual({ code: 1 })
    await table.load(FRIEND)
    expect(table.match.other.uid).toBe(uid)
  })
})

describe('a whole match', () => {
  /** Plays all cards that the energy pays for and discards the others; gives their number. */
  async function playHand() {
    // Counts played and discarded cards alike. The hand is read anew on each pass, because refills
    // join it while cards are being used.
    let used = 0
    for (; table.hand.length; used++) {
      const [card] = table.hand
      const { code } = await table.use(card)
      // Code -5 means that the energy doesn't pay for the card; type 2 then discards it, so the
      // hand still gets shorter.
      if (code === -5) await table.use(card, 2)
    }
    return used
  }

  it('is won after the hero pick, round by round, and brings its rewards', async () => {
    table.plan({ outcome: 'win', rounds: 2 })
    const { peer, practice } = table
    const { account } = practice
    account.deckProps.add(4)
    const before = { ...account.scores, gold: account.wallet.get(Currency.gold) ?? 0, cups: account.cups }

    await table.queue(PICK)
    await peer.next(3170)
    // heroes and help that are bought during the hero pick count for this match, too
    account.deckProps.add(1)
    account.heroes.set([...heroes.keys()].find(id => !account.heroes.has(id)) ?? 0, 1)
    // The pick has already sent a 3200 of its own. Counting from here makes the later wait find
    // the one that startLoading sends with the full lineups.
    const matched = peer.messages.length
    // A Map keeps the order of insertion, so the last five include the hero added just now.
    const picks = [...account.heroes.keys()].slice(-5)
    while (picks.length) {
      await table.ownPick()
      // The number of heroes to pick differs by turn, so it is read after ownPick has seen the
      // turn come round.
      const heroes = picks.splice(0, table.turn?.count)
      expect(await peer.ask(3172, { mode: PICK, heroes })).toEqual({ code: 1, uid: account.uid, heroes })
      expect(await peer.ask(3171, { mode: PICK, heroes })).toMatchObject({ code: 1, uid: account.uid, heroes })
    }
    const { players } = await peer.next(3200, matched)
    const { own, other } = table.match
    expect(players.map(({ uid, heroes }) => [uid, heroes.length])).toEqual([own, other].map(({ uid }) => [uid, 5]))
    await table.load(PICK)
    // The prop from before the queue and the one from the pick both moved to the side, in the
    // order they were added. The side holds a copy of the set, so clearing the account's set
    // leaves it intact.
    expect([[...own.props], account.deckProps.size]).toEqual([[4, 1], 0])
    await peer.ask(4025, { cards: [], mode: PICK })

    for (const [round, towers] of [
      [1, { enemySmall1: 0, enemySmall2: 0, enemyBig: 20 }],
      [2, { enemySmall1: 0, enemySmall2: 0, enemyBig: 0 }],
    ] as const) {
      // The opponent has finished by then, so the player's own 4326 is what brings on the fight.
      await table.ownTurn(round)
      expect(table.hand).toHaveLength(3)
      // three cards, three refills and what cards add to them
      expect(await playHand()).toBeGreaterThanOrEqual(6)
      expect(await peer.next(4330)).toEqual({ mode: PICK, uid: account.uid })
      // Without this mark the second round could be checked against the 4013 of the first.
      const from = peer.messages.length
      expect(await peer.ask(4326, { mode: PICK })).toEqual({ mode: PICK, code: 1 })
      const { fightRecord, ...result } = await peer.next(4013, from)
      expect(result).toEqual({ mode: PICK, ownSmall1: 10, ownSmall2: 10, ownBig: 20, ...towers })
      const record = JSON.parse(LZString.decompressFromEncodedURIComponent(String(fightRecord)))
      expect(record).toMatchObject({ fuid: round, wid: account.uid })
    }
    const bonds = peer.messages.findLast(({ id }) => id === 4325)?.fields
    expect(bonds).toMatchObject({ ownBase: own.record.hashRaceOrDutyNumBase, enemyEquip: expect.any(Object) })

    const result = await peer.next(4010)
    const gold = (account.wallet.get(Currency.gold) ?? 0) - before.gold
    expect(result).toMatchObject({ winnerUid: account.uid, starsWon: 10, cups: '40', winStreak: 3, winBox: 1 })
    // Gold travels as a string, while the wallet holds numbers; the two must agree on the same
    // gain.
    expect(result.gold).toBe(String(gold))
    expect(await peer.ask(10001, {})).toMatchObject({ gold: String(before.gold + gold) })
    expect(await peer.ask(2029, { board: 3, page: 1 })).toMatchObject({ ownValue: before.ranked + 10 })
    expect(await peer.ask(2348, {})).toMatchObject({ maxCup: before.cups + 40 })
    expect(await peer.ask(7950, {})).toEqual({ wins: 25 })
    expect(await peer.ask(2400, { mode: PICK })).toEqual({ state: 0 })

    expect(await peer.ask(4011, { type: 1 })).toEqual({ code: 1, cups: 40 })
    expect(await peer.ask(4011, { type: 1 })).toEqual({ code: -1 })
    // The match brought 40 cups and the one claim through 4011 another 40; the refused second
    // claim adds nothing.
    expect(account.cups).toBe(before.cups + 80)
  })

  it('is lost against an idle opponent when the player lets all his time run out', async () => {
    table.plan({ outcome: 'lose', rounds: 2, opponent: 'idle', chooseMs: 0, turnMs: 0 })
    const { peer, practice } = table
    const { crazy } = practice.account.scores
    await table.queue(CRAZY)
    await peer.next(3130)
    // These steps are sent by hand because table.load waits to see the choice phase, which may be
    // over at once when chooseMs is 0.
    peer.send(3140, { percent: 100, mode: CRAZY })
    const { opponent } = await peer.next(3001)
    peer.send(7301, { mode: CRAZY })
    const { cards } = await peer.next(4001)
    // When the time for the choice runs out, the server confirms it with the cards as dealt. They
    // come as strings in 4001 and as numbers in 4025.
    expect(await peer.next(4025)).toEqual({ mode: CRAZY, code: 1, cards: cards.map(Number) })
    const result = await peer.next(4010)
    expect(result).toMatchObject({ winnerUid: opponent, starsWon: 0, starsLost: 5, gold: '0', cups: '0' })
    expect(result).toMatchObject({ winStreak: 0, winBox: 0, loseBox: 1 })
    expect(practice.account.scores.crazy).toBe(crazy - 5)
  })

  it('goes on only when the replay is over, with its opening and the shot of the tower', async () => {
    table.plan({ replayMs: undefined })
    await table.enterPlay()
    table.own.record.handCardArray = []
    // The spy lets the real timers run and notes their delays, so the length of the replay can be
    // checked without sitting through it. It must be in place before 4326, which leads to the wait
    // being set.
    const waits = vi.spyOn(globalThis, 'setTimeout')
    await table.peer.ask(4326, { mode: CRAZY })
    const record = table.match.replay?.record ?? expect.fail()
    const longest = Math.max(...waits.mock.calls.map(([, ms = 0]) => ms))
    // Frames run at 60 a second: a record whose last frame is 1800 lasts 30 seconds, so the wait
    // must be longer than 33.
    expect(longest).toBeGreaterThan((lastFrame(record) / 60) * 1000 + 3000)
    waits.mockRestore()
  })

  it('raises the heroes of the player, but not those that a bounty run lends him', async () => {
    table.plan({ outcome: 'win', rounds: 1 })
    const { account } = table.practice
    const [own] = account.heroes.keys()
    // The run mixes one hero of the player with four he doesn't own, so one match shows both
    // cases.
    const lent = [...heroes.keys()].filter(id => !account.heroes.has(id)).slice(0, 4)
    const cardsOf = (id: number) => heroes.get(id)?.cards.slice(0, 6) ?? []
    account.bounty = {
      ...{ heroOffer: [], cardOffer: { hero: 0, cards: [] }, wins: 0, losses: 0, videos: 1, givenUp: false },
      heroes: [own, ...lent].map(id => ({ id, cards: cardsOf(id) })),
    }
    // Starting from 0 makes the rise to 1 visible.
    account.heroes.set(own, 0)
    await table.queue(Mode.bounty)
    await table.load(Mode.bounty)
    await table.peer.ask(4025, { cards: [], mode: Mode.bounty })
    await table.ownTurn()
    await table.peer.ask(4326, { mode: Mode.bounty })
    await table.peer.next(4010)
    expect([account.heroes.get(own), ...lent.map(id => account.heroes.has(id))]).toEqual([1, ...lent.map(() => false)])
  })

  it.each([
    ['during the hero pick', PICK, () => table.queue(PICK).then(() => table.peer.next(3170))],
    [
      'after the first fight',
      CRAZY,
      async () => {
        // Spreading the current match plan keeps its other settings. With three rounds planned,
        // the match is still going after the first fight.
        table.practice.match = { ...table.practice.match, rounds: 3 }
        await table.enterPlay()
        await table.peer.ask(4326, { mode: CRAZY })
        await table.phase(Phase.play, 2)
      },
    ],
  ])('brings no box when the player gives up %s', async (_, mode, play) => {
    const { peer, practice } = table
    await play()
    const boxes = practice.account.winBoxes.length
    peer.send(4015, { mode })
    expect([await peer.next(4010), practice.account.winBoxes.length]).toMatchObject([{ loseBox: 0 }, boxes])
  })

  it('ends at once when the player gives up, also among friends', async () => {
    const { peer, practice } = table
    practice.account.deckProps.add(1)
    expect(await peer.ask(3100, { mode: FRIEND, isGuide: 0 })).toMatchObject({ code: practice.account.uid })
    expect(await peer.ask(4050, { mode: FRIEND })).toMatchObject({ state: 2, status: 0, players: [{ ready: 1 }] })
    expect(await peer.ask(3130, { mode: FRIEND })).toEqual({ code: -10 })
    expect(await peer.ask(3160, {})).toEqual({ code: 1 })
    peer.send(3130, { mode: FRIEND })
    await table.load(FRIEND)
    // help is bought for ranked matches
    expect([table.own.props.size, practice.account.deckProps.size]).toEqual([0, 1])
    // Read before giving up, because table.match throws once the match is over.
    const winnerUid = table.match.other.uid
    peer.send(4015, { mode: FRIEND })
    expect(await peer.next(4010)).toEqual({ mode: FRIEND, winnerUid, mvp: 0 })
  })
})

describe('after a lost line, the server', () => {
  it('brings the player back into the hero pick, the loading and the first round', async () => {
    await table.queue(PICK)
    await table.ownPick()
    // The player hasn't picked yet at his first turn, so whatever the lineups hold belongs to the
    // opponent. The list is empty if the player is the first to pick.
    const picked = [...(table.match.pick?.lineups.values() ?? [])].flat()
    const room = { state: 2, status: 1, turnUid: table.own.uid, heroesToPick: table.turn?.count }
    // Each comeBack puts a new client into table.peer, so this test reads table.peer every time
    // and doesn't keep it in a variable.
    expect(await table.comeBack()).toMatchObject({ ...room, heroesA: [], heroesB: picked })

    table.peer.send(6000, { mode: PICK })
    await table.peer.next(3130)
    expect(await table.comeBack()).toMatchObject({ state: 2, status: 3 })
    table.peer.send(3140, { percent: 100, mode: PICK })
    await table.peer.next(3001)
    // The state turns from 2 to 1 once both sides have loaded, though the fight hasn't begun and
    // the round is still 0.
    expect(await table.comeBack()).toMatchObject({ state: 1, phase: Phase.start, round: 0 })
    await table.peer.ask(7301, { mode: PICK })
    await table.phase(Phase.choice)
    const state = { phase: Phase.choice, choiceOpen: 1, ownChoiceDone: 0, hand: { length: 3 } }
    expect(await table.comeBack()).toMatchObject(state)
  })

  it('brings the player back into the round as it stands', async () => {
    await table.enterPlay()
    const { uid } = table.own
    const [card] = table.hand
    await table.use(card, 2)
    const state = await table.comeBack()
    expect(state).toMatchObject({ phase: Phase.play, round: 1, ownFinished: 0, enemyFinished: 1, choiceOpen: 0 })
    expect(state).toMatchObject({ hand: table.hand, discardHeap: [card], supplyMoney: table.own.silver })
    expect(state.used).toContainEqual({ usedCardId: card, usedByUid: uid, usedType: 2, usedRound: 1 })

    // A replay of a minute is sure to be still running when the client is back; playedMs then
    // tells how much of it has passed.
    table.plan({ replayMs: 60_000 })
    await table.peer.ask(4326, { mode: CRAZY })
    const replay = await table.comeBack()
    expect(replay).toMatchObject({ phase: Phase.replay, ownFinished: 1, hand: [], fightRecord: { fuid: 1 } })
    expect(replay.playedMs).toBeLessThan(5000)
  })

  it('has gone on with the match', async () => {
    table.plan({ outcome: 'win', rounds: 1, replayMs: 50 })
    await table.enterPlay()
    await table.peer.ask(4326, { mode: CRAZY })
    table.practice.drop()
    // No client is connected any more, so the server's own timers have to carry the match through
    // the replay to its end.
    await expect.poll(() => table.practice.running).toBeUndefined()
    expect(table.practice.account.winStreak).toBe(3)
  })
})
