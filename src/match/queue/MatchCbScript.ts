import { Data } from '../../data/Data'
import { RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { type CheckBox, Component } from '../../engine'
import { game } from '../../framework/game'
import { getLocal, saveLocal } from '../../framework/utils/storage'

const KEY = 'vesk_match_real_man_state'

/** Lets players of high rank meet real opponents only, while the daily legend match is open. */
export class MatchCbScript extends Component {
  declare owner: CheckBox

  override onEnable() {
    const { matchData } = Data
    const isOffered = this.#isRanked && matchData.nowInTimeSlot(matchData.legend.start, matchData.legend.end)
    this.owner.visible = isOffered
    this.owner.selected = isOffered && Number(getLocal(KEY)) === 1
    this.onClick()
  }

  /** The server forgets the choice with every match; the device keeps it. */
  override onClick() {
    if (!this.#isRanked) return
    const choice = Number(this.owner.selected)
    game.server.send(3005, choice)
    saveLocal(KEY, choice)
  }

  get #isRanked() {
    const { gc, room, user } = Data
    return [RANK_MODEL, RANK_CRAZY_MODEL].includes(room.model) && user.star_number >= gc.legendRankOpenLevel
  }
}
