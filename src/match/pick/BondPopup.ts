/*
 * Opens the panel that explains a bond, lays a press cover with it and centres it on the owner.
 * The last panel is kept so that `close` can take it away when the scene goes.
 */
import type { DisplayNode } from '../../engine'
import type { FightFettersPanel } from '../../fight/info/FightFettersPanel'
import { sceneLayer } from '../../framework/sceneLayer'
import { PressCover } from '../../script/popups/PressCover'

type Arguments = Parameters<FightFettersPanel['init']>

/** Explains a bond above a scene; a tap beside the panel closes it. */
export class BondPopup {
  readonly #cover: PressCover
  readonly #owner: DisplayNode
  #panel?: FightFettersPanel

  constructor(owner: DisplayNode) {
    this.#owner = owner
    this.#cover = new PressCover(owner)
  }

  show(...[bond, heroes]: Arguments) {
    const owner = this.#owner
    const panel = sceneLayer.registe<FightFettersPanel>('FightFettersPanel')
    this.#panel = panel
    this.#cover.lay(panel)
    owner.add(panel)
    panel.init(bond, heroes)
    // Measured after `init`, so that a size set there counts. An owner 750 wide and a panel 601
    // wide give 74, rounded down to a whole pixel.
    panel.x = Math.floor((owner.width - panel.width) / 2)
    panel.y = Math.floor((owner.height - panel.height) / 2)
  }

  close() {
    // Does nothing if no bond has been explained yet.
    this.#panel?.detach()
  }
}
