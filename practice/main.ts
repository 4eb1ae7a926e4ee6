import { PORTS } from '../tools/ports.mjs'
import { startPractice } from '.'

/** The services on the ports where the client's configuration looks for them. */
const { game, versions, http } = PORTS
export const practice = await startPractice({
  port: game,
  versionPort: versions,
  httpPort: http,
  onFault: console.warn,
})
console.log(`The practice server waits for players on port ${practice.port}.`)
