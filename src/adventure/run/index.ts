import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureGiveup } from './AdventureGiveup'
import { run } from './messages'
import { records } from './records'
import { ItemAdventureHeroRuneInfo } from './runes/ItemAdventureHeroInfo'
import { fightRewards, settlement } from './settlement'
import { TicketLine } from './TicketLine'

export const readers: ReaderGroup[] = [run, settlement, fightRewards, records]

registerViews({ AdventureGiveup })
registerRows(ItemAdventureHeroRuneInfo, TicketLine)
