/*
 * Registers the two views of the queue on import and exports its message readers.
 */
import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { MatchPanel } from './MatchPanel'
import { MatchTips } from './MatchTips'
import { queue } from './messages'

export const readers: ReaderGroup[] = [queue]

registerViews({ MatchPanel, MatchTips })
