import { newInfo } from '../adventure/events'
import { payRefresh } from '../adventure/holdings'
import { once } from '../adventure/repeats'
import type { RunEvent } from '../adventure/state'
import type { Field } from '../host'
import { eventOf, runOf } from './events'

/** An offer can be exchanged as long as nothing of it was taken. */
const isUntouched = ({ info: { hasBuyNum, freeTrainNum, itemList, youSelectID } }: RunEvent) =>
  hasBuyNum === 0 || freeTrainNum === 1 || !!(itemList && !youSelectID)

/** What the merchants of a run offer. */
export const merchants: Field = {
  20024: once(20024, ({ eventId }, host) => {
    const run = runOf(host)
    const event = eventOf(host, eventId)
    if (!run) return { code: -1 }
    if (!event) return { code: -3 }
    if (!run.alive) return { code: -4 }
    if (!isUntouched(event)) return { code: -5 }
    if (!payRefresh(host, run)) return { code: -6 }
    event.info = newInfo(run, event.kind, host.random)
    return { code: 1, eventId, info: event.info }
  }),
}
