/*
 * Hands encoded replies straight to the readers, without a socket, and checks what the client does
 * with them. `read` clears the log `done`, runs the reader of one message and returns the log,
 * which the recorders behind the screens, the server and the events have filled by then.
 * `beforeEach` renews the engine, the store and the recorders, while the readers are registered
 * once for all tests. Later groups replay longer stories, such as a change of player, by calling
 * `read` several times on the same store.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import words from '../../assets/i18n/cn.json'
import type { Replies } from '../../practice/messages'
import { replies } from '../../practice/wire/catalogue'
import { readTables } from '../../tools/tables'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { ShowTimeUtils } from '../data/records/ShowTimeUtils'
import { clock } from '../engine'
import { startHeadless } from '../engine/headless'
import { AppConfig, config } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { type GameServer, game } from '../framework/game'
import { ofAccount } from '../net/forgetPlayer'
import { Net } from '../net/Net'
import { SocketEvent } from '../net/SocketEvent'
import { SocketEventStateUtils } from '../net/SocketEventStateUtils'
import { Vesk_read } from '../net/Vesk_read'
import { AppInterface } from '../platform/AppInterface'
import { AppModules } from '../platform/AppModules'
import { crOutSideConfig } from '../rules/cards'
import { openRooms } from './rooms'
import { createStore } from './store'

/** What a message led to, in order: operations of the screens, events, requests. */
let done: string[]

/**
 * Makes one text of a name and its arguments, such as `send 2846 2`. Functions are left out. An
 * empty string still adds its space, which is why some expected entries, like `<TEST_GAME_VERSION>
 * `, end with one.
 */
const note = (name: string, ...args: unknown[]) =>
  done.push([name, ...args.filter(arg => typeof arg !== 'function')].join(' '))

/**
 * Whatever property is asked for, the answer is a function that notes its call and returns
 * nothing. Code that needs a result from a screen or from the server therefore gets `undefined`
 * here.
 */
const recorder = (prefix = '') => ({
  get:
    (_: object, name: string) =>
    (...args: unknown[]) => {
      note(prefix + name, ...args)
      // The callbacks do not appear in the log, so they are kept here, in the order of the
      // arguments, for a test to press the buttons of the dialog.
      if (name === 'socketTips') buttons = args.filter(arg => typeof arg === 'function') as (() => void)[]
    },
})

/** Actions of the dialog that was opened last. */
let buttons: (() => void)[]

const OWN = 5001
const ENEMY = 5002
/**
 * Room mode of the player. A reply for another mode can be meant for a room that was left: 4009
 * with mode 5 leads to nothing below.
 */
const MODE = 7

await openRooms()
/**
 * Shared by all tests, because a second `Vesk_read` on the same net throws at an id that is
 * already taken.
 */
const net = new Net()
net.registeReadList(Vesk_read)

/**
 * The returned array is the log itself, not a copy: whatever is noted before the next call still
 * lands in it. An id without a reader gives an empty list, just like a reader that does nothing.
 */
const read = <Id extends keyof Replies>(id: Id, fields: Replies[Id]) => {
  done = []
  net.readList.get(id)?.(replies.encode(id, fields))
  return done
}

beforeEach(() => {
  startHeadless()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  // What `Control` does not own itself is looked up in its prototype, so this catches the
  // operations of the screens without a list of their names.
  Object.setPrototypeOf(Control, new Proxy({}, recorder()))
  game.server = new Proxy({}, recorder()) as GameServer
  eventUtils.clear()
  // The set drops event names that occur in more than one of the three objects, since a second
  // listener would note the same event twice. Values that are not strings are no event names and
  // are passed over.
  for (const type of new Set(Object.values({ ...EventName, ...SocketEvent, ...SocketEventStateUtils }))) {
    if (typeof type === 'string') eventUtils.on(type, note, (...args) => note(`<${type}>`, ...args))
  }
  // The two ids differ from each other and from 1, which the cases use for a stranger. So 4118
  // leads to an event for the own id and to nothing for the enemy's.
  Data.user.uid = OWN
  Data.enemy.uid = ENEMY
  Data.room.model = MODE
  config.platform = 'app'
  // At this stage a reply 88 is ignored, so the tests about being sent off first move on to
  // `signedIn`.
  Data.login.reach('login')
})

/**
 * Makes one tuple type for each id and joins them, so that the fields of a row must fit the
 * message of its own id. A single tuple of unions would also accept 1010 with the fields of 4009.
 */
