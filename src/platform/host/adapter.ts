/*
 * Connects the client to a mini-game host by filling the shared miniHost object with functions
 * built on the host's api. Sign-in, advertisements, shares and the community button come from
 * their own builders, the rest are thin wrappers. The version check comes last and receives enter,
 * so the services are in place before the game can begin.
 */
import { sound } from '../../framework/sound'
import { type MiniHost, miniHost } from '../miniHost'
import { advertisementsOf } from './advertisements'
import type { HostApi, HostKind, Statistics } from './api'
import { followForeground, sharesOf } from './foreground'
import { signInOf } from './signIn'
import { checkVersion } from './startTest'

const alertOf = (api: HostApi) => (title: string, content: string, sure?: () => void, cancel?: () => void) =>
  api.showModal({
    title: title || '提示',
    content: String(content),
    ...{ cancelText: '取消', cancelColor: '#ff0000', confirmText: '确定', confirmColor: '#000000' },
    success(answer) {
      // If the host reports neither choice, no callback runs.
      if (answer.confirm) sure?.()
      else if (answer.cancel) cancel?.()
    },
  })

/** The button to the community is made when it is first shown, and kept. */
function communityOf(api: HostApi): Pick<MiniHost, 'showGameClub' | 'hideGameClub'> {
  let button: ReturnType<HostApi['createGameClubButton']> | undefined
  return {
    showGameClub({ left, top, width, height }) {
      const { screenWidth, screenHeight } = api.getSystemInfoSync()
      // Place and size arrive as shares of the screen: left 0.5 on a screen 400 wide gives 200.
      // Only the first call sets them, later calls show the same button. One host lacks this
      // function, so it must not be called at start-up.
      button ??= api.createGameClubButton({
        icon: '',
        style: {
          left: left * screenWidth,
          top: top * screenHeight,
          width: width * screenWidth,
          height: height * screenHeight,
        },
      })
      button.show()
    },
    hideGameClub: () => button?.hide(),
  }
}

/** Gives the client the services of a host, and enters the game if the host is new enough. */
export function startAdapter(kind: HostKind, statistics: Statistics | undefined, enter: () => void) {
  const { api } = kind
  api.setEnableDebug({ enableDebug: false })
  followForeground(api)
  sound.host = {
    create: (src, loop) => Object.assign(api.createInnerAudioContext(), { src, loop }),
  }
  // The object is filled, not replaced, because other modules hold a reference to it.
  Object.assign(miniHost, {
    ...signInOf(kind),
    ...advertisementsOf(kind),
    ...sharesOf(api, statistics),
    ...communityOf(api),
    wxAlert: alertOf(api),
    uploadWxOpenArea: rankData => api.getOpenDataContext().postMessage({ type: 'updateData', rankData }),
    // Without statistics this and the next function do nothing.
    umaBindId: openid => statistics?.setOpenid(openid),
    umaSendEvent: (event, value) => statistics?.trackEvent(event, value),

    setStorageSync: (key, value) => api.setStorageSync(key, value),
    getStorageSync: key => api.getStorageSync(key),
    getSystemInfoSync: () => api.getSystemInfoSync(),
    createUserInfoButton: settings => api.createUserInfoButton(settings),
    exitMiniProgram: () => api.exitMiniProgram(),
    restartMiniProgram: () => api.restartMiniProgram(),
  } satisfies Partial<typeof miniHost>)
  checkVersion(kind, enter)
}
