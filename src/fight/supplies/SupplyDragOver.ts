import { Data } from '../../data/Data'
import { Component } from '../../engine'
import { game } from '../../framework/game'
import { refusesSupply } from './refusesSupply'

/** What is dropped on its owner is bought into the bag. */
export class SupplyDragOver extends Component {
  override onMouseUp() {
    const { room, temporary } = Data
    if (!refusesSupply() && temporary.useEquipIndex !== undefined) {
      game.server.send(4309, room.model, temporary.useEquipIndex)
    }
  }
}
