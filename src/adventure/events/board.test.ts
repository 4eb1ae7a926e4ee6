/*
 * Checks the event board, its cards, the title and the bar below by simulated taps and time,
 * without a real server. Events are either put into the run before the board opens or told later
 * through `receive`, which passes a message to the adventure's readers. Requests and calls of
 * panels are recorded in `done` as text, such as '20007 a' for a request about event a, and most
 * tests compare that record. `forget` starts a fresh record, so it has to come before the action
 * whose calls are to be compared.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { leaveLobby } from '../../control/display'
import { Data } from '../../data/Data'
import type { DisplayNode, Label } from '../../engine'
import type { Hand } from '../../engine/headless'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../../lobby/fixture'
import { readers } from '..'
import { giveUp } from '../run/requests'
import type { AdventureBottomIcon } from './AdventureBottomIcon'
import type { AdventureChallengeScene } from './AdventureChallengeScene'
import type { AdventureTitleIcon } from './AdventureTitleIcon'
import type { BoardEvent, EventInfo } from './EventInfo'
import type { ItemAdventureEvent } from './ItemAdventureEvent'
import { type KindName, kindNumber } from './kinds'

const receive = listen(readers)
const run = () => Data.adventureUtils

let hand: Hand
let board: AdventureChallengeScene

beforeEach(() => {
  hand = openLobby()
  // As for players: the close button is hidden on events that may not be closed. Tests of the
  // developers' ways switch this off themselves.
  config.online = true
  Data.user.testPlayer = false
  run().status = 2
})

/** An offer of cards and runes, without which merchants stay closed. */
const FULL: EventInfo = { talentCardArray: [20701], runeArray: ['101011'] }

/**
 * `ani` stays unset, so a card draws such an event at once instead of fading it in.
 */
const event = (position: number, id: string, kind: KindName = 'train', info: EventInfo = {}): BoardEvent => ({
  ...{ position, id, info },
  type: kindNumber(kind),
})

/**
 * The events have to be there before the board is shown, since the opening decides which places
 * are shown last. What the opening itself has asked for is dropped from the record.
 */
function open(...events: BoardEvent[]) {
  run().eventArr = events
  board = show<AdventureChallengeScene>('AdventureChallengeScene')
  hand.run(50)
  forget()
}

/**
 * Counts places in the list, which differ from the events' positions once empty places have been
 * moved to the end.
 */
const card = (place: number) => board.list.cellAt(place) as ItemAdventureEvent
/**
 * Returns only what this tap has caused, as the record is started afresh before it.
 */
const tap = (node: DisplayNode) => {
  forget()
  hand.run(20)
  hand.tap(node)
  return done
}
/** The server tells which events there are now. */
const tell = (...events: [position: number, id: string, kind?: KindName][]) =>
  receive(20005, {
    events: events.map(([position, eventId, kind = 'train']) => ({
      ...{ position, eventId, info: '' },
      type: kindNumber(kind),
    })),
    gate: 0,
  })

