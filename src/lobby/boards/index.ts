import type { ReaderGroup } from '../../net'
import { boards } from './messages'

export const readers: ReaderGroup[] = [boards]
