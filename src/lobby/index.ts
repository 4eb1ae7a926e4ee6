import type { ReaderGroup } from '../net'
import { readers as bag } from './bag'
import { readers as boards } from './boards'
import { readers as boxes } from './boxes'
import { readers as cards } from './cards'
import { readers as collections } from './collections'
import { readers as gloryRoad } from './gloryRoad'
import { readers as heroes } from './heroes'
import { readers as lineups } from './lineups'
import { readers as mail } from './mail'
import './main'
import { readers as news } from './news'
import { readers as profile } from './profile'
import { readers as rewards } from './rewards'
import { readers as runes } from './runes'
import { readers as seasons } from './seasons'
import { readers as shop } from './shop'
import { readers as tasks } from './tasks'

/** Readers of the server's messages, for each field of the lobby. */
export const readers: ReaderGroup[] = [
  ...bag,
  ...boards,
  ...boxes,
  ...cards,
  ...collections,
  ...gloryRoad,
  ...heroes,
  ...lineups,
  ...mail,
  ...news,
  ...profile,
  ...rewards,
  ...runes,
  ...seasons,
  ...shop,
  ...tasks,
]
