import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'

/** The night sea behind the loading and login screens; it covers every stage, and the title fits into it. */
export class LoadingBottom extends scene('account/LoadingBottom', { scaleX: 1, scaleY: 1 }) {
  override adapterUI() {
    this.title.scaleX = this.title.scaleY = game.scale
    this.title.y = (this.height - game.height) / 2
  }
}
