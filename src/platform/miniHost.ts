import { log } from '../framework/config'

/** What the adapter of a mini-game host offers the client. */
export interface MiniHost {
  /** A dialog of the host. */
  wxAlert(title: string, content: string, sure?: () => void, cancel?: () => void): void
  /** The player's rank, for the host's view of the friends' ranks. */
  uploadWxOpenArea(rank: unknown): void
  /** The atlas that this view draws with. */
  shareAtlas(url: string): void
  /** Tells the host's statistics who plays, and what the player has reached. */
  umaBindId(openid: string): void
  umaSendEvent(event: string): void
  /** Asks the player for leave to use the host's profile, then logs in. */
  wxGameAuth(): void
}

/** Filled by the adapter; empty outside a mini-game. */
export const miniHost: Partial<MiniHost> = {}

/** Asks the host for something. False: there is no host, or it failed. */
export function askHost<Name extends keyof MiniHost>(name: Name, ...args: Parameters<MiniHost[Name]>): boolean {
  try {
    const service = miniHost[name] as (...args: unknown[]) => void
    service(...args)
    return true
  } catch {
    log('未在微信内运行')
    return false
  }
}
