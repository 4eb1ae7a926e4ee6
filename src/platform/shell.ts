import { Words } from '../data/LanguageUtils'
import { browserShell } from './browserShell'
import { report } from './reports'

/** The phone's system, as the shell names it. */
export const Platform = { ANDROID: 'android', IOS: 'ios' } as const

/** What a module of the shell answers: a result, or what went wrong. */
// biome-ignore lint/suspicious/noExplicitAny: every operation has a result of its own
export type Answer = (result?: Record<string, any>, error?: ShellError) => void

export interface ShellError {
  code: number
  /** For the player. */
  msg: string
}

// biome-ignore lint/suspicious/noExplicitAny: some operations answer at once
export type ShellModule = Record<string, (param: object, answer?: Answer) => any>

/** What the phone app around the client offers. Whatever it lacks fails at the call. */
export interface Shell {
  /** One of `Platform`, or something else where the client runs on no phone. */
  systemType: string
  systemVersion: string
  deviceId: string
  /** What the device keeps clear of the screen's edges. */
  safeArea: { top: number }
  /** How the screen may be held. */
  setScreenOrientation(param: { orientation: 'sensor_portrait' }): void
  /** Takes away the picture that the player sees until the client draws. */
  closeLaunchView(): void
  /** Opens another app, or a page of the store or the browser. */
  openApp(param: object, answer?: Answer): void
  appInstalled(param: { appBundle: string }, answer: Answer): void
  closeWidget(param: { silent: string }): void
  rebootApp(): void
  addEventListener(event: 'resume' | 'pause', hear: () => void): void
  /** A native module by its identifier. */
  require(id: string): ShellModule
}

/** The phone app puts its shell into the page; a browser has a stand-in. */
export const shell = (): Shell => (globalThis as { appShell?: Shell }).appShell ?? browserShell

/** The phone's system; empty where nobody can tell. */
export function systemType(): string {
  try {
    return shell().systemType
  } catch {
    return ''
  }
}

/** Asks a module of the shell. One that fails at the call answers with an error, so that nobody waits for ever. */
export function askModule(id: string, operation: string, param: object = {}, answer: Answer = () => {}) {
  try {
    shell().require(id)[operation](param, answer)
  } catch (error) {
    report.error({ error })
    answer(undefined, { code: -1, msg: Words.TIPUTILS_SQQQSB })
  }
}
