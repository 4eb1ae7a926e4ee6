/*
 * Resolves the build config after each write to a temporary public folder and compares the stamps
 * it defines.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { resolveConfig } from 'vite'
import { afterAll, expect, test, vi } from 'vitest'

const folder = mkdtempSync(join(tmpdir(), 'stamp-'))
afterAll(() => rmSync(folder, { recursive: true }))

test('a mini-game asks with a stamp that is new as soon as a file is that its host keeps', async () => {
  vi.stubEnv('VITE_PLATFORM', 'wxgame')
  const stamps: string[] = []
  mkdirSync(join(folder, 'json'))
  for (const [file, content] of [
    ['ui.json', '{}'],
    ['json/texts.json', '{}'],
    ['ui.json', '[]'],
    ['sound.mp3', ''],
  ]) {
    writeFileSync(join(folder, file), content)
    const { define } = await resolveConfig({ publicDir: folder }, 'build')
    stamps.push(define?.['import.meta.env.VITE_STAMP'])
  }
  // Each stamp becomes the index of its first occurrence: adding texts.json repeats stamp 0, while
  // changed content in ui.json and the added sound.mp3 each bring a new one.
  expect(stamps.map(stamp => stamps.indexOf(stamp))).toEqual([0, 0, 2, 3])
})
