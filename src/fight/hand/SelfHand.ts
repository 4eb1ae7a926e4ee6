import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { setRes } from '../../data/utils/pictures'
import { type Point, stage, type Timeline, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { MELT_MS } from '../growth'
import { CardDetails } from './CardDetails'
import { DiscardCorners } from './DiscardCorners'
import { FightDrag } from './FightDrag'
import { HandFan } from './HandFan'
import { HandGuide } from './HandGuide'
import { HandHints } from './HandHints'
import { HandRequest } from './HandRequest'
import { HandStatus } from './HandStatus'
import type { ItemCard } from './ItemCard'

/** The layout of the hand is larger than the hand on the screen. */
const SCALE = 0.75

/** Distance between the edge of the screen and the heaps. */
const MARGIN = 20
/** The bonds stand beside the board, above the towers. */
const BONDS_Y = -1036
/** Time until the cards have come to rest. */
const SETTLED_MS = 150

/** The player's own hand, in a tray at the lower edge of the fight. */
export class SelfHand extends scene('fight/playCard/SelfHand', { rp: false, scaleX: SCALE, scaleY: SCALE }) {
  /** The cards and how they lie. */
  readonly fan = new HandFan(this)
  /** The card that waits for the server. */
  readonly request = new HandRequest(this)
  /** Where cards are thrown away. */
  readonly corners = new DiscardCorners(this)
  /** A card enlarged. */
  readonly details = new CardDetails(this)
  /** Energy, refills, heaps and bonds. */
  readonly status = new HandStatus(this)
  /** What the tutorial shows in the hand. */
  readonly tutorial: HandGuide
  /** Tells a new player what to do next. */
  readonly hints = new HandHints(this)

  #isWaiting = false

  /** The size is that of the layer that holds the hand. */
  constructor(width: number, height: number) {
    super()
    this.tutorial = new HandGuide(this, width, height)
  }

  override onAwake() {
    this.btn_over.attach(BtnScript).do(() => game.server.send(4326, Data.room.model))
    this.btn_card_heap.attach(BtnScript).do(() => this.status.openDrawHeap())
    this.btn_discard_heap.attach(BtnScript).do(() => this.status.openDiscardHeap())
    this.attach(Hearing).to(this.#events)
  }

  override adapterUI() {
    const { width, btn_card_heap, btn_discard_heap, discard_left, discard_right, s_list } = this
    const beyond = (UIAdapter.getw() / this.scaleX - width) / 2
    btn_card_heap.x = btn_card_heap.width / 2 + MARGIN - beyond
    btn_discard_heap.x = width + beyond - btn_discard_heap.width / 2 - MARGIN
    discard_left.x = -beyond
    discard_right.x = width + beyond - discard_right.width
    s_list.x = -beyond
    s_list.y = BONDS_Y - (UIAdapter.geth() - config.gameH) / 2 / this.scaleY
  }

  override onEnable() {
    this.light.visible = this.send_c.visible = false
    for (const timeline of [this.growAni, this.thinkAni, this.subAni]) timeline.stop(0)
    this.btn_over.label = Words.TIPUTILS_BTN_ROUNDOVER
    this.corners.hide(true)
    this.status.reset()
    this.wait()
    this.stopGuide()
  }

  override onDisable() {
    this.hints.stop()
    this.request.clear()
    timers.clearAll(this.status)
  }

  override destroy() {
    this.#empty()
    this.details.destroy()
    this.tutorial.destroy()
    super.destroy()
  }

  readonly #events = {
    // cards come and go
    [EventName.GIVE_HAND_CARD]: (cards: Id[], isRebuilt?: boolean) => this.#deal(cards, isRebuilt),
    [EventName.PLAYER_DELETE_CARD]: (uid: Id, card: Id) => this.#lose(uid, card),
    [EventName.REFRESH_HAND_CARD]: () => this.#settle(),
    [EventName.START_MATCH_CARD]: (id: Id, card: ItemCard) => this.request.play(id, card),
    [EventName.START_DISCARD]: (id: Id, card: ItemCard) => this.request.discard(id, card),
    [EventName.SELF_OUT_CARD]: (id: Id) => this.request.played(id),
    [EventName.SELF_DISCARD]: (id: Id) => this.request.discarded(id),
    [EventName.FIGHT_PLAY_CARD_STATE]: (own: number) => own === 1 && this.completeWait(),

    // what the player has
    [EventName.PLAYER_POWER_CHANGE]: (uid: Id, energy: number, most: number) => {
      if (!isPlayer(uid)) return
      this.status.showEnergy(energy, most)
      this.hints.restart()
    },
    [EventName.GROW_POWER_HANDLER]: (amount: number) => this.#gainEnergy(amount),
    [EventName.PLAYER_SUB_TIME]: (uid: Id, count: number) => isPlayer(uid) && this.status.showRefills(count),
    [EventName.UPDATE_FIGHT_HEAP]: () => this.status.showHeaps(),
    [EventName.REFRESH_SELF_TEAM_LEVEL]: (hasRisen?: boolean) => hasRisen && this.status.showBonds(),
    [EventName.REFRESH_FIGHT_SELF_HERO_FETTERS]: () => this.status.showBonds(),

    // an effect that waits for the next card changes cost or text of every card
    [EventName.CARD_POWER_CHANGE]: () => {
      for (const card of this.itemArr) card.changePower()
    },
    [EventName.PLAYER_ATTR_CHANGE]: (value: number) => this.#rewrite(value),
    [EventName.PLAYER_TIME_CHANGE]: (value: number) => this.#rewrite(value),

    // cards between the heaps
    [EventName.WASK_HAND_CARD]: () => this.status.shuffle(),
    [EventName.FIGHT_THROW_TO_TAKE_ANI]: () => this.status.moveHeap('sendAni'),
    [EventName.FIGHT_TAKE_TO_THROW_ANI]: () => this.status.moveHeap('leaveAni'),

    clear_guide_card_mask: () => this.tutorial.clearCover(),
  }

  // The round

  round() {
    this.readyState = false
    this.#empty()
  }

  roundStart() {}

  wait() {
    this.readyState = false
  }

  /** Shows the button that ends the turn, once the hand is played out. */
  buttonOver() {
    this.btn_over.visible = true
    this.hints.overPrompt()
  }

  /** Ends the own turn. */
  completeWait() {
    this.readyState = true
    this.corners.hide(true)
    if (Data.guide.data?.repeat) Control.hideGuidePanel()
    this.#empty()
    Data.fdUtils.complete()
  }

  startFight() {
    this.#empty()
  }

  /** Whether the player has finished the turn and waits for the opponent. */
  get readyState() {
    return this.#isWaiting
  }
  set readyState(value: boolean) {
    this.#isWaiting = value
    setRes(this.ready, 'fight_card/img_ready2.png')
    this.ready.visible = value
    this.tools.visible = !value
    this.btn_over.visible = false
    Control.removeFingerPanel()
    if (value) this.clearRuleAni()
    this.tutorial.isRuleAni = false
  }

  // The cards

  /** From left to right. */
  get itemArr() {
    return this.fan.cards
  }

  /** Whether the cards are moving. */
  get isPlay() {
    return this.fan.isPlaying
  }

  /** How high the hand reaches above the lower edge of the screen, in design units: side panels stand on it. */
  get fy() {
    const { btn_card_heap: heap, btn_over, itemArr, line } = this
    // without cards the highest part is the button that ends the turn, or else a heap
    const highest = btn_over.visible ? btn_over : heap
    const y = itemArr.length ? line.y : highest.y - highest.height / 2
    return UIAdapter.geth() - this.toStage({ x: 0, y }).y / game.scale
  }

  /** The first card with this id, or else the first card of all. */
  getItem(id: Id): ItemCard | undefined {
    return this.itemArr.find(card => sameId(card.getValue(), id)) ?? this.itemArr[0]
  }

  someCardIsDrag() {
    return this.itemArr.some(card => card.component(FightDrag)?.isDrag())
  }

  /** Lays the fan out anew, together with the added cards. */
  layout(added: Id[] = []) {
    if (!this.someCardIsDrag()) this.corners.hide()
    this.details.remove()
    this.fan.deal(added)
    this.hints.restart()
  }

  /** Burns a card that is thrown away at the point where it was let go. */
  burn(point: Point) {
    this.#shine(point, this.disAni)
  }

  /** Turns a played card into a light. */
  melt(point: Point) {
    this.#shine(point, this.playAni)
  }

  #shine({ x, y }: Point, animation: Timeline) {
    for (const other of [this.disAni, this.playAni]) other.stop()
    Object.assign(this.add(this.light), { x, y, visible: true })
    animation.play()
  }

  #deal(cards: Id[] = [], isRebuilt = false) {
    if (cards.length) this.readyState = false
    if (isRebuilt) {
      this.#empty()
      this.request.clear()
    }
    this.layout(cards)
  }

  #empty() {
    this.details.remove()
    this.request.forget()
    this.fan.clear()
  }

  #lose(uid: Id, id: Id) {
    const card = isPlayer(uid) && this.itemArr.find(other => sameId(other.getValue(), id))
    if (!card) return
    // of two equal cards, the other one then goes with the answer
    if (card === this.request.card) this.request.forget()
    this.fan.remove(card)
    this.layout()
  }

  #settle() {
    this.layout()
    if (Data.guide.data) timers.once(SETTLED_MS, this, this.#goOnGuiding)
  }

  #goOnGuiding() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  #gainEnergy(amount: number) {
    const { request, status } = this
    const { outPoint } = request
    if (outPoint) status.gainEnergy(amount, outPoint, MELT_MS)
    else status.gainEnergy(amount, this.toLocal({ x: stage.width / 2, y: stage.height / 2 }))
    request.outPoint = undefined
  }

  /** A value below 0 means that no effect waits for the next card. */
  #rewrite(value: number) {
    if (value >= 0) for (const card of this.itemArr) card.changeAttr()
  }

  // For the other parts of the fight

  get blursView() {
    return this.details.view
  }

  triggerScrollHand(isOn: boolean, cards?: Id | Id[], isAnimated?: boolean) {
    if (isOn) this.tutorial.point(cards, isAnimated)
    else this.tutorial.stopPointing()
  }

  clearRuleAni() {
    this.hints.stop()
    this.tutorial.clearRule()
  }
  stopGuide() {
    this.guide.visible = false
    this.guideAni.stop(0)
  }
}
