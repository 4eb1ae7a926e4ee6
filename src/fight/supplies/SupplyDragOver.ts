import { Data } from '../../data/Data'
import { Component } from '../../engine'
import { game } from '../../framework/game'
import { TestHitScript } from '../equipment/TestHitScript'
import { refusesSupply } from './refusesSupply'

/** What is dropped on its owner is bought into the bag, unless a hero stands there and gets it. */
export class SupplyDragOver extends Component {
  override onMouseUp() {
    const { room, temporary } = Data
    if (temporary.fightScene?.map.component(TestHitScript)?.usedSupplyHid || refusesSupply()) return
    if (temporary.dragged.index !== undefined) game.server.send(4309, room.model, temporary.dragged.index)
  }
}
