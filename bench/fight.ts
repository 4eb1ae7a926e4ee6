import { openPage } from '../e2e/page'

/** A frame of a fight of ten heroes with sixty effects, by one that draws the same pictures directly. */
export async function benchFight(): Promise<number> {
  const { page, errors, close } = await openPage('bench/fightScene.ts', { width: 1350 })
  try {
    await page.waitForFunction(() => 'benchFight' in window, undefined, { timeout: 60_000 })
    const result = await page.evaluate(() => (window as unknown as { benchFight(): Promise<number> }).benchFight())
    if (errors.length) throw errors[0]
    return result
  } finally {
    await close()
  }
}
