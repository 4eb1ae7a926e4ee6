import { scene } from '../../framework/BaseScene'

/** The sea behind the scenes of an adventure. */
export class AdventureBottom extends scene('scene/AdventureBottom', { scaleX: 1, scaleY: 1 }) {}
