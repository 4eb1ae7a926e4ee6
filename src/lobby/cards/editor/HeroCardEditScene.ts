import { Control } from '../../../control/Control'
import { Words } from '../../../data/LanguageUtils'
import type { CardSlot, LineupHero } from '../../../data/player'
import { getHeroTalent, getTalentGroup, takeOutUsedTalent } from '../../../data/proxy/cards'
import { currentDeck, isHero } from '../../../data/proxy/decks'
import { timers } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { UIAdapter } from '../../../script/bars/UIAdapter'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { coverStage } from '../../../script/coverStage'
import { Hearing } from '../../../script/Hearing'
import { scrollTo } from '../../../script/lists/scrollTo'
import type { ItemHeroCardEditTab } from './ItemHeroCardEditTab'
import type { ItemHeroCardEditTalent } from './ItemHeroCardEditTalent'

/** Space above and below the bar at the foot. */
const MARGIN = 20
/** Space between the cards and the lower edge of the table. */
const EDGE = 30

/** The editor of a deck: a banner for each hero, and below them the cards that the chosen hero could still take. */
export class HeroCardEditScene extends scene('cards/HeroCardEditScene', { top: true, safeArea: true }) {
  /** The cards can be looked at, but not changed. */
  static disable = false
  /** The lineup to show. Without one it is the deck in use, even after the server has sent all decks anew. */
  static #given?: LineupHero[]

  static get lineup(): LineupHero[] {
    return HeroCardEditScene.#given ?? currentDeck()
  }

  /** The slots of a hero in the lineup. Right after a change of decks, the hero itself still has those of the other. */
  static slotsOf(heroId: number): CardSlot[] {
    return HeroCardEditScene.lineup.find(isHero(heroId))?.talentArr ?? []
  }

  declare p1: ItemHeroCardEditTab
  declare p2: ItemHeroCardEditTab
  declare p3: ItemHeroCardEditTab
  declare p4: ItemHeroCardEditTab
  declare p5: ItemHeroCardEditTab
  /** Place of the chosen hero in the lineup. */
  #index = 0

  override onAwake() {
    this.btn_save.attach(BtnScript).do(() => Control.backScene())
    this.panel.on('click', () => this.#showButtons())
    this.attach(Hearing).to({
      [EventName.UPDATE_BATTLE_HERO_TALENT_LIST]: () => this.#count(),
      [EventName.UPDATE_TALENT_USED]: () => this.#draw(),
      [EventName.UPDATE_TALENT_CAN_USED]: () => this.#draw(),
      [EventName.HERO_CARD_EDIT_CANCEL_SELECT]: hero => this.#select(hero),
    })
    this.#stretch()
  }

  override onEnable() {
    this.btn_save.label = Words.TIPUTILS_BTN_BACK
  }

  override onDisable() {
    timers.clear(this, this.#draw)
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  override addParam(lineup?: LineupHero[], disable = false) {
    HeroCardEditScene.#given = lineup
    HeroCardEditScene.disable = disable
    this.#index = 0
    this.#mark(0)
    this.#count()
    timers.whenFree(this, this.#draw)
  }

  get #tabs() {
    return [this.p1, this.p2, this.p3, this.p4, this.p5]
  }

  /** Gives the table the height that a taller screen has to spare. */
  #stretch() {
    const { bottom, emblem, panel, table } = this
    bottom.y = UIAdapter.freeh() - MARGIN - bottom.height
    table.height = bottom.y - MARGIN - table.y
    panel.height = table.y + table.height - EDGE - panel.y
    emblem.y = table.y + table.height - emblem.height - MARGIN * 2
  }

  /** If an empty place was tapped, no hero is marked, but the cards stay on the table. */
  #select(hero?: LineupHero) {
    const index = hero ? HeroCardEditScene.lineup.indexOf(hero) : -1
    this.#mark(index)
    if (index < 0 || index === this.#index) return
    this.#index = index
    this.#draw()
  }

  #mark(index: number) {
    for (const [i, tab] of this.#tabs.entries()) tab.selected = i === index && i < HeroCardEditScene.lineup.length
    this.panel.scroll.value = 0
  }

  /** Scrolls on if the buttons of the chosen card lie below the edge of the table. */
  #showButtons() {
    const { height, scroll } = this.panel
    const card = (this.panel.cells as ItemHeroCardEditTalent[]).find(({ btn }) => btn.visible)
    const hidden = card ? card.y + card.btn.y + card.btn.height / 2 - height : 0
    if (hidden > scroll.value) scrollTo(scroll, hidden)
  }

  #draw() {
    const { lineup } = HeroCardEditScene
    for (const [i, tab] of this.#tabs.entries()) tab.dataSource = lineup[i]
    const hero = lineup[this.#index]
    this.panel.array = hero ? takeOutUsedTalent(hero.id, hero.talentArr ?? getHeroTalent(hero.id)) : []
    this.txt_none.text = this.panel.array.length ? '' : Words.TIPUTILS_TEXT_KKRY
  }

  #count() {
    this.tg_list.array = getTalentGroup(HeroCardEditScene.lineup)
  }
}

declare module '../../../framework/EventArgs' {
  interface EventArgs {
    [EventName.HERO_CARD_EDIT_CANCEL_SELECT]: [hero?: LineupHero]
  }
}
