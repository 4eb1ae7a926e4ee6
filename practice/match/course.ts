import LZString from 'lz-string'
import { type FightRecord, lastFrame } from '../../src/fight/record'
import type { Host } from '../host'
import type { Replies } from '../messages'
import { lessonPlan, prepareLesson } from './lesson'
import { lineupOf, type Match, opponentOf, Phase, type Side, Status, sidesOf, standing, viewsOf } from './Match'
import { endMatch, isUnhurried } from './result'
import { fightRound } from './rules/battle'
import { blessRoundEnd, dropBlessings } from './rules/blessings'
import { useCard } from './rules/cards'
import { lineUp, nextUse, shop } from './rules/opponent'
import { deal, dealHand, leaveHand } from './rules/piles'
import { endPlay, startRound } from './rules/rounds'
import { pilesOf, tellAll, tellCards, tellRound, tellSupplies, towersOf } from './tell'
import { after, goOn } from './timers'

/** Milliseconds around a replay: for the opening view, the shot of the winner's tower, and phones that lag behind. */
const AROUND_REPLAY = 1000 + 2000 + 2000
const FRAMES = 60

/** Whether the server plays the other side. */
const playsOther = ({ matches }: Host, { other }: Match) => matches.plan.opponent === 'plays' && !other.client

const clientOf = (host: Host, match: Match, side: Side) => (side === match.own ? host : side.client)

/** Begins the first round, when both clients are in the fight scene. */
export function begin(host: Host, match: Match) {
  match.status = Status.fighting
  nextRound(host, match)
}

function nextRound(host: Host, match: Match) {
  goOn(match)
  match.phase = Phase.start
  match.replay = undefined
  startRound(match)
  if (match.guided) prepareLesson(match)
  for (const side of sidesOf(match)) dealHand(side)
  tellRound(host, match)
  if (match.round === 1 && !match.guided) startChoice(host, match)
  else startPlay(host, match)
}

/**
 * Gives both players a time limit. The server has to watch it, since clients send nothing when their time is over.
 * Beginners in ranked matches have all the time they want, and see no clock.
 */
function limit(host: Host, match: Match, ms: number, timeIsOver: (side: Side) => void) {
  const { graceMs } = host.matches.plan
  match.deadline = host.now() + ms
  for (const side of sidesOf(match)) {
    if (side === match.other || !isUnhurried(match)) after(host, match, ms + graceMs, () => timeIsOver(side))
  }
}

// The opening hand

function startChoice(host: Host, match: Match) {
  const { chooseMs, thinkMs } = host.matches.plan
  match.phase = Phase.choice
  tellAll(host, match, 4024, { mode: match.mode, operationMs: chooseMs, chooseCards: 1 })
  tellCards(host, match, match.own)
  limit(host, match, chooseMs, side => {
    if (side.chosen) return
    const hand = exchange(match, side, [])
    clientOf(host, match, side)?.push(4025, hand)
    hasChosen(host, match, side)
  })
  if (!playsOther(host, match)) return
  after(host, match, 2 * thinkMs, () => {
    exchange(match, match.other, [])
    hasChosen(host, match, match.other)
  })
}

/** Exchanges cards of the opening hand; gives the answer. */
export function exchange(match: Match, side: Side, cards: readonly number[]): Replies[4025] {
  const { mode, phase } = match
  const { record } = side
  const hand = () => record.handCardArray.map(({ cardID }) => cardID)
  if (phase !== Phase.choice) return { mode, code: -3 }
  if (side.chosen) return { mode, code: -4 }
  if (cards.length > hand().length) return { mode, code: -1 }
  if (cards.some(card => !hand().includes(card))) return { mode, code: -2 }
  const changed = cards.filter(card => leaveHand(side, card))
  deal(side, changed.length)
  side.drawPile.unshift(...changed)
  side.news.dealt = []
  side.chosen = true
  return { mode, code: 1, cards: hand() }
}

/** Tells that a player has chosen his opening hand. Play begins when both have. */
export function hasChosen(host: Host, match: Match, side: Side) {
  tellAll(host, match, 4023, { uid: side.uid })
  tellCards(host, match, side)
  if (sidesOf(match).every(({ chosen }) => chosen)) startPlay(host, match)
}

// Playing cards

function startPlay(host: Host, match: Match) {
  const { turnMs, thinkMs } = host.matches.plan
  goOn(match)
  match.phase = Phase.play
  tellAll(host, match, 4024, { mode: match.mode, operationMs: match.guided ? 0 : turnMs, chooseCards: 0 })
  tellCards(host, match, match.own)
  tellSupplies(host, match)
  limit(host, match, turnMs, side => finish(host, match, side))
  if (!playsOther(host, match)) return
  after(host, match, thinkMs, () => {
    const { mode, other } = match
    const { uid } = other
    if (lineUp(other)) {
      const heroes = lineupOf(other).map(({ heroID, position }) => ({ heroId: heroID, position }))
      host.push(4019, { mode, code: 1, uid, heroes })
    }
    shop(match, other)
    host.push(4329, { mode })
    tellCards(host, match, other)
    playOn(host, match)
  })
}

/** The opponent plays card after card; when the player is waiting already, it hurries. */
function playOn(host: Host, match: Match) {
  const { other, own, mode } = match
  const { thinkMs } = host.matches.plan
  after(host, match, own.finished ? thinkMs / 5 : thinkMs, () => {
    const use = nextUse(match, other)
    if (!use) return finish(host, match, other)
    const code = useCard(match, other, use.type, use.cardId)
    if (code !== 1) throw new Error(`the opponent may not use card ${use.cardId}: ${code}`)
    host.push(4003, { mode, code, ...use, uid: other.uid })
    tellCards(host, match, other)
    playOn(host, match)
  })
}

/** Ends a player's turn; the fight begins when both have ended theirs. */
export function finish(host: Host, match: Match, side: Side) {
  if (side.finished) return
  endPlay(side)
  clientOf(host, match, side)?.push(4114, { mode: match.mode, ...pilesOf(side) })
  tellAll(host, match, 4021, { mode: match.mode, uid: side.uid })
  if (opponentOf(match, side).finished) startFight(host, match)
}

// The fight

function startFight(host: Host, match: Match) {
  goOn(match)
  const plan = match.guided ? lessonPlan(host.matches.plan) : host.matches.plan
  const towers = new Map(sidesOf(match).map(side => [side, standing(side)]))
  blessRoundEnd(match)
  const record = fightRound(match, plan)
  dropBlessings(match, towers)
  match.phase = Phase.replay
  match.replay = { record, since: host.now() }
  for (const [{ push }, view] of viewsOf(host, match))
    push(4013, { mode: match.mode, fightRecord: packed(record), ...towersOf(view) })
  after(host, match, plan.replayMs ?? lengthOf(record), () => {
    const loser = sidesOf(match).find(side => !standing(side))
    if (loser) endMatch(host, match, opponentOf(match, loser))
    else nextRound(host, match)
  })
}

export const packed = (record: FightRecord) => LZString.compressToEncodedURIComponent(JSON.stringify(record))

const lengthOf = (record: FightRecord) => (lastFrame(record) / FRAMES) * 1000 + AROUND_REPLAY
