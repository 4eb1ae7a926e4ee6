import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { timers } from '../../engine'
import { config } from '../../framework/config'
import { deployment } from '../../framework/deployment'
import { sound } from '../../framework/sound'
import { absence } from '../browserShell'
import { type Answer, askModule, hasShell, isModuleReady, Platform, shell, systemType } from '../shell'
import { payVideo, VIDEO_PATIENCE, videoFailed, videoSuccess } from './videoReward'

const Module = { MEDIATION: 'openMediation', TAPTAP: 'taptapAd', TENCENT: 'zyTencentAd' } as const
type Module = (typeof Module)[keyof typeof Module]

/** Milliseconds between the end of an advertisement and its reward. */
const REWARD_DELAY = 200
/** Seconds after which a banner is refreshed. */
const BANNER_REFRESH = 30
/** What the Tencent module reports when the player closes a video. */
const TENCENT_CLOSED = '激励视频关闭'

export const videoData = {
  /** Whether the module has started. */
  inited: false,
  videoAd: undefined as Module | undefined,
  /** Number of loads for the current request, and the most that it may take. */
  pullNumber: 0,
  failMaxNumber: 1,
  /** Milliseconds until the next try when the module has no video. */
  interval: 500,
  /** Whether the current request waits for a video. */
  pulling: false,
  videoComplete: undefined as (() => void) | undefined,
  /** Whether the Tencent module shows a video. */
  isShowIng: false,
}

/** Settings of the TapTap module, and whether the video on display has earned its reward. */
export const tapAd = {
  ...deployment.tapAd,
  channel: 'TAPTAPAD',
  oaid: '',
  rewardName: '1',
  rewardAmount: 1,
  isGeted: false,
}

const ask = (operation: string, param?: object, answer?: Answer) =>
  askModule(videoData.videoAd ?? moduleOfBuild(), operation, param, answer)

function moduleOfBuild(): Module {
  if (config.os) return Module.MEDIATION
  return systemType() === Platform.IOS ? Module.TENCENT : Module.TAPTAP
}

/** Starts each module in its own way. */
const START: Record<Module, (started: Answer) => void> = {
  [Module.MEDIATION]: started => ask('sdkInit', {}, started),
  [Module.TAPTAP](started) {
    const { mediaId, mediaName, mediaKey, channel, oaid } = tapAd
    ask('sdkInit', { mediaId, mediaName, mediaKey, channel, oaid }, started)
  },
  [Module.TENCENT](started) {
    ask('getVersions', {}, (result, error) => {
      if (result?.status) ask('init', { appId: deployment.tencentAd.iosApp, channel: 999 }, started)
      else started(result, error)
    })
  },
}

/** Shows a video, or loads one first. A video that has loaded when nobody waits for it any more is not shown. */
const PULL: Record<Module, () => void> = {
  [Module.MEDIATION]() {
    // on iOS the module itself loads the video
    if (isModuleReady(Module.MEDIATION) || systemType() === Platform.IOS) {
      endWait()
      ask('showAd')
    } else if (videoData.pullNumber >= videoData.failMaxNumber) {
      videoData.videoComplete = undefined
      endWait()
      Control.sTips(Words.TIPUTILS_VIDEO_NOTREADY)
    } else {
      videoData.pullNumber++
      ask('loadAd')
    }
  },

  [Module.TAPTAP]() {
    const { spaceId, rewardName, rewardAmount } = tapAd
    tapAd.isGeted = false
    ask('loadRewardVideoAd', { spaceId, rewardName, rewardAmount }, result => {
      if (!videoData.pulling) return
      endWait()
      if (!result?.status) skip()
      else {
        ask('showRewardVideoAd', {}, report => {
          if (report?.evenType === 'onRewardVerify') tapAd.isGeted = true
          else if (report?.evenType === 'onAdClose' && tapAd.isGeted) rewardSoon()
        })
      }
    })
  },

  [Module.TENCENT]() {
    // the player is back, so no earlier video is on display any more
    videoData.isShowIng = false
    const param = { setCodeId: deployment.tencentAd.iosVideo, autoPlayMuted: true }
    ask('loadRewardVideoAd', param, report => {
      if (!videoData.pulling && !videoData.isShowIng) return
      const isClosed = report?.result === TENCENT_CLOSED
      endWait()
      if (isClosed) {
        videoData.isShowIng = false
        rewardSoon()
      } else if (!videoData.isShowIng) {
        videoData.isShowIng = Boolean(report?.status)
        if (videoData.isShowIng) ask('showRewardVideoAd')
        else skip()
      }
      sound.unmute()
    })
  },
}

