import type { ReaderGroup } from '../../net'
import { bag } from './messages'

export const readers: ReaderGroup[] = [bag]
