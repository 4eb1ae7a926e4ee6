import type { ReaderGroup } from '../../net'
import { mail } from './messages'

export const readers: ReaderGroup[] = [mail]
