import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import type { MatchPlan } from '../practice/match/plan'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

/** The fights of a run take as long as the player wants. */
const fights: Partial<MatchPlan> = { ...quick, chooseMs: 600_000, rounds: 1 }

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

const run = () => game.practice.adventure.run

/** Fights an opponent to the end; halfway through, something may happen. */
async function fight(outcome: 'win' | 'lose', place = 0, halfway = async () => {}) {
  game.practice.match = { ...fights, outcome }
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

/** The board tells the silver of the run. */
const returnsToBoard = async () => {
  await game.sees('AdventureChallengeScene')
  await game.reads('AdventureBottomIcon/txt_gold', `${run().silver}`)
}

/** Closes the end of a run, by taps where the lobby has no button; it comes to show what the run has brought. */
async function returnsToLobby(before: string) {
  await game.sees('AdventureResult')
  await game.until(async () => {
    if (await game.isShown('MainScene')) return true
    await game.tapBeside()
  }, 'the lobby')
  await game.until(async () => (await game.difference('adventure')) === before, 'the gains')
}

test('a run is fought through, given up, and another one is won', async () => {
  game = await openGame({
    // the lobby shows the rank in the adventure
    stored: { ...KNOWN_PLAYER, LOCAL_SELECT_RANK_MODEL: '6' },
    prepare: ({ account, adventure }) => {
      account.wallet.set(1, 100)
      adventure.start('enemyNormal', 'enemyNormal').exp = 39
    },
  })
  const { account, adventure, script } = game.practice
  await game.tap('NoticePanel/btn_close')
  await game.sees('MainScene')
  const before = await game.difference('adventure')
  await game.tap('MainScene/btn_adventure')
  await returnsToBoard()

  // a victory and a level; the answers get lost
  const { length } = run().cards
  await fight('win')
  script.dropAt = 20059
  await game.tap('FightAdventureUplv/btn_get')
  await game.misses('FightAdventureUplv')
  script.dropAt = 20012
  await game.tap('FightAdventureResult/btn_back')
  await returnsToBoard()
  expect([run().cards.length - length, run().gear.bag.size]).toEqual([1, 1])

  // a defeat, in a fight that goes on after a reload, and a revival
  await fight('lose', 1, async () => {
    await game.page.reload()
  })
  await game.tap('FightAdventureResult/btn_u_video')
  await game.tap('MadPrompt/btn_sure')
  await returnsToBoard()
  expect(run().alive).toBe(true)

  await game.tap('AdventureGiveup/btn_giveup')
  await game.tap('TipsPanel/btn_sure')
  await returnsToLobby(before)
  expect(account.adventure.run).toBeUndefined()

  // the last opponent
  const { cups } = account
  adventure.start('bossFinal')
  await game.tap('MainScene/btn_adventure')
  await fight('win')
  await game.tap('FightAdventureResult/btn_final')
  await returnsToLobby(before)
  expect(account.cups).toBeGreaterThan(cups)
})
