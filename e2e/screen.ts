import { GCSystem } from 'pixi.js'
import { DisplayNode, Label, loader, Picture, Sprite, stage, startEngine, timers } from '../src/engine'

/** More texts than a machine draws within a frame. */
const TEXTS = 600

// what isn't drawn leaves the graphics memory within moments
Object.assign(GCSystem.defaultOptions, { gcMaxUnusedTime: 2000, gcFrequency: 200 })

/** What the player has seen, one after the other. */
const seen: string[] = []
export const state = {
  seen,
  /** What he saw at each press that has reached the new screen. */
  pressed: [] as string[],
  /** Pictures that have left the graphics memory, and those that were decoded within a frame. */
  dropped: 0,
  decoded: 0,
  open,
  close,
}

/** A picture that is too large to be decoded within a frame. */
function paint() {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = 1400
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  context.fillStyle = '#00ff00'
  context.fillRect(0, 0, 1400, 1400)
  return canvas.toDataURL()
}

const box = (x: number, color: string) => {
  const sprite = Object.assign(new Sprite(), { x, width: 100, height: 100 })
  sprite.draw.rect(0, 0, 100, 100, { color })
  return sprite
}

/** Its first and its last node stand at both sides of its picture. */
const screen = new DisplayNode()

function build() {
  screen.add(box(0, '#ff0000')).on('mousedown', () => state.pressed.push(seen.at(-1) ?? ''))
  screen.add(Object.assign(new Picture(), { skin: 'green', x: 100, width: 100, height: 100 }))
  for (let i = 0; i < TEXTS; i++) screen.add(Object.assign(new Label(), { text: `出战 ${i}`, y: 200 + (i % 60) * 20 }))
  screen.add(box(200, '#ff0000'))
}

function open() {
  if (!screen.children.length) build()
  stage.add(screen)
}

function close() {
  screen.detach()
}

/** Notes what the last frame has drawn: a letter for each of the three places. */
function look(gl: WebGL2RenderingContext) {
  const pixel = new Uint8Array(4)
  const scale = gl.drawingBufferHeight / stage.height
  const colors = [50, 150, 250].map(x => {
    gl.readPixels(x * scale, gl.drawingBufferHeight - 50 * scale, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel)
    return pixel[0] ? 'r' : pixel[1] ? 'g' : pixel[2] ? 'b' : '-'
  })
  const picture = colors.join('')
  // the last picture stays where nothing is drawn
  if (picture !== '---' && seen.at(-1) !== picture) seen.push(picture)
}

const { deleteTexture, texImage2D } = WebGL2RenderingContext.prototype
WebGL2RenderingContext.prototype.deleteTexture = function (texture) {
  state.dropped++
  deleteTexture.call(this, texture)
}
WebGL2RenderingContext.prototype.texImage2D = function (...args: unknown[]) {
  if (args.at(-1) instanceof HTMLImageElement) state.decoded++
  Reflect.apply(texImage2D, this, args)
}

startEngine()
stage.background = '#0000ff'
const canvas = document.querySelector('canvas') as HTMLCanvasElement
const green = paint()
loader.load([{ url: green, type: 'image' }], { done: () => loader.alias('green', green) })
// something always moves
const runner = stage.add(box(0, '#ffffff'))
timers.everyFrames(1, runner, () => {
  runner.y = 1000 + (runner.y % 100) + 1
})
const watch = () => {
  requestAnimationFrame(watch)
  const gl = loader.has('green') && canvas.getContext('webgl2')
  if (!gl) return
  look(gl)
  // a finger that never rests
  const finger = { pointerId: 1, clientX: 25, clientY: 25, bubbles: true }
  for (const type of ['pointerdown', 'pointerup']) canvas.dispatchEvent(new PointerEvent(type, finger))
}
requestAnimationFrame(watch)
Object.assign(window, { state })
