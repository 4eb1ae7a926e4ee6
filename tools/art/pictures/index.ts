import type { Drawings } from '../picture'
import { adventure } from './adventure'
import { bag } from './bag'
import { blessings } from './blessings'
import { cards } from './cards'
import { collection } from './collection'
import { common } from './common'
import { decks } from './decks'
import { entry } from './entry'
import { fight } from './fight'
import { finery } from './finery'
import { gloryRoad } from './gloryRoad'
import { guide } from './guide'
import { heroes } from './heroes'
import { items } from './items'
import { lobby } from './lobby'
import { match } from './match'
import { merchants } from './merchants'
import { panels } from './panels'
import { rewards } from './rewards'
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
  ...decks,
  ...bag,
  ...finery,
  ...shop,
  ...gloryRoad,
  ...rewards,
  ...match,
  ...fight,
  ...adventure,
  ...merchants,
  ...blessings,
  ...guide,
  ...sharing,
}
