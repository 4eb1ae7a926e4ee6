import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { coverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'
import { riseIn } from '../../script/lists/riseIn'
import { HeroFilter } from './HeroFilter'
import { ItemHeroAtlas } from './ItemHeroAtlas'

/** How far the list reaches behind the lobby's tabs. */
const UNDER_TABS = 45
/** Space below the last row. */
const END = 140

/** All heroes of the game, the player's own first. */
export class HeroScene extends scene('heroes/HeroScene', { top: true, safeArea: true }) {
  readonly #filter = new HeroFilter(this.c_zz, this.c_zy, () => this.init())

  override onAwake() {
    const { c_hero } = this
    this.attach(Hearing).to({
      [EventName.UPDATE_HERO_CARD]: () => this.init(),
      // skins may have been changed on another device
      [EventName.READ_AGAIN]: () => this.init(),
    })
    c_hero.cellClass = ItemHeroAtlas
    c_hero.scroll.margin = END
    c_hero.height = UIAdapter.freeh() - UIAdapter.mainBottomSize + UNDER_TABS - c_hero.y
  }

  override onEnable() {
    this.init()
  }

  override onDisable() {
    const { scroll } = this.c_hero
    scroll.stop()
    scroll.value = 0
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  /** Redraws once a frame, however often it is asked. */
  init() {
    timers.atFrameEnd(this, this.#draw)
  }

  #draw() {
    const { c_hero } = this
    const heroes = Data.heroUtils.heroActual.filter(hero => this.#filter.accepts(hero))
    c_hero.array = heroes
    this.txt_none.text = heroes.length ? '' : Words.TIPUTILS_TEXT_NO_SUCH_HERO
    riseIn(c_hero, ({ c }: ItemHeroAtlas) => c)
  }
}
