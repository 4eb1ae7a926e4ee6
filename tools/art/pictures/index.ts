import type { Drawings } from '../picture'
import { adventure } from './adventure'
import { bag } from './bag'
import { blessings } from './blessings'
import { bounty } from './bounty'
import { boxes } from './boxes'
import { cards } from './cards'
import { collection } from './collection'
import { common } from './common'
import { decks } from './decks'
import { entry } from './entry'
import { events } from './events'
import { fight } from './fight'
import { finery } from './finery'
import { gloryRoad } from './gloryRoad'
import { gloryTower } from './gloryTower'
import { guide } from './guide'
import { heroes } from './heroes'
import { items } from './items'
import { letters } from './letters'
import { lobby } from './lobby'
import { map } from './map'
import { match } from './match'
import { merchants } from './merchants'
import { panels } from './panels'
import { rewards } from './rewards'
import { rooms } from './rooms'
import { run } from './run'
import { sharing } from './share'
import { stall } from './stall'
import { temple } from './temple'

/** The drawing of each file in the catalogue. */
export const drawings: Drawings = {
  ...common,
  ...entry,
  ...heroes,
  ...cards,
  ...items,
  ...lobby,
  ...panels,
  ...letters,
  ...collection,
  ...decks,
  ...bag,
  ...finery,
  ...stall,
  ...gloryTower,
  ...boxes,
  ...gloryRoad,
  ...rewards,
  ...match,
  ...rooms,
  ...bounty,
  ...fight,
  ...adventure,
  ...map,
  ...temple,
  ...merchants,
  ...blessings,
  ...events,
  ...run,
  ...guide,
  ...sharing,
}
