import { Data } from '../data/Data'
import { config } from '../framework/config'
import { isAgreed } from './signIns/agreement'

/** Most reports in one run. Each text is reported only once, since an error may come with every frame. */
const MOST = 30
const told = new Set<string>()

/**
 * What went wrong on players' devices: online builds send it to the operator. A report that cannot be sent is lost, and
 * so is one of a player who has not agreed to the documents yet.
 */
export const report = {
  /** An uncaught error. */
  error({ error }: { error: unknown }) {
    if (config.online) report.httpMessage(`${prefix()}：${(error as Error).stack}`)
  },

  /** Something odd that the client has met. */
  warn(text: string) {
    if (config.online) report.httpMessage(`${prefix()} warn：${text}`)
  },

  httpMessage(errorMsg: string) {
    if (!isAgreed() || told.has(errorMsg) || told.size === MOST) return
    told.add(errorMsg)
    const headers = { 'Content-Type': 'application/json' }
    fetch(config.errorInterface, { method: 'POST', headers, body: JSON.stringify({ errorMsg }) }).catch(() => {})
  },
}

function prefix() {
  const { PACKAGE_V, platform, v, ANDROID_V, IOS_V } = config
  const build = `package：${PACKAGE_V}；${platform}平台；版本号：${v}；安卓版本号：${ANDROID_V}；IOS版本号：${IOS_V}`
  return `[${build}]${Data.user.uid || ''}`
}
