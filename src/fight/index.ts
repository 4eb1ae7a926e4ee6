import { register } from '../engine'
import { registerViews } from '../framework/views'
import { CircleControl } from './developer/CircleControl'
import { ItemTest } from './developer/ItemTest'
import { FightScene } from './scene/FightScene'

/** The screens of a match, and the rows of their lists. */
export { readers } from './readers'

registerViews({ FightScene, CircleControl })

register('ui.fight.test.ItemTestUI', ItemTest)
