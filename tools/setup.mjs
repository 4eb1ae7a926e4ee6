// Brings a fresh clone to where the project's own commands run: node tools/setup.mjs [browser]
import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { findChromium } from './chromium.mjs'

const root = join(import.meta.dirname, '..')
const run = (command, ...args) => execFileSync(command, args, { cwd: root, stdio: 'inherit' })

if (Number(process.versions.node.split('.')[0]) < 20) {
  console.error(`Node 20 or later is needed; this is ${process.version}.`)
  process.exit(1)
}

const stamp = join(root, 'node_modules/.installed')
const lock = createHash('sha256')
  .update(readFileSync(join(root, 'package-lock.json')))
  .digest('hex')
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== lock) {
  run(process.platform === 'win32' ? 'npm.cmd' : 'npm', 'ci', '--no-fund', '--no-audit')
  writeFileSync(stamp, lock)
}

if (process.argv.includes('browser') && !findChromium()) {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', 'update', '-qq')
    run(
      'apt-get',
      'install',
      '-y',
      '-qq',
      '--no-install-recommends',
      'chromium',
      'fonts-noto-cjk',
      'fonts-noto-color-emoji',
    )
  } else {
    console.error('The browser tests need Chromium: install it, or name it in the environment variable CHROMIUM.')
    process.exit(1)
  }
}
