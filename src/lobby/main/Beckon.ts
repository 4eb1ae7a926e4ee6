import { Component, type DisplayNode, type Timeline } from '../../engine'

/** Plays an animation over and over, as long as its owner is on the display. */
class Beckon extends Component {
  animation!: Timeline

  override onEnable() {
    this.animation.play(0, true)
  }

  override onDisable() {
    this.animation.stop(0)
  }
}

/** Lets a view move as long as something can be claimed there. */
export function beckon(view: DisplayNode, animation: Timeline, claimable: boolean) {
  const running = view.components(Beckon).find(other => other.animation === animation)
  if (!claimable) running?.destroy()
  else if (!running) view.attach(Beckon, { animation })
}
