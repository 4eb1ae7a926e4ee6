import { Component, type DisplayNode } from '../../engine'

/** Belongs on a label. Keeps the label's parent as large as its content, and centred in its own parent. */
export class AutoTextContainer extends Component {
  override onEnable() {
    this.owner.on('textchange', this.#fit, this)
    this.#fit()
  }

  override onDisable() {
    this.owner.off('textchange', this.#fit, this)
  }

  #fit() {
    const container = this.owner.parent
    if (!container) return
    const end = (of: (child: DisplayNode) => number) => Math.max(0, ...container.children.map(of))
    container.width = end(({ x, width }) => x + width)
    container.height = end(({ y, height }) => y + height)
    if (container.parent) container.x = Math.floor((container.parent.width - container.width) / 2)
  }
}
