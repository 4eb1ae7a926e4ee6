/*
 * Lists the given items in a popup that grows with their number, and reports its closing through
 * an event.
 */
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import type { ExplainedProp } from './ItemPropExplain'

/** Space below the last row. */
const MARGIN = 30

/** Explains the items that can be bought for a match or an adventure. */
export class PropExplain extends scene('pick/PropExplain', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove)
  }

  override addParam(props: ExplainedProp[]) {
    const { list, bg } = this
    // The number of rows comes first, since the heights below build on that of the list.
    list.repeatY = props.length
    list.array = props
    this.height = list.y + list.height + MARGIN
    // The background starts at its own y, so that much is taken off to end it at the panel's lower
    // edge.
    bg.height = this.height - bg.y
    this.relocation()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }
}