type Case<Id extends keyof Replies = keyof Replies> = { [I in Id]: [id: I, fields: Replies[I], done: string[]] }[Id]

describe('readers', () => {
  it('exist once for each message, and only for messages that the server knows', () => {
    // The error proves that the ids are taken. The loop then looks for the opposite mistake, a
    // reader for an id that the server's catalogue does not have.
    expect(() => new Vesk_read(net)).toThrow(/^read msg \d+ 已存在$/)
    for (const id of net.readList.keys()) expect(replies.ids).toContain(id)
  })

  it.each<Case>([
    // sign-in
    [1010, { code: 1 }, ['sTips 发送成功']],
    [1010, { code: -2 }, []],
    [1011, { code: 1 }, ['removeWait', 'wait', 'removeAppPhoneLogin', '<SOCKET_CONNECT_LOGIN>']],
    [1011, { code: -2 }, ['removeWait', 'sTips 验证码超时']],
    [1012, { code: 1 }, ['removeWait', 'wait', '<SAVE_USER_IDCODE_AGE>']],
    [1012, { code: -1 }, ['removeWait', 'removeAppIdentity', 'showAppLogin']],
    [1012, { code: -2 }, ['removeWait', 'sTips 已实名', 'wait', '<SAVE_USER_IDCODE_AGE>']],
    [1020, { code: 1 }, ['removeWait']],
    [1020, { code: -6 }, ['removeWait', 'backToLogin', 'showAppIndulgePrompt']],
    [1020, { code: -7 }, ['removeWait', 'backToLogin', 'removeAppLogin', 'showAppLogout']],
    [1020, { code: -8 }, ['removeWait', 'backToLogin', 'showAppLogin']],
    [1020, { code: -11 }, ['removeWait', 'backToLogin', 'showAppLogin', 'sTips code已过期', 'signOut']],
    [1021, { code: 1 }, ['removeWait', 'removeAppBind', '<update_player_info>', 'sTips 绑定成功']],
    [1021, { code: -8 }, ['removeWait', '<update_player_info>', 'sTips 验证码错误']],
    [1022, { code: -1 }, ['sTips 登录认证失败', 'removeWait']],
    [1022, { code: 1, openId: 'a' }, ['<auth_login>']],
    [1023, { code: 0 }, ['removeWait', 'sTips 用户不存在']],
    [1023, { code: 1 }, ['<auth_login>']],
    [1030, { code: 1 }, ['removeWait', 'showAppLogout']],
    [1031, { code: 1 }, ['removeWait', 'sTips 撤销成功', 'removeAppLogout']],
    // system
    [
      1041,
      { versions: '', gamePort: 0, entryBan: 1, banText: '' },
      ['<no_socket>', 'removeWait', 'showAppVersitonUpdate'],
    ],
    [1041, { versions: '', gamePort: 8, entryBan: 0, banText: '' }, ['<TEST_GAME_VERSION> ']],
    [1041, { versions: '[', gamePort: 8, entryBan: 0, banText: '' }, ['<socketFail>']],
    [2410, { notice: '' }, ['removeWait', 'showNoticePanel']],
    // fight, match and bounty
    [4009, { mode: MODE, cards: 3 }, ['<update_enemy_handcard_number> 3']],
    [4009, { mode: 5, cards: 3 }, []],
    [4012, { code: 1 }, []],
    [4012, { code: 2 }, ['send 2065', 'showMain']],
    [4016, { code: 1 }, ['removeWait', '<DOUBLED_RESULT_CUP_REWARD>']],
    [4109, { mode: MODE, uid: OWN, cardId: 71 }, [`<player_delete_card> ${OWN} 71`]],
    [4118, { mode: MODE, uid: OWN }, ['<wask_hand_card>']],
    [4118, { mode: MODE, uid: ENEMY }, []],
    [4322, { mode: MODE, cards: 0 }, []],
    [4323, { mode: MODE, cards: 2 }, ['<FIGHT_TAKE_TO_THROW_ANI>']],
    [4324, { mode: MODE }, ['sTips 弃牌堆无卡牌']],
    [7407, { uid: OWN, heroId: 120101 }, [`send 7402 ${OWN} ${MODE} 120101`]],
    [7002, { uid: 1, blocked: 1 }, ['<chat_auth>']],
    [3003, {}, ['removeWait', 'showMatchPanel']],
    [3587, { code: 1 }, ['removeWait', 'wait', 'send 3500']],
    // adventure
    [20020, { code: -1 }, ['removeWait']],
    [20041, { code: 1 }, ['send 20011']],
    [20041, { code: -1 }, []],
    [20053, { code: 1 }, ['<ADVENTURE_ROOKIE_STOP_USE>']],
    [20060, { code: 1 }, ['removeWait', 'removeAdventureUplv']],
    // decks and bag
    [2064, { code: -1 }, ['removeWait', 'sTips 操作失败']],
    [2838, { code: 1, deckIndex: 2 }, ['send 2846 2']],
    [2840, { code: -1 }, []],
    [2041, { code: -1 }, ['removeWait']],
    // lobby
    [2012, { code: -1 }, ['removeWait', 'sTips 领取失败', '<get_task_reward> -1']],
    [2540, { code: -3 }, ['removeWait']],
    [6604, { code: 1 }, ['removeWait', 'send 6605', '<story_chapter_video_clue>']],
    [2074, { code: 1 }, ['removeWait', 'send 2070', 'send 2077']],
    [2087, { code: -1 }, ['removeWait', 'sTips 刷新次数不足']],
    [5009, { kind: 3 }, ['<update_origin>']],
    [6305, { code: 1, slot: 2 }, ['removeWait', 'hideWinBoxPanel', 'send 6301']],
    [6305, { code: -1 }, ['removeWait']],
    [2091, { code: 2, heroId: 120101 }, ['showNewHeroPanel 120101']],
    [2091, { code: 0 }, []],
  ])('%i %j', (id, fields, expected) => {
    // Some rows hold input that cannot be parsed, such as the versions text `[` of 1041. The
    // console is kept quiet, since the steps noted are what counts.
    vi.spyOn(console, 'error').mockImplementation(() => {})
    // The whole list is compared, so a step that is missing, added or out of order fails the case.
    expect(read(id, fields as never)).toEqual(expected)
  })

  // These replies are judged by the value they leave behind, which `kept` fetches after the reader
  // has run. Some values are converted on the way: 15,500 ms become 15.5 and the text `120`
  // becomes the number 120. Replies about the uid 1, who is not the enemy, leave `openGroup` at 0.
  it.each<[id: keyof Replies, fields: object, kept: () => unknown, value: unknown]>([
    [4024, { mode: MODE, operationMs: 15_500, chooseCards: 1 }, () => Data.room.operationTime, 15.5],
    [4305, { mode: MODE, room: { roundNumber: 3 } }, () => Data.buffData.obj, { roundNumber: 3 }],
    [2837, { uid: ENEMY, isPublic: 1 }, () => Data.enemy.openGroup, 1],
    [2837, { uid: 1, isPublic: 1 }, () => Data.enemy.openGroup, 0],
    [7001, { uid: ENEMY, blocked: 1 }, () => Data.enemy.chatRefused, 1],
    [3581, { percent: 93 }, () => Data.bountyRoom.overstep, 93],
    [2846, { deckIndex: 3, state: 1, popularity: 9 }, () => Data.heroGroupState.getInfo(3)?.hot, 9],
    [2740, { unread: 1 }, () => Data.email.newEmail, 1],
    [10001, { gold: '120', dust: 3, medals: '', tickets: 7, glory: 1 }, () => Data.user.gold, 120],
  ])('%i %j is kept in the store', (id, fields, kept, value) => {
    read(id, fields as never)
    expect(kept()).toEqual(value)
  })

  it('shows the notice of the day in the lobby only', () => {
    // The notice was asked for, but the player has moved on to another screen. The reply then
    // shows nothing and turns the mark into `missed`. That mark is what lets the second reply
    // below through in the same scene, so the order of the two matters.
    Object.assign(Data.temporary, { scene: 'hero', notice: 'asked' })
    expect([read(2410, { notice: '' }), Data.temporary.notice]).toEqual([[], 'missed'])
    // a notice that nobody has asked for is shown anywhere
    expect(read(2410, { notice: '' })).toContain('showNoticePanel')
  })

  // After 1 and 2, the reply with 2, 3, 3 drops the 1 and keeps the doubled 3 once. The empty
  // reply at the end leaves the list as it was.
  it('forgets cards that the player has no more', () => {
    read(2822, { cards: [1, 2] })
    read(2822, { cards: [2, 3, 3] })
    read(2822, { cards: [] })
    expect(Data.illUsedArr).toEqual([2, 3])
  })
})

