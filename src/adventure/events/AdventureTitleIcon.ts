import { scene } from '../../framework/BaseScene'

/** The chapter, and how much of it is done. */
export class AdventureTitleIcon extends scene('events/AdventureTitleIcon', {
  layer: 'icon',
  top: true,
  centerx: true,
  safeArea: true,
}) {}
