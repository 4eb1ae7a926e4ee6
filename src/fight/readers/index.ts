import type { ReaderGroup } from '../../net'
import { cards } from './cards'
import { result } from './result'
import { resync } from './resync'
import { rounds } from './rounds'
import { test } from './test'

/** What the fight understands of the server. */
export const readers: ReaderGroup[] = [rounds, cards, result, resync, test]
