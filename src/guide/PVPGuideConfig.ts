import { Data } from '../data/Data'
import type { GuideStep } from '../data/received'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { hasView } from '../framework/views'
import { AppInterface } from '../platform/AppInterface'
import { umaSendEvent } from '../platform/MiniInterface'
import { tutorialSteps } from './steps'

/** The step of a player who has finished the tutorial. */
export const END = 999

/** Without these nobody can follow the tutorial. */
const SCREENS = ['GameExplainPanel', 'GuidePanel', 'PlayGuide', 'FingerPanel', 'RoutePanel']

/** The steps of the tutorial, and the one that the player has reached. */
export class PVPGuideConfig {
  readonly guide = tutorialSteps()
  guideStep = 0
  /** Where the player is in the guide to equipment. */
  equipStep = 0
  bountyStep: number | string = 0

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

  hasReached(id: string): boolean {
    return this.guideStep >= this.idToStep(id)
  }

  /** Something has happened. It ends the step that waits for it. */
  next(sign: string) {
    const { data } = this
    if (!data) return
    if (sign === data.doNext) {
      if (data.buriedPoint) umaSendEvent(data.buriedPoint)
      this.guideStep++
      this.save()
      eventUtils.event(EventName.DO_GUIDE)
    } else if (data.repeat) {
      if (data.repeatRule?.includes(sign)) eventUtils.event(EventName.DO_GUIDE)
    } else if (sign === data.mustbe) {
      // It is done, though still being shown: who loses the line now goes on with the next step.
      this.save(this.guideStep + 1)
    }
  }

  /** Tells the server where to go on. Past the last step the tutorial is over. */
  save(step = this.guideStep) {
    const reached = this.getDataByStep(step) ? step : END
    game.server.send(2090, reached)
    if (reached !== END) return
    this.guideStep = END
    Data.user.isGuide = Data.room.isGuide = false
  }

  /** A player who comes back goes on where the screens can: in the match, or from its beginning when it is gone. */
  toStep(inRoom: boolean) {
    const { fightTo } = this.data?.toStep ?? {}
    if (inRoom && fightTo) this.guideStep = this.idToStep(fightTo)
    while (!inRoom && this.data?.toStep?.errorTo) {
      this.guideStep = this.idToStep(this.data.toStep.errorTo)
      this.save()
    }
    eventUtils.event(EventName.DO_GUIDE)
  }

  /** Lets a player off whom this client cannot teach. The server keeps the step. */
  check() {
    if (this.guideStep === END) return
    if (!this.data) AppInterface.warn('引导步骤异常.')
    if (!this.data || !SCREENS.every(hasView)) this.guideStep = END
  }
}
