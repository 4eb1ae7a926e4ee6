import { Component } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'

/** Raises events for every press and click, so that open lists, bubbles and selections close. */
export class StageDownScript extends Component {
  override onStageMouseDown() {
    eventUtils.event(EventName.STAGE_MOUSE_DOWN)
  }
  override onStageClick() {
    eventUtils.event(EventName.STAGE_MOUSE_CLICK)
  }
}
