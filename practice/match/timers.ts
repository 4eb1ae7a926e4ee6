import type { Host } from '../host'
import type { Match } from './Match'

/** Runs an action after a delay in milliseconds, unless the room has gone on by then. */
export function after({ later }: Host, { timers }: Match, delay: number, action: () => void) {
  const cancel = later(delay, () => {
    timers.delete(cancel)
    action()
  })
  timers.add(cancel)
}

/** Cancels everything that the room was waiting for, since it goes on. */
export function goOn({ timers }: Match) {
  for (const cancel of timers) cancel()
  timers.clear()
}
