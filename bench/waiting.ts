import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER } from '../e2e/game'
import { quick } from '../practice'
import { Data } from '../src/data/Data'
import { JsonUtils } from '../src/data/JsonUtils'
import { RANK_MODEL } from '../src/data/roomModes'
import { clock, storage } from '../src/engine'
import { config } from '../src/framework/config'
import { game } from '../src/framework/game'
import { sceneLayer } from '../src/framework/sceneLayer'
import { BanPickData } from '../src/match/pick/BanPickData'
import { isTurnOf, self } from '../src/match/pick/sides'
import { askForMatch } from '../src/match/queue/askForMatch'
import { AppInterface } from '../src/platform/AppInterface'
import { openClient } from '../tools/client'
import { isMain } from '../tools/isMain.mjs'
import { useSlowLine } from './line'

const CLIENT = join(import.meta.dirname, '../build/client/production')

const LOBBY_MS = 8000
const PICK_MS = 25_000
/** Number of the player's turns in that time. */
const TURNS = 3

const match = { ...quick, pickMs: 10 * 60_000, loadMs: 10 * 60_000 }

/** Addresses of the scripts with these names that a file of the client asks for. */
const scriptsOf = (file: string, names: string) =>
  readFileSync(join(CLIENT, file), 'utf8').match(new RegExp(`assets/(${names})-[\\w-]+\\.js`, 'g')) ?? []

/** Time from the navigation to the lobby over a slow line, divided by that of the bare transfer. */
export async function benchLobby(): Promise<number> {
  let line: ReturnType<typeof useSlowLine> | undefined
  const { close, until } = await openClient({}, async (main, hand) => {
    line = useSlowLine(hand, CLIENT)
    const { getAll } = line
    const first = scriptsOf('index.html', 'index|(library~)?painter|library~index|rolldown-runtime')
    await getAll('index.html')
    await getAll(...first)
    await getAll('fileconfig.json')
    const { socketReleaseAddress, socketVersionAddress } = config
    // the built client's settings lead to other servers
    JsonUtils.initConfig = () => Object.assign(config, { socketReleaseAddress, socketVersionAddress })
    config.mustBeReadNotice = false
    AppInterface.appLaunched = () => getAll(...first.flatMap(script => scriptsOf(script, 'laterRooms')))
    for (const [key, value] of Object.entries(KNOWN_PLAYER)) storage.set(key, value)
    main.configure()
  })
  await until(() => Data.temporary.scene === 'main')
  const patience = clock.now / (line?.bareMs ?? 0)
  await close()
  return patience
}

/** Picks the first heroes that are still free. */
function pickHeroes() {
  const { choiceNumber, enemyLineup, selfLineup } = BanPickData
  const taken = [...selfLineup, ...enemyLineup]
  const free = Data.heroUtils.heroActual.filter(({ have, id }) => have && !taken.includes(id))
  const heroes = free.slice(0, choiceNumber).map(({ id }) => id)
  game.server.send(3171, Data.room.model, heroes)
}

/** Seconds at the loading screen after a hero pick, for a player who has stood in the lobby for a while. */
export async function benchPick(): Promise<number> {
  const { close, hand, practice, until, wait } = await openClient({ match })
  await until(() => Data.temporary.scene === 'main')
  useSlowLine(hand, CLIENT)
  await wait(LOBBY_MS)
  askForMatch(RANK_MODEL)
  await until(() => Data.temporary.scene === 'banpick')
  const start = clock.now
  for (let turn = 1; turn <= TURNS; turn++) {
    await until(() => isTurnOf(self))
    await wait(start + (PICK_MS / TURNS) * turn - clock.now)
    const { length } = BanPickData.selfLineup
    pickHeroes()
    await until(() => BanPickData.selfLineup.length > length)
  }
  await until(() => sceneLayer.get('MatchLoading')?.parent)
  const loading = clock.now
  await until(() => practice.received.some(({ id }) => id === 3140))
  const seconds = (clock.now - loading) / 1000
  await close()
  return seconds
}

if (isMain(import.meta.filename)) {
  await buildClient('production')
  console.log(await benchLobby(), await benchPick())
}
