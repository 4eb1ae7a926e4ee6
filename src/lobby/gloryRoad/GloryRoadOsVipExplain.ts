import { GloryRoadVipExplain } from './GloryRoadVipExplain'

/** The same in the overseas edition. */
export class GloryRoadOsVipExplain extends GloryRoadVipExplain {}
