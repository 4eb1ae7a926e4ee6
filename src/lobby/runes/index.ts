/*
 * Registers the rune views and the row of their list when the module is loaded, and exports the
 * readers of rune messages.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemCollectRune } from './ItemCollectRune'
import { runes } from './messages'
import { NewRunePanel } from './NewRunePanel'
import { RuneInfoPanel } from './RuneInfoPanel'
import { RuneScene } from './RuneScene'

export const readers: ReaderGroup[] = [runes]

registerViews({ RuneScene, RuneInfoPanel, NewRunePanel })
registerRows(ItemCollectRune)
