/*
 * Fills one row of the challenge list with the poster that belongs to its model number, and wires
 * the buttons of all posters once. Setting the data source puts the poster into the row, locks it
 * if stars are needed, and writes its captions and times. The button for ranked play with friends
 * opens a small choice, whose two buttons create a room or ask for a room's number.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { FRIEND_MODEL } from '../../data/roomModes'
import type { Label } from '../../engine'
import { row } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Unlock } from '../../script/locks/Unlock'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { BountyStartScript } from '../bounty/buttons'
import { FriendGameScript } from './buttons'
import type { Challenge } from './ChallengeScene'

const ALL_DAY = 'all'
/** Gap between the friend button and the two choices above it. */
const GAP = 10

/** The poster of a way to play. The layout holds the posters of all ways; a row shows its own. */
export class ItemChallenge extends row('friends/ItemChallenge') {
  /**
   * Ordered by model number, so model 3 is found at index 2. A new model needs its poster at the
   * matching place.
   */
  readonly #posters = [this.model_1, this.model_2, this.model_3, this.model_4]
  #challenge?: Challenge

  override onAwake() {
    // Taken off the layout but kept in the array, from which the data source puts a single one
    // back.
    for (const poster of this.#posters) poster.detach()
    this.friend_combox.attach(ClickStageRemove)
    this.btn_friend_rank.attach(BtnScript).do(() => this.#toggleChoice())
    this.btn_friend_create.attach(BtnScript).do(() => {
      // Set before the request goes out; the reply to 3100 sets the mode again from what the
      // server sends.
      Data.room.model = FRIEND_MODEL
      Control.wait()
      game.server.send(3100, FRIEND_MODEL, 0)
    })
    this.btn_friend_join.attach(BtnScript).do(() => {
      this.friend_combox.detach()
      Control.showJoinFriendPanel()
    })
    this.btn_friend_crazy.attach(FriendGameScript)
    this.btn_bounty.attach(BountyStartScript)
    this.btn_legend.attach(BtnScript).do(() => {
      const { TIPUTILS_BTN_IKNOW, TIPUTILS_TEXT_LEGEND_2, TIPUTILS_TITLE_DFDJ } = Words
      const condition = TIPUTILS_TEXT_LEGEND_2.replace('{0}', String(Data.gc.legendRankOpenLevel))
      Control.knowTips(this.#time + condition, TIPUTILS_TITLE_DFDJ, TIPUTILS_BTN_IKNOW)
    })
    this.btn_cupTime.attach(BtnScript).do(() => Control.knowTips(Words.TIPUTILS_CHALLENGE_CUP))
  }

  override set dataSource(challenge: Challenge | undefined) {
    if (!challenge) return
    // Stored before the captions are written, because these read the times from it.
    this.#challenge = challenge
    const poster = this.#posters[challenge.model - 1]
    // A row can be given another challenge, so the earlier poster has to go before the new one is
    // added.
    this.model.detachAll()
    this.model.add(Object.assign(poster, { x: 0, y: 0, width: this.width, height: this.height }))
    this.#lock(challenge)
    this.#write()
    // The choice starts out closed, also when the row is filled again.
    this.friend_combox.detach()
  }

  get #time() {
    const { start, end } = this.#challenge ?? {}
    // With a start of 20:00 and an end of 24:00, the opening words are followed by "20:00-24:00".
    return `${Words.TIPUTILS_TEXT_LEGEND_1}${start}-${end}`
  }

  #lock({ lightImageUrl, lockGrid = '', lockImageUrl = '', model, open }: Challenge) {
    // A limit of 0, or none, leaves the poster without a lock.
    if (!open) return
    const poster = this.#posters[model - 1]
    // The data source may be set several times, so a lock that is already there is used again
    // instead of attaching a second one.
    const gate = poster.component(Unlock) ?? poster.attach(Unlock)
    gate.limit(open).bindSkin(lockImageUrl, lightImageUrl).lockGrid(lockGrid)
  }

  #write() {
    const { btn_friend_crazy, btn_friend_create, btn_friend_join, btn_friend_rank } = this
    btn_friend_rank.label = Words.TIPUTILS_SEASON_EXPLAIN_RANK
    btn_friend_crazy.label = Words.TIPUTILS_SEASON_EXPLAIN_RANK_CRAZY
    btn_friend_create.label = Words.TIPUTILS_BTN_CJFJ
    btn_friend_join.label = Words.TIPUTILS_TITLE_JRFJ
    this.btn_bounty.label = Words.TIPUTILS_BTN_KSTZ
    const { model = 0, start } = this.#challenge ?? {}
    const poster = this.#posters[model - 1]
    const time = poster.child<Label>('txt_time')
    const sign = poster.child('all_time')
    // Not every poster needs these two children. Where they exist, the sign stands for the whole
    // day and the text for set hours, never both.
    if (sign) sign.visible = start === ALL_DAY
    if (time) time.text = start === ALL_DAY ? '' : this.#time
  }

  /** Shows or hides the choice between opening a room and joining one. */
  #toggleChoice() {
    const { btn_friend_rank: button, friend_combox: choice } = this
    if (choice.parent) {
      choice.detach()
      return
    }
    choice.x = button.x - choice.width / 2
    // Measured from the button's middle: with y 500, height 80 and a choice 200 high, the choice
    // is placed at 500 - 40 - 200 - 10 = 250.
    choice.y = button.y - button.height / 2 - choice.height - GAP
    button.parent?.add(choice)
  }
}
