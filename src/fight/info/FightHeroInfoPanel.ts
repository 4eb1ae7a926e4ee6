/*
 * Shows one hero of the fight and keeps its attributes current while the panel is open. The init
 * method stores which unit is meant and then fills attributes, skills, tags, equipment, runes and
 * experience from those fields. After that a timer redraws the name, signs and attributes, while
 * equipment follows its own events. Attributes are first written to the detached sheet and copied
 * from there to the summary, so the sheet is needed even when nobody opens it. Static rows are
 * looked up by level prefix plus level.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { JsonUtils } from '../../data/JsonUtils'
import { isPlayer } from '../../data/proxy/decks'
import { equipmentList, equipmentSlots } from '../../data/proxy/equipment'
import { getRunes, getUsedRunes } from '../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { HeroData } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { pointer, timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { getExpOverflowLevel } from '../../rules/attributes/bonusSources'
import { setHeroAttr, setHeroAttrByInfo } from '../../rules/attributes/heroSheet'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { ItemAdventureGridEquip } from '../equipment/ItemAdventureGridEquip'
import { HeroTags } from './HeroTags'
import type { ItemHeroInfoRune } from './ItemHeroInfoRune'
import { KingBlessTipsScript } from './KingBlessTipsScript'
import { shownAttribute, shownSkills } from './showSkill'

const REFRESH_MS = 1000
/**
 * Levels whose uplvColor the exp setter adds up, in ascending order.
 */
const LEVELS = [1, 2, 3, 4, 5]
const SLOT = 'fight/img_zbbox1.png'

/** The attributes beside the head. The sheet, which is drawn on paper, has these and more. */
const SUMMARY = [
  'txt_hp',
  'txt_attack',
  'txt_attack_speed',
  'txt_physics_defense',
  'txt_magic_defense',
  'txt_spell_power',
  'txt_cd',
  'txt_attack_dis',
] as const
/** Area in which race and profession can be tapped: their sign and the name beside it. */
const SIGN_AND_NAME = { x: -8, y: -3, width: 136, height: 52 }

/**
 * Compared as an exact string in #showAttributes, so it has to match the normal text colour of the
 * sheet to the letter.
 */
const ON_PAPER = '#321e17'
const ON_NIGHT = '#ffffff'

/** Everything about a hero on the board, as it is at this moment of the fight. */
export class FightHeroInfoPanel extends row('fight/elements/FightHeroInfoPanel') {
  /** Layer in which tooltips appear. */
  layer = 'bottom'
  readonly #tags = this.c.add(new HeroTags(464, 65, 5))
  /**
   * The width for a share of 1, read once. Later fills change only the clip of the bar.
   */
  readonly #barWidth: number = this.bar.width
  #onlyId: Id = 0
  #hero?: HeroData
  #level = 1
  #uid: Id = 0

