import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { resolveConfig } from 'vite'
import { afterAll, expect, test } from 'vitest'
import { version } from '../src/framework/config'

const folder = mkdtempSync(join(tmpdir(), 'stamp-'))
afterAll(() => rmSync(folder, { recursive: true }))

async function stampOf(publicDir?: string) {
  const { define } = await resolveConfig({ publicDir }, 'build')
  return `?v=${JSON.parse(define?.['import.meta.env.VITE_STAMP'])}`
}

test('the client asks with a stamp that is new as soon as a file is that browsers keep', async () => {
  expect(version.cacheRes).toBe(await stampOf())
  const stamps: string[] = []
  mkdirSync(join(folder, 'json'))
  for (const [file, content] of [
    ['ui.json', '{}'],
    ['json/texts.json', '{}'],
    ['ui.json', '[]'],
    ['sound.mp3', ''],
  ]) {
    writeFileSync(join(folder, file), content)
    stamps.push(await stampOf(folder))
  }
  expect(stamps.map(stamp => stamps.indexOf(stamp))).toEqual([0, 0, 2, 3])
})
