import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type DisplayNode, pool } from '../../engine'
import { game } from '../../framework/game'
import { clearScript } from '../../framework/utils/nodes'
import { HERO_PLACE, HeroDrag } from '../../script/HeroDrag'
import { ItemBountyHero } from './ItemBountyHero'

const TILES = 'item_bounty_hero'
const SCALE = 0.92

/** Lets the player carry heroes to other places, once all heroes and cards are chosen. */
class BountyHeroDrag extends HeroDrag {
  protected override takeUp() {
    if (Data.bountyRoom.isChoosing) return
    Control.hideCommonGuidePanel()
    super.takeUp()
  }

  protected override exchange(from: number, to: number) {
    const { bountyRoom } = Data
    bountyRoom.changePosition(from, to)
    game.server.send(3540, bountyRoom.hidStr)
  }
}

/** The heroes of the run in their places. */
export class BountyLineup {
  readonly #tiles: ItemBountyHero[] = []
  readonly #screen: DisplayNode
  readonly #places: DisplayNode

  /** `places` holds a frame for each place ("slot_1") and, above all frames, a node for its hero ("c_slot_1"). */
  constructor(screen: DisplayNode, places: DisplayNode) {
    this.#screen = screen
    this.#places = places
  }

  draw() {
    this.clear()
    const targets = this.#places.children.filter(({ name }) => name.startsWith('slot_'))
    for (const place of targets) place.alpha = 1
    for (const hero of Data.bountyRoom.bountyHero) {
      const place = this.#places.child(`c_slot_${hero.position}`)
      if (!place) continue
      const tile = pool.take(TILES, () => new ItemBountyHero())
      place.add(Object.assign(tile, HERO_PLACE, { scaleX: SCALE, scaleY: SCALE }))
      tile.dataSource = hero
      // the frame of a taken place is invisible, but heroes can still be dropped on it
      targets[hero.position - 1].alpha = 0
      tile.attach(BountyHeroDrag).init(this.#screen, targets, () => tile.doClick())
      this.#tiles.push(tile)
    }
  }

  clear() {
    for (const tile of this.#tiles.splice(0)) {
      clearScript(tile, BountyHeroDrag)
      tile.detach()
      pool.give(TILES, tile)
    }
  }
}
