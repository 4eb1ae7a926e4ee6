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

/** A bubble that tells what a blessing or pact does, and points up to its picture. */
class BlessBubble extends row('run/BlessBubble') {
  show(blessing?: BlessRow | DemonRow) {
    autoFontSize(this.txt, textOf(blessing), FONT_SIZE)
  }
}

/** Explains the blessings and pacts of a screen when they are tapped. The next press closes the explanation. */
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
    /** A point of the stage below the picture, and what to explain there. Without a row it has been removed. */
    [EventName.BLESS_OR_DEMON_SHOW_EXPLAIN]: [point: Point, blessing?: BlessRow | DemonRow]
  }
}
