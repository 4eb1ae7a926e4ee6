/*
 * Plays two days of one account on a single page and compares what the client shows with what the
 * practice holds. The steps build on each other: gifts, challenges and the glory road come first,
 * then the clock jumps a day and the page reloads. The practice reads the shared clock through a
 * closure, so a changed value counts from its next reading on.
 */
import { afterEach, expect, test } from 'vitest'
import { type Game, KNOWN_PLAYER, openGame } from './game'

const DAY = 86_400_000

let game: Game
let now = Date.now()

afterEach(async () => {
  // Closing comes first, because a failed expectation would otherwise leave the game open. Both
  // lists go into one array, so a failure prints the messages themselves.
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

/** Closes the panel of a gain, which the client must have credited. */
async function takes(panel: string) {
  await game.closeBeside(panel)
  await game.agrees()
}

test('a player takes the daily gifts, challenges and the glory road, and finds new ones the next day', async () => {
  game = await openGame({
    stored: KNOWN_PLAYER,
    practice: { now: () => now },
    prepare: ({ account }) => {
      // Two login days are already counted, so day3 is taken now and day4 after the jump. The
      // account is half a day old at first and one and a half days old later, which is why
      // LimitTimePanel offers day1 before the jump and day2 after it.
      Object.assign(account, { loginDays: 2, loginDayOpen: true, createdAt: now - DAY / 2 })
      account.gift.videos = 10
      account.tasks[1].progress = 2
      account.wallet.set(3, 5_000)
    },
  })
  const { account, script } = game.practice
  await game.tap('NoticePanel/btn_close')

  // the gift of the day
  await game.tap('RightIcon/btn_center')
  await game.tap('RightIcon/list_c/0/btn')
  await game.tap('LoginRewardPanel/day3')
  await takes('GetProp')
  expect(account.loginDays).toBe(3)
  await game.tap('LoginRewardPanel/btn_close')

  // a challenge without the extra reward, and one with it; the player's rank spares him the video
  await game.tap('MainScene/btn_task')
  await game.tap('TaskInfoPanel/list/0/c')
  await game.tap('TaskPanel/btn_get')
  await game.misses('TaskPanel')
  await game.tap('MainScene/btn_task')
  await game.tap('TaskInfoPanel/list/1/c')
  await game.tap('TaskPanel/btn_double')
  await game.tap('TaskPanel/btn_u_video')
  await game.tap('MadPrompt/btn_sure')
  await game.misses('TaskPanel')
  expect(account.tasks.map(({ claimed }) => claimed)).toEqual([true, true, false, false])

  // the glory road: one reward, then all that are left; a lost line costs none of them
  await game.tap('MainScene/btn_box')
  await game.tap('GloryRoadScene/panel/18/common_c/btn_get')
  await takes('GetProp')
  await game.tap('GloryRoadScene/btn_getAll')
  await takes('GetPropList')
  await game.tap('GloryRoadScene/btn_vip')
  await game.tap('GloryRoadVipExplain/btn_open')
  await game.tap('TipsPanel/btn_sure')
  await game.sees('GloryRoadVipExplain/btn_vip')
  await game.tap('GloryRoadVipExplain/btn_close')
  script.dropAt = 2343
  await game.tap('GloryRoadScene/btn_getAll')
  // The account tells when the claims are through, as the answer to the tap may be lost with the
  // line. The client is compared once FrameWait is gone.
  await game.until(() => account.privilegeClaims.size === 13, 'the rewards of the privilege')
  await game.misses('FrameWait')
  await game.agrees()
  await game.tap('SceneBack/btn_close')

  // the gift for new players brings a hero
  await game.tap('LeftIcon/btn_limit_time')
  await game.tap('LimitTimePanel/day1/btn_get')
  await game.misses('LimitTimePanel')
  expect(account.gift.claimed).toEqual([1])

  // The clock has to move before the reload, so that the client starts on the new day.
  now += DAY
  await game.page.reload()
  await game.sees('MainScene/btn_task')
  await game.tap('LeftIcon/btn_limit_time')
  await game.sees('LimitTimePanel/day2/btn_get')
  await game.tap('LimitTimePanel/btn_close')
  await game.tap('RightIcon/btn_center')
  await game.tap('RightIcon/list_c/2/btn')
  await game.reads('EverydayMedalPanel/txt_progress', '0/24')
  await game.tap('EverydayMedalPanel/btn_close')
  await game.tap('RightIcon/btn_center')
  await game.tap('RightIcon/list_c/0/btn')
  await game.tap('LoginRewardPanel/day4')
  await takes('GetProp')
  await game.tap('LoginRewardPanel/btn_close')
  await game.tap('MainScene/btn_task')
  await game.sees('TaskInfoPanel/list/3')
  for (const task of [0, 1, 2, 3]) expect(await game.text(`TaskInfoPanel/list/${task}/txt_progress`)).toMatch(/^0/)
  await game.closeBeside('TaskInfoPanel')

  // universal tickets buy a card
  const { size } = account.cards
  await game.tap('LeftIcon/btn_us')
  await game.tap('UsPanel/btn_card')
  await game.until(() => account.cards.size > size, 'a new card')
  await game.agrees()
})
