import { row } from '../../framework/BaseScene'

const GONE = 'Lost_Label'

/**
 * A star that the player holds or not. It can be won with a flash, break, or only seem to break. Both layouts have the
 * same nodes.
 */
export const star = (url: 'script/ItemStar' | 'fight/item/ItemStar') =>
  class extends row(url as 'script/ItemStar') {
    #star?: { s: number }
    #gone?: () => void

    constructor() {
      super()
      this.lostAni.mark(3, GONE)
      this.lostAni.on('mark', name => name === GONE && this.#gone?.())
      this.showAni.on('complete', () => this.#light())
      this.hideAni.on('complete', () => this.#dim())
    }

    /** `s`: 1 for a star that is held. */
    override set dataSource(star: { s: number } | undefined) {
      this.lostIcon.visible = false
      this.lostAni.stop(0)
      this.#star = star ?? this.#star
      this.icon.visible = star?.s === 1
    }

    play() {
      this.light.visible = true
      this.showAni.play()
    }

    hideStar() {
      this.icon.visible = false
    }

    lost() {
      this.fakeLost(() => this.hideStar())
    }

    /** Shows the star breaking, though the player keeps it. */
    fakeLost(done?: () => void) {
      this.#gone = done
      this.lostIcon.visible = true
      this.lostAni.play()
    }

    #light() {
      this.dataSource = { ...this.#star, s: 1 }
      this.light.visible = true
      this.hideAni.play()
    }

    #dim() {
      this.light.visible = false
      this.showAni.stop(0)
      this.hideAni.stop(0)
    }
  }

/** One star of a rank badge. */
export class ItemStar$1 extends star('script/ItemStar') {}
