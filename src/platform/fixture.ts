import { vi } from 'vitest'
import words from '../../assets/i18n/cn.json'
import { createStore } from '../boot/store'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { setWords } from '../data/LanguageUtils'
import { type Hand, startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import type { Answer } from './shell'

/** The query whose answer tells the counters of the videos. */
const VIDEOS = 6102
/** A dead line looks as any other, but the server hears nothing. */
export const line = { isDead: false }

type Call = [what: string, ...params: unknown[]]

/** What shell, modules, screens and server were asked, in order. */
export let calls: Call[] = []
const answering = new Map<string, Answer>()

/** A phone whose native modules answer from a table: "module.operation" → result, or error code as an `Error`. */
export function phone(systemType: 'android' | 'ios', answers: Record<string, unknown> = {}) {
  const record = (what: string) => (param?: unknown, answer?: Answer) => {
    calls.push(param === undefined ? [what] : [what, param])
    const result = answers[what]
    if (answer) answering.set(what, answer)
    if (result instanceof Error) answer?.(undefined, { code: Number(result.message), msg: '对不起' })
    else if (what in answers) answer?.(result as object)
    return result
  }
  vi.stubGlobal('appShell', {
    ...{ systemType, systemVersion: '17.2', deviceId: 'device', safeArea: { top: 40 } },
    ...{ winWidth: 390, winHeight: 844, frameName: 'game' },
    ...{ openApp: record('openApp'), appInstalled: record('appInstalled'), closeWidget: record('closeWidget') },
    rebootApp: record('rebootApp'),
    addEventListener(event: string, hear: Answer) {
      calls.push(['listen', event])
      answering.set(event, hear)
    },
    require: (id: string) => new Proxy({}, { get: (_, operation: string) => record(`${id}.${operation}`) }),
  })
}

/** Lets a module answer late, or report something that nobody has asked for. */
export const report = (what: string, result?: object) => answering.get(what)?.(result)

/** The client of a player who is logged in, without screens, and without a shell until there is a `phone`. */
export function openPlatform(): Hand {
  const hand = startHeadless()
  createStore()
  Data.login.reach('signedIn')
  setWords(words)
  calls = []
  answering.clear()
  vi.unstubAllGlobals()
  config.os = false
  const operation =
    (_: object, name: string) =>
    (...args: unknown[]) =>
      calls.push([name, ...args.filter(arg => typeof arg !== 'function')])
  for (const name of Object.keys(Control)) delete Control[name as keyof typeof Control]
  Object.setPrototypeOf(Control, new Proxy({}, { get: operation }))
  const send = (...args: unknown[]) => {
    calls.push(['send', ...args])
    if (args[0] === VIDEOS && !line.isDead) eventUtils.event(EventName.UPDATE_ADV_INFO)
  }
  line.isDead = false
  eventUtils.clear()
  game.server = { send, close() {}, ing: true } as never
  return hand
}

/** The calls since the last time, each as a line of words and numbers. */
export function since(): string[] {
  const lines = calls.map(([what, ...params]) =>
    [what, ...params.filter(param => typeof param !== 'object').map(String)].join(' '),
  )
  calls = []
  return lines
}
