/*
 * Draws one invite reward as a row with up to four seats, and lets the player invite, claim or see
 * that it was claimed. The data setter decides which of the three buttons shows and remembers the
 * reward's id for the claim. Sharing starts from the invite button or from a free seat.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getInviteReward } from '../../data/proxy/rewards'
import { ShowTimeUtils } from '../../data/records/ShowTimeUtils'
import type { InviteRow } from '../../data/rows'
import { setHeadRes, setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ShareScript } from '../../script/buttons/ShareScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'

const CLAIMED = 1

/** What an invite reward gives: a currency, or else an item. */
export const rewardOf = ({ num, pid, res, res_num }: InviteRow) =>
  res > 0 ? { id: res, number: res_num } : { id: pid, number: num }

/** A reward for inviting players: a boat that leaves when every seat is taken. */
export class ItemInvite extends row('rewards/ItemInvite') {
  readonly #picture = this.p.attach(GoodsPicture)
  readonly #seats = [this.head1, this.head2, this.head3, this.head4]
  #id = 0

  override onAwake() {
    this.btn_invite.label = Words.TIPUTILS_BTN_YQ
    this.btn_get.label = Words.TIPUTILS_BTN_LQ
    this.geted.label = Words.TIPUTILS_BTN_YLQ
    for (const node of [this.btn_invite, ...this.#seats]) {
      node.attach(ShareScript).share({
        title: Words.TIPUTILS_INVITEREWARD,
        shareNumber: ShowTimeUtils.inviteShareNumber,
        location: 'invite',
        eventID: 'reward6',
      })
    }
    this.btn_get.attach(BtnScript).do(() => {
      // Copied at the tap, because the row may be given another reward while the request is still
      // waiting for its answer.
      const id = this.#id
      // The state is looked up afresh on each call, so the claim stops being owed once the data
      // says it is claimed.
      askUntilAnswered([2352, id], { isOwed: () => getInviteReward(id)?.state !== CLAIMED })
    })
  }

  override onDisable() {
    // The rocking loops, so it has to be stopped when the row goes.
    this.rockAni.stop()
  }

  override set dataSource(reward: InviteRow | undefined) {
    if (!reward) return
    const { headUrlArr = [], id, invitedArr = [], need, state } = reward
    const { id: goods, number } = rewardOf(reward)
    this.#id = id
    this.#picture.show(goods)
    this.txt_num.text = `×${number || 0}`
    for (const [i, seat] of this.#seats.entries()) {
      // A reward that needs 3 players shows seats 0 to 2 and hides the fourth.
      seat.visible = i < need
      const player = invitedArr[i]
      // a free one invites somebody
      seat.mouseEnabled = player === undefined
      const rim = seat.child('rim')
      if (rim) rim.visible = player !== undefined
      // The picture in the user record comes first; the address sent with the reward fills in
      // while that is missing or empty.
      if (player) setHeadRes(seat, Data.userArr[player]?.headUrl || headUrlArr[i])
      else setRes(seat, 'invite_panel/ic_addavatar.png')
    }
    // With 3 needed, 2 invited players leave the invite button, 3 bring the claim button, and
    // state 1 leaves only the claimed sign.
    const isClaimable = invitedArr.length === need && state !== CLAIMED
    this.btn_get.visible = this.light.visible = isClaimable
    this.geted.visible = state === CLAIMED
    this.btn_invite.visible = !isClaimable && state !== CLAIMED
    if (isClaimable) this.rockAni.play(0, true)
    else this.rockAni.stop(0)
  }
}
