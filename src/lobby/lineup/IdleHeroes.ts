import { Data } from '../../data/Data'
import type { HeroLine } from '../../data/rows'
import { type DisplayNode, type Panel, timers } from '../../engine'
import { HeroFilter } from '../heroes/HeroFilter'
import type { ItemHero } from '../heroes/ItemHero'
import { giveTilesBack, takeTile } from './LineupPlaces'

const COLUMNS = 3
const GAP = 30
/** Below the last row there is room for the buttons of a selected hero. */
const END = 250

interface IdleNodes {
  panel: Panel
  /** Holds the tiles; everything above them in the panel lies over them, too. */
  idle_c: DisplayNode
  /** Drop-downs for race and profession. */
  c_zz: DisplayNode
  c_zy: DisplayNode
}

/** The heroes that could join the deck in use, the player's own first. */
export class IdleHeroes {
  readonly tiles: ItemHero[] = []
  private readonly filter: HeroFilter

  constructor(private readonly nodes: IdleNodes) {
    this.filter = new HeroFilter(nodes.c_zz, nodes.c_zy, () => this.draw())
  }

  /** Several wishes in one frame are one drawing. */
  draw() {
    giveTilesBack(this.tiles)
    timers.atFrameEnd(this, this.build)
  }

  private build() {
    const { idle_c, panel } = this.nodes
    let bottom = 0
    for (const [i, hero] of this.heroes.entries()) {
      const tile = idle_c.add(takeTile())
      const { height, width } = tile
      tile.x = (panel.width - COLUMNS * (width + GAP) + GAP) / 2 + (i % COLUMNS) * (width + GAP)
      tile.y = Math.floor(i / COLUMNS) * (height + GAP)
      tile.useEvent()
      tile.data(hero, Data.user.battleIndex)
      this.tiles.push(tile)
      bottom = tile.y + height
    }
    panel.scroll.end = idle_c.y + bottom + END
  }

  private get heroes(): HeroLine[] {
    const { heroUtils, proxy } = Data
    const idle = heroUtils.heroActual.filter(hero => !proxy.inBattle(hero.id) && this.filter.accepts(hero))
    return [...idle.filter(({ have }) => have), ...idle.filter(({ have }) => !have)]
  }
}