  constructor() {
    super()
    // Detached but not destroyed: #showAttributes keeps writing to the sheet, and #openSheet adds
    // it again.
    this.attrPanel.detach()
    this.attach(ClickStageRemove)
    this.kingbless.attach(KingBlessTipsScript)
    this.btn_open.attach(BtnScript).do(() => this.#openSheet())
    this.kind.hitArea = this.profession.hitArea = [SIGN_AND_NAME]
    this.kind.attach(BtnScript).do(() => this.#explainBond(this.#hero?.kind))
    this.profession.attach(BtnScript).do(() => this.#explainBond(this.#hero?.profession))
    this.list.onRender = (cell: ItemAdventureGridEquip) => this.#renderSlot(cell)
    this.attach(Hearing).to({
      // A press on the stage closes the sheet unless it is kept in the button that opens it.
      [EventName.STAGE_MOUSE_DOWN]: () => pointer.isKeptIn(this.btn_open) || this.removeAttr(),
      [EventName.UPDATE_HERO_EQUIP]: () => this.initEquip(),
      [EventName.UPDATE_ENEMY_HERO_EQUIP]: () => this.initEquip(),
    })
  }

  override onEnable() {
    Control.hideGuidePanel()
    Data.guide.next('showFightHeroInfo')
    this.removeAttr()
    this.openAni.play()
    // The same object and method must be passed to timers.clear in onDisable, or the refresh would
    // go on after closing.
    timers.every(REFRESH_MS, this, this.updateHeroAttribute)
  }

  override onDisable() {
    timers.clear(this, this.updateHeroAttribute)
    Control.clearEt()
    eventUtils.event(EventName.DO_GUIDE)
    Data.guide.next('closeFightHeroInfo')
  }

  /** `onlyId` names the unit in the fight record, `hero` is its entry at level 1, and `level` the one on the board. */
  init(onlyId: Id, hero: HeroData, level: number, uid: Id, exp = 0) {
    this.#onlyId = onlyId
    this.#hero = hero
    this.#level = level
    this.#uid = uid
    this.updateHeroAttribute()
    // Comes after updateHeroAttribute because the skill texts ask for attributes as they are
    // shown. The timer does not rebuild these texts.
    this.skill_panel.array = shownSkills(this.#rowOf(level)?.skill, type => this.getPanelAttribute(type))
    this.#tags.show(hero.type)
    this.initEquip()
    this.#showRunes()
    // Needs #hero and #level, which is why it is not set before the fields above.
    this.exp = exp
  }

  override addParam(...args: Parameters<FightHeroInfoPanel['init']>) {
    this.init(...args)
  }

  /** An attribute as it is shown, for the texts of skills. */
  getPanelAttribute(type: string): string | undefined {
    return shownAttribute(this, type)
  }

  updateHeroAttribute() {
    const row = this.#rowOf(this.#level)
    // Without a row for this level, what is on display stays as it is.
    if (!row) return
    const { heroUtils } = Data
    setRes(this.icon, `hero_head/img_${this.#hero?.id}.png`)
    this.txt_name.text = row.name
    this.txt_lv.text = this.#level
    for (const [icon, label, id] of [
      [this.kind, this.txt_kind, row.kind],
      [this.profession, this.txt_profession, row.profession],
    ] as const) {
      setRes(icon, `race_class_icon/${heroUtils.valueToIcon(id)}.png`)
      label.text = heroUtils.valueToName(id)
    }
    this.#showAttributes(row.id)
  }

  initEquip() {
    this.list.array = equipmentSlots(equipmentList(this.#lineId, this.#uid))
  }

  removeAttr() {
    this.attrPanel.detach()
  }

  /** Shows the experience towards the next level or, after the last one, the number of blessings gained. */
  set exp(value: number) {
    // Holds the experience used up by the levels before the one being tested. If levels 1 and 2
    // need 2 and 4, a value of 5 fails 5 < 2, then passes 5 < 6: the text reads 3/4 and the bar is
    // 0.75 full. If the hero on the board is still at level 1, the bar stays empty but the text is
    // the same. A level that needs 0 is passed over, so there is no division by zero.
    let below = 0
    for (const level of LEVELS) {
      const need = this.#rowOf(level)?.uplvColor ?? 0
      if (value < below + need) {
        this.#fillBar(this.#level < level ? 0 : (value - below) / need)
        this.txt_exp.text = `${value - below}/${need}`
        this.kingbless.visible = false
        return
      }
      below += need
    }
    this.#fillBar(1)
    this.txt_exp.text = 'Max'
    // without this setting there are no blessings
    this.kingbless.visible = !!JsonUtils.getValue('cardRoom_overExpBuff_needHowMuchExp')
    this.txt_kingbless.text = getExpOverflowLevel(this.#lineId, value)
  }

  /** Id of the hero's level 1. */
  get #lineId(): Id {
    // Equipment, runes and blessings are looked up by this id whatever the current level. With
    // prefix 12 and level 3, the row is 123 but this stays 121.
    return `${this.#hero?.levelPrefix}1`
  }

  #rowOf(level: number): HeroData | undefined {
    return Data.heroUtils.heroByID[`${this.#hero?.levelPrefix}${level}`]
  }

  /** Takes the attributes from the replay or, without one, works them out from all that strengthens the hero. */
  #showAttributes(levelId: Id) {
    const { temporary } = Data
    const sheet = this.attrPanel
    const current = temporary.fightScene?.getMapLayer().getCurrentFrameAttrByOnlyId(this.#onlyId)
    if (current) setHeroAttrByInfo(sheet, current, levelId, this.#uid, true)
    else setHeroAttr(sheet, this.#lineId, levelId, this.#uid, true)
    // Must follow the filling of the sheet, whose texts are copied. Only the normal dark colour
    // turns white; other colours carry over unchanged.
    for (const name of SUMMARY) {
      const { text, color } = sheet[name]
      this[name].text = text
      this[name].color = color === ON_PAPER ? ON_NIGHT : color
    }
  }

  #openSheet() {
    const sheet = this.add(this.attrPanel)
    // Rounding down keeps the sheet on whole units: widths 640 and 501 give 69, not 69.5.
    sheet.x = Math.floor((this.width - sheet.width) / 2)
    sheet.y = Math.floor((this.height - sheet.height) / 2)
  }

  /** Only the player's own items can be dragged. */
  #renderSlot(cell: ItemAdventureGridEquip) {
    cell.bgSkin = SLOT
    cell.layer = this.layer
    cell.model = Data.room.model
    cell.slotHid = this.#lineId
    cell.wear = true
    cell.use = isPlayer(this.#uid)
  }

  #showRunes() {
    const { room } = Data
    const { list_rune, skill_panel } = this
    const used = getUsedRunes(room.model, this.#uid, this.#lineId)
    const runes = room.model === ADVENTURE_MODEL ? used : getRunes(room.model, this.#uid, this.#lineId)
    // Set before the array, so that cells drawn from the new runes compare with this hero's used
    // ones and not with those of the hero shown before.
    list_rune.onRender = (cell: ItemHeroInfoRune) => {
      cell.used = used
    }
    list_rune.repeatX = runes.length
    list_rune.array = runes
    // Lines up the right edges: a skill panel at 20 with width 400 puts a list of width 120 at
    // 300.
    list_rune.x = skill_panel.x + skill_panel.width - list_rune.width
  }

  #fillBar(share: number) {
    const { bar } = this
    // Rounds to hundredths and never goes below 0. A third of 200 gives 66.67.
    const width = Math.max(Math.round(this.#barWidth * share * 100) / 100, 0)
    bar.clip = { x: 0, y: 0, width, height: bar.height }
  }

  #explainBond(rod: Id = 0) {
    const { fetters, temporary } = Data
    const counts = isPlayer(this.#uid) ? fetters.usableSelfFetters : fetters.enemyFetters
    // Kind and profession share this search by raceDute. If no bond matches, the tap does nothing.
    const bond = fetters.filterTrue(counts, false, this.#uid).find(({ data }) => sameId(data.raceDute, rod))
    if (bond) temporary.fightScene?.showFettersExplainPanel(bond)
  }
}
