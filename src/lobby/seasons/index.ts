/*
 * Registers the season views and the row of the records when the module is loaded, and exports the
 * readers of season messages.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { LastSeasonPanel } from './LastSeasonPanel'
import { seasons } from './messages'
import { NewSeasonExtendsPanel } from './NewSeasonExtendsPanel'
import { ItemSeasonFile, SeasonScene } from './SeasonScene'
import { ShowTimePanel } from './ShowTimePanel'

export const readers: ReaderGroup[] = [seasons]

registerViews({ SeasonScene, LastSeasonPanel, NewSeasonExtendsPanel, ShowTimePanel })
registerRows(ItemSeasonFile)
