/*
 * Lists the heroes that the player has and that both filter boxes accept, and gives the id of the
 * tapped one to the callback passed on opening. The list is built anew on each opening and each
 * change of a filter.
 */
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { HeroFilter } from '../../../lobby/heroes/HeroFilter'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { close } from '../../../script/popups/CloseScript'
import type { PanelFrame } from '../../../script/popups/PanelFrame'
import { ItemAdventureSelectHero } from './ItemAdventureSelectHero'

/** Lets the player choose one of his own heroes, to replace one in the lineup of a stage. */
export class AdventureSelectHeroPanel extends scene('map/AdventureSelectHeroPanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'closes',
}) {
  declare frame: PanelFrame
  readonly #filter = new HeroFilter(this.c_zz, this.c_zy, () => this.#draw())
  #chosen?: (heroId: number) => void

  override onAwake() {
    const { list } = this
    this.attach(ClickStageRemove)
    list.cellClass = ItemAdventureSelectHero
    list.onRender = (cell: ItemAdventureSelectHero) => {
      cell.useEvent()
      cell.doSelect = heroId => {
        // Closes before the callback runs, so the panel goes away even if the caller then refuses
        // the hero, for instance as a duplicate.
        close(this)
        // Read at the tap, not when the cell is rendered, so cells use the callback of the latest
        // opening.
        this.#chosen?.(heroId)
      }
    }
  }

  override addParam(chosen: (heroId: number) => void) {
    this.#chosen = chosen
    this.frame.title.label = Words.TIPUTILS_TITLE_PLEASESELECTHERO
    this.list.scroll.value = 0
    this.#draw()
  }

  #draw() {
    this.list.array = Data.heroUtils.heroActual.filter(hero => hero.have && this.#filter.accepts(hero))
  }
}
