import { AdventureEventBoxPanel } from './AdventureEventBoxPanel'

/** The luck box has runes, too. */
export class AdventureEventLuckBoxPanel extends AdventureEventBoxPanel {}
