import { DragonBase } from '../../framework/DragonBase'

/** The fog over the opponent's half. While its skeleton loads, it remembers the animation asked for last. */
export class ForgDragon extends DragonBase {
  #name = '循环'
  #loop = true
  #done?: () => void

  override resComplete() {
    super.resComplete()
    this.skeleton?.on('stopped', () => this.#done?.())
  }

  act(name: string, loop = false, done?: () => void) {
    this.#name = name
    this.#loop = loop
    this.#done = done
    this.play()
  }

  override play() {
    this.skeleton?.play(this.#name, this.#loop)
  }

  override onDisable() {
    this.#done = undefined
  }
}
