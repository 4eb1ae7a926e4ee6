import { scene } from '../../framework/BaseScene'

/** Silver, level and experience of the run, and the ways to what it has. */
export class AdventureBottomIcon extends scene('events/AdventureBottomIcon', {
  layer: 'icon',
  left: true,
  bottom: true,
}) {}
