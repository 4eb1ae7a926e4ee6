import { Control } from '../../control/Control'
import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'

/** The universal tickets that the player has, and a button for more when they don't suffice. */
export class TicketLine extends row('run/TicketLine') {
  override onAwake() {
    this.btn_buy.attach(BtnScript).do(() => Control.showUsVideoGetPanel())
  }

  /** Appears in the middle of its parent when something costs tickets. */
  show(cost: number) {
    const { btn_buy, ground, icon, parent, txt_explain, txt_us } = this
    if (parent) UIAdapter.uiUs({ c_us: this, btn_buy, icon, txt_explain, txt_us }, parent, cost, 0)
    // the ground reaches as far out at the left as at the right
    ground.width = txt_us.x + txt_us.width - 2 * ground.x
  }
}
