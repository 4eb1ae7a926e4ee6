import { DisplayNode } from '../../engine'
import type { BaseScene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'

interface FettersPanel extends BaseScene {
  init(bond: unknown, heroes: unknown[]): void
}

/** What a bond does, above a scene; a tap beside it closes it. */
export class BondPopup {
  private readonly cover = new DisplayNode()
  private panel?: FettersPanel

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

  show(bond: unknown, heroes: unknown[]) {
    const { cover, owner } = this
    const panel = sceneLayer.registe<FettersPanel>('FightFettersPanel')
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
