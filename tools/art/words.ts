import { Converter } from 'opencc-js/cn2t'
import type { Script } from './svg'

const traditional = Converter({ from: 'cn', to: 'tw' })

/** Words are written down in simplified Chinese only. */
export const say = (words: string, script: Script) => (script === 'cn' ? words : traditional(words))
