import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemTalentGroupH } from './ItemTalentGroupH'
import { MatchScene } from './MatchScene'
import { lineups } from './messages'
import { deckProps } from './propMessages'

export const readers: ReaderGroup[] = [lineups, deckProps]

registerViews({ MatchScene })
registerRows(ItemTalentGroupH)
