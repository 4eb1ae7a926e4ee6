import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureGiveup } from './AdventureGiveup'
import { run } from './messages'
import { records } from './records'
import { fightRewards, settlement } from './settlement'

export const readers: ReaderGroup[] = [run, settlement, fightRewards, records]

registerViews({ AdventureGiveup })
