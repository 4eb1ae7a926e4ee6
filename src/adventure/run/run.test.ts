/*
 * Feeds server messages through the adventure's readers and checks the state of the run, the
 * requests sent and the scenes opened in return. `receive` hands over one message and gives back
 * the calls it caused, while `run` gives the shared run data that readers and direct method calls
 * both change. Covered are entering a run, the lineup, cards, runes and bag, levels and refresh
 * costs, and strategies shared by other players. The fresh lobby before each test matters, since
 * nearly all of them write to the global Data.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { leaveLobby } from '../../control/display'
import { Data } from '../../data/Data'
import type { RunHero } from '../../data/player'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { done, forget, listen, openLobby } from '../../lobby/fixture'
import { readers } from '..'
import { AdventureSelectData } from './AdventureSelectData'
import type { ClearRecord } from './ClearRecord'

/**
 * Shows up again in the expected 7402 requests, which ask by player and hero.
 */
const UID = 5001
/** A hunter, a mage and a priest. */
const [HUNTER, MAGE, PRIEST] = [120701, 120301, 110101]
/**
 * Two levels of one rune: a shared record that names the first with runeLevel 3 must be read as
 * the second.
 */
const [RUNE, TOP_RUNE] = ['101011', '101013']

const receive = listen(readers)
/**
 * Looked up on each call, so that a test reads whatever object Data holds at that moment.
 */
const run = () => Data.adventureUtils

beforeEach(() => {
  openLobby()
  Object.assign(Data.user, { uid: UID })
  Object.assign(Data.room, { model: 6 })
})

/**
 * Positions count from 1 in the order given. Id 0 makes an empty place, which has a position as
 * well.
 */
const lineup = (...ids: number[]): RunHero[] =>
  ids.map((id, index) => ({ id, position: index + 1, talentArr: [], equipArr: [], runeArr: [] }))

/**
 * A complete reply for a run in progress. The reader has to hand out the flat list of cards by
 * hero: 20701 and 20702 go to the hunter, 10101 to the priest, and the mage gets none.
 */
const told = {
  ...{ code: 1, status: 2, alive: 1, heroes: [HUNTER, MAGE, PRIEST], chapter: 2, eventsLeft: 3 },
  ...{ trainings: [1], blessings: [71001], demons: [72001, 72002], canSettle: 0, claimed: 0, coins: 40, guide: 0 },
  // the last two belong to a hero outside the lineup and to no hero; neither may land in an empty place
  cards: [20701, 10101, 20702, 50101, 99999],
  ...{ exp: 50, stage: 7, type: 2, eventsAll: 8, needSelectRune: 0, runes: ['1010111'], extraPrice: 5 },
  ...{ refreshes: 4, strategyId: 's', levelId: 13 },
} satisfies Replies[20001]

describe('the run that the server tells of', () => {
  it('opens the board, with all that the heroes have', () => {
    // One request for each occupied place; the two empty places must not ask for anything.
    const asked = [HUNTER, MAGE, PRIEST].map(id => `7402 ${UID} 6 ${id}`)
    expect(receive(20001, told)).toEqual([...asked, '20055 s', 'savePreScene', 'showAdventureChallenge', '7301 6'])
    // Cards by place. The three heroes told are filled up to five places, and the empty ones have
    // a list too.
    const cards = [[20701, 20702], [], [10101], [], []]
    expect(run().adventureFightHero.map(({ id, talentArr }) => [id, talentArr])).toEqual(
      [HUNTER, MAGE, PRIEST, 0, 0].map((id, place) => [id, cards[place]]),
    )
    const [chapter, gains] = [
      { chapterIndex: 2, eventNumber: 3, eventAllNumber: 8 },
      { trainArr: [1], blessArr: [71001] },
    ]
    expect(run()).toMatchObject({
      ...chapter,
      ...gains,
      money: 40,
      exp: 50,
      extraPrice: 5,
      refresh_time: 4,
      levelID: 13,
    })
    expect(AdventureSelectData.list).toEqual(['1010111'])
    // Type 2 puts stage 7 on the hard map, and the easy one stays at 0.
    const { model_easy, model_hard } = Data.adventureMapData
    expect([model_easy, model_hard].map(({ challenge_point }) => challenge_point)).toEqual([0, 7])
  })

  // The heroes are left out of these messages, so no 7402 requests blur the expected calls. An
  // empty strategyId likewise means that no 20055 is sent.
  it.each([
    ['opens nothing while the lineup is chosen', { status: 1, strategyId: '' }, false, []],
    ['brings a fight its equipment', { strategyId: '' }, true, ['7301 6']],
    ['opens the map when there is none', { code: 0 }, true, ['savePreScene', 'showAdventureMap']],
  ])('%s', (_, changes, isInFight, expected) => {
    // When this is set, a running adventure opens no board and asks for equipment alone. Without a
    // run the map is opened even so.
    Data.temporary.readAdventureInfo = isInFight
    const message = 'code' in changes ? { code: 0 } : { ...told, heroes: [], ...changes }
    expect(receive(20001, message)).toEqual(expected)
    // whoever comes back into a fight twice in a row has asked twice
    if (isInFight) expect(receive(20001, message)).toEqual(expected)
    expect(run().inRoom).toBe(!('code' in changes))
  })
})

