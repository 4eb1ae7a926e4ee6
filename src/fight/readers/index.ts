import type { ReaderGroup } from '../../net'
import { equipment } from '../equipment/messages'
import { supplies } from '../supplies/messages'
import { cards } from './cards'
import { result } from './result'
import { resync } from './resync'
import { rounds } from './rounds'
import { test } from './test'

/** What the fight understands of the server. */
export const readers: ReaderGroup[] = [rounds, cards, result, resync, equipment, supplies, test]
