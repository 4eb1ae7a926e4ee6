/** The app shell around the client; a browser has none. */
export const AppInterface = {
  /** Starts the shell's check of the player's name and age. */
  antiAddiction() {},
  /** The age that it found; 0 for none. */
  getUserAge: () => 0,
  /** Reports something odd that the client has met. */
  warn(_text: string) {},
}
