import { Component, tweens } from '../../engine'

const FADE_MS = 1000

/** Its node fades out and in again, over and over. */
export class TwinkleAnimation extends Component {
  override onEnable() {
    const { owner } = this
    tweens.clear(owner)
    tweens.sequence(owner).wait(FADE_MS).to({ alpha: 0 }, FADE_MS).to({ alpha: 1 }, FADE_MS).play({ loop: true })
  }

  override onDisable() {
    tweens.clear(this.owner)
  }
}
