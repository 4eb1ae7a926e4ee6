import type { Drawings } from '../picture'
import { adventure } from './adventure'
import { boxes } from './boxes'
import { cards } from './cards'
import { collection } from './collection'
import { common } from './common'
import { entry } from './entry'
import { fight } from './fight'
import { gloryTower } from './gloryTower'
import { guide } from './guide'
import { heroes } from './heroes'
import { items } from './items'
import { lobby } from './lobby'
import { match } from './match'
import { panels } from './panels'
import { sharing } from './share'
import { shop } from './shop'
import { stall } from './stall'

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
  ...stall,
  ...gloryTower,
  ...boxes,
  ...match,
  ...fight,
  ...adventure,
  ...guide,
  ...sharing,
}
