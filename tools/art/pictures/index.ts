import type { Drawings } from '../picture'
import { adventure } from './adventure'
import { cards } from './cards'
import { collection } from './collection'
import { common } from './common'
import { entry } from './entry'
import { events } from './events'
import { fight } from './fight'
import { gloryRoad } from './gloryRoad'
import { guide } from './guide'
import { heroes } from './heroes'
import { items } from './items'
import { lobby } from './lobby'
import { match } from './match'
import { panels } from './panels'
import { rewards } from './rewards'
import { run } from './run'
import { sharing } from './share'
import { shop } from './shop'

/** What draws each file of the catalogue. */
export const drawings: Drawings = {
  ...common,
  ...entry,
  ...heroes,
  ...cards,
  ...items,
  ...lobby,
  ...panels,
  ...collection,
  ...shop,
  ...gloryRoad,
  ...rewards,
  ...match,
  ...fight,
  ...adventure,
  ...events,
  ...run,
  ...guide,
  ...sharing,
}