describe('the card of an event', () => {
  it('fades its event out and the next one in, whatever comes meanwhile', () => {
    open(event(0, 'a', 'train'))
    tell([0, 'b', 'bless'])
    // Half of the 200 ms of fading out: the old name is still shown, with alpha halfway from 1 to
    // 0.
    hand.run(100)
    expect([card(0).txt_name.text, card(0).alpha]).toEqual(['训练场', expect.closeTo(0.5, 1)])
    expect(tap(card(0).btn)).toEqual([])
    tell([0, 'c', 'demon'])
    // The fading out ends 100 ms into this span and draws the event that is there by then, so b is
    // never seen. The remaining 100 ms bring the new card only partly in.
    hand.run(200)
    expect([card(0).txt_name.text, card(0).alpha < 1]).toEqual(['恶魔契约', true])
    hand.run(200)
    expect([card(0).alpha, tap(card(0).btn)]).toEqual([1, ['showAdventureChoiceDemonBless']])
  })

  it('shows what has come while it was fading in', () => {
    open(event(0, 'a', 'train'))
    tell([0, 'b', 'bless'])
    // 200 ms out and 100 ms in, so b is drawn but only half visible when c arrives.
    hand.run(300)
    tell([0, 'c', 'demon'])
    // what the player sees is not what is there
    expect([card(0).txt_name.text, tap(card(0).btn)]).toEqual(['许愿神像', []])
    // The fading in ends after 100 ms more, and c then replaces b at once, without another fade.
    hand.run(200)
    expect([card(0).txt_name.text, card(0).alpha]).toEqual(['恶魔契约', 1])
  })

  it('disappears when its event has ended while it was fading in', () => {
    open(event(0, 'a', 'train'))
    tell([0, 'b', 'bless'])
    hand.run(300)
    tell()
    // Long enough for the rest of the fading in, 100 ms, and the 200 ms of fading out that follows
    // it.
    hand.run(600)
    expect(card(0).alpha).toBe(0)
  })

  it('disappears with its event, and appears again with the next one', () => {
    run().refresh_base_cost = 5
    // `ani: false` also spares the next event in this place its fade, which matters when c comes
    // below.
    open({ ...event(0, 'a', 'train', { isCanRefresh: 1 }), ani: false }, event(1, 'b'))
    expect(tap(card(0).btn_close)).toEqual(['20007 a'])
    // The id is in `asked` since the first tap, so no second request goes out.
    expect(tap(card(0).btn_close)).toEqual([])
    receive(20007, { code: 1, eventId: 'a' })
    hand.run(300)
    expect([card(0).alpha, card(1).alpha, tap(card(0).btn)]).toEqual([0, 1, []])
    // the button that gets more tickets went with it
    expect(tap(card(0).c_us.btn_buy)).toEqual([])
    // Already after 50 ms the card is fully visible and takes taps, which a fade of 200 ms would
    // not allow.
    tell([0, 'c'], [1, 'b'])
    hand.run(50)
    expect([card(0).alpha, tap(card(0).btn)]).toEqual([1, ['showAdventureTrain']])
  })

  // Each row gives a kind, its contents and the calls that a tap should cause. Merchants with
  // nothing to sell open no panel, and neither does 'toBossFinal'. The fight stops at loading its
  // files, because the loader is only recorded here.
  it.each<[KindName, EventInfo, string[]]>([
    ['gate', {}, ['20008 a']],
    ['toNextChapter', {}, ['20008 a']],
    ['bossFinal', { enemyID: 1 }, ['wait', 'loadFightRes']],
    ['boxHig', {}, ['showAdventureEventBox']],
    ['boxLuck', {}, ['showAdventureEventLuckBox']],
    ['wiseShop', FULL, ['showAdventureWiseMall']],
    ['wiseShop', { talentCardArray: [] }, []],
    ['warriorShop', FULL, ['showAdventureWarriorMall']],
    ['warriorShop', { runeArray: [] }, []],
    ['godEquipment', {}, ['showAdventureEquipMall']],
    ['trade', {}, ['showAdventureExchange']],
    ['forgetWater', {}, ['showAdventureDiscardPanel']],
    ['toBossFinal', {}, []],
  ])('opens what its event needs: %s with %j', (kind, info, expected) => {
    open(event(0, 'a', kind, info))
    expect(tap(card(0).btn)).toEqual(expected)
    // the gate and the next chapter are asked for only once
    expect(tap(card(0).btn)).toEqual(expected.filter(it => !it.startsWith('20008')))
  })

  it('takes no second tap before the server has answered, even if the board is drawn anew', () => {
    open(event(0, 'a', 'gate'), event(1, 'b'), event(2, 'c'))
    // The order matters: b can still be closed before the gate is tapped, but the gate then adds
    // all events to `asked`, which blocks the last two taps.
    const tapAll = () =>
      [card(1).btn_close, card(0).btn, card(1).btn, card(2).btn_close].flatMap(node => [...tap(node)])
    expect(tapAll()).toEqual(['20007 b', '20008 a'])
    // Another message of the run must not release the events, while the refusal of the gate below
    // releases all of them.
    receive(20018, { silver: 5 })
    expect(tapAll()).toEqual([])
    receive(20008, { code: -2 })
    expect(tapAll()).toEqual(['20007 b', '20008 a'])
  })

  it('asks for another opponent as often as the player pays', () => {
    Data.user.us = 3
    run().refresh_time = 100
    const opponent = { enemyID: 1, isCanRefresh: 1 }
    open(event(0, 'a', 'enemyNormal', opponent), event(1, 'b'), event(2, 'c', 'enemyNormal', opponent))
    // The event without `isCanRefresh` has no button for another opponent.
    expect([0, 1, 2].map(place => card(place).refresh.visible)).toEqual([true, false, true])
    // the second opponent would cost more than his button says until the answer has come
    expect([0, 0, 2].map(place => tap(card(place).btn_refresh))).toEqual([['20045 a'], [], []])
    // A refusal also ends the waiting, so the same button sends its request again.
    expect(receive(20045, { code: -3 })).toEqual(['sTips 万能券不足'])
    expect(tap(card(0).btn_refresh)).toEqual(['20045 a'])
    // the next price is shown before the server has told the tickets
    const price = () => card(0).btn_refresh.child<Label>('txt')?.text
    // The label shows the free refreshes left. The answer counts one as used, so 3 - 1 = 2 are
    // left; with 2 used, it is 3 - 2 = 1.
    Object.assign(run(), { refresh_time: 0, free_refresh_time: 3 })
    receive(20045, { code: 1, eventId: 'a', enemyLineup: '' })
    expect(price()).toBe('免费刷新(2次)')
    // the answer to the next refresh was lost with the line, and the run is read anew
    run().refresh_time = 2
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
    expect(price()).toBe('免费刷新(1次)')
  })

  it('lets developers close what players cannot', () => {
    open(event(0, 'a', 'toNextChapter'))
    expect(card(0).btn_close.visible).toBe(false)
    config.online = false
    // The close button is set while a card is drawn, so the changed setting shows only after this
    // redraw.
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
    expect(card(0).btn_close.visible).toBe(true)
  })
})

