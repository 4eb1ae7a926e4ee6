import type { DisplayNode, List } from '../../engine'
import { ClickStageRemove } from '../../script/ClickStageRemove'
import { UIAdapter } from '../../script/UIAdapter'

/** Puts the visible buttons of a side bar one under the other. They stand on their centres. */
export function stack(bar: DisplayNode, buttons: readonly DisplayNode[], gap: number) {
  let top = UIAdapter.iconTopSize
  for (const button of buttons) {
    if (button.parent !== bar || !button.visible) continue
    button.y = top + button.height / 2
    top += button.height + gap
  }
}

/** The menu of a side bar; a press beside it closes it. */
export class SideMenu {
  constructor(
    private readonly bar: DisplayNode,
    private readonly menu: DisplayNode,
    private readonly ground: DisplayNode,
    private readonly list: List,
  ) {
    menu.attach(ClickStageRemove).mousedownAsClick()
  }

  fill(entries: number[]) {
    const { menu, ground, list } = this
    list.repeatY = entries.length
    list.array = entries
    menu.height = ground.height = list.height + list.y * 2
    menu.detach()
  }

  open() {
    this.bar.add(this.menu)
  }
}
