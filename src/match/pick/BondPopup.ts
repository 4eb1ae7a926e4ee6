import { DisplayNode } from '../../engine'
import type { FightFettersPanel } from '../../fight/info/FightFettersPanel'
import { sceneLayer } from '../../framework/sceneLayer'

type Arguments = Parameters<FightFettersPanel['init']>

/** What a bond does, above a scene; a tap beside it closes it. */
export class BondPopup {
  readonly #cover = new DisplayNode()
  #panel?: FightFettersPanel
  readonly #owner: DisplayNode

  constructor(owner: DisplayNode) {
    this.#owner = owner
    const cover = this.#cover
    cover.width = owner.width * 1.5
    cover.height = owner.height * 1.5
    cover.x = (owner.width - cover.width) / 2
    cover.y = (owner.height - cover.height) / 2
    cover.on('click', event => {
      event?.stop()
      this.close()
    })
  }

  show(...[bond, heroes]: Arguments) {
    const owner = this.#owner
    const panel = sceneLayer.registe<FightFettersPanel>('FightFettersPanel')
    this.#panel = panel
    owner.add(this.#cover)
    owner.add(panel)
    panel.init(bond, heroes)
    panel.x = Math.floor((owner.width - panel.width) / 2)
    panel.y = Math.floor((owner.height - panel.height) / 2)
  }

  close() {
    this.#cover.detach()
    this.#panel?.detach()
  }
}
