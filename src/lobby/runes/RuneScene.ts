import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { coverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'
import { PagedAlbum } from '../../script/lists/PagedAlbum'
import { riseIn } from '../../script/lists/riseIn'
import type { Collected } from '../collections/Collected'
import { offerOwnership } from '../collections/ownership'
import { HeroFilter } from '../heroes/HeroFilter'
import type { ItemCollectRune } from './ItemCollectRune'

/** Margin below the list of runes. */
const MARGIN = 30
/** Empty space after the last row, which the lobby's tabs would cover otherwise. */
const END = 80

/** All runes of the game, of which the player can make those that he lacks. */
export class RuneScene extends scene('runes/RuneScene', { top: true, safeArea: true }) {
  declare count: Collected
  readonly #filter = new HeroFilter(this.c_zz, this.c_zy, () => this.#show())
  readonly #album = this.list.attach(PagedAlbum)

  override onAwake() {
    const { btn_filter, list } = this
    offerOwnership(btn_filter, () => this.#show())
    list.scroll.margin = END
    list.height = UIAdapter.freeh() - UIAdapter.bottomSize - MARGIN - list.y
    const refresh = () => this.#album.update(this.#collection())
    this.attach(Hearing).to({ [EventName.MAKE_RUNE]: refresh, [EventName.RUNE_HAVE_CHECKOUT]: refresh })
  }

  override onEnable() {
    this.#show()
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  /** Redraws once a frame, however often it is asked. */
  #show() {
    timers.atFrameEnd(this, this.#open)
  }

  #open() {
    this.#album.open(this.#collection())
    riseIn(this.list, ({ rune }: ItemCollectRune) => rune)
  }

  /** The runes to be shown. The counts beside them cover all runes of the chosen heroes. */
  #collection() {
    const { kind: race, profession } = this.#filter.wanted
    const runes = Data.runeData.filterRune(this.btn_filter.selectedIndex, race, profession)
    this.count.show(runes.cur, runes.all, this.bar)
    this.txt_none.text = runes.length ? '' : Words.TIPUTILS_TEXT_KKRY
    return runes
  }
}
