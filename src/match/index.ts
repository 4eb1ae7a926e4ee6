import type { ReaderGroup } from '../net'
import { readers as bounty } from './bounty'
import { readers as friends } from './friends'
import { readers as loading } from './loading'
import { readers as pick } from './pick'
import { readers as queue } from './queue'

/** What the way into a match understands of the server, field by field. */
export const readers: ReaderGroup[] = [...bounty, ...friends, ...loading, ...pick, ...queue]
