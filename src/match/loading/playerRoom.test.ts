/*
 * Feeds reply 4050 to the reader of the player's room and checks where the player is led: into
 * matching, to a screen that waits for the match, or back into a hero pick. The read function
 * returns what the client did in answer, as a list of sent messages and called controls in their
 * order. Replies are built from the current Data.room.model, so a test chooses the mode by setting
 * that first.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { clock } from '../../engine'
import type { Hand } from '../../engine/headless'
import { listen, openLobby, show } from '../../lobby/fixture'
import { BanPickData } from '../pick/BanPickData'
import { playerRoom } from './playerRoom'
import '..'

const [OWN, ENEMY] = [5001, 5002]
const [FREE, RANKED, FRIEND] = [2, 7, 8]

const read = listen([playerRoom])

let hand: Hand

beforeEach(() => {
  hand = openLobby()
  Data.user.uid = OWN
  Data.room.model = RANKED
  // Five heroes, from 110101 at place 1 to 110501 at place 5.
  Data.fightHero[0] = [1, 2, 3, 4, 5].map(place => ({ id: 110001 + place * 100, position: place }))
})

it('without a room a match begins once each time that the player has asked for one, and only with a full lineup', () => {
  // The mode is looked up at each call, so the reply still belongs to the player's own room after
  // the model has changed; read_4050 drops replies for another room.
  const noRoom = () => read(4050, { mode: Data.room.model, state: -1 } as Replies[4050])
  Data.temporary.doMatchIng = true
  expect(noRoom()).toEqual(['3001 7'])
  // The first answer has used up doMatchIng, so the same reply now leads to the lobby.
  expect(noRoom()).toEqual(['removeWait', 'showMain'])
  Data.fightHero[0]?.pop()
  Data.temporary.doMatchIng = true
  // Four heroes are enough in mode 7, while mode 2 refuses them below.
  expect(noRoom()).toEqual(['3001 7'])
  Data.room.model = FREE
  Data.temporary.doMatchIng = true
  expect(noRoom()).toEqual(['removeWait', 'sTips 上阵英雄不足', 'showMain'])
  Data.room.model = RANKED
  expect(noRoom()).toEqual(['removeWait', 'showMain'])
  // the answer may come when the player has left the result
  Data.temporary.scene = 'bounty'
  expect(noRoom()).toEqual(['removeWait', 'wait', '3500'])
  // or when the queue for the next one has opened
  show('MatchPanel')
  expect(noRoom()).toEqual(['removeWait'])
})

const guest = (uid: number) => ({
  ...{ uid, nickname: `n${uid}`, headUrl: '', stars: 9, headIndex: 1, towerIndex: 106002, ready: 1, loadProgress: 0 },
})
/**
 * The room number stays 8, so a second call counts as the same room. Status 1 also needs the
 * fields of a pick in more, because the reader expects them only then.
 */
const wait = (mode: number, status: number, more = {}) => {
  Data.room.model = mode
  const room = { mode, state: 2, roomId: 8, status, tutorial: 0, players: [guest(OWN), guest(ENEMY)], ...more }
  return read(4050, room as unknown as Replies[4050])
}

it('a room without a running match opens the screen on which it waits', () => {
  // Leaves out entries such as removeWait, which don't tell the screens apart.
  const opens = (mode: number, status: number) => wait(mode, status).filter(entry => /show|3140/.test(entry))
  expect(opens(RANKED, 2)).toEqual(['showPickScene'])
  expect(opens(RANKED, 3)).toEqual(['showMatchLoading'])
  expect(opens(FREE, 3)).toEqual(['3140 100'])
  expect(opens(FRIEND, 0)).toEqual(['showFriendScene'])
  expect(opens(FRIEND, 4)).toEqual(['showMatchLoading'])
  // the match has ended while the line was lost
  Data.temporary.scene = 'fight'
  expect(wait(FRIEND, 0)).toContain('sTips 断线期间对战已结束，结果已计入')
  expect(Data.enemy).toMatchObject({ uid: ENEMY, nickName: 'n5002', towerNumber: 106002 })
})

it.each([
  [FREE, true],
  [RANKED, false],
])("whether a newcomer who signs in before a match of mode %i is in the tutorial's: %s", (mode, isGuide) => {
  Data.room.isGuide = true
  wait(mode, 3)
  expect(Data.room.isGuide).toBe(isGuide)
})

describe('a pick', () => {
  // One hero is picked on each side, and the player is side B. A negative value puts the start of
  // the turn in the future.
  const begun = (gone: number) => ({
    ...{ playerA: ENEMY, heroesA: [120101], playerB: OWN, heroesB: [110101] },
    ...{ turnUid: OWN, heroesToPick: 2, turnStartMs: clock.wall - gone },
  })

  beforeEach(() => {
    JsonUtils.config = { match_selectModel_selectTime: 30_000 }
    BanPickData.reset()
  })

  it.each([
    [12_400, 18],
    [45_000, 0],
    [-600_000, 30], // by a phone's clock that is slow
  ])('whose turn began %i ms ago has %i seconds left', (gone, left) => {
    wait(RANKED, 1, begun(gone))
    expect(BanPickData).toMatchObject({ selfLineup: [110101], enemyLineup: [120101], operationTime: left })
  })

  it('goes on where it was if the turn is still the same, with the heroes chosen so far', () => {
    wait(RANKED, 1, begun(0))
    BanPickData.choiceList = [150101]
    hand.run(4000)
    // Two heroes are picked, as many as the client knows, so restorePick only sends the choice
    // again. A restarted turn would show 30 seconds instead of 30 - 4 = 26.
    expect(wait(RANKED, 1, begun(-600_000))).toContain('3172 7')
    expect(BanPickData).toMatchObject({ choiceList: [150101], operationTime: 26 })
    // A third picked hero means that the turn has moved on, so the old choice is dropped and the
    // time starts afresh.
    wait(RANKED, 1, { ...begun(0), heroesA: [120101, 120201] })
    expect(BanPickData).toMatchObject({ choiceList: [], operationTime: 30 })
  })
})
