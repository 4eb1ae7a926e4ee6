import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, int } from '../../data/ids'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { game } from '../../framework/game'

/** Buys an offer by its place: into the bag, or for a hero. Until the answer has come nothing else can be bought. */
export function buySupply(index: number | undefined, hero: Id = 0, other: Id = 0, rune: Id = '') {
  // a menu that has told the player to wait no longer knows what it was opened for
  if (index === undefined) return
  Control.wait()
  game.server.send(4309, Data.room.model, index, int(hero), int(other), String(rune))
}

/** Raises a hero's rune with the dragged rune stone, which the adventure has in the bag, and a match among the offers. */
export function useRuneStone(hero: Id, rune: Id) {
  const { room, temporary } = Data
  const { index, position } = temporary.dragged
  if (room.model !== ADVENTURE_MODEL) buySupply(index, hero, 0, rune)
  else if (position !== undefined) game.server.send(7318, room.model, position, String(rune))
}
