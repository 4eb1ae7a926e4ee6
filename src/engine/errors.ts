/** Where errors of handlers, hooks and timers go: to the page's uncaught-error event, or to the clock driven by hand. */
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

/** Calls a function whose error ends nothing but itself. */
export function attempt<A extends unknown[]>(fn: ((...args: A) => unknown) | undefined, ...args: A) {
  try {
    fn?.(...args)
  } catch (error) {
    report(error)
  }
}
