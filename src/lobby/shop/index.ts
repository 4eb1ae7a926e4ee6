import type { ReaderGroup } from '../../net'
import { shop } from './messages'

export const readers: ReaderGroup[] = [shop]
