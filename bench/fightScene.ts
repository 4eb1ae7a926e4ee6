import { Container, Sprite, Texture, WebGLRenderer } from 'pixi.js'
import { Data } from '../src/data/Data'
import { loader, Picture, stage } from '../src/engine'
import { UseSkill } from '../src/fight/units/effects/UseSkill'
import { openBattle, strike } from '../src/fight/units/fixture'
import { Figure } from './figure'
import { quick, runFrame, startHeld, timed, wait } from './held'

const FRAMES = 500
const WARM_UP = 100
const EFFECTS = 60
/** Strips of which the bars of the heroes are made. */
const BARS = 60

const own = [120801, 130501, 150601, 110501, 120701]
const enemies = [150101, 130401, 140301, 140601, 130101]
const attacks = [20801, 30501, 50601, 10501, 20701, 50101, 30401, 40301, 40601, 30101]
/** Skills whose blows are shown over and over, and the files that hold them. */
const blows = { 10301: 'szystx', 20401: 'hbmdstx', 30701: 'xjztx', 40401: 'jxgrtx', 10102: 'gltx', 20502: 'jsztx' }

const byName = (files: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(files).map(([path, content]) => [/(?:tables|ui)\/(.*)\.json$/.exec(path)?.[1], content as object[]]),
  )
const tables = byName(import.meta.glob('../assets/tables/*.json', { eager: true, import: 'default' }))
const layouts = byName(import.meta.glob('../ui/**/*.json', { eager: true, import: 'default' }))

async function frames(count: number) {
  for (let i = 0; i < count; i++) {
    await wait()
    runFrame()
  }
}

/** Ten heroes who strike each other without end. */
export async function openFight() {
  await startHeld()
  loader.useAtlasMap('fileconfig.json')
  await frames(20)
  stage.add(Object.assign(new Picture(), { y: 360, width: 1080, height: 1200, skin: 'common/bigImg/map_01.png' }))
  const { board, fight, unit } = openBattle({ own, enemies }, tables, layouts)
  board.roundStart()
  await frames(100)
  const blow = (i: number) => {
    const f = (i % 10) + 1
    return strike({ f, id: attacks[f - 1], sf: i * 6, es: [f > 5 ? f - 5 : f + 5], vs: [1 + (i % 9)] })
  }
  fight(...Array.from({ length: 400 }, (_, i) => blow(i)).flat())
  await frames(20)
  const skills = Object.keys(blows)
  for (let i = 0; i < EFFECTS; i++) {
    const hero = unit((i % 10) + 1)
    const row = Data.heroUtils.getHitData(skills[i % skills.length], hero.heroSize)
    if (row) hero.attach(UseSkill).buff({}, { ...row, loop: true }, 1)
  }
  return Array.from({ length: 10 }, (_, i) => unit(i + 1))
}

/** A frame of the fight, by one that draws as many of the same figures directly. */
async function benchFight(): Promise<number> {
  const heroes = await openFight()
  const renderer = new WebGLRenderer()
  await renderer.init({ width: 1080, height: 1920, skipExtensionImports: true })
  document.body.append(renderer.canvas)
  renderer.canvas.style.cssText = 'position:fixed;left:0;top:0;width:25%'
  const world = new Container()
  const figures: Figure[] = []
  const add = async (path: string, count: number) => {
    const file = await Figure.load(path)
    for (let i = 0; i < count; i++) figures.push(world.addChild(new Figure(file)))
  }
  for (const { skin } of heroes) await add(skin.replace('.sk', ''), 1)
  for (const name of Object.values(blows)) await add(`dragon/${name}`, EFFECTS / 6)
  for (let i = 0; i < BARS; i++) {
    const strip = { x: 60 + (i % 10) * 100, y: 20 + Math.floor(i / 10) * 20, width: 98, height: 14 }
    world.addChild(Object.assign(new Sprite(Texture.WHITE), strip))
  }

  const draw = (i: number) => {
    figures.forEach((figure, j) => {
      figure.position.set(100 + (j % 10) * 90, 300 + (j % 7) * 200)
      figure.show(2, i * 17 + j * 50)
    })
    renderer.render(world)
  }
  const [whole, bare]: number[][] = [[], []]
  for (let i = 0; i < FRAMES; i++) {
    await wait()
    // taking turns at going first, since the second finds the caches warm
    if (i % 2) whole.push(timed(runFrame))
    bare.push(timed(() => draw(i)))
    if (i % 2 === 0) whole.push(timed(runFrame))
  }
  return quick(whole.slice(WARM_UP)) / quick(bare.slice(WARM_UP))
}

Object.assign(window, { benchFight })
