import { loadSound, loopSound, playSound } from './browserSound'
import { runFrame } from './engine'
import { report } from './errors'
import { request } from './files/request'
import { type FileContents, type Host, useHost } from './host'
import { TextInput } from './nodes/input'
import { page } from './page'
import type { PixiPainter } from './paint/painter'
import { nodeAt, pointer } from './pointer'
import { stage } from './stage'
import { clock } from './time/clock'
import { turn } from './time/turn'

const FONT = '"PingFang SC", "Noto Sans CJK SC", "Source Han Sans SC", "Microsoft YaHei", sans-serif'
/** More pixels for a design unit than this cost time and show nothing. */
const MOST_DETAIL = 1.5

/**
 * Starts the engine on a canvas. It returns at once; drawing begins when the renderer is ready. Where it cannot, the
 * stage says so: "undrawable".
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
    turn.begin()
    runFrame()
    finger.seen()
    if (stage.rendering) painter?.draw(Math.min(stage.frame.scale * devicePixelRatio, MOST_DETAIL))
  }
  requestAnimationFrame(loop)
}

/** Follows one finger, or the mouse. */
function listen(canvas: HTMLCanvasElement) {
  let finger: number | undefined
  /** Since the press or the last frame. */
  let hasMoved = false
  /** The finger is up, but whoever follows it from frame to frame has not seen yet where it was let go. */
  let letGo: (() => void) | undefined
  const spot = (event: PointerEvent) => stage.fromWindow(event.clientX, event.clientY)
  const timeOf = (event: PointerEvent) => clock.wall - Math.max(0, performance.now() - event.timeStamp)

  canvas.addEventListener('pointerdown', event => {
    letGo?.()
    const { x, y } = spot(event)
    if (event.button === 2) pointer.rightClick(x, y)
    if (event.button !== 0 || finger !== undefined) return
    finger = event.pointerId
    hasMoved = false
    // what happens to the press outside the canvas is heard of, too
    canvas.setPointerCapture(finger)
    pointer.press(x, y, timeOf(event))
  })
  canvas.addEventListener('pointermove', event => {
    if (letGo || (finger !== undefined && event.pointerId !== finger)) return
    const { x, y } = spot(event)
    pointer.move(x, y)
    hasMoved = true
  })
  const end = (event: PointerEvent) => {
    if (event.pointerId !== finger || letGo) return
    const { x, y } = spot(event)
    const time = timeOf(event)
    const inside = x >= 0 && y >= 0 && x < stage.width && y < stage.height
    letGo = () => {
      letGo = finger = undefined
      if (event.type === 'pointerup' && inside) pointer.release(x, y, time)
      else pointer.cancel()
      if (event.pointerType !== 'mouse' || !inside) pointer.leave()
    }
    // a phone opens its keyboard only for a field that is entered within the event itself
    if (!hasMoved || (inside && nodeAt({ x, y }) instanceof TextInput)) letGo()
  }
  canvas.addEventListener('pointerup', end)
  canvas.addEventListener('pointercancel', end)
  canvas.addEventListener('pointerleave', () => finger === undefined && pointer.leave())
  canvas.addEventListener('contextmenu', event => event.preventDefault())
  return {
    /** A frame has run. */
    seen() {
      hasMoved = false
      letGo?.()
    },
  }
}

export function browserHost(): Host {
  const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D

  /** What is there already is read from a place that the browser gives it, but known by its address. */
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
        // WebKit crashes, or shows nothing, when a picture is drawn while it is still being decoded
        await image.decode().catch(() => {})
      } finally {
        if (file) URL.revokeObjectURL(place)
      }
      return { image, file, width: image.naturalWidth, height: image.naturalHeight }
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
    loop: loopSound,
    edit,
  }
}

/** The field that is edited, unless the device has no keyboard that could take room. */
let edited: TextInput | undefined

/** What stays free between a field and the keyboard: the edge of its box, too, is to be seen. */
const BENEATH = 24

/** The whole field shows above the keyboard; false: there is none that takes room from the window. */
const makeRoom = () => !!edited && stage.makeRoom(edited.toStage({ x: 0, y: edited.height }).y + BENEATH)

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
  // while an input method composes, the field is its own
  field.addEventListener('input', event => (event as InputEvent).isComposing || take())
  field.addEventListener('compositionend', take)
  field.addEventListener('keydown', event => event.key === 'Enter' && !event.isComposing && field.blur())
  field.addEventListener('blur', () => input.endEditing())
  document.body.append(field)
  field.focus()
  if (page.isAndroid || page.isIOS) edited = input
  // it may still be open for another field
  makeRoom()
  return () => {
    take()
    edited = undefined
    stage.off('placed', place, field)
    field.remove()
  }
}
