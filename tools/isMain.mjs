import { existsSync, realpathSync } from 'node:fs'

const [, started = ''] = process.argv

/** Whether a script was started itself, and not only imported. Its folder may be reached through a link. */
export const isMain = file => existsSync(started) && realpathSync(started) === file
