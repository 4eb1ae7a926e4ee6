import { ABSENT, absence, browserShell } from './browserShell'
import { report } from './reports'

/** The phone's system, as the shell names it. */
export const Platform = { ANDROID: 'android', IOS: 'ios' } as const

/** What a module of the shell answers: a result, or what went wrong. */
// biome-ignore lint/suspicious/noExplicitAny: every operation has a result of its own
export type Answer = (result?: Record<string, any>, error?: ShellError) => void

export interface ShellError {
  code: number
  /** Text for the player. */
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
  /** Height that the device keeps clear at the top of the screen. */
  safeArea: { top: number }
  /** The window, and the name of the frame that the client lives in. */
  winWidth: number
  winHeight: number
  frameName: string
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

const appShell = () => (globalThis as { appShell?: Shell }).appShell

/** The phone app puts its shell into the page; a browser has a stand-in. */
export const shell = (): Shell => appShell() ?? browserShell

/** Whether the client runs in the phone app. In a browser there are no stores and no advertisements. */
export const hasShell = () => appShell() !== undefined

/** Whether the error says that there is no such module. */
export const isAbsent = (error?: ShellError) => error?.code === ABSENT

/** Parses a text of a module. A damaged one gives undefined, since the message of an error would quote the text. */
// biome-ignore lint/suspicious/noExplicitAny: every provider has a form of its own
export function jsonOf(text: string): any {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** The phone's system; empty if it is unknown. */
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
    answer(undefined, absence())
  }
}

/** Asks a module for something that it returns at once. Gives undefined if there is no such module. */
export function askAtOnce(id: string, operation: string) {
  try {
    return shell().require(id)[operation]({})
  } catch {
    return undefined
  }
}

/** Whether a module can work now. Some modules answer with true, others with a record. */
export function isModuleReady(id: string): boolean {
  const answer = askAtOnce(id, 'isReady')
  return answer === true || Boolean(answer?.status)
}
