import type { Callback } from '../../control/opening'
import { Data } from '../../data/Data'
import { ExplainPanel } from './ExplainPanel'

const PAGES: Record<string, string | undefined> = { pve: 'img_guidezbpve', pvp: 'img_guidezbpvp' }

/** Explains equipment, for a match or for the adventure. The page has a title of its own. */
export class EquipExplainPanel extends ExplainPanel {
  #closed?: Callback
  #scene = ''

  override onAwake() {
    super.onAwake()
    const { title, panel } = this
    title.visible = false
    panel.height += panel.y - title.height
    panel.y = title.height
  }

  override addParam(type: string, closed?: Callback) {
    this.#closed = closed
    this.#scene = Data.temporary.scene
    this.show(PAGES[type.toLowerCase()])
  }

  override onDisable() {
    // what the player wanted belongs to the scene, which may have been replaced
    if (this.#scene === Data.temporary.scene) this.#closed?.()
    super.onDisable()
  }
}
