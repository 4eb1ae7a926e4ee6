import { tweens } from '../../engine'
import { ChoicePanel } from './ChoicePanel'
import type { ItemAdventureChoiceBless } from './ItemAdventureChoiceBless'

/** How far the demon's eyes can move to either side. */
const GLANCE = 8
const TURN_MS = 150

/** The demon offers pacts. His eyes follow the player's choice. */
export class AdventureChoiceDemonBlessPanel extends ChoicePanel {
  protected readonly mood = {
    name: 'demon',
    title: 'TIPUTILS_TITLE_EMQY',
    ask: 'TIPUTILS_QXZYGQY',
    eyes: 458,
  } as const

  override onAwake() {
    super.onAwake()
    this.params.ani = 2
  }

  protected override mark(cell: ItemAdventureChoiceBless) {
    super.mark(cell)
    const middle = (this.list.array.length - 1) / 2
    const side = cell.isChoice && middle ? this.list.cells.indexOf(cell) / middle - 1 : 0
    tweens.to(this.eye, { x: this.width / 2 + side * GLANCE }, TURN_MS)
  }
}
