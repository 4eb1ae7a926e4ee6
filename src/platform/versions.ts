import { Control } from '../control/Control'
import { LanguageUtils } from '../data/LanguageUtils'
import { config, ReleasePlatform } from '../framework/config'
import { game } from '../framework/game'
import { Platform, systemType } from './shell'

/** A package version as the version service knows it. */
export interface VersionEntry {
  /** Beginning of the package version on Android; outside phones, the whole package version. */
  zong: string
  /** Beginning of the package version on iOS. */
  zong2: string
  /** 1 if the store is reviewing the version, which then uses a server of its own. */
  type: number
  /** Current versions on Android, iOS and mini-game hosts. */
  anzhuo?: string
  pingguo?: string
  weixin?: string
  /** What an update brings, in simplified and traditional Chinese. */
  content?: string
  content_tc?: string
}

export interface Comparison {
  /** Whether there is a newer version. */
  update: boolean
  /** Whether this version may no longer be played. */
  closed: boolean
  updateTip?: string
}

/** Which versions may play, and where. */
export const versions = {
  /** The entry of the installed package: the first that fits. */
  __getHttpVerson(list?: VersionEntry | VersionEntry[]): VersionEntry | undefined {
    if (!Array.isArray(list)) return list
    const { PACKAGE_V } = config
    const system = systemType()
    return list.find(({ zong, zong2 }) => {
      if (system === Platform.ANDROID) return PACKAGE_V.startsWith(zong)
      return system === Platform.IOS ? PACKAGE_V.startsWith(zong2) : PACKAGE_V === zong
    })
  },

  /** Chooses the game server and goes on, unless the player should update first. */
  __versonHandle(entry: VersionEntry | undefined, callback: () => void) {
    config.socketAddress = entry?.type === 1 ? config.socketExamineAddress : config.socketReleaseAddress
    const [local, current] = entry ? versionsOf(entry) : []
    const result = local && current ? versions.appVersonContrast(local, current) : undefined
    if (!result?.update && !result?.closed) {
      callback()
      return
    }
    const isSimplified = LanguageUtils.language === LanguageUtils.CHINESE
    result.updateTip = (isSimplified ? entry?.content : entry?.content_tc) ?? ''
    Control.showAppVersitonUpdate(result, callback)
  },

  /**
   * A difference in the first two parts closes the version, whichever is ahead. The third parts are compared as texts:
   * within the same first digit an update may wait.
   */
  appVersonContrast(local: string, online: string): Comparison {
    const [own, current] = [local.split('.'), online.split('.')]
    if (own[0] !== current[0] || own[1] !== current[1]) return { update: true, closed: true }
    const [ownPatch = '', patch = ''] = [own[2], current[2]]
    return ownPatch < patch ? { update: true, closed: ownPatch[0] !== patch[0] } : { update: false, closed: false }
  },
}

/** The version of this build, and the current one of its platform. */
function versionsOf({ anzhuo, pingguo, weixin }: VersionEntry) {
  if (config.platform !== ReleasePlatform.APP) return [config.v, weixin]
  return game.phoneModel === 'ios' ? [config.IOS_V, pingguo] : [config.ANDROID_V, anzhuo]
}

declare module '../framework/EventArgs' {
  interface EventArgs {
    TEST_GAME_VERSION: [list?: VersionEntry | VersionEntry[]]
  }
}
