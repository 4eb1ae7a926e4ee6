import { pool } from '../../engine'
import { clearScript } from '../../framework/utils/nodes'
import { ItemHero } from '../heroes/ItemHero'
import { BattleHeroDrag } from './BattleHeroDrag'

/** Name of the pool for the tiles of the lineup and of the idle heroes. */
const TILES = 'item_ms_hero'

export function takeTile(): ItemHero {
  const tile = pool.take(TILES, () => new ItemHero())
  tile.clear()
  return tile
}

/** Returns the tiles to their pool and empties the list. */
export function giveTilesBack(tiles: ItemHero[]) {
  for (const tile of tiles.splice(0)) {
    clearScript(tile, BattleHeroDrag)
    tile.detach()
    pool.give(TILES, tile)
  }
}