/** Rewards the player without a video, since the domestic module has none. */
function skip() {
  Control.sTips(Words.TIPUTILS_GGLQSBTOTG)
  AppVideo.getVideoReward()
}

/**
 * The video is over. A second tap on its cross must not close the panel that asks for the reward. Whoever was signed out
 * while watching has nothing to wait for: the reward comes with his next login.
 */
function rewardSoon() {
  if (videoData.videoComplete && Data.login.step !== 'login') Control.wait()
  timers.once(REWARD_DELAY, AppVideo, AppVideo.getVideoReward)
}

function endWait() {
  videoData.pulling = false
  timers.clear(AppVideo, fail)
  Control.removeWait()
}

/** Ends a request when the module does not start or does not answer. */
function fail() {
  endWait()
  if (config.online) videoFailed(videoData)
  else AppVideo.getVideoReward()
}

function hearMediation(report: Parameters<Answer>[0]) {
  if (report?.evenType === 'onRewardedVideoAdEnded') rewardSoon()
  else if (report?.evenType === 'onRewardedVideoAvailabilityChanged' && videoData.pulling) {
    if (report.available) AppVideo.repeatPull()
    else timers.once(videoData.interval, AppVideo, AppVideo.repeatPull)
  }
}

/** Advertisements of the phone app, through the module that the edition has on this system. */
export const AppVideo = {
  /** Shows a video, and calls back once, when the reward is due. */
  video(callBack: () => void) {
    if (config.appVideoExamine) {
      videoSuccess()
      callBack()
    } else if (!hasShell()) Control.sTips(absence().msg)
    else {
      videoData.videoComplete = callBack
      AppVideo.init(AppVideo.pull)
    }
  },

  /** Starts the module once, and calls back when it has started. */
  init(callBack?: () => void) {
    if (videoData.inited) {
      callBack?.()
      return
    }
    if (videoData.videoComplete) wait()
    START[moduleOfBuild()](result => {
      if (!result?.status) {
        if (videoData.videoComplete) fail()
        return
      }
      if (!videoData.inited) {
        videoData.inited = true
        videoData.videoAd = moduleOfBuild()
        if (videoData.videoAd === Module.MEDIATION) ask('addAdListener', {}, hearMediation)
      }
      callBack?.()
    })
  },

  /** Asks for a video, unless nobody waits for one any more when the module has started at last. */
  pull() {
    if (!videoData.videoComplete) return
    wait()
    videoData.pullNumber = 0
    videoData.pulling = true
    AppVideo.repeatPull()
  },

  repeatPull() {
    if (videoData.pulling && videoData.videoAd) PULL[videoData.videoAd]()
  },

  getVideoReward() {
    payVideo(videoData)
  },

  banner() {
    if (config.appVideoExamine || !config.allowResultBanner) return
    AppVideo.init(() => {
      const { frameName, winHeight, winWidth } = shell()
      const { androidBanner, iosBanner } = deployment.tencentAd
      const height = winWidth / 6
      ask('showBanner', {
        BannerPosID: systemType() === Platform.IOS ? iosBanner : androidBanner,
        ...{ x: 0, y: winHeight - height, w: winWidth, h: height },
        fixedOn: frameName,
        refresh: config.bannerAdCloseDestroy ? BANNER_REFRESH : 0,
        fixed: false,
      })
    })
  },
  closeBanner() {
    if (config.allowResultBanner && videoData.videoAd) ask('closeBanner')
  },
}

function wait() {
  Control.wait()
  timers.once(VIDEO_PATIENCE, AppVideo, fail)
}
