import type { ReaderGroup } from '../../net'
import { equipment } from '../equipment/messages'
import { chat } from '../hud/chat/messages'
import { supplies } from '../supplies/messages'
import { cards } from './cards'
import { heaps } from './heaps'
import { result } from './result'
import { rounds } from './rounds'
import { test } from './testRecord'

/** The readers of all messages that a fight needs. */
export const readers: ReaderGroup[] = [rounds, cards, heaps, result, equipment, supplies, chat, test]
