import type { fight } from './fight'
import type { popups } from './popups'
import type { scenes } from './scenes'
import type { startup } from './startup'
import type { tips } from './tips'
import type { tooltips } from './tooltips'

/** Logo, login and loading; tips and waits; tooltips; full-screen scenes; the way into a fight and out; popups. */
type Controls = typeof startup & typeof tips & typeof tooltips & typeof scenes & typeof fight & typeof popups

/** Opens and closes every screen. A holder that imports types only, so that every room may call it. */
export const Control = {} as Controls
