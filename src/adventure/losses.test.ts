/*
 * Checks that client and server agree again after the line was cut at an awkward moment. Each test
 * brings the practice server to a state, loses a request or its answer through the fixture, and
 * lets the client sign in anew. What the client then holds is compared with fixed values or with
 * the server's account. The fixture is opened afresh in each test, but `Data` and `Control` are
 * shared, so the tests set the scene they need themselves.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { openAdventure, type Play } from './fixture'

beforeEach(() => {
  // pictures are missing here, which is reported as a warning
  vi.spyOn(console, 'warn').mockReturnValue()
})

it('what the player did on the map as the line was lost is there when he comes back', async () => {
  const play = await openAdventure()
  play.adventure.clear(10)
  Data.temporary.scene = 'adventure_map'
  // The server takes the box of stage 10, but its answer is dropped; only the new login can tell
  // the client, which must then list island 10 / 10 = 1.
  play.lose(20035, 1, 10)
  expect(Data.adventureMapData.get_island_reward_geted_record('ADVENTURE_EASY')).toEqual([1])
  expect(play.opened).not.toContain('showAdventureChallenge')
  play.lose(20002, 0, 1, 11, 1)
  expect(play.opened).toContain('showAdventureChallenge')

  play.lose(8003)
  // Read after the login that follows the lost request, so the repeated request has to add exactly
  // one on both sides.
  const unlocked = Data.adventureUtils.templeUnlockNumber
  play.ask(8003)
  expect([Data.adventureUtils.templeUnlockNumber, play.host.account.templeLevels]).toEqual([unlocked + 1, unlocked + 1])
})

it('a player who has lost the answer of a merchant can go on trading', async () => {
  const play = await openAdventure()
  play.adventure.start()
  const run = Data.adventureUtils
  // Set by hand, as if a request were still waiting when the line is cut.
  run.isActing = true
  play.cut()
  run.queryRoom()
  play.settle()
  expect(run.isActing).toBe(false)
})

/** Amounts of the player, as the client has them and as the server has them. */
function amounts({ host: { account } }: Play) {
  // Both lists keep the same order, since they are compared place by place.
  const { adventure_number, gold, maxCup } = Data.user
  return [
    [gold, adventure_number, maxCup],
    [account.wallet.get(1), account.scores.adventure, account.cups],
  ]
}

/**
 * Without `as const` both would be plain numbers, and the table's type could not be limited to
 * these two requests.
 */
const [SETTLE, GIVE_UP] = [20011, 20017] as const

it.each<[string, stars: number, request: typeof SETTLE | typeof GIVE_UP, cut?: 'request' | 'answer']>([
  ['won', 10, SETTLE],
  ['won, while the request is lost', 10, SETTLE, 'request'],
  ['won, while the answer is lost', 10, SETTLE, 'answer'],
  ['given up', 60, GIVE_UP],
  ['given up under the protection of low ranks', 30, GIVE_UP],
  ['given up, while the request is lost', 60, GIVE_UP, 'request'],
  ['given up, while the answer is lost', 60, GIVE_UP, 'answer'],
])('a player whose run was %s has the amounts that the server has', async (_, stars, request, cut) => {
  const play = await openAdventure()
  const { account } = play.host
  account.scores.adventure = stars
  play.adventure.start()
  // the client learns of the account as it is now, and of the run while it is open
  play.cut()
  // Sent without the fixture's `ask`, so it needs the `settle` after it.
  Data.adventureUtils.queryRoom()
  play.settle()
  play.adventure.run.canSettle = request === SETTLE
  // as at the end of a fight, whose panel repeats a lost request by itself
  Object.assign(Data.temporary, { scene: 'fight', fightEnd: true })
  const results: unknown[] = []
  // Own properties hide the noting prototype of `Control`, so these calls don't appear in
  // `opened`.
  Object.assign(Control, {
    showAdventureResult: (result: unknown) => results.push(result),
    showAdventureChallenge: (shown?: () => void) => shown?.(),
  })
  // With 'answer' the server handles the request here and once more below, and must not count it
  // twice; with 'request' it first hears of it below.
  if (cut) {
    game.server.send(request)
    play.cut(cut === 'answer')
  }
  play.ask(request)

  Data.temporary.scene = 'adventure_challenge'
  sceneLayer.add('AdventureResult', results)
  play.hand.run(500)
  play.hand.tap(20, 1900)
  Data.temporary.scene = 'main'
  Data.delayUtils.pick()
  play.hand.run(500)
  play.settle()
  // Read after the tap, the change of scene and the last messages, so a gain credited twice or
  // never shows up.
  const [own, truth] = amounts(play)
  expect(own).toEqual(truth)
})
