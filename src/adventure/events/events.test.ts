/*
 * Plays server messages into the board and action readers and checks what comes out: the state of
 * the run, the events raised and the requests, tips or dialogs asked for. Before each test the
 * lobby is opened anew, recording starts empty and one hero holds one card. Tests of an action
 * first send a board message, because a result changes the contents of an event that must already
 * be there, then send the result and compare the deck and what is left of the offer.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { listen, openLobby } from '../../lobby/fixture'
import { readers } from '..'
import type { ActionResult, BoardEvent, EventInfo } from './EventInfo'
import { type KindName, kindNumber } from './kinds'

/**
 * Returns, as strings, what reading a message has asked for: a request such as '20019', a tip such
 * as 'sTips …' or a Control call such as 'removeWait'.
 */
const receive = listen(readers)
/**
 * A function rather than a constant, so that the run is looked up at the time of use and not once
 * when the module loads.
 */
const run = () => Data.adventureUtils

/** Two cards of a hunter in the lineup, and one of a mage outside it. */
const [CARD, OTHER, STRANGE] = [20701, 20702, 20301]

let raised: string[]

beforeEach(() => {
  openLobby()
  raised = []
  for (const name of Object.values(EventName)) {
    // The handler reads the variable when it runs, so a test may assign a new array to raised
    // halfway and recording goes on in that one.
    if (/ADVENTURE/.test(name)) eventUtils.on(name, raised, () => raised.push(name))
  }
  // With this single card the deck starts as [CARD], which the expected decks build on: taking
  // OTHER gives [CARD, OTHER], forgetting CARD gives [].
  run().adventureFightHero = [{ id: 120701, position: 1, talentArr: [CARD] }]
})

/**
 * Messages carry the kind as its number, counted from 1, so the default 'train' is sent as 11.
 */
const event = (position: number, eventId: string, kind: KindName = 'train', info: unknown = '') => ({
  position,
  eventId,
  type: kindNumber(kind),
  info,
})

/**
 * Places without an event stay empty here instead of failing, since positions on the board may
 * have gaps.
 */
const marks = () => run().eventArr.map(it => it && [it.id, it.ani, it.delete])

describe('the board', () => {
  // Position 1 is left out on purpose: the array still gets length 3, because events are stored
  // under their position and not in order of arrival.
  const start = (chapter: number) =>
    receive(20010, { chapter, eventsLeft: 2, eventsAll: 2, events: [event(0, 'a'), event(2, 'b')] })

  // The reader sets ani to whether the chapter differs from 1, so chapter 1 gives false and
  // chapter 2 gives true.
  it('begins a chapter, the first one without fading', () => {
    start(1)
    expect(raised).toEqual(['ADVENTURE_RESET_EVENT_VIEW', 'ADVENTURE_NEW_CHAPTER', 'UPDATE_ADVENTURE_INFO'])
    expect([run().eventArr.length, marks()[0], marks()[2]]).toEqual([
      3,
      ['a', false, undefined],
      ['b', false, undefined],
    ])
    start(2)
    expect(marks()[0]).toEqual(['a', true, undefined])
  })

  it.each<[string, boolean | undefined, BoardEvent['id'], number, unknown]>([
    ['fades in an event that replaces another one', undefined, 'new', 0, ['new', true, undefined]],
    ['does not fade in an event that replaces one after a fight', false, 'new', 0, ['new', undefined, undefined]],
    ['does not fade in an event that stays', undefined, 'old', 0, ['old', false, undefined]],
    ['still fades in an event that stays but has not faded in yet', true, 'old', 0, ['old', true, undefined]],
    ['fades in any event behind a gate', false, 'old', 1, ['old', true, undefined]],
  ])('%s', (_, ani, eventId, gate, expected) => {
    const old = { type: 11, info: {} }
    // The message below names position 0 only. The event at position 1 is therefore marked as
    // deleted and faded in every row, whatever happens to its neighbour.
    run().eventArr = [
      { ...old, position: 0, id: 'old', ani },
      { ...old, position: 1, id: 'gone' },
    ]
    // For a new id, ani turns true only if it was undefined before; for the same id it stays true
    // only if it was true. A gate other than 0 then sets it to true regardless, so false with gate
    // 1 ends as true.
    receive(20005, { events: [event(0, eventId)], gate })
    expect(marks()).toEqual([expected, ['gone', true, true]])
  })

  it('takes another event, and asks how many are left', () => {
    expect(receive(20006, event(1, 'a'))).toEqual(['20019'])
    // Only an event that finds its place taken is marked to fade in, so this second one needs the
    // first to have arrived.
    receive(20006, event(1, 'b'))
    expect(marks()[1]).toEqual(['b', true, undefined])
  })

  it('removes an event that the player has closed, but a trade only when the next event comes', () => {
    receive(20005, { events: [event(0, 'a'), event(1, 'b', 'trade')], gate: 0 })
    // The board message has raised events of its own, which must not count as those of the
    // closing.
    raised = []
    // An id that is not on the board, like 'c', changes nothing but is still answered with request
    // 20019, as is the trade that stays.
    expect(['a', 'b', 'c'].map(eventId => receive(20007, { code: 1, eventId }))).toEqual(Array(3).fill(['20019']))
    expect([marks().map(mark => mark?.[2]), raised]).toEqual([[true, undefined], ['ADVENTURE_DELETE_EVENT']])
    expect(receive(20007, { code: -4 })).toEqual(['sTips 事件不可删除'])
  })

  it('reads on after an event whose text is broken', () => {
    // The reader logs the broken text with console.error; the mock keeps that out of the test
    // output.
    vi.spyOn(console, 'error').mockReturnValue()
    // The text '{' is taken from the message whole before it is parsed, so the failure costs only
    // its own contents, which become {}, and the next event is read from the right place.
    receive(20005, { events: [event(0, 'a', 'train', '{'), event(1, 'b', 'train', { freeTrainNum: 1 })], gate: 0 })
    expect(run().eventArr.map(it => it?.info)).toEqual([{}, { freeTrainNum: 1 }])
  })
})

