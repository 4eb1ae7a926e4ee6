import { BaseScene, row } from '../../framework/BaseScene'
import { CloseScript } from './CloseScript'

/** Distance of the close button's middle from the frame's right and upper edges. */
const CORNER = 26
/** The most that it stands from the left edge: a broad frame comes close to the edge of the screen. */
const FAR = 992

/**
 * The frame of a panel, of any size: the title stands half above it, and the button at its corner closes the screen
 * around it. In a layout: `{ "use": "prefab/PanelFrame", "name": "frame", "y": 44, "width": 960, "height": 1200 }`.
 */
export class PanelFrame extends row('prefab/PanelFrame') {
  override onEnable() {
    let screen = this.parent
    while (screen && !(screen instanceof BaseScene)) screen = screen.parent
    this.btn_close.attach(CloseScript).initClose(screen ?? this)
  }

  override onDisable() {
    this.btn_close.component(CloseScript)?.destroy()
  }

  protected override resized() {
    super.resized()
    const { bg, btn_close, height, title, width } = this
    // the layout sizes its root before it makes the rest
    if (!btn_close) return
    bg.width = width
    bg.height = height
    title.x = (width - title.width) / 2
    title.y = -title.height / 2
    // its pivot is its middle, as of every button that shrinks under the finger
    btn_close.x = Math.min(width - CORNER, FAR)
    btn_close.y = CORNER
  }
}
