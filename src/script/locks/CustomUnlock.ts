import { Component, type Picture } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { Burst, centreOver } from './Burst'

/** Shows a burst over its owner at each `unlock`. The screen must have loaded the pictures. */
export class CustomUnlock extends Component {
  #sized?: { width: number; height: number }
  #scale = 0
  #offx = 0
  #offy = 0
  readonly #place = (picture: Picture) => {
    this.#fit(picture)
    this.put(picture)
  }
  #burst?: Burst

  /** Size of the burst, by default twice that of the owner. */
  size(width: number, height: number): this {
    this.#sized = { width, height }
    return this
  }

  /** Scale of the burst, in place of a size. */
  scaleSize(scale: number): this {
    this.#scale = scale
    return this
  }

  dev(x = 0, y = 0): this {
    this.#offx = x
    this.#offy = y
    return this
  }

  unlock() {
    const look = { pictures: 'fight_result/tx_pwdj', count: 11, frames: 5, place: this.#place }
    this.#burst ??= new Burst(
      this.owner,
      look,
      () => {},
      () => this.#end(),
    )
    this.#burst.start()
  }

  override onDestroy() {
    this.#end()
    this.#burst?.destroy()
  }

  protected put(picture: Picture) {
    centreOver(picture, this.owner, this.#offx, this.#offy)
  }

  #fit(picture: Picture) {
    const { owner } = this
    const sized = this.#sized
    const scale = this.#scale
    if (sized) Object.assign(picture, sized)
    else if (scale) picture.scaleX = picture.scaleY = scale
    else Object.assign(picture, { width: owner.width * 2, height: owner.height * 2 })
  }

  #end() {
    this.#burst?.stop()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  }
}

/** Shows the burst around the owner's x and y, for icons that are placed by their middle. */
export class FettersUnlock extends CustomUnlock {
  protected override put(picture: Picture) {
    picture.anchorX = picture.anchorY = 0.5
    picture.x = this.owner.x
    picture.y = this.owner.y
  }
}
