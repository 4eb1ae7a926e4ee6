import type { ReaderGroup } from '../../net'
import { run } from './messages'

export const readers: ReaderGroup[] = [run]
