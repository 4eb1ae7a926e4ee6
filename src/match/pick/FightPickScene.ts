import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starTransformRank } from '../../data/proxy/ranks'
import { getHeroSkinIndex } from '../../data/proxy/skins'
import { isFirstTime } from '../../data/records/EquipGuideExplainOpenNumber'
import { RANK_MODEL } from '../../data/roomModes'
import { timers } from '../../engine'
import { QuickWinScript } from '../../fight/developer/gestures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { viewGray } from '../../framework/utils/nodes'
import { autoFontSize } from '../../framework/utils/shapes'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { loadMatchAhead } from '../loading/loadMatch'
import { BanPickData } from './BanPickData'
import { BondPopup } from './BondPopup'
import { HeroPool } from './HeroPool'
import { PropRow } from './props/PropRow'
import { enemy, isComplete, isRookie, isTurnOf, LINEUP, lineupOf, type Picker, self } from './sides'
import { TurnBox } from './TurnBox'

const NAME_SIZE = 36

/** Space between the sides of the screen and the tabs and sort button. */
const MARGIN = 24
/** Width of a hero in the pool, and the least gap to the next one. */
const HERO = 196
const LEAST_GAP = 12

/** Before a ranked match both players pick their heroes. */
export class FightPickScene extends scene('pick/FightPickScene', { top: true, safeArea: true }) {
  /** Whose turn it is, and how long it lasts. */
  readonly #turn = new TurnBox(this)
  /** The heroes to pick from. */
  readonly #pool = new HeroPool(this)
  /** Items for the coming match. */
  readonly #props = new PropRow(this)
  /** Explains the bonds of the picked heroes. */
  readonly #bond = new BondPopup(this)

  override onAwake() {
    this.attach(QuickWinScript)
    this.btn_sure.label = Words.TIPUTILS_BTN_QR
    this.btn_sure.attach(BtnScript).do(() => this.#confirm())
    this.attach(Hearing).to({
      [EventName.UPDATE_BP_STATUS]: (isNewTurn = false) => this.#refresh(isNewTurn),
      [EventName.UPDATE_BP_SELECT_STATUS]: () => this.#drawChoice(),
      [EventName.UPDATE_BP_HERO_POOL]: tab => this.#pool.update(tab),
      [EventName.HAVE_NEW_HERO]: () => this.#pool.draw(),
      [EventName.BANPICK_FETTERS]: (bond, heroes) => this.#bond.show(bond, heroes),
      [EventName.DO_GUIDE]: () => timers.atFrameEnd(this, this.#drawSure),
    })
    this.#stretch()
  }

  override onEnable() {
    for (const id of [7950, 2844, 2847, 2851] as const) game.server.send(id)
    this.#pool.open()
    this.#props.draw()
    this.#refresh(true)
    Data.guide.next('select_hero_scene')
    if (isFirstTime('PVP_EXPLAIN')) Control.showModelExplainPanel(RANK_MODEL)
  }

  override onDisable() {
    this.#turn.stop()
    this.#bond.close()
    Control.hideGuidePanel()
  }

  /** On a wide screen the players move to its sides, and more heroes stand side by side below them. */
  override adapterUI() {
    const { btn_sort, btn_tab, enemy_c, list_pool, self_c, width } = this
    const free = (UIAdapter.getw() - width) / 2
    self_c.x = -free
    enemy_c.x = width - enemy_c.width + free
    btn_tab.x = MARGIN - free
    btn_sort.x = width - btn_sort.width / 2 + free - MARGIN
    const room = width + 2 * (free - MARGIN)
    const columns = Math.floor((room + LEAST_GAP) / (HERO + LEAST_GAP))
    Object.assign(list_pool, { x: -free, width: room, repeatX: columns })
    list_pool.spaceX = (room - columns * HERO) / (columns - 1)
  }

  /** The pool takes the height that a screen has to spare. */
  #stretch() {
    const { bottom, container, list_pool, list_suggest } = this
    bottom.y = UIAdapter.freeh() - bottom.height
    list_pool.height = list_suggest.height = bottom.y - container.y
  }

  #refresh(isNewTurn: boolean) {
    this.#pool.draw()
    eventUtils.event(EventName.FIGHT_BP_UPDATE_SELF_LINEUP, [places(self)])
    eventUtils.event(EventName.FIGHT_BP_UPDATE_ENEMY_LINEUP, [places(enemy)])
    this.#drawChoice()
    this.#turn.start(isNewTurn)
    this.#drawSure()
    this.#drawPlayers()
    if (isNewTurn) loadMatchAhead([...self.picked.map(ownHero), ...enemy.picked.map(id => ({ id }))])
  }

  #drawPlayers() {
    const { user } = Data
    autoFontSize(this.self_name, user.nickName, NAME_SIZE)
    autoFontSize(this.enemy_name, Data.enemy.nickName, NAME_SIZE)
    this.self_rank.text = starTransformRank(user.star_number).name ?? ''
    this.enemy_rank.text = starTransformRank(Data.enemy.star_number).name ?? ''
  }

  /** How many heroes of the turn are chosen. */
  #drawChoice() {
    const { choiceList, choiceNumber } = BanPickData
    this.txt_operation.text = !isComplete() && isTurnOf(self) ? `(${choiceList.length}/${choiceNumber})` : ''
  }

  #drawSure() {
    const isOwnTurn = isTurnOf(self)
    const { choiceNumber, tempChoiceList } = BanPickData
    viewGray(this.btn_sure, !isOwnTurn)
    this.hand.visible = isOwnTurn && isRookie() && tempChoiceList.length === choiceNumber
  }

  #confirm() {
    const { choiceList, choiceNumber } = BanPickData
    if (choiceList.length > choiceNumber) Control.sTips(Words.TIPUTILS_TEXT_BP_SELECT_OVERFLOW)
    else if (choiceList.length < choiceNumber) Control.sTips(Words.TIPUTILS_TEXT_BP_SELECT_NOT_ENOUGH)
    else {
      Control.wait()
      game.server.send(3171, Data.room.model, choiceList)
    }
  }
}

const ownHero = (id: number) => ({ id, skinIndex: getHeroSkinIndex(id) })

/** The lineup of a player, with 0 for each empty place. */
const places = (picker: Picker) =>
  Array.from({ length: Math.max(LINEUP, lineupOf(picker).length) }, (_, place) => lineupOf(picker)[place] ?? 0)
