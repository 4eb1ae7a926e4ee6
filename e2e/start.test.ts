/*
 * Follows the client from its first request to the lobby, and through what may get in the way: a
 * missing agreement, maintenance, an old version, a refused entry, a lost line or a missing
 * script. Obstacles are prepared in the practice before the page opens and lifted while it runs.
 * Many expectations count the requests the practice has received, above all 1041 and 1020, because
 * these numbers show which way the client took. The counts run over the whole test, reloads
 * included.
 */
import { afterEach, expect, test } from 'vitest'
import { Peer } from '../practice/peer'
import type { VersionEntry } from '../practice/version'
import { type Game, type GameOptions, KNOWN_PLAYER, openGame } from './game'

let game: Game

/** Opens the game, by default on the device of a returning player. */
async function open(options: GameOptions = {}) {
  game = await openGame({ stored: KNOWN_PLAYER, ...options })
  return game
}

afterEach(async () => {
  await game.close()
  expect(game.errors).toEqual([])
})

async function signIn() {
  await game.tap('Login/btn_app')
  await game.tap('AppLogin/btn_choice')
  await game.tap('AppLogin/list/0')
}

const count = (id: number) => game.practice.received.filter(request => request.id === id).length

test('nothing leaves the device before the player agrees; the second start goes straight in', async () => {
  const { practice, page, requests } = await open({ stored: {} })
  await game.sees('AppAgreementPanel')
  const { origin } = new URL(page.url())
  // Loading the page itself is allowed; whatever goes to another origin is strange.
  const strange = requests.map(request => request.url()).filter(url => !url.startsWith(origin))
  expect([strange, practice.received]).toEqual([[], []])

  await game.tap('AppAgreementPanel/btn_agree')
  await game.tap('Login/btn_app')
  await game.tap('AppLogin/list/0')
  // The list was tapped without btn_choice, so the player gets a message and no login; after
  // btn_choice the same tap works.
  await game.says('请仔细阅读并同意用户协议及隐私政策')
  await game.tap('AppLogin/btn_choice')
  await game.tap('AppLogin/list/0')
  const visitor = await game.asked(1020)
  expect(visitor).toMatchObject({ platform: 3, nickname: expect.stringMatching(/^Player\d{4}$/) })
  await game.sees('Loading')
  await game.sees('MainScene')

  // Marks where the second start begins. Without it, the search would find the first login again
  // and prove nothing about the openId being kept.
  const from = practice.received.length
  await page.reload()
  await game.sees('MainScene')
  expect(await game.asked(1020, from)).toMatchObject({ platform: 3, openId: visitor?.openId })
})

test('a maintenance keeps the player out until it is over', async () => {
  const notice = '停机维护至十点'
  const { practice, page } = await open({
    prepare: practice => {
      practice.maintenance = { content: notice, content_tc: '' }
    },
  })
  await game.reads('NoticePanel/txt_notice', notice)
  expect([await game.isShown('NoticePanel/btn_close'), practice.received]).toEqual([false, []])
  practice.maintenance = undefined
  await page.reload()
  await game.sees('MainScene')

  // a developer who skips an ordinary notice with a right click restarts the client, too
  const logins = count(1020)
  // The count is taken before the click, as the reload above has already caused a login.
  await game.tap('NoticePanel/btn_close', 'right')
  await game.until(() => count(1020) > logins)
  await game.sees('MainScene')
})

test.each<[what: string, current: Partial<VersionEntry>, gamePort: 0 | undefined, buttons: string[]]>([
  ['is no longer served', {}, 0, ['btn_update_alone']],
  ['must be updated', { anzhuo: '2.6.0' }, undefined, ['btn_update_alone']],
  ['can be updated', { anzhuo: '2.5.901' }, undefined, ['btn_update', 'btn_jump']],
])('the player of a version that %s is told so', async (_, current, gamePort, buttons) => {
  await open({
    prepare: ({ version }) => {
      Object.assign((version.versions as VersionEntry[])[0], current)
      // A port of 0 is a value of its own and has to get through, so ?? is used and not ||: 0
      // stays 0, while undefined keeps the port the practice already has.
      version.gamePort = gamePort ?? version.gamePort
    },
  })
  await game.sees('AppVersionUpdate')
  const shown = ['btn_update_alone', 'btn_update', 'btn_jump'].map(name => game.isShown(`AppVersionUpdate/${name}`))
  // The number of visible buttons is compared here and their names in the loop below; together
  // they rule out a button too many. No login may have been sent so far.
  expect([(await Promise.all(shown)).filter(Boolean).length, count(1020)]).toEqual([buttons.length, 0])
  for (const button of buttons) await game.sees(`AppVersionUpdate/${button}`)
  if (!buttons.includes('btn_jump')) return
  await game.tap('AppVersionUpdate/btn_jump')
  await game.sees('MainScene')
})

