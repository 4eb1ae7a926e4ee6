/*
 * Leads players through matches in three surroundings: the crazy mode, a room shared by two
 * friends, and bounty runs. Each player is a game of his own, kept in one list that is emptied
 * after each test; the friend's game is opened beside the owner's practice, so that both meet in
 * the same rooms. The tests steer a match by the plan given to the practice, and set up the state
 * of a run directly on the account where playing up to it would take long.
 */
import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import type { MatchPlan } from '../practice/match/plan'
import { type Game, KNOWN_PLAYER, openGame } from './game'

/** The games of all players, the latest first. */
const games: Game[] = []

/** Matches end without the player doing anything. */
const swift: Partial<MatchPlan> = { ...quick, chooseMs: 500, turnMs: 500, rounds: 1 }

const SETTINGS = 'StaticPanel/1'

afterEach(async () => {
  // The faults are gathered before the list is emptied and judged after the closing, so a failure
  // neither loses messages nor leaves a game open.
  const faults = games.flatMap(({ errors, practice }) => [...errors, ...practice.faults])
  for (const game of games.splice(0)) await game.close()
  expect(faults).toEqual([])
})

async function enterLobby(options: Parameters<typeof openGame>[0] = {}) {
  // The options come last, so a caller's stored values replace KNOWN_PLAYER as a whole; whoever
  // wants to keep some of them has to spread them in again, as the friend does.
  const game = await openGame({ stored: KNOWN_PLAYER, ...options })
  // The latest game stands first and is closed first, so the friend goes before the owner whose
  // practice he uses.
  games.unshift(game)
  await game.tap('NoticePanel/btn_close')
  await game.sees('MainScene')
  return game
}

/** Drops the line and waits until the client has come back by itself. */
async function loseLine({ misses, practice, until }: Game) {
  const logins = () => practice.received.filter(({ id }) => id === 1020).length
  // The count has to be taken before the drop, or a quick return could already be part of it and
  // the wait would never end.
  const last = logins()
  practice.drop()
  await until(() => logins() > last, 'the next login')
  await misses('FrameWait')
}

test('a crazy match leads from the lineup to its result', async () => {
  const game = await enterLobby({ practice: { match: { ...swift, outcome: 'win' } } })
  await game.tap('MainScene/btn_crazy')
  await game.drag('MatchScene/c_slot_1/ItemHero', 'MatchScene/slot_2', 400)
  await game.asked(2068)
  await game.misses('FrameWait')
  await game.tap('MatchScene/rank')
  await game.tap('ShowTimePanel/btn_close')
  await game.tap('FightRankResult/btn_back')
  await game.sees('MainScene')
})

test('a friend is found by the number of his room, fought, and met again there', async () => {
  // The plan is quick and not swift, as both players confirm their cards by hand and one of them
  // gives up.
  const owner = await enterLobby({ practice: { match: quick } })
  const friend = await enterLobby({
    beside: owner.practice,
    stored: { ...KNOWN_PLAYER, vesk_rider_login_openid: 'a-friend', vesk_rider_login_name: 'Friend' },
  })
  for (const game of [owner, friend]) {
    await game.tap('BottomIcon/btn_challenge')
    await game.tap('ChallengeScene/list/0/btn_friend_rank')
  }
  await owner.tap('ItemChallenge/btn_friend_create')
  await owner.reads('FriendScene/txt_room', '房间号：100001')
  await loseLine(owner)
  await owner.sees('FriendScene/btn_robot')

  await friend.tap('ItemChallenge/btn_friend_join')
  // The number is entered digit by digit: '999' becomes three taps on number_9, then one on
  // btn_join.
  const type = async (number: string) => {
    for (const digit of number) await friend.tap(`JoinFriendPanel/number_${digit}`)
    await friend.tap('JoinFriendPanel/btn_join')
  }
  await type('999')
  await friend.says('房间不存在')
  await friend.tap('JoinFriendPanel/btn_clear')
  await type('100001')
  await friend.tap('FriendScene/btn_fight')
  await owner.sees('FriendScene/ready')
  await owner.tap('FriendScene/btn_fight')

  for (const game of [owner, friend]) await game.tap('FightCardChoose/btn_sure')
  await friend.misses('FightCardChoose')
  await friend.tap(SETTINGS)
  await friend.tap('FightSet/btn_giveUp')
  await friend.tap('TipsPanel/btn_sure')
  for (const game of [owner, friend]) {
    await game.tap('FightCommonResult/btn_back')
    await game.sees('FriendScene/n_ready')
  }
  await friend.tap('SceneBack/btn_close')
  await friend.sees('MainScene')
  // The button that the owner saw while he was alone is back, so the friend has left the room but
  // the room still stands.
  await owner.sees('FriendScene/btn_robot')
})

test('a bounty run is chosen and won, another is saved by a video and given up', async () => {
  const game = await enterLobby({
    practice: { match: { ...swift, outcome: 'win' } },
    prepare: ({ account }) => {
      account.adFree.forever = true
    },
  })
  const { account } = game.practice
  // A function and not a constant, because the account gets another run later and has none in
  // between.
  const run = () => account.bounty ?? expect.fail('no run')
  const enter = () => game.page.evaluate(() => window.testHook?.send(3500))
  const fight = async () => {
    await game.tap('BountyScene/btn_fight')
    await game.tap('FightBountyResult/btn_back')
  }

  await enter()
  await game.tap('BountyStart/btn_start')
  for (let heroes = 0; heroes < 5; heroes++) {
    // The count of heroes tells which offer is due. The first pass waits for 0, which a missing
    // run doesn't meet, as undefined is not 0; the fifth waits for 4. Without the wait, a tap
    // could hit the offer that has just been answered.
    await game.until(() => account.bounty?.heroes.length === heroes, 'the next offer')
    await game.misses('FrameWait')
    await game.tap('BountyScene/choice_list/0/btn_select')
  }
  await game.tap('BountyScene/choice_talent_list/0/btn_select')
  await game.reads('BountyScene/txt_choice', '(2/30)')
  await game.tap('BountyScene/btn_com')
  // With 11 wins, the one fight that follows ends the run, and the account has none afterwards.
  run().wins = 11
  await game.tap('TipsPanel/btn_sure')
  await game.sees('BountyScene/btn_fight')
  // A deep copy, so that the fight below can't change it; the second run is built from it with 3
  // wins and 2 losses.
  const chosen = structuredClone(run())
  await fight()
  await game.sees('BountyGetReward/over_c')
  expect(account.bounty).toBeUndefined()
  await game.tap('BountyGetReward/btn_close')
  await game.sees('MainScene')

  account.bounty = { ...chosen, wins: 3, losses: 2 }
  await enter()
  // The practice gets the other outcome before the fight begins, as fight returns only after the
  // result has been closed.
  game.practice.match = { ...swift, outcome: 'lose' }
  await fight()
  await game.tap('BountyAlivePanel/btn_video')
  await game.until(() => run().losses === 2, 'the revival')
  await loseLine(game)
  await game.tap('BountyScene/btn_giveUp')
  await game.tap('TipsPanel/btn_sure')
  await game.tap('BountyGetReward/btn_close')
  await game.sees('MainScene')
  expect(account.bounty).toBeUndefined()
})
