/*
 * Tests how the client finds, loses and renews its connection, and how the login screens behave
 * meanwhile, by playing the server's part in a headless engine. Line takes the place of WebSocket:
 * it records what the client sends, and the tests speak the replies through it. Before each test
 * the version check is started, so the first line leads to the version service; enterGame() lets
 * the client on to the game server, and play() signs a player in as well. Time moves only as the
 * tests tell it to, and the number of lines made shows whether the client has reconnected.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { Replies } from '../../practice/messages'
import { replies } from '../../practice/wire/catalogue'
import { FrameReader, frameBytes } from '../../practice/wire/frames'
import type { AppLogout } from '../account/deletion/AppLogout'
import type { AppPhoneLogin } from '../account/login/AppPhoneLogin'
import type { Login } from '../account/start/Login'
import { EventName } from '../framework/EventName'
import '../control'
import { Control } from '../control/Control'
import { whileWaiting } from '../control/opening'
import { Data } from '../data/Data'
import { FRIEND_MODEL } from '../data/roomModes'
import type { DisplayNode } from '../engine'
import type { Hand } from '../engine/headless'
import { config } from '../framework/config'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { SocketEventStateUtils } from '../net'
import { SocketEvent } from '../net/SocketEvent'
import { openClient } from './fixture'
import { GameConnection } from './GameConnection'
import { publish } from './globals'
import { Main } from './Main'
import { openRooms } from './rooms'

// Held at the top level, so that no test is registered before the rooms have been opened.
await openRooms()

/**
 * Names and ids are paired by position, so a new id has to enter both lists at the same place. The
 * literal types are kept because say() derives the fields of a reply from its id.
 */
const [VERSION, LOGIN, CODE, PHONE_LOGIN, REAL_NAME, AGE, ROOM_CHECK, TASK_REWARD, ELSEWHERE, MAINTENANCE, HEARTBEAT] =
  [...[1041, 1020, 1010, 1011, 1012, 1023, 2400, 2510, 88, 90, 998]] as const

/** The server's end of a line. */
class Line {
  /**
   * The client sees this class as the global WebSocket, so a comparison with WebSocket.OPEN takes
   * its value from here.
   */
  static readonly OPEN = 1
  /**
   * In the order of their making, and emptied before each test. After enterGame() there are two,
   * the version line and the game line, so a third one means that the client has connected anew.
   */
  static all: Line[] = []
  /**
   * Moves on as soon as the client opens another line. A test that asks whether a line was kept
   * has to hold on to it in a variable first.
   */
  static get latest() {
    return Line.all[Line.all.length - 1]
  }

  /**
   * Stays open for good, even after onclose was called: the client learns of a loss from the
   * callback alone.
   */
  readonly readyState = Line.OPEN
  /** Keys and ids of the client's messages. */
  readonly heard: [key: number, id: number][] = []
  /** Whether heartbeats are answered. */
  isAlive = true
  onopen?: () => void
  onclose?: (() => void) | null
  /**
   * The client may set this to null to stop listening; what the server says after that is dropped
   * without an error.
   */
  onmessage?: ((event: { data: ArrayBuffer }) => void) | null
  readonly #frames = new FrameReader()
  /**
   * Counts the server's messages on this line. It is raised before use, so the first one has key
   * 1.
   */
  #key = 0

  constructor() {
    Line.all.push(this)
    // the client sets `onopen` only after this
    queueMicrotask(() => this.onopen?.())
  }

  /**
   * Messages with key 0 are left out of `heard`, but a heartbeat is answered whatever its key. The
   * answer arrives while the client is still inside its own call of send.
   */
  send(bytes: Uint8Array) {
    for (const { key, id } of this.#frames.push(Buffer.from(bytes))) {
      if (key) this.heard.push([key, id])
      if (id === HEARTBEAT && this.isAlive) this.say(HEARTBEAT, { time: 0 })
    }
  }

