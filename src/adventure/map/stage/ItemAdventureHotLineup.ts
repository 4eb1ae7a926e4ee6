/*
 * Shows one recommended lineup with its bonds, and asks the server to put it in place of that of
 * the stage. The data setter turns both kinds of lineup into a list of ids, which the button later
 * checks and sends.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { ints } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { game } from '../../../framework/game'
import { showBonds } from '../../../match/bonds'
import { BanPickData, type SuggestedLineup } from '../../../match/pick/BanPickData'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { offerHeads } from '../../../script/ItemAdventureChoiceHeroHead'

/** A suggested lineup, or one that others use, and how often they do. */
export type HotLineup = SuggestedLineup | { originlist: string; hot: number }

/** A recommended lineup with its bonds, which can replace that of the stage. */
export class ItemAdventureHotLineup extends row('map/ItemAdventureHotLineup') {
  #heroes: number[] = []

  override onAwake() {
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.btn_use.attach(BtnScript).do(() => this.#use())
    offerHeads(this.list)
  }

  override set dataSource(lineup: HotLineup | undefined) {
    if (!lineup) return
    const { originlist } = lineup
    // The heroes come either as numbers or as text: 110101|110201 becomes [110101, 110201].
    this.#heroes = typeof originlist === 'string' ? ints(originlist) : originlist
    const heroes = this.#heroes.map(id => ({ id, position: 0 }))
    this.txt_title.text = 'name' in lineup ? BanPickData.selectName(lineup) : ''
    // Tests whether the field exists, not its value, so a lineup with a hot of 0 still shows its
    // 0.
    this.hot.visible = 'hot' in lineup
    this.txt_hot.text = 'hot' in lineup ? lineup.hot : ''
    this.list.array = heroes
    showBonds(this.bonds, heroes)
  }

  #use() {
    const { adventureMapData: map, adventureMapPointTempData: stage, heroUtils } = Data
    const heroes = this.#heroes
    // An empty lineup is refused too, and an id that heroAll doesn't know counts as a hero the
    // player lacks.
    if (!heroes.length || heroes.some(id => !heroUtils.heroAll[id]?.have)) {
      Control.sTips(Words.TIPUTILS_HERO_NOT_IN_YOUR_REPOSITORY)
      return
    }
    Control.wait()
    game.server.send(20047, stage.number, map.getType(), heroes)
  }
}
