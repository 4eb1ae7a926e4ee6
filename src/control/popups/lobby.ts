import { Data } from '../../data/Data'
import type { Cell } from '../../data/rows'
import { config, ReleasePlatform } from '../../framework/config'
import { sceneLayer } from '../../framework/sceneLayer'
import { askHost } from '../../platform/miniHost'
import { Control } from '../Control'
import { type Callback, loadHere, shows, showsAnew, waits } from '../opening'
import { resManager } from '../resManager'

/** In mini-games the player must first allow the use of his profile at the host; then `again` is called. */
function isAuthorised(again: () => void): boolean {
  if (config.platform === ReleasePlatform.APP || Data.login.isAuth) return true
  Control.showAuth(again)
  return false
}

/** Season, news, mail, tasks, ranks, profile, friends and bounty. */
export const lobby = {
  showLastSeasonPanel: waits('LastSeasonPanel', 'seasonRes'),
  showNewSeasonExtendsPanel: waits('NewSeasonExtendsPanel', 'seasonRes'),
  showNews: waits('NewsScene', 'newsRes'),
  showNewsExplainPanel: shows('NewsExplainPanel'),
  /** The challenge of a headline has no panels any more. */
  showNewsChangePanel() {},
  removeNewsChangePanel() {},
  showNewsFailPanel() {},
  showNoticePanel: showsAnew<[mustStay?: boolean]>('NoticePanel'),
  showEmailPanel: waits('EmailPanel', 'emailRes', 'mailRes'),
  showEmailInfo: waits<[mailId: Cell]>('EmailInfoPanel', 'emailRes', 'mailRes'),

  /** Shows a task in place of the task rules. */
  showTaskPanel(taskId: Cell) {
    loadHere(['taskRes'], () => {
      sceneLayer.remove('TaskInfoPanel')
      sceneLayer.add('TaskPanel', [taskId])
    })
  },
  showTaskInfoPanel: waits('TaskInfoPanel', 'taskRes'),

  /** Boards: 1 crazy, 2 adventure, 3 ranked. */
  showRank(board: number) {
    if (!isAuthorised(() => Control.showRank(board))) return
    loadHere(['rankRes'], () => {
      askHost('shareAtlas', resManager.rankUrl)
      sceneLayer.add('RankPanel', [board])
    })
  },
  showUserInfo() {
    if (isAuthorised(() => Control.showUserInfo())) loadHere(['userInfoRes'], () => sceneLayer.add('UserInfo'))
  },
  showAuth: shows<[granted: Callback]>('AuthPanel'),
  showSettingPanel: waits('SettingPanel', 'userInfoRes'),

  showJoinFriendPanel: waits('JoinFriendPanel', 'friendRes'),
  showBountyStart: waits('BountyStart', 'bountyRes', 'bountyIsleRes'),
  showBountyAlivePanel: waits('BountyAlivePanel', 'bountyIsleRes'),
  showBountyGetReward: shows('BountyGetReward'),
}
