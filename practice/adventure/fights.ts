import { newDeck } from '../account/decks'
import { say } from '../account/say'
import { listOf } from '../amounts'
import type { Host } from '../host'
import { seat, startLoading } from '../match/entry'
import { type Gain, Mode } from '../match/Match'
import { applyBlessings } from '../match/rules/blessings'
import { EVERYBODY, gainsOf } from '../match/rules/bonuses'
import { field, identityOf, newSide, opponentSide } from '../match/rules/sides'
import { constants } from '../world'
import { HARD, type Run, type RunEvent } from './state'
import { opponents, ownerOf, tierOf, trainings } from './tables'

/**
 * Shares by which the health, attack and spell power of opponents change. They are weak in the first chapter and grow
 * with each chapter, with the rank of the run (the more, the later the chapter), and on the hard map.
 */
const HANDICAP = { first: -0.25, chapter: 0.238, rank: 0.0086, hard: 0.05 }
const STRONG = [1, 2, 3]

/** What the trainings of the run and the unlocked temples add to the heroes. */
function gainsOfRun(run: Run, temples: number): Gain[] {
  const blessings = Object.entries(constants.adv_temple_buffAttriAdd)
  return [
    ...run.trainings.flatMap(id => {
      const row = trainings.get(id)
      return gainsOf(row?.trainBelong ?? 0, row?.attribute)
    }),
    ...Array.from({ length: temples }, (_, temple) => {
      const [name, amount] = blessings[temple % blessings.length]
      return { target: EVERYBODY, text: `${name.slice(1)}|1|${amount}` }
    }),
  ]
}

function runSide({ account, random }: Host, run: Run) {
  const cardsOf = (hero: number) => run.cards.filter(card => ownerOf(card) === hero)
  const side = newSide({ ...identityOf(account), cardsOf, props: new Set() }, random)
  const { gear, runes, energy, refills } = run
  // the fight uses the run's own equipment and runes, so that whatever changes there stays
  Object.assign(side, { gear, runes, perRound: { energy, refills }, gains: gainsOfRun(run, account.templeLevels) })
  field(
    side,
    run.lineup.map((heroId, index) => ({ heroId, position: index + 1 })),
  )
  return side
}

function computerSide({ account, random }: Host, run: Run, enemyId: number) {
  const row = opponents.get(enemyId)
  const scores = { ranked: 0, crazy: 0, adventure: 0, wins: 0 }
  const heroes = listOf(row?.heroTeam).map(Number)
  const person = {
    uid: enemyId,
    nickName: say(account, row?.bossName_cn ?? ''),
    head: row?.bossIcon ?? '',
    sex: 0,
    scores,
    popularity: 0,
    heroes,
  }
  const side = opponentSide({ ...person, deck: newDeck(heroes) }, Mode.adventure, random)
  const { first, chapter, rank, hard } = HANDICAP
  const ranks = tierOf(run.levelId) - 1
  const share = first + chapter * (run.chapter - 1) + rank * ranks * run.chapter + (run.difficulty === HARD ? hard : 0)
  side.gains = STRONG.map(attribute => ({ target: EVERYBODY, text: `${attribute}|2|${share}` }))
  side.record.isAI = 1
  return side
}

/** Opens the room for the fight of an event. */
export function openFight(host: Host, run: Run, event: RunEvent) {
  const match = seat(host, Mode.adventure, runSide(host, run), computerSide(host, run, event.info.enemyID ?? 0))
  applyBlessings(match, match.own, [...run.blessings, ...run.pacts])
  run.fighting = event.id
  startLoading(host, match)
}
