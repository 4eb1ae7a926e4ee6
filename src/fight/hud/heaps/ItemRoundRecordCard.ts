/*
 * Splits the plays of one round by player and stacks the two lists, the own one on top. The caller
 * passes plays of that round only and reads `height` afterwards to place the next row.
 */
import { Data } from '../../../data/Data'
import { sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import type { List } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { endOf } from '../../geometry'
import type { PlayRecord } from '../log/ItemRecordCard'
import { ItemOutCard } from './ItemOutCard'

const GAP = 30
const SIGN_Y = 4
const END = 40

/** What both players have played in one round. */
export class ItemRoundRecordCard extends row('fight/item/ItemRoundRecordCard') {
  constructor() {
    super()
    this.self.cellClass = this.enemy.cellClass = ItemOutCard
  }

  show(round: number, plays: PlayRecord[]) {
    const { enemy, es, self, ss } = this
    this.txt_round.text = Words.TIPUTILS_TEXT_HH + round
    fill(self, plays, Data.user.uid)
    fill(enemy, plays, Data.enemy.uid)
    // The own list must be filled first, as its number of rows decides where the opponent's
    // begins.
    enemy.y = endOf(self) + GAP
    es.y = enemy.y + SIGN_Y
    ss.visible = self.array.length > 0
    es.visible = enemy.array.length > 0
    this.height = endOf(enemy) + self.y - END
    // a card of an earlier round may have the id of one that is still face down
    const isOver = round < Data.room.round && Data.room.model !== ADVENTURE_MODEL
    if (isOver) for (const card of enemy.cells as ItemOutCard[]) card.eveOver()
  }
}

/**
 * Sets the rows before the cells: seven plays in a list five wide give `ceil(7 / 5)`, two rows,
 * and no plays give none.
 */
function fill(list: List, plays: PlayRecord[], uid: number | string) {
  const own = plays.filter(play => sameId(play.uid, uid))
  list.repeatY = Math.ceil(own.length / (list.repeatX ?? 1))
  list.array = own
}
