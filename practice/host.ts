import type { Account } from './account/account'
import type { Matches } from './match/Matches'
import type { Replies, Requests } from './messages'
import type { OtherPlayer } from './others'
import type { Random } from './random'
import type { ReplyId, RequestId } from './wire/catalogue'

/** What a reply function works with. */
export interface Host {
  readonly account: Account
  readonly others: readonly OtherPlayer[]
  /** Another player who is signed in at this server. */
  friend(uid: number): Host | undefined
  readonly matches: Matches
  /** Sends a message of its own accord; from within a reply function it follows the answer. */
  push<Id extends ReplyId>(id: Id, fields: Replies[Id]): void
  /** Runs an action after so many milliseconds, unless the server stops or the returned function is called before. */
  later(delay: number, action: () => void): () => void
  /** Milliseconds since 1970. */
  now(): number
  /** The next random number from 0 to 1; the same row for the same seed. */
  readonly random: Random
}

/** Answers the requests of one field of the game. What a function returns is sent under the id of its request. */
export type Field = {
  readonly [Id in RequestId]?: (ask: Requests[Id], host: Host) => (Id extends ReplyId ? Replies[Id] : never) | undefined
}

/** For a request that wants no answer and changes nothing. */
export const unanswered = () => undefined
