/*
 * Puts a question to the player when the button is pressed; 4015 is sent only from the callback
 * handed over with that question, not by the press itself.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'

/** Lets the player give up during the hero pick. */
export class FightPickGiveupMenu extends scene('pick/FightPickGiveupMenu', {
  layer: 'icon',
  left: true,
  top: true,
  safeArea: true,
}) {
  override onAwake() {
    this.btn_giveup.attach(BtnScript).do(() => Control.tips(Words.TIPUTILS_RANK_GIVEUP, () => game.server.send(4015)))
  }
}
