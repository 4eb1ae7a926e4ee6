import { loadSound, playSound } from './browserSound'
import { runFrame } from './engine'
import { report } from './errors'
import { request } from './files/request'
import { type FileContents, type Host, useHost } from './host'
import { drawing } from './look'
import { TextInput } from './nodes/input'
import { page } from './page'
import type { PixiPainter } from './paint/painter'
import { nodeAt, pointer } from './pointer'
import { stage } from './stage'
import { clock } from './time/clock'
import { frameTime } from './time/frameTime'

const FONT = '"PingFang SC", "Noto Sans CJK SC", "Source Han Sans SC", "Microsoft YaHei", sans-serif'
/** Most pixels drawn for a design unit; more would cost time and look no better. */
const MOST_DETAIL = 1.5
/** Most pixels of a picture that is decoded within a frame; larger ones are decoded on the side, from their file. */
const MOST_AT_ONCE = 40_000

/**
 * Starts the engine on a canvas and returns at once; drawing begins when the renderer is ready. If the device cannot
 * draw, the stage emits `undrawable`.
 */
export function startEngine(canvas = document.body.appendChild(document.createElement('canvas'))) {
  canvas.style.cssText = 'position:fixed;touch-action:none;user-select:none;-webkit-user-select:none'
  useHost(browserHost())
  stage.on('placed', () => {
    const { x, y, scale } = stage.frame
    const [width, height] = [stage.width * scale, stage.height * scale]
    Object.assign(canvas.style, { left: `${x}px`, top: `${y}px`, width: `${width}px`, height: `${height}px` })
  })
  stage.fit('showall')
  window.addEventListener('resize', () => makeRoom() || stage.refit())
  const finger = listen(canvas)

  let painter: PixiPainter | undefined
  import('./paint/painter')
    .then(async ({ startPainter }) => {
      painter = await startPainter(canvas)
    })
    .catch(error => {
      report(error)
      stage.emit('undrawable')
    })

  let next = 0
  const loop = (time: number) => {
    requestAnimationFrame(loop)
    const length = stage.frameRate === 'fast' ? 1000 / 60 : 1000 / 30
    if (time < next - 1) return
    next = time - next > length ? time + length : next + length
    frameTime.begin()
    runFrame()
    finger.seen()
    if (stage.rendering) painter?.draw(Math.min(stage.frame.scale * devicePixelRatio, MOST_DETAIL))
  }
  requestAnimationFrame(loop)
}

/** Whether the player could see what a press at that time, on the clock of the page, would reach. */
export const hasSeen = (time = performance.now()) => !!drawing.painter && drawing.painter.seenSince <= time

/** A busy device reports what a finger does late, but not later than this. */
const LATEST_MS = 1000

/** When it happened, on the clock of the page. Some web views and hosts give no time, or that of another clock. */
function timeOf({ timeStamp }: PointerEvent) {
  const now = performance.now()
  return timeStamp <= now && timeStamp > now - LATEST_MS ? timeStamp : now
}

/** Nobody holds a finger quite still: within so many pixels of the window from its press, it has not moved. */
const REST = 8

/** Follows one finger, or the mouse. */
function listen(canvas: HTMLCanvasElement) {
  let finger: number | undefined
  /** The running press, until the pointer moves. */
  let rest: PointerEvent | undefined
  /** The pointer has moved since the press or the last frame. */
  let hasMoved = false
  /**
   * Ends the press of a finger that is up already. It waits for the next frame, so that nodes that follow the pointer
   * still get to where the finger was lifted.
   */
  let letGo: (() => void) | undefined
  const spot = (event: PointerEvent) => {
    if (rest && Math.hypot(event.clientX - rest.clientX, event.clientY - rest.clientY) >= REST) rest = undefined
    const { clientX, clientY } = rest ?? event
    return stage.fromWindow(clientX, clientY)
  }
  const wallTimeOf = (event: PointerEvent) => clock.wall - (performance.now() - timeOf(event))

  canvas.addEventListener('pointerdown', event => {
    letGo?.()
    if (finger !== undefined || !hasSeen(timeOf(event))) return
    const { x, y } = spot(event)
    if (event.button === 2) pointer.rightClick(x, y)
    if (event.button !== 0) return
    rest = event
    finger = event.pointerId
    hasMoved = false
    // so that the events of this press also arrive from outside the canvas
    canvas.setPointerCapture(finger)
    pointer.press(x, y, wallTimeOf(event))
  })
  canvas.addEventListener('pointermove', event => {
    if (letGo || (finger !== undefined && event.pointerId !== finger)) return
    const { x, y } = spot(event)
    if (rest) return
    pointer.move(x, y)
    hasMoved = true
  })
  canvas.addEventListener('pointerup', event => {
    if (event.pointerId !== finger || letGo) return
    const { x, y } = spot(event)
    const time = wallTimeOf(event)
    const inside = x >= 0 && y >= 0 && x < stage.width && y < stage.height
    letGo = () => {
      letGo = finger = rest = undefined
      if (inside) pointer.release(x, y, time)
      else pointer.releaseOutside(time)
      if (event.pointerType !== 'mouse' || !inside) pointer.leave()
    }
    // a phone opens its keyboard only for a field that gets the focus within the event itself
    if (!hasMoved || (inside && nodeAt({ x, y }) instanceof TextInput)) letGo()
  })
  const cancel = () => {
    if (finger === undefined || letGo) return
    finger = rest = undefined
    pointer.cancel()
    pointer.leave()
  }
  canvas.addEventListener('pointercancel', event => event.pointerId === finger && cancel())
  // nobody may tell when the finger is lifted then
  window.addEventListener('visibilitychange', cancel)
  canvas.addEventListener('pointerleave', () => finger === undefined && pointer.leave())
  canvas.addEventListener('contextmenu', event => event.preventDefault())
  return {
    /** To be called after each frame. */
    seen() {
      hasMoved = false
      letGo?.()
    },
  }
}

