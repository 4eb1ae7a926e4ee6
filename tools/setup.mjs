// Installs whatever the project's own commands need: node tools/setup.mjs [browser]
import { execSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { findChromium } from './chromium.mjs'

const [major, minor] = process.versions.node.split('.').map(Number)
// 20.18 is turned away, 20.19 and 22.0 pass.
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node 20.19 or later is needed; this is ${process.version}.`)
  process.exit(1)
}

const root = join(import.meta.dirname, '..')
// by way of a shell, since npm is a script on Windows
const run = command => execSync(command, { cwd: root, stdio: 'inherit' })

/**
 * Holds the hash of the lock file that was last installed. It lies in `node_modules`, so it goes
 * when that folder is deleted, and the next run installs again.
 */
const stamp = join(root, 'node_modules/.installed')
const lock = createHash('sha256')
  .update(readFileSync(join(root, 'package-lock.json')))
  .digest('hex')
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== lock) {
  run('npm ci --no-fund --no-audit')
  // Written last: a failed `npm ci` throws before this, so the next run tries again.
  writeFileSync(stamp, lock)
}

if (process.argv.includes('browser') && !findChromium()) {
  // Windows has no `getuid`, hence the `?.`. Only root on a system with apt gets the browser
  // installed; anyone else is told what to do.
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get update -qq')
    run('apt-get install -y -qq --no-install-recommends chromium fonts-noto-cjk fonts-noto-color-emoji')
  } else {
    console.error(
      'The browser tests need Chrome or Chromium: install one, or name it in the environment variable CHROMIUM.',
    )
    process.exit(1)
  }
}
