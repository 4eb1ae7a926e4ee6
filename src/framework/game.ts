/** The arguments of each request by its id. `net/writers/` says what they are. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the room of the messages
export interface Requests {}

export type RequestId = keyof Requests

/** A request with its arguments. */
export type GameRequest<Id extends RequestId = RequestId> = {
  [Each in Id]: readonly [id: Each, ...args: Requests[Each]]
}[Id]

/** The connection to the game server, as the rest of the client sees it. */
export interface GameServer {
  /** The socket is open. */
  readonly ing: boolean
  /** Pause in milliseconds before connecting again. */
  readonly ci: number
  /** What was asked for and has yet to be answered. */
  readonly awaited: { id: number; args: unknown[] }[]
  /** Writes and sends a message. */
  send<Id extends RequestId>(id: Id, ...args: Requests[Id]): void
  connect(address: string): void
  close(): void
  /** Closes the connection and forgets all writers and readers. */
  clear(): void
}

/** What every screen reads of the running program. `startGame` fills it before the first screen. */
export const game = {
  phoneModel: 'android' as 'ios' | 'android',
  /** The browser's language. */
  language: '',
  fps: 60,
  /** The device in its own pixels. */
  browserW: 1080,
  browserH: 1920,
  /** Device pixels for a design unit, by width and by height; the larger one fits the stage. */
  ratio_w: 1,
  ratio_h: 1,
  ratio_max: 1,
  ratio_min: 1,
  designWidth: 1080,
  designHeight: 1920,
  /** The stage in design units, at most the design size. */
  width: 1080,
  height: 1920,
  /** The stage's share of the design size; the smaller one shrinks a view to the stage: 887 / 1080 on a tall phone. */
  scaleW: 1,
  scaleH: 1,
  scale: 1,
  /** Made by the start-up. */
  server: undefined as unknown as GameServer,
}
