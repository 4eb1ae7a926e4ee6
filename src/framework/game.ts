/** The connection to the game server, as the rest of the client sees it. */
export interface GameServer {
  /** The socket is open. */
  readonly ing: boolean
  /** Writes and sends a message; the arguments are those of its writer. */
  send(id: number, ...args: unknown[]): void
  connect(address: string): void
  close(): void
  /** Closes the connection and forgets all writers and readers. */
  clear(): void
}

/** What every screen reads of the running program. The start-up fills it before the first screen. */
export const game = {
  /** The stage in design units, at most 1080 x 1920. */
  width: 1080,
  height: 1920,
  /** Shrinks a view of the full design size to the stage: 887 / 1080 on a tall phone. */
  scale: 1,
  /** The larger of the device's sides by the smaller. */
  ratio_max: 16 / 9,
  fps: 60,
  phoneModel: 'android' as 'ios' | 'android',
  server: undefined as unknown as GameServer,
}
