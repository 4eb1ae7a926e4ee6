import { openPage } from '../e2e/page'

/** Opens a script in a browser and runs one of the functions that it has put on its window. */
export async function inBrowser(script: string, bench: string, width: number): Promise<number> {
  // few pixels, since the work of the processor is measured, not the time for filling them
  const { page, errors, close } = await openPage(script, { width, height: 320, scale: 1 })
  try {
    await page.waitForFunction(name => name in window, bench, { timeout: 60_000 })
    const result = await page.evaluate(
      name => (window as unknown as Record<string, () => Promise<number>>)[name](),
      bench,
    )
    if (errors.length) throw errors[0]
    return result
  } finally {
    await close()
  }
}
