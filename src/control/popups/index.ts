import { account } from './account'
import { adventure } from './adventure'
import { guide } from './guide'
import { heroes } from './heroes'
import { lobby } from './lobby'
import { rewards } from './rewards'

/** Everything that opens over a scene. */
export const popups = { ...adventure, ...heroes, ...rewards, ...lobby, ...account, ...guide }
