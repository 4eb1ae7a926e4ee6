import { scene } from '../../framework/BaseScene'

/** The night over the archipelago, behind every scene of the lobby. */
export class MainBottom extends scene('main/Main_Bottom', { scaleX: 1, scaleY: 1 }) {}
