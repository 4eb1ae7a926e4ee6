/*
 * Joins the mailbox to the program: importing it registers its panels and rows, and its message
 * readers are exported as a group.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { EmailInfoPanel } from './EmailInfoPanel'
import { EmailPanel } from './EmailPanel'
import { ItemEmail } from './ItemEmail'
import { ItemEmailReward } from './ItemEmailReward'
import { mail } from './messages'

export const readers: ReaderGroup[] = [mail]

registerViews({ EmailPanel, EmailInfoPanel })
registerRows(ItemEmail, ItemEmailReward)
