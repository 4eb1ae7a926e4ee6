import type { Account } from '../account/account'
import { judgeRun } from '../account/bounty'
import { cardSlots, carriedRunes, deckAt, judgeLineup } from '../account/decks'
import type { Host } from '../host'
import type { Replies } from '../messages'
import type { OtherPlayer } from '../others'
import { between, draw } from '../random'
import { constants } from '../world'
import { begin } from './course'
import { lessonSides } from './lesson'
import { type Match, Mode, opponentOf, Phase, type Side, Status, sideOf, sidesOf, viewsOf } from './Match'
import { leaveMatch } from './Matches'
import { isRanked, isUnhurried } from './result'
import { computerChoice, confirm, fieldPicks, fillChoice, newPick, nextTurn } from './rules/pick'
import { redrawCost } from './rules/piles'
import { opponentSide, playerSide } from './rules/sides'
import { roomUpdate } from './snapshots'
import { tellAll } from './tell'
import { after, goOn } from './timers'

const TIMED_OUT = -1
/** Number of players from whom the next opponent is drawn. */
const OPPONENTS = 5
const QUEUED: number[] = [Mode.crazy, Mode.free, Mode.legend, Mode.pick, Mode.bounty]

const NEAR_STARS = 20

/** Looks for an opponent; gives the code of a refusal. */
export function enterQueue(host: Host, mode: number, guided: boolean): number | undefined {
  const { matches } = host
  if (matches.running || matches.friendRoom) return -4
  if (matches.leaveQueue) return -5
  if (!QUEUED.includes(mode)) return -6
  const judge = mode === Mode.bounty ? () => judgeRun(host.account) : () => judgeDeck(host)
  const refusal = mode === Mode.pick || guided ? undefined : judge()
  if (refusal) return refusal
  host.push(3003, {})
  const leave = host.later(matches.plan.queueMs, () => {
    matches.leaveQueue = undefined
    if (guided) {
      startLoading(host, seat(host, mode, ...lessonSides(host), true))
      return
    }
    const [opponent] = draw(nearest(host), 1, host.random)
    const match = openRoom(host, mode, opponent)
    // the queue only brings players of about the same rank together
    match.other.stars = match.own.stars + (match.other.stars % NEAR_STARS)
    if (mode === Mode.pick) startPick(host, match)
    else startLoading(host, match)
  })
  matches.leaveQueue = () => {
    leave()
    matches.leaveQueue = undefined
  }
}

/** Some players whose stars are nearest to those of the player. */
function nearest({ account, others }: Host) {
  const distance = ({ scores }: OtherPlayer) => Math.abs(scores.ranked - account.scores.ranked)
  return others.toSorted((one, two) => distance(one) - distance(two)).slice(0, OPPONENTS)
}

/** The code of a refusal, if the active deck isn't ready for a fight. */
export function judgeDeck({ account }: Pick<Host, 'account'>): number | undefined {
  const deck = deckAt(account, 0)
  const lineup = deck?.heroes ?? []
  if (lineup.length < 5) return -3
  if (judgeLineup(account, lineup) !== 1) return -18
  const cards = lineup.flatMap(({ heroId }) => cardSlots(deck, heroId, account.cards))
  const runes = lineup.flatMap(({ heroId }) => carriedRunes(deck, heroId))
  if (cards.includes(0)) return -12
  // nobody owns a card twice
  if (new Set(cards).size < cards.length || cards.some(card => !account.cards.has(card))) return -13
  if (runes.some(rune => !account.runes.has(rune))) return -17
}

export function openRoom(host: Host, mode: number, opponent: OtherPlayer): Match {
  const { account, random } = host
  return seat(host, mode, playerSide(account, mode, random), opponentSide(opponent, mode, random))
}

/** Opens a match between two sides. */
export function seat({ random, matches }: Host, mode: number, own: Side, other: Side, guided = false): Match {
  const match: Match = {
    id: between(100_000, 999_999, random),
    mode,
    guided,
    status: Status.created,
    own,
    other,
    up: random() < 0.5 ? own : other,
    phase: Phase.start,
    round: 0,
    deadline: 0,
    used: [],
    lastFight: null,
    seed: between(0, 2 ** 30, random),
    timers: new Set(),
  }
  matches.running = match
  return match
}

