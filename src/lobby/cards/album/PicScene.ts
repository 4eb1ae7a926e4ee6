import { Words } from '../../../data/LanguageUtils'
import { cardList } from '../../../data/proxy/cards'
import { timers } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { UIAdapter } from '../../../script/bars/UIAdapter'
import { coverStage } from '../../../script/coverStage'
import { Hearing } from '../../../script/Hearing'
import { CustomComboxGroup } from '../../../script/lists/CustomComboxGroup'
import { PagedAlbum } from '../../../script/lists/PagedAlbum'
import type { Collected } from '../../collections/Collected'
import { offerOwnership } from '../../collections/ownership'
import { HeroFilter, offerFilter } from '../../heroes/HeroFilter'

/** How far the page reaches behind the lobby's tabs, and how far its cards stay away from its end. */
const UNDER_TABS = 85
const EDGE = 30

/** All cards of the game: those that the player lacks are grey, and can be made. */
export class PicScene extends scene('cards/PicScene', { top: true, safeArea: true, readAgain: 'draws' }) {
  declare count: Collected
  readonly #filter = new HeroFilter(this.c_zz, this.c_zy, () => this.#refresh())
  readonly #album = this.list.attach(PagedAlbum)
  /** The cards shown have this keyword; 0 for all cards. */
  #keyword = 0

  override onAwake() {
    offerOwnership(this.btn_tab, () => this.#refresh())
    offerFilter(this.c_type, CustomComboxGroup.CardType, id => {
      this.#keyword = id
      this.#refresh()
    })
    this.attach(Hearing).to({ [EventName.MAKE_TALENT_CARD]: () => this.#refresh() })
    const { list, page } = this
    page.height = UIAdapter.freeh() - UIAdapter.mainBottomSize + UNDER_TABS - page.y
    list.height = page.y + page.height - EDGE - list.y
  }

  override onEnable() {
    this.#refresh()
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  /** Redraws once a frame, however often it is asked. */
  #refresh() {
    timers.atFrameEnd(this, this.#draw)
  }

  #draw() {
    const { kind, profession } = this.#filter.wanted
    const cards = cardList(this.btn_tab.selectedIndex, this.#keyword, kind, profession)
    this.#album.open(cards)
    this.txt_none.text = cards.length ? '' : Words.TIPUTILS_TEXT_KKRY
    this.count.show(cards.cur, cards.all, this.bar)
  }
}
