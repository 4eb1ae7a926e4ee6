import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { FREE_MODEL } from '../data/roomModes'
import { deployment } from '../framework/deployment'
import { game } from '../framework/game'
import { AppInterface } from '../platform/AppInterface'
import { END, PVPGuideConfig } from './PVPGuideConfig'

const GUIDED = 1

/** The tutorial, as the rest of the client sees it. Until the first login has told the player's step, it is over. */
export class GuideController {
  /** The tutorial of the store, for callers that have no store at hand. */
  static get instance() {
    return Data.guide
  }

  readonly PVE = 1
  readonly PVP = 2
  readonly END = END
  #route = 0
  #config?: PVPGuideConfig

  get config() {
    return this.#config
  }

  /** Choosing a tutorial makes its steps; any later choice is ignored. */
  set route(route: number) {
    if (this.#config) return
    this.#route = route
    this.#config = new PVPGuideConfig()
  }
  get route() {
    return this.#route
  }

  // Where the player is

  get inGuide() {
    return this.#config?.guideStep !== END
  }
  get step() {
    return this.#config?.guideStep ?? END
  }
  set step(step: number) {
    if (this.#config) this.#config.guideStep = step
  }
  get equipStep() {
    return this.#config?.equipStep ?? END
  }
  set equipStep(step: number) {
    if (this.#config) this.#config.equipStep = step
  }
  get bountyStep() {
    return this.#config?.bountyStep ?? END
  }
  set bountyStep(step: number | string) {
    if (this.#config) this.#config.bountyStep = step
  }
  get realStep() {
    return this.#config?.realStep ?? 0
  }
  set realStep(step: number) {
    if (this.#config) this.#config.realStep = step
  }

  /** The current step, if there is one. */
  get data() {
    return this.getDataByStep(this.step)
  }
  get scene() {
    return this.data?.scene
  }
  getDataByStep(index: number) {
    return this.#config?.getDataByStep(index)
  }
  getDataById(id: string) {
    return this.#config?.getDataById(id)
  }
  idToStep(id: string) {
    return this.#config?.idToStep(id) ?? 0
  }
  includes(scene: string) {
    return this.#config?.includes(scene) ?? false
  }
  roundEnd(round: number) {
    return this.#config ? this.#config.roundEnd(round) : round
  }

  // What the player has learnt

  get openDiscard() {
    return this.#config?.openDiscard ?? true
  }
  get openThrowGuide() {
    return this.#config?.openDiscard ?? true
  }
  get autoReady() {
    return this.#config?.autoReady ?? false
  }
  get closeSupplyStep() {
    return this.#config?.closeSupplyStep ?? END
  }
  get suggestFingerStep() {
    return this.#config?.suggestFingerStep ?? END
  }
  get endStep() {
    return this.#config?.endStep ?? END
  }

  // Going on

  /** Reports something that the current step may be waiting for; without a sign, the step ends in any case. */
  next(sign?: string) {
    this.#config?.next(sign)
  }
  /** Goes to the next step silently, for callers that still have something to do before others hear of it. */
  advance() {
    this.#config?.advance()
  }
  save(step?: number) {
    this.#config?.save(step)
  }
  toStep(inRoom: boolean, _scene?: string) {
    this.#config?.toStep(inRoom)
  }
  check() {
    this.#config?.check()
  }

  /** Leads a player who has just logged in to where the tutorial goes on. */
  toScene(inRoom: boolean) {
    this.toStep(inRoom)
    const { data, step } = this
    if (!data) this.intoMain()
    else if (step === 0) {
      AppInterface.adjustEvent(deployment.tutorialStartEvent)
      if (this.route === this.PVP) this.intoMatch()
    } else if (data.freedom) this.intoMain()
    else if (this.includes('match')) this.intoMatch()
    else if (this.includes('adventure') || this.includes('adventure_challenge')) this.intoAdventure()
    // a running match opens its own scene again
    else if (!inRoom || !(this.includes('fight') || this.includes('rankFight'))) this.intoMain()
  }

  intoMain() {
    Control.showMain()
  }

  /** The first match needs no lineup and no queue. */
  intoMatch() {
    Data.room.model = FREE_MODEL
    game.server.send(3001, FREE_MODEL, GUIDED)
  }

  intoAdventure() {
    Data.adventureUtils.queryRoom()
    game.server.send(20021)
  }
}