describe('signing in', () => {
  it.each([
    [1, 8, 'g'],
    [-5, 3, 'visitor'],
  ])('takes the identity that the account is bound to when the server answers %i', (code, type, openid) => {
    // A visitor of type 3 asks to be bound to another account. Reply 1024 names the open id `g`
    // but only leads to the request 1021; the identity stays the visitor's until that request is
    // answered.
    Object.assign(Data.login, { type: 3, openid: 'visitor' })
    AppModules.authticationPass = 'bind'
    expect(read(1024, { code: 1, openId: 'g' })).toEqual(['send 1021 8 g  '])
    // Changed while the answer is still due. Even so, code 1 must bring type 8 and `g`, and code
    // -5 must leave type 3 and `visitor`.
    AppModules.authticationPass = 'login'
    expect(Data.login).toMatchObject({ type: 3, openid: 'visitor' })
    read(1021, { code })
    expect(Data.login).toMatchObject({ type, openid })
  })

  it('checks the age of the open id that the reply names', () => {
    // The expectation runs inside the call, so it fails if the age check starts before the open id
    // is stored. Looking at the store afterwards could not show that order.
    const check = vi
      .spyOn(AppInterface, 'antiAddiction')
      .mockImplementation(() => expect(Data.login.openid).toBe('real'))
    read(1020, { code: -5, openId: 'real' })
    expect(check).toHaveBeenCalledOnce()
  })
})

