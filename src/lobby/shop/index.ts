/*
 * Makes the shop's scenes, panels and rows known to the framework and exports the reader of its
 * server messages. The registrations run as a side effect of loading this module, so whoever
 * imports the readers has the views registered too. A new view or row has to be added to one of
 * these calls.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemMallCard, ItemMallFace, ItemMallInvest, ItemMallRes, ItemMallTime, ItemMallUs } from './blocks'
import { GloryMallGoodsInfoPanel } from './GloryMallGoodsInfoPanel'
import {
  GloryMallScene,
  ItemGloryMallGoods,
  ItemGloryMallHeadFrame,
  ItemGloryMallInfo,
  ItemGloryMallTower,
} from './GloryMallScene'
import { ItemMallGoods } from './ItemMallGoods'
import { ItemMallGoodsInvest } from './ItemMallGoodsInvest'
import { MallGoodsInfoPanel } from './MallGoodsInfoPanel'
import { MallScene } from './MallScene'
import { shop } from './messages'
import { Refresh } from './Refresh'

registerViews({ MallScene, MallGoodsInfoPanel, GloryMallScene, GloryMallGoodsInfoPanel })
registerRows(ItemMallCard, ItemMallFace, ItemMallInvest, ItemMallRes, ItemMallTime, ItemMallUs)
registerRows(ItemMallGoods, ItemMallGoodsInvest, Refresh)
registerRows(ItemGloryMallGoods, ItemGloryMallHeadFrame, ItemGloryMallInfo, ItemGloryMallTower)

export const readers: ReaderGroup[] = [shop]
