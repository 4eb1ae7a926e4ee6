/*
 * Checks what happens when an update of both players' records arrives: which events are raised and
 * in what order, what reaches the room and the bonds, and when the player is asked to choose
 * cards. Each test fills the received records through receive, which runs pcl on them, and then
 * reads the recorded events, prompts and messages. The last tests cover what is held back about
 * the opponent until the own round is complete.
 */
import { beforeEach, expect, test } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setWords } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { advBuff, cardBuff } from '../cards/fixture'
import type { PlayerRecord } from './BuffData'

const [OWN, ENEMY, HERO] = [1, 2, 130101]

/**
 * Turns EventName round, so that the log shows the names of events instead of their values.
 */
const names: Record<string, string> = Object.fromEntries(
  Object.entries(EventName).map(([name, value]) => [value, name]),
)

/** The events raised, and the energy that the player's record held at the time of each. */
let heard: [name: string, ...args: unknown[]][]
let energies: unknown[]
/**
 * Holds server messages and the closing of panels in one list, so that their order can be
 * compared.
 */
let sent: unknown[]
let prompts: [panel: string, settings: Record<string, unknown>, answer: (ids: number[]) => void][]

beforeEach(() => {
  setWords(cn)
  createStore()
  // Must come before the new listeners are added, or those of the previous test would log as well.
  eventUtils.clear()
  heard = []
  energies = []
  sent = []
  prompts = []
  for (const value of Object.values(EventName)) {
    // Listens to each event in EventName, so an unexpected event also shows up in an exact
    // comparison. Both lists grow together, which keeps an energy at the same index as its event.
    eventUtils.on(value, heard, (...args: unknown[]) => {
      heard.push([names[value], ...args])
      energies.push(Data.buffData.self_obj.cur_energy)
    })
  }
  game.server = { send: (...message: unknown[]) => sent.push(message) } as unknown as GameServer
  // Replaces the panels by recorders. The last argument kept in a prompt is the callback through
  // which a test gives the player's answer.
  Object.assign(Control, {
    showFightChoiceCardPanel: (...args: [never, never]) => prompts.push(['choice', ...args]),
    showFightTakeCardPanel: (...args: [never, never]) => prompts.push(['take', ...args]),
    removeFightChoiceCardPanel: () => sent.push('closed'),
    removeFightTakeCardPanel: () => sent.push('closed'),
  })
  Object.assign(Data.user, { uid: OWN })
  Object.assign(Data.enemy, { uid: ENEMY })
  Object.assign(Data.room, { isFight: true, model: 7, customBuff: { first: { pre_value: 0, tail_value: 0 } } })
})

/**
 * Plays one update. Fields that are not passed keep what the received record already holds, so a
 * second call builds on the first. The returned list is the shared log, emptied in place at each
 * call: read it before calling again.
 */
function receive(own: PlayerRecord = {}, enemy: PlayerRecord = {}, isReback = false, field = '', uid = OWN) {
  heard.length = 0
  energies.length = 0
  Object.assign(Data.buffData.self_temp_obj, { uid: OWN, cur_energy: 0, max_energy: 10 }, own)
  Object.assign(Data.buffData.enemy_temp_obj, { uid: ENEMY, cur_energy: 0, max_energy: 10 }, enemy)
  Data.buffData.pcl(isReback, field, uid)
  return heard
}

/**
 * Gives a new object at each call, so buffs that count as known from an earlier update are
 * recognised by uuid and not by identity.
 */
const attribute = (uuid: string) => cardBuff(10, 30, { uuid, key: '51^2|1^1' })

test('an update raises its events in a fixed order, and changes the records last', () => {
  const buff = attribute('a')
  // Of the two buffs only the second changes an attribute, which is why the view is told of 1 and
  // a single attribute growth is raised.
  const own = { cur_energy: 3, addCardNum: 5, expArray: { [HERO]: 40 }, haveBuffCardArray: [cardBuff(20, 1), buff] }
  expect(receive({ ...own, curRoundUseMaxAddCardNum: 4 }, { expArray: { [HERO]: 7 } })).toEqual([
    ['PLAYER_SUB_TIME', OWN, 5],
    ['PLAYER_SUB_TIME', ENEMY, 0],
    ['GROW_POWER_HANDLER', 3],
    ['PLAYER_POWER_CHANGE', OWN, 3, 10],
    ['PLAYER_POWER_CHANGE', ENEMY, 0, 10],
    ['FIGHT_BUFF_VIEW', OWN, 1],
    ['GROW_HERO_ATTR', buff],
    ['GROW_EXP_HANDLER', String(HERO), 40],
    ['UPDATE_CUSTOM_BUFF', true],
    ['REFRESH_FIGHT_SELF_HERO_FETTERS', false],
    ['REFRESH_CARD_DES'],
    ['FIGHT_BUFF_VIEW'],
  ])
  // The first ten events still find the old record, without energy; only the last two see the new
  // 3. A listener on an earlier event has to use its arguments or the room.
  expect(energies).toEqual([...Array(10).fill(undefined), 3, 3])
  // The opponent's 7 experience is missing from the room because it is held back at this point.
  expect(Data.room).toMatchObject({
    curPower: 3,
    selfHeroExpArr: { [HERO]: 40 },
    enemyHeroExpArr: {},
    customBuff: { first: { tail_value: 4 } },
  })
  expect(Data.room.selfBuffArr).toMatchObject([{ type: 'hero1Attribute' }])
})

