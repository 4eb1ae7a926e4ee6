import type { Host } from '../host'
import type { Replies, Requests } from '../messages'
import type { ReplyId, RequestId } from '../wire/catalogue'

type Answered = RequestId & ReplyId

/**
 * For requests that cost or give something. When the line is lost, the client can't know whether the last one was carried
 * out. If it asks the same again, before it has asked for the run, it gets the same answer, and nothing is done twice.
 */
export const once =
  <Id extends Answered>(id: Id, carryOut: (ask: Requests[Id], host: Host) => Replies[Id]) =>
  (ask: Requests[Id], host: Host): Replies[Id] => {
    const { adventure } = host.account
    const request = `${id} ${JSON.stringify(ask)}`
    const { last } = adventure
    if (last?.isLost && last.request === request) {
      adventure.last = undefined
      return last.answer as Replies[Id]
    }
    const answer = carryOut(ask, host)
    adventure.last = { request, answer: structuredClone(answer), isLost: false }
    return answer
  }

/** A new sign-in: the answer before it may not have arrived. */
export function loseAnswer({ account: { adventure } }: Host) {
  if (adventure.last) adventure.last.isLost = true
}

/** The answer to this request may not have arrived. */
export const isUnheard = ({ account: { adventure } }: Host, id: RequestId) =>
  !!adventure.last?.isLost && adventure.last.request.startsWith(`${id} `)

/** The client knows the run as it is. */
export function forgetAnswer({ account: { adventure } }: Host) {
  adventure.last = undefined
}
