import {
  type DisplayNode,
  glowFilter,
  grayFilter,
  Label,
  loader,
  Panel,
  Picture,
  Sprite,
  stage,
  startEngine,
  timers,
  tintFilter,
  tweens,
} from '../src/engine'
import { drawing } from '../src/engine/look'

/** More picture files than the graphics memory holds at once on some devices. */
const SWATCHES = 30

/** A picture of 40 x 40, red unless told otherwise, green inside an edge of 10 if it is framed. */
function paint(isFramed: boolean, colour = '#ff0000'): string {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = 40
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  context.fillStyle = colour
  context.fillRect(0, 0, 40, 40)
  context.fillStyle = '#00ff00'
  if (isFramed) context.fillRect(10, 10, 20, 20)
  return canvas.toDataURL()
}

const put = <T extends DisplayNode>(parent: DisplayNode, node: T, settings: Partial<T>) =>
  Object.assign(parent.add(node), settings)

function draw() {
  stage.background = '#202040'
  const picture = (parent: DisplayNode, x: number, y: number, settings: Partial<Picture> = {}) =>
    put(parent, new Picture(), { skin: 'framed', x, y, ...settings })

  // nine-slice: the edge stays 10 wide
  picture(stage, 0, 0, { grid: '10,10,10,10', width: 200, height: 100 })
  // a child is not scaled with its picture
  picture(picture(stage, 220, 0, { width: 200, height: 100 }), 100, 50)

  // a scrolled panel clips
  const panel = put(stage, new Panel(), { x: 0, y: 120, width: 100, height: 100 })
  picture(panel, 0, 0, { width: 100, height: 400 })
  panel.scroll.value = 250
  picture(stage, 120, 120, { width: 100, height: 100, clip: { x: 0, y: 0, width: 50, height: 50 } })

  // a hole in a dark cover
  const dim = put(stage, new Sprite(), { x: 240, y: 120, cached: true })
  dim.draw.rect(0, 0, 200, 100, { color: '#0000ff', alpha: 1 })
  const hole = put(dim, new Sprite(), { x: 100, y: 50, blend: 'erase' })
  hole.draw.circle(0, 0, 40, { color: '#ffffff' })

  // colours
  picture(stage, 0, 240, { filters: [grayFilter] })
  picture(stage, 60, 240, { filters: [tintFilter('#ff00ff')] })
  picture(stage, 140, 240, { filters: [glowFilter('#ffff00', 10)] })

  // a snapshot of the node with its children, drawn at its own scale
  const original = picture(stage, 220, 240, { width: 40, height: 40, scaleX: 2, scaleY: 2, rotation: 10 })
  put(original, new Sprite(), { x: 15, y: 15 }).draw.rect(0, 0, 10, 10, { color: '#ffffff' })
  put(stage, new Sprite(), { x: 360, y: 240, texture: original.snapshot(80, 80) })
  put(stage, new Sprite(), { x: 460, y: 240, texture: original.snapshot(40, 40, -40, -40) })

  for (let i = 0; i < SWATCHES; i++) picture(stage, i * 15, 360, { skin: `swatch${i}`, width: 15, height: 30 })

  // changes after all this has been drawn
  const traveller = picture(stage, 0, 300)
  const lost = picture(stage, 60, 300, { skin: 'plain' })
  const copy = original.snapshot(40, 40)
  put(stage, new Sprite(), { x: 120, y: 300, texture: copy })
  timers.afterFrames(2, lost, () => {
    traveller.detach()
    traveller.x = 180
    loader.drop('plain')
    copy.destroy()
  })
  timers.afterFrames(4, stage, () => {
    stage.add(traveller)
  })

  put(stage, new Label(), {
    ...{ x: 0, y: 400, width: 500, fontSize: 60, text: '出战英雄 88\nHello gjp 😀', color: '#ffffff', stroke: 6 },
    ...{ strokeColor: '#1A1440', align: 'center', bold: true },
  })

  // the same text in its own size, enlarged, grown by an animation, and back from an enlargement
  const text = (x: number, settings: Partial<Label>) =>
    put(stage, new Label(), { x, y: 600, text: '护盾', color: '#ffffff', ...settings })
  text(0, { fontSize: 60 })
  text(200, { fontSize: 30, scaleX: 2, scaleY: 2 })
  tweens.to(text(400, { fontSize: 30 }), { scaleX: 2, scaleY: 2 }, 100)
  const shrinking = text(600, { fontSize: 60, scaleX: 2.5, scaleY: 2.5 })
  timers.afterFrames(3, shrinking, () => Object.assign(shrinking, { scaleX: 1, scaleY: 1 }))
}

/** Asks for a missing sound twice: it must fail each time. */
function loadMissing(time: number) {
  const done = () => {
    document.body.dataset.failures = String(time)
    if (time < 2) loadMissing(time + 1)
  }
  loader.load([{ url: 'none.mp3', type: 'sound' }], { done })
}

startEngine()
Object.assign(window, { stage })
loadMissing(1)
const pictures: Record<string, string> = { framed: paint(true), plain: paint(false) }
for (let i = 0; i < SWATCHES; i++) pictures[`swatch${i}`] = paint(false, `rgb(0, ${i}, 255)`)
loader.load(
  Object.values(pictures).map(url => ({ url, type: 'image' })),
  {
    done() {
      for (const [name, url] of Object.entries(pictures)) loader.alias(name, url)
      const begin = () => {
        if (!drawing.painter) return
        timers.clearAll(stage)
        draw()
        timers.afterFrames(6, stage, () => {
          document.title = 'ready'
        })
      }
      timers.everyFrames(1, stage, begin)
    },
  },
)