describe('an action', () => {
  // Puts one event on the board, lets the action succeed and returns four things in this order:
  // events raised, requests made, cards in the deck, contents left in the event.
  const act = (kind: KindName, info: EventInfo, result: Partial<ActionResult>) => {
    receive(20005, { events: [event(0, 'a', kind, info)], gate: 0 })
    raised = []
    const asked = receive(20008, { code: 1, result: { eventID: 'a', eventType: kindNumber(kind), ...result } })
    return [raised, asked, run().heroTalentList(), run().eventArr[0]?.info]
  }
  // OTHER is offered twice, so that the rows can tell the removal of one copy from the removal of
  // all: taking it leaves [OTHER, STRANGE].
  const offer = [OTHER, OTHER, STRANGE]

  it.each<[string, KindName, EventInfo, Partial<ActionResult>, string, string[], number[], EventInfo]>([
    [
      'takes a card',
      'boxLow',
      { talentCardArray: [OTHER] },
      { newAddTalentCardID: OTHER },
      'ADVENTURE_GET_BOX_CARD',
      [],
      [CARD, OTHER],
      { talentCardArray: [] },
    ],
    [
      'exchanges an offer',
      'boxMid',
      { changeNum: 1, talentCardArray: [...offer] },
      { changeNum: 0, oldAddTalentCardID: OTHER, newAddTalentCardID: CARD },
      'ADVENTURE_REFRESH_BOX_CARD',
      [],
      [CARD],
      { changeNum: 0, talentCardArray: [CARD, OTHER, STRANGE] },
    ],
    [
      'takes one of several',
      'boxHig',
      { talentCardArray: [...offer] },
      { newAddTalentCardID: OTHER },
      'ADVENTURE_GET_TL_BOX_CARD',
      [],
      [CARD, OTHER],
      { talentCardArray: [OTHER, STRANGE] },
    ],
    [
      'buys one copy',
      'wiseShop',
      { hasBuyNum: 0, talentCardArray: [...offer] },
      { hasBuyNum: 1, newAddTalentCardID: OTHER },
      'ADVENTURE_GET_MALL_CARD',
      [],
      [CARD, OTHER],
      { hasBuyNum: 1, talentCardArray: [OTHER, STRANGE] },
    ],
    [
      'buys equipment',
      'equipment',
      { hasBuyNum: 0, equipIDArray: [10001, 10002, 10001] },
      { newEquipID: 10001, eventInfo: { hasBuyNum: 1 } },
      'ADVENTURE_GET_MALL_EQUIP',
      ['7301 6'],
      [CARD],
      { hasBuyNum: 1, equipIDArray: [10002, 10001] },
    ],
    [
      'exchanges cards',
      'trade',
      { surplusExchangeNum: 2 },
      { surplusExchangeNum: 1, oldAddTalentCardID: CARD, newAddTalentCardID: OTHER },
      'ADVENTURE_EXCHANGE_CARD',
      [],
      [OTHER],
      { surplusExchangeNum: 1 },
    ],
    [
      'forgets a card',
      'forgetWater',
      { hasDeleteCardNum: 0 },
      { hasDeleteCardNum: 1, deleteTalentCardID: CARD },
      'ADVENTURE_DISCARD',
      [],
      [],
      { hasDeleteCardNum: 1 },
    ],
    [
      'takes one of the cards of a blessing',
      'bless',
      { itemList: [{ blessOrDemonID: 71055, talentCardArray: [...offer] }] },
      { blessOrDemonID: 71055, isSelect: 0, newAddTalentCardID: OTHER },
      'ADVENTURE_BLESS_OR_DEMON',
      ['20021'],
      [CARD, OTHER],
      { youSelectID: 71055, itemList: [{ blessOrDemonID: 71055, talentCardArray: [OTHER, STRANGE] }] },
    ],
    [
      'chooses a pact that still takes cards',
      'demon',
      { itemList: [{ blessOrDemonID: 72023, deleteCardNum: 3 }] },
      { blessOrDemonID: 72023, isSelect: 1 },
      'ADVENTURE_BLESS_OR_DEMON_SELECT',
      ['20021'],
      [CARD],
      { youSelectID: 72023, itemList: [{ blessOrDemonID: 72023, deleteCardNum: 3 }] },
    ],
  ])('%s', (_, kind, info, result, heard, asked, cards, left) => {
    // The event of the action comes first and the redraw second, because the reader redraws after
    // the result has been taken in.
    expect(act(kind, info, result)).toEqual([[heard, 'UPDATE_ADVENTURE_INFO'], asked, cards, left])
  })

  it('buys a rune, which its hero uses at once', () => {
    const left = act('warriorShop', { runeArray: ['207011'] }, { newAddRuneID: '207011', hasBuyNum: 1 })[3]
    expect([left, run().getHeroByID(120701)?.usedRuneArr]).toEqual([{ runeArray: [], hasBuyNum: 1 }, ['207011']])
  })

  it('announces a training before it joins those of the run', () => {
    const known: number[][] = []
    // The list is copied at the moment of the announcement, since the same array grows right
    // afterwards. The expected [[]] means one announcement with no training in the list yet.
    eventUtils.on(EventName.ADVENTURE_TRAIN, known, () => known.push([...run().trainArr]))
    const eventInfo = { freeTrainNum: 0, train: [{ trainID: 3, hasTrainNum: 1 }] }
    // The contents sent with the result are merged into the event: freeTrainNum goes from 1 to 0
    // and the train list is added.
    expect(act('train', { freeTrainNum: 1 }, { eventInfo, newAddBuffID: 3 })[3]).toEqual(eventInfo)
    expect([known, run().trainArr]).toEqual([[[]], [3]])
  })

  it.each<[number, string[]]>([
    [-16, ['sTips 银币不足']],
    [-3, ['sTips 事件不存在', '20032 1', '20032 2', '20036 1', '20036 2', '20001']],
    [-4, ['showAdventureRevive']],
    [-18, ['2400 6']],
    [-99, []],
  ])('that is refused with the code %i lets the board draw its cards again', (code, expected) => {
    // The wait is lifted before the code is looked at, so even -99, which has no tip, asks for
    // 'removeWait'.
    expect(receive(20008, { code })).toEqual(['removeWait', ...expected])
    expect(raised).toEqual(['UPDATE_ADVENTURE_INFO'])
  })

  it.each([
    [29, 'sTips 装备不存在'],
    [30, 'sTips 装备已满'],
  ])('that asks for equipment is refused with %i pieces in the bag', (pieces, expected) => {
    // Builds slots numbered from 0, so 29 pieces fill 0 to 28. One slot is then still free, and
    // the tip blames the equipment; with 30 it blames the full bag.
    run().equipArr = Object.fromEntries(Array(pieces).fill(10001).entries())
    expect(receive(20008, { code: -19 })).toContain(expected)
  })

  it('brings another offer for tickets', () => {
    receive(20005, { events: [event(0, 'a', 'wiseShop', { hasBuyNum: 0 })], gate: 0 })
    const info = { hasBuyNum: 0, talentCardArray: [OTHER] }
    // The new offer replaces the contents of the event as a whole and counts as one refresh, so
    // refresh_time becomes 1.
    expect(receive(20024, { code: 1, eventId: 'a', info })).toEqual(['removeWait', '10001'])
    expect([run().eventArr[0]?.info, run().refresh_time]).toEqual([info, 1])
    expect(receive(20045, { code: 1, eventId: 'a', enemyLineup: '' } satisfies Replies[20045])).toEqual(['10001'])
    // Exchanging an opponent adds to the same counter, hence 2. The refused attempt gives only a
    // tip, with no request 10001.
    expect([run().refresh_time, receive(20045, { code: -3 })]).toEqual([2, ['sTips 万能券不足']])
  })
})