describe('the board', () => {
  it('opens without gaps, and keeps the places while it is open', () => {
    const names = () => board.list.array.map((event?: BoardEvent) => event?.id)
    // Position 0 is already empty when the board opens, so it is shown last.
    open({ ...event(0, 'a'), delete: true }, event(1, 'b'), event(2, 'c'))
    expect(names()).toEqual(['b', 'c', 'a'])
    // d fills position 0 but keeps the last place, as the order is fixed while the board is open.
    // b has ended, yet its entry still holds its place.
    tell([0, 'd'], [2, 'c'])
    expect(names()).toEqual(['b', 'c', 'd'])
    const events = ['e', 'f', 'g'].map((eventId, position) => ({ eventId, position, type: 11, info: '' }))
    // A new chapter forgets the old order, so the events follow their positions again.
    receive(20010, { chapter: 2, eventsLeft: 3, eventsAll: 3, events })
    expect(names()).toEqual(['e', 'f', 'g'])

    sceneLayer.remove(board)
    // The board opens with no events at all, so the first ones told count as its opening, and the
    // empty position 0 goes to the end.
    open()
    tell([1, 'b'], [2, 'c'])
    expect(names()).toEqual(['b', 'c', undefined])
  })

  it.each([
    ['runes for the start', { needSelectRune: 2 }, ['showAdventureSelectRunePanel']],
    ['the revival', { alive: 0 }, ['removeAdventureSelectRunePanel', 'showAdventureRevive']],
    ['the settlement', { haveResultReward: 1 }, ['removeAdventureSelectRunePanel', 'wait', '20011']],
    ['nothing once it is settled', { haveResultReward: 1, getRewarded: 1 }, ['removeAdventureSelectRunePanel']],
  ])('asks first for %s, and again when the line was lost', (_, state, expected) => {
    Object.assign(run(), { alive: 1, toldSince: Data.delayUtils.logins, ...state })
    sceneLayer.add('AdventureChallengeScene')
    expect(done).toEqual(expected)
    forget()
    // An ordinary update must not ask a second time; only the restored line does.
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
    expect(done).toEqual([])
    eventUtils.event(EventName.READ_AGAIN)
    // The repeated question waits for the end of the frame, so some time has to pass.
    hand.run(20)
    // Closing the rune panel asks nothing of the player or the server, so it is left out on both
    // sides.
    const asked = (calls: string[]) => calls.filter(call => call !== 'removeAdventureSelectRunePanel')
    expect(asked(done)).toEqual(asked(expected))
  })

  // Six taps work only for a tester, and four are too few even for him.
  it.each([
    [false, 6, []],
    [true, 4, []],
    [true, 6, ['20041', '20041']],
  ])('ends at once for testers (%s) after %i taps', (testPlayer, taps, expected) => {
    Data.user.testPlayer = testPlayer
    config.online = false
    open()
    for (let i = 0; i < taps; i++) {
      hand.press(540, 1000)
      hand.release()
      hand.run(100)
    }
    expect(done).toEqual(expected)
  })
})

