/*
 * Checks what the client does with reply 2400, which tells whether the player is in a running
 * match. State 0 must lead to the place where the player can go on, and state 1 must read both
 * lineups, load the fight and ask to enter it. The controls are replaced by mocks and the server
 * by a list of sent messages, so the tests see the decisions without any screens. A test sets the
 * scene and flags in Data before it calls read, since the reader decides by them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import { type Hand, startHeadless } from '../../engine/headless'
import { type GameServer, game } from '../../framework/game'
import { receiver } from '../../net/fixture'
import { leaveFriendRoom } from '../friends/doors'
import { runningMatch } from './runningMatch'

const OWN = 5001
const sent: unknown[][] = []
let hand: Hand

const receive = receiver(runningMatch)
const read = (fields: Replies[2400]) => receive(2400, fields)

beforeEach(() => {
  hand = startHeadless({ files: () => '' })
  LanguageUtils.language = LanguageUtils.CHINESE
  createStore()
  // The list is emptied, not replaced, because the constant is shared by all tests.
  sent.length = 0
  game.server = { send: (...args: unknown[]) => sent.push(args) } as unknown as GameServer
  Data.user.uid = OWN
  // The player's own lineup is expected at this index of Data.fightHero, and the index goes out
  // with the request for his runes.
  Data.user.battleIndex = 1
  // New mocks for each test let the call counts start at zero.
  for (const name of ['showMain', 'sTips', 'wait', 'removeWait', 'loadingTips', 'matchPlayer'] as const) {
    Control[name] = vi.fn()
  }
  // Calls back at once, so that enterFight reaches resManager.loadFight within the same call.
  Control.loadFightRes = done => done?.()
})

test.each<[scene: string, fightEnd: boolean, toLobby: boolean]>([
  ['login', false, true],
  ['fight', false, true],
  ['fight', true, false],
  ['hero', false, false],
  ['match', false, true],
  ['friend', false, true],
  ['challenge', false, false],
])('whether a player without a match leaves "%s" for the lobby (result shown: %s)', (scene, fightEnd, toLobby) => {
  Object.assign(Data.temporary, { scene, fightEnd })
  read({ state: 0 })
  expect(Control.showMain).toHaveBeenCalledTimes(toLobby ? 1 : 0)
  // whoever has missed the result is told
  expect(Control.sTips).toHaveBeenCalledTimes(toLobby && scene === 'fight' ? 1 : 0)
})

test('a bounty run is read anew, since the last choice may have been lost with the line', () => {
  Data.temporary.scene = 'bounty'
  read({ state: 0 })
  expect([sent, vi.mocked(Control.showMain).mock.calls]).toEqual([[[3500]], []])
  // leaving it meanwhile would end in the answer's leading back
  expect(Control.wait).toHaveBeenCalledOnce()
})

test.each([
  ['bounty', false],
  ['fight', true],
])('whether a bounty run counts as known when its match is found from "%s": %s', (scene, isKnown) => {
  // This mock doesn't call back, so the test ends with the reading of the match and nobody enters
  // the fight.
  vi.spyOn(resManager, 'loadFight').mockReturnValue()
  // In the scene "fight" the reader ignores a running match unless reConnect is set.
  Object.assign(Data.temporary, { scene, reConnect: true })
  Data.bountyRoom.isRead = true
  read({ state: 1, mode: 4, players: [] })
  expect(Data.bountyRoom.isRead).toBe(isKnown)
})

test('a player who has asked for the adventure gets there, even if a lost fight was still waiting for its run', () => {
  Data.adventureUtils.queryIn = true
  Data.temporary.readAdventureInfo = true
  read({ state: 0 })
  expect(Data.temporary.readAdventureInfo).toBe(false)
  // queryIn is looked at before the tutorial and the scene. The last message, 20021, comes from
  // leaveRoom itself, after queryRoom has sent the others.
  expect(sent.map(([id]) => id)).toEqual([20032, 20032, 20036, 20036, 20001, 20021])
})

test('a running match is loaded with both lineups and entered again, and nothing else is looked for', () => {
  Data.temporary.doMatchIng = true
  Data.adventureUtils.queryIn = true
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(resManager, 'loadFight').mockImplementation((_, done) => done?.())
  // The reply has its own field names, but the values are read by position: towerSkin 2 arrives as
  // towerNumber 2. Hero and skin come in separate lists and are joined by heroId.
  const player = (uid: number, heroId: number, skin: string) => ({
    ...{ uid, nickName: `p${uid}`, headUrl: '0', stars: 3, headFrame: 1, towerSkin: 2 },
    ...{ heroes: [{ heroId, position: 4 }], skins: [{ heroId, skin }] },
  })
  // The opponent comes first here; the reader finds him by his uid, not by his place in the list.
  read({ state: 1, mode: 7, players: [player(5002, 110201, '1'), player(OWN, 110101, '0')] })
  expect(Data.enemy).toMatchObject({ uid: 5002, nickName: 'p5002', towerNumber: 2 })
  expect(Data.fightEnemyHero).toEqual([{ id: 110201, position: 4, skinIndex: '1' }])
  expect(Data.fightHero[1]).toEqual([{ id: 110101, position: 4, skinIndex: '0' }])
  expect(sent).toContainEqual([7402, 5002, 7, 110201])
  // The final 1 is the battleIndex set above; the request for the opponent's runes has no such
  // value.
  expect(sent).toContainEqual([7404, OWN, 7, 110101, 1])
  hand.run(1000)
  expect(Control.matchPlayer).toHaveBeenCalledWith(true)
  // queryIn is cleared before loading and doMatchIng only after it, just before the match is asked
  // for.
  expect([Data.temporary.doMatchIng, Data.adventureUtils.queryIn]).toEqual([false, false])
})

test('whoever has signed out while the match was loading is not led back into it', () => {
  let loaded: (() => void) | undefined
  vi.spyOn(resManager, 'loadFight').mockImplementation((_, done) => {
    loaded = done
  })
  read({ state: 1, mode: 7, players: [] })
  Data.login.reach('login')
  // Without this check the optional call below could do nothing, and the test would pass without
  // having tried the callback.
  expect(loaded).toBeDefined()
  loaded?.()
  expect(Control.matchPlayer).not.toHaveBeenCalled()
})

test("whoever was leaving a friend's room when the line was lost can still leave it", () => {
  // This control is not among those mocked before each test.
  Control.savePreScene = vi.fn()
  Data.temporary.scene = 'friend'
  read({ state: 1, mode: 8, players: [] })
  // The way out is saved before the match is read, so the result doesn't depend on the loading
  // that follows.
  expect(Control.savePreScene).toHaveBeenCalledWith(leaveFriendRoom)
})
