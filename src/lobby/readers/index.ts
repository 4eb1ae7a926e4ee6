import type { ReaderGroup } from '../../net'
import { bag } from './bag'
import { boards } from './boards'
import { cardMaking } from './cardMaking'
import { cardSets } from './cardSets'
import { collections } from './collections'
import { deckProps } from './deckProps'
import { gifts } from './gifts'
import { gloryRoad } from './gloryRoad'
import { headlines } from './headlines'
import { invitations } from './invitations'
import { lineups } from './lineups'
import { loginRewards } from './loginRewards'
import { privileges } from './privileges'
import { runes } from './runes'
import { seasons } from './seasons'
import { shop } from './shop'
import { skins } from './skins'
import { stories } from './stories'
import { tasks } from './tasks'
import { winBoxes } from './winBoxes'

/** What the lobby understands of the server. */
export const readers: ReaderGroup[] = [
  seasons,
  boards,
  gloryRoad,
  shop,
  winBoxes,
  tasks,
  loginRewards,
  privileges,
  gifts,
  invitations,
  headlines,
  stories,
  lineups,
  cardSets,
  cardMaking,
  runes,
  deckProps,
  collections,
  bag,
  skins,
]
