import type { ReaderGroup } from '../net'
import { readers as events } from './events'
import { readers as map } from './map'
import { readers as records } from './records'
import { readers as run } from './run'
import { readers as temple } from './temple'
import './blessings'
import './merchants'

/** Readers of all messages of the adventure. */
export const readers: ReaderGroup[] = [...events, ...map, ...records, ...run, ...temple]
