/*
 * Darkens the lobby around one node with four blocks that stop presses and clicks, and sets an
 * arrow at it. addParam has to run first, because it stores the lit place in rect, from which
 * showRouteMark lays out the blocks.
 */
import { type DisplayNode, Sprite } from '../../engine'
import { scene } from '../../framework/BaseScene'
import type { ScreenRect } from '../../framework/utils/geometry'

/** Size of the dark areas around the lit place, which has to exceed any screen. */
const SIDE = 500
const HEIGHT = 1500

/** Leads a player to something in the lobby: all else is dark and takes no taps. */
export class RoutePanel extends scene('guide/RoutePanel', { layer: 'free', safeArea: true }) {
  rect: ScreenRect = { x: 0, y: 0, w: 0, h: 0 }
  readonly leftMark = this.#block()
  readonly rightMark = this.#block()
  readonly topMark = this.#block()
  readonly bottomMark = this.#block()

  override addParam(view: DisplayNode) {
    const place = view.parent?.toStage({ x: view.x, y: view.y })
    if (!place) return
    const { y } = this.toLocal(place)
    const { width: w, height: h } = view
    this.ge.y = y - this.height
    // Only y and the size come from the node; x centres the place on the panel, so a panel 1000
    // wide and a node 200 wide give ge.x + 400.
    this.rect = { x: this.ge.x + (this.width - w) / 2, y, w, h }
    this.upper.y = y
    this.lower.y = y + h
    this.arrowAni.play(0, true)
  }

  override onDisable() {
    this.arrowAni.stop(0)
  }

  showRouteMark(alpha: number) {
    const { x, y, w, h } = this.rect
    // The upper and lower blocks also cover the corners, 1200 wide for a place of 200, so the side
    // blocks need only its height and none overlap.
    const above = { x: x - SIDE, w: 2 * SIDE + w, h: HEIGHT }
    const blocks: [Sprite, ScreenRect][] = [
      [this.leftMark, { x: x - SIDE, y, w: SIDE, h }],
      [this.rightMark, { x: x + w, y, w: SIDE, h }],
      [this.topMark, { ...above, y: y - HEIGHT }],
      [this.bottomMark, { ...above, y: y + h }],
    ]
    for (const [block, { x, y, w, h }] of blocks) {
      Object.assign(block, { x, y, width: w, height: h, alpha })
      block.draw.clear().rect(0, 0, w, h, { color: '#000000' })
      this.addAt(block, 0)
    }
  }

  #block() {
    const block = new Sprite()
    for (const type of ['mousedown', 'click'] as const) block.on(type, event => event?.stop())
    return block
  }
}
