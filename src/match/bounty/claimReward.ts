import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { askUntilAnswered, isUnanswered } from '../../net'

const [GIVE_UP, CLAIM] = [3550, 3570] as const

/** Tells the run from others, and from itself after another match. The heroes may have changed places. */
function progress() {
  const { bountyHero, loseNumber, winNumber } = Data.bountyRoom
  const ids = bountyHero.map(({ id }) => Number(id))
  return [...ids.sort((one, other) => one - other), winNumber, loseNumber].join()
}

/** Whether the player has ended the run and has yet to see what it has brought. */
export const isClaiming = () => isUnanswered(CLAIM)

/** Whether the reward is on its way on this line. */
export const isRewardComing = () => game.server.awaited.some(({ id }) => id === CLAIM)

/**
 * Ends the run; one that isn't over is given up. Several events may end it at the same moment. If the line is lost, the
 * end is repeated when the server tells of the run again. One that has gone on at another device, or was begun there,
 * stays.
 */
export function claimReward() {
  if (isClaiming()) return
  const ended = progress()
  /** Only a run that is over has a reward, so this comes first each time. */
  const giveUp = () => Data.bountyRoom.isOver || game.server.send(GIVE_UP)
  const isOwed = () => {
    const isSame = progress() === ended
    if (isSame) giveUp()
    return isSame
  }
  giveUp()
  askUntilAnswered([CLAIM], { isOwed, after: EventName.UPDATE_BOUNTY_LOSE })
}

/** The server has no run any more, or the run goes on at another device: its end isn't asked for again. */
export const forgetClaim = () => delete Data.unanswered[CLAIM]
