import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setHeroRes, setHeroRune, setHeroSkin } from '../../data/faces/heroes'
import { HEROINFOTYPE$1 } from '../../data/HeroInfoType'
import { type Id, sameId } from '../../data/ids'
import type { CardSlot } from '../../data/player'
import { getHeroTalent } from '../../data/proxy/cards'
import { inBattle } from '../../data/proxy/lineup'
import { deleteNewHero, deleteNewTalent, getNewHero, getNewTalent } from '../../data/proxy/marks'
import { getRunes } from '../../data/proxy/runes'
import { getHeroSkinIndex } from '../../data/proxy/skins'
import type { HeroLine } from '../../data/rows'
import { pointer } from '../../engine'
import type { ItemRecordCard } from '../../fight/hud/log/ItemRecordCard'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { clearScript, viewGray } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { addToLineup, removeFromLineup } from '../lineups/requests'
import type { ItemHeroRune } from './ItemHeroRune'

/** The deck of a tile that belongs to none. */
const NO_DECK = -1

/** Space between the buttons of a selected tile, and below the last one. */
const GAP = 5
const MARGIN = 15

/** A hero as a card with its runes. When selected, it offers to join or leave the lineup, and information. */
export class ItemHero extends row('heroes/ItemHero') {
  /** The tile never shows runes; to be set before `data`. */
  disabledRune = false

  protected roleData?: HeroLine
  /** The deck, and the place in its lineup. */
  protected group = NO_DECK
  protected position = 0
  /** The tile stands in a lineup. */
  protected isBattle = false
  #isChoice = false
  readonly #laidOutHeight = this.height

