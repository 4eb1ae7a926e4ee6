/*
 * Writes the player's progress on the map into a single text when the scene is enabled.
 */
import { Data } from '../../data/Data'
import { scene } from '../../framework/BaseScene'

/** The islands and their stages. */
export class AdventureMapScene extends scene('map/AdventureMapScene') {
  override onEnable() {
    const { adventureMapData: map } = Data
    const cleared = map.get_challenge_max_point(map.model)
    const islands = map.getEasyList().map(({ islandIndex }) => islandIndex)
    // With easy stage 10 cleared and its box untaken, this reads 10 → 10, then islands 2 1.
    this.txt.text = `${cleared} → ${map.checkRationalPoint(cleared + 1)}\n${islands.join(' ')}`
  }
}
