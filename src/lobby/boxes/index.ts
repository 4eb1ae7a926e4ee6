import type { ReaderGroup } from '../../net'
import { winBoxes } from './messages'

export const readers: ReaderGroup[] = [winBoxes]
