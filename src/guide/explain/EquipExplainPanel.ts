import type { Callback } from '../../control/opening'
import { ExplainPanel } from './ExplainPanel'

const PAGES: Record<string, string | undefined> = { pve: 'img_guidezbpve', pvp: 'img_guidezbpvp' }

/** Explains equipment, for a match or for the adventure. The page has a title of its own. */
export class EquipExplainPanel extends ExplainPanel {
  #closed?: Callback

  override onAwake() {
    super.onAwake()
    const { title, panel } = this
    title.visible = false
    panel.height += panel.y - title.height
    panel.y = title.height
  }

  override addParam(type: string, closed?: Callback) {
    this.#closed = closed
    this.show(PAGES[type.toLowerCase()])
  }

  override onDisable() {
    this.#closed?.()
    super.onDisable()
  }
}
