import { resManager } from '../../../control/resManager'
import { scene } from '../../../framework/BaseScene'
import { UIAdapter } from '../../../script/bars/UIAdapter'
import { AdventureMapScript } from './AdventureMapScript'

/** Size of both halves of the sea together. */
const SEA = { width: 1080, height: 2400 }

/** The islands and their stages, above a sea that stands still. */
export class AdventureMapScene extends scene('map/AdventureMapScene', { top: true }) {
  override onAwake() {
    this.attach(AdventureMapScript)
  }

  override onDisable() {
    resManager.trashAdventureRes()
  }

  /** The sea covers screens of all shapes. */
  override adapterUI() {
    const { bg1, bg2, dusk, width } = this
    const screen = { width: UIAdapter.getw(), height: UIAdapter.geth() }
    const scale = Math.max(screen.width / SEA.width, screen.height / SEA.height)
    for (const half of [bg1, bg2]) {
      half.width = SEA.width * scale
      half.height = (SEA.height / 2) * scale
      half.x = (width - half.width) / 2
    }
    bg1.y = (screen.height - SEA.height * scale) / 2
    bg2.y = bg1.y + bg1.height
    dusk.width = screen.width
    dusk.x = (width - screen.width) / 2
  }
}
