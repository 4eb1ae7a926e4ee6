/*
 * Checks how the lobby's readers turn server messages into state, without showing a view. A
 * message goes in through read; the cases then look at Data, at sent for the messages that follow,
 * or at operations for calls to Control. The first group takes its messages from a practice
 * server, asked through a Peer, while the others write them by hand. Store, words, tables and
 * constants are set up again before each case, whereas the practice server lives as long as its
 * group.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import constants from '../../assets/constants.json'
import words from '../../assets/i18n/cn.json'
import { type Practice, startPractice } from '../../practice'
import type { Replies, Requests } from '../../practice/messages'
import { Peer } from '../../practice/peer'
import { readTables } from '../../tools/tables'
import { createStore } from '../boot/store'
import { Control } from '../control/Control'
import { Data, type Store } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { setWords } from '../data/LanguageUtils'
import { getHeroSkinIndex } from '../data/proxy/skins'
import { parseTables, type TableFile } from '../data/tables'
import { clock } from '../engine'
import { startHeadless } from '../engine/headless'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { type GameServer, game } from '../framework/game'
import { receiver } from '../net/fixture'
import { readers } from '.'

/**
 * Only ids that have both a request and a reply, so that a row can be asked and its answer read.
 */
type Id = keyof Replies & keyof Requests

let sent: string[]
let operations: unknown[]

const read = receiver(...readers)

beforeEach(() => {
  startHeadless()
  // Drops the listeners of earlier cases, which would otherwise go on reacting to events of the
  // next one.
  eventUtils.clear()
  createStore()
  setWords(words)
  parseTables(readTables() as TableFile)
  JsonUtils.config = constants
  sent = []
  operations = []
  // Looking up a method that Control itself lacks ends at this proxy, which returns a function
  // that only notes the name. So the readers can call for panels and waits without a screen.
  Object.setPrototypeOf(Control, new Proxy({}, { get: (_, name) => () => operations.push(name) }))
  // Joins id and arguments with spaces, so a request can be compared as one string such as "2028 2
  // 30".
  game.server = { send: (...message: unknown[]) => sent.push(message.join(' ')) } as unknown as GameServer
})

