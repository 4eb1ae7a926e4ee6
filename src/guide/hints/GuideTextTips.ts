import { Component, Label } from '../../engine'

const PLACE = { x: 170, y: 90 }

/** Puts a line of text into its node. */
export class GuideTextTips extends Component {
  readonly #label = new Label()

  init(_cd: unknown, _flag: unknown, td: Partial<Label>) {
    this.owner.add(Object.assign(this.#label, PLACE, td))
  }

  override onDestroy() {
    this.#label.destroy()
  }
}
