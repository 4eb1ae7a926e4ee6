import { createStore } from '../../src/boot/store'
import { transformUI } from '../../src/boot/transformUI'
import { Control } from '../../src/control/Control'
import { resManager } from '../../src/control/resManager'
import { dataFile } from '../../src/data/configFile'
import { Data } from '../../src/data/Data'
import { JsonUtils } from '../../src/data/JsonUtils'
import { LanguageUtils, setWords, Words } from '../../src/data/LanguageUtils'
import { DisplayNode, type LayoutMap, loader, setLayouts, stage } from '../../src/engine'
import { pointer } from '../../src/engine/pointer'
import { builder } from '../../src/engine/registry'
import { coreUtils } from '../../src/framework/coreUtils'
import { EventName } from '../../src/framework/EventName'
import { eventUtils } from '../../src/framework/events'
import { game } from '../../src/framework/game'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { startGame } from '../../src/framework/startGame'
import { addReaders, Net, type ReaderGroup, SocketEvent, Vesk_read, Vesk_send } from '../../src/net'

interface Request {
  layouts: LayoutMap
  /** Port of the practice server. */
  port: number
  /** Whether the texts are in traditional Chinese. */
  traditional: boolean
  views: string[]
  args: unknown[]
  before: string
  after: string
}

const once = (event: string) =>
  new Promise<void>(done => {
    const hear = () => {
      eventUtils.off(event, hear, hear)
      done()
    }
    eventUtils.on(event, hear, hear)
  })
const frames = (count: number): Promise<void> =>
  new Promise(done => requestAnimationFrame(() => (count > 1 ? frames(count - 1).then(done) : done())))

/** Number of lists of files that are being loaded, including pictures that nodes ask for themselves. */
let loading = 0
const { load } = loader
loader.load = (entries, options = {}) => {
  loading++
  load.call(loader, entries, {
    ...options,
    done() {
      loading--
      options.done?.()
    },
  })
}
async function loaded() {
  do await frames(3)
  while (loading)
}

/** Opens all rooms. One that fails, perhaps because it is being worked on, does not stop the others. */
async function openRooms() {
  const rooms = import.meta.glob<{ readers?: ReaderGroup[] }>([
    '../../src/*/index.ts',
    '!../../src/{engine,boot}/index.ts',
  ])
  const join = ({ readers = [] }: { readers?: ReaderGroup[] }) => addReaders(...readers)
  await Promise.all(
    Object.entries(rooms).map(([path, open]) => open().then(join, error => console.error(`${path}: ${error}`))),
  )
}

async function readFiles(layouts: LayoutMap, traditional: boolean) {
  const read = (list: Parameters<typeof loader.load>[0]) => new Promise<void>(done => loader.load(list, { done }))
  await read([...resManager.configRes, ...resManager.i18nRes])
  LanguageUtils.save(LanguageUtils.list[traditional ? 1 : 0])
  const [own, other] = traditional ? ['tw', 'cn'] : ['cn', 'tw']
  setWords(loader.get(dataFile(`json/i18n/${own}.json`)) as typeof Words)
  await read(resManager.preRes.filter(({ url }) => !url.includes('ui.json')))
  transformUI(layouts, LanguageUtils.separator, LanguageUtils.othersKeyword)
  setLayouts(layouts)
  JsonUtils.initConfig()
  JsonUtils.init()
  Data.cardUtils.init()
  // players come through the lobby, so the atlases are loaded before any other screen opens
  const addresses: Record<string, string> = await (await fetch('/fileconfig.json')).json()
  const atlases = new Set(Object.values(addresses).filter(url => url.endsWith('.atlas') && !url.includes(`/${other}/`)))
  loader.limit = 20
  await read([...atlases].map(url => ({ url, type: 'atlas' })))
}

/** Signs in at the practice server and waits until the client knows the account. */
async function signIn(port: number) {
  const net = new Net()
  net.registeSendList(Vesk_send)
  net.registeReadList(Vesk_read)
  game.server = net
  // this keeps the login from opening the lobby
  Data.temporary.fightEnd = true
  Data.login.type = Data.login.VISITOR_PLATFORM
  net.connect(`ws://127.0.0.1:${port}/socket`)
  await once(SocketEvent.CONNECT)
  net.send(1020)
  while (!Data.user.uid) await frames(1)
  // answers arrive in the order of the requests, so all earlier ones have arrived with this one
  net.send(10001)
  await once(EventName.SYNC_RES)
  Data.login.mainResComplete = true
  Data.temporary.scene = 'season'
}

function tap(...spot: [DisplayNode] | [x: number, y: number]) {
  const [node, y] = spot
  const place = node instanceof DisplayNode ? node.toStage({ x: node.width / 2, y: node.height / 2 }) : { x: node, y }
  pointer.press(place.x, place.y as number)
  pointer.release()
}

/** Shows a view on its layer, or a bare layout in the middle. */
function show(name: string, args?: unknown[]): DisplayNode {
  if (!name.includes('/')) return sceneLayer.add(name, args)
  const view = sceneLayer.layerOf('panel').c.add(builder.make(name))
  view.x = (game.width - view.width) / 2
  view.y = (game.height - view.height) / 2
  return view
}

async function shoot({ layouts, port, traditional, views, args, before, after }: Request) {
  await new Promise<void>(done => startGame(done))
  stage.background = '#171F57'
  createStore()
  await openRooms()
  await readFiles(layouts, traditional)
  await signIn(port)
  const known = { Data, Control, Words, game, sceneLayer, coreUtils, eventUtils, EventName, tap, show }
  const run = (code: string, view?: DisplayNode) =>
    new Function(...Object.keys(known), 'view', `return (async () => { ${code} })()`)(...Object.values(known), view)

  // views are shown twice: first to load their pictures, then anew with these at hand, as players see them
  const showAll = () => views.map((name, i) => show(name, i === views.length - 1 ? args : [])).at(-1)
  await run(before)
  if (views.length) {
    showAll()
    await loaded()
    sceneLayer.container.destroy()
    sceneLayer.init()
    await run(before)
  }
  const view = showAll()
  await loaded()
  await run(after, view)
  await loaded()
}

Object.assign(window, { shoot })
