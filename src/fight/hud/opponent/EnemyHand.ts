import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { isEnemy } from '../../../data/proxy/decks'
import type { UserData } from '../../../data/records/UserData'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { setHeadRes, setRes } from '../../../data/utils/pictures'
import { attempt, timers } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { autoFontSize } from '../../../framework/utils/shapes'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import type { ItemFetters } from '../buffs/ItemFetters'
import { CardBacks } from './CardBacks'

/** Raised with the new state whenever the opponent becomes ready or not. */
const READY = 'enemy_ready'

/** Font size of a short name. */
const NAME_SIZE = 30

/** The opponent: head, name, bonds, and the heroes or, as soon as they may be seen, the cards. */
export class EnemyHand extends row('fight/playCard/EnemyHand') {
  readonly #backs = new CardBacks(this.backs, this.shadow)
  /** Whether the round is being fought. Neither heroes nor cards are shown then. */
  #isFighting = false

  constructor(user: UserData) {
    super()
    this.init(user)
  }

  override onAwake() {
    this.mouseThrough = true
    this.ready.mouseEnabled = false
    this.headImg.attach(BtnScript).do(() => {
      if (Data.room.model !== ADVENTURE_MODEL) Data.temporary.fightScene?.showEnemyInfo()
    })
    this.btn_look.attach(BtnScript).do(() => this.#lookAtAll())
    this.e_list.onRender = (bond: ItemFetters) => {
      bond.levelActivation = true
      bond.hideLevel()
      timers.afterFrames(2, bond, bond.bombAnimation)
    }
    this.attach(Hearing).to({
      [EventName.ENEMY_OUT_CARD]: (card: Id) => this.#cardPlayed(card),
      [EventName.UPDATE_ENEMY_HANDCARD_NUMBER]: (count: number) => this.#deal(count),
      [EventName.PLAYER_DELETE_CARD]: (uid: Id) => (isEnemy(uid) ? this.#backs.removeAny() : this.#backs.spread()),
      [EventName.FIGHT_PLAY_CARD_STATE]: (_: number, enemy: number) => enemy === 1 && this.completeWait(),
      [EventName.PLAYER_POWER_CHANGE]: (uid: Id, energy: number) => {
        if (isEnemy(uid)) this.txt_power.text = energy
      },
      [EventName.PLAYER_SUB_TIME]: (uid: Id, count: number) => {
        if (isEnemy(uid)) this.txt_sub.text = count
      },
      [EventName.SHOW_CHAT]: (id: number, uid: Id) => this.showChat(id, uid),
      [EventName.REFRESH_FIGHT_ENEMY_HERO_FETTERS]: () => this.updateEnemyFetters(),
      [EventName.FIGHT_EVE_WAIT]: () => this.#choose(),
      [EventName.FIGHT_EVE_OVER]: () => this.#showCards(true),
      [READY]: (isReady: boolean) => {
        this.ready.visible = isReady
      },
    })
  }

  override onEnable() {
    setRes(this.btn_look, 'fight/bt_down.png')
    this.updateEnemyFetters()
    this.#setReady(false)
    this.#choose()
  }

  override destroy() {
    this.#backs.clear()
    super.destroy()
  }

  init({ nickName, headUrl, headNumber }: UserData) {
    autoFontSize(this.txt_name, nickName, NAME_SIZE)
    // opponents in the adventure wear the badge of a rank
    const isRank = Data.room.model === ADVENTURE_MODEL
    setHeadRes(this.headImg, isRank ? `rank_icon/${headUrl.split('_')[0]}.png` : headUrl)
    setRes(this.headFrame, Data.headUtils.getUrlByNumber(headNumber))
  }

  round() {
    this.#isFighting = false
    this.#backs.clear()
  }

  roundStart() {}

  wait() {
    this.#setReady(false)
  }

  /** Shows that the opponent has finished the turn. */
  completeWait() {
    this.#setReady(true)
  }

  startFight() {
    this.#isFighting = true
    this.c_card.visible = this.c_eve.visible = this.ready.visible = false
    this.#backs.clear()
  }

  /** Shows the bonds in force, or all if the player has asked for them. */
  updateEnemyFetters() {
    const { enemy, fetters, temporary } = Data
    const bonds = fetters.filterTrue(fetters.enemyFetters, true, enemy.uid)
    const isShown = ({ trigger_data }: (typeof bonds)[number]) =>
      temporary.lookEnemyAllFetters || trigger_data.activeIndex >= 0
    this.e_list.array = bonds.filter(isShown)
  }

  /** Shows what the opponent says in a bubble beside the head. */
  showChat(id: number, uid: Id) {
    const { height, width } = this.headImg
    if (!isEnemy(uid) || Data.enemy.chatRefused) return
    attempt(() => Data.temporary.fightScene?.showHeadChat(this.headImg.toStage({ x: width, y: height / 2 }), id))
  }

  #setReady(value: boolean) {
    this.ready.visible = false
    eventUtils.event(READY, [value])
  }

  #cardPlayed(card: Id) {
    if (!card) return
    Data.room.enemyOutCardMemeryArr.push(Number(card))
    Data.fdUtils.saveOutCard(Number(card))
    this.#backs.removeAny()
  }

  #deal(count: number) {
    this.#setReady(false)
    this.#backs.deal(count)
  }

  /** While the player still plays, the opponent's heroes stand in place of the cards. */
  #choose() {
    const areCardsOpen = Data.room.model === ADVENTURE_MODEL || Data.fdUtils.isComplete
    this.#showCards(areCardsOpen)
    if (!areCardsOpen) this.list.array = [...Data.fightEnemyHero].sort((a, b) => b.position - a.position)
  }

  #showCards(value: boolean) {
    this.c_card.visible = value && !this.#isFighting
    this.c_eve.visible = !value && !this.#isFighting
  }

  #lookAtAll() {
    const { temporary } = Data
    temporary.lookEnemyAllFetters = !temporary.lookEnemyAllFetters
    this.updateEnemyFetters()
    setRes(this.btn_look, temporary.lookEnemyAllFetters ? 'fight/bt_up.png' : 'fight/bt_down.png')
  }
}