  say<Id extends keyof Replies>(id: Id, fields: Replies[Id]) {
    // The frame is copied into an array of its own, because a Node Buffer may be a window on a
    // larger shared one, and its `buffer` would then hold foreign bytes as well.
    const frame = frameBytes({ key: ++this.#key, id, payload: replies.encode(id, fields) })
    this.onmessage?.({ data: Uint8Array.from(frame).buffer })
  }

  /**
   * Does not call onclose. A test that wants the client to notice a loss calls that itself.
   */
  close() {}
}

let hand: Hand

/** The version service lets the client in: the second line leads to the game server. */
async function enterGame() {
  // The entry carries the client's own package version, so that the client finds itself in the
  // list and goes on to the game server.
  const versions = JSON.stringify([{ zong: config.PACKAGE_V, type: 0 }])
  Line.latest.say(VERSION, { versions, gamePort: 8, entryBan: 0, banText: '' })
  // The new line has queued its onopen before this, and microtasks run in order, so the line is
  // open when the caller continues.
  await null
}

/** Lets time pass, and opens the lines that the client has begun meanwhile. */
async function wait(ms: number) {
  // Lines begun during the run open only after it, since no microtask gets in between. A test that
  // needs a line to be opened and then to grow old therefore waits twice; wait(0) merely opens
  // what has begun.
  hand.run(ms)
  await null
}

beforeEach(async () => {
  // Has to come before the client makes its first connection, or that one would go to the real
  // WebSocket.
  vi.stubGlobal('WebSocket', Line)
  vi.spyOn(console, 'warn').mockReturnValue()
  Line.all = []
  hand = openClient()
  SocketEventStateUtils.onEvent()
  // Made without the constructor, which would begin the whole start-up. Only the wiring of events
  // and callbacks in onEvent() is wanted.
  const main: Main = Object.create(Main.prototype)
  main.onEvent()
  // VersionCompare.init() copies this address to config.socketAddress. Without one, connect()
  // reports a failure and opens no line.
  config.socketVersionAddress = 'ws://version'
  config.socketReleaseAddress = 'ws://game'
  await GameConnection.testVersion()
  // Lets the first line open, whereupon the client sends its version query. Each test thus starts
  // with one line that has heard one message.
  await null
})

afterEach(() => {
  // Drops the line of this test, so that it does not reach into the next one.
  game.server.clear()
  vi.unstubAllGlobals()
})

/** What the page, the app shell and the adapters of mini-game hosts call by name. */
const NAMES = `
  winMiniInter appMiniInter winData SceneControl Main safeAreaHeight frameCore Sound GuideController SkillFactory
  FightAnalysis Text_Scroll VersionCompare SocketEventStateUtils sceneLayer loadUtils eventUtils coreUtils HeartBeat`

it('scripts around the client reach it by all its names', () => {
  publish()
  const names = NAMES.trim().split(/\s+/)
  // Compared with an empty list instead of counted, so that a failure prints the names that are
  // absent.
  expect(names.filter(name => (globalThis as Record<string, unknown>)[name] === undefined)).toEqual([])
})

it('every version query is the first message of its line, and one without an answer is made again', async () => {
  expect(Line.latest.heard).toEqual([[1, VERSION]])
  Line.latest.onclose?.()
  await wait(2100)
  expect([Line.all.length, Line.latest.heard]).toEqual([2, [[1, VERSION]]])
  // The second line is open but gets no reply. Its silence alone, without onclose, has to lead to
  // the third.
  await wait(20_000)
  expect([Line.all.length, Line.latest.heard[0]]).toEqual([3, [1, VERSION]])
})

it.each([
  ['that is silent', () => Object.assign(Line.latest, { isAlive: false })],
  ['that leaves the player without an answer', () => game.server.send(ROOM_CHECK, 0)],
])('a line %s is given up for a new one', async (_, fall) => {
  await play()
  // With heartbeats answered, half a minute of idleness costs nothing. This shows that the loss
  // below is due to `fall`.
  await wait(30_000)
  expect(Line.all).toHaveLength(2)
  fall()
  await wait(20_000)
  expect(Line.all).toHaveLength(3)
})

it('a phone that has slept first reads what the server has said meanwhile', async () => {
  await play()
  const line = Line.latest
  line.isAlive = false
  Control.wait()
  game.server.send(TASK_REWARD, 1, 0)
  await wait(1000)
  // The request is now more than a minute old, yet the line must survive: the replies spoken below
  // stand for what had been waiting to be read.
  hand.step(60_500)
  await wait(1500)
  line.isAlive = true
  line.say(HEARTBEAT, { time: 0 })
  line.say(HEARTBEAT, { time: 0 })
  line.say(TASK_REWARD, { state: -1 })
  await wait(20_000)
  expect(Line.latest).toBe(line)
  // The counterpart: after this sleep nothing is waiting to be read, so the line has to be
  // replaced within five seconds.
  line.isAlive = false
  hand.step(60_000)
  await wait(5000)
  expect(Line.latest).not.toBe(line)
})

it('what a phone asks on waking up has its whole time for an answer', async () => {
  await play()
  const line = Line.latest
  hand.pass(60_000)
  game.server.send(ROOM_CHECK, 0)
  // The minute before the request must not count. Measured from the request, the line still stands
  // after 14 seconds and is gone after 20.
  await wait(14_000)
  expect(Line.latest).toBe(line)
  await wait(6000)
  expect(Line.latest).not.toBe(line)
})

it('a phone whose clock is set forward reads anew how long everything takes, even in a single turn', async () => {
  await play()
  const line = Line.latest
  const time = hand.wall
  // Repeats the same server time on each call, so once the wall clock has jumped by 11 seconds,
  // the answers look that much too old.
  const tell = () => line.say(HEARTBEAT, { time })
  tell()
  hand.wall += 11_000
  // a single answer may only be late
  tell()
  await wait(2100)
  expect(Line.latest).toBe(line)
  // Four more late answers with no time between them. Together they are taken as a sign that the
  // clock was moved, and the line is made anew.
  for (const _ of '1234') tell()
  await wait(2100)
  expect(Line.latest).not.toBe(line)
})

it('an answer in time keeps the line', async () => {
  await enterGame()
  game.server.send(ROOM_CHECK, 0)
  await wait(14_000)
  Line.latest.say(ROOM_CHECK, { state: 0 })
  // Makes 34 seconds since the request, far beyond the time at which an unanswered one costs the
  // line.
  await wait(20_000)
  expect(Line.all).toHaveLength(2)
})

it('an age that is saved after the login ends no other wait', async () => {
  await play()
  Control.wait()
  Line.latest.say(AGE, { code: 1 })
  expect(isShown('FrameWait')).toBe(true)
})

it('files that come while the player is being signed in again let him touch nothing', async () => {
  await play()
  let loaded: (() => void) | undefined
  whileWaiting(
    done => {
      loaded = done
    },
    () => {},
  )
  await wait(100)
  Line.latest.onclose?.()
  await wait(1000)
  loaded?.()
  // The first value proves that the loading had really begun. Otherwise `loaded?.()` would do
  // nothing and the wait mark would prove nothing.
  expect([Boolean(loaded), isShown('FrameWait')]).toEqual([true, true])
})

it('somebody who fails on hearing of the last answer does not make the line deaf', async () => {
  await play()
  const fail = vi.fn(() => {
    throw new Error('a listener')
  })
  // The function serves as its own owner here, since `on` takes an owner before the handler.
  eventUtils.on(SocketEvent.ANSWERED, fail, fail)
  const error = vi.spyOn(console, 'error').mockReturnValue()
  // The second round is the real test: it is heard only if the error of the first has left the
  // line working.
  for (const _ of 'ab') {
    game.server.send(ROOM_CHECK, 0)
    Line.latest.say(ROOM_CHECK, { state: 0 })
  }
  expect([fail.mock.calls.length, error.mock.calls.length]).toEqual([2, 2])
  error.mockRestore()
})

/**
 * Used by tests further up, which is possible because their bodies run only after the whole module
 * has been evaluated.
 */
const isShown = (view: string) => Boolean(sceneLayer.shown(view))

/** Signs in a player who has been in the lobby before. */
async function play() {
  // Has to be set before the game line opens, because getUserInfoToLogin() then looks for an
  // identity and sends the login at once if there is one.
  Object.assign(Data.login, { type: Data.login.VISITOR_PLATFORM, openid: 'visitor', mainResComplete: true })
  await enterGame()
  Line.latest.say(LOGIN, { code: 1 })
  // From here on authCompleteIntoGame() takes a further login for a reconnect.
  Data.user.uid = 5
}

/** Presses a button of the question about the line. */
async function answer(button: 'btn_sure' | 'btn_cancel') {
  // Gives the panel time to appear before its button is looked up.
  await wait(500)
  hand.tap(sceneLayer.get('SocketTipsPanel')?.[button as never] as unknown as DisplayNode)
  await wait(100)
}

/**
 * Counts over all lines of the test, so a message sent again on a new line makes two.
 */
const heard = (id: number) => Line.all.flatMap(line => line.heard).filter(entry => entry[1] === id).length

/** Tells the client that its last attempt to connect has failed. */
async function loseForGood() {
  // Raises the final failure directly, without playing through the attempts before it.
  eventUtils.event(SocketEvent.FAIL)
  await wait(500)
}

describe('a request under the wait mark', () => {
  // The number is that of all lines at the end: 3 means that the game line was replaced, 2 that it
  // was kept.
  it.each([
    ['costs the line, since the player can only wait', () => {}, 3],
    ['is forgotten once the player can go on', () => Control.removeWait(), 2],
    [
      'is forgotten when the player waits for a store by now',
      () => {
        // The mark that returns a second later belongs to another wait, so the old request may not
        // be held against the line because of it.
        Control.removeWait()
        hand.run(1000)
        Control.wait()
      },
      2,
    ],
  ])('without an answer %s', async (_, goOn, lines) => {
    await play()
    Control.wait()
    game.server.send(TASK_REWARD, 1, 0)
    goOn()
    await wait(20_000)
    expect(Line.all).toHaveLength(lines)
  })
})

describe('a question about the line', () => {
  it('comes over any other question, and leads to a new line', async () => {
    await play()
    Control.tips('a question')
    await wait(500)
    Line.latest.say(ELSEWHERE, {})
    Control.wait()
    await answer('btn_sure')
    // The wait mark is back because the new line has not been answered yet.
    expect([Line.all.length, isShown('SocketTipsPanel'), isShown('FrameWait')]).toEqual([3, false, true])
  })

  it('outlives a change of scene, and no wait mark covers it', async () => {
    await play()
    await loseForGood()
    Control.showTower()
    Control.wait()
    game.server.send(TASK_REWARD, 1, 0)
    // Control.wait() was called while the question stood, and still shows no mark: it would keep
    // the player from answering.
    expect([isShown('TowerScene'), isShown('SocketTipsPanel'), isShown('FrameWait')]).toEqual([true, true, false])
    await answer('btn_sure')
    expect(Line.all).toHaveLength(3)
  })

  it('is asked again when a request finds no line', async () => {
    await play()
    await loseForGood()
    // Takes the question away without an answer, so that only the request below can bring it back.
    sceneLayer.remove('SocketTipsPanel')
    Control.wait()
    game.server.send(TASK_REWARD, 1, 0)
    await wait(500)
    expect([isShown('SocketTipsPanel'), isShown('FrameWait')]).toEqual([true, false])
  })
})

describe('the login screen', () => {
  it('forgets who has signed out, and hears nothing more for him', async () => {
    await play()
    Data.login.savelocal()
    // Taken before signing out, to show that a handler was there and that the null found
    // afterwards comes from signOut().
    const { onmessage } = Line.latest
    Control.wait()
    Control.signOut()
    // Reads the stored identity back. Had signOut() left the one saved above, the player would be
    // logged in again here.
    Data.login.initlocal()
    expect([isShown('Login'), isShown('FrameWait'), Data.login.logined]).toEqual([true, false, false])
    expect([typeof onmessage, Line.latest.onmessage]).toEqual(['function', null])
    await wait(20_000)
    expect(Line.all).toHaveLength(2)
  })

  it('lets only one identity sign in, and none that was asked for on an earlier visit', async () => {
    await play()
    Control.signOut()
    const { login } = Data
    // Bound to the present visit to the login screen. showLogin() below begins another, after
    // which calling it must change nothing.
    const late = login.whileHere(() => login.take({ type: login.TAP_PLATFORM, openid: 'late' }))
    expect([login.take({ type: login.GOOGLE_PLATFORM, openid: 'one' }), login.mobile]).toEqual([true, ''])
    eventUtils.event(EventName.AUTH_LOGIN)
    expect(login.take({ type: login.APPLE_PLATFORM, openid: 'two' })).toBe(false)
    Control.showLogin()
    late()
    expect(login.openid).toBe('one')
  })

  it('offers no way of signing in to a player who is being signed in when its files have come', async () => {
    await play()
    Control.showLogin()
    Control.showAppLogin()
    eventUtils.event(EventName.AUTH_LOGIN)
    await wait(500)
    expect([Data.login.step, isShown('AppLogin')]).toEqual(['connecting', false])
  })

  it('offers none either if he has asked for them while his line was being made anew', async () => {
    Object.assign(Data.login, { type: Data.login.VISITOR_PLATFORM, openid: 'visitor' })
    await enterGame()
    Line.latest.say(MAINTENANCE, { text: '' })
    await answer('btn_sure')
    // its picture, which is missing here, would give the button its size
    hand.tap(Object.assign((sceneLayer.get('Login') as Login).btn_app, { width: 9, height: 9 }))
    // The way back after the maintenance notice begins with the version check again, so the newest
    // line needs its reply first.
    await enterGame()
    Line.latest.say(LOGIN, { code: 1 })
    await wait(500)
    expect([Data.login.step, isShown('AppLogin')]).toEqual(['signedIn', false])
  })

  it('offers the ways of signing in to a player whose real name cannot be taken', async () => {
    await play()
    Line.latest.say(LOGIN, { code: -1 })
    Control.showAppIdentity()
    await wait(500)
    expect(isShown('AppIdentity')).toBe(true)
    Line.latest.say(REAL_NAME, { code: -1 })
    await wait(500)
    expect([isShown('AppIdentity'), isShown('AppLogin')]).toEqual([false, true])
  })

  it.each([
    ['is loading', () => Control.showMatchLoading(), 'MatchLoading'],
    ['has ended', () => Control.showFightResult(), 'FightCommonResult'],
  ])('goes with the login, before a match that %s for whoever signs in there', async (_, show, view) => {
    Object.assign(Data.room, { model: FRIEND_MODEL, fightResultData: { winner: 5 } })
    await enterGame()
    Control.showLogin()
    Control.showAppLogin()
    await wait(500)
    Line.latest.say(LOGIN, { code: 1 })
    expect([isShown('Loading'), isShown('AppLogin'), isShown('Login')]).toEqual([true, false, false])
    show()
    expect(isShown(view)).toBe(true)
  })

  it('takes back a player who has left the account to another device, and then makes lost lines anew', async () => {
    await play()
    Line.latest.say(ELSEWHERE, {})
    // the player was on the way into the adventure; from here all ways lead into the lobby
    Data.adventureUtils.queryIn = true
    await answer('btn_cancel')
    expect([isShown('Login'), heard(LOGIN), Data.adventureUtils.queryIn]).toEqual([true, 1, false])
    // Counted after the answer, so that an equal number later means that no line is made for
    // somebody who stays at the login screen.
    const { length } = Line.all
    Line.latest.onclose?.()
    await wait(2100)
    expect([Line.all.length, isShown('FrameWait')]).toEqual([length, false])
    eventUtils.event(EventName.AUTH_LOGIN)
    await wait(0)
    await enterGame()
    Line.latest.onclose?.()
    await wait(2100)
    // One login from play(), one from AUTH_LOGIN, and one that the client sends by itself after
    // the last loss.
    expect(heard(LOGIN)).toBe(3)
  })

  it('keeps the identity for withdrawing the deletion of the account, also after a lost line', async () => {
    await play()
    // The second round repeats the reply as a login on a new line would get it.
    for (const _ of 'ab') {
      Line.latest.say(LOGIN, { code: -7 })
      expect([isShown('AppLogout'), Data.login.openid]).toEqual([true, 'visitor'])
    }
    // the deletion was withdrawn, though the answer was lost: the next login leads into the lobby
    Control.showMain()
    await wait(500)
    expect([isShown('AppLogout'), Data.login.openid]).toEqual([false, 'visitor'])
  })

  it('keeps the identity of a player who is signed in again while he closes the notice of the deletion', async () => {
    await play()
    Line.latest.say(LOGIN, { code: -7 })
    await wait(500)
    // the host of a mini-game may name him twice
    eventUtils.event(EventName.AUTH_LOGIN)
    // The tap falls between the repeated login and its reply, so closing the notice may not
    // discard the identity in use.
    hand.tap((sceneLayer.get('AppLogout') as AppLogout).btn_close)
    Line.latest.say(LOGIN, { code: 1 })
    expect([Data.login.step, Data.login.openid]).toEqual(['signedIn', 'visitor'])
  })

  it('keeps what is open without a line, makes one for what the player asks, and signs him in once', async () => {
    await play()
    Data.login.init()
    Control.showLogin()
    Control.showAppPhoneLogin()
    await wait(500)
    const panel = sceneLayer.get<AppPhoneLogin>('AppPhoneLogin') as AppPhoneLogin
    Object.assign(panel.txt_phone, { text: '13800138000' })
    Object.assign(panel.txt_code, { text: '1' })
    // The first code is refused and the second accepted, each on a line made for that tap. Within
    // the loop `answer` is the reply code and hides the function of that name.
    for (const answer of [-1, 1]) {
      Line.latest.onclose?.()
      await wait(2100)
      expect([isShown('AppPhoneLogin'), isShown('FrameWait')]).toEqual([true, false])
      hand.tap(panel.btn_login)
      await wait(0)
      await enterGame()
      Line.latest.say(PHONE_LOGIN, { code: answer })
    }
    eventUtils.event(EventName.AUTH_LOGIN)
    // the button was tapped twice, but the code is good for one login
    Line.latest.say(PHONE_LOGIN, { code: -1 })
    await wait(500)
    // Two phone logins, one for each round; two logins, that of play() and a single one after the
    // accepted code, although AUTH_LOGIN was raised as well.
    expect([heard(PHONE_LOGIN), heard(LOGIN), Data.login.mobile]).toEqual([2, 2, '13800138000'])
    expect(isShown('ShortTips')).toBe(false)
  })

  it('sends a sign-in again whose line has died, and says so when the next one dies, too', async () => {
    await enterGame()
    Control.showLogin()
    game.server.send(CODE, '13800138000')
    game.server.send(PHONE_LOGIN, '13800138000', '1')
    Line.latest.onclose?.()
    await wait(2500)
    // a second code would make the first one worthless
    expect([heard(PHONE_LOGIN), heard(CODE), isShown('ShortTips')]).toEqual([2, 1, false])
    // one that was answered does not keep the next one from being sent again
    Line.latest.say(PHONE_LOGIN, { code: -1 })
    game.server.send(PHONE_LOGIN, '13800138000', '2')
    Line.latest.onclose?.()
    await wait(2500)
    // Two more than before, the new login and its repetition. The next loss hits the repetition,
    // which is not sent a third time; the player gets a message instead.
    expect(heard(PHONE_LOGIN)).toBe(4)
    Line.latest.onclose?.()
    await wait(500)
    expect([isShown('FrameWait'), isShown('ShortTips')]).toEqual([false, true])
  })

  it('waits for the line on which a code is asked for, not for the code, and says when that is lost', async () => {
    await play()
    Control.showLogin()
    game.server.send(CODE, '13800138000')
    await wait(0)
    Line.latest.onclose?.()
    expect(isShown('FrameWait')).toBe(true)
    await wait(2100)
    await enterGame()
    // The mark is gone although no reply to the code request was given: the wait was for the line
    // alone.
    expect([heard(CODE), isShown('FrameWait')]).toEqual([1, false])
    Line.latest.onclose?.()
    await wait(500)
    expect(isShown('ShortTips')).toBe(true)
  })

  it('comes when the server refuses the age of a player whom it was to let in at once', async () => {
    await enterGame()
    Control.showLoading()
    // Puts the login at the step where a host names the player, without a host taking part.
    Data.login.reach('identity')
    game.server.send(AGE, 1, 'host', '', 18)
    Line.latest.say(AGE, { code: 0 })
    expect([isShown('Login'), Data.login.step]).toEqual([true, 'login'])
  })
})

it('a reconnect that was still to come does not cut a newer line', async () => {
  await play()
  Line.latest.onclose?.()
  await wait(1000)
  // Connects by hand one second after the loss, while the client's own attempt is still pending.
  // Version line, game line and this one make three; a fourth would come from the pending attempt.
  GameConnection.connectSocket()
  await wait(5000)
  expect(Line.all).toHaveLength(3)
})

it('a player whose version is no longer served is told so once, and no new line is made', async () => {
  Line.latest.say(VERSION, { versions: '', gamePort: 0, entryBan: 0, banText: '' })
  await wait(20_000)
  // The panel comes from the branch of updateVersion() that has no entry. It never raises
  // SOCKET_TO_CONNECT, so the version line remains the only one.
  expect([Line.all.length, isShown('AppVersionUpdate'), isShown('FrameWait')]).toEqual([1, true, false])
})

it('neither a wait mark nor a late scene covers the offer of a new version, with whose answer the way in goes on', async () => {
  await play()
  Control.wait()
  Control.showAppVersitonUpdate({ closed: false, updateTip: '' })
  await wait(500)
  // the lobby was still being loaded when the line was lost
  Control.showMain()
  await wait(500)
  // a provider has named the player late
  Control.wait()
  // The lobby may open, but beneath the offer, which has to stay within reach for the player to
  // answer it.
  expect([isShown('MainScene'), isShown('AppVersionUpdate'), isShown('FrameWait')]).toEqual([true, true, false])
})