// The answer arrives after the player has left. It must still update the run, but open nothing.
it.each<[string, leave: () => void, hasRun: boolean]>([
  ['another scene, out of the run', leaveLobby, true],
  ['another scene, without a run', leaveLobby, false],
])('a player who has gone to %s is not taken away', (_, leave, hasRun) => {
  run().askForRun()
  leave()
  // Keeps only calls that begin with "save" or "show"; requests to the server may still go out.
  expect(receive(20001, hasRun ? told : { code: 0 }).filter(call => /^s(ave|how)/.test(call))).toEqual([])
  expect(run().inRoom).toBe(hasRun)
})

describe('the lineup', () => {
  it('keeps its order when heroes change places', () => {
    run().status = 2
    run().adventureFightHero = lineup(HUNTER, MAGE, PRIEST, 0, 0)
    // The index in the reply plus 1 is the new position: the mage at index 0 gets 1, the hunter at
    // index 3 gets 4. The array itself isn't sorted anew, which is why the hunter still comes
    // first below.
    expect(receive(20004, { code: 1, heroes: [MAGE, 0, PRIEST, HUNTER, 0] })).toEqual(['removeWait'])
    expect(run().adventureFightHero.map(({ id, position }) => [id, position])).toEqual([
      ...[
        [HUNTER, 4],
        [MAGE, 1],
        [PRIEST, 3],
        [0, 2],
        [0, 5],
      ],
    ])
    expect(receive(20004, { code: -2 })).toEqual(['removeWait', 'sTips 冒险房间不存在'])
  })

  // Places 2 and 4 are free, so hero 9 lands in place 2. Kind 1 adds a hero, kind 2 takes one off,
  // and kind 3 sends the lineup unchanged.
  it.each([
    ['puts a hero into the first free place', 1, 9, [HUNTER, 9, MAGE, 0, PRIEST]],
    ['takes a hero off', 2, MAGE, [HUNTER, 0, 0, 0, PRIEST]],
    ['takes nobody off when the hero is not there', 2, 404, [HUNTER, 0, MAGE, 0, PRIEST]],
    ['is sent as it stands', 3, 0, [HUNTER, 0, MAGE, 0, PRIEST]],
  ])('%s', (_, kind, hero, expected) => {
    const send = vi.spyOn(game.server, 'send')
    // Reversed, so that the test fails if createLineup goes by array order instead of position.
    run().adventureFightHero = lineup(HUNTER, 0, MAGE, 0, PRIEST).reverse()
    run().createLineup(kind, hero)
    expect(send.mock.calls).toEqual([[20004, expected]])
  })

  // With all five places taken, the player gets a tip and no 20004 is sent.
  it('takes no sixth hero', () => {
    run().adventureFightHero = lineup(1, 2, 3, 4, 5)
    forget()
    run().createLineup(1, 6)
    expect(done).toEqual(['sTips 上阵英雄已满'])
  })
})

