import { register } from '../engine'
import { registerViews } from '../framework/views'
import { CircleControl } from './developer/CircleControl'
import { ItemTest } from './developer/ItemTest'
import { FightScene } from './scene/FightScene'
import { ItemFightHeroEquip } from './units/bar/ItemFightHeroEquip'
import { ItemFightHeroRune } from './units/bar/ItemFightHeroRune'

/** The screens of a match, and the rows of their lists. */
export { readers } from './readers'

registerViews({ FightScene, CircleControl })

register('ui.fight.test.ItemTestUI', ItemTest)
register('ui.fight.item.ItemFightHeroEquipUI', ItemFightHeroEquip)
register('ui.fight.item.ItemFightHeroRuneUI', ItemFightHeroRune)
