import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { refreshUsedRunes } from '../../data/proxy/runes'
import { FREE_MODEL } from '../../data/roomModes'
import { timers } from '../../engine'
import { askForEnemyEquipment } from '../../fight/readers/equipment'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { MsgRead } from '../../net'

/** Both players have loaded the match: reads who the opponent is, and opens the fight. */
export function startMatch(message: MsgRead) {
  const { enemy, room, temporary } = Data
  room.clear()
  room.isFight = true
  enemy.nickName = message.readString()
  enemy.headUrl = message.readString()
  if (temporary.isMatchLoadingComplete) timers.once(room.delayIn, openFight, openFight)
  else game.server.send(2400, room.model)
  game.server.send(2837, enemy.uid)
  askForEnemyEquipment()
  refreshUsedRunes()
}

/** Runs late on a phone that was put away: the match may have begun without the player by then, or be over. */
function openFight() {
  const { isFight, model, round } = Data.room
  // a player who was signed in elsewhere may have gone to the login screen meanwhile
  if (!isFight || Data.temporary.scene === 'login') return
  if (round) {
    game.server.send(2400, model)
    return
  }
  Control.showFightScene()
  if (model === FREE_MODEL) eventUtils.event(EventName.DO_GUIDE)
  game.server.send(7301, model)
}
