import { AdventureEventBoxPanel } from './AdventureEventBoxPanel'

/** The luck box, which offers runes as well as cards. */
export class AdventureEventLuckBoxPanel extends AdventureEventBoxPanel {}
