/*
 * Puts the members of six groups onto the one Control object, as a side effect of being imported.
 */
import { Control } from './Control'
import { fight } from './fight'
import { popups } from './popups'
import { scenes } from './scenes'
import { startup } from './startup'
import { tips } from './tips'
import { tooltips } from './tooltips'

// copied as descriptors, since some members are getters
for (const group of [startup, tips, tooltips, scenes, fight, popups]) {
  Object.defineProperties(Control, Object.getOwnPropertyDescriptors(group))
}
