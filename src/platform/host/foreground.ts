import { Data } from '../../data/Data'
import { clock } from '../../engine'
import { config } from '../../framework/config'
import { sound } from '../../framework/sound'
import { MiniInterface } from '../MiniInterface'
import { callHost, type MiniHost } from '../miniHost'
import type { HostApi, Statistics } from './api'

/** Milliseconds that sharing takes at least; a player who is back sooner has shared nothing. */
const SHARE_MS = 3000
/** Least chance of a share to count, in percent. The chance falls with the number of shares. */
const LEAST_CHANCE = 20

/** Handles the game's way to the background and back, perhaps from a share or to a new version. */
export function followForeground(api: HostApi) {
  const updates = api.getUpdateManager()

  api.onShow(launch => {
    sound.unmute()
    if (MiniInterface.isShare) settleShare()
    MiniInterface.onShow(launch)
  })
  api.onHide(() => {
    MiniInterface.onHideTime = Data.temporary.fightAnimation ? clock.wall : 0
    sound.mute()
    MiniInterface.onHide()
  })

  // whatever is heard here is heard once, however often the game comes back
  updates.onCheckForUpdate(() => {})
  updates.onUpdateReady(() =>
    api.showModal({
      title: '更新提示',
      content: '新版本已经准备好，是否重启应用？',
      success: ({ confirm }) => confirm && updates.applyUpdate(),
    }),
  )
  updates.onUpdateFailed(() => {
    const text = '新版本已经上线啦~，请您删除当前小程序，重新搜索打开哟~'
    callHost('wxAlert', '已经有新版本了哟~', text, api.exitMiniProgram, api.exitMiniProgram)
  })
}

/** Decides whether a share counts, since no host tells whether it was made. */
function settleShare() {
  const { shareFailNumber, shareNumber, shareStartTime, shareTopFailNumber } = MiniInterface
  MiniInterface.isShare = false
  let isShared = Math.floor(Math.random() * 100) < Math.max(100 - shareNumber, LEAST_CHANCE)
  if (shareFailNumber >= shareTopFailNumber) {
    isShared = true
    MiniInterface.shareFailNumber = 0
  }
  if (isShared && clock.wall - shareStartTime > SHARE_MS) MiniInterface.shareSuccess()
  else MiniInterface.shareFail()
}

/** Shares through the statistics, which count the players who come by a share. */
export function sharesOf(api: HostApi, statistics?: Statistics): Pick<MiniHost, 'wxGameShare'> {
  api.showShareMenu({})
  statistics?.onShareAppMessage(() => ({
    title: '五位英雄，一手好牌，来战！',
    imageUrl: `${config.cdn}plonx/shareImage/share.jpg?v=${clock.wall}`,
  }))
  return {
    wxGameShare({ imageId, imageUrl, title }, query, ald_des) {
      if (!statistics) throw new Error('nobody shares')
      statistics.shareAppMessage({ title, imageUrl, imageUrlId: imageId, query: query ?? '', ald_des })
      MiniInterface.isShare = true
      MiniInterface.shareStartTime = clock.wall
    },
  }
}
