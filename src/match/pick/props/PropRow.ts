/*
 * Deals the items out to two lists, the first two before the main button and the rest after it,
 * and opens their explanation on a tap. It listens to no events, so draw has to be called again
 * when the items or the room's mode change.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { isFriendMode } from '../../../data/roomModes'
import type { DisplayNode, List } from '../../../engine'
import { BtnScript } from '../../../script/buttons/BtnScript'

const BEFORE_BUTTON = 2

interface PropNodes {
  list_prop_1: List
  list_prop_2: List
  btn_prop_explain: DisplayNode
}

/** The items for the next match, on both sides of a scene's main button. Friends fight without them. */
export class PropRow {
  readonly #nodes: PropNodes

  constructor(nodes: PropNodes) {
    this.#nodes = nodes
    nodes.btn_prop_explain.attach(BtnScript).do(() => Control.showPropExplain(Data.heroGroupState.proplist))
  }

  draw() {
    const { btn_prop_explain, list_prop_1, list_prop_2 } = this.#nodes
    const isAmongFriends = isFriendMode(Data.room.model)
    const props = isAmongFriends ? [] : Data.heroGroupState.proplist
    // With two items or fewer, the second list is left empty.
    list_prop_1.array = props.slice(0, BEFORE_BUTTON)
    list_prop_2.array = props.slice(BEFORE_BUTTON)
    btn_prop_explain.visible = !isAmongFriends
  }
}
