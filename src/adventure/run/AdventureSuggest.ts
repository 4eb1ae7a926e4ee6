import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { Component, type DisplayNode, Picture } from '../../engine'
import { clearScript } from '../../framework/utils/nodes'

/** The badge on everything that the followed strategy recommends. */
export class AdventureSuggest extends Component {
  readonly #badge = Object.assign(new Picture(), { mouseEnabled: false })

  /** Shows on a node whether this card, rune, blessing, pact or equipment is recommended. */
  static mark(node: DisplayNode, id: Id) {
    clearScript(node, AdventureSuggest)
    if (Data.adventureUtils.isSuggest(id)) node.attach(AdventureSuggest).position()
  }

  override onAwake() {
    setRes(this.#badge, 'adventure_scene/img_tj.png')
  }

  override onDestroy() {
    this.#badge.destroy()
  }

  /** Places the badge, measured from the upper right corner of the owner, or of its first child. */
  position(offx = 0, offy = 0): this {
    const { owner } = this
    const width = owner.width ? owner.width - this.#badge.width : (owner.children[0]?.width ?? 0)
    this.#badge.x = width + offx
    this.#badge.y = offy
    owner.add(this.#badge)
    return this
  }
}
