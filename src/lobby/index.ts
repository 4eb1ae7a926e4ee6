import { register } from '../engine'
import { registerViews } from '../framework/views'
import { ItemHero } from './heroes/ItemHero'
import { ItemHeroGroupTab } from './heroes/ItemHeroGroupTab'
import { ItemHeroRune } from './heroes/ItemHeroRune'
import { FettersPanel } from './heroInfo/FettersPanel'
import { HeroInfoPanel } from './heroInfo/HeroInfoPanel'
import { ItemHeroAccess } from './heroInfo/ItemHeroAccess'
import { ItemHeroLevel } from './heroInfo/ItemHeroLevel'
import { ItemHeroSkill } from './heroInfo/ItemHeroSkill'
import { ItemHeroSkin } from './heroInfo/ItemHeroSkin'
import { ItemRuneSelect } from './heroInfo/ItemRuneSelect'
import { ItemTalent } from './heroInfo/ItemTalent'
import { ItemTalentGroupH } from './lineup/ItemTalentGroupH'
import { MatchScene } from './lineup/MatchScene'
import { BottomIcon } from './main/BottomIcon'
import { HeadIcon } from './main/HeadIcon'
import { ItemIcon } from './main/ItemIcon'
import { ItemRankIcon } from './main/ItemRankIcon'
import { ItemTaskProgress } from './main/ItemTaskProgress'
import { ItemWinBox } from './main/ItemWinBox'
import { LeftIcon } from './main/LeftIcon'
import { MainBottom } from './main/MainBottom'
import { MainScene } from './main/MainScene'
import { RightIcon } from './main/RightIcon'
import { Horn, News } from './messages/marquees'
import { LastSeasonPanel, NewSeasonExtendsPanel } from './progression/SeasonPanel'
import { ItemSeasonFile, SeasonScene } from './progression/SeasonScene'
import { ShowTimePanel } from './progression/ShowTimePanel'

export { readers } from './readers'

registerViews({
  // what stands in the lobby when a player arrives
  MainBottom,
  MainScene,
  LeftIcon,
  RightIcon,
  BottomIcon,
  HeadIcon,
  Horn,
  News,

  // lineups and heroes
  MatchScene,
  HeroInfoPanel,
  FettersPanel,

  // seasons and milestones
  SeasonScene,
  LastSeasonPanel,
  NewSeasonExtendsPanel,
  ShowTimePanel,
})

// rows and cells of lists
register('ui.item.ItemHeroUI', ItemHero)
register('ui.item.ItemHeroRuneUI', ItemHeroRune)
register('ui.item.ItemHeroGroupTabUI', ItemHeroGroupTab)
register('ui.item.ItemHeroAccessUI', ItemHeroAccess)
register('ui.item.ItemHeroLevelUI', ItemHeroLevel)
register('ui.item.ItemHeroSkillUI', ItemHeroSkill)
register('ui.item.ItemHeroSkinUI', ItemHeroSkin)
register('ui.item.ItemRuneSelectUI', ItemRuneSelect)
register('ui.item.ItemTalentUI', ItemTalent)
register('ui.item.ItemTalentGroupHUI', ItemTalentGroupH)
register('ui.item.ItemWinBoxUI', ItemWinBox)
register('ui.item.ItemTaskProgressUI', ItemTaskProgress)
register('ui.item.ItemIconUI', ItemIcon)
register('ui.item.ItemRankIconUI', ItemRankIcon)
register('ui.item.ItemSeasonFileUI', ItemSeasonFile)
