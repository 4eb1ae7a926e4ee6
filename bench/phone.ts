import type { Page } from 'playwright-core'

interface TraceEvent {
  name: string
  pid: number
  tid: number
  ts: number
  dur?: number
  /** Time of the processor, which other programs on the machine don't lengthen. */
  tdur?: number
}

const TASK = 'ThreadControllerImpl::RunTask'
const FRAME = 'FireAnimationFrame'

const holds = (task: TraceEvent, { ts }: TraceEvent) => task.ts <= ts && ts <= task.ts + (task.dur ?? 0)

/** A loop of known cost: 25 ms on the machine for which the limits were set. */
function knownWork() {
  performance.mark('known work')
  let sum = 0
  for (let i = 0; i < 10_000_000; i++) sum += Math.sqrt(i)
  return sum
}
const KNOWN_MS = 25

/**
 * Runs something and gives the length of each task of the page meanwhile, or only of those that draw a frame: in ms on
 * the machine for which the limits were set, the longest first.
 */
export async function worked(page: Page, kind: 'task' | 'frame', run: () => Promise<unknown>): Promise<number[]> {
  const session = await page.context().newCDPSession(page)
  const events: TraceEvent[] = []
  session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])))
  await session.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['toplevel', 'devtools.timeline', 'blink.user_timing'] },
  })
  await page.evaluate(knownWork)
  await run()
  const complete = new Promise(done => session.once('Tracing.tracingComplete', done))
  await session.send('Tracing.end')
  await complete
  await session.detach()

  const mark = events.find(({ name }) => name === 'known work')
  if (!mark) throw new Error('the page has not done the known work')
  const isOwn = ({ pid, tid }: TraceEvent) => pid === mark.pid && tid === mark.tid
  const tasks = events.filter(event => event.name === TASK && isOwn(event))
  const known = tasks.find(task => holds(task, mark))
  if (!known?.tdur) throw new Error('the browser does not tell the time of the processor')
  const scale = KNOWN_MS / known.tdur
  const frames = events.filter(event => event.name === FRAME && isOwn(event))
  return tasks
    .filter(task => task.ts > known.ts && (kind === 'task' || frames.some(frame => holds(task, frame))))
    .map(({ tdur = 0 }) => tdur * scale)
    .sort((a, b) => b - a)
}
