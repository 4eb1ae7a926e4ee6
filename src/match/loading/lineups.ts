import { Data } from '../../data/Data'
import { type Id, int } from '../../data/ids'
import type { LineupHero } from '../../data/player'
import { isHero, isPlayer } from '../../data/proxy/decks'
import { game } from '../../framework/game'
import { copyObject } from '../../framework/utils/records'
import type { MsgRead } from '../../net'

/** A player of a match with the heroes that he fields. */
interface Side {
  uid: Id
  lineup: LineupHero[]
}

/** Heroes with their places, then the skins of those that wear one. */
export function readLineup(message: MsgRead): LineupHero[] {
  const hero = (): LineupHero => ({ id: message.readInt(), position: message.readByte() })
  const lineup = message.readList(message.readByte(), hero)
  message.readList(message.readByte(), () => {
    const wearer = lineup.find(isHero(message.readInt()))
    const skinIndex = message.readString()
    if (wearer) wearer.skinIndex = skinIndex
  })
  return lineup
}

const look = ({ id, skinIndex }: LineupHero) => `${id} ${int(skinIndex || 0)}`

/** Stores both lineups. The files of a hero are loaded once for each skin in which it appears. */
export function fieldLineups(sides: readonly Side[]) {
  const { room, temporary, user } = Data
  const own = sides.find(({ uid }) => isPlayer(uid))?.lineup ?? []
  Data.fightHero[user.battleIndex] = own
  Data.fightEnemyHero = sides.find(({ uid }) => !isPlayer(uid))?.lineup ?? []
  temporary.lastFightHero = copyObject(own)
  temporary.movesAsked = 0
  const heroes = sides.flatMap(({ lineup }) => lineup)
  room.heroIDArr = heroes.filter((hero, place) => heroes.findIndex(other => look(other) === look(hero)) === place)
}

/** Asks for the runes of a player's heroes: those in effect in this room, and those that they carry. */
export function askForRunes({ uid, lineup }: Side, deckIndex: number) {
  const { model } = Data.room
  for (const { id } of lineup) {
    game.server.send(7402, int(uid), model, id)
    game.server.send(7404, int(uid), model, id, deckIndex)
  }
}
