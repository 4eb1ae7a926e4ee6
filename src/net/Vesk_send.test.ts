/*
 * Checks the request writers against the message catalogue, without opening a connection.
 * Registering Vesk_send fills the send list of one shared Net, and the tests call the writers from
 * that list directly. The bytes they return are mostly decoded through the catalogue and compared
 * with the expected fields. Arguments come from generated samples, or from a hand-written table
 * where they are not simply the fields in order. Some writers read the mode or deck from the
 * store, so it is set up before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { randomFrom } from '../../practice/random'
import { requests } from '../../practice/wire/catalogue'
import type { Fields } from '../../practice/wire/records'
import { sampleFields } from '../../tools/samples'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { clock } from '../engine'
import { startHeadless } from '../engine/headless'
import type { GameServer } from '../framework/game'
import { Net } from './Net'
import { Vesk_send } from './Vesk_send'

/**
 * Differs from the explicit mode 6 below, as DECK does from the explicit deck 4, so the result
 * shows whether the store or the argument was used.
 */
const MODE = 7
const DECK = 3

const random = randomFrom(1)
const net = new Net()
// Runs before any store is set up by `beforeEach`, so writers have to read mode and deck when
// called, not when registered.
net.registeSendList(Vesk_send)

/**
 * An id without a writer gives an empty buffer here instead of throwing.
 */
const payload = (id: number, args: unknown[]) => Buffer.from(net.sendList.get(id)?.(args).payload ?? [])

startHeadless()

beforeEach(() => {
  createStore()
  Data.room.model = MODE
  Data.user.battleIndex = DECK
})

/** Requests that take the room mode or the deck in use from the store. */
const WITH_MODE = [4003, 4015, 4019, 4020, 4025, 4040, 4050, 4122, 6000, 3110, 3120, 3130, 3140, 3150]
/**
 * 2820 is not listed: it takes the deck as an argument and uses the store's only in place of 0.
 */
const WITH_DECK = [2068, 2950, 2952]

/** Members of the records that the client keeps, by their names in the catalogue. */
const MEMBERS: Record<string, string> = { heroId: 'id', cardId: 'id', rewardId: 'id', slot: 'position', kind: 'type' }

/**
 * Renames the top level only: { heroId: 5, slot: 2 } becomes { id: 5, position: 2 }. Other names
 * and plain values pass unchanged.
 */
const asRecord = (entry: unknown) =>
  entry instanceof Object
    ? Object.fromEntries(Object.entries(entry).map(([name, value]) => [MEMBERS[name] ?? name, value]))
    : entry

/** The arguments that make a request with a sample in every field. */
function argumentsOf(id: number): [args: unknown[], fields: Fields] {
  // `fields` is what decoding must yield, `given` what the caller passes. A value from the store
  // is set in the first and removed from the second.
  const fields = sampleFields(requests.layout(id), random)
  const given = { ...fields }
  if (WITH_MODE.includes(id)) {
    fields.mode = MODE
    delete given.mode
  }
  if (WITH_DECK.includes(id)) {
    fields.deckIndex = DECK
    delete given.deckIndex
  }
  // Arrays are tested first because they are objects too; a single object is passed as JSON text.
  const args = Object.values(given).map(value =>
    Array.isArray(value) ? value.map(asRecord) : value instanceof Object ? JSON.stringify(value) : value,
  )
  return [args, fields]
}

/** Requests whose arguments are not just their fields in order. */
const SPECIAL: Record<number, [args: unknown[], fields: Fields]> = {
  998: [[], { clientTimeMs: clock.wall }],
  2063: [[3, 120101, 5], { deckIndex: 3, position: 5, heroId: 120101 }],
  2829: [
    [
      0,
      [
        { id: 120201, position: 2, runeArr: [], talentArr: [{ id: 11, position: 4, lock: false }] },
        { id: 120101, position: 1, skinIndex: '2', runeArr: ['r1', 'r2'] },
      ],
    ],
    {
      deck: DECK,
      heroes: [
        { heroId: 120101, position: 1, skin: '2', runeId: 'r1', cards: [] },
        { heroId: 120201, position: 2, skin: '0', runeId: '', cards: [{ cardId: 11, slot: 4 }] },
      ],
    },
  ],
  5000: [
    ['1|2', [{ heroID: 1, title: 't', index: 0, hp: 5 }, {}], '3', [{}], 'c1', 'c2', 'e1', 'e2', 'r1', 'r2'],
    {
      ownHeroes: '1|2',
      ownAdjusts: [{ hp: 5 }, {}],
      enemyHeroes: '3',
      enemyAdjusts: [{}],
      ownCards: 'c1',
      enemyCards: 'c2',
      ownEquip: 'e1',
      enemyEquip: 'e2',
      ownRunes: 'r1',
      enemyRunes: 'r2',
    },
  ],
  20004: [[[120101, 0, 120201, 0, 0]], { heroIds: '120101|0|120201|0|0' }],
  20046: [[12, 1, { 5: 1, 2: 0, 3: 1 }], { stage: 12, type: 1, heroes: [3, 5] }],
}

