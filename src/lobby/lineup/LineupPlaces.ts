import { Data } from '../../data/Data'
import { currentDeck } from '../../data/proxy/decks'
import { type DisplayNode, pool } from '../../engine'
import { coreUtils } from '../../framework/coreUtils'
import { HERO_PLACE } from '../../script/HeroDrag'
import { ItemHero } from '../heroes/ItemHero'
import { BattleHeroDrag } from './BattleHeroDrag'

const TILES = 'item_ms_hero'
const SCALE = 0.92

/** Tiles of heroes wait in a pool that both halves of the scene share. */
export const takeTile = () => {
  const tile = pool.take(TILES, () => new ItemHero())
  tile.clear()
  return tile
}

export function giveTilesBack(tiles: ItemHero[]) {
  for (const tile of tiles.splice(0)) {
    coreUtils.clearScript(tile, BattleHeroDrag)
    tile.detach()
    pool.give(TILES, tile)
  }
}

/** The heroes of the deck in use. */
export class LineupPlaces {
  readonly tiles: ItemHero[] = []
  /** What a hero is dropped on. */
  private readonly targets: DisplayNode[]

  /** `places` holds for each number a frame "slot_1" and, above all frames, where the hero stands: "c_slot_1". */
  constructor(
    private readonly screen: DisplayNode,
    private readonly places: DisplayNode,
  ) {
    this.targets = places.children.filter(({ name }) => name.startsWith('slot_'))
  }

  draw() {
    this.clear()
    for (const { id, position } of currentDeck()) {
      const hero = Data.heroUtils.heroAll[id]
      const place = this.places.child(`c_slot_${position}`)
      if (!hero || !place) continue
      const tile = place.add(Object.assign(takeTile(), HERO_PLACE))
      tile.resizeScale(SCALE)
      tile.battle()
      tile.disabledRune = true
      tile.data(hero, Data.user.battleIndex, position)
      tile.showTalent()
      const drag = tile.attach(BattleHeroDrag)
      drag.init(
        this.screen,
        this.targets,
        () => tile.clickHandler(),
        () => tile.reset(),
      )
      this.tiles.push(tile)
    }
  }

  clear() {
    giveTilesBack(this.tiles)
  }
}
