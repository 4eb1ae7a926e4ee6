import { DisplayNode } from '../../engine'
import type { FightFettersPanel } from '../../fight/info/FightFettersPanel'
import { sceneLayer } from '../../framework/sceneLayer'

type Arguments = Parameters<FightFettersPanel['init']>

/** What a bond does, above a scene; a tap beside it closes it. */
export class BondPopup {
  private readonly cover = new DisplayNode()
  private panel?: FightFettersPanel

  constructor(private readonly owner: DisplayNode) {
    const { cover } = this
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
    const { cover, owner } = this
    const panel = sceneLayer.registe<FightFettersPanel>('FightFettersPanel')
    this.panel = panel
    owner.add(cover)
    owner.add(panel)
    panel.init(bond, heroes)
    panel.x = Math.floor((owner.width - panel.width) / 2)
    panel.y = Math.floor((owner.height - panel.height) / 2)
  }

  close() {
    this.cover.detach()
    this.panel?.detach()
  }
}
