/*
 * Runs the whole client against a practice server and interrupts it around a match: the phone is
 * put away, the line is lost, or the player signs in again. Each test opens its own client, waits
 * until the match has reached a certain moment, interrupts it there and then checks which scene
 * the player ends up in. The moments are found by polling the state with `client.until`, since the
 * steps in between take varying time.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest'
import { Phase, Status } from '../../practice/match/Match'
import { type Client, openClient } from '../../tools/client'
import { isFight } from '../adventure/events/kinds'
import { openRooms } from '../boot/rooms'
import { Control } from '../control/Control'
import { isResultOpen } from '../control/fight'
import { Data } from '../data/Data'
import { RANK_CRAZY_MODEL, RANK_MODEL } from '../data/roomModes'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { playAdventure } from '../lobby/main/playButtons'
import { SocketEventStateUtils } from '../net'
import { MiniInterface } from '../platform/MiniInterface'
import { askForMatch } from './queue/askForMatch'

const AWAY_MS = 400_000

/**
 * Shared by the tests so that `afterEach` can close the client even when a test fails halfway.
 */
let client: Client

beforeAll(openRooms, 120_000)
afterEach(() => client.close())

it.each<[moment: string, isNow: (client: Client) => unknown, end: () => unknown]>([
  // a match that the player doesn't load in time comes to nothing
  ['during the hero pick', () => sceneLayer.shown('FightPickScene'), () => sceneLayer.shown('MatchScene')],
  ['when both players have loaded', ({ practice }) => practice.running?.status === Status.connecting, isResultOpen],
  ['during a fight', ({ practice }) => practice.running?.phase === Phase.replay, isResultOpen],
])('a player who puts the phone away %s finds out what has become of the match', async (_, isNow, end) => {
  client = await openClient({ match: { rounds: 1 }, frameMs: 50 })
  await client.until(() => sceneLayer.shown('MainScene'))
  askForMatch(RANK_MODEL)
  await client.until(() => isNow(client))
  await client.sleep(AWAY_MS)
  await client.wait(3000)
  // Besides the expected end, no waiting sign may be left over the screen.
  expect([Boolean(end()), sceneLayer.shown('FrameWait')]).toEqual([true, undefined])
})

/** The player has been sent to the login screen, and signs in with the same account. */
async function signInAgain() {
  // The order matters: the account must be stored before the event starts the login.
  Control.backToLogin()
  await client.wait(500)
  Data.login.take({ type: Data.login.VISITOR_PLATFORM, openid: 'visitor' })
  eventUtils.event(SocketEventStateUtils.SOCKET_CONNECT_LOGIN)
}

it('a player who signs in again during a fight sees the rest of it', async () => {
  client = await openClient({ match: { turnMs: 5000, chooseMs: 2000 }, frameMs: 50 })
  await client.until(() => sceneLayer.shown('MainScene'))
  askForMatch(RANK_CRAZY_MODEL)
  // Signs in only once the fight is being played, so that there is a rest of it to come back to.
  await client.until(() => Data.temporary.fightAnimation)
  await signInAgain()
  await client.until(() => sceneLayer.shown('FightScene'))
  await client.wait(2000)
  expect([Data.room.round, Data.temporary.fightAnimation]).toEqual([1, true])
})

it('a player who comes back into a fight of the adventure twice in a row stays in it', async () => {
  client = await openClient({ frameMs: 50 })
  client.practice.adventure.start('enemyNormal')
  await client.until(() => sceneLayer.shown('MainScene'))
  playAdventure()
  // The list can have empty places, hence the check before the type is read.
  const event = () => Data.adventureUtils.eventArr.find(event => event && isFight(event.type))
  await client.until(() => sceneLayer.shown('AdventureChallengeScene') && event())
  game.server.send(20008, event()?.id ?? '')
  await client.until(() => Data.room.round)
  // after a lost line, each return from the background asks for the room
  Data.temporary.reConnect = true
  // Both returns follow each other without a pause, so the second comes before the first can have
  // been answered.
  for (const _ of 'ab') MiniInterface.onShow()
  await client.wait(5000)
  expect(Data.temporary.scene).toBe('fight')
})

it('a newcomer who signs in again while his first match is loading gets into it', async () => {
  client = await openClient({ newcomer: true, frameMs: 50 })
  // The sign-in has to fall into the loading phase; later the match would already be running.
  await client.until(() => client.practice.running?.status === Status.loading)
  await signInAgain()
  await client.wait(10_000)
  expect(sceneLayer.shown('FightScene')).toBeDefined()
})

it('a player who signs in again when the match ends before its files have come sees the result', async () => {
  client = await openClient({ match: { rounds: 1 }, frameMs: 50 })
  await client.until(() => sceneLayer.shown('MainScene'))
  askForMatch(RANK_CRAZY_MODEL)
  await client.until(() => Data.temporary.fightAnimation)
  // Swallows one call without ever reporting the files as loaded; later calls reach the real
  // method again. The result must therefore appear without them.
  vi.spyOn(Control, 'loadFightRes').mockReturnValueOnce()
  await signInAgain()
  await client.until(() => !client.practice.running)
  await client.wait(1000)
  expect([isResultOpen(), sceneLayer.shown('Login')]).toEqual([true, undefined])
})

it('a player whose match ended while its files were loading can look for the next one before they have come', async () => {
  client = await openClient({ match: { rounds: 1 }, frameMs: 50 })
  await client.until(() => sceneLayer.shown('MainScene'))
  askForMatch(RANK_CRAZY_MODEL)
  await client.until(() => Data.temporary.fightAnimation)
  let loaded: (() => void) | undefined
  // Keeps the callback instead of calling it, so that the test itself decides when the files have
  // come.
  vi.spyOn(Control, 'loadFightRes').mockImplementationOnce(done => {
    loaded = done
  })
  await signInAgain()
  await client.until(isResultOpen)
  await client.wait(1000)
  Control.showMain()
  await client.until(() => sceneLayer.shown('MainScene'))
  askForMatch(RANK_CRAZY_MODEL)
  await client.until(() => sceneLayer.shown('MatchPanel'))
  // The files of the ended match come only now, while the player is already looking for the next
  // one. That must not take him out of the queue.
  loaded?.()
  await client.wait(1000)
  // The first value proves that the callback was really held back; without it the late call would
  // be skipped and the test would show nothing.
  expect([Boolean(loaded), Boolean(sceneLayer.shown('MatchPanel'))]).toEqual([true, true])
})
