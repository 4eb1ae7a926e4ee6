import { setRes } from '../../data/utils/pictures'
import { Component, type DisplayNode, type Picture, Sprite } from '../../engine'
import { clearScript } from '../../framework/utils/nodes'

/** Tells a group of a click on one of its buttons. */
class ButtonGroupClickScript extends Component {
  #clicked?: (button: DisplayNode) => void

  bindClick(clicked: (button: DisplayNode) => void) {
    if (!clicked) throw new Error('button group click script use error！')
    this.#clicked = clicked
  }

  override onClick() {
    this.#clicked?.(this.owner)
  }
}

/** Buttons of which at most one is selected. */
class ButtonGroupBase extends Component {
  #buttons: readonly DisplayNode[] = []
  #changed?: (index: number) => void
  #current?: number

  /** A default, a button or an index other than 0, is selected without calling `changed`. */
  init(buttons: readonly DisplayNode[], changed: (index: number) => void, defaultButton?: DisplayNode | number) {
    if (!buttons) throw new Error('button group use error！btnArr can not null')
    if (!changed) throw new Error('button group use error！callBack can not null')
    this.#buttons = buttons
    this.#changed = changed
    for (const button of buttons) button.attach(ButtonGroupClickScript).bindClick(clicked => this.selected(clicked))
    if (defaultButton) this.#choose(defaultButton)
  }

  selected(value: DisplayNode | number) {
    if (this.#choose(value)) this.#changed?.(this.#current as number)
  }

  override onDestroy() {
    clearScript([...this.#buttons], ButtonGroupClickScript)
  }

  /** Lets a button show whether it is selected. */
  protected mark(_button: DisplayNode, _selected: boolean) {}

  /** Tells whether the selection has changed. */
  #choose(value: DisplayNode | number): boolean {
    const index = typeof value === 'number' ? value : this.#buttons.indexOf(value)
    if (!this.#buttons[index]) return false
    for (const [i, button] of this.#buttons.entries()) this.mark(button, i === index)
    const isNew = index !== this.#current
    this.#current = index
    return isNew
  }
}

/** Each button has two pictures, whose names end in 1.png when it is selected and in 2.png otherwise. */
export class ButtonGroup extends ButtonGroupBase {
  protected override mark(button: DisplayNode, selected: boolean) {
    const turn = (path: string) => (selected ? path.replace('2.png', '1.png') : path.replace('1.png', '2.png'))
    if (button instanceof Sprite) button.texture = turn(button.textureUrl)
    else (button as Picture).skin = turn((button as Picture).skin)
  }
}

/** The selected button has a plate behind it. */
export class ButtonGroupHeroLevel extends ButtonGroupBase {
  /** A default index of 0 is selected, too, and calls `changed`. */
  override init(
    buttons: readonly DisplayNode[],
    changed: (index: number) => void,
    defaultButton: DisplayNode | number,
  ) {
    super.init(buttons, changed, defaultButton)
    this.selected(defaultButton)
  }

  protected override mark(button: DisplayNode, selected: boolean) {
    setRes(button.child('bg') as Picture, selected ? 'hero_scene/bg_kp3.png' : '')
  }
}
