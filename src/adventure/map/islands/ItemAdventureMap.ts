import { Data } from '../../../data/Data'
import { row } from '../../../framework/BaseScene'
import type { ItemAdventureMapCloud } from './ItemAdventureMapCloud'
import type { ItemAdventureMapPoint } from './ItemAdventureMapPoint'

/** An island with its ten stages, and the clouds before the next one. */
export class ItemAdventureMap extends row('map/ItemAdventureMap') {
  declare cloud: ItemAdventureMapCloud

  override onEnable() {
    this.rock.play(0, true)
  }

  override onDisable() {
    this.rock.stop()
  }

  override set dataSource(island: { islandIndex: number } | undefined) {
    if (!island) return
    const { cloud, width } = this
    const { island_include_point: stages } = Data.adventureMapData
    const last = island.islandIndex * stages
    // found by name, since the next stage moves itself above the others
    for (let stage = last - stages + 1; stage <= last; stage++) this.#nodeOf(stage).dataSource = stage
    cloud.x = (width - cloud.width) / 2
    this.add(cloud)
    cloud.dataSource = last
  }

  /** Distance from the upper edge of the island to the middle of a stage; the same on every island. */
  middleOf(stage: number): number {
    const node = this.#nodeOf(stage)
    return this.container_easy.y + node.y + node.height / 2
  }

  #nodeOf(stage: number) {
    const { island_include_point: stages } = Data.adventureMapData
    return this.container_easy.child(`point${stage % stages || stages}`) as ItemAdventureMapPoint
  }
}
