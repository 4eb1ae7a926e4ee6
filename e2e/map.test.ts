/*
 * Plays one trip over the adventure map in the client and compares each step with the practice
 * state behind it, not only with what the screen shows. Taps and drags go in through node paths,
 * and `game.until` then waits for their effect on the practice objects. All steps share one game
 * and build on each other, so moving one changes what the later ones find.
 */
import { afterEach, expect, test } from 'vitest'
import { type Game, KNOWN_PLAYER, openGame } from './game'

const NEXT_STAGE = 11
const FIRST_LINEUP = [120801, 120701, 120201, 120301, 140301]

let game: Game

afterEach(async () => {
  await game.close()
  // Checked after the close, so a test whose own steps all passed still fails if either list holds
  // an entry.
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

test('over the islands, past a box and the temple, to a stage that is prepared and begun', async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { account, adventure, received } = game.practice
  const gold = () => account.wallet.get(1)
  adventure.clear(10)
  account.stagePropUses = [1, 0, 0, 0, 0]
  await game.tap('NoticePanel/btn_close')
  await game.tap('MainScene/btn_adventure')

  // the map follows the finger, and comes back
  await game.drag('AdventureMapScene/map/1/point10', 'AdventureMapScene/map/1/point3')
  await game.tap('AdventureMapRightIcon/btn_end')

  await game.tap('AdventureMapScene/map/1/btn_box')
  await game.tap('AdventureMapCrossBoxRewardPanel/btn_sure')
  await game.misses('AdventureMapCrossBoxRewardPanel')
  await game.reads('AdventureMapTopIcon/res_us/txt_res', String(account.wallet.get(7)))
  // Counts the requests as well as the box, so a reward that was asked for twice fails here.
  expect([account.adventure.maps[1].boxes, received.filter(({ id }) => id === 20035).length]).toEqual([[10], 1])

  await game.tap('AdventureMapLeftIcon/btn_temple')
  await game.tap('AdventureTemple/panel/10/icon')
  await game.tap('AdventureTempleExplain/btn_unlock')
  await game.until(() => account.templeLevels === 9, 'a blessing')
  await game.tap('AdventureTemple/btn_back')

  const stage = adventure.stage(NEXT_STAGE)
  if (!stage) throw new Error('the next island is closed')
  // Starts from the last five heroes. The first of them must give way, while the other four must
  // keep their places.
  stage.lineup = [...account.heroes.keys()].slice(-5)
  const [replaced, ...others] = stage.lineup
  await game.tap('AdventureMapScene/map/1/point1')
  await game.tap('AdventureMapPointInfo/h1/editIcon')
  await game.tap('AdventureSelectHeroPanel/list/0')
  await game.until(() => !stage.lineup.includes(replaced), 'another hero')
  expect(stage.lineup.slice(1)).toEqual(others)

  const before = gold()
  await game.tap('AdventureMapPointInfo/list_prop/0/btn_buy')
  // From 1000 gold the first tap must leave 700, and the second tap on the same button must bring
  // back 1000.
  await game.until(() => gold() === (before ?? 0) - 300, 'a help to be bought')
  await game.tap('AdventureMapPointInfo/list_prop/0/btn_buy')
  await game.until(() => gold() === before, 'its price to come back')

  await game.tap('AdventureMapPointInfo/btn_hot')
  await game.tap('AdventureHotLineup/list/0/btn_use')
  await game.until(() => stage.lineup.join() === FIRST_LINEUP.join(), 'the recommended lineup')
  await game.tap('AdventureMapPointInfo/btn_start')
  await game.sees('AdventureChallengeScene')
  expect(adventure.run.stage).toBe(NEXT_STAGE)
})
