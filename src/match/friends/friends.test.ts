/*
 * Checks rooms for friends and the list of challenges by tapping real scenes and feeding server
 * replies to the readers. What the client does in response, such as a message sent, a tip or a
 * change of scene, is gathered as short strings in one shared list. Tests empty that list just
 * before the step they look at, so that the opening of a scene doesn't count. Each test starts
 * from a fresh lobby with the same player.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { FRIEND_CRAZY_MODEL, FRIEND_MODEL, RANK_CRAZY_MODEL } from '../../data/roomModes'
import type { DisplayNode, Label } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { done, forget, listen, openLobby, show } from '../../lobby/fixture'
import { readers } from '..'
import type { ChallengeScene } from './ChallengeScene'
import type { FriendScene } from './FriendScene'
import type { ItemChallenge } from './ItemChallenge'
import type { JoinFriendPanel } from './JoinFriendPanel'

const [OWN, FRIEND] = [5001, 5002]

const answer = listen(readers)
let hand: Hand

beforeEach(() => {
  hand = openLobby()
  // The player's id decides who is owner or guest in the tests below, since the scenes compare ids
  // with it.
  Object.assign(Data.user, { uid: OWN, nickName: '我', headUrl: '0' })
})

it('a room is found by its number', () => {
  const panel = show<JoinFriendPanel>('JoinFriendPanel')
  const press = (keys: string) => {
    for (const key of keys) hand.tap(panel.child(`number_${key}`) as DisplayNode)
  }
  // The label of a digit is the first child of its cell.
  const cells = [0, 1, 2, 3, 4, 5].map(i => panel.child(`digit_${i}`)?.children[0] as Label)
  const shown = () => cells.map(({ text }) => text).join('')
  hand.run(500)
  forget()
  hand.tap(panel.btn_delete)
  hand.tap(panel.btn_join)
  // Deleting from an empty number and joining without one must both do nothing.
  expect(done).toEqual([])
  press('1234567')
  expect(shown()).toBe('123456')
  hand.tap(panel.btn_clear)
  // The seventh key is dropped, which leaves 000042. Deleting gives 00004, and the 2 restores
  // 000042, which is sent as 42.
  press('0000421')
  hand.tap(panel.btn_delete)
  press('2')
  hand.tap(panel.btn_join)
  expect(done).toEqual(['wait', '3110 42 0'])
  expect(answer(3110, { code: -1 })).toEqual(['removeWait', 'sTips 房间不存在'])
  // A refusal leaves the typed digits in place, so that the player can correct them.
  expect(shown()).toBe('000042')
})

describe('the room', () => {
  const player = (id: number, readyState = 0) => ({
    ...{ id, nickName: `p${id}`, headUrl: '0', star_number: 0, headIndex: 0, towerIndex: 0 },
    ...{ readyState, loadProgress: 0 },
  })

  // The columns are the case, the room's number, its players, the expected caption and what a tap
  // causes. The number equals OWN where the player is the owner, and FRIEND where he is the guest.
  it.each<[string, number, ReturnType<typeof player>[], string, string[]]>([
    ['an owner alone has nobody to fight', OWN, [player(OWN, 1)], '对阵开始', ['sTips 请先邀请好友！']],
    ['an owner starts', OWN, [player(OWN, 1), player(FRIEND)], '对阵开始', ['3130']],
    ['a guest gets ready', FRIEND, [player(FRIEND, 1), player(OWN)], '准备开始', ['3120 1']],
    ['a guest changes his mind', FRIEND, [player(FRIEND, 1), player(OWN, 1)], '取消准备', ['3120 0']],
    ['without its owner nothing happens', FRIEND, [], '', []],
  ])('%s', (_, roomID, playerArr, caption, expected) => {
    const scene = show<FriendScene>('FriendScene')
    // Before the state of the room arrives, the button has no caption.
    expect(scene.btn_fight.label).toBe('')
    Object.assign(Data.room, { roomID, playerArr })
    eventUtils.event(EventName.UPDATE_USER_DATA)
    expect([scene.btn_fight.label, scene.btn_robot.visible]).toEqual([caption, playerArr.length === 1])
    // The room's number is written while the owner is drawn, so it stays empty without players.
    expect(scene.txt_room.text).toBe(playerArr.length ? `房间号：${roomID}` : '')
    forget()
    hand.tap(scene.btn_fight)
    expect(done).toEqual(expected)
  })

  it('has a number that the owner passes on', () => {
    const scene = show<FriendScene>('FriendScene')
    Object.assign(Data.room, { roomID: OWN, playerArr: [player(OWN, 1)] })
    eventUtils.event(EventName.UPDATE_USER_DATA)
    forget()
    hand.tap(scene.btn_invite)
    expect(done).toEqual([`sTips 请告诉好友房间号：${OWN}`])
  })

  it('opens with its state, which the client asks for', () => {
    // A positive code is the number of the new room. The wait mark isn't removed yet, as the
    // client goes on to ask for the room's state.
    expect(answer(3100, { code: OWN, mode: FRIEND_MODEL, guide: 0 })).toEqual(['4050'])
    expect(answer(3110, { code: 1, mode: FRIEND_CRAZY_MODEL })).toEqual([
      'removeWait',
      'savePreScene',
      'showFriendScene',
    ])
    // A mode that isn't for friends only ends the waiting and opens no scene.
    expect(answer(3110, { code: 1, mode: RANK_CRAZY_MODEL })).toEqual(['removeWait'])
  })

  it('is found by a player who is in it already, but sees another scene', () => {
    // Code -1 for opening and -5 for joining mean that the player has a room already, so 2400 is
    // sent. Code -2 brings a tip alone.
    expect(answer(3100, { code: -1 })).toEqual(['removeWait', '2400'])
    expect(answer(3100, { code: -2 })).toEqual(['removeWait', 'sTips 房间类型错误'])
    expect(answer(3110, { code: -5 })).toEqual(['removeWait', '2400'])
  })

  // Code 2 names who has left. For the player himself the room is closed; for the other one
  // nothing happens, and even the wait mark stays. Code -2 ends the waiting without leaving.
  it.each([
    [{ code: -1 }, ['removeWait', '2065', 'showMain']],
    [{ code: 1 }, ['removeWait', 'sTips 房间已解散', '2065', 'showMain']],
    [{ code: 2, uid: OWN }, ['removeWait', '2065', 'showMain']],
    [{ code: 2, uid: FRIEND }, []],
    [{ code: -2 }, ['removeWait']],
  ])('is left with the answer %j', (reply, expected) => {
    expect(answer(3150, reply)).toEqual(expected)
  })
})

describe('the challenge', () => {
  const rows = () => {
    const scene = show<ChallengeScene>('ChallengeScene')
    // One step lets the list make its cells before they are read.
    hand.step()
    forget()
    return scene.list.cells as ItemChallenge[]
  }

  it('lets friends open a room, join one, or choose their lineup', () => {
    // Exactly the required number of stars is enough; the test for beginners uses one less.
    Data.user.star_number = Data.gc.friendOpenLevel
    const [friends] = rows()
    const isOpen = [1, 2, 3].map(() => {
      hand.run(400)
      hand.tap(friends.btn_friend_rank)
      return friends.friend_combox.onDisplay
    })
    // Each tap turns the choice over, so after the third it is open for the buttons tapped next.
    expect(isOpen).toEqual([true, false, true])
    hand.tap(friends.btn_friend_create)
    expect([Data.room.model, done]).toEqual([FRIEND_MODEL, ['wait', '3100 8 0']])
    forget()
    hand.tap(friends.btn_friend_join)
    expect([friends.friend_combox.parent ?? undefined, done]).toEqual([undefined, ['showJoinFriendPanel']])
    forget()
    hand.tap(friends.btn_friend_crazy)
    expect([Data.room.model, Data.temporary.isShowHero, done]).toEqual([FRIEND_CRAZY_MODEL, true, ['wait', '2065']])
  })

  it('is closed to beginners, but tells everybody when the legend match is', () => {
    const hour = 3_600_000
    // Times of day are in milliseconds: 9.5 hours are 34,200,000 and must read 09:30, while 24
    // hours must read 24:00 and not 00:00.
    Object.assign(Data.matchData.legend, { start: 9.5 * hour, end: 24 * hour })
    Data.user.star_number = Data.gc.friendOpenLevel - 1
    const [friends, legend] = rows()
    hand.tap(friends.btn_friend_rank)
    expect(friends.friend_combox.parent ?? undefined).toBeUndefined()
    hand.tap(legend.btn_legend)
    expect(done).toHaveLength(1)
    // Only the beginning is compared; the rest of the text may change.
    expect(done[0]).toMatch(/^knowTips 每日09:30-24:00开放\n仅匹配真实玩家；累计50星后/)
  })
})
