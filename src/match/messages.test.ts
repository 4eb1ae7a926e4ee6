/*
 * Feeds server messages to the match's readers and checks what the client then does: the messages
 * it sends, the scenes it opens and the tips it shows, all noted as strings in order. A reader's
 * answer depends on shared state in `Data` and `BanPickData`, so the tests set the mode, the scene
 * or a flag before they read a message. `read` returns what that one message caused, while `done`
 * holds what has gathered since the last `forget`. Delayed effects appear only when `hand` moves
 * the time on.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import type { Replies } from '../../practice/messages'
import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import type { Hand } from '../engine/headless'
import { done, forget, listen, openLobby, show } from '../lobby/fixture'
import '../fight'
import { readers } from '.'
import { BanPickData } from './pick/BanPickData'

const [OWN, ENEMY, STRANGER] = [5001, 5002, 5003]
const [CRAZY, FREE, BOUNTY, ADVENTURE, RANKED, FRIEND] = [1, 2, 4, 6, 7, 8]
const [PRIEST, ARCHER, KNIGHT] = [110101, 120201, 110201]

const read = listen(readers)
let hand: Hand

// The lobby is opened first, and the ids and the mode are set on top of it. Tests that need
// another mode replace `RANKED` themselves.
beforeEach(() => {
  hand = openLobby()
  Object.assign(Data.user, { uid: OWN, battleIndex: 2 })
  Data.enemy.uid = ENEMY
  Data.room.model = RANKED
})

describe('the match that was asked for', () => {
  const opponent = { opponent: ENEMY, nickName: '渔夫', headUrl: '110101' }

  it('opens half a second after both have loaded it', () => {
    // These four follow at once. The fight itself is not among them, because it opens only after
    // the delay.
    expect(read(3001, opponent)).toEqual(['removeWait', `2837 ${ENEMY}`, `7310 7 ${ENEMY}`, `7311 7 ${ENEMY}`])
    forget()
    // After 400 ms nothing may have happened yet. The next 200 ms make 600 in all, which passes
    // the half second.
    hand.run(400)
    expect(done).toEqual([])
    hand.run(200)
    expect(done).toEqual(['showFightScene', '7301 7'])
    expect([Data.enemy.nickName, Data.room.isFight]).toEqual(['渔夫', true])
  })

  it('stays closed for a player who has gone to the login screen', () => {
    read(3001, opponent)
    // The scene changes after the message but before the delay is over, so the check has to take
    // place when the fight would open, not when the message arrives.
    Data.temporary.scene = 'login'
    forget()
    hand.run(600)
    expect(done).toEqual([])
  })

  // Each row gives the end of the title, the change to the room and what may follow. A fight that
  // is over leads to nothing; one that has reached round 1 leads to a room check instead of an
  // opening.
  it.each<[string, object, string[]]>([
    ['is over', { isFight: false }, []],
    ['has begun without the player', { round: 1 }, ['2400 7']],
  ])('opens no empty fight if it %s when the phone is taken up again', (_, state, expected) => {
    read(3001, opponent)
    // The delay is long over before the room changes. The overdue opening therefore meets the new
    // state in `step`, and `forget` ensures that only this step is compared.
    hand.pass(100_000)
    Object.assign(Data.room, state)
    forget()
    hand.step()
    expect(done).toEqual(expected)
  })

  it('is found again by the room check when the client is still loading', () => {
    // Only the presence of the room check matters here, so the other effects of the message are
    // left open.
    Data.temporary.isMatchLoadingComplete = false
    expect(read(3001, opponent)).toContain('2400 7')
  })

  it.each<[mode: number, code: number, leads: string[]]>([
    [RANKED, -1, ['sTips 匹配超时', '2065', 'savePreScene', 'showMatchScene']],
    [RANKED, -4, ['sTips 已有房间', '2400']],
    [CRAZY, -5, ['sTips 已经在匹配列表内']],
    [CRAZY, -6, ['2065', 'savePreScene', 'showMatchScene']],
    [BOUNTY, -10, ['sTips 赏金已达失败最大次数', '2065', 'showBountyScene']],
    [FRIEND, -1, ['sTips 匹配超时', '2065', '4050']],
    [ADVENTURE, -1, ['sTips 匹配超时', '2065', '20032 1', '20032 2', '20036 1', '20036 2', '20001']],
  ])('in mode %i is refused with %i', (mode, code, leads) => {
    // The mode has to be set before the message is read, since it decides where a refusal leads:
    // -1 ends at the match scene in ranked mode, but asks for 4050 with a friend.
    Data.room.model = mode
    // It starts as true so that the last check can tell a reader that clears it from one that
    // leaves it alone.
    Data.temporary.readAdventureInfo = true
    expect(read(3001, { opponent: code })).toEqual(['removeWait', ...leads])
    // whoever is still being led into it stays where he is now, or goes back to the adventure's board
    const isOver = leads.includes('2065')
    // A refusal that sends 2065 counts as a finished match. Code -4, for example, sends only 2400,
    // so the count stays 0 and the adventure flag stays true.
    expect(Data.temporary).toMatchObject({ matchesOver: isOver ? 1 : 0, readAdventureInfo: !isOver })
  })

  it('is looked for again if a newcomer has put the phone away while his first one was loading', () => {
    Data.room.model = FREE
    Data.guide.route = Data.guide.PVP
    // Without the guide's route a refusal with -1 ends the search. Here the last effect must be a
    // new request under the same number, 3001; what comes before it is not checked.
    expect(read(3001, { opponent: -1 }).at(-1)).toBe('3001 2 1')
  })
})

it('a result stays until the player goes on, whatever he is told about his room', () => {
  // The result has to be on show before the messages arrive. `told` is a function so that the same
  // four messages can be read again in another scene.
  show('FightCommonResult', { winner: OWN })
  const told = () => [
    ...read(2400, { state: 0 }),
    ...read(4050, { mode: RANKED, state: -1 } as Replies[4050]),
    ...read(3150, { code: -1 }),
    ...read(4012, { code: 2 }),
  ]
  Data.temporary.scene = 'match'
  // None of the four messages may open another scene here: they yield three `removeWait` and two
  // 2065, and no `showMain`.
  expect(told()).toEqual(['removeWait', 'removeWait', 'removeWait', '2065', '2065'])
  Data.temporary.scene = 'friend'
  // Outside the match the same messages do lead away, with four `showMain` in all. Other effects
  // are filtered out.
  expect(told().filter(what => what === 'showMain')).toHaveLength(4)
})

// Code 1 leaves the queue, and the mode then decides the scene: bounty has its own, ranked and
// free go to the main one. With -1 the player gets a tip and stays where he is.
it.each<[mode: number, code: number, leads: string[]]>([
  [RANKED, 1, ['removeWait', 'showMain']],
  [FREE, 1, ['removeWait', 'showMain']],
  [BOUNTY, 1, ['removeWait', 'showBountyScene']],
  [RANKED, -1, ['removeWait', 'sTips 取消失败']],
])('the queue of mode %i is left with %i', (mode, code, leads) => {
  Data.room.model = mode
  expect(read(3002, { code })).toEqual(leads)
})

// Of these answers only code 1 ends the waiting and opens the loading. A -5 is told only to the
// player whose uid it carries, so the same code with the opponent's uid has no effect, and -13 is
// silent too.
it.each<[fields: Replies[3130], leads: string[]]>([
  [{ code: 1 }, ['removeWait', 'showMatchLoading']],
  [{ code: -5, uid: ENEMY }, []],
  [{ code: -5, uid: OWN }, ['sTips 有玩家尚未准备']],
  [{ code: -6, uid: OWN }, ['sTips 英雄卡牌上阵不足6个']],
  [{ code: -13 }, []],
  [{ code: -20 }, ['sTips 卡组不存在']],
])('the loading begins with %o', (fields, leads) => {
  expect(read(3130, fields)).toEqual(leads)
})

it('a room brings both lineups; a hero that appears in two skins is loaded in both', () => {
  // Builds one side of the room. Heroes get positions from 1, and the skin is given for priest and
  // knight only, so an archer has none and the knight's skin belongs to no hero in the lineup.
  const player = (uid: number, heroes: number[], skin: string) => ({
    ...{ uid, nickName: `n${uid}`, headUrl: '', stars: 9, headFrame: 1, towerSkin: 3, ready: 1, progress: 0 },
    heroes: heroes.map((heroId, place) => ({ heroId, position: place + 1 })),
    skins: [PRIEST, KNIGHT].map(heroId => ({ heroId, skin })),
  })
  const players = [player(ENEMY, [PRIEST, ARCHER], '1'), player(OWN, [PRIEST, ARCHER], '0')]
  // Set to 1 so that the return to 0 at the end shows that a new room clears it.
  Data.temporary.movesAsked = 1
  const asked = read(3200, { roomId: 8, mode: RANKED, status: 3, guide: 0, players })
  expect(asked.slice(0, 2)).toEqual([`7402 ${ENEMY} 7 ${PRIEST}`, `7404 ${ENEMY} 7 ${PRIEST} 0`])
  // The last number, 0 for the opponent's priest and 2 for the player's own, agrees with the place
  // of that hero and skin in `heroIDArr` below.
  expect(asked).toContain(`7404 ${OWN} 7 ${PRIEST} 2`)
  // Four heroes become three entries. The priest stays twice because its skins '1' and '0' differ;
  // the archer has no skin on either side and is listed once.
  expect(Data.room.heroIDArr.map(({ id, skinIndex }) => [id, skinIndex])).toEqual([
    [PRIEST, '1'],
    [ARCHER, undefined],
    [PRIEST, '0'],
  ])
  expect([Data.enemy.towerNumber, Data.room.isFight, Data.room.playerArr.length]).toEqual([3, true, 2])
  expect(Data.temporary).toMatchObject({ lastFightHero: Data.fightHero[2], movesAsked: 0 })
})

describe('the pick', () => {
  beforeEach(() => {
    // The constant is in milliseconds and is cut to whole seconds, so 30,500 gives a turn of 30.
    JsonUtils.config = { match_selectModel_selectTime: 30_500 }
    read(3170, { uid: ENEMY, count: 1 })
  })

  it('goes on in turns, and ignores the heroes of a stranger', () => {
    expect(BanPickData).toMatchObject({ operationPlayer: ENEMY, choiceNumber: 1, operationTime: 30, selfLineup: [] })
    // A value other than 30 shows whether the clock is started again. The echo of a choice in 3172
    // must leave it at 3.
    BanPickData.operationTime = 3
    read(3172, { code: 1, uid: ENEMY, heroes: [PRIEST] })
    expect([BanPickData.tempChoiceList, BanPickData.operationTime]).toEqual([[PRIEST], 3])
    // Filled by hand, as a tap in the pool would do, to show that the end of a turn empties it.
    BanPickData.choiceList = [PRIEST]
    const turn = { code: 1, heroes: [KNIGHT, ARCHER], nextUid: OWN, nextCount: 2 }
    // The final pick goes to the lineup of its uid, both lists of choices are emptied, and the
    // next player gets 2 heroes and a full 30 seconds.
    read(3171, { ...turn, uid: ENEMY })
    expect(BanPickData).toMatchObject({ enemyLineup: [KNIGHT, ARCHER], tempChoiceList: [], choiceList: [] })
    expect(BanPickData).toMatchObject({ operationPlayer: OWN, choiceNumber: 2, operationTime: 30 })
    // The uid belongs to neither side, so the lineups must keep their 2 and 0 heroes.
    read(3171, { ...turn, uid: STRANGER })
    expect([BanPickData.enemyLineup.length, BanPickData.selfLineup.length]).toEqual([2, 0])
  })

  it('lets a player who was refused pick again', () => {
    BanPickData.choiceList = [PRIEST]
    // A refusal only ends the waiting. The choice and the turn stay as they were, so the player
    // can change his heroes and confirm again.
    expect(read(3171, { code: -6 })).toEqual(['removeWait'])
    expect([BanPickData.choiceList, BanPickData.operationPlayer]).toEqual([[PRIEST], ENEMY])
  })
})
