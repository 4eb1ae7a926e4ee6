/** Receives the errors of handlers, hooks and timers: the page's uncaught-error event, or `startHeadless` in tests. */
let sink: (error: unknown) => void = reportToPage

export const report = (error: unknown) => sink(error)

export function sendErrorsTo(receiver: (error: unknown) => void = reportToPage) {
  sink = receiver
}

function reportToPage(error: unknown) {
  setTimeout(() => {
    throw error
  })
}

/** Calls a function. An error in it is reported and stops nothing else. */
export function attempt<A extends unknown[]>(fn: ((...args: A) => unknown) | undefined, ...args: A) {
  try {
    fn?.(...args)
  } catch (error) {
    report(error)
  }
}
