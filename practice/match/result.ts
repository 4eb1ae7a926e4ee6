import type { Account, WinBoxType } from '../account/account'
import { countBounty } from '../account/bounty'
import { gain } from '../account/holdings'
import { addWinBox } from '../account/winBoxes'
import { settleFight } from '../adventure/rewards'
import { Currency } from '../amounts'
import { taskList } from '../fields/tasks'
import type { Host } from '../host'
import { between } from '../random'
import { constants } from '../world'
import { lineupOf, type Match, Mode, Phase, type Side, standing, viewsOf } from './Match'
import { leaveMatch } from './Matches'
import { heroAtLevel } from './rules/bonuses'
import { countTasks } from './tasks'
import { goOn } from './timers'

/** Number of stars below which players have no clock and lose no stars. */
const BEGINNER = 50

const STARS = { won: 10, lost: 5 }
const CUPS = 30
const GOLD = [60, 120] as const
/** The fourth kind of bought help adds cups to a victory. */
const CUP_PROP = { id: 4, cups: 10 }

const BOX = { victory: 1, consolation: 2, crazy: 4 } as const

export const isRanked = (mode: number) => [Mode.pick, Mode.crazy, Mode.legend].some(it => it === mode)

/** Whether there is no clock: in the first match, for beginners in ranked ones, and for card play in the adventure. */
export const isUnhurried = ({ guided, mode, own, phase }: Match) =>
  guided ||
  (mode === Mode.adventure ? phase === Phase.play : (mode === Mode.pick || mode === Mode.crazy) && own.stars < BEGINNER)

/** Ends a match: the accounts get what it has brought, and the room is closed. */
export function endMatch(host: Host, match: Match, winner: Side) {
  goOn(match)
  for (const [player, view] of viewsOf(host, match)) endFor(player, view, winner)
}

function endFor(host: Host, match: Match, winner: Side) {
  const { account, matches, push } = host
  const { mode, own } = match
  leaveMatch(matches, match)
  matches.prize = 0
  const won = winner === own
  if (mode === Mode.pick) account.fights++
  if (mode === Mode.bounty) countBounty(account, won)
  const reward = isRanked(mode)
    ? settle(host, match, won)
    : mode === Mode.adventure
      ? settleFight(host, match, won)
      : {}
  if (raiseHeroes(account, own)) {
    push(2062, { heroes: [...account.heroes].map(([heroId, maxLevel]) => ({ heroId, maxLevel })) })
  }
  if (countTasks(account, match, won)) push(2500, taskList(account))
  push(4010, { mode, winnerUid: winner.uid, ...reward, mvp: bestOf(match, winner) })
}

function settle({ account, matches, now, random }: Host, { mode, own }: Match, won: boolean) {
  const scoring = mode === Mode.crazy ? 'crazy' : mode === Mode.pick ? 'ranked' : undefined
  const isProtected = !won && !!scoring && own.stars < BEGINNER
  const starsWon = won && scoring ? STARS.won : 0
  const starsLost = won || isProtected || !scoring ? 0 : Math.min(STARS.lost, account.scores[scoring])
  const gold = won ? between(...GOLD, random) : 0
  const cups = won ? CUPS + (own.props.has(CUP_PROP.id) ? CUP_PROP.cups : 0) : 0
  const victory = mode === Mode.crazy ? BOX.crazy : BOX.victory
  const box: WinBoxType = won ? victory : BOX.consolation
  // a player who gives up gets no consolation box
  const hasBox = Number((won || !standing(own)) && addWinBox(account, box, now()))

  if (scoring) account.scores[scoring] += starsWon - starsLost
  account.winStreak = won ? account.winStreak + 1 : 0
  if (won) account.scores.wins++
  if (won && mode === Mode.pick) account.pickWins++
  gain(account, { id: Currency.gold, count: gold })
  account.cups += cups
  matches.prize = cups
  return {
    starsWon,
    starsLost,
    gold,
    cups,
    videoStarBonus: 0,
    videoStarCount: account.today.doublings,
    crit: 1,
    winStreak: account.winStreak,
    winBox: won ? hasBox : 0,
    loseBox: won ? 0 : hasBox,
    protection: Number(isProtected),
  }
}

/** Notes the highest level that each hero has reached, but not for those lent to a bounty; true when one has risen. */
function raiseHeroes({ heroes }: Account, side: Side) {
  const risen = lineupOf(side).filter(({ heroID }) => heroAtLevel(side, heroID) % 10 > (heroes.get(heroID) ?? Infinity))
  for (const { heroID } of risen) heroes.set(heroID, heroAtLevel(side, heroID) % 10)
  return risen.length > 0
}

/** The winner's hero who dealt the most damage in the last fight; none after a surrender before it. */
function bestOf(match: Match, winner: Side) {
  const heroes = match.lastFight?.[`p${winner.uid}`] ?? {}
  const [best] = Object.entries(heroes).sort(([, one], [, two]) => two.hurt - one.hurt)
  return best ? Number(best[0].slice(1)) : 0
}

/** Gives the cups of the last victory once more, for a rewarded video; nothing when that is not possible. */
export function doublePrize({ account, matches }: Host): number | undefined {
  const { prize } = matches
  if (!prize || !account.today.doublings || account.winStreak < constants.fight_alwaysWinHowCountHaveSign) return
  account.today.doublings--
  account.cups += prize
  matches.prize = 0
  return prize
}
