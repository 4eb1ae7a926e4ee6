import type { Random } from '../../practice/random'
import type { HostApi } from '../../src/platform/host/api'
import { Permission } from '../../src/platform/miniHost'
import type { Answer } from '../../src/platform/shell'

/** Does something when a provider or a host has had its time. */
type Later = (action: () => void) => void

/** Share of questions that a provider, a host or the player answers with no. */
const REFUSED = 0.25

/** The shell of the phone app, whose providers name another account each time. */
export function makeShell(systemType: string, random: Random, later: Later) {
  let accounts = 0
  const next = () => String(++accounts)
  const results: Record<string, () => object> = {
    'taptap.loginWithTapTap': () => ({
      status: true,
      user: { serverData: JSON.stringify({ authData: { taptap: { openid: next(), name: '小岛' } } }) },
    }),
    'Apple.login': () => ({ status: true, authInfo: { authorizationCode: 'A', identityToken: 'I', user: next() } }),
    'GoogleSignIn.signIn': () => ({
      eventType: 'onSignIn',
      userInfo: { authentication: { idToken: 'I', clientID: next() } },
    }),
    'adjust.getGoogleAdId': () => ({ status: true, GoogleAdId: 'advertising' }),
  }
  /** Hears how the check of the player's age has ended. */
  let judge: Answer = () => {}
  const ask = (what: string) => (_?: object, answer?: Answer) => {
    const result = results[what]
    if (what === 'taptap.currentUserAgeLimit') return { ageRange: 18 }
    if (what === 'taptap.startup') later(() => judge({ code: 500 }))
    if (what === 'taptap.gameInit' && answer) judge = answer
    else if (!result) answer?.({ status: true })
    else later(() => (random() < REFUSED ? answer?.(undefined, { code: 1001, msg: '对不起' }) : answer?.(result())))
  }
  return {
    ...{ systemType, systemVersion: '17.2', deviceId: 'device', safeArea: { top: 40 } },
    ...{ winWidth: 390, winHeight: 844, frameName: 'game', addEventListener() {}, closeLaunchView() {} },
    require: (id: string) => new Proxy({}, { get: (_, operation: string) => ask(`${id}.${operation}`) }),
  }
}

/** A mini-game host. Its invisible button takes every tap while it is shown. */
export function makeHost(random: Random, later: Later) {
  const profile = { userInfo: { nickName: '小岛', gender: 1, avatarUrl: '' } }
  const isRefused = () => random() < REFUSED
  const button = {
    isShown: false,
    tap() {},
    show() {
      button.isShown = true
    },
    hide() {
      button.isShown = false
    },
    onTap(hear: (result: object) => void) {
      const answer = () => (isRefused() ? { errMsg: Permission.DENIED } : { errMsg: Permission.GRANTED, ...profile })
      button.tap = () => later(() => hear(answer()))
    },
  }
  type Asked = { success(result: object): void; fail(error: object): void }
  const answering = (result: object) => (asked: Asked) =>
    later(() => (isRefused() ? asked.fail({}) : asked.success(result)))
  const operations: Record<string, unknown> = {
    getSystemInfoSync: () => ({ SDKVersion: '3.0.0', statusBarHeight: 40, screenWidth: 390, screenHeight: 844 }),
    getStorageSync: () => '',
    login: answering({ code: 'C' }),
    getUserInfo: answering(profile),
    createUserInfoButton: () => button,
    showModal: ({ success }: Asked) => later(() => success(isRefused() ? { cancel: true } : { confirm: true })),
  }
  /** Whatever else the host has: it does nothing, and gives more of its kind. */
  const anything: object = new Proxy(() => anything, { get: (_, name) => (name === 'then' ? undefined : anything) })
  const api = new Proxy({}, { get: (_, name: string) => operations[name] ?? anything }) as HostApi
  return { api, button }
}
