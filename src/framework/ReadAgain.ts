import { Component } from '../engine'
import type { BaseScene } from './BaseScene'
import { EventName } from './EventName'
import { eventUtils } from './events'
import { sceneLayer } from './sceneLayer'

/** Brings an open view up to date, as its settings say, when everything has been read again after a lost line. */
export class ReadAgain extends Component {
  declare owner: BaseScene

  override onEnable() {
    eventUtils.on(EventName.READ_AGAIN, this, this.#renew)
  }

  override onDisable() {
    eventUtils.off(EventName.READ_AGAIN, this, this.#renew)
  }

  #renew() {
    const { owner } = this
    const { parent } = owner
    if (!parent) return
    if (owner.params.readAgain === 'closes') {
      sceneLayer.remove(owner)
      return
    }
    const place = parent.childIndex(owner)
    owner.detach()
    parent.addAt(owner, place)
    owner.stopAni()
  }
}
