/*
 * Compares the frame time of a crowded scene with that of PixiJS, and measures how far the slowest
 * step of a scrolled list stands above the median step. The functions appear on window only once
 * the pictures are loaded and named, so a caller has to wait for them. Both put their nodes on the
 * shared stage and destroy them at the end.
 */
import { Container, Sprite as PixiSprite, Texture as PixiTexture, Text, WebGLRenderer } from 'pixi.js'
import { DisplayNode, Label, List, loader, Picture, stage } from '../src/engine'
import { runFrame, startHeld, timed, wait } from './held'

const ROUNDS = 150
const PASSES = 5
/** Number of longest frames that are measured again before they count, and how often each is. */
const SUSPECTS = 30
const AGAIN = 10

/**
 * Sorts a copy, so the caller's order survives. For an even number of values it takes the upper of
 * the middle two: of 396, the one at index 198.
 */
const median = (values: readonly number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]

/** A small round picture of some colour. */
function dot(hue: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = 48
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  context.fillStyle = `hsl(${hue} 80% 60%)`
  // An angle of 7 is more than a full turn of about 6.28, so the circle closes.
  context.arc(24, 24, 22, 0, 7)
  context.fill()
  return canvas
}

async function start() {
  await startHeld()
  const urls = Array.from({ length: 8 }, (_, i) => dot(i * 45).toDataURL())
  loader.load(urls.map(url => ({ url, type: 'image' })))
  while (!urls.every(url => loader.has(url))) {
    await wait()
    runFrame()
  }
  for (const [i, url] of urls.entries()) loader.alias(`dot${i}`, url)
}

/**
 * Stays within 50 to 950 across and 50 to 1750 down. Both renderers take their places from here,
 * so they draw the same movement.
 */
const path = (i: number, t: number) => ({
  x: 500 + 450 * Math.sin(i * 1.7 + t / 50),
  y: 900 + 850 * Math.cos(i * 2.3 + t / 70),
})

async function benchPictures() {
  let time = 0
  const pictures = Array.from({ length: 1000 }, (_, i) => Object.assign(new Picture(), { skin: `dot${i % 8}` }))
  class Swarm extends DisplayNode {
    override onUpdate() {
      pictures.forEach((picture, i) => {
        const { x, y } = path(i, time)
        picture.x = x
        picture.y = y
        picture.rotation = time
      })
    }
  }
  const ours = stage.add(new Swarm())
  for (const picture of pictures) ours.add(picture)

  const renderer = new WebGLRenderer()
  await renderer.init({ width: 1080, height: 1920, resolution: stage.frame.scale, skipExtensionImports: true })
  // beside the engine's canvas, since a canvas that nobody sees costs less
  document.body.append(renderer.canvas)
  renderer.canvas.style.cssText = 'position:fixed;left:0;top:0;width:180px'
  const scene = new Container()
  const theirs = scene.addChild(new Container())
  const textures = Array.from({ length: 8 }, (_, i) => PixiTexture.from(dot(i * 45)))
  const sprites = pictures.map((_, i) => theirs.addChild(new PixiSprite(textures[i % 8])))
  const direct = () => {
    sprites.forEach((sprite, i) => {
      const { x, y } = path(i, time)
      sprite.x = x
      sprite.y = y
      // In PixiJS `angle` counts degrees, while `rotation` would count radians.
      sprite.angle = time
    })
    renderer.render(scene)
  }

  for (let i = 0; i < 200; i++) {
    // Ten labels to a row: number 23 stands at x 300, y 180.
    const place = { x: (i % 10) * 100, y: Math.floor(i / 10) * 90 }
    ours.add(Object.assign(new Label(), { text: `出战 ${i}`, fontSize: 28, color: '#ffffff', ...place }))
    const text = theirs.addChild(new Text({ text: `出战 ${i}`, style: { fontSize: 28, fill: '#ffffff' } }))
    text.position.copyFrom(place)
  }

  // several frames of one scene in a row, since in the game no other scene empties the caches between two frames
  const [own, other]: number[][] = [[], []]
  for (let i = 0; i < ROUNDS; i++) {
    for (const [run, times] of [
      [runFrame, own],
      [direct, other],
    ] as const) {
      await wait()
      const row = Array.from({ length: 5 }, () => {
        // Time moves on before the measurement, so each frame has new places to draw.
        time += 17
        return timed(run)
      })
      // Rounds 0 to 50 only warm up. The first frame of each row is dropped because the other
      // renderer ran before it, which leaves 99 rounds of 4 frames, 396 times for each side.
      if (i > ROUNDS / 3) times.push(...row.slice(1))
    }
  }
  ours.destroy()
  renderer.destroy()
  return median(own) / median(other)
}

class Row extends DisplayNode {
  readonly icon = this.add(Object.assign(new Picture(), { width: 100, height: 100 }))
  readonly title = this.add(Object.assign(new Label(), { x: 120, fontSize: 32, color: '#ffffff' }))
  readonly count = this.add(Object.assign(new Label(), { x: 120, y: 50, fontSize: 26, color: '#ffff00', stroke: 4 }))
  constructor() {
    super()
    Object.assign(this, { width: 500, height: 110 })
  }
  /**
   * Fills the cell from its index alone: 10 gives the picture dot2 and the count 370.
   */
  override set dataSource(index: number) {
    this.icon.skin = `dot${index % 8}`
    this.title.text = `第 ${index} 名玩家`
    this.count.text = index * 37
  }
}

const STEP = 100

async function benchList() {
  const list = Object.assign(stage.add(new List()), { cellClass: Row, repeatX: 2, height: 1600, scrolls: 'vertical' })
  list.array = Array.from({ length: 1000 }, (_, i) => i)
  const times: number[] = []
  const scrollTo = (place: number) => {
    list.scroll.value = place * STEP
    runFrame()
  }
  // the shortest time at each place counts: the work there is always the same, only delays from outside differ
  const measure = async (place: number) => {
    await wait()
    times[place] = Math.min(
      times[place] ?? Infinity,
      timed(() => scrollTo(place)),
    )
  }
  // Counts the top as a place too: a scroll range of 2350 would give 24 places, 0 to 23.
  const places = Math.floor(list.scroll.max / STEP) + 1
  // Visits every place once without timing, so that work done only on a first visit does not
  // count.
  for (let place = 0; place < places; place++) scrollTo(place)
  for (let pass = 0; pass < PASSES; pass++) {
    scrollTo(0)
    for (let place = 0; place < places; place++) await measure(place)
  }
  const suspects = [...times.keys()].sort((a, b) => times[b] - times[a]).slice(0, SUSPECTS)
  for (const place of suspects) {
    for (let i = 0; i < AGAIN; i++) {
      // Starts from the place before, so that the step is as long as in the passes above.
      scrollTo(Math.max(place - 1, 0))
      await measure(place)
    }
  }
  list.destroy()
  return Math.max(...times) / median(times)
}

start().then(() => Object.assign(window, { benchPictures, benchList }))
