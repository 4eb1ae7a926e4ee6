/*
 * Offers the readers of the bag's messages and gifts, and registers its scene, panels and row as
 * soon as it is imported.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { BagScene } from './BagScene'
import { BagSellPanel } from './BagSellPanel'
import { BagUsePanel } from './BagUsePanel'
import { gains } from './gains'
import { ItemBag } from './ItemBag'
import { bag } from './messages'

export const readers: ReaderGroup[] = [bag, gains]

registerViews({ BagScene, BagUsePanel, BagSellPanel })
registerRows(ItemBag)
