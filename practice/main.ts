import { startPractice } from '.'

/** The services on the ports where the client's configuration looks for them. */
export const practice = await startPractice({ port: 8001, versionPort: 8005, httpPort: 8006, onFault: console.warn })
console.log(`The practice server waits for players on port ${practice.port}.`)