describe('being sent off', () => {
  // The last column holds the screens that are opened between the clearing of the connection and
  // the dialog. It is empty where the dialog alone is shown.
  it.each([
    [88, {}, '该账号已在其它设备登录，点击确定重新登录！', []],
    [89, {}, '此账号已被封', ['showLogin']],
    [90, { text: '维护' }, '维护', ['showLogin']],
    [1041, { versions: '', gamePort: 8, entryBan: 1, banText: '停服' }, '停服', []],
  ] as const)('%i closes the connection and offers another try', (id, fields, reason, before) => {
    Data.login.reach('signedIn')
    expect(read(id, fields as never)).toEqual([
      'clear',
      '<SOCKET_FAIL_TO_CLEAR_SOMETHING>',
      ...before,
      'removeWait',
      `socketTips ${reason} 确定 取消`,
    ])
    expect(Data.login.loginIng).toBe(false)
    // The callbacks come in the order of the button texts, 确定 before 取消.
    const [retry, leave] = buttons
    // Drops the steps of the closing. Both buttons are then pressed in turn, so the list below
    // holds the steps of the two together.
    done = []
    retry()
    leave()
    expect(done).toEqual(['wait', '<SOCKET_FAIL_TO_RECONNECT>', '<SOCKET_TO_CONNECT>'])
    expect(Data.user.uid).toBe(0)
  })
})

it('nobody who stands at the login screen is signed in elsewhere', () => {
  expect(read(88, {})).toEqual([])
})

describe('the server constants', () => {
  const constants = {
    allow_freeAd_open: '1',
    universalCoupon_randomCard_cost: '7|150',
    universalCoupon_randomBless_cost: 7,
    fight_position_xy: { down: { 1: { x: 1, y: 1 }, 0: { x: 0, y: 0 } }, up: {} },
    cardRoom_curAddCardNum_max: 10,
    newPlayerLimitTimeReward_count: 4,
  }

  it('set what they name and leave the rest', () => {
    // Of `7|150` the part behind the bar becomes the card cost, 150, while the plain 7 gives a
    // bless cost of 100. Positions are found by their key, so `selfPosArr[0]` is the one under 0,
    // although 1 is written first. `make_cost` and `refreshTime` are not named in the reply and
    // show 0 and 1.
    read(1050, { constants })
    expect(AppConfig.madAbility).toBe(true)
    expect([Data.us.buy_card_cost, Data.us.buy_bless_cost]).toEqual([150, 100])
    expect(Data.room.selfPosArr[0]).toEqual({ x: 0, y: 0 })
    expect([Data.runeData.make_cost, Data.room.refreshTime, Data.limitTimeData.allTime]).toEqual([0, 1, 4])
    expect(crOutSideConfig.cardRoom_curAddCardNum_max).toBe(10)
    // An empty text takes away the constants themselves, but not what was already copied from
    // them: the card cost stays at 150.
    read(1050, { constants: '' })
    expect(JsonUtils.getValue('cardRoom_curAddCardNum_max')).toBeUndefined()
    expect(Data.us.buy_card_cost).toBe(150)
  })
})

