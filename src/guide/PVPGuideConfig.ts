import { Data } from '../data/Data'
import type { GuideStep } from '../data/guideSteps'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { AppInterface } from '../platform/AppInterface'
import { umaSendEvent } from '../platform/MiniInterface'
import { tutorialSteps } from './steps'

/** The step of a player who has finished the tutorial. */
export const END = 999

const isOneOf = <T>(value: T, wanted?: T | T[]) => wanted !== undefined && [wanted].flat().includes(value)

/** The steps of the tutorial, and the one that the player has reached. */
export class PVPGuideConfig {
  readonly guide = tutorialSteps()
  guideStep = 0

  // Where the player is in other guides
  equipStep = 0
  bountyStep: number | string = 0
  realStep = 0

  get data() {
    return this.getDataByStep(this.guideStep)
  }

  getDataByStep(index: number): GuideStep | undefined {
    return this.guide[index]
  }

  getDataById(id: string) {
    return this.guide.find(step => step.id === id)
  }

  /** The place of a step; an unknown one is the first. */
  idToStep(id: string): number {
    return Math.max(
      this.guide.findIndex(step => step.id === id),
      0,
    )
  }

  /** Whether the current step plays in this scene. */
  includes(scene: string): boolean {
    return isOneOf(scene, this.data?.toStep?.scene)
  }

  // What the player has learnt

  /** Whether cards can be thrown away. */
  get openDiscard() {
    return this.#hasReached('n111')
  }
  get openThrowGuide() {
    return this.openDiscard
  }
  /** Whether the client reports by itself that it is ready for the next round. */
  get autoReady() {
    return this.#hasReached('n11')
  }

  /** The step after the first match. */
  get endStep() {
    return this.idToStep('n151')
  }
  /** From this step on a finger helps with the hero pick. */
  get suggestFingerStep() {
    return this.idToStep('n151')
  }
  /** From this step on the supplies can be closed. */
  get closeSupplyStep() {
    return this.idToStep('n131')
  }

  #hasReached(id: string): boolean {
    return this.guideStep >= this.idToStep(id)
  }

  /** The step that waits for the end of the first fight, if there is one. */
  roundEnd(round: number): number | undefined {
    const index = round === 1 ? this.guide.findIndex(({ doNext }) => isOneOf('fight_over', doNext)) : -1
    return index < 0 ? undefined : index
  }

  // Going on

  /** Ends the current step if it waits for this sign; without a sign, ends any step. */
  next(sign?: string) {
    const { data } = this
    if (!data) return
    if (sign === undefined || isOneOf(sign, data.doNext)) {
      this.advance()
      eventUtils.event(EventName.DO_GUIDE)
    } else if (data.repeat) {
      if (data.repeatRule?.includes(sign)) eventUtils.event(EventName.DO_GUIDE)
    } else if (sign === data.mustbe) {
      // The step is done, though still being shown: a player who loses the line now goes on with the next one.
      this.save(this.guideStep + 1)
    }
  }

  /** Goes to the next step without telling anybody. */
  advance() {
    const { buriedPoint } = this.data ?? {}
    this.guideStep++
    this.save()
    if (buriedPoint) umaSendEvent(buriedPoint)
  }

  /** Tells the server where to go on. Past the last step the tutorial is over. */
  save(step = this.guideStep) {
    const wanted = step >= 0 ? step : this.guideStep
    const reached = this.getDataByStep(wanted) ? wanted : END
    game.server.send(2090, reached)
    if (reached !== END) return
    this.guideStep = END
    Data.user.isGuide = Data.room.isGuide = false
  }

  /** Finds the step for a player who comes back: in the running match, or at its beginning if the match is gone. */
  toStep(inRoom: boolean) {
    const { to } = this.data?.toStep ?? {}
    if (to) this.guideStep = this.idToStep(to)
    const { fightTo } = this.data?.toStep ?? {}
    if (inRoom && fightTo) this.guideStep = this.idToStep(fightTo)
    if (!inRoom) this.#leaveMatch()
    eventUtils.event(EventName.DO_GUIDE)
  }

  #leaveMatch() {
    for (let way = this.data?.toStep?.errorTo; way; way = this.data?.toStep?.errorTo) {
      this.guideStep = way === END ? END : this.idToStep(way)
      this.save()
    }
  }

  /** Ends the tutorial for a player whose step this client doesn't know. The server keeps the step. */
  check() {
    if (this.guideStep === END || this.data) return
    this.guideStep = END
    AppInterface.warn('引导步骤异常.')
  }
}
