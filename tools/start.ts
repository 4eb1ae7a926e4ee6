import { createServer } from 'vite'
import { prepare } from './prepare'

await prepare()
await import('../practice/main')
const server = await createServer()
await server.listen()
console.log('\nThe practice server is up. Open the game at:')
server.printUrls()
