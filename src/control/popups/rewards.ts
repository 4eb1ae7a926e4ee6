import { CompareUtils } from '../../data/CompareUtils'
import type { Cell } from '../../data/rows'
import { config } from '../../framework/config'
import { sceneLayer } from '../../framework/sceneLayer'
import { type Callback, closes, finds, loadHere, loadWaiting, showAnew, shows, waits } from '../opening'

/** Opens the panel of a pack anew, since a panel that is still open credits its contents when it closes. */
const opens = (view: string) => () =>
  loadWaiting(['heroPainted', 'openBoxRes', 'boxNightRes'], () => showAnew(view, []))

const limitTimePanel = () => (config.os ? 'LimitTimeOsPanel' : 'LimitTimePanel')

/** Shop, boxes, offers, and what the player has been given. */
export const rewards = {
  // Shop

  showMallGoodsInfoPanel: shows<[goods: unknown, zone?: unknown]>('MallGoodsInfoPanel'),
  removeMallGoodsInfoPanel: closes('MallGoodsInfoPanel'),
  showGloryMallGoodsInfoPanel: shows<[goods: unknown, zone?: unknown]>('GloryMallGoodsInfoPanel'),
  removeGloryMallGoodsInfoPanel: closes('GloryMallGoodsInfoPanel'),
  showGloryRoadVipExplain() {
    const view = config.os ? 'GloryRoadOsVipExplain' : 'GloryRoadVipExplain'
    loadHere(['gloryRoadRes'], () => sceneLayer.add(view))
  },

  // Boxes; their contents lie in `Data.temporary.openBoxData`

  showOpenBoxAniPanel: opens('OpenBoxAniPanel'),
  showOpenRuneAniPanel: opens('OpenRuneAniPanel'),
  showOpenBlessAniPanel: opens('OpenBlessAniPanel'),
  showWinBoxPanel: waits<[slot: unknown]>('WinBoxPanel', 'winBoxRes'),
  hideWinBoxPanel: closes('WinBoxPanel'),
  showOpenWinBoxAni() {
    loadWaiting(['winBoxRes', 'boxNightRes'], () => {
      sceneLayer.remove('WinBoxPanel')
      sceneLayer.add('WinBoxOpenAni')
    })
  },

  // Offers

  showUsPanel: waits('UsPanel', 'usRes'),
  showUsVideoGetPanel: waits('UsVideoGetPanel', 'usRes'),
  removeUsVideoGetPanel: closes('UsVideoGetPanel'),
  showInvitePanel: waits('InvitePanel', 'inviteRes'),
  showLoginRewardPanel() {
    const view = CompareUtils.isNewPlayer ? 'LoginRewardPanel' : 'OldLoginRewardPanel'
    loadHere(['loginRewardRes'], () => sceneLayer.add(view))
  },
  showEverydayMedalPanel: waits('EverydayMedalPanel', 'everydayMedalRes'),
  showLimitTimePanel() {
    loadHere(['limitTimeRes'], () => sceneLayer.add(limitTimePanel()))
  },
  removeLimitTimePanel() {
    sceneLayer.remove(limitTimePanel())
  },
  showMadPrompt: waits<[done?: Callback]>('MadPrompt', 'advRes', 'freeAdsRes'),
  showMadVipPrompt: waits('MadVipPrompt', 'advRes', 'freeAdsRes'),

  // Gains

  showTimePanel: finds<[milestone: { type: string; data?: unknown }]>('ShowTimePanel', 'showTimeRes'),
  showNewBlessOrCardPanel: finds<[kind: Cell, id: Cell]>('NewBlessOrCardPanel', 'adventureMainRes', 'boxNightRes'),
  showGetProp: shows<[title: string, id: Cell, number: number, converted?: { id: Cell; number: number }]>('GetProp'),
  /** Opens the list anew, since a list that is still open is credited when it closes. */
  showGetPropList: (list: unknown[]) => showAnew('GetPropList', [list]),
}
