/*
 * Connects the HORN event and the queue `Data.hornArr` to the text runner in `Marquee`, on a bar
 * of the tips layer.
 */
import { Data } from '../../data/Data'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { Marquee } from './Marquee'

/** Runs the server's announcements over every scene. */
class HornScript extends Marquee {
  override onAwake() {
    super.onAwake()
    eventUtils.on(EventName.HORN, this, this.start)
  }

  protected next() {
    // An empty queue gives undefined, on which `start` returns without showing the bar.
    return Data.hornArr.shift()
  }
}

/** The bar of announcements. */
export class Horn extends scene('news/Horn', { layer: 'tips', scaleX: 1, scaleY: 1, top: true, offy: 30 }) {
  override onAwake() {
    this.attach(HornScript)
  }
}
