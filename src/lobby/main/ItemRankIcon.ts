import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'

/** For each board its picture, and the field that holds the player's place on it. */
const BOARDS = {
  3: ['bt_dzb', 'star_rank'],
  2: ['bt_scb', 'adventure_rank'],
  1: ['bt_kyb', 'crazy_rank'],
} as const
type Board = keyof typeof BOARDS

/** A board in the lobby's menu. */
export class ItemRankIcon extends row('main/ItemRankIcon') {
  readonly #button = this.btn.attach(BtnScript)

  override set dataSource(board: Board | undefined) {
    if (!board) return
    const [icon, place] = BOARDS[board]
    const rank = Data.user[place]
    setRes(this.icon, `main_scene/${icon}.png`)
    this.txt_rank.text = rank <= -1 ? Words.TIPUTILS_TEXT_WSB : rank
    this.#button.do(() => Control.showRank(board))
  }
}
