import type { ReaderGroup } from '../../net'
import { tasks } from './messages'

export const readers: ReaderGroup[] = [tasks]