describe('a broadcast', () => {
  // With a `repeatCount` of 2, one broadcast puts two equal entries into the list.
  const broadcast = { text: '简', repeatCount: 2, eventId: 9, eventType: 1, tableId: 12, textTraditional: '繁' }

  it('fills in the names of players as they are, also with special characters', () => {
    Data.horn.news[12] = { title: '头条', content: 'XX胜XX' } as never
    // Both names are chosen to trip a simple replacement. The first equals the placeholder `XX`,
    // so a second search from the start would hit it again instead of the next gap. The second,
    // `$&`, means "the matched text" to `String.replace` and would come out as `XX`. The right
    // result is `XX胜$&`.
    expect(read(2080, { ...broadcast, replacements: ['XX', '$&'] })).toEqual(['<game_news>'])
    const entry = { eId: 9, ebId: 12, notice: '【头条】XX胜$&' }
    expect(Data.horn.list).toEqual([entry, entry])
    // With this setting the event is still sent, but the list keeps its two entries.
    Data.horn.localSet = 1
    expect(read(2080, { ...broadcast, replacements: [] })).toEqual(['<game_news>'])
    expect(Data.horn.list).toHaveLength(2)
  })

  it('speaks the language of the player', () => {
    LanguageUtils.language = LanguageUtils.TRADITIONALCHINESE
    expect(read(2080, { ...broadcast, eventType: 4, tableId: 0 })).toEqual(['<game_horn>'])
    expect(Data.hornArr).toEqual(['繁', '繁'])
  })
})

