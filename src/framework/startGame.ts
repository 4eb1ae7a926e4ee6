import { loader, page, stage, startEngine } from '../engine'
import { config, log, version } from './config'
import { game } from './game'
import { sceneLayer } from './sceneLayer'

/** Starts the engine, fits the stage to the device, makes the layers and calls back once pictures can be found. */
export function startGame(ready: () => void) {
  log('初始化游戏引擎')
  startEngine()
  stage.background = '#fff'
  if (config.showStat) stage.showStats(0, 0)
  fitScreen()
  sceneLayer.init()
  if (!config.online) loader.formatUrl = stampUrl
  loader.useAtlasMap('fileconfig.json', ready)
}

/** A phone shows the whole of one dimension of the design size and less of the other; a desktop window shows all. */
export function fitScreen() {
  log('设置游戏适配')
  game.phoneModel = page.isIOS ? 'ios' : 'android'
  game.language = page.language
  game.fps = stage.frameRate === 'fast' ? 60 : 30
  game.browserW = page.width
  game.browserH = page.height
  game.designWidth = stage.designWidth
  game.designHeight = stage.designHeight
  game.ratio_w = page.width / stage.designWidth
  game.ratio_h = page.height / stage.designHeight
  game.ratio_max = Math.max(game.ratio_w, game.ratio_h)
  game.ratio_min = Math.min(game.ratio_w, game.ratio_h)
  if (!page.isAndroid && !page.isIOS) stage.fit('showall')
  else stage.fit(game.ratio_w > game.ratio_h ? 'fixedwidth' : 'fixedheight')
  game.width = stage.width
  game.height = stage.height
  game.scaleW = game.width / game.designWidth
  game.scaleH = game.height / game.designHeight
  game.scale = Math.min(game.scaleW, game.scaleH)
}

const stampUrl = (url: string) => (url.includes(version.resv) ? url : url + version.resv)
