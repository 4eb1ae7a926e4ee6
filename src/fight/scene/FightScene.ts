import { Control } from '../../control/Control'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { resetStatistical } from '../../data/proxy/fight'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { DisplayNode, timers, tweens } from '../../engine'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { Hearing } from '../../script/Hearing'
import { RightGiveUpScript } from '../developer/gestures'
import { FightChat } from '../hud/chat/FightChat'
import { Clock2, isUnhurried } from '../hud/clock/Clock'
import { FightIcon } from '../hud/FightIcon'
import { StaticPanel } from '../hud/StaticPanel'
import { FightMap } from '../replay/FightMap'
import { SLIDE_MS } from '../SideFold'
import { FightEnemyBuild, FightSelfBuild } from '../towers/FightBuild'
import { SkillFactory } from '../units/SkillFactory'
import { FightPlayCard } from './FightPlayCard'
import { FightPopups, INFORMATION } from './FightPopups'
import { FightSceneFPSScript } from './FightSceneFPSScript'
import { explanation, GuideWatch, guideStep } from './guideSteps'
import { RookieUtilsScript } from './RookieUtilsScript'

/** Distances from the lower edge of the screen; for the clock, also from the right edge and from a side panel. */
const CLOCK = { right: 15, top: 550, gap: 10 }
/** Seconds from which on a clock is red and ticks: never, since the player can do nothing. */
const UNHURRIED = -1
const CHAT_BOTTOM = 300
const ICON_BOTTOM = 150

/** The screen of a match. Made for the first one and used again for every later one. */
export class FightScene extends FightPopups {
  // Layers, from the lowest to the highest

  /** The opponent's towers. */
  readonly upBuild = this.add(new FightEnemyBuild())
  /** The board with the heroes; replays the fights. */
  readonly map = this.add(new FightMap())
  /** The player's towers. */
  readonly downBuild = this.add(new FightSelfBuild())
  /** Buffs at both sides, the played cards, the settings button. */
  readonly staticPanel = this.add(new StaticPanel())
  /** Buttons to talk and to buy, and those of bag and statistics. */
  readonly chat = this.add(new FightChat())
  readonly icon = this.add(new FightIcon())
  readonly clock = this.add(new Clock2())
  /** Both hands. */
  readonly card = this.add(new FightPlayCard(this))
  /** Floating numbers. */
  readonly hurtPanel = this.add(new DisplayNode())

  readonly #rookie = this.attach(RookieUtilsScript)
  /** Whether the end of the match has been handled. */
  #isShowResult = false

  constructor() {
    super()
    this.mouseThrough = true
    this.hurtPanel.mouseEnabled = false
    this.attach(Hearing).to({
      [EventName.FIGHT_START_ROUND]: () => this.#startRound(),
      [EventName.FIGHT_ANIMATION]: () => this.#startFight(),
      [EventName.DO_GUIDE]: () => this.guide(),
      [EventName.FIGHT_CARD_CHOOSE]: (cards: Id[], seconds: number) => this.showFightCardChoose(cards, seconds),
    })
    this.c.attach(RightGiveUpScript)
    this.attach(GuideWatch)
    Data.temporary.fightScene = this
  }

  // By these the parts of a fight find each other

  getMapLayer() {
    return this.map
  }
  getCardLayer() {
    return this.card
  }
  getStaticLayer() {
    return this.staticPanel
  }
  getUpBuildLayer() {
    return this.upBuild
  }
  getDownBuildLayer() {
    return this.downBuild
  }
  getHurtLayer() {
    return this.hurtPanel
  }
  getClock() {
    return this.clock
  }

  get hand() {
    return this.card.selfHand
  }

  /** Whether the board may hide the opponent's half in fog. */
  readonly canShowForg = true

  // A match

  override onEnable() {
    game.server.send(7001, Data.enemy.uid)
    sound.play('fight')
    Object.assign(Data.temporary, { fightEnd: false, fightWhiteFlag: false, lookEnemyAllFetters: false })
    resetStatistical()
    this.attach(FightSceneFPSScript)
    this.#clear()
    this.#place()
    this.#startRound()
    timers.atFrameEnd(this, this.guide)
  }

  override onDisable() {
    this.#rookie.stop()
    this.component(FightSceneFPSScript)?.destroy()
    this.#clear()
    explanation.hide()
    resManager.trashHeroRes()
  }

  /** Called when the match and its last replay have ended. */
  showResult() {
    // no panel may stay open beneath the result
    Control.clearLinked()
    this.closeAll()
    Control.clearCommonElement()
    this.upBuild.clearCheckRoomTimer()
    this.downBuild.clearCheckRoomTimer()
    if (this.#isShowResult) return
    this.#isShowResult = true
    this.map.resultToStopFight()
  }

  // A round

  #startRound() {
    const { room, user } = Data
    SkillFactory.recoverAll()
    this.upBuild.roundStart()
    this.downBuild.roundStart()
    this.card.roundStart()
    this.map.roundStart()
    this.staticPanel.roundStart()
    room.rateReset()
    room.roundRest()
    this.card.showHand()
    this.#remindRookie()
    this.resetBuildIndex()
    if (room.model === ADVENTURE_MODEL || user.isGuide) this.clock.visible = false
  }

