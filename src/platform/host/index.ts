import { log } from '../../framework/config'
import { deployment } from '../../framework/deployment'
import { startAdapter } from './adapter'
import type { HostApi, HostKind, Statistics } from './api'

/** What the hosts and their helpers put into the global scope. */
interface HostScope {
  wx?: HostApi
  qq?: HostApi
  /** Another host, which the game isn't made for. */
  swan?: unknown
  swanGlobal?: unknown
  uma?: Statistics
  /** Reads the engine's XML files where there is no document. */
  Parser?: unknown
  DOMParser?: unknown
}

const scope = globalThis as HostScope

/** The host around the client. The second host is looked for first, since it offers both interfaces. */
function hostKind(): HostKind | undefined {
  const { qq, swan, swanGlobal, wx } = scope
  const { miniGameAds: ads } = deployment
  if (swan && swanGlobal) return undefined
  if (qq) return { api: qq, loginMessage: 1002, leastVersion: '1.15.0', ads: ads.qq }
  return wx && { api: wx, loginMessage: 1000, leastVersion: '2.9.0', ads: ads.wx }
}

function startStatistics() {
  try {
    if (!scope.uma) throw new Error('no statistics')
    const appKey = deployment.miniGameStatistics[scope.qq ? 'qq' : 'wx']
    scope.uma.init({ appKey, useOpenid: true, autoGetOpenid: false, debug: true, uploadUserInfo: true })
    scope.Parser ??= scope.DOMParser
  } catch (error) {
    log(error)
  }
}

/** Enters the game through the host around it, if that is new enough. Returns false if there is no host. */
export function startInHost(enter: () => void): boolean {
  startStatistics()
  const kind = hostKind()
  if (kind) startAdapter(kind, scope.uma, enter)
  return kind !== undefined
}
