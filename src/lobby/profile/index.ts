import type { ReaderGroup } from '../../net'
import { profile } from './messages'

export const readers: ReaderGroup[] = [profile]
