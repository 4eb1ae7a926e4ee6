import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { Data } from '../Data'
import type { Id } from '../ids'
import type { FieldedHero } from '../player'
import { ADVENTURE_MODEL, BOUNTY_MODEL } from '../roomModes'
import { currentDeck, isHero, isPlayer } from './decks'

/** The lineup that a player fields in a room mode. */
function lineupOf(uid: Id, model: number): FieldedHero[] {
  if (!isPlayer(uid)) return Data.fightEnemyHero
  // a client that is started anew during a match of the run doesn't know the run yet
  if (model === BOUNTY_MODEL && Data.bountyRoom.isRead) return Data.bountyRoom.bountyHero
  return model === ADVENTURE_MODEL ? Data.adventureUtils.adventureFightHero : currentDeck()
}

/** The heroes that a player fields in the current room; in the bounty mode also the heroes on offer. */
function heroesInRoom(uid: Id): Omit<FieldedHero, 'position'>[] {
  const { model } = Data.room
  const lineup = lineupOf(uid, model)
  return model === BOUNTY_MODEL && isPlayer(uid) ? [...lineup, ...Data.bountyRoom.choiceHero] : lineup
}

/** Stores the runes that a hero carries. */
export function setRunes(uid: Id, heroId: Id, runes: string[]): void {
  for (const hero of heroesInRoom(uid).filter(isHero(heroId))) hero.runeArr = runes
}

/** The runes to show for a hero in the current room: in the adventure those carried, elsewhere those in effect. */
export function getRunes(_model: number, uid: Id, heroId: Id): string[] {
  const hero = heroesInRoom(uid).find(isHero(heroId))
  return (Data.room.model === ADVENTURE_MODEL ? hero?.runeArr : hero?.usedRuneArr) ?? []
}

/** Stores the runes in effect for a hero in a room mode. */
export function saveUsedRunes(model: number, uid: Id, heroId: Id, runes: string[]): void {
  for (const hero of lineupOf(uid, model).filter(isHero(heroId))) hero.usedRuneArr = runes
  eventUtils.event(EventName.UPDATE_HERO_TAKE_RUNES)
}

export const getUsedRunes = (model: number, uid: Id, heroId: Id): string[] =>
  lineupOf(uid, model).find(isHero(heroId))?.usedRuneArr ?? []

/** Asks for the runes in effect of every hero in the room. */
export function refreshUsedRunes(): void {
  const { room, user, enemy, fightEnemyHero } = Data
  for (const { id } of lineupOf(user.uid, room.model)) game.server.send(7402, user.uid, room.model, id)
  for (const { id } of fightEnemyHero) game.server.send(7402, enemy.uid, room.model, id)
}