describe('what the lobby asks after sign-in', () => {
  let practice: Practice
  let peer: Peer

  beforeAll(async () => {
    practice = await startPractice({ now: () => NOW })
    Object.assign(practice.account, { privilege: true, adFree: { season: true, forever: false } })
    practice.account.today.tickets = 2
    peer = await Peer.connect(practice.port)
    // Signs in with 1020, then waits for 2500, which is not asked for but follows the login. The
    // rows start only after it has come.
    await peer.ask(1020, { platform: 3, openId: 'v', nickname: 'a', headUrl: '', sex: 0, mobile: '' })
    await peer.next(2500)
  })
  afterAll(() => practice.stop())

  // Declared below the hook that reads it. That works because the hook runs only after the whole
  // body of this describe has been evaluated.
  const NOW = Date.UTC(2026, 2, 1)
  const none = {}

  // Each row holds a message id, the request, a look into the store and what it should find there.
  // The rows share one signed-in connection, but Data is new for each, so a row sees only what its
  // own answer brought.
  it.each<[Id, object, (store: Store) => unknown, unknown]>([
    [2345, none, ({ season }) => [season.sid > 0, season.s_end_time > NOW, season.lastSeason], [true, true, null]],
    [5004, none, ({ user }) => [user.newsLaud, user.laudTime], [-1, 5]],
    [2070, none, ({ shop }) => [shop.videoTime, shop.videoFace], [3, 3]],
    [2077, none, ({ shop }) => shop.timeCounter.every(({ id }, i) => id === practice.account.offers.limited[i]), true],
    [2077, none, ({ shop }) => shop.resCounter.length > 0 && shop.investCounter.length > 0, true],
    [6102, none, ({ adv }) => [adv.reward, adv.curVideoTime], [[3, 1000], 0]],
    [6301, none, ({ winBox }) => winBox.list.map(({ have }) => have), [true, true, true, false]],
    [6601, none, ({ story }) => story.canGetChapterArr, []],
    [6603, none, ({ story }) => story.unlocklist[1], [1, 2]],
    [6606, none, ({ story }) => story.unlockClue['1_1'], 2],
    [6701, none, ({ user, adv }) => [user.videoVip, user.coupons === adv.today_free_video_time], [1, true]],
    [2029, { board: 1, page: 1 }, ({ user, crazyData }) => [user.crazy_number, crazyData[1]?.length], [210, 10]],
    [2029, { board: 2, page: 1 }, ({ user, adventureData }) => [user.adventure_number, !!adventureData[1]], [96, true]],
    [2029, { board: 3, page: 1 }, ({ user, starData }) => [user.star_number, starData[1]?.[0].rank], [430, 1]],
    [2028, { board: 3, uid: 100001 }, ({ userArr }) => userArr[100001]?.star_number, 430],
    [2348, none, ({ user, gloryRoad }) => [user.maxCup, user.vipType, gloryRoad.info.length], [1620, 3, 3]],
    [2349, none, ({ user }) => user.gloryRoadVip, 1],
    [7201, none, ({ us }) => us.getTime, 2],
    [7502, none, ({ limitTimeData }) => limitTimeData.getStates, [0, 0, 0]],
    [7503, none, ({ limitTimeData }) => limitTimeData.getStates, []],
    [2351, none, ({ inviteArr }) => inviteArr[0].invitedArr, [100207]],
    [6001, none, ({ user }) => [user.headNumber, user.headObject], [107002, [107000, 107001, 107002]]],
    [6201, none, ({ user }) => [user.towerNumber, user.towerObject], [106000, [106000, 106001]]],
    [7004, none, ({ fcdUtils }) => [fcdUtils.haveList.length, fcdUtils.emptyPosition], [6, false]],
    [2950, { heroId: 120801, deckIndex: 1 }, ({ usedSkinArr }) => usedSkinArr[120801]?.openSkinArr, ['1']],
    [
      2834,
      none,
      ({ heroGroup }) => [heroGroup.openedNumber, heroGroup.createInfo[0].price],
      [0, constants.cardGroup_openCol_goldCost],
    ],
  ])('%s %j is answered and understood', async (id, ask, look, expected) => {
    const answer = await peer.ask(id, ask as never)
    read(id, answer as never)
    expect(look(Data)).toEqual(expected)
    // by then the player may wait for something else
    expect(operations).not.toContain('removeWait')
  })
})

describe('win boxes', () => {
  const HOUR = 3600
  // Takes the hours until each box unlocks and returns true for an open one, otherwise the hours
  // it still counts down. The message carries an end time in milliseconds, the store keeps
  // seconds, hence the two factors. The list is cut to the boxes given, as it can hold more
  // places.
  const boxes = (...hours: number[]) => {
    const list = hours.map((left, position) => ({ unlockEnd: clock.wall + left * HOUR * 1000, position, type: 1 }))
    read(6301, { boxes: list, videoLeft: 3 })
    return Data.winBox.list.slice(0, hours.length).map(({ unlockCom, unlockTime }) => unlockCom || unlockTime / HOUR)
  }

  // A box that has to wait for its turn shows 0. With 2, 1 and 3 hours only the one with 1 hour
  // runs; with -1, 2 and 4 the first is open already, so the one with 2 hours is next.
  it.each([
    ['only the next one counts down', [2, 1, 3], [0, 1, 0]],
    ['an open one does not stop the next', [-1, 2, 4], [true, 2, 0]],
    ['two that end together count down together', [2, 2], [2, 2]],
    ['none counts down more than a day ahead', [25], [0]],
  ])('unlock one after the other: %s', (_, hours, expected) => {
    expect(boxes(...hours)).toEqual(expected)
    expect(Data.winBox.videoTime).toBe(3)
  })
})

