/*
 * Shows one side's lineup as a row of heads and lets the places of the current turn blink. An
 * event brings the heroes, with 0 for an empty place, and the blinking is worked out from
 * `BanPickData` afterwards. The two subclasses differ only in the player, the kind of head, the
 * event and the `ani` parameter.
 */
import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { BanPickData } from './BanPickData'
import {
  ItemFightPickEnemySelectedHead,
  type ItemFightPickSelectedHead,
  ItemFightPickSelfSelectedHead,
} from './ItemFightPickSelectedHead'
import { enemy, isTurnOf, type Picker, self } from './sides'

/** The lineup of a player during the hero pick. The places that the current turn will fill blink. */
abstract class FightPickGroup extends row('pick/FightPickGroup') {
  readonly #picker: Picker

  constructor(
    picker: Picker,
    cell: new () => ItemFightPickSelectedHead,
    /** Event that brings the lineup. */
    event: string,
  ) {
    super()
    this.#picker = picker
    this.list.cellClass = cell
    this.attach(Hearing).to({
      [event]: (heroes: number[]) => {
        this.list.array = heroes
        // A head stops blinking whenever it is given its hero, so the blinking has to start after
        // the list has filled its cells.
        timers.atFrameEnd(this, this.#blink)
      },
    })
  }

  override onEnable() {
    this.#blink()
  }

  #blink() {
    // With 2 heroes picked and 2 to pick, places 2 and 3 blink. Out of turn the range is empty,
    // and every head is stopped.
    const first = this.#picker.picked.length
    const end = isTurnOf(this.#picker) ? first + BanPickData.choiceNumber : first
    ;(this.list.cells as ItemFightPickSelectedHead[]).forEach((head, place) => {
      if (place >= first && place < end) head.play()
      else head.stop()
    })
  }
}

export class FightPickSelfGroup extends FightPickGroup {
  constructor() {
    super(self, ItemFightPickSelfSelectedHead, EventName.FIGHT_BP_UPDATE_SELF_LINEUP)
    this.params.ani = 'left'
  }
}

export class FightPickEnemyGroup extends FightPickGroup {
  constructor() {
    super(enemy, ItemFightPickEnemySelectedHead, EventName.FIGHT_BP_UPDATE_ENEMY_LINEUP)
    this.params.ani = 'right'
  }
}
