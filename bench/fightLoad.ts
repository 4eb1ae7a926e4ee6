import { openPage } from '../e2e/page'
import { isMain } from '../tools/isMain.mjs'
import { worked } from './phone'

const WORST = 0.05

/** Time that one frame in twenty exceeds in a fight of ten heroes, divided by that for a known piece of work. */
export async function benchFightLoad(): Promise<number> {
  const { page, errors, close } = await openPage('bench/fightScene.ts', { width: 1350, height: 320, scale: 1 })
  await page.waitForFunction(() => 'playFight' in window, undefined, { timeout: 60_000 })
  const play = (name: 'warmUp' | 'playFight') =>
    page.evaluate(name => (window as unknown as Record<string, () => Promise<void>>)[name](), name)
  await play('warmUp')
  const frames = await worked(page, 'frame', () => play('playFight'))
  await close()
  if (errors.length) throw errors[0]
  return frames[Math.floor(frames.length * WORST)]
}

if (isMain(import.meta.filename)) console.log(await benchFightLoad())
