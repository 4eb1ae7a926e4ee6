import { loader } from '../engine'
import { config, version } from '../framework/config'

/** The settings of a deployment that may change without a new build. Keys that begin with "//" are remarks. */
export interface ConfigFile {
  // Server addresses; the game servers without port and path

  /** The developers' own server, for test builds. */
  localSocket: string
  socket: string
  socket_app: string
  /** For packages under store review. */
  socket_examine_app: string
  socket_version: string
  updateNoticeUrl: string

  // Advertisements

  allowVideo: boolean
  allowResultBanner: boolean
  videoFailGetReward: boolean
  bannerAdCloseDestroy: boolean
  appVideoExamine: boolean
  resultLianDongBanner: boolean

  // Shown (1) or hidden (0)

  healthyAbility: number
  xyAbility: number
  giftCodeAbility: number

  /** Fallback language: 0 simplified, 1 traditional Chinese. */
  defaultLanguageCode: number
}

/** Address of a data file, never taken from a cache. */
export const dataFile = (path: string) => config.file_v + path + version.no_v

/** The loaded configuration file of this edition, domestic or overseas. */
export const configFile = () => loader.get<ConfigFile>(dataFile(config.os ? 'json/config_os.json' : 'json/config.json'))
