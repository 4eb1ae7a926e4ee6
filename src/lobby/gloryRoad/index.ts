/*
 * Loading this module makes the glory road's scenes and row classes known to the view framework,
 * and the exported readers handle the server messages about the road and its privilege.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { GloryRoadOsVipExplain } from './GloryRoadOsVipExplain'
import { GloryRoadScene } from './GloryRoadScene'
import { GloryRoadVipExplain } from './GloryRoadVipExplain'
import { ItemGloryRoad } from './ItemGloryRoad'
import { ItemRoadReward } from './ItemRoadReward'
import { gloryRoad } from './messages'

export const readers: ReaderGroup[] = [gloryRoad]

registerViews({ GloryRoadScene, GloryRoadVipExplain, GloryRoadOsVipExplain })
registerRows(ItemGloryRoad, ItemRoadReward)
