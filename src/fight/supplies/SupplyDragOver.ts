import { Data } from '../../data/Data'
import { Component } from '../../engine'
import { TestHitScript } from '../equipment/TestHitScript'
import { buySupply } from './buySupply'
import { CommonDrag } from './CommonDrag'
import { refusesSupply } from './refusesSupply'

/** Buys what is dropped on its owner into the bag, unless a hero stands there and gets it. */
export class SupplyDragOver extends Component {
  override onMouseUp() {
    const { temporary } = Data
    const drops = temporary.fightScene?.map.component(TestHitScript)
    drops?.look()
    if (drops?.usedSupplyHid || CommonDrag.isTap || refusesSupply()) return
    buySupply(temporary.dragged.index)
  }
}
