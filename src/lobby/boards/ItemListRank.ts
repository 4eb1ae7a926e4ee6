import { Data } from '../../data/Data'
import type { BoardEntry } from '../../data/player'
import { starTransformRank } from '../../data/proxy/ranks'
import { setHeadRes, setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { Hearing } from '../../script/Hearing'

/** Any board will do: only name and head are wanted. */
const ANY_BOARD = 1

/** A player on a board. */
export class ItemListRank extends row('boards/ItemRank') {
  #entry?: BoardEntry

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
    this.txt_score.text = currentStar
    this.#drawPlayer()
    if (!Data.userArr[entry.uid]) game.server.send(2028, ANY_BOARD, entry.uid)
  }

  #drawPlayer() {
    const player = this.#entry && Data.userArr[this.#entry.uid]
    this.headImg.visible = player !== undefined
    this.txt_name.text = player?.nickName ?? ''
    if (player) setHeadRes(this.headImg, player.headUrl)
  }
}
