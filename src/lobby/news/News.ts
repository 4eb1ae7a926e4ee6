import { Data } from '../../data/Data'
import { QUIET } from '../../data/records/MainDelayUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { Marquee } from './Marquee'

/** Runs headlines and other notices, unless the player does not want them or is in a match. */
class NewsScript extends Marquee {
  protected override readonly gap = 20

  override onAwake() {
    super.onAwake()
    eventUtils.on(EventName.NEWS, this, this.start)
    eventUtils.on(EventName.NEWS_STOP, this, this.stop)
  }

  protected next() {
    const { horn, temporary } = Data
    if (horn.localSet || QUIET.includes(temporary.scene)) return undefined
    return horn.list.shift()?.notice
  }
}

/** The bar of notices. */
export class News extends scene('news/News', {
  layer: 'tips',
  scaleX: 1,
  scaleY: 1,
  top: true,
  safeArea: true,
}) {
  override onAwake() {
    this.params.offy += 160 * game.scale
    this.attach(NewsScript)
  }
}
