/*
 * Drives the account panels in a browser and checks both what the screen says and what the
 * practice account holds. One long test shares a single game, so its steps depend on their order:
 * each begins with the panel, login state and account that the one before has left.
 */
import { afterEach, expect, test } from 'vitest'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

// The game is closed before the check, so a failed expectation does not leave it open.
afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

type Panel = 'showAppChangeName' | 'showAppExchangeCode' | 'showAppLogoutSubmit' | 'showBindAccount'

/** Opens a panel as the profile or the settings do. */
const open = (panel: Panel) => game.page.evaluate(panel => window.SceneControl[panel](), panel)

async function signIn() {
  await game.tap('Login/btn_app')
  await game.tap('AppLogin/btn_choice')
  await game.tap('AppLogin/list/0')
}

test('a player changes the name, binds a phone, uses a gift code, and deletes the account or keeps it', async () => {
  game = await openGame({
    stored: KNOWN_PLAYER,
    build: { androidLoginType: [1, 2] },
    prepare: ({ account }) => {
      // Both values differ from those expected later, 1 name change and platform 2, so only the
      // steps of the test can bring them about.
      account.nameChanges = 0
      account.platform = 3
    },
  })
  const { account } = game.practice
  await game.tap('NoticePanel/btn_close')

  // a new name has to be entered a second time, and alike
  await open('showAppChangeName')
  await game.type('AppChangeName/txt_name', 'A')
  // The name is read back from the field, so the comparison uses what the field really holds.
  const name = (await game.text('AppChangeName/txt_name')) as string
  for (const [typed, done] of [
    ['B', false],
    [name, true],
  ] as const) {
    // The wrong repetition leaves the first panel open, so the second round can start from the
    // same button.
    await game.tap('AppChangeName/btn_common')
    await game.type('AppRenameRepeatConfirm/txt_name', typed)
    await game.tap('AppRenameRepeatConfirm/btn_sure')
    if (done) await game.misses('AppChangeName')
    else await game.says('2次输入的昵称不相同')
  }
  expect([account.nickName, account.nameChanges]).toEqual([name, 1])

  await open('showBindAccount')
  await game.tap('BindAccountPanel/list/1/login')
  await game.says('这里无法使用此功能，请在手机应用中操作')
  await game.tap('BindAccountPanel/list/0/login')
  await game.type('AppBindPhone/txt_phone', '13800138000')
  await game.tap('AppBindPhone/btn_code')
  await game.asked(1010)
  await game.type('AppBindPhone/txt_code', '1234')
  await game.tap('AppBindPhone/btn_bind')
  await game.says('绑定成功')
  await game.misses('BindAccountPanel')
  expect(account.platform).toBe(2)

  // a browser that keeps the clipboard to itself leaves what was typed
  const { page } = game
  await open('showAppExchangeCode')
  await game.type('AppExchangeCode/txt_code', 'LIGHT')
  await game.tap('AppExchangeCode/btn_paste')
  // The refusal is turned into its name, which shows that the permission was missing and the
  // clipboard not merely empty.
  expect(await page.evaluate(() => navigator.clipboard.readText().catch(({ name }) => name))).toBe('NotAllowedError')
  expect(await game.text('AppExchangeCode/txt_code')).toBe('LIGHT')
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // The line break at the end must not reach the field.
  await page.evaluate(() => navigator.clipboard.writeText('LIGHTHOUSE\n'))
  await game.tap('AppExchangeCode/btn_paste')
  await game.reads('AppExchangeCode/txt_code', 'LIGHTHOUSE')
  // The same code is submitted twice: the first time brings the gift, the second only a notice, so
  // exactly one mail may exist afterwards.
  for (const answer of ['已发送至邮箱', '您已兑换过该礼包']) {
    await open('showAppExchangeCode')
    await game.sees('AppExchangeCode')
    await game.tap('AppExchangeCode/btn_submit')
    await game.says(answer)
  }
  expect(account.mails.filter(({ title }) => title === '礼包')).toHaveLength(1)
  await game.tap('AppExchangeCode/frame/btn_close')

  // a player who signs in while the account is being deleted can still keep it
  await open('showAppLogoutSubmit')
  // Without the tick at btn_read the request is refused; only the second attempt starts the
  // deletion.
  await game.tap('AppLogoutSubmit/btn_submit')
  await game.says('请先勾选注销须知')
  await game.tap('AppLogoutSubmit/btn_read')
  await game.tap('AppLogoutSubmit/btn_submit')
  await game.tap('AppLogout/btn_close')
  expect(account.deleting).toBe(true)
  // This sign-in leads to the offer to cancel; the next one, after cancelling, leads to the lobby.
  await signIn()
  await game.tap('AppLogout/btn_cancel')
  await game.says('撤销成功')
  await signIn()
  await game.sees('MainScene')
  expect(account.deleting).toBe(false)
})
