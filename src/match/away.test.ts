import { afterEach, beforeAll, expect, it } from 'vitest'
import { Phase, Status } from '../../practice/match/Match'
import { type Client, openClient } from '../../tools/client'
import { openRooms } from '../boot/rooms'
import { isResultOpen } from '../control/fight'
import { RANK_MODEL } from '../data/roomModes'
import { sceneLayer } from '../framework/sceneLayer'
import { askForMatch } from './queue/askForMatch'

const AWAY_MS = 400_000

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
  expect([Boolean(end()), sceneLayer.shown('FrameWait')]).toEqual([true, undefined])
})
