import { Data } from '../../data/Data'
import { currentDeck } from '../../data/proxy/decks'
import { type DisplayNode, timers } from '../../engine'
import { HERO_PLACE } from '../../script/HeroDrag'
import type { ItemHero } from '../heroes/ItemHero'
import { BattleHeroDrag } from './BattleHeroDrag'
import { giveTilesBack, takeTile } from './tiles'

const SCALE = 0.92

/** The heroes of the deck in use. */
export class LineupPlaces {
  /** The hero of each place, if it has one. */
  readonly #tiles: ItemHero[][]
  /** The frames on which a hero can be dropped. */
  readonly #targets: DisplayNode[]
  readonly #screen: DisplayNode
  readonly #places: DisplayNode

  /** `places` holds a frame for each place, named like "slot_1", and above it a node for the hero, like "c_slot_1". */
  constructor(screen: DisplayNode, places: DisplayNode) {
    this.#screen = screen
    this.#places = places
    this.#targets = places.children.filter(({ name }) => name.startsWith('slot_'))
    this.#tiles = this.#targets.map(() => [])
  }

  get tiles(): ItemHero[] {
    return this.#tiles.flat()
  }

  /** Replaces the hero of a place; those of the next ones follow when there is time. */
  draw(position = 1) {
    this.#place(position)
    if (position < this.#targets.length) timers.whenFree(this, this.draw, { args: [position + 1] })
  }

  #place(position: number) {
    const target = this.#targets[position - 1]
    const tiles = this.#tiles[position - 1]
    giveTilesBack(tiles)
    // one hero for each place, whatever the server has sent
    const id = currentDeck().findLast(hero => hero.position === position)?.id
    const hero = id && Data.heroUtils.heroAll[id]
    const place = this.#places.child(`c_slot_${position}`)
    // the frame of a taken place is invisible, but a hero can still be dropped on it
    target.alpha = hero && place ? 0 : 1
    if (!hero || !place) return
    const tile = place.add(Object.assign(takeTile(), HERO_PLACE))
    tile.resizeScale(SCALE)
    tile.battle()
    tile.disabledRune = true
    tile.data(hero, Data.user.battleIndex, position)
    tile.showTalent()
    const drag = tile.attach(BattleHeroDrag)
    drag.init(
      this.#screen,
      this.#targets,
      () => tile.clickHandler(),
      () => tile.reset(),
    )
    tiles.push(tile)
  }

  clear() {
    timers.clear(this, this.draw)
    for (const tiles of this.#tiles) giveTilesBack(tiles)
  }
}
