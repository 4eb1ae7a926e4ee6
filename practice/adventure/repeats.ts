import type { Host } from '../host'
import type { Replies, Requests } from '../messages'
import type { ReplyId, RequestId } from '../wire/catalogue'

type Answered = RequestId & ReplyId

/**
 * For requests that cost or give something. When the line is lost, the client can't know whether the last one was
 * carried out. If it repeats the request before it reads a run that is under way, it gets the first answer, and nothing
 * is done twice.
 */
export const once =
  <Id extends Answered>(id: Id, carryOut: (ask: Requests[Id], host: Host) => Replies[Id]) =>
  (ask: Requests[Id], host: Host): Replies[Id] => {
    const { adventure } = host.account
    const request = `${id} ${JSON.stringify(ask)}`
    const { last } = adventure
    if (last?.isLost && last.request === request) {
      // this time it arrives, unless the next sign-in comes before the run is read
      last.isLost = false
      return last.answer as Replies[Id]
    }
    const answer = carryOut(ask, host)
    adventure.last = { request, answer: structuredClone(answer), isLost: false }
    return answer
  }

/** Called at each sign-in, since the last answer before it may not have arrived. */
export function loseAnswer({ account: { adventure } }: Host) {
  if (adventure.last) adventure.last.isLost = true
}

/** Whether the last answer belongs to this request and may not have arrived. */
export const isUnheard = ({ account: { adventure } }: Host, id: RequestId) =>
  !!adventure.last?.isLost && adventure.last.request.startsWith(`${id} `)

/** Called when the client reads the run anew, and so learns what has been carried out. */
export function forgetAnswer({ account: { adventure } }: Host) {
  adventure.last = undefined
}