describe('what the run has', () => {
  // The hunter holds two copies of one card and the priest holds one card; the lists and counts
  // below build on these three.
  beforeEach(() => {
    run().adventureFightHero = lineup(HUNTER, 0, PRIEST, 0, 0)
    for (const card of [20701, 20701, 10101]) run().addTalentCard(card)
  })

  it('is listed for one hero, or for all of them', () => {
    const [hunter] = run().adventureFightHero
    hunter.usedRuneArr = ['2070111']
    // It is the hero's own array and not a copy, so whoever changes the result changes the hero.
    expect(run().heroTalentList(undefined, HUNTER)).toBe(hunter.talentArr)
    // No hero and hero 0 both mean everybody. An id that isn't in the lineup, such as 404 below,
    // gives an empty list.
    expect([run().heroTalentList(), run().heroTalentList(undefined, 0)]).toEqual(Array(2).fill([20701, 20701, 10101]))
    expect([run().heroUsedRuneList(), run().heroEquipList(undefined, 404)]).toEqual([['2070111'], []])
    // Six rows for five places: the first one, with id 0, sums up all heroes (2 + 1 = 3), and the
    // places follow in order, empty ones included.
    expect(
      run()
        .heroTalentInfo()
        .map(({ id, talentArr }) => [id, talentArr?.length]),
    ).toEqual([
      ...[
        [0, 3],
        [HUNTER, 2],
        [0, 0],
        [PRIEST, 1],
        [0, 0],
        [0, 0],
      ],
    ])
    // The first row again stands for all heroes, here with the hunter's one rune.
    expect(run().heroRuneInfo()[0].usedRuneArr).toHaveLength(1)
  })

  it('loses one copy of a card, and gains no card of a hero outside the lineup', () => {
    // Takes one of the two copies. The card 404, which nobody has, changes nothing.
    run().deleteTalentCard(20701)
    run().deleteTalentCard(404)
    // The false result matters to callers: the reader of fight rewards counts a number that is
    // refused here as silver.
    expect([run().addTalentCard(50101), run().addTalentCard(99999)]).toEqual([false, false])
    expect(run().heroTalentList()).toEqual([20701, 10101])
  })

  it('has thirty places in its bag', () => {
    // Keys are places in the bag. Places without a key read as 0, and the unknown id 404 isn't
    // counted as equipment, which leaves a count of 1.
    run().equipArr = { 7: 10001, 8: 404 }
    expect(run().bag).toHaveLength(30)
    expect([run().bag[7], run().bag[6], run().getEquipNumber]).toEqual([10001, 0, 1])
  })

  // Level 2 starts at exactly 40. Experience far beyond the table stays at level 10, and a
  // negative value has no level at all.
  it.each([
    [0, 1],
    [39, 1],
    [40, 2],
    [99_999, 10],
    [-1, undefined],
  ])('has with %i experience the level %s', (exp, level) => {
    run().exp = exp
    expect(run().getLevelData()?.levelID).toBe(level)
  })

  // Three refreshes are free, so after 1 there are 2 left. After 3 the base cost of 10 is due, and
  // each further one adds 5: after 5 it is 10 + 2 × 5 = 20.
  it.each([
    [1, '免费刷新(2次)', '', 0],
    [3, '刷新', 'btnRes/img_wnq.png', 10],
    [5, '刷新', 'btnRes/img_wnq.png', 20],
  ])('has after %i refreshes the button "%s"', (refresh_time, text, skin, cost) => {
    Object.assign(run(), { refresh_time, free_refresh_time: 3, refresh_base_cost: 10, refresh_ladder_cost: 5 })
    expect(run().getCost()).toEqual({ text, skin, cost })
  })

  // init clears what belongs to one run, such as money, lineup and the followed strategy.
  // getRewarded, share_max and the ten levels outlast it.
  it('is forgotten, while tables and settings stay', () => {
    Object.assign(run(), { money: 5, getRewarded: 1, suggestData: {}, share_max: 7 })
    run().init()
    expect(run()).toMatchObject({
      money: 0,
      getRewarded: 1,
      suggestData: undefined,
      share_max: 7,
      adventureFightHero: [],
    })
    expect(run().excal_level).toHaveLength(10)
  })
})

