/*
 * Draws the player's present levels, taken from the user's data rather than from a season's
 * record.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { BtnScript } from '../../script/buttons/BtnScript'
import { drawLevels, SETTINGS } from './seasonLevels'

/** What the player takes into the new season. */
export class NewSeasonExtendsPanel extends scene('seasons/NewSeasonExtendsPanel', SETTINGS) {
  override onAwake() {
    this.levels.btn_sure.attach(BtnScript).do(() => {
      // Clearing the result only here keeps it available until the player has confirmed this
      // second panel as well.
      Data.season.lastSeason = null
      sceneLayer.remove(this)
    })
  }

  override onEnable() {
    drawLevels(this.levels, Words.TIPUTILS_TITLE_DWJC, Data.user)
  }
}
