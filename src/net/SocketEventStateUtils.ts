/** How the messages and the start-up, which connects and logs in, agree on what comes next. */
export const SocketEventStateUtils = {
  /** The server has sent the client off: make both connections anew. */
  SOCKET_FAIL_TO_CLEAR_SOMETHING: 'SOCKET_FAIL_TO_CLEAR_SOMETHING',
  /** Start again from the version query. */
  SOCKET_FAIL_TO_RECONNECT: 'SOCKET_FAIL_TO_RECONNECT',
  /** Connect to the game server. */
  SOCKET_TO_CONNECT: 'SOCKET_TO_CONNECT',
  /** Find an identity and log in. */
  SOCKET_CONNECT_LOGIN: 'SOCKET_CONNECT_LOGIN',
  /** The identity is complete: log in. */
  AUTH_LOGIN: 'auth_login',
  /** The version service has answered; the argument is its list of versions, if there is one. */
  TEST_GAME_VERSION: 'TEST_GAME_VERSION',

  /** Runs when the game connection opens. */
  gameConnectCallBack: undefined as (() => void) | undefined,
}
