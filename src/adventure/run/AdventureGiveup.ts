import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { giveUp } from './requests'

/** Beside the back button. */
const PLACE = { x: 150, y: 35 }

/** The button that gives the run up, once the player has confirmed. */
export class AdventureGiveup extends scene('run/AdventureGiveup', {
  layer: 'icon',
  left: true,
  top: true,
  offy: PLACE.y,
  safeArea: true,
}) {
  constructor() {
    super()
    this.params.offx = PLACE.x * game.scale
    this.btn_giveup.attach(BtnScript).do(() => {
      const { TIPUTILS_ADVENTURE_GIVE_UP: question, TIPUTILS_BTN_QD: yes, TIPUTILS_BTN_QX: no } = Words
      Control.tips(question, giveUp, undefined, yes, no)
    })
  }
}