/** Uses up the help bought for a ranked match, including what was bought during the hero pick. */
function useProps({ deckProps, deckPropUses }: Account, { mode, own }: Match) {
  if (!isRanked(mode)) return
  own.props = new Set(deckProps)
  for (const prop of deckProps) deckPropUses[prop - 1]++
  deckProps.clear()
}

// The hero pick

function startPick(host: Host, match: Match) {
  const [first, second] = host.random() < 0.5 ? [match.own, match.other] : [match.other, match.own]
  match.status = Status.picking
  match.pick = newPick(first, second, host.now())
  host.push(3200, roomUpdate(match, sidesOf(match)))
  host.push(3170, nextTurn(match.pick))
  awaitPick(host, match)
}

/** Waits for the player whose turn it is to pick; when his time is over, he gets heroes that fit. */
function awaitPick(host: Host, match: Match) {
  const { plan } = host.matches
  const { pick } = match
  if (!pick) return
  const side = sideOf(match, nextTurn(pick).uid)
  goOn(match)
  if (!side) {
    match.status = Status.picked
    after(host, match, plan.pickedMs, () => {
      fieldPicks(match)
      startLoading(host, match)
    })
    return
  }
  const takeAny = () => host.push(3171, confirmPick(host, match, side, fillChoice(match, side)))
  if (side === match.other || !isUnhurried(match)) after(host, match, plan.pickMs, takeAny)
  if (side === match.own || plan.opponent !== 'plays') return
  after(host, match, plan.thinkMs, () => {
    host.push(3172, considerPick(match, side, computerChoice(match, side)))
    after(host, match, plan.thinkMs, takeAny)
  })
}

/** Notes the heroes that a player is thinking of picking; the answer shows them. */
export function considerPick({ pick }: Match, { uid }: Side, heroes: readonly number[]): Replies[3172] {
  if (pick) pick.choice = heroes
  return { code: 1, uid, heroes }
}

export function confirmPick(host: Host, match: Match, { uid }: Side, heroes: readonly number[]): Replies[3171] {
  if (!match.pick) return { code: -7 }
  confirm(match.pick, heroes, host.now())
  awaitPick(host, match)
  const next = nextTurn(match.pick)
  return { code: 1, uid, heroes, nextUid: next.uid, nextCount: next.count }
}

/** Makes all picks that are still to come. */
export function finishPick(host: Host, match: Match) {
  for (const { uid } of [...(match.pick?.turns ?? [])]) {
    const side = sideOf(match, uid)
    if (side) host.push(3171, confirmPick(host, match, side, fillChoice(match, side)))
  }
}

// The loading

export function startLoading(host: Host, match: Match) {
  const { plan } = host.matches
  goOn(match)
  match.status = Status.loading
  tellAll(host, match, 3200, roomUpdate(match, sidesOf(match)))
  tellAll(host, match, 3130, { code: 1 })
  after(host, match, plan.loadMs, () => {
    for (const [{ matches }] of viewsOf(host, match)) leaveMatch(matches, match)
    goOn(match)
    tellAll(host, match, 3001, { opponent: TIMED_OUT })
  })
  if (plan.opponent !== 'absent' && !match.other.client)
    after(host, match, 2 * plan.thinkMs, () => hasLoaded(host, match, match.other))
}

/** When both clients are ready, each learns who the opponent is and opens the fight. */
export function hasLoaded(host: Host, match: Match, side: Side) {
  side.loaded = 100
  if (match.status !== Status.loading || opponentOf(match, side).loaded < 100) return
  goOn(match)
  useProps(host.account, match)
  match.status = Status.connecting
  for (const [{ push }, { other, own }] of viewsOf(host, match)) {
    // clients take the price of another opening hand from the constants
    push(1050, { constants: { ...constants, universalCoupon_refreshSelectCard_cost: redrawCost(own) } })
    push(3001, { opponent: other.uid, nickName: other.nickName, headUrl: other.head })
  }
  // a player who has lost the line, or put his phone away, finds the match under way
  after(host, match, host.matches.plan.enterMs, () => begin(host, match))
}

/** Called when a client asks for its equipment, which it does as soon as its fight scene is open. */
export function hasEntered(host: Host, match: Match) {
  const { other, own, status } = match
  own.entered = true
  if (status !== Status.connecting || (other.client && !other.entered)) return
  goOn(match)
  match.status = Status.fighting
  after(host, match, host.matches.plan.entryMs, () => begin(host, match))
}
