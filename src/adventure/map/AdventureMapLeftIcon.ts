import { scene } from '../../framework/BaseScene'

/** The way to the temple. */
export class AdventureMapLeftIcon extends scene('map/AdventureMapLeftIcon', {
  layer: 'icon',
  left: true,
  bottom: true,
}) {}
