/*
 * Tours the panels around the main scene in one session: letters, news, ranking lists and
 * settings. Steps that change the account are compared with the practice server's record, and the
 * others with what the page shows or requests. The order matters, because the letter counts build
 * on each other and the change of language restarts the client near the end.
 */
import { afterEach, expect, test } from 'vitest'
import type { Picture } from '../src/engine'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

test('a player reads letters, news and ranking lists, and changes portrait, sound and language', async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { account } = game.practice
  await game.tap('NoticePanel/btn_close')

  // one letter is read, its contents taken, and it is deleted
  await game.tap('HeadIcon/btn_email')
  await game.tap('EmailPanel/list/2/bg')
  // Taken before the tap, so that the gain can be checked: 200 would have to become 1000. A
  // missing entry counts as 0.
  const gold = account.wallet.get(1) ?? 0
  await game.tap('EmailInfoPanel/btn_get')
  await game.reads('EmailInfoPanel/btn_get', '已领取')
  expect(account.wallet.get(1)).toBe(gold + 800)
  await game.agrees()
  await game.tap('EmailInfoPanel/btn_delete')
  await game.tap('TipsPanel/btn_sure')
  await game.misses('EmailInfoPanel')
  expect(account.mails).toHaveLength(11)

  // then all letters of the page
  await game.tap('EmailPanel/btn_onekey_get')
  await game.closeBeside('GetPropList')
  await game.agrees()
  // Counted after the contents are taken but before the deletion: with 11 letters of which 6 are
  // read, 5 have to remain.
  const left = account.mails.filter(({ read }) => !read).length
  await game.tap('EmailPanel/btn_delete_readed')
  await game.tap('TipsPanel/btn_sure')
  await game.reads('EmailPanel/txt_page', '1/1')
  expect(account.mails).toHaveLength(left)
  await game.tap('EmailPanel/frame/btn_close')

  await game.tap('HeadIcon/btn_news')
  await game.sees('NewsScene/panel/3')
  await game.tap('NewsScene/btn_explain')
  await game.tap('NewsExplainPanel/frame/btn_close')
  await game.tap('NewsScene/btn_close')

  await game.tap('LeftIcon/btn_rank')
  await game.tap('LeftIcon/list_c/0/btn')
  await game.sees('RankPanel/list/5')
  // Only requests after this point count, so the page asked for must come from the drag, which
  // scrolls the list by pulling row 5 up to row 0.
  const from = game.practice.received.length
  await game.drag('RankPanel/list/5', 'RankPanel/list/0')
  expect(await game.asked(2029, from)).toMatchObject({ board: 3, page: 2 })
  await game.tap('RankPanel/frame/btn_close')

  // another portrait, no sound, and another language, which restarts the client
  await game.tap('HeadIcon/headImg')
  await game.tap('UserInfo/grid/1/headImg')
  await game.tap('UserInfo/grid/btn_use')
  await game.until(() => account.head === '110101', 'the new picture')
  await game.tap('UserInfo/btn_set')
  await game.tap('SettingPanel/btn_sound')
  await game.tap('SettingPanel/btn_language')
  await game.tap('SettingPanel/btn_language/3/1')
  await game.tap('TipsPanel/btn_sure')
  // The restart has closed the panels, so the settings are opened again from the main scene.
  await game.tap('HeadIcon/headImg')
  await game.tap('UserInfo/btn_set')
  await game.reads('SettingPanel/btn_quit', '登出帳號')
  // Looked up after the restart, so the sound button's picture shows the setting that the new
  // start has applied. A missing button gives undefined and fails the match.
  const picture = await game.page.evaluate(
    () => (window.testHook?.find('SettingPanel/btn_sound') as Picture | undefined)?.skin,
  )
  expect(picture).toMatch('bt_bgmon')
})
