import { Data } from '../../data/Data'
import { currentDeck } from '../../data/proxy/decks'
import type { DisplayNode } from '../../engine'
import { HERO_PLACE } from '../../script/HeroDrag'
import type { ItemHero } from '../heroes/ItemHero'
import { BattleHeroDrag } from './BattleHeroDrag'
import { giveTilesBack, takeTile } from './tiles'

const SCALE = 0.92

/** The heroes of the deck in use. */
export class LineupPlaces {
  readonly tiles: ItemHero[] = []
  /** The frames on which a hero can be dropped. */
  readonly #targets: DisplayNode[]
  readonly #screen: DisplayNode
  readonly #places: DisplayNode

  /** `places` holds a frame for each place, named like "slot_1", and above it a node for the hero, like "c_slot_1". */
  constructor(screen: DisplayNode, places: DisplayNode) {
    this.#screen = screen
    this.#places = places
    this.#targets = places.children.filter(({ name }) => name.startsWith('slot_'))
  }

  draw() {
    this.clear()
    for (const place of this.#targets) place.alpha = 1
    // one hero for each place, whatever the server has sent
    const heroes = new Map(currentDeck().map(hero => [hero.position, hero]))
    for (const { id, position } of heroes.values()) {
      const hero = Data.heroUtils.heroAll[id]
      const place = this.#places.child(`c_slot_${position}`)
      if (!hero || !place) continue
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
      // the frame of a taken place is invisible, but a hero can still be dropped on it
      this.#targets[position - 1].alpha = 0
      this.tiles.push(tile)
    }
  }

  clear() {
    giveTilesBack(this.tiles)
  }
}