describe('seasons and boards', () => {
  const place = { crazyRank: 1, crazyLevel: 5, adventureRank: 1, adventureLevel: 9, starRank: 1, looked: 0 }

  // Season 3 was looked at, so season 2 is the last unseen one. The best ranked level is the 80 of
  // season 1. The crazy level of 5 must not lower the 7 that is already known.
  it('keep the last unseen result, and the best of all seasons', () => {
    const seasons = [
      { ...place, sid: 1, starLevel: 80 },
      { ...place, sid: 2, starLevel: 60 },
      { ...place, sid: 3, starLevel: 70, looked: 1 },
    ]
    Data.user.crazyBestLevel = 7
    read(2345, { seasons, seasonEnd: 0 })
    expect(Data.season.lastSeason).toMatchObject({ sid: 2, star_number: 60 })
    expect(Data.user).toMatchObject({ pvpBestLevel: 80, pveBestLevel: 9, crazyBestLevel: 7 })
  })

  it('put a page in order and ask about its players', () => {
    // The ranks arrive as 3, 1, 2. The page is stored in order, while the requests for the players
    // go out in the order of arrival.
    const entries = [3, 1, 2].map(rank => ({ rank, uid: 10 * rank, value: 0 }))
    read(2029, { code: 1, kind: 2, entries, ownRank: -1, ownValue: 4, page: 2, total: 3 })
    expect(Data.adventureData[2]?.map(({ rank }) => rank)).toEqual([1, 2, 3])
    expect(sent).toEqual(['2028 2 30', '2028 2 10', '2028 2 20'])
    expect(Data.user).toMatchObject({ adventure_rank: -1, adventure_number: 4 })
  })

  it('hold a new place back where it cannot be shown', () => {
    // Both events fill one array, so it also tells which place was announced first.
    const shown: number[] = []
    eventUtils.on(EventName.GROW_STAR_RANK, null, place => shown.push(place))
    eventUtils.on(EventName.GROW_WIN_RANK, null, place => shown.push(place))
    // On the glory road the place of kind 1 has to wait, while that of kind 2 is announced at
    // once. Back in the main scene, pick() releases the 8.
    Data.temporary.scene = 'gloryRoad'
    read(2030, { code: 1, kind: 1, rank: 8 })
    read(2030, { code: 1, kind: 2, rank: 9 })
    expect(shown).toEqual([9])
    Data.temporary.scene = 'main'
    Data.delayUtils.pick()
    expect(shown).toEqual([9, 8])
  })
})

it('the player wears what the server grants', () => {
  // The picture asked for is kept here until the server agrees. A refusal changes nothing, and the
  // first success moves it to headUrl. The second success finds it empty and must not wipe the
  // picture.
  Data.temporary.useTempHead = '120801'
  read(6503, { code: -1 })
  expect(Data.user.headUrl).toBe('')
  read(6503, { code: 1 })
  read(6503, { code: 1 })
  expect([Data.user.headUrl, Data.temporary.useTempHead]).toEqual(['120801', ''])
  read(6002, { code: 1, inUse: 107002 })
  read(6002, { code: -1 })
  // 0 means that no tower is chosen, and the default id takes its place.
  read(6202, { code: 1, inUse: 0 })
  expect(Data.user).toMatchObject({ headNumber: 107002, towerNumber: Data.towerUtils.defaultId })
  const [face] = Data.fcdUtils.faceList
  // The list always comes out with four places: the 7 turns into 0, and the missing fourth is
  // filled with 0.
  read(7005, { code: 1, emotes: [0, face.id, 7] })
  expect(Data.fcdUtils.useList.map(({ id }) => id)).toEqual([0, face.id, 0, 0])
})

