import type { DisplayNode, List } from '../../engine'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Puts the visible buttons of a side bar one under the other. Their `y` is that of their middle. */
export function stack(bar: DisplayNode, buttons: readonly DisplayNode[], gap: number) {
  let top = UIAdapter.iconTopSize
  for (const button of buttons) {
    if (button.parent !== bar || !button.visible) continue
    button.y = top + button.height / 2
    top += button.height + gap
  }
}

/** The menu that was opened last, on either side. */
let opened: DisplayNode | undefined

/** The menu of a side bar. It closes with a press beside it, or when the menu of the other side opens. */
export class SideMenu {
  readonly #bar: DisplayNode
  readonly #menu: DisplayNode
  readonly #ground: DisplayNode
  readonly #list: List

  constructor(bar: DisplayNode, menu: DisplayNode, ground: DisplayNode, list: List) {
    this.#bar = bar
    this.#menu = menu
    this.#ground = ground
    this.#list = list
    menu.attach(ClickStageRemove).mousedownAsClick()
  }

  fill(entries: number[]) {
    const list = this.#list
    list.repeatY = entries.length
    list.array = entries
    this.#menu.height = this.#ground.height = list.height + list.y * 2
    this.#menu.detach()
  }

  open() {
    opened?.detach()
    opened = this.#bar.add(this.#menu)
  }
}
