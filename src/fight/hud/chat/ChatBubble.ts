/*
 * Base of the speech bubbles: subclasses give only the layout. An id is first tried as an emote
 * and then as a phrase, and a timer closes the bubble again. The emote is borrowed from a factory,
 * so it goes back before another is taken and when the bubble is disabled.
 */
import { Data } from '../../../data/Data'
import { type DisplayNode, type Label, timers } from '../../../engine'
import { BaseScene, ROW } from '../../../framework/BaseScene'
import { type FaceDragon, FaceFactory } from '../../../script/FaceFactory'

const SCALE = 0.25

/** Shows for a moment what a player says, be it an emote or a phrase. */
export class ChatBubble extends BaseScene {
  declare readonly face: DisplayNode
  /** Where the emote stands. */
  declare readonly icon: DisplayNode
  declare readonly word: DisplayNode
  declare readonly txt: Label
  #emote?: FaceDragon | null

  constructor(url: string) {
    super({ url, ...ROW })
    this.mouseEnabled = false
  }

  override onDisable() {
    this.#park()
  }

  show(id: number) {
    const { fcdUtils } = Data
    const phrase = fcdUtils.getWordData(id)
    this.#park()
    this.#emote = FaceFactory.getDragon(id, SCALE)
    this.face.visible = !!this.#emote
    this.word.visible = !this.#emote && !!phrase
    // An id that has both an emote and a phrase shows the emote alone.
    if (this.#emote) {
      const { x, y } = this.icon
      Object.assign(this.face.add(this.#emote), { x, y })
      this.#emote.play(0, true)
    } else if (phrase) this.txt.text = phrase.content
    else return
    timers.once(fcdUtils.showTime, this, this.close)
  }

  close() {
    this.detach()
  }

  /**
   * Forgetting the emote keeps it from being handed back a second time.
   */
  #park() {
    FaceFactory.recover(this.#emote)
    this.#emote = undefined
  }
}
