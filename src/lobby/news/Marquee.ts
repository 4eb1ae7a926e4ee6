import { Component, type Members } from '../../engine'
import type { BaseScene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'

/** Units that a text moves in a frame. */
const SPEED = 2

/** Lets one text after the other run across a bar, which is only visible while a text runs. */
export abstract class Marquee extends Component {
  declare owner: BaseScene & Members<'news/Horn'>
  protected running = false
  /** Empty space behind a text. */
  protected readonly gap: number = 0

  /** Takes the next text; none while the bar must stay empty. */
  protected abstract next(): string | undefined

  override onAwake() {
    const { width, height } = this.owner.c
    this.owner.c.clip = { x: 0, y: 0, width, height }
  }

  override onEnable() {
    this.owner.bg.visible = this.running
  }

  /** The bar is added with a scene even if no text runs: then it removes itself and looks for the next text. */
  override onUpdate() {
    const { txt } = this.owner
    txt.x -= SPEED
    if (txt.x + txt.width + this.gap > 0) return
    sceneLayer.remove(this.owner)
    this.running = false
    this.start()
  }

  protected start() {
    const text = this.running ? undefined : this.next()
    if (text === undefined) return
    const { bg, c, txt } = this.owner
    this.running = bg.visible = true
    txt.text = text
    txt.x = c.width
    sceneLayer.add(this.owner)
  }

  /** Lets the running text end with the next frame. */
  protected stop() {
    const { txt } = this.owner
    txt.x = -txt.width - this.gap
  }
}
