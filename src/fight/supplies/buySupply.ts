import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { game } from '../../framework/game'

/** Buys an offer by its place: into the bag, or for a hero. Until the answer has come nothing else can be bought. */
export function buySupply(index: number | undefined, ...target: [hero?: Id, other?: Id, rune?: Id]) {
  // a menu that has told the player to wait no longer knows what it was opened for
  if (index === undefined) return
  Control.wait()
  game.server.send(4309, Data.room.model, index, ...target)
}
