import { ColorMatrixFilter, Container, Graphics, Sprite, Text, Texture, WebGLRenderer } from 'pixi.js'
import { Data } from '../src/data/Data'
import { grayFilter, Label, loader, Picture, stage } from '../src/engine'
import { UseSkill } from '../src/fight/units/effects/UseSkill'
import { openBattle, strike } from '../src/fight/units/fixture'
import { Figure } from './figure'
import { quick, runFrame, slow, startHeld, timed, wait } from './held'

const FRAMES = 500
const WARM_UP = 100
const EFFECTS = 60
/** Number of strips that make up the bars of the heroes. */
const BARS = 60
/** What the screen shows around the board: grey bonds, tower bars that drain, numbers that run. */
const GREYS = 5
const CLIPS = 6
const TEXTS = 10
const SIDE = 60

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

const place = (row: number, i: number) => ({ x: 20 + i * (SIDE + 20), y: 100 + row * (SIDE + 20) })
/** Height of a tower bar, and the text of a running number, at a given time. */
const levelAt = (time: number) => 5 + (time % (SIDE - 5))
const numberAt = (time: number, i: number) => String(Math.floor(time / 6) * 7 + i)

/** Adds the surroundings of the board as the game draws them. Gives a function that moves them. */
function surround() {
  const picture = (row: number, i: number) =>
    stage.add(
      Object.assign(new Picture(), { skin: 'common/comp/disc.png', width: SIDE, height: SIDE, ...place(row, i) }),
    )
  for (let i = 0; i < GREYS; i++) picture(0, i).filters = [grayFilter]
  const clips = Array.from({ length: CLIPS }, (_, i) => {
    const clip = { x: 0, y: 0, width: SIDE, height: SIDE }
    picture(1, i).clip = clip
    return clip
  })
  const texts = Array.from({ length: TEXTS }, (_, i) =>
    stage.add(Object.assign(new Label(), { fontSize: 30, color: '#ffffff', ...place(2, i) })),
  )
  return (time: number) => {
    for (const clip of clips) clip.height = levelAt(time)
    for (const [i, text] of texts.entries()) text.text = numberAt(time, i)
  }
}

/** Adds the same surroundings, written directly on the drawing library. */
function surroundBare(world: Container) {
  const sprite = (row: number, i: number) =>
    world.addChild(Object.assign(new Sprite(Texture.WHITE), { width: SIDE, height: SIDE, ...place(row, i) }))
  for (let i = 0; i < GREYS; i++) {
    const grey = new ColorMatrixFilter()
    grey.greyscale(0.5, false)
    sprite(0, i).filters = [grey]
  }
  const masks = Array.from({ length: CLIPS }, (_, i) => {
    const mask = world.addChild(new Graphics().rect(0, 0, SIDE, SIDE).fill(0xffffff))
    mask.position.copyFrom(place(1, i))
    sprite(1, i).mask = mask
    return mask
  })
  const texts = Array.from({ length: TEXTS }, (_, i) => {
    const text = world.addChild(new Text({ style: { fontSize: 30, fill: '#ffffff' } }))
    text.position.copyFrom(place(2, i))
    return text
  })
  return (time: number) => {
    for (const mask of masks) mask.scale.y = levelAt(time) / SIDE
    for (const [i, text] of texts.entries()) text.text = numberAt(time, i)
  }
}

/**
 * Time for a frame of the fight, divided by that for one that draws the same figures directly. The usual frames are
 * compared, and the long ones; the worse result counts.
 */
async function benchFight(): Promise<number> {
  const heroes = await openFight()
  const move = surround()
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

  const moveBare = surroundBare(world)

  const draw = (i: number) => {
    moveBare(i)
    figures.forEach((figure, j) => {
      figure.position.set(100 + (j % 10) * 90, 300 + (j % 7) * 200)
      figure.show(2, i * 17 + j * 50)
    })
    renderer.render(world)
  }
  const drawWhole = (i: number) => {
    move(i)
    runFrame()
  }
  const [whole, bare]: number[][] = [[], []]
  for (let i = 0; i < FRAMES; i++) {
    await wait()
    // each goes first every other time, since the second one finds the caches warm
    if (i % 2) whole.push(timed(() => drawWhole(i)))
    bare.push(timed(() => draw(i)))
    if (i % 2 === 0) whole.push(timed(() => drawWhole(i)))
  }
  const [own, other] = [whole.slice(WARM_UP), bare.slice(WARM_UP)]
  return Math.max(quick(own) / quick(other), slow(own) / slow(other))
}

/** Opens the fight without the comparison. Its first frames load the files of what it shows. */
async function warmUp() {
  await openFight()
  await frames(WARM_UP)
}
const playFight = () => frames(FRAMES)

Object.assign(window, { benchFight, warmUp, playFight })
