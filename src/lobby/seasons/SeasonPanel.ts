/*
 * Leads the player from one season to the next in two panels that share one way of drawing. The
 * first shows lastSeason and, when confirmed, removes itself and asks Control for the second. The
 * second shows the user's present levels and clears lastSeason when confirmed, so the result lasts
 * until both have been seen.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { Members } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { setRankLevel } from '../../script/badges/rankBadge'
import { BtnScript } from '../../script/buttons/BtnScript'

interface Levels {
  star_number: number
  adventure_number: number
  crazy_number: number
}

/**
 * Fills the part that both panels have in common. A season's result and the user's data both fit,
 * as each has the three star counts.
 */
function draw(view: Members<'seasons/SeasonLevels'>, title: string, levels: Levels) {
  view.title.label = title
  view.txt_rank.text = Words.TIPUTILS_SEASON_EXPLAIN_RANK
  view.txt_adventure.text = Words.TIPUTILS_SEASON_EXPLAIN_ADVENTURE
  view.txt_crazy.text = Words.TIPUTILS_SEASON_EXPLAIN_RANK_CRAZY
  view.btn_sure.label = Words.TIPUTILS_BTN_QR
  setRankLevel(view.rank, levels.star_number)
  setRankLevel(view.adventure, levels.adventure_number)
  setRankLevel(view.crazy, levels.crazy_number)
}

const SETTINGS = { layer: 'panel_dark', ani: 2 } as const

/** How the last season has ended for the player. */
export class LastSeasonPanel extends scene('seasons/SeasonResultPanel', SETTINGS) {
  override onAwake() {
    this.levels.btn_sure.attach(BtnScript).do(() => {
      sceneLayer.remove(this)
      Control.showNewSeasonExtendsPanel()
    })
  }

  override onEnable() {
    // Read on each enabling, as the result may have been replaced or cleared since.
    const { lastSeason } = Data.season
    if (lastSeason) draw(this.levels, Words.TIPUTILS_TITLE_SJJS, lastSeason)
  }
}

/** What he takes into the new one. */
export class NewSeasonExtendsPanel extends scene('seasons/NewSeasonExtendsPanel', SETTINGS) {
  override onAwake() {
    this.levels.btn_sure.attach(BtnScript).do(() => {
      Data.season.lastSeason = null
      sceneLayer.remove(this)
    })
  }

  override onEnable() {
    draw(this.levels, Words.TIPUTILS_TITLE_DWJC, Data.user)
  }
}
