import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { config, log, ReleasePlatform, version } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { getWebParams } from '../framework/utils/page'
import { askHost, callHost, type HostButton, isMiniGame, type ShareData } from './miniHost'
import { AppVideo } from './videos/AppVideo'
import { rewardedVideos } from './videos/rewardedVideo'

export { isMiniGame }

/** Size of the authorization button in design units. */
const BUTTON = { width: 373, height: 80 }

/** How a mini-game was opened. */
interface Launch {
  /** The parameters of the link: who shared it, and from where. */
  query?: { uid?: string; location?: string }
}

interface Banner {
  show(): Promise<void>
  hide(): void
  destroy(): void
}

/** The way by which the client reaches a mini-game host. Screens call it without knowing the build. */
export const MiniInterface = {
  // Shares: the adapter writes when one began, and settles it when the game comes back

  callBack: undefined as ((shared?: boolean) => void) | undefined,
  isShare: false,
  shareStartTime: 0,
  shareNumber: 0,
  shareFailNumber: 0,
  shareTopFailNumber: 0,

  /** The banner of the result screens, made by the adapter. */
  resultBannerAd: undefined as Banner | undefined,
  /** The adapter's full-screen authorization button, kept between uses. */
  btnUserInfo: undefined as HostButton | undefined,
  /** When the game went to the background during a fight, else 0. */
  onHideTime: 0,

  // Login

  /** Starts the host's login. A test build without a host takes the identity from the page address. */
  getUserID() {
    if (askHost('wxGameLogin')) return
    const uid = getWebParams('uid')
    if (config.online || !uid || !isMiniGame()) {
      log('请在地址中加入参数 uid')
      return
    }
    const { login } = Data
    login.isAuth = login.isUsed = true
    login.type = config.platform === ReleasePlatform.QQ ? login.QQ_PLATFORM : login.WX_PLATFORM
    login.openid = uid
    login.createPlayer()
    eventUtils.event(EventName.AUTH_LOGIN)
  },

  umaBindId: (openid: string) => askHost('umaBindId', openid),

  /** A new host button at every reading, in the middle of the window; it asks for the player's profile. */
  get authButton(): HostButton | undefined {
    if (!isMiniGame()) return undefined
    const { windowWidth, windowHeight } = callHost('getSystemInfoSync')
    const [width, height] = [BUTTON.width * game.ratio_max, BUTTON.height * game.ratio_max]
    const style = { left: (windowWidth - width) / 2, top: (windowHeight - height) / 2, width, height }
    const image = `${config.cdn}plonx/comp/bt_sq.png${version.cacheRes}`
    return callHost('createUserInfoButton', { type: 'image', image, style })
  },

  // Shares

  /** Calls back once: with whether the share counts, or without a value if nothing could be shared. */
  share(callBack?: (shared?: boolean) => void, data: ShareData = {}, description = '') {
    MiniInterface.callBack = callBack
    const query = `uid=${Data.user.uid}${data.location ? `&location=${data.location}` : ''}`
    if (!askHost('wxGameShare', data, query, description)) callBack?.()
  },
  shareSuccess() {
    MiniInterface.callBack?.(true)
  },
  shareFail() {
    MiniInterface.callBack?.(false)
  },

  ...rewardedVideos,

  // Banner of the result screens

  async resultBanner() {
    if (!isMiniGame() || !config.allowResultBanner) return
    if (!MiniInterface.resultBannerAd) askHost('initResultBanner')
    try {
      await MiniInterface.resultBannerAd?.show()
    } catch (error) {
      log(error)
    }
  },
  hideResultBanner() {
    if (!isMiniGame()) {
      AppVideo.closeBanner()
      return
    }
    const banner = MiniInterface.resultBannerAd
    if (!banner) return
    banner.hide()
    if (!config.bannerAdCloseDestroy) return
    banner.destroy()
    MiniInterface.resultBannerAd = undefined
  },

  // Foreground and end

  /** The game comes to the foreground, perhaps through somebody's link. */
  onShow(launch: Launch = {}) {
    const { temporary } = Data
    const { uid, location } = launch.query ?? {}
    if (uid) temporary.paramUid = Number(uid)
    if (location) temporary.paramLocation = location
    log(temporary.paramUid, temporary.paramLocation)
    if (temporary.scene === 'main') Control.shareOrder()
    eventUtils.event(EventName.ONSHOW)
  },
  onHide() {},

  exitMini() {
    if (isMiniGame()) callHost('exitMiniProgram')
  },

  // For the framework

  /** A file is missing that must be there: the player can only leave. */
  loadResError() {
    if (isMiniGame()) askHost('wxAlert', '', '网络错误，请重启游戏', MiniInterface.exitMini, MiniInterface.exitMini)
  },

  /** The host's storage. Outside a mini-game it throws, and the caller uses the engine's storage. */
  setlocal(key: string, value: string) {
    if (!isMiniGame()) throw new Error('please use app localStorage.')
    callHost('setStorageSync', key, value)
  },
  getlocal(key: string): string {
    if (!isMiniGame()) throw new Error('please use app localStorage.')
    return callHost('getStorageSync', key)
  },
}

/** Reports an event to the statistics, which only mini-game hosts have. */
export const umaSendEvent = (event: string, value?: unknown) => askHost('umaSendEvent', event, value)
export const wxGameAuth = () => askHost('wxGameAuth')