test('only new buffs and new experience are announced', () => {
  // Returns the count given to the buff view and the number of growth events. It reads both at
  // once, before the next update empties the log.
  const grown = (...uuids: string[]) => {
    const raised = receive({ haveBuffCardArray: uuids.map(attribute), expArray: { [HERO]: 5 } })
    const count = raised.find(([name]) => name === 'FIGHT_BUFF_VIEW')?.[2]
    return [count, raised.filter(([name]) => name.startsWith('GROW')).length]
  }
  // First a, b and the experience grow, which makes three events; the same state again raises
  // none. With c put between them only c grows, yet the view's count is 2, so that count is not
  // simply the number of new buffs.
  expect([grown('a', 'b'), grown('a', 'b'), grown('a', 'c', 'b')]).toEqual([
    [2, 3],
    [0, 0],
    [2, 1],
  ])
})

test('a reconnection shows the state without its growth', () => {
  const own = {
    cur_energy: 3,
    expArray: { [HERO]: 40 },
    haveBuffCardArray: [attribute('a')],
    hashRaceOrDutyNumBase: { 51: 2 },
  }
  const raised = receive(own, {}, true)
  expect(raised.filter(([name]) => name.startsWith('GROW'))).toEqual([])
  // The first five events are left out of the comparison. RECONNECT_GAME has to come last, after
  // the refreshes.
  expect(raised.slice(5)).toEqual([
    ['REFRESH_FIGHT_SELF_HERO_LEVEL', true],
    ['REFRESH_FIGHT_ENEMY_HERO_LEVEL', true],
    ['UPDATE_CUSTOM_BUFF'],
    ['REFRESH_FIGHT_SELF_HERO_FETTERS', true],
    ['REFRESH_FIGHT_ENEMY_HERO_FETTERS'],
    ['REFRESH_CARD_DES'],
    ['FIGHT_BUFF_VIEW'],
    ['RECONNECT_GAME'],
  ])
})

test('bonds are counted, marked and drawn again at every own update', () => {
  const counts = { hashRaceOrDutyNumBase: { 51: 2, 11: 1 }, hashRaceOrDutyNumExtra_equip: { 51: 1 } }
  receive(counts)
  const raised = receive({ hashRaceOrDutyNumBase: { 51: 3, 11: 1 } })
  expect(raised).toContainEqual(['REFRESH_FIGHT_SELF_HERO_FETTERS', false])
  // The second update passes no equipment, so the 1 from the first still counts: 3 + 1 = 4. Race
  // 51 rose from 3 to 4 and is marked as changed, while 11 stayed at 1.
  expect(Data.fetters.selfFetters).toEqual({ 51: 4, 11: 1 })
  expect([51, 11].map(rod => Data.fetters.getChange(OWN, rod))).toEqual([true, false])
  // An update for the opponent must not recount the player's bonds, even though the own record now
  // says 9.
  receive({ hashRaceOrDutyNumBase: { 51: 9 } }, {}, false, '', ENEMY)
  expect(Data.fetters.selfFetters).toEqual({ 51: 4, 11: 1 })
})

const waiting = (...statuses: string[]) => Object.fromEntries(statuses.map(status => [`status_${status}`, 2]))

// The columns are status, panel, title of the pile, cards offered, how many to choose, selectAll,
// message number and answer. Sixes mark the draw pile, sevens the discard pile and fives the cards
// of the take panel. Where one card is chosen, the answer is a bare id and not a list.
test.each([
  ['fromThrowSelectXCardToTake', 'choice', '弃牌堆', [7, 7], 2, false, 4321, [8, 9]],
  ['fromTakeSelectXCardToThrow', 'choice', '抽牌堆', [6, 6], 2, false, 4316, [8, 9]],
  ['fromThrowSelectXCardToHand', 'choice', '弃牌堆', [7, 7], 1, true, 4319, 8],
  ['fromTakeSelectXCardToHand', 'choice', '抽牌堆', [6, 6], 1, true, 4320, 8],
  ['selectXTakeCard_selectACard', 'take', undefined, [5, 5], 1, true, 4318, 8],
])('the player is asked to choose: %s', (status, panel, heap, list, number, selectAll, reply, answer) => {
  Object.assign(Data.room, { selfCardHeapArr: [6, 6], selfDiscardHeapArr: [7, 7] })
  receive({ ...waiting(status), cardArray_selectXTakeCard_selectACard: [5, 5] })
  expect(prompts).toHaveLength(1)
  const [[shown, settings, confirm]] = prompts
  expect([shown, settings.heap, settings.list]).toEqual([panel, heap, list])
  expect(settings).toMatchObject({ number, selectAll, cvl: true })
  // Two ids are handed over in each case, so the rows for a single card also show that only the
  // first is sent.
  confirm([8, 9])
  // Both panels are closed before the message goes out, whichever of them was open.
  expect(sent).toEqual(['closed', 'closed', [reply, 7, answer]])
})