// Deck 2 changes last, but deck 1 still decides which skin is shown. A new choice for a deck
// replaces its entry, so two entries remain after three messages.
it('remembers the skin of each deck, and shows that of the first', () => {
  const skins = (deck: number, skin: string) => read(2950, { heroId: 120801, deck, skin, openedSkins: ['1'] })
  skins(1, '1')
  skins(2, '0')
  expect(getHeroSkinIndex(120801)).toBe(1)
  skins(1, '0')
  expect(Data.skinUsedList[120801]).toEqual([1, 2].map(group => ({ group, skinIndex: '0' })))
})

// The old item must be gone, not merged with the new list. On the way itemId becomes id.
it('puts a new list in the place of the bag', () => {
  Data.bag = { 100301: { id: 100301, num: 4 } }
  read(2050, { items: [{ itemId: 100401, num: 2 }] })
  expect(Data.bag).toEqual({ 100401: { id: 100401, num: 2 } })
})

it('ranks the challenges by level, opens the finished ones and keeps their counts', () => {
  const task = (taskId: number, state: number, progress: number) => ({ taskId, state, progress, max: 10, refreshed: 0 })
  // The tasks arrive out of order. Task 201 has 12 of 10 with state 0, so it must come out as
  // finished, state 1, with its progress cut to 10.
  const ladder = { tasks: [task(301, 0, 3), task(101, 2, 10), task(201, 0, 12)] }
  read(2500, ladder)
  expect(sent).toEqual(['2520 1', '2520 2', '2520 3'])
  read(2520, { code: 1, level: 2, count: 128 })
  // The same list comes a second time and rebuilds the tasks, but the 128 players told for level 2
  // in between must survive.
  read(2500, ladder)
  expect(Data.task.task_data).toMatchObject([
    { tid: 101, task_state: 2 },
    { tid: 201, task_state: 1, task_progress: 10, comPlayer: 128 },
    { tid: 301, task_state: 0 },
  ])
})

// A pair "id|number" may stand in either field and then gives the whole reward: "1|50" wins over
// an amount of 100. Without a pair the plain amount counts for item 1.
it.each([
  ['100', '1|50', { gid: 1, number: 50 }],
  ['7|30', '5', { gid: 7, number: 30 }],
  ['500', '0', { gid: 1, number: 500 }],
])('a login reward of "%s" and "%s" is %j', (amount, itemId, reward) => {
  read(2382, { rewards: [{ rewardId: 3, amount, itemId, state: 1 }] })
  expect(Data.loginReward).toEqual([{ rid: 3, state: 1, ...reward }])
})

it('counts videos no further than needed, and takes the pause between two from the clock', () => {
  // Of 12 videos watched only the 10 needed count. The pause of 300 000 ms is kept as 300 seconds,
  // and an end 5000 ms ahead of the clock leaves 5 seconds to wait.
  const info = { watched: 12, needed: 10, reward: '3|50', videosLeft: 1, cooldownMs: 300_000, claimsLeft: 1 }
  read(6102, { ...info, cooldownEnd: clock.wall + 5000 })
  expect(Data.adv).toMatchObject({ curVideoTime: 10, videoCdTime: 300, nextCdTime: 5 })
})

// The second message replaces the name and raises the stars from 40 to 55, but says nothing of the
// deck, so openGroup from the first must remain. The answer with code 0 names no player and
// changes nothing.
it('keeps what is known of another player, and adds to it', () => {
  const [uid, board, publicDeck] = [100207, 3, 1]
  read(2028, { code: 1, kind: board, uid, nickName: 'old', headUrl: '110201', sex: 1, value: 40, publicDeck })
  read(2013, { code: 1, uid, nickName: 'new', headUrl: '120201', sex: 1, stars: 55, bestLevel: 12 })
  read(2013, { code: 0 })
  expect(Data.userArr[uid]).toMatchObject({ nickName: 'new', star_number: 55, pvpBestLevel: 12, openGroup: 1 })
})
