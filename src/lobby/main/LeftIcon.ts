/*
 * Runs the left side of the lobby: a button that unfolds the menu of boards, one for tickets with
 * a red dot, and one for a timed gift. Each of the last two has its own method that works out its
 * state from the data, and several events lead to the same method. Silver stars also arrive by an
 * event, are added to the account here, and have the gift checked again.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { getTicketOrigin } from '../../data/proxy/rewards'
import { scene } from '../../framework/BaseScene'
import { AppConfig } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { clearScript } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { SideMenu, stack } from './sideBar'

const GAP = 5

/** Boards, universal tickets, and the gift for new players. */
export class LeftIcon extends scene('main/LeftIcon', {
  layer: 'icon',
  ani: 'left',
  left: true,
  top: true,
  safeArea: true,
}) {
  readonly #boards = new SideMenu(this, this.center_c, this.bg_c, this.list_c)

  override onAwake() {
    this.btn_rank.attach(BtnScript).do(() => {
      // The menu is filled again before it opens, because a board's row reads the player's place
      // only when it is handed its board.
      this.#arrange()
      this.#boards.open()
    })
    this.btn_us.attach(BtnScript).do(() => Control.showUsPanel())
    this.btn_limit_time.attach(BtnScript).do(() => Control.showLimitTimePanel())
    this.attach(Hearing).to({
      [EventName.UPDATE_USER_DATA]: () => this.#offerGift(),
      [EventName.UPDATE_LIMIT_TIME_INFO]: () => this.#offerGift(),
      [EventName.UPDATE_LIMIT_TIME_STAMP]: () => this.#offerGift(),
      [EventName.UPDATE_ORIGIN]: () => this.#markTickets(),
      [EventName.UPDATE_US_INFO]: () => this.#markTickets(),
      [EventName.SYNC_RES]: () => this.#markTickets(),
      // An event that carries no number counts as 0 stars.
      [EventName.UPDATE_RANK_SILVERSTAR_RES]: (stars = 0) => this.#gainSilverStars(stars),
    })
  }

  /**
   * Draws everything once without an event, so that changes made while the bar was disabled are
   * picked up.
   */
  override onEnable() {
    this.#arrange()
    this.#offerGift()
    this.#markTickets()
  }

  #arrange() {
    this.#boards.fill([3, 2, 1])
    stack(this, [this.btn_rank, this.btn_us, this.btn_limit_time], GAP)
  }

  /** Shows the button of the gift while the offer for new players runs. */
  #offerGift() {
    const { limitTimeData } = Data
    this.txt_limit_time.text = limitTimeData.surp_time
    const isOffered = AppConfig.registTimeLimitReward && limitTimeData.valid()
    // The button is taken out of the tree, not just hidden. Its `parent` therefore tells whether
    // it is there, and repeated events do not add it again.
    if (!isOffered) this.btn_limit_time.detach()
    // the button may come while the menu is open, and stays beneath it
    else if (!this.btn_limit_time.parent) this.addAt(this.btn_limit_time, 0)
  }

  #markTickets() {
    // Removing the dot before the check keeps the three events that lead here from piling up dots.
    clearScript(this.btn_us, Img_Origin)
    if (getTicketOrigin()) this.btn_us.attach(Img_Origin).position(-30, 0)
  }

  #gainSilverStars(stars: number) {
    const { gc, user } = Data
    // Keeps the amount between 0 and the limit in `gc`: with a limit of 10, 8 plus 5 gives 10, and
    // 3 minus 5 gives 0.
    user.silverStar = Math.min(Math.max(user.silverStar + stars, 0), gc.silverStar)
    this.#offerGift()
  }
}
