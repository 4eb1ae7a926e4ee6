import { scene } from '../../framework/BaseScene'

/** The sea behind the scenes of an adventure. */
export class AdventureBottom extends scene('map/AdventureBottom', { scaleX: 1, scaleY: 1 }) {}
