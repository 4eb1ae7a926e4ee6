import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemIll } from './album/ItemIll'
import { PicScene } from './album/PicScene'
import { cardMaking } from './cardMaking'
import { cardSets } from './cardSets'
import { HeroCardEditScene } from './editor/HeroCardEditScene'
import { ItemHeroCardEditEasyCard } from './editor/ItemHeroCardEditEasyCard'
import { ItemHeroCardEditTab } from './editor/ItemHeroCardEditTab'
import { ItemHeroCardEditTalent } from './editor/ItemHeroCardEditTalent'
import { ItemHeroCardEditTalentGroup } from './editor/ItemHeroCardEditTalentGroup'

export const readers: ReaderGroup[] = [cardSets, cardMaking]

registerViews({ HeroCardEditScene, PicScene })
registerRows(
  ItemHeroCardEditTab,
  ItemHeroCardEditEasyCard,
  ItemHeroCardEditTalent,
  ItemHeroCardEditTalentGroup,
  ItemIll,
)