it('the title tells the chapter, and how much of it is done', () => {
  const title = show<AdventureTitleIcon>('AdventureTitleIcon')
  const shown = (chapterIndex: number, eventNumber: number, eventAllNumber: number) => {
    Object.assign(run(), { chapterIndex, eventNumber, eventAllNumber })
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
    // The marker of the present chapter is the only one with a picture, so its index tells the
    // chapter shown.
    return [title.txt_pro.text, [title.index0, title.index1, title.index2].findIndex(({ skin }) => skin)]
  }
  // 3 of 10 events left make 70%. A chapter without a total makes 0%, and chapter 3 lights the
  // marker with index 2.
  expect([shown(0, 0, 0), shown(1, 3, 10), shown(3, 10, 10)]).toEqual([
    ['0%', 0],
    ['70%', 0],
    ['0%', 2],
  ])
  // Drawing the card of 'toNextChapter' fills the bar, although the figures still say that 10 of
  // 10 events are left.
  open(event(0, 'a', 'toNextChapter'))
  expect(title.txt_pro.text).toBe('100%')
  // the message by which the next chapter begins was lost
  tell([0, 'b'])
  // The new list of events alone has to take back the full state, after which the figures count
  // again.
  expect(title.txt_pro.text).toBe('0%')
})

it.each<[string, () => unknown, string[]]>([
  ['waits for it', () => {}, ['20008 a']],
  ['leaves the board', leaveLobby, []],
  ['signs in anew', () => Data.delayUtils.clearEvent(), []],
])('a fight whose files come late only begins for a player who is still there: he %s', (_, act, expected) => {
  // Holds the callback of the loader, so that the test decides when the files are there and can
  // let the player leave before that.
  let begin = () => {}
  Object.assign(Control, {
    loadFightRes(done: () => void) {
      begin = done
    },
  })
  open(event(0, 'a', 'enemyNormal'))
  tap(card(0).btn)
  forget()
  act()
  // Both the board and the login must still be the same, or the request for the fight is not sent.
  begin()
  expect(done).toEqual(expected)
})

it('a player whose line was lost at the end of his run sees what it has brought, and not the map', () => {
  open(event(0, 'a'))
  Data.temporary.scene = 'adventure_challenge'
  giveUp()
  // The end of the run is still unanswered, so the news that there is no run must not lead to the
  // map yet.
  expect(receive(20001, { code: 0 })).toEqual([])
  eventUtils.event(EventName.READ_AGAIN)
  expect(done).toEqual(['wait', '20017'])
  // the server knows of no run that could end
  receive(20017, { code: -1 })
  // With the end answered, even by a refusal, the same message now opens the map.
  expect(receive(20001, { code: 0 })).toContain('showAdventureMap')
})

// Texts are compared only as far as the row goes: '0/' leaves open how much the level needs, and
// 'Lv.' which level is the last.
it.each([
  [-1, 'Lv.0', '0/0'],
  [0, 'Lv.1', '0/'],
  [1e9, 'Lv.', 'Max'],
])('the bar below tells the level at %i experience', (exp, level, text) => {
  run().exp = exp
  const bar = show<AdventureBottomIcon>('AdventureBottomIcon')
  expect([bar.txt_lv.text.slice(0, level.length), bar.txt_exp.text.slice(0, text.length)]).toEqual([level, text])
})

it('the bar below marks the heroes with the number of items in the bag', () => {
  run().equipArr = { 0: 10001, 1: 15001 }
  const { btn_hero } = show<AdventureBottomIcon>('AdventureBottomIcon')
  // The badge is the last child of the button, and its labels hold the number.
  const count = () => btn_hero.children.at(-1)?.children.map(label => (label as Label).text)
  expect(count()).toEqual(['2'])
  // A slot with 0 is empty and does not count. A single '1' also shows that the old badge was
  // replaced.
  run().equipArr[1] = 0
  eventUtils.event(EventName.UPDATE_BAG_EQUIP)
  expect(count()).toEqual(['1'])
})
