import type { ReaderGroup } from '../../net'
import { cardMaking } from './cardMaking'
import { cardSets } from './cardSets'

export const readers: ReaderGroup[] = [cardSets, cardMaking]
