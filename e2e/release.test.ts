import { appendFileSync, cpSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { buildClient } from './client'
import { KNOWN_PLAYER, openGame } from './game'

const build = join(import.meta.dirname, '../build')
const folder = join(build, 'next')

/** Files that have come over the line, without scripts and what is always asked for. */
const fetched = () =>
  performance
    .getEntriesByType('resource')
    .filter(entry => (entry as PerformanceResourceTiming).transferSize > 0)
    .map(({ name }) => new URL(name).pathname)
    .filter(path => !/^\/(assets|json|bundles\.json|fileconfig\.json)/.test(path))
    .sort()

test('a player who comes back after a release asks only for what it has changed', async () => {
  rmSync(folder, { recursive: true, force: true })
  cpSync(join(build, 'public'), folder, { recursive: true })
  await buildClient('next', folder)
  const game = await openGame({ client: 'next', stored: KNOWN_PLAYER })
  try {
    await game.sees('MainScene')

    const layouts = JSON.parse(readFileSync(join(folder, 'ui.json'), 'utf8'))
    layouts['main/MainScene'].children.push({ kind: 'node', name: 'novelty' })
    writeFileSync(join(folder, 'ui.json'), JSON.stringify(layouts))
    const changed = ['res/atlas/common/headFrame.png', 'sound/win.mp3']
    for (const file of changed) appendFileSync(join(folder, file), '\0')
    await buildClient('next', folder)
    await game.page.reload()
    await game.sees('MainScene/novelty')
    expect(await game.page.evaluate(fetched)).toEqual([...changed.map(file => `/${file}`), '/ui.json'])
    expect(game.errors).toEqual([])
  } finally {
    await game.close()
  }
})
