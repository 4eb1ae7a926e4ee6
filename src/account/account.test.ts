/*
 * Plays the account panels as a player would: `hand` types, taps and lets time pass, and `done`
 * gathers what the game did in answer, such as tips and messages sent. Tests call `forget` before
 * a step so that `done` holds only what that step caused. Events and replies are raised by hand in
 * place of a server. `config`, `Data` and `miniHost` are shared objects that the tests write to
 * directly, so the setup before each test matters.
 */
import { beforeEach, expect, it, test, vi } from 'vitest'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { Button, List, TextInput } from '../engine'
import type { Hand } from '../engine/headless'
import type { BaseScene } from '../framework/BaseScene'
import { config, ReleasePlatform } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../lobby/fixture'
import { forgetPlayer } from '../net/forgetPlayer'
import { miniHost } from '../platform/miniHost'
import '.'
import type { AppBindPhone } from './binding/AppBindPhone'
import type { BindAccountPanel } from './binding/BindAccountPanel'
import type { AppIdentity } from './identity/AppIdentity'
import { account } from './messages'
import type { AppChangeName } from './panels/AppChangeName'
import type { AuthPanel } from './panels/AuthPanel'

let hand: Hand

beforeEach(() => {
  hand = openLobby()
  vi.unstubAllGlobals()
  // Some tests switch to overseas or to a mini-game; without this the next test would inherit it.
  Object.assign(config, { os: false, platform: ReleasePlatform.APP })
})

/**
 * Lets 400 ms pass, so that a test looks at the view and taps it only after that time of opening.
 */
const open = <View>(name: string, ...args: unknown[]) => {
  const view = show<View>(name, ...args)
  hand.run(400)
  return view
}

test('an impossible identity number is not sent; a possible one gives the age', () => {
  // Noon of 1 June 2024 in China, as months count from 0. The number below holds the birthday 31
  // December 1949, which has not come round yet that year, hence the age 74 further down.
  hand.wall = Date.UTC(2024, 5, 1, 4)
  Object.assign(Data.login, { type: 5, openid: 'A', mobile: '' })
  const form = open<AppIdentity>('AppIdentity')
  const submit = (name: string, code: string) => {
    forget()
    hand.type(form.txt_name, name)
    hand.type(form.txt_idcode, code)
    hand.tap(form.btn_submit)
    return done
  }
  expect(submit('', '11010519491231002X')).toEqual(['sTips 请输入姓名'])
  // In turn: empty, one character short, a small x, a wrong check digit, and one character too
  // many.
  for (const code of ['', '11010519491231002', '11010519491231002x', '110105194912310021', '11010519491231002X0']) {
    expect(submit('灯', code)).toEqual(['sTips 请输入正确的身份证号'])
  }
  expect(submit('灯', '11010519491231002X')).toEqual(['wait', '1012 A 灯 11010519491231002X'])
  forget()
  // Raised in place of the server's answer; only after it is the age sent on and the form removed.
  eventUtils.event(EventName.SAVE_USER_IDCODE_AGE)
  expect(done).toEqual(['wait', '1023 5 A  74', 'removeAppIdentity'])
  sceneLayer.remove(form)
  expect([form.txt_name.text, form.txt_idcode.text]).toEqual(['', ''])
})

// iOS adds 4 in both regions, while overseas 6 takes the place of 2 and 3.
it.each([
  ['android', false, [2, 3]],
  ['ios', false, [2, 3, 4]],
  ['android', true, [6]],
  ['ios', true, [4, 6]],
])('what an account can be bound to on %s, overseas: %s', (systemType, os, methods) => {
  config.os = os
  vi.stubGlobal('appShell', { systemType })
  const { frame, list } = open<BindAccountPanel & { list: List }>('BindAccountPanel')
  expect(list.array).toEqual(methods)
  // The frame grows with the list: its lower edge stays 60 below the last row, whether one row is
  // shown or three.
  expect(frame.y + frame.height).toBe(list.y + list.height + 60)
})

