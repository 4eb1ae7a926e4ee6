import { createExpertImage, recoverExpertImage } from '../../data/faces/experts'
import { DisplayNode, type Picture } from '../../engine'

/** What a hero is good at, one tag below the other. */
export class HeroTags extends DisplayNode {
  readonly #gap: number

  constructor(x: number, y: number, gap: number) {
    super()
    this.#gap = gap
    Object.assign(this, { x, y })
  }

  /** The words are separated by "；". */
  show(words = '') {
    for (const tag of [...this.children]) {
      tag.detach()
      recoverExpertImage(tag as Picture)
    }
    for (const [i, word] of words.split('；').entries()) {
      if (!word) continue
      const tag = this.add(createExpertImage(word))
      tag.y = i * (tag.height + this.#gap)
    }
  }
}
