/*
 * Draws one line of a board from an entry that holds only a player's id and score. Name and head
 * come from `Data.userArr`; if the player is missing there, `init` asks the server, and the answer
 * raises an event that completes the line.
 */
import { Data } from '../../data/Data'
import type { BoardEntry } from '../../data/player'
import { starTransformRank } from '../../data/proxy/ranks'
import { setHeadRes, setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { autoFontSize } from '../../framework/utils/shapes'
import { Hearing } from '../../script/Hearing'

const NAME_SIZE = 40
const STARS_SIZE = 54

/** Any board will do: only name and head are wanted. */
const ANY_BOARD = 1

/** A player on a board. */
export class ItemListRank extends row('boards/ItemRank') {
  #entry?: BoardEntry

  /**
   * Any player's arrival redraws the row, which is harmless because it looks up its own entry
   * again.
   */
  override onAwake() {
    this.attach(Hearing).to({ [EventName.UPDATE_USER_DATA]: () => this.#drawPlayer() })
  }

  init(entry: BoardEntry, index: number) {
    const place = index + 1
    const { currentStar, name } = starTransformRank(entry.number)
    this.#entry = entry
    setRes(this.bg, `rank_panel/img_pw${place % 2 ? 1 : 2}.png`)
    this.txt_place.text = place
    this.txt_rank.text = name ?? ''
    autoFontSize(this.txt_score, currentStar, STARS_SIZE)
    this.#drawPlayer()
    if (!Data.userArr[entry.uid]) game.server.send(2028, ANY_BOARD, entry.uid)
  }

  /**
   * An unknown player gets an empty name and a hidden head, so nothing of an earlier entry
   * remains.
   */
  #drawPlayer() {
    const player = this.#entry && Data.userArr[this.#entry.uid]
    this.headImg.visible = player !== undefined
    autoFontSize(this.txt_name, player?.nickName ?? '', NAME_SIZE)
    if (player) setHeadRes(this.headImg, player.headUrl)
  }
}
