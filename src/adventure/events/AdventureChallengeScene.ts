import { Data } from '../../data/Data'
import { safeArea, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { StageDownScript } from '../../script/StageDownScript'
import { UIAdapter } from '../../script/UIAdapter'
import { openPending } from '../run/requests'
import { QuickAdventureComplete } from './QuickAdventureComplete'

/** Height of the bar below. */
const BAR = 230

/** The events of the chapter, from which everything in a run begins. */
export class AdventureChallengeScene extends scene('events/AdventureChallengeScene', { top: true, safeArea: true }) {
  /** The line was lost, and with it perhaps what the run had asked. */
  #isNewLogin = false

  override onAwake() {
    this.attach(QuickAdventureComplete)
    this.attach(StageDownScript)
    this.attach(Hearing).to({
      [EventName.UPDATE_ADVENTURE_INFO]: () => this.#update(),
      [EventName.UPDATE_PLAYER_INFO]: () => {
        this.#isNewLogin = true
      },
    })
    this.list.height = UIAdapter.geth() - safeArea.height - BAR - this.list.y
  }

  override onEnable() {
    const { adventureUtils, guide, heroUtils } = Data
    guide.next('show_adventure_challenge')
    guide.toStep(false, 'adventure_challenge')
    heroUtils.reSort(adventureUtils.adventureFightHero)
    this.#isNewLogin = false
    this.#draw()
    openPending()
  }

  #update() {
    this.#draw()
    if (!this.#isNewLogin) return
    this.#isNewLogin = false
    openPending()
  }

  #draw() {
    this.list.array = Data.adventureUtils.eventArr
  }
}
