/** What happens to the sockets, as raised on the event bus. */
export const SocketEvent = {
  CONNECT: 'socketConnect',
  /** No connection within ten seconds, an error, a line lost: the connection may be tried again. */
  TIME_OUT: 'socketTimeOut',
  ERROR: 'socketError',
  CLOSE: 'socketClose',
  /** The connection has failed, and no attempt is left. */
  FAIL: 'socketFail',
  /** Closed by the client, or a message that found no connection: then with its id and its arguments. */
  NONE: 'no_socket',
  /** The connection is open, but the server has left a heartbeat or the player without an answer for too long. */
  SILENT: 'heart_beat_stop',
  /** Every request has its answer. */
  ANSWERED: 'socketAnswered',
} as const
