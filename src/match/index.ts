import type { ReaderGroup } from '../net'
import { readers as bounty } from './bounty'
import { readers as friends } from './friends'
import { readers as loading } from './loading'
import { readers as pick } from './pick'
import { readers as queue } from './queue'

/** Readers of the messages on the way into a match. */
export const readers: ReaderGroup[] = [...bounty, ...friends, ...loading, ...pick, ...queue]
