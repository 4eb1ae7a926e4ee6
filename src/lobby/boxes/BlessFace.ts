import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { autoFontSize } from '../../framework/utils/shapes'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'

const DES_SIZE = 34

/** A blessing or a pact. A tap explains it until the next press anywhere, and raises the event `explain`. */
export class BlessFace extends row('boxes/BlessFace') {
  override onAwake() {
    this.bless.attach(BtnCrossScript).do(() => {
      this.bless_des.visible = true
      this.emit('explain')
    })
    this.attach(Hearing).to({ [EventName.STAGE_MOUSE_DOWN]: () => this.hideDes() })
  }

  /** An id that is neither a blessing nor a pact changes nothing. */
  show(id: Id) {
    const { excal_bless, excal_demon } = Data.adventureUtils
    const bless = excal_bless[id]
    const pact = excal_demon[id]
    this.hideDes()
    if (bless) this.#draw(bless.blessIcon, bless.blessName, bless.blessReq)
    else if (pact) this.#draw(pact.demonIcon, pact.demonName, pact.demonReq)
  }

  hideDes() {
    this.bless_des.visible = false
  }

  #draw(icon: string, name: string, des: string) {
    setRes(this.bless, `adventure_bless_icon/${icon}.png`)
    this.txt_name.label = name
    autoFontSize(this.txt_des, des, DES_SIZE)
  }
}
