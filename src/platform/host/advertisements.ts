/*
 * Creates the host's advertisements and hands them to MiniInterface, which keeps them and the
 * state of the video. Events of the video come back as calls and flags there.
 */
import { config, log } from '../../framework/config'
import { sound } from '../../framework/sound'
import { MiniInterface } from '../MiniInterface'
import type { MiniHost } from '../miniHost'
import type { HostKind } from './api'

/** Width of the banner in pixels of the host: a share of the screen, within these limits. */
const BANNER = { share: 0.7, least: 300, most: 800 }

/** The rewarded video and the banner of a host. */
export const advertisementsOf = ({ ads, api }: HostKind): Pick<MiniHost, 'initVideo' | 'initResultBanner'> => ({
  initVideo() {
    if (!config.allowVideo) return
    const ad = api.createRewardedVideoAd({ adUnitId: ads.video })
    MiniInterface.videoAd = ad
    ad.onError(error => {
      log(error)
      MiniInterface.videoInitFailed()
    })
    ad.onLoad(() => {
      // Both values are read before the flag is cleared: a video requested while loading starts
      // now, a later load starts nothing.
      const { videoComplete, videoIniting } = MiniInterface
      MiniInterface.videoIniting = false
      if (videoIniting && videoComplete) MiniInterface.video(videoComplete)
    })
    ad.onClose(result => {
      // A missing result counts as watched, isEnded false does not.
      if (result?.isEnded ?? true) MiniInterface.videoWatched()
      sound.play()
    })
  },

  initResultBanner() {
    const { screenWidth, windowHeight } = api.getSystemInfoSync()
    // A screen 1000 wide gives 700, 360 gives 300 and 1200 gives 800.
    const width = Math.max(Math.min(screenWidth * BANNER.share, BANNER.most), BANNER.least)
    const banner = api.createBannerAd({ adUnitId: ads.banner, style: { left: 0, top: 0, width, height: 0 } })
    // MiniInterface.resultBanner shows it right after this call.
    MiniInterface.resultBannerAd = banner
    banner.onResize(() => {
      const { style } = banner
      if (!style) return
      // The real size is known only now: a window 800 high and a banner 100 high give top 700.
      style.top = windowHeight - (style.realHeight ?? 0)
      style.left = (screenWidth - (style.realWidth ?? 0)) / 2
    })
    banner.onError(log)
  },
})
