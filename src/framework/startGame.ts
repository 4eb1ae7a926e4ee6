import { type DisplayNode, loader, page, stage, startEngine, storage, TextInput, timers } from '../engine'
import { config, log, version } from './config'
import { game } from './game'
import { sceneLayer } from './sceneLayer'

/** Starts the engine, fits the stage to the device, makes the layers and calls back once pictures can be found. */
export function startGame(ready: () => void) {
  log('初始化游戏引擎')
  startEngine()
  stage.background = '#fff'
  if (config.showStat) stage.showStats(0, 0)
  whenSized(() => {
    fitScreen()
    sceneLayer.init()
    findFiles(ready)
  })
}

/** Some web views load their page before it has a size. */
function whenSized(begin: () => void) {
  const look = () => {
    if (!page.width || !page.height) return
    stage.off('resize', look)
    begin()
  }
  stage.on('resize', look)
  look()
}

export function findFiles(ready: () => void) {
  if (!config.online) loader.formatUrl = stampUrl
  loader.addressOf = path => config.headUrl + path + version.cacheRes
  const readMap = () => loader.useAtlasMap('fileconfig.json', ready)
  // the hosts of mini-games open files by their paths alone
  const release = config.headUrl ? undefined : page.release
  if (release) loader.useRelease(release, readMap)
  else readMap()
}

/** A phone shows the whole of one dimension of the design size and less of the other; a desktop window shows all. */
export function fitScreen() {
  log('设置游戏适配')
  game.phoneModel = page.isIOS ? 'ios' : 'android'
  game.language = page.language
  game.fps = stage.frameRate === 'fast' ? 60 : 30
  const isPhone = page.isAndroid || page.isIOS
  const isSideways = isPhone && page.width > page.height
  game.browserW = isSideways ? page.height : page.width
  game.browserH = isSideways ? page.width : page.height
  game.designWidth = stage.designWidth
  game.designHeight = stage.designHeight
  game.ratio_w = game.browserW / stage.designWidth
  game.ratio_h = game.browserH / stage.designHeight
  game.ratio_max = Math.max(game.ratio_w, game.ratio_h)
  game.ratio_min = Math.min(game.ratio_w, game.ratio_h)
  const mode = game.ratio_w > game.ratio_h ? 'fixedwidth' : 'fixedheight'
  stage.fit(isPhone ? mode : 'showall', { width: game.browserW, height: game.browserH })
  if (isPhone) stage.on('resize', () => timers.once(REST_MS, stage, beginAnew, { args: [isSideways] }))
  game.width = stage.width
  game.height = stage.height
  game.scaleW = game.width / game.designWidth
  game.scaleH = game.height / game.designHeight
  game.scale = Math.min(game.scaleW, game.scaleH)
}

/** A keyboard opens and closes in steps, and so does a phone. So long after the last one the window keeps its size. */
const REST_MS = 1000
/** Share of an upright window that the game fills at least. */
const LEAST_FILL = 0.7

/**
 * Only a new start fits the screens to another window. A game that was opened sideways is laid out for the whole length
 * of the phone, of which the browser's bars and the notch take a part as soon as it is upright. One that was opened in a
 * folded phone, or beside another app, would stay small. The new start waits until nothing is typed and nothing is under
 * way, such as a payment. Where the browser refuses to store anything, it would not know the player again.
 */
function beginAnew(wasSideways: boolean) {
  const { width, height } = page
  const fill = (stage.width * stage.height * stage.frame.scale ** 2) / (width * height)
  if (height <= width || (fill >= LEAST_FILL && !wasSideways) || !storage.lasts) return
  if (isTyping(stage) || sceneLayer.shown('FrameWait')) timers.once(REST_MS, stage, beginAnew, { args: [wasSideways] })
  else page.reload()
}

const isTyping = (node: DisplayNode): boolean =>
  node instanceof TextInput ? node.editing || node.text !== '' : node.children.some(isTyping)

const stampUrl = (url: string) => (url.includes(version.resv) ? url : url + version.resv)
