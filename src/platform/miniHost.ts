import { config, log, ReleasePlatform } from '../framework/config'

/** Whether the client runs in a mini-game host. */
export const isMiniGame = () => config.platform === ReleasePlatform.WX || config.platform === ReleasePlatform.QQ

/** What the adapter of a mini-game host offers the client: operations of its own, and those of the host. */
export interface MiniHost {
  /** Gets the host's sign-in code and sends it to the server. */
  wxGameLogin(): void
  /** Asks the player for permission to use the host's profile, then logs in. */
  wxGameAuth(): void
  /** A dialog of the host. */
  wxAlert(title: string, content: string, sure?: () => void, cancel?: () => void): void
  /** Shares the game with a link that carries the query. */
  wxGameShare(data: ShareData, query: string, description: string): void
  /** The player's rank, for the host's view of the friends' ranks. */
  uploadWxOpenArea(rank: unknown): void
  /** Tells the host's view of the friends' ranks which atlas it draws with. */
  shareAtlas(url: string): void
  /** Makes the rewarded video. */
  initVideo(): void
  /** Makes the banner of the result screens. */
  initResultBanner(): void
  /** The host's own button to the game's community; its frame is told in fractions of the screen. */
  showGameClub(frame: { left: number; top: number; width: number; height: number }): void
  hideGameClub(): void
  /** Tells the host's statistics who plays, and what the player has reached. */
  umaBindId(openid: string): void
  umaSendEvent(event: string, value?: unknown): void

  setStorageSync(key: string, value: string): void
  getStorageSync(key: string): string
  getSystemInfoSync(): { windowWidth: number; windowHeight: number }
  createUserInfoButton(settings: object): HostButton
  exitMiniProgram(): void
  restartMiniProgram(): void
}

export interface ShareData {
  title?: string
  imageUrl?: string
  imageId?: string
  /** Where in the game the share was made. */
  location?: string
}

/** The rewarded video of a host; its adapter hears how it went. */
export interface HostVideo {
  show(): Promise<void>
  load(): Promise<void>
}

/** A button that the host draws over the game and that asks for the player's profile. */
export interface HostButton {
  show(): void
  hide(): void
  destroy(): void
  onTap(hear: (result: ProfileResult) => void): void
}

/** What the player answers when the host asks for the profile. */
export interface ProfileResult {
  errMsg: string
  userInfo?: { nickName: string; avatarUrl: string; gender: number }
}
export const Permission = { GRANTED: 'getUserInfo:ok', DENIED: 'getUserInfo:fail auth deny' } as const

/** Filled by the adapter; empty outside a mini-game. */
export const miniHost: Partial<MiniHost> = {}

/** Uses a service of the host; fails where there is none. */
export function callHost<Name extends keyof MiniHost>(
  name: Name,
  ...args: Parameters<MiniHost[Name]>
): ReturnType<MiniHost[Name]> {
  const service = miniHost[name] as ((...args: unknown[]) => ReturnType<MiniHost[Name]>) | undefined
  if (!service) throw new Error(`no mini-game host offers ${name}`)
  return service(...args)
}

/** Asks the host for a service. Returns false if there is no host or the service fails. */
export function askHost<Name extends keyof MiniHost>(name: Name, ...args: Parameters<MiniHost[Name]>): boolean {
  try {
    callHost(name, ...args)
    return true
  } catch {
    log('未在微信内运行')
    return false
  }
}
