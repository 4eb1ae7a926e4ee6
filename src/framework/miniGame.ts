/** What the framework leaves to a mini-game host. The operations may throw. */
interface MiniGameHost {
  /** The host's synchronous storage. */
  setlocal(key: string, value: string): void
  getlocal(key: string): string | null | undefined
  /** A file that must be there is missing: tells the player and ends the game. */
  loadResError(): void
}

/** The host of a mini-game build; every other build has none. */
export const miniGame: { host?: MiniGameHost } = {}
