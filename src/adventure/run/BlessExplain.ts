import type { BlessRow, DemonRow } from '../../data/rows'
import { Component, type Point } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { autoFontSize } from '../../framework/utils/shapes'
import { Hearing } from '../../script/Hearing'

const FONT_SIZE = 40
const MARGIN = 20

const textOf = (blessing?: BlessRow | DemonRow) => {
  if (!blessing) return '此祝福已移除'
  const [name, what] =
    'blessName' in blessing ? [blessing.blessName, blessing.blessReq] : [blessing.demonName, blessing.demonReq]
  return `【${name}】${what}`
}

/** What a blessing or pact does, with a point up to its picture. */
class BlessBubble extends row('run/BlessBubble') {
  show(blessing?: BlessRow | DemonRow) {
    autoFontSize(this.txt, textOf(blessing), FONT_SIZE)
  }
}

/** Lets a screen explain the blessings and pacts that are tapped, until the next press. */
export class BlessExplain extends Component {
  readonly #bubble = new BlessBubble()

  override onAwake() {
    this.owner.attach(Hearing).to({
      [EventName.STAGE_MOUSE_DOWN]: () => this.#bubble.detach(),
      [EventName.BLESS_OR_DEMON_SHOW_EXPLAIN]: (point, blessing) => this.#explain(point, blessing),
    })
  }

  override onDisable() {
    this.#bubble.detach()
  }

  override onDestroy() {
    this.#bubble.destroy()
  }

  #explain(point: Point, blessing?: BlessRow | DemonRow) {
    const { owner } = this
    const bubble = this.#bubble
    const { x, y } = owner.toLocal(point)
    const most = owner.width - bubble.width - MARGIN
    bubble.show(blessing)
    bubble.x = Math.max(MARGIN, Math.min(x - bubble.width / 2, most))
    bubble.y = y
    bubble.point.x = x - bubble.x
    owner.add(bubble)
  }
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    /** Below the picture of a blessing or pact, as a point of the stage; without a row it is gone. */
    [EventName.BLESS_OR_DEMON_SHOW_EXPLAIN]: [point: Point, blessing?: BlessRow | DemonRow]
  }
}
