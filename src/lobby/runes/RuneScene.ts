import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { timers } from '../../engine'
import { safeArea, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { markChosenTab } from '../../script/chosenTab'
import { coverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'
import { PagedAlbum } from '../../script/PagedAlbum'
import { riseIn } from '../../script/riseIn'
import { StageDownScript } from '../../script/StageDownScript'
import { showCollected } from '../../script/showCollected'
import { UIAdapter } from '../../script/UIAdapter'
import { HeroFilter } from '../heroes/HeroFilter'
import type { ItemCollectRune } from './ItemCollectRune'

/** Between the runes and the end of the screen's free part. */
const MARGIN = 30
/** Below the last row, which the lobby's tabs would cover. */
const END = 80

/** All runes of the game, of which the player can make those that he lacks. */
export class RuneScene extends scene('runes/RuneScene', { top: true, safeArea: true }) {
  readonly #filter = new HeroFilter(this.c_zz, this.c_zy, () => this.#show())
  readonly #album = this.list.attach(PagedAlbum)

  override onAwake() {
    const { btn_filter, list } = this
    btn_filter.selectedIndex = 0
    btn_filter.on('pick', () => this.#show())
    list.scroll.margin = END
    list.height = UIAdapter.geth() - safeArea.height - UIAdapter.bottomSize - MARGIN - list.y
    this.attach(StageDownScript)
    this.attach(Hearing).to({ [EventName.MAKE_RUNE]: () => this.#album.update(this.#collection()) })
  }

  override onEnable() {
    const { TIPUTILS_BTN_LABEL_QB: all, TIPUTILS_BTN_LABEL_YSJ: owned, TIPUTILS_BTN_LABEL_WSJ: missing } = Words
    this.btn_filter.labels = [all, owned, missing].join()
    this.#show()
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  /** Several wishes in one frame are one drawing. */
  #show() {
    timers.atFrameEnd(this, this.#open)
  }

  #open() {
    this.#album.open(this.#collection())
    riseIn((this.list.cells as ItemCollectRune[]).map(({ rune }) => rune))
  }

  /** The runes to be seen; the numbers beside them are those of all that the heroes chosen have. */
  #collection() {
    const { kind: race, profession } = this.#filter.wanted
    markChosenTab(this.btn_filter)
    const runes = Data.runeData.filterRune(this.btn_filter.selectedIndex, race, profession)
    showCollected(this, runes.cur, runes.all)
    return runes
  }
}
