import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { game } from '../../framework/game'
import { FightCommonResult } from './FightCommonResult'

/** The end of a match in a bounty run, which goes on afterwards. */
export class FightBountyResult extends FightCommonResult {
  protected override leave() {
    if (Data.bountyRoom.isRead) Control.showBountyScene(this.isVictory)
    else game.server.send(3500)
  }
}
