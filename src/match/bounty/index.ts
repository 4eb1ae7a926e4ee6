import type { ReaderGroup } from '../../net'
import { bounty } from './messages'

export const readers: ReaderGroup[] = [bounty]
