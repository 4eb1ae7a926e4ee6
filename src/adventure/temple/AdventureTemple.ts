/*
 * Shows the temple as a scrolling column of blessings, with the crystals left and a bubble that
 * explains the pressed one. Each time it opens, it asks the server for the crystals, builds the
 * rows from the pool and scrolls to the next blessing. Later news comes as events: the rows redraw
 * themselves, while the scene puts the bubble away and redraws the crystals.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { localToView } from '../../data/proxy/rects'
import { resNumber } from '../../data/utils/amounts'
import { setRes } from '../../data/utils/pictures'
import { type Label, type Picture, pool } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { clearScript } from '../../framework/utils/nodes'
import { CrystalTipsScript } from '../../script/bars/ResTips'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Enlarge } from '../../script/Enlarge'
import { Hearing } from '../../script/Hearing'
import type { AdventureTempleExplain } from './AdventureTempleExplain'
import { countBlessings, crystalsLeft } from './blessings'
import { ItemAdventureTemple } from './ItemAdventureTemple'

/**
 * Rows are given to the pool and taken from it under this same key.
 */
const SIGN = 'item_temple_box'
/** Height by which two rows overlap. */
const OVERLAP = 40
const TOP = 150
/** Free space below the lowest row. */
const END = 100
const MARGIN = 20

/** The temple, where the player unlocks blessings that make his heroes stronger. */
export class AdventureTemple extends scene('temple/AdventureTemple', { top: true, safeArea: true }) {
  declare tip: AdventureTempleExplain
  /** From the highest down. */
  #rows: ItemAdventureTemple[] = []

  override onAwake() {
    const { btn_back, dusk, panel, res_crystal } = this
    const low = UIAdapter.freeh() - MARGIN
    btn_back.y = low - btn_back.height / 2
    // The panel fills what is left above the button: with low at 1180, a button 80 high and the
    // panel at 200, it gets 900.
    panel.height = low - btn_back.height - panel.y
    dusk.y = low + MARGIN - dusk.height
    btn_back.attach(BtnScript).do(() => Control.backScene())
    setRes(res_crystal.child<Picture>('res') as Picture, 'comp/ic_crystal.png')
    res_crystal.attach(CrystalTipsScript)
    this.attach(Hearing).to({
      [EventName.ADVENTURE_SELECT_TEMPLE]: node => this.#explain(node),
      [EventName.ADVENTURE_UPDATE_TEMPLE]: () => this.tip.detach(),
      [EventName.UPDATE_CRYSTAL_RES]: isSpent => this.#drawCrystals(isSpent),
    })
  }

  override onEnable() {
    // The answer redraws the crystals through UPDATE_CRYSTAL_RES; until then the known number
    // stands. The rows need no rebuild, as their count does not depend on the player's crystals.
    game.server.send(8001)
    this.tip.detach()
    this.#drawCrystals()
    this.#build()
    this.#goToNext()
  }

  #drawCrystals(isSpent = false) {
    const label = this.res_crystal.child<Label>('txt_res') as Label
    label.text = resNumber(crystalsLeft())
    if (!isSpent) return
    // Ends an enlargement still under way, so that quick purchases do not pile them up.
    clearScript(label, Enlarge)
    label.attach(Enlarge).singleEnlargeTween(1.1)
  }

  #build() {
    const { panel } = this
    for (const row of this.#rows) {
      row.detach()
      pool.give(SIGN, row)
    }
    const count = countBlessings()
    this.#rows = Array.from({ length: count }, (_, place) => {
      const row = panel.add(pool.take(SIGN, () => new ItemAdventureTemple()))
      row.x = (panel.width - row.width) / 2
      row.y = TOP + place * (row.height - OVERLAP)
      // The highest index stands on top: of five rows, the first gets 4 and the last gets 0.
      row.dataSource = count - 1 - place
      return row
    })
    const lowest = this.#rows.at(-1)
    panel.scroll.end = lowest ? lowest.y + lowest.height + END : 0
  }

  /** Scrolls to the next blessing, which stands second from below; or to the end of the path, when all are unlocked. */
  #goToNext() {
    const { scroll, height } = this.panel
    const next = this.#rows.find(row => row.getIndex() === Data.adventureUtils.templeUnlockNumber)
    scroll.stop()
    // Puts the lower edge of the row below the next one at the panel's lower edge. With rows 200
    // high, next.y at 1000 and a panel of 900, that is 1000 + 400 - 40 - 900 = 460.
    scroll.value = next ? next.y + 2 * next.height - OVERLAP - height : (this.#rows[0]?.y ?? 0)
  }

  #explain(node: ItemAdventureTemple) {
    const { tip, width } = this
    // Must come first, since it sets the height that places the bubble below.
    tip.setInfo(node.getIndex())
    const { x, y } = localToView(node.icon, this)
    // Keeps the bubble inside the margins, while its point stays at the icon. For an icon at 60
    // and a bubble 300 wide, -90 becomes 20, and the point moves to 40.
    tip.x = Math.max(MARGIN, Math.min(x - tip.width / 2, width - tip.width - MARGIN))
    tip.y = Math.max(0, y - tip.height - node.height * 0.4)
    tip.point.x = x - tip.x
    this.add(tip)
  }
}
