import { Component } from '../engine'
import type { BaseScene } from './BaseScene'

/** Lets a view that its list or parent places adapt itself to the stage. */
export class AdapterComponent extends Component {
  declare owner: BaseScene

  override onEnable() {
    this.owner.adapterUI()
  }
}
