import type { ReaderGroup } from '../../net'
import { collections } from './messages'

export const readers: ReaderGroup[] = [collections]
