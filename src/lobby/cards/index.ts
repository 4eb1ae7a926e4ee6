import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { blessings } from './blessings'
import { cardMaking } from './cardMaking'
import { cardSets } from './cardSets'
import { TalentMakeDecomPanel } from './TalentMakeDecomPanel'

export const readers: ReaderGroup[] = [cardSets, cardMaking, blessings]

registerViews({ TalentMakeDecomPanel })
