import { scene } from '../../framework/BaseScene'

/** Gives the run up. */
export class AdventureGiveup extends scene('run/AdventureGiveup', {
  layer: 'icon',
  left: true,
  top: true,
  safeArea: true,
}) {}