  /** A fight record has arrived. */
  #startFight() {
    this.upBuild.fightStart()
    this.downBuild.fightStart()
    this.card.hideHand()
    this.clearView()
    this.clock.visible = true
  }

  startFightHideSomething() {
    this.card.startFightToHide()
  }

  /** The time to play cards begins. */
  showClock() {
    const { room } = Data
    this.closePopups(...INFORMATION)
    room.operationTime = Math.max(0, room.operationTime)
    // rookies go on when the time that the server tells is over
    if ((!room.operationTime && !isUnhurried()) || room.model === ADVENTURE_MODEL) return
    this.clock.visible = true
    this.clock.start(room.operationTime, undefined, () => this.timeOver())
  }

  timeOver() {
    if (Data.user.isGuide) return
    Control.removeFightChoiceCardPanel()
    Control.removeFightTakeCardPanel()
    this.card.startFightToHide()
    this.hand.completeWait()
  }

  /** The player chooses the opening hand. The panel has a clock of its own; that of the scene goes on behind it. */
  showFightCardChoose(cards: Id[], seconds: number) {
    this.clock.start(seconds, UNHURRIED)
    this.clock.visible = false
    sceneLayer.add('FightCardChoose', [cards, seconds])
  }

  /** A player who has chosen sees how long the opponent may still take. */
  removeFightCardChoose() {
    if (!sceneLayer.shown('FightCardChoose')) return
    sceneLayer.remove('FightCardChoose')
    this.clock.visible = Data.room.model !== ADVENTURE_MODEL
  }

  /**
   * Makes room for a side panel that covers this height above the lower edge of the screen. The clock, with the buffs
   * above it, moves onto the panel. Buttons behind the panel are hidden, since they would stick out at its corners.
   */
  makeRoom(covered = 0) {
    const { chat, clock, icon, staticPanel } = this
    const lift = Math.max(0, covered + CLOCK.gap + clock.height - CLOCK.top)
    const slide = (node: DisplayNode, to: { pivotY: number } | { alpha: number }) => {
      tweens.clear(node)
      tweens.to(node, to, SLIDE_MS)
    }
    for (const node of [clock, ...staticPanel.aboveClock]) slide(node, { pivotY: lift })
    const bars = [
      [icon, icon.btn_show],
      [chat, chat.btn_chat],
    ] as const
    for (const [bar, button] of bars) {
      const lowest = this.#bottom - bar.y - button.y - button.height / 2
      bar.mouseEnabled = covered <= lowest
      slide(bar, { alpha: Number(bar.mouseEnabled) })
    }
  }

  /** Beneath the buffs lie the player's towers, then the board, then the opponent's towers. */
  resetBuildIndex() {
    const above = this.childIndex(this.staticPanel)
    for (const [i, layer] of [this.upBuild, this.map, this.downBuild].entries()) {
      this.setChildIndex(layer, Math.max(0, above - 3 + i))
    }
  }

  /** The opponent's towers lie beneath the player's, except while they shoot. */
  revisionLayer(shot?: 'upAttack' | 'downAttack') {
    if (shot === 'downAttack') return
    const [upper, lower] = shot ? [this.upBuild, this.downBuild] : [this.downBuild, this.upBuild]
    const [from, to] = [this.childIndex(upper), this.childIndex(lower)]
    if (from > to) return
    this.setChildIndex(upper, to)
    this.setChildIndex(lower, from)
  }

  // The tutorial

  guide() {
    guideStep(this)
  }

  showStory() {
    // it is told again when its end was lost with the line, and by then the bag may be open
    Control.clearLinked()
    this.showCentred(this.popup('GameExplainPanel'))
  }

  hideStory() {
    this.closePopups('GameExplainPanel')
  }

  /** A hand shows how the card at this distance from the middle is played. */
  showPlayGuide(offx = 0) {
    const hint = this.popup('PlayGuide')
    hint.offx = offx
    this.showCentred(hint)
  }

  hidePlayGuide() {
    this.hand.stopGuide()
    this.closePopups('PlayGuide')
  }

  #remindRookie() {
    const { user, gc } = Data
    if (user.star_number <= gc.rookieGuideLevel && !user.isGuide) this.#rookie.run()
  }

  #clear() {
    SkillFactory.recoverAll()
    this.#isShowResult = false
    this.upBuild.clearAll()
    this.downBuild.clearAll()
    this.map.clearAll()
    this.staticPanel.clearAll()
    this.card.clearAll()
    this.closeAll()
    this.clock.visible = false
  }

  /** The lower edge of the screen. */
  get #bottom() {
    return (this.height + UIAdapter.geth()) / 2
  }

  #place() {
    const { width, clock, chat, icon } = this
    const bottom = this.#bottom
    clock.x = (width + UIAdapter.getw()) / 2 - CLOCK.right - clock.width
    clock.y = bottom - CLOCK.top
    chat.x = (width - chat.width) / 2
    chat.y = bottom - CHAT_BOTTOM - chat.height
    icon.x = (width - icon.width) / 2
    icon.y = bottom - ICON_BOTTOM - icon.height
    this.makeRoom()
  }
}
