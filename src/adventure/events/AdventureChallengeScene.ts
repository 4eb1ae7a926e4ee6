import { Data } from '../../data/Data'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'

/** The events of the chapter. */
export class AdventureChallengeScene extends scene('events/AdventureChallengeScene') {
  override onAwake() {
    this.attach(Hearing).to({ [EventName.UPDATE_ADVENTURE_INFO]: () => this.#draw() })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    const { eventArr, eventTypeToName } = Data.adventureUtils
    const lines = eventArr.map(event => event && `${eventTypeToName(event.type)} ${JSON.stringify(event.info)}`)
    this.txt.text = lines.join('\n')
  }
}
