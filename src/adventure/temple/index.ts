import type { ReaderGroup } from '../../net'
import { temple } from './messages'

export const readers: ReaderGroup[] = [temple]
