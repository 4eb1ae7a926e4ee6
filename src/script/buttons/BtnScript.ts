import { Component, type StageEvent } from '../../engine'

type ClickHandler = (event?: StageEvent) => void

/** What a click on the owner does, while its parents see it, too. */
export class BtnCrossScript extends Component {
  #callback?: ClickHandler

  do(callback: ClickHandler) {
    this.#callback = callback
  }

  override onClick(event?: StageEvent) {
    this.#callback?.(event)
  }
}

/** The same for nearly every button: neither its press nor its click reaches anybody else. */
export class BtnScript extends BtnCrossScript {
  override onMouseDown(event?: StageEvent) {
    event?.stop()
  }

  override onClick(event?: StageEvent) {
    event?.stop()
    super.onClick(event)
  }
}
