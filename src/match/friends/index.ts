/*
 * Importing this module registers the scenes and the row for friends' matches under their names,
 * and hands their message readers to the match module.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ChallengeScene } from './ChallengeScene'
import { FriendScene } from './FriendScene'
import { ItemChallenge } from './ItemChallenge'
import { JoinFriendPanel } from './JoinFriendPanel'
import { friends } from './messages'

export const readers: ReaderGroup[] = [friends]

registerViews({ ChallengeScene, FriendScene, JoinFriendPanel })
registerRows(ItemChallenge)
