/*
 * Registers the views and rows of the heroes' screens with the framework as a side effect of being
 * imported, and exports the message readers that belong to them. A module that needs the screens
 * therefore has to import this one before it opens any of them.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { BuyHeroPanel } from './BuyHeroPanel'
import { HeroScene } from './HeroScene'
import { HeroStage } from './HeroStage'
import { ItemHero } from './ItemHero'
import { ItemHeroGroupTab } from './ItemHeroGroupTab'
import { ItemHeroRune } from './ItemHeroRune'
import { FettersPanel, ItemBondTier } from './info/FettersPanel'
import { HeroInfoPanel } from './info/HeroInfoPanel'
import { ItemHeroAccess } from './info/ItemHeroAccess'
import { ItemHeroLevel } from './info/ItemHeroLevel'
import { ItemHeroSkill } from './info/ItemHeroSkill'
import { ItemHeroSkin } from './info/ItemHeroSkin'
import { ItemRuneSelect } from './info/ItemRuneSelect'
import { ItemTalent } from './info/ItemTalent'
import { heroes } from './messages'
import { NewHeroPanel } from './NewHeroPanel'
import { NewHerosPanel } from './NewHerosPanel'
import { skins } from './skins'
import { UnlockHeroSkinPanel } from './UnlockHeroSkinPanel'
import { UnlockHeroSkinTipsPanel } from './UnlockHeroSkinTipsPanel'

export const readers: ReaderGroup[] = [skins, heroes]

// The shorthand makes each class name the key of its view, so renaming a class also changes the
// name it is registered under.
registerViews({
  HeroScene,
  HeroInfoPanel,
  FettersPanel,
  BuyHeroPanel,
  NewHeroPanel,
  NewHerosPanel,
  UnlockHeroSkinPanel,
  UnlockHeroSkinTipsPanel,
})
registerRows(
  HeroStage,
  ItemBondTier,
  ItemHero,
  ItemHeroRune,
  ItemHeroGroupTab,
  ItemHeroAccess,
  ItemHeroLevel,
  ItemHeroSkill,
  ItemHeroSkin,
  ItemRuneSelect,
  ItemTalent,
)
