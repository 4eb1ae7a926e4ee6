import type { HostButton, HostVideo } from '../miniHost'

/** Callbacks of an asynchronous operation of the host. */
interface Outcome<Result = object> {
  success?(result: Result): void
  fail?(error?: unknown): void
}

export interface Profile {
  nickName: string
  gender: number
}

interface UpdateManager {
  onCheckForUpdate(hear: (result: { hasUpdate: boolean }) => void): void
  onUpdateReady(hear: () => void): void
  onUpdateFailed(hear: () => void): void
  applyUpdate(): void
}

/** The video as its adapter sees it. Old hosts don't tell whether it was watched to its end. */
interface RewardedVideo extends HostVideo {
  onError(hear: (error: unknown) => void): void
  onLoad(hear: () => void): void
  onClose(hear: (result?: { isEnded: boolean }) => void): void
}

interface BannerAd {
  style?: { left: number; top: number; width: number; height: number; realWidth?: number; realHeight?: number }
  show(): Promise<void>
  hide(): void
  destroy(): void
  onResize(hear: () => void): void
  onError(hear: (error: unknown) => void): void
}

interface InnerAudio {
  src: string
  loop: boolean
  play(): void
  stop(): void
  pause(): void
}

interface Modal extends Outcome<{ confirm: boolean; cancel: boolean }> {
  title: string
  content: string
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
}

/** What both mini-game hosts offer, under the same names. */
export interface HostApi {
  env: { USER_DATA_PATH: string }
  setEnableDebug(settings: { enableDebug: boolean }): void
  onShow(hear: (launch?: { query?: Record<string, string> }) => void): void
  onHide(hear: () => void): void
  login(outcome: Outcome<{ code: string }>): void
  getUserInfo(outcome: Outcome<{ userInfo: Profile }>): void
  createUserInfoButton(settings: object): HostButton
  /** The host's own button to the game's community; one host lacks it. */
  createGameClubButton(settings: { icon: ''; style: object }): Pick<HostButton, 'show' | 'hide'>
  createRewardedVideoAd(settings: { adUnitId: string }): RewardedVideo
  createBannerAd(settings: { adUnitId: string; style: object }): BannerAd
  createInnerAudioContext(): InnerAudio
  showShareMenu(settings: object): void
  getUpdateManager(): UpdateManager
  showModal(settings: Modal): void
  exitMiniProgram(): void
  restartMiniProgram(): void
  getSystemInfoSync(): {
    SDKVersion: string
    statusBarHeight: number
    screenWidth: number
    screenHeight: number
    windowWidth: number
    windowHeight: number
  }
  getStorageSync(key: string): string
  setStorageSync(key: string, value: string): void
  getFileSystemManager(): {
    readdir(settings: { dirPath: string } & Outcome<{ files: string[] }>): void
    unlink(settings: { filePath: string } & Outcome): void
  }
  getOpenDataContext(): { postMessage(message: object): void }
}

/** The statistics of mini-games. They also count shares, and players who come by a share. */
export interface Statistics {
  init(settings: object): void
  setOpenid(openid: string): void
  trackEvent(event: string, value?: unknown): void
  onShareAppMessage(content: () => { title: string; imageUrl: string }): void
  shareAppMessage(share: object): void
}

/** The differences between the two hosts. */
export interface HostKind {
  api: HostApi
  /** The message that carries the sign-in code. */
  loginMessage: 1000 | 1002
  /** The oldest version of the host that can run the game. */
  leastVersion: string
  ads: { video: string; banner: string }
}
