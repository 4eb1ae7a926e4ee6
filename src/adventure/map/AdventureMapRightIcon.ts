import { scene } from '../../framework/BaseScene'

/** The way to the next stage, and to the clears. */
export class AdventureMapRightIcon extends scene('map/AdventureMapRightIcon', {
  layer: 'icon',
  right: true,
  bottom: true,
}) {}
