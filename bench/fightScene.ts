import { loader, Picture, stage, startEngine } from '../src/engine'
import { openBattle, strike } from '../src/fight/units/fixture'
import type { StateEntry } from '../src/fight/record'

const read = (files: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(files).map(([path, content]) => [path.replace(/^.*?\/(tables|ui)\/|\.json$/g, ''), content]))
const tables = read(import.meta.glob('../assets/tables/*.json', { eager: true, import: 'default' }))
const layouts = read(import.meta.glob('../ui/**/*.json', { eager: true, import: 'default' }))

const OWN = [120801, 130501, 150601, 110501, 120701]
const ENEMIES = [150101, 130401, 140301, 140601, 130101]

startEngine()
stage.fit('showall')
loader.useAtlasMap('fileconfig.json', () => {
  for (const [i, name] of ['map_01', 'map_02'].entries()) {
    stage.add(Object.assign(new Picture(), { y: i ? 960 : -400, width: 1080, height: 1360, skin: `common/bigImg/${name}.png`, grid: i ? '950,0,1,0' : '1,0,950,0' }))
  }
  const battle = openBattle({ own: OWN, enemies: ENEMIES }, tables as never, layouts as never)
  battle.board.roundStart()
  Object.assign(window, { battle, strike })
  document.title = 'ready'
})
