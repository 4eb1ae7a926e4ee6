/*
 * Shows a rune's icon and opens its information on a tap. A new rune is first drawn in colour,
 * then announced with RUNE_UI_SHOW at the end of the frame; an `ItemHero` that hears this calls
 * `testHave`, which greys the rune if the player lacks it. Making a rune or RUNE_HAVE_CHECKOUT
 * repeats that test.
 */
import { Control } from '../../control/Control'
import { CompareUtils } from '../../data/CompareUtils'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { viewGray } from '../../framework/utils/nodes'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'

/** A rune that a hero carries. */
export class ItemHeroRune extends row('heroes/ItemHeroRune') {
  #rune: Id = 0

  override onAwake() {
    this.container.attach(BtnScript).do(() => {
      // A rune without a table entry has no information to open.
      if (!Data.runeData.excal_data[this.#rune]) return
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showRuneInfo(this.#rune)
    })
    this.attach(Hearing).to({
      [EventName.MAKE_RUNE]: () => this.testHave(),
      [EventName.RUNE_HAVE_CHECKOUT]: () => this.testHave(),
    })
  }

  override set dataSource(rune: Id | undefined) {
    if (!rune) return
    this.#rune = rune
    const icon = Data.runeData.excal_data[rune]?.runeIcon
    // Takes away the grey that the rune shown here before may have left.
    viewGray(this.container, false)
    setRes(this.icon, icon && `runeIcon/${icon}.png`)
    timers.atFrameEnd(this, this.#announce)
  }

  /** Makes the rune grey if the player lacks it. Hero tiles on display call it for each rune that appears. */
  testHave() {
    viewGray(this.container, !CompareUtils.rune([this.#rune]), true)
  }

  showLevel() {
    this.level.array = Data.runeData.getRuneLevelStar(this.#rune)
    this.level.visible = true
  }

  hideLevel() {
    this.level.visible = false
  }

  #announce() {
    // Passes the item itself, so that the hearer can call `testHave` on it.
    eventUtils.event(EventName.RUNE_UI_SHOW, [this])
  }
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.RUNE_UI_SHOW]: [rune: ItemHeroRune]
  }
}
