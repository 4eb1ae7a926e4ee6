/*
 * Draws the levels of the last season each time it is enabled, and on confirmation makes way for
 * the panel of the new season. It leaves lastSeason set, since the panel that follows clears it.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { BtnScript } from '../../script/buttons/BtnScript'
import { drawLevels, SETTINGS } from './seasonLevels'

/** How the last season has ended for the player. */
export class LastSeasonPanel extends scene('seasons/SeasonResultPanel', SETTINGS) {
  override onAwake() {
    this.levels.btn_sure.attach(BtnScript).do(() => {
      sceneLayer.remove(this)
      Control.showNewSeasonExtendsPanel()
    })
  }

  override onEnable() {
    const { lastSeason } = Data.season
    // Without a finished season to report, the view stays as it is.
    if (lastSeason) drawLevels(this.levels, Words.TIPUTILS_TITLE_SJJS, lastSeason)
  }
}
