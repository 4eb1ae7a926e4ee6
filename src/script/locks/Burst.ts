import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, Picture, timers, tweens } from '../../engine'
import { viewGray } from '../../framework/utils/nodes'

/** The picture with which the glow begins; the rest of the burst runs on behind it. */
const CLIMAX = 9
const GLOW_MS = 200

interface BurstLook {
  /** Path of the pictures without their number and ending. */
  pictures: string
  count: number
  /** Number of frames for which each picture stays. */
  frames: number
  /** Sizes and places a picture over the owner. */
  place(picture: Picture): void
}

/** Centres a picture over a node that has the same parent. */
export function centreOver(picture: DisplayNode, node: DisplayNode, offx = 0, offy = 0) {
  const { x, y, width, height } = node.bounds()
  picture.anchorX = picture.anchorY = 0.5
  picture.x = x + width / 2 + offx
  picture.y = y + height / 2 + offy
}

/** A series of pictures that burst over a grey node, and a glow after which the node has its colours back. */
export class Burst {
  readonly #picture = new Picture()
  readonly #glow = new Picture()
  #shown = 0
  #frame = 0
  readonly #owner: DisplayNode
  readonly #look: BurstLook
  readonly #climax: () => void
  readonly #ended: () => void

  constructor(owner: DisplayNode, look: BurstLook, climax: () => void, ended: () => void) {
    this.#owner = owner
    this.#look = look
    this.#climax = climax
    this.#ended = ended
    this.#picture.mouseEnabled = this.#glow.mouseEnabled = false
  }

  /** Starts the burst, anew if it is running. */
  start(glowSkin = '') {
    this.stop()
    setRes(this.#glow, glowSkin)
    this.#shown = this.#frame = 0
    timers.everyFrames(1, this, this.#next)
  }

  stop() {
    timers.clearAll(this)
    tweens.clear(this.#glow)
    this.#picture.detach()
    this.#glow.detach()
  }

  destroy() {
    this.stop()
    this.#picture.destroy()
    this.#glow.destroy()
  }

  #next() {
    const look = this.#look
    const picture = this.#picture
    if (!this.#owner.parent) {
      viewGray(this.#owner, false)
      return this.#ended()
    }
    if (this.#frame++ % look.frames) return
    if (this.#shown === look.count) {
      timers.clear(this, this.#next)
      picture.detach()
      return
    }
    setRes(picture, `${look.pictures}${++this.#shown}.png`)
    this.#owner.parent.add(picture)
    look.place(picture)
    if (this.#shown === CLIMAX) this.#flash()
  }

  #flash() {
    const owner = this.#owner
    const glow = this.#glow
    this.#climax()
    owner.visible = true
    glow.alpha = 0
    owner.parent?.add(glow)
    centreOver(glow, owner)
    const open = () => {
      viewGray(owner, false)
      tweens.to(glow, { alpha: 0 }, GLOW_MS, { done: this.#ended })
    }
    tweens.to(glow, { alpha: 1 }, GLOW_MS, { done: open })
  }
}
