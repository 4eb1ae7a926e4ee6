/*
 * Joins the cards' screens to the lobby. Loading the module registers its views and list rows as a
 * side effect, and the exported `readers` bundles the reader groups of card sets, card making and
 * blessings into one list.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemIll } from './album/ItemIll'
import { PicScene } from './album/PicScene'
import { blessings } from './blessings'
import { cardMaking } from './cardMaking'
import { cardSets } from './cardSets'
import { HeroCardEditScene } from './editor/HeroCardEditScene'
import { ItemHeroCardEditEasyCard } from './editor/ItemHeroCardEditEasyCard'
import { ItemHeroCardEditTab } from './editor/ItemHeroCardEditTab'
import { ItemHeroCardEditTalent } from './editor/ItemHeroCardEditTalent'
import { ItemHeroCardEditTalentGroup } from './editor/ItemHeroCardEditTalentGroup'
import { TalentMakeDecomPanel } from './TalentMakeDecomPanel'

export const readers: ReaderGroup[] = [cardSets, cardMaking, blessings]

// The shorthand turns each class name into the key of its view, so renaming a class also changes
// that key.
registerViews({ HeroCardEditScene, PicScene, TalentMakeDecomPanel })
registerRows(
  ItemHeroCardEditTab,
  ItemHeroCardEditEasyCard,
  ItemHeroCardEditTalent,
  ItemHeroCardEditTalentGroup,
  ItemIll,
)