describe('requests', () => {
  it('covers the whole catalogue and nothing else', () => {
    // The default sort compares as text and would put 1000 before 998.
    expect([...net.sendList.keys()].sort((a, b) => a - b)).toEqual(requests.ids)
  })

  it('writes each of them as the server reads it', () => {
    for (const id of requests.ids) {
      const [args, fields] = SPECIAL[id] ?? argumentsOf(id)
      expect(requests.decode(id, payload(id, args)), `message ${id}`).toEqual(fields)
    }
  })

  // A mode of 0 counts as left out and becomes 7, but a `videoType` of 0 is kept; only leaving it
  // out gives 1.
  it.each<[id: number, args: unknown[], fields: Fields]>([
    [1020, [3], { platform: 3, openId: '', nickname: '', headUrl: '', sex: 0, mobile: '' }],
    [1021, [4], { platform: 4, openId: '', mobile: '', smsCode: '' }],
    [1022, ['code'], { authorizationCode: 'code', identityToken: '', user: '' }],
    [2400, [], { mode: MODE }],
    [2400, [0], { mode: MODE }],
    [2400, [6], { mode: 6 }],
    [2510, [8, 1], { taskId: 8, doubled: 1, videoType: 1 }],
    [2510, [8, 0, 0], { taskId: 8, doubled: 0, videoType: 0 }],
    [2820, [-1, 120101, 0], { kind: 255, heroId: 120101, deckIndex: DECK }],
    [2820, [0, 120101, 4], { kind: 0, heroId: 120101, deckIndex: 4 }],
    [3001, [2], { mode: 2, isGuide: 0 }],
    [4019, [], { heroes: [], mode: MODE }],
    [4309, [MODE, 2], { mode: MODE, supplyIndex: 2, heroId: 0, otherHeroId: 0, runeId: '' }],
    [4316, [MODE], { mode: MODE, cards: [] }],
    [7005, [], { emotes: [] }],
    [20026, [undefined, 0, 1, 12], { heroIds: '', index: 0, difficulty: 1, point: 12 }],
  ])('%i fills in what %j leaves out', (id, args, fields) => {
    expect(requests.decode(id, payload(id, args))).toEqual(fields)
  })

  // The type checker does the testing: a directive with no error beneath it is itself an error.
  it('do not compile with a forgotten or wrong argument', () => {
    const send: GameServer['send'] = () => {}
    // @ts-expect-error the skin is missing
    send(2952, 120101)
    // @ts-expect-error the hero comes first
    send(2952, '2', 120101)
    // @ts-expect-error the hero has no place
    send(2068, [{ id: 120101 }])
    // @ts-expect-error the mode is that of the room
    send(4050, MODE)
    // @ts-expect-error nobody writes it
    send(1)
  })

  it('tells the room whether the match that is asked for belongs to the tutorial', () => {
    payload(3001, [2, 1])
    expect(Data.room.isGuide).toBe(true)
    // Follows a call that set the flag, so it shows that leaving out the argument resets it.
    payload(3001, [MODE])
    expect(Data.room.isGuide).toBe(false)
  })

  it('starts afresh after a request that lacks a text', () => {
    expect(() => payload(1011, ['13800000000'])).toThrow('lacks a text')
    // Compares whole payloads, so bytes left over from the failed 1011 would show.
    expect(payload(7403, [120101, 'r1'])).toEqual(requests.encode(7403, { heroId: 120101, runeId: 'r1' }))
  })
})
