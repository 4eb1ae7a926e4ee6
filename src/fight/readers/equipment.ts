import { Data } from '../../data/Data'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { game } from '../../framework/game'

/** Asks for the equipment of the player in this room; in an adventure it comes with the run. */
export function askForOwnEquipment() {
  if (Data.room.model === ADVENTURE_MODEL) {
    Data.temporary.readAdventureInfo = true
    Data.adventureUtils.queryRoom()
  } else game.server.send(7301, Data.room.model)
}

/** Asks what the opponent's heroes wear in this round, and what they wore in the one before. */
export function askForEnemyEquipment() {
  for (const id of [7310, 7311] as const) game.server.send(id, Data.room.model, Data.enemy.uid)
}
