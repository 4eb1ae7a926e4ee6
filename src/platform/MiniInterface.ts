/** The mini-game host; everywhere else there is none, and its services do nothing. */
export const MiniInterface = {
  /** A new name at every reading, for players whom nobody has named. */
  get randomName(): string {
    return `Player${1001 + Math.floor(Math.random() * 8999)}`
  },
  /** Tells the host's statistics who plays. */
  umaBindId(_openid: string) {},
}

/** Reports a step of the player to the host's statistics. */
export const umaSendEvent = (_event: string) => {}

/** Asks the player for leave to use the host's profile, then logs in. */
export const wxGameAuth = () => {}
