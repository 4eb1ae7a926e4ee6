/*
 * Lists the blessings and pacts held in the adventure data, with their number, or a line of text
 * when there are none. The panel reads the data anew at each opening and hands the ids to the
 * list, whose rows look up name, icon and description themselves. It hides the guide while it is
 * open and calls for it again on closing.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { row, scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { autoFontSize } from '../../framework/utils/shapes'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { PanelFrame } from '../../script/popups/PanelFrame'
import { blessingOf } from '../run/blessingOf'
import { emptyLine } from '../run/emptyLine'

/** The blessings and pacts that the run has. */
export class AdventureBlessPanel extends scene('blessings/AdventureBlessPanel', {
  layer: 'panel_dark',
  ani: 2,
}) {
  declare readonly frame: PanelFrame

  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_ZF
    // Done here and not in draw, so that a redraw alone doesn't reset the scroll position.
    this.list.scroll.value = 0
    this.draw()
    Control.hideCommonGuidePanel()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  draw() {
    const { blessArr, demonArr } = Data.adventureUtils
    // Blessings come first, then pacts: three and two of them make five rows, with the pacts in
    // the last two.
    const held = [...blessArr, ...demonArr]
    this.txt_count.text = `${Words.TIPUTILS_TEXT_SDZF} : ${held.length}`
    this.list.array = held
    this.cord.visible = held.length > 0
    this.txt_none.text = emptyLine(held, Words.TIPUTILS_TITLE_ZF)
  }
}

const FONT_SIZE = 40

/** A blessing or pact with what it does. */
export class ItemAdventureBless extends row('blessings/ItemAdventureBless') {
  override set dataSource(id: Id | undefined) {
    // Without an id the row keeps what it showed before.
    if (!id) return
    const { icon, name, what } = blessingOf(id)
    setRes(this.icon, icon)
    this.txt_name.text = name
    autoFontSize(this.txt_des, what, FONT_SIZE)
    // The raw id appears only when the online setting is off.
    this.txt_id.text = config.online ? '' : id
  }
}
