import type { ReaderGroup } from '../net'
import { stageProps } from './readers'

/** What the adventure understands of the server. */
export const readers: ReaderGroup[] = [stageProps]
