import type { Field } from '../host'
import { ads } from './ads'
import { bag } from './bag'
import { boards } from './boards'
import { bounty } from './bounty'
import { boxes } from './boxes'
import { cards } from './cards'
import { collections } from './collections'
import { events } from './events'
import { fight } from './fight'
import { friends } from './friends'
import { gear } from './gear'
import { gloryRoad } from './gloryRoad'
import { heroes } from './heroes'
import { lineups } from './lineups'
import { loading } from './loading'
import { login } from './login'
import { mail } from './mail'
import { map } from './map'
import { merchants } from './merchants'
import { news } from './news'
import { pick } from './pick'
import { profile } from './profile'
import { queue } from './queue'
import { rewards } from './rewards'
import { run } from './run'
import { runes } from './runes'
import { seasons } from './seasons'
import { shop } from './shop'
import { tasks } from './tasks'
import { temple } from './temple'

/** All requests that the server answers, by field of the game. */
export const fields: Field = {
  ...ads,
  ...bag,
  ...boards,
  ...bounty,
  ...boxes,
  ...cards,
  ...collections,
  ...events,
  ...fight,
  ...friends,
  ...gear,
  ...gloryRoad,
  ...heroes,
  ...lineups,
  ...loading,
  ...login,
  ...mail,
  ...map,
  ...merchants,
  ...news,
  ...pick,
  ...profile,
  ...queue,
  ...rewards,
  ...run,
  ...runes,
  ...seasons,
  ...shop,
  ...tasks,
  ...temple,
}
