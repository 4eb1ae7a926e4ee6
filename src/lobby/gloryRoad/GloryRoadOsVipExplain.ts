import { GloryRoadVipExplain } from './GloryRoadVipExplain'

/** The season's privilege in the overseas edition. */
export class GloryRoadOsVipExplain extends GloryRoadVipExplain {}
