import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { BOUNTY_MODEL } from '../../data/roomModes'
import { Component } from '../../engine'
import { game } from '../../framework/game'
import { umaSendEvent } from '../../platform/MiniInterface'

/** Leads into the bounty run, or to the panel that begins one. */
export class BountyStartScript extends Component {
  override onClick() {
    Control.wait()
    Data.room.model = BOUNTY_MODEL
    game.server.send(3500)
  }
}

/** Buys one more attempt. */
export class GoldAddBountyCountScript extends Component {
  override onClick() {
    Control.wait()
    game.server.send(3584)
    umaSendEvent('consume17')
  }
}
