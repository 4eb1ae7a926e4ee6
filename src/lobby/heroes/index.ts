import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemHero } from './ItemHero'
import { ItemHeroGroupTab } from './ItemHeroGroupTab'
import { ItemHeroRune } from './ItemHeroRune'
import { FettersPanel } from './info/FettersPanel'
import { HeroInfoPanel } from './info/HeroInfoPanel'
import { ItemHeroAccess } from './info/ItemHeroAccess'
import { ItemHeroLevel } from './info/ItemHeroLevel'
import { ItemHeroSkill } from './info/ItemHeroSkill'
import { ItemHeroSkin } from './info/ItemHeroSkin'
import { ItemRuneSelect } from './info/ItemRuneSelect'
import { ItemTalent } from './info/ItemTalent'
import { heroes } from './messages'
import { skins } from './skins'

export const readers: ReaderGroup[] = [skins, heroes]

registerViews({ HeroInfoPanel, FettersPanel })
registerRows(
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