test('a player who is refused entry may ask again by logging in', async () => {
  const { practice } = await open({
    prepare: ({ version }) => Object.assign(version, { entryBan: 1, banText: '服务器已满' }),
  })
  await game.reads('SocketTipsPanel/txt_tips', '服务器已满')
  practice.version.entryBan = 0
  await game.tap('SocketTipsPanel/btn_cancel')
  await signIn()
  await game.sees('MainScene')
  // Entry was asked for twice, refused and then granted, but the login followed just once.
  expect([count(1041), count(1020)]).toEqual([2, 1])
})

test('a lost line comes back without the player noticing, unless four attempts in a row fail', async () => {
  const { practice } = await open()
  await game.sees('MainScene')

  practice.script.refuse = 1
  practice.drop()
  await game.until(() => count(1020) === 2)
  await game.misses('FrameWait')
  // One attempt is refused and the next succeeds. The return repeats the login, making two, but
  // doesn't ask for entry again, so 1041 stays at one.
  expect([await game.isShown('MainScene'), count(1041)]).toEqual([true, 1])

  practice.script.refuse = 3
  practice.drop()
  await game.reads('SocketTipsPanel/txt_tips', '网络异常，请重新连接')
  // All three refusals are used up when the message appears, so the sign-in that follows meets a
  // line that works.
  expect(practice.script.refuse).toBe(0)
  await game.tap('SocketTipsPanel/btn_cancel')
  await signIn()
  await game.sees('MainScene')
  // Logins: the start, the silent return and the sign-in by hand make three. Entry was asked for
  // at the start and at the sign-in, which makes two.
  expect([count(1020), count(1041)]).toEqual([3, 2])
})

test('a login on another device signs the player out, who may sign in again', async () => {
  const { practice } = await open()
  await game.sees('MainScene')
  const other = await Peer.connect(practice.port)
  // The openId has to be that of the running game, or the practice would have no reason to sign it
  // out.
  other.send(1020, { platform: 3, openId: 'a-known-device', nickname: '', headUrl: '0', sex: 0, mobile: '' })
  await game.reads('SocketTipsPanel/txt_tips', '该账号已在其它设备登录，点击确定重新登录！')
  await game.tap('SocketTipsPanel/btn_sure')
  await game.until(() => count(1020) === 3)
  await game.misses('SocketTipsPanel')
  // The login of the other device is the second of three. It asked for no entry, so both 1041
  // requests are the game's own: at the start and after the tap.
  expect([await game.isShown('Login'), count(1041)]).toEqual([false, 2])
  other.close()
})

test('without its first script the page says so, and a tap asks for it again', async () => {
  const missing = /index-/
  const { page } = await open({ missing })
  const notice = page.getByText('网络异常，请点击屏幕重新连接')
  await notice.waitFor()
  // The script has to be reachable again before the tap, or the new attempt would fail like the
  // first.
  await page.unroute(missing)
  await notice.click()
  await game.sees('MainScene')
})

test('without the script that draws, or the memory to draw in, the page says so and offers a restart', async () => {
  const missing = /painter/
  const { page, errors } = await open({ missing })
  const restart = async (faults: number) => {
    await page.getByText('画面无法显示，请重新启动游戏').waitFor()
    // splice empties the list while counting it, so the expected error of the missing script
    // doesn't fail the check after the test. The lost graphics memory must cause none.
    expect(errors.splice(0)).toHaveLength(faults)
    await page.unroute(missing)
    await page.getByRole('button', { name: '重新启动' }).click()
  }
  await restart(1)
  await game.sees('MainScene')

  // some phones never give the graphics memory back
  await page.evaluate(() => {
    // There is no restoreContext afterwards, so the page has to offer the restart by itself.
    document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context')?.loseContext()
  })
  await restart(0)
  await game.sees('MainScene')
})
