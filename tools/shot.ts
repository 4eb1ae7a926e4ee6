import { mkdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { parseArgs } from 'node:util'
import { openPage } from '../e2e/page'
import { startPractice } from '../practice'
import { prepare } from './prepare'

/**
 * Takes a picture of a screen as the player sees it: the real client in Chromium, signed in at a practice server.
 *
 *     npx tsx tools/shot.ts TipsPanel --args '["确定购买吗？"]'
 *     npx tsx tools/shot.ts HeroScene ResIcon --size 887x1920 --out build/shots/heroes.png
 *     npx tsx tools/shot.ts prefab/RankLevel --after 'const stars = 63; coreUtils.setRankLevel(view, stars)'
 *
 * Names are views, shown one above the other, or layouts with their folder, placed in the middle as they are.
 *
 * --args    arguments of the last view, as JSON: what its `addParam` gets
 * --size    the phone's window: 1080x1920 (default), 887x1920 for a tall phone, 1080x1440 for a tablet
 * --traditional  all texts and pictures with words are in traditional Chinese
 * --before  JavaScript that runs before the views are made, e.g. 'Data.user.gold = 5'
 * --after   JavaScript that runs when they stand, e.g. 'tap(view.btn_sure)'; both know Data, Control, Words, game,
 *           sceneLayer, coreUtils, eventUtils, EventName, `view` (the last one), `tap(node or x, y)` and
 *           `show(name, args)`, which gives the view it shows
 * --wait    milliseconds until the picture is taken, 700 by default: opening animations are over
 * --server  JavaScript that runs at the practice server before the client signs in, e.g.
 *           'adventure.start("wiseShop").silver = 500'; `practice/server.ts` tells what there is
 * --open    nothing is shown but what --after opens, e.g. 'Control.showHero()'
 * --out     the picture, by default build/shots/<last name>.png
 *
 * Layouts, texts, tables and art are taken as they stand now.
 */
const { values, positionals: views } = parseArgs({
  allowPositionals: true,
  options: {
    args: { type: 'string', default: '[]' },
    size: { type: 'string', default: '1080x1920' },
    traditional: { type: 'boolean', default: false },
    before: { type: 'string', default: '' },
    after: { type: 'string', default: '' },
    wait: { type: 'string', default: '700' },
    server: { type: 'string', default: '' },
    open: { type: 'boolean', default: false },
    out: { type: 'string' },
  },
})
if (!views.length && !values.open) throw new Error('Which view? See the head of tools/shot.ts.')

const root = join(import.meta.dirname, '..')
const out = values.out ?? join(root, 'build/shots', `${(views.at(-1) ?? 'screen').replaceAll('/', '-')}.png`)
const [width, height] = values.size.split('x').map(Number)

await prepare()
const layouts = JSON.parse(readFileSync(join(root, 'build/public/ui.json'), 'utf8'))

const practice = await startPractice({ onFault: console.warn })
new Function('practice', `with (practice) { ${values.server} }`)(practice)
const { page, errors, close } = await openPage('tools/shot/page.ts', { width, height, scale: 1, phone: true })
page.on('console', message => {
  // a file that fails to load is also reported by name, so the browser's own message is left out
  const text = message.text()
  if (['error', 'warning'].includes(message.type()) && !text.startsWith('Failed to load resource')) console.warn(text)
})
page.setDefaultTimeout(60_000)
try {
  await page.waitForFunction('window.shoot')
  await page.evaluate(request => (window as unknown as { shoot(request: object): Promise<void> }).shoot(request), {
    layouts,
    port: practice.port,
    traditional: values.traditional,
    views,
    args: JSON.parse(values.args),
    before: values.before,
    after: values.after,
  })
  await page.waitForTimeout(Number(values.wait))
  mkdirSync(dirname(out), { recursive: true })
  await page.screenshot({ path: out })
  console.log(out)
} finally {
  for (const error of errors) console.error(error)
  await close()
  await practice.stop()
}
process.exit(errors.length ? 1 : 0)
