import type { Field } from '../host'
import { ads } from './ads'
import { adventure } from './adventure'
import { bag } from './bag'
import { cards } from './cards'
import { decks } from './decks'
import { fight } from './fight'
import { gear } from './gear'
import { gloryRoad } from './gloryRoad'
import { heroes } from './heroes'
import { login } from './login'
import { mail } from './mail'
import { match } from './match'
import { news } from './news'
import { profile } from './profile'
import { ranks } from './ranks'
import { rewards } from './rewards'
import { shop } from './shop'
import { stories } from './stories'
import { winBoxes } from './winBoxes'

/** All requests that the server answers, by field of the game. */
export const fields: Field = {
  ...login,
  ...profile,
  ...heroes,
  ...cards,
  ...decks,
  ...bag,
  ...shop,
  ...winBoxes,
  ...gloryRoad,
  ...rewards,
  ...mail,
  ...news,
  ...ranks,
  ...stories,
  ...ads,
  ...match,
  ...fight,
  ...gear,
  ...adventure,
}
