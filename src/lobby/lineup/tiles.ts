import { pool } from '../../engine'
import { coreUtils } from '../../framework/coreUtils'
import { ItemHero } from '../heroes/ItemHero'
import { BattleHeroDrag } from './BattleHeroDrag'

/** Where the tiles of the lineup and of the idle heroes wait for their next use. */
const TILES = 'item_ms_hero'

export function takeTile(): ItemHero {
  const tile = pool.take(TILES, () => new ItemHero())
  tile.clear()
  return tile
}

/** Empties the list. */
export function giveTilesBack(tiles: ItemHero[]) {
  for (const tile of tiles.splice(0)) {
    coreUtils.clearScript(tile, BattleHeroDrag)
    tile.detach()
    pool.give(TILES, tile)
  }
}
