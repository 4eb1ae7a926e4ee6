import { scene } from '../../framework/BaseScene'

/** Gold and universal tickets. */
export class AdventureMapTopIcon extends scene('map/AdventureMapTopIcon', {
  layer: 'icon',
  ani: 'top',
  top: true,
  offy: 35,
  safeArea: true,
}) {}
