import type { ReaderGroup } from '../../net'
import { runes } from './messages'

export const readers: ReaderGroup[] = [runes]