// The first name contains the second, so a plain search for the shorter one would mix them up.
// Other names and a missing name share the last text.
it.each([
  ['传说中的黄铜灯长', '终极之战\nBOSS'],
  ['黄铜灯长', '晋级挑战\nBOSS'],
  ['拾贝人', '真金不怕火炼？试试就知道！'],
  [undefined, '真金不怕火炼？试试就知道！'],
])('the card of %s says "%s"', (name, text) => {
  expect(run().bossEventDesc(name)).toBe(text)
})

describe('a strategy', () => {
  /** The body of a shared record. */
  const record = {
    ...{ recordId: 'r', uid: 7, author: '阿灯', heroes: [HUNTER, PRIEST], cards: [10101, 20701, 10102, 50101] },
    ...{ blessings: [71001], demons: [72001], time: 2, oldDifficulty: 2 },
    equips: [
      { heroId: HUNTER, equipId: 10001 },
      { heroId: HUNTER, equipId: 90001 },
      { heroId: 404, equipId: 10002 },
    ],
    runes: [
      { heroId: PRIEST, runeId: RUNE, runeLevel: 3 },
      { heroId: PRIEST, runeId: RUNE, runeLevel: 9 },
    ],
    ...{ hot: 5, sign: 1, levelId: 17 },
  }
  // What must come out of the record: cards sorted by hero, without 50101, whose hero isn't in the
  // lineup, and without the equipment of hero 404. Rune level 3 gives the higher rune, while level
  // 9 leaves the id as it was sent.
  const heroes = [
    { id: HUNTER, position: 1, talentArr: [20701], equipArr: [10001, 90001] },
    { id: PRIEST, position: 2, talentArr: [10101, 10102], runeArr: [TOP_RUNE, RUNE] },
  ]

  it('is read whole, and the next one after it; the newest comes first', () => {
    const lists: ClearRecord[][] = []
    eventUtils.on(EventName.ADVENTURE_ROOKIE_SEARCH_RESULT, lists, list => lists.push(list))
    // Its lists are empty and its time is later. It is read correctly only if the reader has
    // consumed the first record to its very end, and it must then come first.
    const other = { ...record, recordId: 'next', time: 3, heroes: [], runes: [] }
    expect(receive(20051, { page: 1, records: [record, other] })).toEqual(['removeWait'])
    const { uid, author, blessings: blessArr, demons: demonArr, time, hot, sign } = record
    expect(lists[0][0]).toMatchObject({ rid: 'next', list: [], difficulty: 17 })
    const common = { uid, author, blessArr, demonArr, time, hot, sign }
    // The difficulty is 17, from levelId, and not the 2 of oldDifficulty.
    expect(lists[0][1]).toEqual({ ...common, rid: 'r', list: heroes, difficulty: 17 })
  })

  it('that is followed recommends what it has', () => {
    // Following only stores the choice and asks for the record, so nothing is recommended until
    // 20055 has brought its body.
    expect(receive(20052, { code: 1, recordId: 'r' })).toEqual(['removeWait', '20055 r'])
    expect(run().isSuggest(71001)).toBe(false)
    receive(20055, { code: 1, ...record })
    // The record has this rune at level 3, and the level on the way there is recommended too.
    const level2 = Data.runeData.runeUpLevel(RUNE, 2)
    // One of each kind: blessing, demon, card, equipment and rune. The demon is given as a string,
    // since ids may come as text or number.
    const recommended = [71001, '72001', 10102, 90001, level2]
    expect(recommended.filter(id => run().isSuggest(id))).toEqual(recommended)
    // a basic piece of equipment, and a card that the record lacks
    expect([10001, 20702].filter(id => run().isSuggest(id))).toEqual([])
    // A refused request keeps the strategy that is already followed; only 20053 ends it.
    receive(20055, { code: -1 })
    expect(run().suggestData?.rid).toBe('r')
    receive(20053, { code: 1 })
    expect(run()).toMatchObject({ rookieId: '', suggestData: undefined })
  })
})
