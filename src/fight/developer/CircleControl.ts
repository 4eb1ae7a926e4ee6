/*
 * Connects the console's buttons to the functions that start fights, place heroes and write lists.
 * The constructor binds the controls; onEnable then closes both panels and fills the two lineups
 * from local storage. What is typed stays in the single cell of each list until a start button
 * reads it and hands it to startTestFight, which also saves it.
 */
import { type DisplayNode, type List, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { DragScript } from './DragScript'
import type { ItemTest } from './ItemTest'
import { listings } from './listings'
import { loadLineup, startTestFight } from './testFight'
import { placeTestHero } from './testHero'

/** The developers' console for fights outside a match: typed lineups, single heroes, and lists of all ids. */
export class CircleControl extends scene('fight/test/CircleControl', { layer: 'icon' }) {
  constructor() {
    super()
    this.mouseThrough = true
    this.#opens(this.control, this.set_c, 'middle')
    this.#opens(this.clickArea, this.hero_c, 'bottom')
    this.#starts(this.btn_test, false)
    this.#starts(this.btn_cache, true)
    this.btn_ht.on('click', () => placeTestHero(this.txt_id.text))
    this.labals.on('change', (choice: number) => timers.atFrameEnd(this, this.#list, choice))
  }

  override onEnable() {
    this.labals.selectedIndex = -1
    this.set_c.detach()
    this.hero_c.detach()
    for (const [list, side] of [
      [this.self_list, 'self'],
      [this.enemy_list, 'enemy'],
    ] as const) {
      // One entry gives the list its cell 0, which rowOf needs on the next line; the entry's value
      // is not read here.
      list.array = [0]
      rowOf(list).lineup = loadLineup(side)
    }
  }

  #opens(button: DisplayNode, panel: DisplayNode, place: DragScript['place']) {
    Object.assign(button.attach(DragScript), { panel, place })
    panel.attach(ClickStageRemove)
  }

  #starts(button: DisplayNode, warmUp: boolean) {
    // Read at the click, not when the button is bound, so the text as it stands now counts.
    button.on('click', () => startTestFight(rowOf(this.self_list).lineup, rowOf(this.enemy_list).lineup, warmUp))
    button.attach(CloseScript).initClose(this.set_c)
  }

  /** Clears the selection again, so that the same list can be chosen twice. */
  #list(choice: number) {
    // Clearing the selection to -1 is a change too, and listings has no entry for it.
    if (choice < 0) return
    listings[choice]()
    this.labals.selectedIndex = -1
  }
}

const rowOf = (list: List) => list.cellAt(0) as ItemTest