test('the next code can be asked for after a minute, also when the form was closed meanwhile', () => {
  Data.timerUtils.start()
  const form = open<AppBindPhone>('AppBindPhone')
  const send = (phone: string) => {
    forget()
    hand.type(form.txt_phone, phone)
    hand.tap(form.btn_code)
    return done
  }
  expect(send('138001380001')).toEqual(['sTips 请输入正确的手机号'])
  expect(send('13800138000')).toEqual(['1010 13800138000'])
  // Just over a second, so one step of the countdown is done: the label shows 59 and a second tap
  // sends nothing.
  hand.run(1100)
  expect([form.btn_code.label, send('13800138000')]).toEqual(['59秒', []])
  sceneLayer.remove(form)
  // With the 1100 ms from before, more than a minute has passed, most of it while no form was
  // there to count.
  hand.run(60_000)
  open('AppBindPhone')
  expect([form.btn_code.label, send('13800138000')]).toEqual(['获取验证码', ['1010 13800138000']])
})

test('a tap beside the panel for the repeated name closes only that panel; a later name costs a video', () => {
  Object.assign(Data.user, { nickName: '守灯人', nameChangeTime: 0, videoVip: 1 })
  const panel = open<AppChangeName & { btn_submit: Button }>('AppChangeName')
  expect([panel.btn_common.visible, panel.btn_submit.visible]).toEqual([true, false])
  // the answer to the first change was lost with the line
  Data.user.nameChangeTime = 1
  // Makes the open panel look at `nameChangeTime` again; the tap below needs `btn_submit`, which
  // was hidden until now.
  eventUtils.event(EventName.READ_AGAIN)
  hand.type(panel.txt_name, '')
  hand.tap(panel.btn_submit)
  expect(done).toEqual(['sTips 请输入名称'])
  forget()
  hand.type(panel.txt_name, '新名')
  hand.tap(panel.btn_submit)
  expect(done).toEqual(['removeWait', '2600', '6102', '6701', 'showAppRenameRepeatConfirm'])
  const question = open<BaseScene>('AppRenameRepeatConfirm')
  // A point outside both panels. Had the tap reached the lower one too, `panel.parent` would be
  // gone as well.
  hand.tap(20, 20)
  hand.run(400)
  expect([question.parent !== undefined, panel.parent !== undefined]).toEqual([false, true])
})

test('a tap beside the question for a skipped video closes only that, not the panel for the name below it', () => {
  const panel = open<BaseScene>('AppChangeName')
  const question = open<BaseScene>('MadPrompt')
  hand.tap(20, 20)
  hand.run(400)
  expect([question.onDisplay, panel.onDisplay]).toEqual([false, true])
})

test('the first change of name is free, the next one costs a video', () => {
  const buttons = () => {
    const { btn_common, btn_submit } = open<AppChangeName>('AppChangeName')
    // Closed at once, so that the next call opens the panel anew and sees the changed count.
    sceneLayer.remove('AppChangeName')
    return [btn_common.visible, btn_submit.visible]
  }
  Data.user.nameChangeTime = 0
  expect(buttons()).toEqual([true, false])
  // Feeds a successful reply to the handlers in `account`, which uses up the free change.
  listen([account])(6502, { code: 1 })
  expect(buttons()).toEqual([false, true])
})

