import { Control } from '../../../control/Control'
import { resManager } from '../../../control/resManager'
import { Data } from '../../../data/Data'
import { HEROINFOTYPE$1 } from '../../../data/HeroInfoType'
import { type Id, ints, sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { takeOutUsedTalent } from '../../../data/proxy/cards'
import type { SkinSlot } from '../../../data/proxy/skins'
import { getHeroSkinIndex, getHeroSkinList } from '../../../data/proxy/skins'
import type { HeroLine } from '../../../data/rows'
import { loader, pointer } from '../../../engine'
import { HeroTags } from '../../../fight/info/HeroTags'
import { shownAttribute, shownSkills } from '../../../fight/info/showSkill'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { markChosenTab } from '../../../script/buttons/chosenTab'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import { HeroLevels } from './HeroLevels'
import { HeroSheet, lineOf } from './HeroSheet'
import type { ItemHeroAccess } from './ItemHeroAccess'
import { isCollected } from './ItemTalent'

const [INFO, RUNES, CARDS, SKINS] = [0, 1, 2, 3]
const NOT_CHOSEN = -1
/** Where the row of the hero's levels begins. */
const LEVELS = { x: 1, y: 550 }
/** The area in which the hero's runes are centred. */
const RUNE_ROOM = { y: 256, height: 1300 }

/**
 * Everything about a hero: its attributes and skills at each level, its runes, cards and skins, and how to obtain it.
 */
export class HeroInfoPanel extends scene('heroes/HeroInfoPanel', { layer: 'panel_dark', readAgain: 'stays' }) {
  declare access: ItemHeroAccess
  /** Name, portrait and attributes. */
  readonly #sheet = new HeroSheet(this)
  /** What the hero is good at. */
  readonly #tags = this.info_c.add(new HeroTags(700, 410, 10))
  readonly #closer = this.attach(ClickStageRemove)

  #hero!: HeroLine
  /** The row that the sheet shows: the hero as it was given, or at the selected level. */
  #row!: HeroLine
  /** From where the panel was opened, and whether it shows this hero only, without pages to turn. */
  #type: number = HEROINFOTYPE$1.DEFAULT
  #isSingle = false
  #level = 1
  /** Direction in which the page is being turned: 1 to the right, -1 to the left, else 0. */
  #turned = 0
  /** The looks of the hero at its levels. */
  readonly #levels = new HeroLevels(this.info_c, LEVELS, level => this.#showLevel(level))

  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_left.attach(BtnScript).do(() => this.#turn(-1))
    this.btn_right.attach(BtnScript).do(() => this.#turn(1))
    this.btn_open.attach(BtnScript).do(() => this.#sheet.openAll(this.#rowAt(this.#level)))
    this.btn_race.attach(BtnScript).do(() => Control.showHeroRaceDutyExplainPanel(this.#hero.kind))
    this.btn_duty.attach(BtnScript).do(() => Control.showHeroRaceDutyExplainPanel(this.#hero.profession))
    this.btn_use.attach(BtnScript).do(() => this.#useSkin())
    this.btn_tab.on('pick', () => this.#openTab())
    this.attach(Hearing).to({
      [EventName.STAGE_MOUSE_DOWN]: () => pointer.isKeptIn(this.btn_open) || this.#sheet.close(),
      [EventName.STAGE_CLICK_PAUSE]: () => this.#closer.setPause(true),
      [EventName.MAKE_RUNE]: () => this.rune_c.visible && this.#showRunes(),
      [EventName.UPDATE_HERO_INFO]: () => this.#sheet.draw(this.#row),
      [EventName.HAVE_NEW_HERO]: () => {
        this.#showAccess()
        if (this.skin_c.visible) this.#showSkins()
      },
      [EventName.UPDATE_HERO_CARD]: () => this.#showAccess(),
      [EventName.UPDATE_RES]: () => this.#showDust(),
      [EventName.UPDATE_DUST_RES]: () => this.#showDust(),
      [EventName.SYNC_RES]: () => this.#showDust(),
      [EventName.UPDATE_TALENT_CAN_USED]: () => {
        // the answer may belong to a page that the player has left
        if (this.card_c.visible && Data.useTalentArr[this.#hero.id]) this.#showCards()
      },
      [EventName.BUY_HERO_SKIN_SUCCESS]: () => this.#showSkins(),
      [EventName.READ_AGAIN]: () => this.#openTab(),
      [EventName.CHOICE_HERO_SKIN]: skinIndex => this.#tryOn(skinIndex),
      [EventName.USE_HERO_SKIN_SUCCESS]: () => this.#markWorn(true),
    })
  }

  override onEnable() {
    this.#sheet.close()
  }

  override onDisable() {
    if (this.#sheet.isAdventure) Data.fetters.clearTempData()
  }

  override addParam(
    hero: HeroLine,
    level: Id = 0,
    isSingle = false,
    type: number = HEROINFOTYPE$1.DEFAULT,
    tab = INFO,
  ) {
    const { btn_left, btn_right, btn_tab } = this
    this.#hero = hero
    this.#isSingle = isSingle
    this.#type = type
    btn_tab.labels = [
      Words.TIPUTILS_TEXT_XX,
      Words.TIPUTILS_TEXT_FW,
      Words.TIPUTILS_TEXT_KP,
      Words.TIPUTILS_TEXT_PF,
    ].join()
    btn_tab.x = (this.width - btn_tab.width) / 2
    btn_tab.selectedIndex = tab
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.#sheet.skin = undefined
    this.#openTab()

    this.#sheet.isAdventure = type === HEROINFOTYPE$1.ADVENTUREINFO
    this.#showHero(hero)
    this.#sheet.enter(this.#turned)
    this.#turned = 0
    this.#levels.show(hero, getHeroSkinIndex(hero.id))
    this.#tags.show(hero.type)
    this.#showAccess()
    btn_left.visible = btn_right.visible = !isSingle
    this.#levels.select(level)
    // loading a page takes the taps meanwhile, so whoever leafs fast would lose every other one
    const beside = [1, -1].flatMap(step => this.#heroBeside(step) ?? [])
    if (!isSingle) loader.load(resManager.heroInArray([], beside), { ahead: true })
  }

  /** An attribute as it is shown, for the texts of skills. */
  getPanelAttribute(type: string): string | undefined {
    return shownAttribute(this, type)
  }

  // Tabs

  #openTab() {
    markChosenTab(this.btn_tab)
    const tab = this.btn_tab.selectedIndex
    this.info_c.visible = tab === INFO || tab === SKINS
    this.attr_c.visible = tab === INFO
    this.rune_c.visible = tab === RUNES
    this.card_c.visible = tab === CARDS
    this.skin_c.visible = tab === SKINS
    if (tab === RUNES) this.#showRunes()
    if (tab === CARDS) this.#askForCards()
    if (tab === SKINS) this.#showSkins()
  }

  #showRunes() {
    const { runeData } = Data
    const { static_list_rune } = this
    const runes = ints(runeData.excal_belong_data[this.#hero.id]?.heroRuneID ?? '')
    static_list_rune.array = runes
    // a short list stands in the middle
    static_list_rune.height = Math.min(static_list_rune.scroll.end, RUNE_ROOM.height)
    static_list_rune.y = RUNE_ROOM.y + (RUNE_ROOM.height - static_list_rune.height) / 2
    const count = `${runeData.getHaveByList(runes).length}/${runes.length}`
    this.static_txt_rune_select_explain.text = `${Words.TIPUTILS_TEXT_YSJFW}：${count}`
  }

  /** The cards are shown when the player's own ones have come. */
  #askForCards() {
    const { battleIndex, uid } = Data.user
    this.static_panel.array = []
    this.txt_ysj.text = ''
    this.#showDust()
    game.server.send(2821, this.#hero.id)
    game.server.send(2820, this.#type, this.#hero.id)
    game.server.send(7404, uid, HEROINFOTYPE$1.model(this.#type), this.#hero.id, battleIndex)
  }

  #showCards() {
    const cards = takeOutUsedTalent(this.#hero.id)
    this.static_panel.array = cards
    const owned = cards.filter(({ id }) => isCollected(id)).length
    this.txt_ysj.text = `${Words.TIPUTILS_TEXT_YSJKP}：${owned}/${cards.length}`
  }

  #showDust() {
    this.txt_dust.text = Data.user.dust
  }

  /** Shows the skins, beginning with the one that the hero wears. */
  #showSkins() {
    const worn = getHeroSkinIndex(this.#hero.id)
    this.skinList.array = getHeroSkinList(this.#hero.id)
    if (sameId(this.#sheet.skin ?? worn, worn)) this.#markWorn(true)
    else this.#tryOn(worn)
  }

  /** Shows the hero in a skin that it does not wear yet. */
  #tryOn(skinIndex: Id) {
    this.#sheet.draw(this.#row, skinIndex)
    this.#levels.show(this.#hero, skinIndex)
    this.#markWorn(sameId(skinIndex, getHeroSkinIndex(this.#hero.id)))
  }

  #markWorn(isWorn: boolean) {
    this.btn_used.visible = isWorn && this.#isOwned
    this.btn_use.visible = !isWorn
  }

  #useSkin() {
    const chosen = this.skinList.array.find(({ choice }: SkinSlot) => choice !== NOT_CHOSEN)
    if (!chosen) return
    Control.wait()
    game.server.send(2952, chosen.id, chosen.skinIndex)
  }

  // The hero

  get #isOwned() {
    return !!Data.heroUtils.heroAll[lineOf(this.#hero)]?.have
  }

  /** A level that the tables lack is shown as the hero itself. */
  #rowAt(level: number): HeroLine {
    return Data.heroUtils.heroByID[`${this.#hero.levelPrefix}${level}`] ?? this.#hero
  }

  #showLevel(level: number) {
    this.#level = level
    if (this.#hero) this.#showHero(this.#rowAt(level))
  }

  /** Draws the sheet first, since the texts of the skills take their numbers from it. */
  #showHero(row: HeroLine) {
    this.#row = row
    this.#sheet.draw(row)
    this.skill_panel.array = shownSkills(row.skill, type => this.getPanelAttribute(type))
  }

  #showAccess() {
    const { access } = this
    if (this.#isOwned) access.visible = false
    else access.bindHero = lineOf(this.#hero)
    access.x = (this.width - access.width) / 2
  }

  /** The next hero in the order of the collection or of the lineup; the first one follows the last. */
  #heroBeside(step: number) {
    const { heroAll, sortArr } = Data.heroUtils
    const page = Math.max(0, sortArr.indexOf(this.#hero.id)) + step
    return heroAll[sortArr.at(page % sortArr.length) ?? 0]
  }

  #turn(step: number) {
    this.#turned = step
    const next = this.#heroBeside(step)
    if (next) Control.showHeroInfoPanel(next, undefined, this.#isSingle, this.#type, this.btn_tab.selectedIndex)
    else Control.removeHeroInfoPanel()
  }
}
