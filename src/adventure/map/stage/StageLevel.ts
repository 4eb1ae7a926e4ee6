import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { int } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { RankTier } from '../../../data/records/RankStarData'
import { setRes } from '../../../data/utils/pictures'
import type { DisplayNode, Picture } from '../../../engine'
import { CustomCombox } from '../../../script/lists/CustomCombox'
import { CustomComboxGroup } from '../../../script/lists/CustomComboxGroup'

interface LevelNodes {
  btn_level: DisplayNode
  levelIcon: Picture
}

const TEXT_COLOR = '#F7F5FF'

const stars = () => int(Data.user.adventure_number)

/** The difficulty of a run: the rank that the player has reached in the adventure, or one below. */
export class StageLevel {
  readonly #options: CustomCombox<RankTier>
  #chosen?: RankTier

  constructor({ btn_level, levelIcon }: LevelNodes, changed: () => void) {
    this.#options = btn_level.attach(CustomCombox<RankTier>)
    this.#options
      .autoSelect(false)
      .container('adventure_scene/img_k.png', '30,30,30,30', 15)
      .space(0, 2)
      .limit(option => this.#allows(option))
      .init([], choice => {
        this.#options.recoverItem(choice)
        this.#chosen = choice.value
        setRes(levelIcon, choice.value.icon.skin)
        changed()
      })
  }

  /** Offers all ranks. Those that the player hasn't reached are grey; his own is chosen. */
  offer() {
    const reached = stars()
    const options = CustomComboxGroup.AdventureMapLevel.map(option => {
      const text = { ...option.text, color: TEXT_COLOR }
      return { ...option, text, gray: option.star > reached }
    })
    this.#options.setOptions(options)
    this.#options.select(this.#own.id)
  }

  reset() {
    this.#chosen = undefined
  }

  get isLower(): boolean {
    return this.#chosen !== undefined && this.#chosen.id !== this.#own.id
  }

  /** The rank level that is sent: the player's exact level in his own rank, or the first level of a lower rank. */
  get id(): number {
    return this.isLower ? (this.#chosen?.levelID ?? 0) : Data.rankStar.getTruthLevelID(stars())
  }

  get #own() {
    return Data.rankStar.getLower(stars())
  }

  #allows({ name, star }: RankTier) {
    const isReached = star <= stars()
    if (!isReached) {
      Control.sTips(Words.TIPUTILS_TEXT_ADVENTURE_LEVEL_LIMIT_1 + name + Words.TIPUTILS_TEXT_ADVENTURE_LEVEL_LIMIT_2)
    }
    return isReached
  }
}
