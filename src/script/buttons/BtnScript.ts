import { Component, type StageEvent } from '../../engine'

type ClickHandler = (event?: StageEvent) => void

/** Runs a callback at a click on its owner. The owner's parents hear the click, too. */
export class BtnCrossScript extends Component {
  #callback?: ClickHandler

  do(callback: ClickHandler) {
    this.#callback = callback
  }

  override onClick(event?: StageEvent) {
    this.#callback?.(event)
  }
}

/**
 * Runs a callback at a click on its owner, and keeps press and click from the owner's parents; a press can still scroll
 * what it lies in. Fits most buttons.
 */
export class BtnScript extends BtnCrossScript {
  override onMouseDown(event?: StageEvent) {
    event?.keep()
  }

  override onClick(event?: StageEvent) {
    event?.stop()
    super.onClick(event)
  }
}
