/*
 * Turns the two lineups of a match into armies, simulates the fight of a round and writes its
 * outcome back into the match: the memory of the last fight, the damage tallies and the loser's
 * towers. When the plan names a winner, the fight is repeated with ever stronger heroes for that
 * side until it wins or the help reaches its limit. The record of the final attempt is what the
 * caller gets.
 */
import type { FightRecord } from '../../../src/fight/record'
import type { FightEntry, LastFightRecord } from '../../../src/rules/cards'
import { ATTRIBUTE } from '../../battle/attributes'
import type { Fighter } from '../../battle/Fighter'
import { type Battle, simulate } from '../../battle/simulate'
import { randomFrom } from '../../random'
import { constants } from '../../world'
import { lineupOf, type Match, opponentOf, type Side, sideOf } from '../Match'
import type { MatchPlan } from '../plan'
import { bonusesOf, heroAtLevel } from './bonuses'
import { effectsOf } from './effects'

const LAST_ROUND = 5

/** Share by which the side that the plan lets win grows with each attempt, until it wins. */
const HELP = 0.5
/**
 * Bounds the recursion: in steps of 0.5 from 0, the 101st fight counts whoever wins it.
 */
const MOST_HELP = 50

const places = constants.fight_position_xy

function army(match: Match, side: Side, help: number) {
  const cells = side === match.up ? places.up : places.down
  // Still speaks of the previous round, because the new result is stored only after the last
  // attempt.
  const hasWon = match.lastFight?.wid === side.uid
  const heroes = lineupOf(side).map(({ heroID, position }) => {
    const { bonus, shares } = bonusesOf(side, heroID)
    const { health, attack, spellPower } = ATTRIBUTE
    for (const id of help ? [health, attack, spellPower] : []) shares[id] = (shares[id] ?? 0) + help
    const cell = cells[String(position) as '1']
    return { heroId: heroAtLevel(side, heroID), cell, bonus, shares, effects: effectsOf(side, heroID), hasWon }
  })
  return { uid: side.uid, heroes }
}

/** Works out the fight of a round, and damages the loser's towers. */
export function fightRound(match: Match, plan: MatchPlan): FightRecord {
  const { up, own, other, round } = match
  const down = opponentOf(match, up)
  const favourite = plan.outcome && (plan.outcome === 'win' ? own : other)
  const battle = (help: number): Battle => {
    const [first, second] = [up, down].map(side => army(match, side, side === favourite ? help : 0))
    // Every attempt starts from the same seed, so only the help differs between them, and a round
    // can be repeated exactly.
    const result = simulate(first, second, round, randomFrom(match.seed + round))
    const isRight = !favourite || result.winner === favourite.uid || help >= MOST_HELP
    return isRight ? result : battle(help + HELP)
  }
  const { record, winner, fighters } = battle(0)

  match.lastFight = memoryOf(winner, fighters)
  for (const { uid, hurt } of fighters) {
    const side = sideOf(match, uid)
    if (side) side.tally.damage += hurt
  }
  const survivors = fighters.filter(({ uid, alive }) => alive && uid === winner).length
  const loser = winner === own.uid ? other : own
  loser.towers = damaged(loser.towers, damage(loser.towers, survivors, round, plan))
  return record
}

function damage(towers: number[], survivors: number, round: number, { rounds }: MatchPlan) {
  const left = towers.reduce((sum, hp) => sum + hp, 0)
  // Spreads what is left over the remaining rounds: of 70 points in three rounds, a side that
  // loses them all drops 24, 23 and 23. Otherwise, three survivors in round 2 deal 7 + 6 + 4 = 17.
  if (rounds) return Math.ceil(left / Math.max(1, rounds - round + 1))
  return round >= LAST_ROUND ? left : 7 + 2 * survivors + 2 * round
}

/** The small towers fall first. */
function damaged(towers: number[], amount: number) {
  // What one tower can't absorb passes to the next: 17 on [10, 10, 30] leaves [0, 3, 30].
  let rest = amount
  return towers.map(hp => {
    const left = Math.max(0, hp - rest)
    rest -= hp - left
    return left
  })
}

/** Health left and damage dealt, for cards that ask about the last fight; heroes go by their ids at level 1. */
function memoryOf(winner: number, fighters: readonly Fighter[]): LastFightRecord {
  const memory: Record<string, Record<string, FightEntry>> = {}
  for (const { uid, entrant, hp, hurt } of fighters) {
    // The last digit is the level, so 110203 is filed under 110201.
    const line = Math.floor(entrant.heroId / 10) * 10 + 1
    memory[`p${uid}`] = { ...memory[`p${uid}`], [`h${line}`]: { surplusHp: hp, hurt } }
  }
  return Object.assign(memory, { wid: winner }) as unknown as LastFightRecord
}