test('one choice at a time, for the player alone and in a running match', () => {
  const both = waiting('fromTakeSelectXCardToThrow', 'fromTakeSelectXCardToHand')
  // The pile is filled, so an empty one cannot be the reason why the first three updates ask
  // nothing.
  Data.room.selfCardHeapArr = [6, 6]
  receive(both, {}, false, 'status_fromTakeSelectXCardToHand')
  receive(both, {}, false, '', ENEMY)
  Data.room.isFight = false
  receive(both)
  expect(prompts).toEqual([])
  Data.room.isFight = true
  receive(both)
  // Both statuses are waiting, but just the one for throwing cards leads to a prompt.
  expect(prompts.map(([, { heap, number }]) => [heap, number])).toEqual([['抽牌堆', 2]])
})

test('the player is never asked for more cards than a pile holds, nor about an empty pile', () => {
  Object.assign(Data.room, { selfCardHeapArr: [6], selfDiscardHeapArr: [] })
  receive(waiting('fromThrowSelectXCardToHand'))
  expect(prompts).toEqual([])
  // The empty discard pile is passed over without blocking the other status, whose number drops
  // from 2 to the single card in the draw pile.
  receive(waiting('fromThrowSelectXCardToTake', 'fromTakeSelectXCardToThrow'))
  expect(prompts.map(([, { heap, number }]) => [heap, number])).toEqual([['抽牌堆', 1]])
})

test('single adventure buffs reach the received record too', () => {
  const list = [advBuff(1, 5), advBuff(4, 1)]
  receive({ advBuffArray: list })
  // Compares identity: the room and the received record share one array, so a buff added through
  // the room appears in that record as well. The current record must not share the list that was
  // passed in.
  expect(Data.room.selfAdventureBuffArr).toBe(Data.buffData.self_temp_obj.advBuffArray)
  expect(Data.room.selfAdventureAttrBuffArr).toEqual([list[0]])
  expect(Data.buffData.self_obj.advBuffArray).not.toBe(list)
})

test("the opponent's round stays hidden until the own one is complete", () => {
  const enemy = { expArray: { [HERO]: 30 }, hashRaceOrDutyNumBase: { 51: 3 } }
  const { fdUtils, room, fetters } = Data
  // The hero must be in the opponent's lineup, as the saved equipment is put on it at completion.
  Data.fightEnemyHero = [{ id: HERO, position: 1 }]
  receive({}, enemy)
  fdUtils.saveEquip({ [HERO]: [10001] })
  // Replaces the equipment saved for this hero just before, so 10002 is what appears later.
  fdUtils.saveEquipByHid(HERO, [10002])
  fdUtils.saveOutCard(10101)
  expect([room.enemyHeroExpArr[HERO], Data.fightEnemyHero[0].equipArr]).toEqual([undefined, undefined])
  expect(fdUtils.enemyTempOutCardMemeryArr).toEqual([10101])

  heard.length = 0
  fdUtils.complete()
  // The second call must raise nothing, so the events below occur once.
  fdUtils.complete()
  expect(heard).toEqual([
    ['REFRESH_FIGHT_ENEMY_HERO_LEVEL'],
    ['UPDATE_ENEMY_HERO_EQUIP'],
    ['REFRESH_FIGHT_ENEMY_HERO_FETTERS'],
    ['FIGHT_EVE_OVER'],
  ])
  expect([room.enemyHeroExpArr[HERO], Data.fightEnemyHero[0].equipArr]).toEqual([30, [10002]])
  expect(fetters.enemyFetters).toEqual({ 51: 3 })
  // After completion cards are no longer kept back, and new experience reaches the room with the
  // update itself.
  fdUtils.saveOutCard(10102)
  expect(fdUtils.enemyTempOutCardMemeryArr).toEqual([])
  receive({}, { expArray: { [HERO]: 35 } })
  expect(room.enemyHeroExpArr[HERO]).toBe(35)
})

test('the adventure holds nothing back', () => {
  // In this model the opponent's experience and bonds show at once, without a call to complete.
  Data.room.model = 6
  receive({}, { expArray: { [HERO]: 30 }, hashRaceOrDutyNumBase: { 51: 3 } })
  expect(Data.room.enemyHeroExpArr[HERO]).toBe(30)
  expect(Data.fetters.enemyFetters).toEqual({ 51: 3 })
})
