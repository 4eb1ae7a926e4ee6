import { traditional } from '../traditional'
import type { Script } from './svg'

/** Words of pictures are written down in simplified Chinese only. */
export const say = (words: string, script: Script) => (script === 'cn' ? words : traditional(words))
