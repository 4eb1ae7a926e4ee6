import { appendFileSync, cpSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { quick } from '../practice'
import { buildClient } from './client'
import { type Game, KNOWN_PLAYER, openGame } from './game'

const build = join(import.meta.dirname, '../build')
const folder = join(build, 'next')
const page = join(build, 'client/next/index.html')

/** Files that have come over the line, without what is always asked for, and the heroes of a new opponent. */
const fetched = () =>
  performance
    .getEntriesByType('resource')
    .filter(entry => (entry as PerformanceResourceTiming).transferSize > 0)
    .map(({ name }) => name.replace(/^.*?\/(json|assets)\//, '$1/').replace(/\.\w{8}(?=\.\w+$)/, ''))
    .filter(path => !/^(json|assets\/(dragon|common\/piece_panel))\//.test(path))
    .sort()

/** From the lobby into a fight with the player's own lineup. */
async function fight(game: Game) {
  game.practice.script.answer(3001, { opponent: -3 })
  await game.tap('MainScene/btn_fight')
  await game.tap('MatchScene/rank')
  await game.sees('FightCardChoose')
}

test('a player who comes back after a release asks only for what it has changed, up to a fight', async () => {
  rmSync(folder, { recursive: true, force: true })
  cpSync(join(build, 'public'), folder, { recursive: true })
  await buildClient('next', folder)
  const match = { ...quick, chooseMs: 600_000 }
  const game = await openGame({ client: 'next', stored: KNOWN_PLAYER, practice: { match } })
  try {
    await game.tap('NoticePanel/btn_close')
    await fight(game)

    const layouts = JSON.parse(readFileSync(join(folder, 'ui.json'), 'utf8'))
    for (const scene of ['main/MainScene', 'fight/FightScene'])
      layouts[scene].children.push({ kind: 'node', name: 'novelty' })
    writeFileSync(join(folder, 'ui.json'), JSON.stringify(layouts))
    const changed = ['common/bigImg/map_01.png', 'res/atlas/common/headFrame.png', 'sound/win.mp3']
    for (const file of changed) appendFileSync(join(folder, file), '\0')
    const oldPage = readFileSync(page)
    await buildClient('next', folder)
    const newPage = readFileSync(page)

    // all of the release is there but its page, which has not been copied yet or has been taken back
    writeFileSync(page, oldPage)
    // the fight would go on
    game.practice.renewAccount(false)
    await game.page.reload()
    await game.sees('MainScene')
    expect([await game.isShown('MainScene/novelty'), await game.page.evaluate(fetched)]).toEqual([false, []])

    writeFileSync(page, newPage)
    await game.page.reload()
    await game.sees('MainScene/novelty')
    await fight(game)
    await game.sees('FightScene/novelty')
    const news = [...changed, 'release.json', 'ui.json'].map(file => `assets/${file}`)
    expect(await game.page.evaluate(fetched)).toEqual(news.sort())
    expect(game.errors).toEqual([])
  } finally {
    await game.close()
  }
})