export function browserHost(): Host {
  const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D

  /** `place` is where the browser reads the file, `url` the address under which it is known. */
  const readers: { [K in keyof FileContents]: (place: string, url: string) => Promise<FileContents[K]> } = {
    async image(url) {
      // the hosts of mini-games open pictures by their addresses alone
      const file = 'createImageBitmap' in globalThis ? await (await request(url)).blob() : undefined
      const place = file ? URL.createObjectURL(file) : url
      const image = new Image()
      image.crossOrigin = 'anonymous'
      try {
        await new Promise((resolve, reject) => {
          image.onload = resolve
          image.onerror = reject
          image.src = place
        })
        const { naturalWidth: width, naturalHeight: height } = image
        // the browser would keep the pixels of the element beside those of the file
        if (file && width * height > MOST_AT_ONCE) return { image, file, width, height }
        // WebKit crashes, or shows nothing, when a picture is drawn while it is still being decoded
        await image.decode?.().catch(() => {})
        return { image, width, height }
      } finally {
        if (file) URL.revokeObjectURL(place)
      }
    },
    json: async url => (await request(url)).json(),
    text: async url => (await request(url)).text(),
    buffer: async url => (await request(url)).arrayBuffer(),
    sound: loadSound,
  }

  return {
    font: FONT,
    context,
    read(kind, url, done, bytes) {
      const place = bytes ? URL.createObjectURL(new Blob([bytes])) : url
      readers[kind](place, url)
        .finally(() => bytes && URL.revokeObjectURL(place))
        .then(
          content => done(content),
          () => done(),
        )
    },
    play: playSound,
    edit,
  }
}

/** The field being edited, on devices whose keyboard takes room from the window. */
let edited: TextInput | undefined

/** Design units that stay free between a field and the keyboard, so that the edge of its box shows, too. */
const BENEATH = 24

/** Moves the stage until the whole field shows above the keyboard; false if no keyboard takes room from the window. */
const makeRoom = () => !!edited && stage.makeRoom(edited.toStage({ x: 0, y: edited.height }).y + BENEATH)

/** Code of a key that confirms a composed text. In Safari, the composition has ended by then. */
const CONFIRMING = 229

/** A text field of the browser over the node, so that the device's keyboard and input methods work. */
function edit(input: TextInput) {
  const field = document.createElement('input')
  Object.assign(field.style, {
    position: 'fixed',
    boxSizing: 'border-box',
    padding: '0',
    border: 'none',
    outline: 'none',
    background: 'transparent',
    color: input.color,
    textAlign: input.align,
  })
  const place = () => {
    const { scale, x, y } = stage.frame
    const corner = input.toStage({ x: 0, y: 0 })
    const end = input.toStage({ x: input.width, y: input.height })
    const zoom = (scale * (end.x - corner.x)) / input.width
    Object.assign(field.style, {
      left: `${x + corner.x * scale}px`,
      top: `${y + corner.y * scale}px`,
      width: `${(end.x - corner.x) * scale}px`,
      height: `${(end.y - corner.y) * scale}px`,
      font: `${input.bold ? 'bold ' : ''}${input.fontSize * zoom}px ${FONT}`,
    })
  }
  place()
  stage.on('placed', place, field)
  field.value = input.text
  field.placeholder = input.prompt
  if (input.digitsOnly) field.inputMode = 'numeric'
  const take = () => {
    const allowed = input.enter(field.value)
    if (field.value !== allowed) field.value = allowed
  }
  // a text that an input method is still composing must not be changed
  field.addEventListener('input', event => (event as InputEvent).isComposing || take())
  field.addEventListener('compositionend', take)
  field.addEventListener('keydown', event => {
    if (event.key === 'Enter' && !event.isComposing && event.keyCode !== CONFIRMING) field.blur()
  })
  field.addEventListener('blur', () => input.endEditing())
  document.body.append(field)
  field.focus()
  if (page.isAndroid || page.isIOS) edited = input
  // the keyboard may still be open from another field
  makeRoom()
  return () => {
    take()
    edited = undefined
    stage.off('placed', place, field)
    field.remove()
  }
}
