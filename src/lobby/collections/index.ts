/*
 * Loading this module registers the collection scenes and their row classes with the view
 * framework as a side effect, and the exported readers let the network layer deliver the
 * collection messages.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { Collected } from './Collected'
import { FaceScene } from './FaceScene'
import { HeadScene, ItemHeadFrame } from './HeadScene'
import { ItemCollectFace } from './ItemCollectFace'
import { collections } from './messages'
import { SourceHint } from './SourceHint'
import { ItemTower, TowerScene } from './TowerScene'

export const readers: ReaderGroup[] = [collections]

registerViews({ HeadScene, TowerScene, FaceScene })
registerRows(Collected, SourceHint, ItemHeadFrame, ItemTower, ItemCollectFace)
