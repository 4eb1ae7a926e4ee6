import { config } from '../../framework/config'
import { Data } from '../Data'
import type { Id } from '../ids'
import type { FieldedHero } from '../player'
import { ADVENTURE_MODEL } from '../roomModes'
import { currentDeck, isEnemy, isHero, isPlayer } from './decks'

const BAG_CELLS = 30
const SLOTS = 3

/** The equipment in the bag by position, 0 for an empty cell. */
export function bagList(model?: number): Id[] {
  const inAdventure = (model || Data.room.model) === ADVENTURE_MODEL
  const { equipArr } = inAdventure ? Data.adventureUtils : Data.room
  return Array.from({ length: BAG_CELLS }, (_, position) => equipArr[position] ?? 0)
}

/** The player's lineup, whose heroes wear the equipment. */
export const lineupEquipList = (model?: number): FieldedHero[] =>
  (model || Data.room.model) === ADVENTURE_MODEL ? Data.adventureUtils.adventureFightHero : currentDeck()

/** The equipment that a hero of either player wears. */
export function equipmentList(heroId: Id, uid: Id): Id[] {
  const { temporary, fightEnemyHero } = Data
  if (config.fightDebugger) return isPlayer(uid) ? temporary.fightTestSelfEquip : temporary.fightTestEnemyEquip
  // The opponent comes first: before a match neither of the two may have an id.
  const lineup = isEnemy(uid) ? fightEnemyHero : isPlayer(uid) ? lineupEquipList() : []
  return lineup.find(isHero(heroId))?.equipArr ?? []
}

/** The equipment in a hero's three slots, 0 for an empty one. */
export const equipmentSlots = (list?: readonly Id[]): Id[] =>
  Array.from({ length: SLOTS }, (_, place) => list?.[place] || 0)
