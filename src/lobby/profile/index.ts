/*
 * Importing this registers two profile views and the row class as a side effect, and exports the
 * profile message group.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemUserHead } from './ItemUserHead'
import { profile } from './messages'
import { SettingPanel } from './SettingPanel'
import { UserInfo } from './UserInfo'

export const readers: ReaderGroup[] = [profile]

registerViews({ UserInfo, SettingPanel })
registerRows(ItemUserHead)
