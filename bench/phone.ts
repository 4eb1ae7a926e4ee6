import type { CDPSession, Page } from 'playwright-core'

interface TraceEvent {
  name: string
  pid: number
  tid: number
  ts: number
  dur?: number
  /** Time of the processor, which other programs on the machine don't lengthen. */
  tdur?: number
  args: { name?: string; dumps?: MemoryDump }
}

/** What a process held at one moment: bytes, written as hexadecimal numbers. */
interface MemoryDump {
  process_totals?: { private_footprint_bytes: string }
  allocators?: Record<string, { attrs?: { size?: { value: string } } }>
}

/** Runs something and gives what the browser has noted about itself meanwhile. */
async function trace(page: Page, includedCategories: string[], run: (session: CDPSession) => Promise<unknown>) {
  const session = await page.context().newCDPSession(page)
  const events: TraceEvent[] = []
  session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])))
  await session.send('Tracing.start', { transferMode: 'ReportEvents', traceConfig: { includedCategories } })
  await run(session)
  const complete = new Promise(done => session.once('Tracing.tracingComplete', done))
  await session.send('Tracing.end')
  await complete
  await session.detach()
  return events
}

const TASK = 'ThreadControllerImpl::RunTask'
const FRAME = 'FireAnimationFrame'

const holds = (task: TraceEvent, { ts }: TraceEvent) => task.ts <= ts && ts <= task.ts + (task.dur ?? 0)

/**
 * Work of the kind that opens a screen: it makes, copies and sorts many small objects. A weak phone needs 33 ms for it,
 * a very weak one 50.
 */
function knownWork() {
  performance.mark('known work')
  const rows = Array.from({ length: 12_000 }, (_, i) => ({ id: (i * 7919) % 10_007, name: `row ${i % 977}` }))
  const copies: typeof rows = JSON.parse(JSON.stringify(rows))
  copies.sort((one, other) => one.id - other.id)
  return new Map(copies.map(row => [row.name + row.id, row])).size
}
/** The first runs are slow, and something else on the machine may delay others. */
const KNOWN_RUNS = 15

/**
 * Runs something and gives the length of each task of the page meanwhile, or only of those that draw a frame: as
 * multiples of the known work, the longest first. So the results mean the same on every machine.
 */
export async function worked(page: Page, kind: 'task' | 'frame', run: () => Promise<unknown>): Promise<number[]> {
  const events = await trace(page, ['toplevel', 'devtools.timeline', 'blink.user_timing'], async () => {
    for (let i = 0; i < KNOWN_RUNS; i++) await page.evaluate(knownWork)
    await run()
  })

  const marks = events.filter(({ name }) => name === 'known work')
  const isOwn = ({ pid, tid }: TraceEvent) => pid === marks[0].pid && tid === marks[0].tid
  const tasks = events.filter(event => event.name === TASK && isOwn(event))
  const known = tasks.filter(task => marks.some(mark => holds(task, mark)))
  const unit = known.map(({ tdur = 0 }) => tdur).sort((a, b) => a - b)[Math.floor(KNOWN_RUNS / 2)]
  if (!unit) throw new Error('the browser does not tell the time of the processor')
  const start = Math.max(...marks.map(({ ts }) => ts))
  const frames = events.filter(event => event.name === FRAME && isOwn(event))
  return tasks
    .filter(task => task.ts > start && (kind === 'task' || frames.some(frame => holds(task, frame))))
    .map(({ tdur = 0 }) => tdur / unit)
    .sort((a, b) => b - a)
}

const bytes = (hexadecimal = '0') => Number.parseInt(hexadecimal, 16)

/** Megabytes that the page takes from the device, with what it has put into the graphics memory. */
export async function pageMemory(page: Page): Promise<number> {
  const events = await trace(page, ['disabled-by-default-memory-infra', 'blink.user_timing'], async session => {
    await session.send('HeapProfiler.collectGarbage')
    await page.evaluate(() => void performance.mark('this page'))
    await session.send('Tracing.requestMemoryDump')
  })
  const isOwn = ({ name, args }: TraceEvent) => name === 'this page' || args.name === 'GPU Process'
  const own = new Set(events.filter(isOwn).map(({ pid }) => pid))
  const dumps = events.flatMap(({ pid, args: { dumps } }) => (own.has(pid) && dumps ? [dumps] : []))
  // decoded pictures lie in memory that the page shares with the browser
  const held = dumps.map(
    ({ allocators, process_totals: totals }) =>
      bytes(totals?.private_footprint_bytes) + bytes(allocators?.discardable?.attrs?.size?.value),
  )
  return held.reduce((sum, size) => sum + size, 0) / 2 ** 20
}