  override onAwake() {
    this.btn_battle.attach(BtnScript).do(() => this.#battleHeroHandler())
    this.btn_remove.attach(BtnScript).do(() => this.#removeHeroHandler())
    this.btn_info.attach(BtnScript).do(() => this.#infoHandler())
    this.attach(Hearing).to({
      [EventName.USE_HERO_SKIN_SUCCESS]: id => sameId(id, this.roleData?.id ?? 0) && this.checkSkinComplete(),
      [EventName.HAVE_NEW_HERO]: () => this.drawOwned(),
      [EventName.HAVE_NEW_HERO_RUNE]: () => this.drawOwned(),
      [EventName.HAVE_NEW_HERO_TALENT]: () => this.drawOwned(),
      [EventName.UPDATE_BATTLE_HERO_TALENT_LIST]: () => this.drawCards(),
      [EventName.STAGE_MOUSE_DOWN]: () => pointer.isKeptIn(this) || this.reset(),
      [EventName.UPDATE_HERO_TAKE_RUNE]: (id, runes) => this.updateRunes(id, runes),
      [EventName.RUNE_UI_SHOW]: (rune: ItemHeroRune) => rune.testHave(),
    })
  }

  override onEnable() {
    this.#isChoice = false
    this.light.visible = this.list.visible = this.btn.visible = false
    this.drawCards()
  }

  override onDisable() {
    this.c.off('click', this.clickHandler, this)
  }

  // For the screens that lay tiles out

  /** To be called after taking a tile from a pool. */
  clear() {
    this.reset()
    this.disabledRune = this.isBattle = false
    viewGray(this.c, false)
  }

  /** Taps select the tile, until it leaves the display. */
  useEvent() {
    this.c.on('click', this.clickHandler, this)
  }

  /** The tile stands in a lineup; to be called before `data`. */
  battle() {
    this.isBattle = true
  }

  data(hero: HeroLine, group: number, position = 0) {
    this.roleData = hero
    this.group = group
    this.position = position
    this.height = this.#laidOutHeight
    const { room, skinUsedList, user } = Data
    setHeroRes(this.c, hero)
    const worn = skinUsedList[hero.id]?.find(skin => skin.group === user.battleIndex)
    if (worn) this.checkSkinComplete(worn.skinIndex)
    this.drawOwned()
    this.drawCards()
    if (position) game.server.send(7404, user.uid, room.model, hero.id, user.battleIndex)
    const runes = getRunes(room.model, user.uid, hero.id)
    if (position && runes.length) this.updateRunes(hero.id, runes)
    else if (!position) setHeroRune(this.c)
  }

  resizeScale(factor: number) {
    this.scaleX = this.scaleY = factor
  }

  /** Shows the cards below the hero. */
  showTalent() {
    this.list.visible = true
    this.height = this.#ownHeight
  }

  /** Shows the hero in a skin, by default the one that it wears. */
  checkSkinComplete(skinIndex?: Id) {
    const { roleData } = this
    if (roleData) setHeroSkin(this.c, roleData, skinIndex || getHeroSkinIndex(roleData.id))
  }

  // Selection

  clickHandler() {
    sound.button()
    if (!this.#isChoice) eventUtils.event(EventName.RESET_CARD_ROLE_BTN)
    this.#isChoice = !this.#isChoice
    if (this.#isChoice) this.#offerButtons()
    else this.reset()
    this.light.visible = this.#isChoice
    this.forgetNews()
  }

  /** The player has looked at the hero, so nothing about it is marked as new any more. */
  protected forgetNews() {
    const id = this.roleData?.id ?? 0
    deleteNewHero(id)
    Data.runeData.deleteNew(id)
    deleteNewTalent(id)
  }

  reset() {
    const { btn, light, list } = this
    this.#isChoice = false
    btn.visible = light.visible = false
    this.height = this.#ownHeight
    this.add(list)
  }

  /** Includes the cards while they are shown. */
  get #ownHeight() {
    const { list } = this
    return list.visible ? list.y + list.height * list.scaleY : this.#laidOutHeight
  }

  #offerButtons() {
    const { btn, btn_battle, btn_info, btn_remove, isBattle, light, list } = this
    this.setChildIndex(list, 0)
    btn_battle.visible = !isBattle && !inBattle(this.roleData?.id ?? 0)
    btn_remove.visible = isBattle
    btn.visible = true
    const raised = isBattle ? this.parent : this
    if (raised) raised.parent?.add(raised)

    let bottom = 0
    for (const button of [btn_battle, btn_remove, btn_info].filter(({ visible }) => visible)) {
      button.y = bottom + button.height / 2
      bottom += button.height + GAP
    }
    this.height = light.height = btn.y - light.y + bottom - GAP + MARGIN
  }

  #battleHeroHandler() {
    if (this.roleData && addToLineup(this.roleData.id, this.group)) this.reset()
  }

  #removeHeroHandler() {
    if (!this.isBattle) return
    removeFromLineup(this.position, this.group)
    this.reset()
  }

  #infoHandler() {
    const { group, roleData } = this
    if (roleData && group === NO_DECK) Control.showHeroInfoPanel(roleData, 0, true, HEROINFOTYPE$1.NOCARD)
    else if (roleData) Control.showHeroInfoPanel(roleData)
    this.reset()
  }

  // What the tile shows

  /** Heroes that the player lacks are grey; what is new of a hero has a mark. */
  protected drawOwned() {
    const { runeData } = Data
    clearScript(this, Img_Origin)
    if (!this.roleData) return
    const { have, id } = this.roleData
    viewGray(this.c, !have, true)
    const news = getNewHero(id) ? 'hero' : runeData.getNew(id) ? 'rune' : getNewTalent(id) ? 'talent' : ''
    if (news) this.attach(Img_Origin).position(-118, 38).new(news)
  }

  protected updateRunes(heroId: Id, runes: string[] = []) {
    if (!this.disabledRune && this.isBattle && sameId(heroId, this.roleData?.id ?? 0)) {
      setHeroRune(this.c, runes)
    }
  }

  protected get cards(): CardSlot[] {
    return getHeroTalent(this.roleData?.id ?? 0) ?? []
  }

  protected drawCards() {
    this.list.array = this.cards
    for (const card of this.list.cells as ItemRecordCard[]) card.testHave = true
  }
}
