/*
 * Checks the last resort of `findChromium`, the usual places of an installed browser, by playing a
 * Windows machine in a temporary folder.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { findChromium } from './chromium.mjs'

test('a Chrome that is installed on Windows is found beside the path', () => {
  const folder = mkdtempSync(join(tmpdir(), 'programs-'))
  // On a POSIX system a backslash is an ordinary character, so this is one oddly named file
  // directly in the folder.
  const program = join(folder, '\\Google\\Chrome\\Application\\chrome.exe')
  mkdirSync(dirname(program), { recursive: true })
  writeFileSync(program, '', { mode: 0o755 })
  for (const name of ['PATH', 'CHROMIUM', 'LOCALAPPDATA']) vi.stubEnv(name, '')
  vi.stubEnv('PROGRAMFILES', folder)
  vi.spyOn(process, 'platform', 'get').mockReturnValue('win32')
  expect(findChromium()).toBe(program)
  rmSync(folder, { recursive: true })
})
