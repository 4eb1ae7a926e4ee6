import type { ReaderGroup } from '../../net'
import { gloryRoad } from './messages'

export const readers: ReaderGroup[] = [gloryRoad]
