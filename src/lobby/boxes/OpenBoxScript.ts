import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getBagList } from '../../data/proxy/bag'
import { globalPoint } from '../../data/proxy/rects'
import { Component, type DisplayNode } from '../../engine'
import { game } from '../../framework/game'
import type { ScreenRect } from '../../framework/utils/geometry'
import { useItem } from '../bag/useItem'

const BOXES = 2

/** Makes its owner open the first box of the bag, or a pack for gold when there is none. */
export class OpenBoxScript extends Component {
  #origin?: ScreenRect

  /** The box flies in from where this view stands. */
  bind(view: DisplayNode) {
    this.#origin = globalPoint(view)
  }

  override onClick() {
    const { temporary, user } = Data
    const [box] = getBagList(BOXES)
    temporary.openViewBindRect = this.#origin
    if (box) useItem(box.id)
    else if (user.gold < user.openGold) Control.sTips(Words.TIPUTILS_COMMON_LACK_GOLD)
    else {
      temporary.openBoxID = 0
      Control.wait()
      game.server.send(2043)
    }
  }
}
