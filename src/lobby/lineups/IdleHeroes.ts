import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { inBattle } from '../../data/proxy/lineup'
import type { HeroLine } from '../../data/rows'
import { type DisplayNode, type Label, type Panel, timers, tweens } from '../../engine'
import { CustomCombox } from '../../script/lists/CustomCombox'
import { scrollTo } from '../../script/lists/scrollTo'
import { HeroFilter } from '../heroes/HeroFilter'
import type { ItemHero } from '../heroes/ItemHero'
import { giveTilesBack, takeTile } from './tiles'

const COLUMNS = 3
const GAP = 30
/** Space below the last row for the buttons of a selected hero. */
const END = 250

interface IdleNodes {
  panel: Panel
  /** Holds the tiles. */
  idle_c: DisplayNode
  /** Shown when there are no heroes to choose from. */
  txt_none: Label
  /** Stands above the tiles and holds the drop-downs. */
  idle_title: DisplayNode
  c_zz: DisplayNode
  c_zy: DisplayNode
}

/** The heroes that could join the deck in use, the player's own first. */
export class IdleHeroes {
  readonly tiles: ItemHero[] = []
  readonly #filter: HeroFilter
  readonly #nodes: IdleNodes

  constructor(nodes: IdleNodes) {
    this.#nodes = nodes
    const { c_zy, c_zz } = nodes
    this.#filter = new HeroFilter(c_zz, c_zy, () => this.draw())
    // an open drop-down is longer than what may be left of the panel below it
    for (const button of [c_zz, c_zy]) {
      button.component(CustomCombox)?.downwards()
      button.on('click', () => scrollTo(nodes.panel.scroll, nodes.idle_title.y))
    }
    nodes.idle_c.on('click', () => this.#showButtons())
  }

  /** Redraws once a frame, however often it is asked. */
  draw() {
    timers.clear(this, this.#addRow)
    giveTilesBack(this.tiles)
    timers.atFrameEnd(this, this.#build)
  }

  /** Scrolls back to the lineup. */
  toTop() {
    const { scroll } = this.#nodes.panel
    tweens.clear(scroll)
    scroll.stop()
    scroll.value = 0
  }

  /** Scrolls on if the buttons of the selected hero lie behind the bar below. */
  #showButtons() {
    const { idle_c, panel } = this.#nodes
    const selected = this.tiles.find(({ btn }) => btn.visible)
    const hidden = selected ? idle_c.y + selected.y + selected.height + GAP * 2 - panel.height : 0
    if (hidden > panel.scroll.value) scrollTo(panel.scroll, hidden)
  }

  #build() {
    const { panel, txt_none } = this.#nodes
    const heroes = this.#heroes
    txt_none.text = heroes.length ? '' : Words.TIPUTILS_TEXT_NO_SUCH_HERO
    panel.scroll.end = this.#endAfter(0)
    this.#addRow(heroes)
  }

  /** The next row of tiles; the others follow when there is time. */
  #addRow(heroes: readonly HeroLine[]) {
    const { idle_c, panel } = this.#nodes
    const row = this.tiles.length / COLUMNS
    for (const [column, hero] of heroes.slice(this.tiles.length, this.tiles.length + COLUMNS).entries()) {
      const tile = idle_c.add(takeTile())
      tile.useEvent()
      tile.data(hero, Data.user.battleIndex)
      const { height, width } = tile
      tile.x = (panel.width - COLUMNS * (width + GAP) + GAP) / 2 + column * (width + GAP)
      tile.y = row * (height + GAP)
      this.tiles.push(tile)
      panel.scroll.end = this.#endAfter(Math.ceil(heroes.length / COLUMNS) * (height + GAP) - GAP)
    }
    if (this.tiles.length < heroes.length) timers.whenFree(this, this.#addRow, { args: [heroes] })
  }

  /** Where the panel ends below tiles of that height. */
  #endAfter(height: number) {
    const { idle_c, idle_title, panel } = this.#nodes
    return Math.max(idle_c.y + height + END, idle_title.y + panel.height)
  }

  get #heroes(): HeroLine[] {
    const { heroUtils } = Data
    return heroUtils.heroActual.filter(hero => !inBattle(hero.id) && this.#filter.accepts(hero))
  }
}
