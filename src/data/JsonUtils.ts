import LZString from 'lz-string'
import { loader } from '../engine'
import { AppConfig, config, ReleasePlatform } from '../framework/config'
import { eventUtils } from '../framework/events'
import { type ConfigFile, configFile, dataFile } from './configFile'
import { Data } from './Data'
import { LanguageUtils } from './LanguageUtils'
import type { BondRow, Cell } from './rows'
import { parseTables, type TableFile } from './tables'

/** The tips shown while matching; a match can do without them. */
function readTips(): string[] {
  try {
    return JSON.parse(loader.get(dataFile(`json/${LanguageUtils.separator}matchTips.json`)) ?? '').matchTips ?? []
  } catch (error) {
    console.error(error)
    return []
  }
}

/** The game's design data: its tables, the server's constants and the deployment's settings. */
export const JsonUtils = {
  /** The decoded game tables. */
  dataSource: {} as TableFile,
  /** The server's constants; absent until they arrive after login, and replaced as a whole. */
  config: undefined as Record<string, unknown> | undefined,

  /** Reads the game tables into the store; false if they are missing or damaged and have to be loaded anew. */
  init(): boolean {
    const file = dataFile(`json/${config.excelDir}${LanguageUtils.separator}excel_json.json`)
    try {
      JsonUtils.dataSource = JSON.parse(LZString.decompressFromEncodedURIComponent(loader.get<string>(file) ?? ''))
      parseTables(JsonUtils.dataSource)
      return true
    } catch (error) {
      console.error(error)
      loader.drop(file)
      return false
    }
  },

  /** A constant exactly as the server sent it, if it did. Callers convert it and bring their own default. */
  getValue<T = Cell>(name: string): T | undefined {
    return JsonUtils.config?.[name] as T | undefined
  },

  /** The tables and constants for the card effect engine. The look-ups read the store at the time of the call. */
  initExcel() {
    const constant = (name: string) => Number.parseInt(String(JsonUtils.getValue(name)), 10)
    return {
      getCardDataByCardID: (id: Cell) => Data.cardBaseData[id],
      getHeroDataByHeroID: (id: Cell) => Data.heroUtils.heroBaseData[id],
      getAdvBuffDataByBuffID: (id: Cell) => Data.adventureUtils.excal_buff[id],
      array_heroLvBuff: (JsonUtils.dataSource.excel_heroLvBuff ?? []) as BondRow[],
      hash_talentCard: Data.talentArr,
      cardRoom_curAddCardNum_max: constant('cardRoom_curAddCardNum_max'),
      cardRoom_overExpBuff_needHowMuchExp: constant('cardRoom_overExpBuff_needHowMuchExp'),
    }
  },

  /** Reads the configuration file and the tips shown while matching. */
  initConfig() {
    const file = configFile()
    if (!file) {
      eventUtils.event('socketFail')
      return
    }
    LanguageUtils.defaultLanguageCode = file.defaultLanguageCode
    config.socketReleaseAddress = config.online ? JsonUtils.socketValue(file, 'socket') : file.localSocket
    config.socketExamineAddress = config.online ? JsonUtils.socketValue(file, 'socketExamine') : file.localSocket
    config.socketVersionAddress = file.socket_version
    config.allowVideo = file.allowVideo
    config.videoFailGetReward = file.videoFailGetReward
    config.allowResultBanner = file.allowResultBanner
    config.bannerAdCloseDestroy = file.bannerAdCloseDestroy
    config.appVideoExamine = file.appVideoExamine
    config.resultLianDongBanner = file.resultLianDongBanner
    AppConfig.healthyAbility = file.healthyAbility
    AppConfig.xyAbility = file.xyAbility
    AppConfig.giftCodeAbility = file.giftCodeAbility
    Data.matchTipsArr = readTips()
  },

  /** Address of the game server for released packages, or for packages under store review. */
  socketValue(file: ConfigFile, type: 'socket' | 'socketExamine'): string {
    if (type === 'socketExamine') return file.socket_examine_app
    return config.platform === ReleasePlatform.APP ? file.socket_app : file.socket
  },

  get defaultLanguageCode(): number | undefined {
    return configFile()?.defaultLanguageCode
  },

  get mainNoticeUrl(): string | undefined {
    return configFile()?.updateNoticeUrl
  },
}
