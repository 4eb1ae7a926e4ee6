import type { ReaderGroup } from '../../net'
import { merchants } from './messages'

export const readers: ReaderGroup[] = [merchants]
