import { timers } from '../../engine'
import { safeArea } from '../../framework/BaseScene'
import { config, log } from '../../framework/config'
import { callHost } from '../miniHost'
import type { HostApi, HostKind } from './api'

/** Holds the resource version of the package that started last. */
const VERSION_KEY = 'local_plonx_v'
/** Where the host keeps the files that the engine has fetched. */
const CACHE = 'resources'
const PAUSE = 100

/** Returns a number below 0 if the first version is the lower one. */
function compareVersion(one: string, other: string): number {
  const [left, right] = [one, other].map(version => version.split('.').map(Number))
  const place = left.findIndex((part, i) => part !== (right[i] ?? 0))
  if (place < 0) return left.length < right.length && right.slice(left.length).some(Boolean) ? -1 : 0
  return left[place] - (right[place] ?? 0)
}

/** Enters the game, unless the host is too old for it; files of another version are deleted before. */
export function checkVersion({ api, leastVersion }: HostKind, enter: () => void) {
  const { SDKVersion, statusBarHeight } = api.getSystemInfoSync()
  safeArea.height = statusBarHeight
  if (compareVersion(SDKVersion, leastVersion) < 0) {
    const text = '当前客户端版本过低，无法使用该功能，请升级到最新版本后重试。'
    callHost('wxAlert', '提示', text, api.exitMiniProgram, api.exitMiniProgram)
    return
  }
  let last = ''
  try {
    last = api.getStorageSync(VERSION_KEY)
    api.setStorageSync(VERSION_KEY, config.local_res_v)
  } catch (error) {
    // a full storage keeps nobody out
    log(error)
  }
  if (last && last !== config.local_res_v) clearLocalPackage(api, () => timers.once(PAUSE, api, enter))
  else enter()
}

/** Deletes the files that were fetched. One that cannot be deleted does not keep the player out. */
function clearLocalPackage(api: HostApi, done: () => void) {
  const dirPath = `${api.env.USER_DATA_PATH}/${CACHE}`
  const skip = (error: unknown) => {
    log(error)
    done()
  }
  try {
    const manager = api.getFileSystemManager()
    const success = ({ files }: { files: string[] }) => {
      let left = files.length
      const deleted = () => {
        left--
        if (!left) done()
      }
      if (!left) done()
      for (const name of files) remove(`${dirPath}/${name}`, deleted)
    }
    const remove = (filePath: string, deleted: () => void) => {
      const fail = (error: unknown) => {
        log(error)
        deleted()
      }
      try {
        manager.unlink({ filePath, success: deleted, fail })
      } catch (error) {
        fail(error)
      }
    }
    manager.readdir({ dirPath, success, fail: skip })
  } catch (error) {
    skip(error)
  }
}
