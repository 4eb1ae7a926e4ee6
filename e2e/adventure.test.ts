import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import type { MatchPlan } from '../practice/match/plan'
import { type Game, KNOWN_PLAYER, openGame } from './game'

const NEXT_STAGE = 11
const FIRST_LINEUP = [120801, 120701, 120201, 120301, 140301]

let game: Game

/** The player has as much time in a fight as the test needs. */
const fights: Partial<MatchPlan> = { ...quick, chooseMs: 600_000, turnMs: 600_000, rounds: 1 }

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

const run = () => game.practice.adventure.run

/** Fights an opponent to the end. `halfway` runs when the first cards are dealt. */
async function fight(outcome: 'win' | 'lose', place = 0, halfway = async () => {}) {
  game.practice.match = { ...fights, outcome }
  // until the answer to the last fight has come, its event is still there
  await game.reads(`AdventureChallengeScene/list/${place}/btn/txt`, '战斗')
  await game.tap(`AdventureChallengeScene/list/${place}/btn`)
  await game.sees('FightCardChoose')
  await halfway()
  // a short round: one card that can be paid
  const { record } = game.practice.running?.own ?? expect.fail('no fight is running')
  Object.assign(record, { cur_energy: 30, addCardNum: 0, handCardArray: record.handCardArray.slice(0, 1) })
  await game.tap('FightCardChoose/btn_sure')
  await game.misses('FightCardChoose')
  await game.drag('SelfHand/view/0', 'FightMap')
  await game.tap('SelfHand/btn_over')
  await game.sees('FightAdventureResult')
}

/** Waits until the board is back and shows the silver of the run. */
const returnsToBoard = async () => {
  await game.sees('AdventureChallengeScene')
  await game.reads('AdventureBottomIcon/txt_gold', `${run().silver}`)
}

/** Taps the end of a run away, where the lobby has no button. The client then knows all that the run has brought. */
async function returnsToLobby() {
  await game.sees('AdventureResult')
  await game.until(async () => {
    if (await game.isShown('MainScene')) return true
    await game.page.mouse.click(67, 320)
  }, 'the lobby')
  await game.agrees()
}

/** Looks around on the islands, opens a box, unlocks a blessing in the temple, and prepares a stage. */
async function prepareStage() {
  const { account, adventure, received } = game.practice
  const gold = () => account.wallet.get(1)

  // the map follows the finger, and a button leads back
  await game.drag('AdventureMapScene/map/1/point10', 'AdventureMapScene/map/1/point3')
  await game.tap('AdventureMapRightIcon/btn_end')

  await game.tap('AdventureMapScene/map/1/btn_box')
  await game.tap('AdventureMapCrossBoxRewardPanel/btn_sure')
  await game.misses('AdventureMapCrossBoxRewardPanel')
  await game.reads('AdventureMapTopIcon/res_us/txt_res', String(account.wallet.get(7)))
  expect([account.adventure.maps[1].boxes, received.filter(({ id }) => id === 20035).length]).toEqual([[10], 1])

  await game.tap('AdventureMapLeftIcon/btn_temple')
  await game.tap('AdventureTemple/panel/10/icon')
  await game.tap('AdventureTempleExplain/btn_unlock')
  await game.until(() => account.templeLevels === 9, 'a blessing')
  await game.tap('AdventureTemple/btn_back')

  const stage = adventure.stage(NEXT_STAGE)
  if (!stage) throw new Error('the next island is closed')
  stage.lineup = [...account.heroes.keys()].slice(-5)
  const [replaced, ...others] = stage.lineup
  await game.tap('AdventureMapScene/map/1/point1')
  await game.tap('AdventureMapPointInfo/h1/editIcon')
  await game.tap('AdventureSelectHeroPanel/list/0')
  await game.until(() => !stage.lineup.includes(replaced), 'another hero')
  expect(stage.lineup.slice(1)).toEqual(others)

  const before = gold()
  await game.tap('AdventureMapPointInfo/list_prop/0/btn_buy')
  await game.until(() => gold() === (before ?? 0) - 300, 'a help to be bought')
  await game.tap('AdventureMapPointInfo/list_prop/0/btn_buy')
  await game.until(() => gold() === before, 'its price to come back')

  await game.tap('AdventureMapPointInfo/btn_hot')
  await game.tap('AdventureHotLineup/list/0/btn_use')
  await game.until(() => stage.lineup.join() === FIRST_LINEUP.join(), 'the recommended lineup')
}

test('a run is prepared on the islands, fought to its end and counted in the lobby; another is given up', async () => {
  game = await openGame({
    stored: KNOWN_PLAYER,
    prepare: ({ account, adventure }) => {
      account.stagePropUses = [1, 0, 0, 0, 0]
      adventure.clear(10)
      adventure.next('enemyNormal', 'enemyNormal')
    },
  })
  const { account, adventure, script } = game.practice
  await game.tap('NoticePanel/btn_close')
  await game.sees('MainScene')
  await game.tap('MainScene/btn_adventure')
  await prepareStage()
  await game.tap('AdventureMapPointInfo/btn_start')
  await returnsToBoard()
  expect(run().stage).toBe(NEXT_STAGE)

  // a victory that brings a new level; the answers to both get lost
  const { length } = run().cards
  run().exp = 39
  await fight('win')
  script.dropAt = 20059
  await game.tap('FightAdventureUplv/btn_get')
  await game.misses('FightAdventureUplv')
  script.dropAt = 20012
  await game.tap('FightAdventureResult/btn_back')
  await returnsToBoard()
  expect([run().cards.length - length, run().gear.bag.size]).toEqual([1, 1])

  // a defeat in a fight that goes on after a reload, then a revival
  await fight('lose', 1, async () => {
    await game.page.reload()
  })
  adventure.next('bossFinal')
  await game.tap('FightAdventureResult/btn_u_video')
  await game.tap('MadPrompt/btn_sure')
  await returnsToBoard()
  expect(run().alive).toBe(true)

  // the last opponent
  const { cups } = account
  await fight('win')
  await game.tap('FightAdventureResult/btn_final')
  await returnsToLobby()
  expect([account.adventure.run, account.cups > cups]).toEqual([undefined, true])

  adventure.start()
  await game.tap('MainScene/btn_adventure')
  await game.tap('AdventureGiveup/btn_giveup')
  await game.tap('TipsPanel/btn_sure')
  await returnsToLobby()
  expect(account.adventure.run).toBeUndefined()
}, 240_000)
