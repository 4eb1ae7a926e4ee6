/*
 * Describes a match or its room in the messages that clients get; nothing here assigns to the
 * match. For a client that has to catch up, resync chooses by status: from connecting on it sends
 * the whole fight, before that the waiting room, with the state of the pick added while heroes are
 * being picked. The fight and the pick are told from the view of `own`, and yes-or-no values go
 * out as 1 or 0.
 */
import type { Replies } from '../messages'
import { lineupOf, type Match, Phase, type Side, Status, sidesOf } from './Match'
import { nextTurn } from './rules/pick'
import { redrawCost } from './rules/piles'
import { lastBonds, recordOf, roomRecord, towersOf } from './tell'

/**
 * Shared by roomCheck and roomUpdate. waitingRoom writes the same values under other names, such
 * as `headIndex` for the frame, so a change here doesn't reach it.
 */
const person = ({ uid, nickName, head, stars, frame, tower }: Side) => ({
  uid,
  nickName,
  headUrl: head,
  stars,
  headFrame: frame,
  towerSkin: tower,
})

/** The heroes of a side with their places and skins. */
const lineup = (side: Side) => ({
  heroes: lineupOf(side).map(({ heroID, position }) => ({ heroId: heroID, position })),
  skins: lineupOf(side).map(({ heroID }) => ({ heroId: heroID, skin: side.skins.get(heroID) ?? '0' })),
})

/**
 * The players come as a separate list, so these messages can also be made for a room with fewer
 * than two sides.
 */
type Room = Pick<Match, 'id' | 'mode' | 'status' | 'guided'>

/** The answer to the question whether a room is running. */
export const roomCheck = ({ mode }: Room, sides: readonly Side[]): Replies[2400] => ({
  state: 1,
  mode,
  players: sides.map(side => ({ ...person(side), ...lineup(side) })),
})

/** The room with its players and their lineups. */
export const roomUpdate = ({ id, mode, status, guided }: Room, sides: readonly Side[]): Replies[3200] => ({
  roomId: id,
  mode,
  status,
  guide: Number(guided),
  players: sides.map(side => ({
    ...person(side),
    ready: Number(side.ready),
    progress: side.loaded,
    ...lineup(side),
  })),
})

/** Everything that a client needs to go on where the match stands. */
export const resync = (match: Match, now: number): Replies[4050] =>
  match.status >= Status.connecting
    ? fightState(match, now)
    : { ...waitingRoom(match, sidesOf(match)), ...(match.status === Status.picking && pickState(match)) }

/** A room whose match has not begun. */
export const waitingRoom = ({ id, mode, status, guided }: Room, sides: readonly Side[]): Replies[4050] => ({
  mode,
  state: 2,
  roomId: id,
  status,
  tutorial: Number(guided),
  players: sides.map(side => ({
    uid: side.uid,
    nickname: side.nickName,
    headUrl: side.head,
    stars: side.stars,
    headIndex: side.frame,
    towerIndex: side.tower,
    ready: Number(side.ready),
    loadProgress: side.loaded,
  })),
})

/**
 * Player A is `own`, whoever picks first; `turnUid` tells whose turn it is, or 0 once no turns are
 * left. The lineups hold confirmed picks only, and they are the live arrays to which confirm
 * appends, not copies.
 */
function pickState({ pick, own, other }: Match): Partial<Replies[4050]> {
  if (!pick) return {}
  const { uid, count } = nextTurn(pick)
  return {
    playerA: own.uid,
    heroesA: pick.lineups.get(own.uid),
    playerB: other.uid,
    heroesB: pick.lineups.get(other.uid),
    turnUid: uid,
    heroesToPick: count,
    turnStartMs: pick.since,
  }
}

function fightState(match: Match, now: number): Replies[4050] {
  const { mode, phase, round, own, other, deadline, used, replay } = match
  // Both players share one deadline, so both get the same time. With a deadline of 50000, a `now`
  // of 47000 leaves 3000, and 52000 leaves 0 rather than -2000. During a replay it is 0, and
  // `playedMs` tells how far the replay has run.
  const left = phase === Phase.replay ? 0 : Math.max(0, deadline - now)
  return {
    mode,
    state: 1,
    phase,
    round,
    opponentUid: other.uid,
    ownTimeMs: left,
    enemyTimeMs: left,
    supplies: own.offers.map(({ id, type, price, bought }) => ({
      supplyId: id,
      supplyType: type,
      price,
      bought: Number(bought),
    })),
    supplyMoney: own.silver,
    ownTowerAttack: 0,
    enemyTowerAttack: 0,
    ...towersOf(match),
    used: used.map(({ cardId, uid, type, round }) => ({
      usedCardId: cardId,
      usedByUid: uid,
      usedType: type,
      usedRound: round,
    })),
    own: recordOf(own),
    opponent: recordOf(other),
    room: roomRecord(match),
    hand: own.record.handCardArray.map(({ cardID }) => cardID),
    enemyHandCount: other.record.handCardArray.length,
    drawHeap: own.drawPile,
    discardHeap: own.discardPile,
    removedHeap: own.removed,
    ownFinished: Number(own.finished),
    enemyFinished: Number(other.finished),
    ownChoiceDone: Number(own.chosen),
    enemyChoiceDone: Number(other.chosen),
    choiceOpen: Number(phase === Phase.choice),
    ...lastBonds(match),
    ...(phase === Phase.replay && replay && { fightRecord: replay.record, playedMs: now - replay.since }),
    refreshCost: redrawCost(own),
    refreshesLeft: own.redraws,
    supplyRefreshesLeft: own.refreshes,
    chapterIndex: 0,
    isGuide: Number(match.guided),
  }
}
