import type { ConfigFile } from '../src/data/configFile'
import type { Practice } from '.'

/** The settings of a deployment, wherever its own servers stand, for a game against a practice server at `host`. */
export function atPractice(settings: string, { versionPort, httpPort }: Practice, host = '127.0.0.1'): ConfigFile {
  const server = `ws://${host}`
  return {
    ...JSON.parse(settings),
    ...{ localSocket: server, socket: server, socket_app: server, socket_examine_app: server },
    socket_version: `${server}:${versionPort}/socket`,
    updateNoticeUrl: `http://${host}:${httpPort}/getMaintainstatus`,
  }
}
