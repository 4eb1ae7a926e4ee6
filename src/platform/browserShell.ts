import { Words } from '../data/LanguageUtils'
import { page, stage, storage } from '../engine'
import type { Answer, Shell, ShellError, ShellModule } from './shell'

/** Error code for a native module that does not exist. */
export const ABSENT = -1

/** The error that tells the player to use a feature in the phone app. */
export const absence = (): ShellError => ({ code: ABSENT, msg: Words.TIPUTILS_ONLY_IN_APP })

/** Where a browser stores the id that a phone would have. */
export const DEVICE_KEY = 'vesk_rider_device'

/** The id is random, since anyone who knows it can act as the visitor of this browser. */
function newDeviceId(): string {
  const id = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
  storage.set(DEVICE_KEY, id)
  return id
}

/** Height that a notch covers at the top, in design units. */
function notch(): number {
  const probe = document.body.appendChild(document.createElement('div'))
  probe.style.paddingTop = 'env(safe-area-inset-top)'
  const inset = Number.parseFloat(getComputedStyle(probe).paddingTop) || 0
  probe.remove()
  return inset / Math.max(page.width / stage.designWidth, page.height / stage.designHeight)
}

/** Modules for statistics, which answer with success and do nothing. All others answer with an error. */
const AGREEING = ['umAnalytics', 'readId', 'adjust']

/** Says nothing if nothing can be read: any answer would replace what the player has typed. */
function readClipboard(done: (text: string) => void) {
  // a text that was copied from a page often ends with a line break
  navigator.clipboard?.readText?.().then(
    text => text && done(text.trim()),
    () => {},
  )
}

const standIn = (id: string): ShellModule =>
  new Proxy({} as ShellModule, {
    get: (_, operation: string) => (param?: object, answer?: Answer) => {
      browserShell.calls.push([id, operation, param])
      if (AGREEING.includes(id)) answer?.({ status: true })
      else if (id === 'clipBoard') readClipboard(text => answer?.({ value: text }))
      else answer?.(undefined, absence())
    },
  })

/** Lets a browser run the client of the phone app: it stands in for the phone and for all native modules. */
export const browserShell: Shell & { calls: [module: string, operation: string, param?: object][] } = {
  /** What the native modules were asked. */
  calls: [],
  get systemType() {
    return page.isIOS ? 'ios' : page.isAndroid ? 'android' : 'browser'
  },
  systemVersion: '',
  get deviceId() {
    return storage.get(DEVICE_KEY) ?? newDeviceId()
  },
  get safeArea() {
    return { top: notch() }
  },
  frameName: '',
  get winWidth() {
    return page.width
  },
  get winHeight() {
    return page.height
  },
  // a window cannot be turned, and has no launch picture but that of the page
  setScreenOrientation() {},
  closeLaunchView() {},
  openApp() {
    throw new Error('a browser opens no apps')
  },
  appInstalled: (_, answer) => answer({ installed: false }),
  closeWidget() {
    throw new Error('a page cannot close itself')
  },
  rebootApp: () => page.reload(),
  addEventListener(event, hear) {
    const state = event === 'pause' ? 'hidden' : 'visible'
    document.addEventListener('visibilitychange', () => document.visibilityState === state && hear())
  },
  require: standIn,
}