test('the host’s own button asks for the profile, and only while its panel is open', () => {
  config.platform = ReleasePlatform.WX
  const calls: string[] = []
  let tap: (result: object) => void = () => {}
  const button = {
    show: () => calls.push('show'),
    hide: () => calls.push('hide'),
    onTap: (hear: typeof tap) => {
      tap = hear
    },
  }
  Object.assign(miniHost, {
    getSystemInfoSync: () => ({ windowWidth: 390, windowHeight: 844 }),
    // `push` returns the new length, here above 0, so the expression records the call and still
    // yields the button.
    createUserInfoButton: () => calls.push('create') && button,
  })
  const granted = vi.fn()
  const panel = open<AuthPanel>('AuthPanel', granted)
  // Closing and opening again must reuse the host's button: it is created once, then hidden and
  // shown.
  sceneLayer.remove(panel)
  open('AuthPanel', granted)
  // A refusal from the host leaves everything as it was: no sign of consent, no callback, and the
  // panel stays open for the second try.
  tap({ errMsg: 'getUserInfo:fail auth deny' })
  expect([calls, Data.login.isAuth, granted.mock.calls.length]).toEqual([['create', 'hide', 'show'], false, 0])
  tap({ errMsg: 'getUserInfo:ok', userInfo: { nickName: '小岛', avatarUrl: 'a.png', gender: 1 } })
  expect([done, Data.user.nickName, granted.mock.calls.length]).toEqual([['2330 小岛 a.png 1'], '小岛', 1])
  expect([calls.at(-1), panel.parent]).toEqual(['hide', undefined])
})

// `afterLogin` is the name the server gives at the next sign-in. If it is still the old one, the
// paid change got lost and is sent again; `meanwhile` runs before that sign-in.
test.each<[string, afterLogin: string, expected: string[], meanwhile?: () => void]>([
  ['is asked for again if the line was lost before', '守灯人', ['wait', '6502 1 新名']],
  ['is not asked for again if the server has given it', '新名', []],
  ['is not asked for again after another account was signed in', '守灯人', [], forgetPlayer],
])('a new name that a video has paid for %s', (_, afterLogin, expected, meanwhile) => {
  Object.assign(Data.user, { nickName: '守灯人', nameChangeTime: 1, videoVip: 1 })
  // Stands in for the question about a repeated name and answers it at once with the new name.
  Object.assign(Control, { showAppRenameRepeatConfirm: (repeated: (name: string) => void) => repeated('新名') })
  const panel = open<AppChangeName & { btn_submit: Button }>('AppChangeName')
  hand.type(panel.txt_name, '新名')
  hand.tap(panel.btn_submit)
  meanwhile?.()
  Data.user.nickName = afterLogin
  forget()
  eventUtils.event(EventName.READ_AGAIN)
  expect(done).toEqual(expected)
})

test.each([
  ['may wait is put off by a tap beside its panel', false, ['wait']],
  ['may not wait keeps the player out, also one who has put another off', true, []],
])('in a mini-game, a version that %s', (_, closed, expected) => {
  config.platform = ReleasePlatform.WX
  const goOn = vi.fn()
  // Removing this one must not call `goOn`, or the count below would be one too high. It also
  // gives the second case a player who has already put a version off.
  sceneLayer.remove(open<BaseScene>('AppVersionUpdate', { closed: false }, goOn))
  const panel = open<BaseScene>('AppVersionUpdate', { closed }, goOn)
  hand.tap(20, 20)
  // `expected` serves twice: its length is also the number of times `goOn` has to run, once or not
  // at all.
  expect([panel.onDisplay, goOn.mock.calls.length, done]).toEqual([closed, expected.length, expected])
})

test.each([
  ['AppBindPhone', ['txt_phone', 'txt_code']],
  ['AppExchangeCode', ['txt_code']],
])('what was typed into %s is there again for the same player only', (name, fields) => {
  // Reads the fields before typing into them, so each call returns what the previous one left
  // behind: nothing at first, "138" for the same uid, and nothing again for uid 8.
  const texts = (uid: number) => {
    Data.user.uid = uid
    const form = open<BaseScene & Record<string, TextInput>>(name)
    const found = fields.map(field => form[field].text)
    for (const field of fields) hand.type(form[field], '138')
    sceneLayer.remove(form)
    return found
  }
  const [empty, typed] = ['', '138'].map(text => fields.map(() => text))
  expect([texts(7), texts(7), texts(8)]).toEqual([empty, typed, empty])
})
