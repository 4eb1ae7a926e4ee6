/*
 * Records a CPU profile while benchFight runs and prints the 45 heaviest functions by self time
 * and by total time, in milliseconds. The profile links nodes to their children only, so a parent
 * map is built first and each sample's stack is then walked from its leaf up to the root.
 */
import { writeFileSync } from 'node:fs'
import { openPage } from './page'

const { page, errors, close } = await openPage('bench/fightScene.ts', { width: 1350, height: 1920, scale: 1 })
await page.waitForFunction(() => 'benchFight' in window, undefined, { timeout: 60000 })
const cdp = await page.context().newCDPSession(page)
await cdp.send('Profiler.enable')
await cdp.send('Profiler.setSamplingInterval', { interval: 200 })
await cdp.send('Profiler.start')
console.log(await page.evaluate(() => (window as any).benchFight()))
const { profile } = await cdp.send('Profiler.stop')
const self = new Map<string, number>()
const byId = new Map(profile.nodes.map((n: any) => [n.id, n]))
const parent = new Map<number, number>()
for (const n of profile.nodes as any[]) for (const c of n.children ?? []) parent.set(c, n.id)
const total = new Map<string, number>()
profile.samples!.forEach((id: number, i: number) => {
  // Deltas come in microseconds, so 200 counts as 0.2 ms.
  const dt = profile.timeDeltas![i] / 1000
  const n: any = byId.get(id)
  const stack: string[] = []
  for (let x: number | undefined = id; x !== undefined; x = parent.get(x)) {
    const m: any = byId.get(x)
    stack.push(
      `${m.callFrame.functionName || '(anon)'} ${m.callFrame.url.split('/').slice(-2).join('/').split('?')[0]}:${m.callFrame.lineNumber}`,
    )
  }
  // Samples taken outside a function whose name starts with runFrame count in neither sum.
  if (!stack.some(s => s.startsWith('runFrame'))) return
  self.set(stack[0], (self.get(stack[0]) ?? 0) + dt)
  // The set counts a recursive function once per sample, so its total does not grow with the
  // depth.
  for (const s of new Set(stack)) total.set(s, (total.get(s) ?? 0) + dt)
})
const show = (m: Map<string, number>, k: number) =>
  [...m]
    .sort((a, b) => b[1] - a[1])
    .slice(0, k)
    .map(([n, t]) => `${t.toFixed(0).padStart(6)} ${n}`)
    .join('\n')
console.log('SELF\n' + show(self, 45))
console.log('TOTAL\n' + show(total, 45))
await close()
