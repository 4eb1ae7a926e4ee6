import { Container, Sprite, type Texture, WebGLRenderer } from 'pixi.js'
import { loader, Picture, stage } from '../src/engine'
import { UseSkill } from '../src/fight/units/effects/UseSkill'
import { openBattle, strike } from '../src/fight/units/fixture'
import { Data } from '../src/data/Data'
import { median, runFrame, startHeld, timed, wait } from './held'

const FRAMES = 500
const WARM_UP = 100

const own = [120801, 130501, 150601, 110501, 120701]
const enemies = [150101, 130401, 140301, 140601, 130101]
/** Six on each hero, beside those of the fight itself. */
const effects = [10301, 20401, 30701, 40401, 10102, 20502]

const byName = (files: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(files).map(([path, content]) => [/(?:tables|ui)\/(.*)\.json$/.exec(path)?.[1], content as object[]]),
  )
const tables = byName(import.meta.glob('../assets/tables/*.json', { eager: true, import: 'default' }))
const layouts = byName(import.meta.glob('../ui/**/*.json', { eager: true, import: 'default' }))

/** Everybody strikes over and over. */
const brawl = Array.from({ length: 300 }, (_, i) => {
  const f = (i % 10) + 1
  return strike({ f, id: [20801, 30501, 50601, 10501, 20701, 50101, 30401, 40301, 40601, 30101][f - 1], sf: i * 6, es: [f > 5 ? f - 5 : f + 5], vs: [1 + (i % 9)] })
}).flat()

interface Drawn {
  texture: Texture
  x: number
  y: number
  rotation: number
  scaleX: number
  scaleY: number
  alpha: number
}

/** Every picture of the frame that has just been drawn, as it stands on the screen. */
function read(container: Container, alpha: number, list: Drawn[]) {
  if (!container.visible || !container.renderable) return
  const opaque = alpha * container.alpha
  if (container instanceof Sprite && container.renderPipeId && container.texture.width > 1) {
    const { texture } = container
    const { a, b, c, d, tx, ty } = container.worldTransform
    const { minX, minY, maxX, maxY } = container.visualBounds
    list.push({
      texture,
      x: a * minX + c * minY + tx,
      y: b * minX + d * minY + ty,
      rotation: Math.atan2(b, a),
      scaleX: (Math.hypot(a, b) * (maxX - minX)) / texture.width,
      scaleY: (Math.sign(a * d - b * c) * Math.hypot(c, d) * (maxY - minY)) / texture.height,
      alpha: opaque,
    })
  }
  for (const child of container.children) read(child, opaque, list)
}

async function frames(count: number) {
  for (let i = 0; i < count; i++) {
    await wait()
    runFrame()
  }
}

/** The board with a fight under way. */
async function openFight() {
  await startHeld()
  loader.useAtlasMap('fileconfig.json')
  const ground = { y: 360, width: 1080, height: 1200, skin: 'common/bigImg/map_01.png' }
  stage.add(Object.assign(new Picture(), ground))
  const { board, fight, unit } = openBattle({ own, enemies }, tables, layouts)
  board.roundStart()
  await frames(100)
  fight(...brawl)
  await frames(20)
  for (let i = 0; i < 60; i++) {
    const hero = unit((i % 10) + 1)
    const row = Data.heroUtils.getHitData(effects[i % effects.length], hero.heroSize)
    if (row) hero.attach(UseSkill).buff({}, { ...row, loop: true }, 1)
  }
}

/** A frame of the fight, by the same pictures at the same places drawn directly. */
async function benchFight(): Promise<number> {
  const renderer = new WebGLRenderer()
  await renderer.init({ width: 1080, height: 1920, skipExtensionImports: true })
  document.body.append(renderer.canvas)
  renderer.canvas.style.cssText = 'position:fixed;left:0;top:0;width:25%'
  const world = new Container()
  const draw = (pictures: Drawn[]) => {
    while (world.children.length < pictures.length) world.addChild(new Sprite())
    world.children.forEach((child, i) => {
      const sprite = child as Sprite
      const picture = pictures[i]
      sprite.visible = !!picture
      if (!picture) return
      sprite.texture = picture.texture
      sprite.position.set(picture.x, picture.y)
      sprite.rotation = picture.rotation
      sprite.scale.set(picture.scaleX, picture.scaleY)
      sprite.alpha = picture.alpha
    })
    renderer.render(world)
  }
  const [whole, bare]: number[][] = [[], []]
  for (let i = 0; i < FRAMES; i++) {
    await wait()
    whole.push(timed(runFrame))
    const pictures: Drawn[] = []
    read(stage._view as Container, 1, pictures)
    bare.push(timed(() => draw(pictures)))
    if (i === WARM_UP) console.log(pictures.length)
  }
  console.log(median(whole.slice(WARM_UP)), median(bare.slice(WARM_UP)))
  return median(whole.slice(WARM_UP)) / median(bare.slice(WARM_UP))
}

openFight().then(() => Object.assign(window, { benchFight }))
