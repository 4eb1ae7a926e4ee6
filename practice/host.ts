import type { Account } from './account/account'
import type { Matches } from './match/Matches'
import type { Replies, Requests } from './messages'
import type { OtherPlayer } from './others'
import type { Random } from './random'
import type { ReplyId, RequestId } from './wire/catalogue'

/** The player's account, the match and the tools with which a reply function answers a request. */
export interface Host {
  readonly account: Account
  readonly others: readonly OtherPlayer[]
  /** Another player who is signed in at this server. */
  friend(uid: number): Host | undefined
  readonly matches: Matches
  /** Sends a message that is not the answer to a request; from within a reply function it follows the answer. */
  push<Id extends ReplyId>(id: Id, fields: Replies[Id]): void
  /** Runs an action after a delay in milliseconds, unless the server stops before. The returned function cancels it. */
  later(delay: number, action: () => void): () => void
  /** Milliseconds since 1970. */
  now(): number
  /** Gives the next random number from 0 to 1; the same seed gives the same sequence. */
  readonly random: Random
}

/** Answers the requests of one field of the game. What a function returns is sent under the id of its request. */
export type Field = {
  readonly [Id in RequestId]?: (ask: Requests[Id], host: Host) => (Id extends ReplyId ? Replies[Id] : never) | undefined
}

/** For requests that want no answer and change nothing. */
export const unanswered = () => undefined