describe('the user record', () => {
  // A complete record that the tests vary by single fields. Gold arrives as the text `1200` and is
  // kept as a number.
  const record: Replies[1001] = {
    uid: OWN,
    openId: 'open',
    platform: 3,
    nickname: '张三',
    headUrl: '5',
    sex: 1,
    gold: '1200',
    dust: 30,
    formerStars: 1,
    bagSlots: 30,
    activeDeck: 2,
    tutorialStep: 999,
    invitingPlayer: 0,
    openGold: 500,
    winStreak: 4,
    fightCount: 17,
    medals: 8,
    tickets: 9,
    equipTutorialStep: 3,
    tutorialRoute: 1,
    createdAtMs: clock.wall,
    loginRewardSplitMs: 1,
    glory: 6,
    age: 18,
  }
  // Keeps the requests alone and cuts off the word in front, so `send 2520 1` becomes `2520 1`.
  const sends = () => done.filter(entry => entry.startsWith('send')).map(entry => entry.slice('send '.length))

  it('is followed by the queries of the lobby, in their order', () => {
    JsonUtils.config = { fight_alwaysWinHowCountHaveSign: 3 }
    // The two levels lead to the last two requests, `2520 1` and `2520 2`, which are the 2 in the
    // sum below.
    Data.task.task_data = [{ lv: 1 }, { lv: 2 }] as never
    read(1001, { ...record, age: 0 })
    expect(sends().slice(0, 6)).toEqual(['7801 cn', '998', '1023 0   0', '2351', '2400 ', '2345'])
    expect(sends().slice(-4)).toEqual(['8001', '8002', '2520 1', '2520 2'])
    expect(sends()).toHaveLength(5 + 44 + 2)
    expect(Data.user).toMatchObject({ nickName: '张三', gold: 1200, medal: 8, glory: 6, keepMinNumber: 3, age: 0 })
    expect(Data.guide).toMatchObject({ route: Data.guide.PVP, step: 999, equipStep: 3 })
  })

  it('keeps the end of the tutorial if the line was lost before it was saved, but no step before that', () => {
    read(1001, { ...record, tutorialStep: 2 })
    // The client is ahead at step 5 while the server still says 2. The server wins, since 5 is not
    // the end of the tutorial.
    Data.guide.step = 5
    read(1001, { ...record, tutorialStep: 2 })
    expect(Data.guide.step).toBe(2)
    const { endStep } = Data.guide
    // Now the client has reached the end and the server is one step behind. The end is kept, and
    // request 2090 tells the server so.
    Data.guide.step = endStep
    read(1001, { ...record, tutorialStep: endStep - 1 })
    expect([Data.guide.step, sends()]).toEqual([endStep, expect.arrayContaining([`2090 ${endStep}`])])
  })

  it.each([
    [-2, ['removeWait', 'backToLogin', 'tips openid不能为null']],
    [0, ['removeWait', 'backToLogin']],
  ])('with the uid %i is not taken', (uid, expected) => {
    expect(read(1001, { uid })).toEqual(expected)
  })

  it.each<[string, { fightEnd?: boolean; scene?: string; isGuide?: boolean; step?: string }, string | undefined]>([
    ['at the first login', {}, '2400 '],
    ['when a line has dropped in a fight', { scene: 'fight' }, '2400 '],
    ['in a tutorial match', { step: 'rankFight' }, '2400 '],
    ['in a tutorial fight of the adventure', { step: 'fight' }, '2400 6'],
    ['after a fight, from the login screen', { fightEnd: true, scene: 'login' }, '2400 '],
    ['while the next match is loading', { fightEnd: true, scene: 'match' }, '2400 '],
    ['after a fight of a bounty run', { fightEnd: true, scene: 'bounty' }, '2400 '],
    ['after a run, on the map', { fightEnd: true, scene: 'adventure_map' }, '2400 '],
    ['after a fight, in the lobby', { fightEnd: true, scene: 'main' }, undefined],
    ['after a tutorial fight, from the login screen', { fightEnd: true, isGuide: true, scene: 'login' }, '2400 '],
    ['after a tutorial fight', { fightEnd: true, isGuide: true, scene: 'fight' }, undefined],
  ])('asks for a running match %s', (_, { fightEnd = false, scene = '', isGuide = false, step }, request) => {
    // Each row sets the state that a fight or a lost line has left behind before the user record
    // arrives.
    Object.assign(Data.temporary, { fightEnd, scene })
    Data.user.isGuide = isGuide
    // The row itself says which tutorial step is running, so the tutorial need not be played up to
    // it.
    vi.spyOn(Data.guide, 'includes').mockImplementation(name => name === step)
    read(1001, record)
    // Without such a request `find` gives `undefined`, which is what the rows for the lobby and
    // the finished tutorial fight expect.
    expect(sends().find(entry => entry.startsWith('2400'))).toBe(request)
    // Of all rows, just the one with the dropped line is in a fight that has not ended, so it
    // alone counts as a reconnection.
    expect(Data.temporary.reConnect).toBe(scene === 'fight' && !fightEnd)
  })

  it('of another player brings up a rank that the first player was shown already', () => {
    JsonUtils.dataSource = readTables()
    read(1001, record)
    // Rank 2 is marked as shown, so 350 brings up nothing for this player. The record of another
    // uid must lift the mark, and 350 then gives 2 again.
    ShowTimeUtils.saveLevelById(2)
    expect(ShowTimeUtils.fitLevel(350)).toBeUndefined()
    read(1001, { ...record, uid: OWN + 1 })
    expect(ShowTimeUtils.fitLevel(350)).toBe(2)
  })

  it('of another player finds nothing of the first player in the store', () => {
    JsonUtils.dataSource = readTables()
    JsonUtils.config = { universalCoupon_randomCard_cost: '7|150' }
    // A snapshot as text, because the objects of the store are changed in place and a kept
    // reference would change with them.
    const store = () => JSON.stringify([Data.temporary.copyGroup, ofAccount()])
    const other = { ...record, uid: OWN + 1 }
    read(1001, record)
    read(1001, other)
    // Taken after a change from one player to the other, the same path as at the end, so that both
    // snapshots can be compared.
    const fresh = store()

    // The first player comes back and fills many parts of the store: numbers, lists, flags and a
    // reward state.
    read(1001, record)
    Object.assign(Data.user, { pvpBestLevel: 30, silverStar: 9 })
    Data.skinUsedList[120101] = [{ group: 0, skinIndex: '1' }]
    Data.temporary.copyGroup = [{ id: 120101, position: 1 }]
    Data.story.unlockChapter(1, 2)
    Data.gloryRoad.gloryRoadRewardList[0].state = -1
    for (const hero of Data.heroUtils.heroActual) hero.have = true
    const filled = store()
    read(1001, record)
    // Signing in again as the same player, as after a lost line, must not wipe anything.
    expect(store()).toBe(filled)
    // dust in a pack that the first player has left open
    Data.temporary.openBoxData = [{ id: 2, num: 500 }]
    read(1001, other)
    // Neither the filled parts nor the 500 dust of the open pack may have reached the second
    // player.
    expect(store()).toBe(fresh)
  })
})
