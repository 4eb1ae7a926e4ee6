import { PORTS } from '../tools/ports.mjs'
import { startPractice } from '.'

/** Starts the services on the ports where the client's configuration looks for them. */
export async function startServices(host?: string) {
  const { game, versions, http } = PORTS
  const practice = await startPractice({
    host,
    port: game,
    versionPort: versions,
    httpPort: http,
    onFault: console.warn,
  })
  console.log(`The practice server waits for players on port ${practice.port}.`)
  return practice
}
