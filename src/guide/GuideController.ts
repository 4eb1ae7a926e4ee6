import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { FREE_MODEL } from '../data/roomModes'
import { deployment } from '../framework/deployment'
import { game } from '../framework/game'
import { AppInterface } from '../platform/AppInterface'
import { END, PVPGuideConfig } from './PVPGuideConfig'

const GUIDED = 1

/** The tutorial as all others know it. Until the first login has told of the player, it waits at its end. */
export class GuideController {
  readonly PVP = 2
  #route = 0
  #config?: PVPGuideConfig

  /** Choosing a tutorial makes its steps; the first choice holds. */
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

  /** Where the player is in the guide of the bounty run. */
  get bountyStep() {
    return this.#config?.bountyStep ?? END
  }
  set bountyStep(step: number | string) {
    if (this.#config) this.#config.bountyStep = step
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
  /** The current step plays in this scene. */
  includes(scene: string) {
    return this.data?.toStep?.scene === scene
  }

  // What the player has learnt

  /** Cards can be thrown away. */
  get openThrowGuide() {
    return this.#config?.hasReached('n111') ?? true
  }
  /** The client reports by itself that it is ready for the next round. */
  get autoReady() {
    return this.#config?.hasReached('n11') ?? false
  }
  /** From this step on the supplies can be closed. */
  get closeSupplyStep() {
    return this.#config?.idToStep('n131') ?? END
  }
  /** The step after the first match. */
  get endStep() {
    return this.#config?.idToStep('n151') ?? END
  }

  // The way through

  /** Something has happened for which the current step may have waited. */
  next(sign: string) {
    this.#config?.next(sign)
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
    if (this.step !== 0) {
      Control.showMain()
      return
    }
    AppInterface.adjustEvent(deployment.tutorialStartEvent)
    this.intoMatch()
  }

  /** The first match needs no lineup and no queue. */
  intoMatch() {
    Data.room.model = FREE_MODEL
    game.server.send(3001, FREE_MODEL, GUIDED)
  }
}
