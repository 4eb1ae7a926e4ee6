/*
 * Shows seven daily gifts and lets the player claim those that are ready. The list comes from one
 * of two places in the shared data, chosen by a flag that a subclass overrides, and the same flag
 * picks the claim request. A tap sends the claim; the event for the received reward then redraws
 * the places and plays the tick on the right one.
 */
import { Data } from '../../data/Data'
import { Words, wordOf } from '../../data/LanguageUtils'
import type { DayLoginData } from '../../data/player'
import { getName } from '../../data/proxy/currencyFaces'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const CLAIMABLE = 1
const CLAIMED = 2

/** Gifts for the first seven days that a player signs in. */
export class LoginRewardPanel extends scene('rewards/LoginRewardPanel', {
  layer: 'panel_dark',
  ani: 2,
}) {
  /** Newer accounts get other gifts than older ones. */
  protected readonly isNew: boolean = true
  readonly #places = [this.day1, this.day2, this.day3, this.day4, this.day5, this.day6, this.day7]

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({
      [EventName.BAG_GET_PROP]: rewardId => this.#claimed(rewardId),
      // a new day brings the next gift
      [EventName.UPDATE_ORIGIN]: () => this.#draw(),
    })
    this.frame.title.label = Words.TIPUTILS_TITLE_QRLB
    for (const [i, place] of this.#places.entries()) {
      place.p.attach(GoodsPicture)
      // The day is looked up at the tap, so a list that was replaced since the panel awoke does no
      // harm.
      place.attach(BtnScript).do(() => this.#claim(this.#days[i]))
    }
  }

  override onEnable() {
    this.#draw()
  }

  override onDisable() {
    // The breathing of claimable gifts loops and would otherwise go on after closing.
    for (const { breathAni } of this.#places) breathAni.stop()
  }

  get #days() {
    // Read anew on each use: a field set here would be filled before the subclass has set its
    // flag, and would hold the wrong list.
    return this.isNew ? Data.loginReward : Data.oldloginReward
  }

  #draw() {
    for (const [i, place] of this.#places.entries()) {
      const day = this.#days[i]
      // A list shorter than seven hides the places that are left over.
      place.visible = day !== undefined
      if (!day) continue
      place.txt_task.text = wordOf(`TIPUTILS_TEXT_QRLBD${i + 1}`) ?? ''
      place.txt_number.text = `×${day.number}`
      place.p.component(GoodsPicture)?.show(day.gid)
      place.rece.visible = day.state === CLAIMED
      // Only a claimable place takes taps, so a claim starts from a day that exists.
      place.bg_state.visible = place.mouseEnabled = day.state === CLAIMABLE
      if (day.state === CLAIMABLE) place.breathAni.play(0, true)
      else place.breathAni.stop()
    }
    this.day7.txt_name.text = getName(this.#days[6]?.gid ?? 0)
  }

  #claim({ rid }: DayLoginData) {
    // Searched by reward id in the current list, because the day object from the tap may be
    // outdated by the time of the answer.
    const isOwed = () => this.#days.some(day => day.rid === rid && day.state === CLAIMABLE)
    askUntilAnswered([this.isNew ? 2383 : 2381, rid], { isOwed })
  }

  #claimed(rewardId: number) {
    const index = this.#days.findIndex(({ rid }) => rid === rewardId)
    // The event also reports rewards from elsewhere; those match no day here.
    if (index < 0) return
    // Drawn before the tick plays, so that the place already shows its new state.
    this.#draw()
    this.#places[index]?.tickAni.play()
  }
}
