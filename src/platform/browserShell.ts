import { Words } from '../data/LanguageUtils'
import { page, stage, storage } from '../engine'
import type { Answer, Shell, ShellError, ShellModule } from './shell'

/** The code of an answer that no module has given: there is none. */
export const ABSENT = -1

/** Tells the player what is not to be had here. */
export const absence = (): ShellError => ({ code: ABSENT, msg: Words.TIPUTILS_ONLY_IN_APP })

const DEVICE_KEY = 'vesk_rider_device'

/** Whoever knows it can act as the visitor of this browser. */
function newDeviceId(): string {
  const id = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
  storage.set(DEVICE_KEY, id)
  return id
}

/** What a notch covers of the top, in design units. */
function notch(): number {
  const probe = document.body.appendChild(document.createElement('div'))
  probe.style.paddingTop = 'env(safe-area-inset-top)'
  const inset = Number.parseFloat(getComputedStyle(probe).paddingTop) || 0
  probe.remove()
  return inset / Math.max(page.width / stage.designWidth, page.height / stage.designHeight)
}

/** Statistics: their data go nowhere. Every other native module says that it cannot do what it is asked. */
const AGREEING = ['umAnalytics', 'readId', 'adjust']

const standIn = (id: string): ShellModule =>
  new Proxy({} as ShellModule, {
    get: (_, operation: string) => (param?: object, answer?: Answer) => {
      browserShell.calls.push([id, operation, param])
      if (AGREEING.includes(id)) answer?.({ status: true })
      else answer?.(undefined, absence())
    },
  })

/** Lets a browser run the client of the phone app: answers for the phone, and at once for all native modules. */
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
  /** A window is as it is. */
  setScreenOrientation() {},
  closeLaunchView: () => document.getElementById('launch')?.remove(),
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
