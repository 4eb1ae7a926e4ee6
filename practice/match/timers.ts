import type { Host } from '../host'
import type { Match } from './Match'

/** Does something after a while, unless the room has gone on by then. */
export function after({ later }: Host, { timers }: Match, delay: number, action: () => void) {
  const cancel = later(delay, () => {
    timers.delete(cancel)
    action()
  })
  timers.add(cancel)
}

/** The room goes on: it waits for nothing more. */
export function goOn({ timers }: Match) {
  for (const cancel of timers) cancel()
  timers.clear()
}
