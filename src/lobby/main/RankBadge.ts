import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { starTransformRank } from '../../data/proxy/ranks'
import { ShowTimeUtils } from '../../data/records/ShowTimeUtils'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { type DisplayNode, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { getLocal, saveLocal } from '../../framework/utils/storage'
import { getRankStar, setRankLevel } from '../../script/badges/rankBadge'
import { FlyLight } from '../../script/gains/FlyLight'
import { CustomCombox } from '../../script/lists/CustomCombox'
import { CustomComboxGroup } from '../../script/lists/CustomComboxGroup'
import { GainQueue } from './GainQueue'

/** How often the badge looks whether a wait is over. */
const LOOK_MS = 200

const CHOICE_KEY = 'LOCAL_SELECT_RANK_MODEL'

/** The fields of the account that hold the stars of each mode. */
const STARS = {
  [RANK_MODEL]: 'star_number',
  [RANK_CRAZY_MODEL]: 'crazy_number',
  [ADVENTURE_MODEL]: 'adventure_number',
} as const
export type Mode = keyof typeof STARS

/** A new tier: who has reached it, and with how many stars. */
interface Reached {
  uid: Id
  stars: number
}

interface StarChange {
  stars: number
  mode: Mode
  reached?: Reached
}

/** The rank of one mode, which the player chooses. Stars that were won fly into it. */
export class RankBadge {
  #mode?: Mode
  readonly #modes: CustomCombox
  readonly #light: FlyLight
  readonly #changes = new GainQueue<StarChange>(
    (change, landed) =>
      this.#show(change, () => {
        landed()
        if (change.reached) this.#reached = change.reached
        this.congratulate()
      }),
    change => this.#credit(change),
  )
  readonly #badge: DisplayNode
  readonly #start: DisplayNode
  /** The latest new tier, until the player has been congratulated. */
  #reached?: Reached

  /** `start` is the node from which the stars come flying. */
  constructor(badge: DisplayNode, button: DisplayNode, start: DisplayNode) {
    this.#badge = badge
    this.#start = start
    this.#light = badge.attach(FlyLight).starSkin('main_scene/ic_star1.png')
    this.#modes = button
      .attach(CustomCombox)
      .autoSelect(false)
      .container('adventure_scene/img_k.png', '30,30,30,30', 15)
      .space(0, 2)
      .init(CustomComboxGroup.RankModel, choice => {
        choice.x = (button.width - choice.width) / 2 - 8
        choice.y = Math.floor((button.height - choice.height) / 2)
        button.add(choice)
        this.#mode = choice.value.id as Mode
        saveLocal(CHOICE_KEY, this.#mode)
        this.draw()
      })
  }

  /** Shows a mode, by default the one chosen last on this device. */
  choose(mode?: Mode) {
    const last = Number(getLocal(CHOICE_KEY))
    this.#modes.select(mode ?? (last in STARS ? last : RANK_MODEL))
  }

  draw(animated = false, promoted = false) {
    if (this.#mode) setRankLevel(this.#badge, Data.user[STARS[this.#mode]], animated, promoted)
  }

  /** Shows stars that were won or lost, and counts them when they have landed. */
  change(stars: number, mode: Mode) {
    const { delayUtils, user } = Data
    // worked out now, since the server may tell the new amount before the stars have landed
    const before = starTransformRank(user[STARS[mode]])
    const after = starTransformRank(before.allStar + stars)
    const isNewTier = before.name !== after.name
    const reached = isNewTier && stars > 0 ? { uid: user.uid, stars: after.allStar } : undefined
    if (isNewTier && stars < 0) this.#reached = undefined
    this.#changes.add({ stars, mode, reached }, delayUtils.owed(delayUtils.idToName(CurrencyTypes.STAR, mode)))
  }

  #show({ stars, mode }: StarChange, landed: () => void) {
    this.choose(mode)
    if (stars <= 0 || !this.#badge.onDisplay) return landed()
    const { gc, guide, user } = Data
    if (mode === RANK_MODEL && user.star_number + stars >= gc.heroOpenLevel) guide.toStep(false, 'main')
    this.#light.play(landed, stars, sceneLayer.layerOf('transparent').c, getRankStar(this.#badge), this.#start)
  }

  #credit({ stars, mode }: StarChange) {
    const { user } = Data
    const field = STARS[mode]
    sound.playSound('collect')
    if (!stars) return
    const before = starTransformRank(user[field])
    const after = starTransformRank(before.allStar + stars)
    const promoted = stars > 0 && before.nextNeedStar > 0 && before.name !== after.name
    user[field] = Math.max(user[field] + stars, 0)
    eventUtils.event(EventName.UPDATE_USER_DATA)
    // the player may have chosen another mode while the stars were flying
    const isShown = mode === this.#mode
    this.draw(isShown && stars > 0, isShown && promoted)
  }

  /**
   * Congratulates on a new tier, but on the same one only once a day. Whoever has left for the next match, or is about
   * to, hears of it when he is back.
   */
  congratulate() {
    const reached = this.#reached
    if (reached?.uid !== Data.user.uid || !this.#badge.onDisplay) return
    if (sceneLayer.shown('FrameWait')) {
      timers.once(LOOK_MS, this, this.congratulate)
      return
    }
    this.#reached = undefined
    const id = ShowTimeUtils.fitLevel(reached.stars)
    if (!id) return
    Control.showTimePanel({ type: 'level', data: ShowTimeUtils.getLevelInfoById(id) })
    ShowTimeUtils.saveLevelById(id)
  }
}
