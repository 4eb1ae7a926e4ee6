import 'pixi.js/unsafe-eval'
import {
  Container,
  extensions,
  FilterPipe,
  FilterSystem,
  Graphics,
  NineSliceSprite,
  Texture as PixiTexture,
  Rectangle,
  WebGLRenderer,
} from 'pixi.js'
import type { Texture } from '../files/texture'
import type { Rect } from '../geometry'
import {
  CHILDREN,
  type Command,
  drawing,
  EVERYTHING,
  type Fill,
  FORM,
  LOOK,
  type Look,
  type Painter,
  type Part,
  STYLE,
} from '../look'
import type { DisplayNode } from '../node'
import { stage } from '../stage'
import { frameTime } from '../time/frameTime'
import { arrivals } from './arrivals'
import { Box, Piece } from './box'
import { css } from './color'
import { Curtain, SCREEN } from './curtain'
import { effectOf } from './effects'
import { Lettering } from './lettering'
import { enlargement, isSharp } from './sharpness'
import { drawnTexture, pixiTexture, recall } from './textures'

/** Ten seconds. A phone that has taken the graphics memory away gives it back within this time or never. */
const MOST_BLIND_FRAMES = 600

/** What the library draws for one node. The box itself shows a plain picture or a text, `beneath` all the rest. */
class NodeView extends Box {
  readonly node: DisplayNode
  lettering: Lettering | undefined
  /** Under the children of the node: what a box cannot show, and the window of its clip. */
  beneath: Container | undefined
  slices: NineSliceSprite | undefined
  ink: Graphics | undefined
  caption: Box | undefined
  parts: Piece[] = []
  /** Set if the node shows nothing but this picture. */
  plain: { texture: PixiTexture; width: number; height: number } | undefined
  /** How the clip is drawn: by a mask over everything, or by a cut of the plain picture. */
  window: Graphics | undefined
  cut: PixiTexture | undefined

  constructor(node: DisplayNode) {
    super()
    this.node = node
  }

  /** Brings back what it shows and has left the graphics memory meanwhile. */
  recall() {
    for (const shown of [this, this.slices, ...this.parts]) if (shown) recall(shown.texture.source)
  }

  /** Adds something under the children. */
  under<T extends Container>(child: T): T {
    this.beneath ??= this.addChildAt(new Container(), 0)
    return this.beneath.addChild(child)
  }
}

/** After so many frames without a change, a node has come to its size. */
const RESTED = 6

/** Less than anybody sees of a pixel. */
const HAIR = 1e-9

/** Keeps the library's display list in step with the tree. Only what has changed since the last frame is touched. */
export class PixiPainter implements Painter {
  readonly #renderer: WebGLRenderer
  readonly #world = new Container()
  #queue: DisplayNode[] = []
  readonly #clipped = new Set<DisplayNode>()
  readonly #cached = new Set<DisplayNode>()
  /** Nodes whose texts may be shown in another size than they were drawn for, and the frames until that is looked at. */
  readonly #resized = new Map<DisplayNode, number>()
  /** Pixels for a design unit. */
  #detail = 0
  /** Size of the stage that the canvas was made for. */
  readonly #size = { width: 0, height: 0 }
  /** Frames since the graphics memory was lost. */
  #blindFrames = 0
  #changed = true
  readonly #curtain = new Curtain()

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
    this.#world.addChild(viewOf(stage))
    renderer.canvas.addEventListener('webglcontextrestored', () => this.#restore())
  }

  get seenSince() {
    return this.#curtain.seenSince
  }

  enter(node: DisplayNode) {
    if (node._stale) this.#queue.push(node)
    if (node._place instanceof NodeView) {
      node._place.recall()
      if (node._place.lettering) this.#resized.set(node, 0)
    }
    this.#curtain.enter()
  }

  touch(node: DisplayNode) {
    this.#queue.push(node)
  }

  moved(node: DisplayNode) {
    this.#changed = true
    if (!this.#cached.size) return
    for (let above: DisplayNode | undefined = node; above; above = above.parent) {
      if (above.cached) viewOf(above).updateCacheTexture()
    }
  }

  release(node: DisplayNode) {
    const view = node._place
    if (!(view instanceof NodeView)) return
    node._place = { x: view.x, y: view.y, angle: node.rotation }
    this.#clipped.delete(node)
    this.#cached.delete(node)
    view.lettering?.destroy()
    view.cut?.destroy()
    view.beneath?.destroy({ children: true })
    view.destroy()
  }

  /** Draws a frame if anything in it differs from the last; `detail` is the number of pixels for a design unit. */
  draw(detail: number) {
    if (this.#renderer.context.isLost) {
      this.#curtain.close()
      if (++this.#blindFrames === MOST_BLIND_FRAMES) stage.emit('undrawable')
      return
    }
    const { width, height } = this.#size
    if (detail !== this.#detail || width !== stage.width || height !== stage.height) this.#resize(detail)
    this.#sharpen()
    if (!this.#catchUp()) return
    for (const node of this.#clipped) {
      if (node.onDisplay) this.#clip(node)
      else leave(this.#clipped, node)
    }
    for (const node of this.#cached) if (!node.onDisplay) leave(this.#cached, node)
    if (this.#changed) this.#renderer.render({ container: this.#world, clearColor: css(stage.background) })
    this.#changed = false
    this.#curtain.open()
  }

  /** Has texts drawn anew that are enlarged now, or no longer are. */
  #sharpen() {
    for (const [node, frames] of this.#resized) {
      if (frames) this.#resized.set(node, frames - 1)
      else {
        this.#resized.delete(node)
        if (node.onDisplay) for (const text of tree(node)) if (isBlurred(text)) text._touch(LOOK)
      }
    }
  }

  /** Brings the drawing up to date. False: something is missing yet, and the last picture stays. */
  #catchUp(): boolean {
    const isScreen = this.#curtain.isClosed
    // a screen that has taken too long is completed at once, since nobody may see half of it
    const isDue = isScreen && this.#curtain.isLate
    const hasTime = () => isDue || frameTime.isLeft
    const queue = this.#queue
    this.#queue = []
    let made = 0
    for (const node of queue) {
      if (!node._stale || !node.onDisplay) continue
      if (isScreen && made >= SCREEN && !hasTime()) {
        this.#queue.push(node)
        continue
      }
      if (node._stale === EVERYTHING) made++
      this.#update(node)
    }
    const isNew = !this.#queue.length && arrivals.take(this.#renderer, hasTime)
    if (isDue) arrivals.complete()
    if (isNew || isDue) {
      this.#changed = true
      // what was kept as one picture may have been drawn without the new one
      for (const node of this.#cached) viewOf(node).updateCacheTexture()
    }
    // a frame that has spent its time on preparing a screen doesn't draw it, too
    const isSpent = isScreen && (made > 0 || isNew || this.#curtain.isGrowing) && !hasTime()
    return this.#curtain.mayOpen(!this.#queue.length && !arrivals.waiting && !isSpent)
  }

  snapshot(node: DisplayNode, width: number, height: number, offsetX: number, offsetY: number): Texture {
    for (const one of tree(node)) if (one._stale) this.#update(one)
    // it is drawn once only, so its pictures cannot come later
    arrivals.complete()
    const view = viewOf(node)
    const { target, texture } = drawnTexture(Math.max(width, 1), Math.max(height, 1), this.#detail || 1)
    // the view is drawn inside a holder, since the library keeps treating as a root what it once drew as one
    const { parent } = view
    const place = view.position.clone()
    const index = parent?.getChildIndex(view)
    const holder = new Container()
    holder.addChild(view)
    view.position.set(offsetX, offsetY)
    view.pivot.set(node._scrollX, node._scrollY)
    view.angle = 0
    this.#renderer.render({ container: holder, target, clearColor: [0, 0, 0, 0] })
    holder.removeChild(view)
    if (parent) parent.addChildAt(view, index as number)
    view.position.copyFrom(place)
    view.angle = node.rotation
    this.#form(view, node)
    holder.destroy()
    return texture
  }

  /** The graphics memory has come back empty. The library refills it, except for what it has drawn there itself. */
  #restore() {
    this.#renderer.texture.resetState()
    for (const node of this.#cached) viewOf(node).updateCacheTexture()
    this.#blindFrames = 0
    this.#changed = true
  }

  #resize(detail: number) {
    const { width, height } = Object.assign(this.#size, { width: stage.width, height: stage.height })
    // half a pixel more is rounded down, since nothing would be drawn there
    this.#renderer.resize(width, height, detail - HAIR)
    this.#changed = true
    if (detail !== this.#detail) for (const node of tree(stage)) if (node._look()?.text) node._touch(LOOK)
    this.#detail = detail
  }

  #update(node: DisplayNode) {
    const view = viewOf(node)
    const stale = node._stale
    node._stale = 0
    if (stale & LOOK) this.#look(view, node._look())
    if (stale & FORM) this.#form(view, node)
    if (stale & STYLE) this.#style(view, node)
    if (stale & CHILDREN) arrange(view, node)
    this.moved(node)
  }

  #form(view: NodeView, node: DisplayNode) {
    const pivot = node._pivot()
    if (view.scale.x !== node.scaleX) this.#resized.set(node, RESTED)
    view.scale.set(node.scaleX, node.scaleY)
    view.pivot.set(pivot.x + node._scrollX, pivot.y + node._scrollY)
  }

  #style(view: NodeView, node: DisplayNode) {
    view.alpha = node.alpha
    view.visible = node.visible
    view.blendMode = node.blend === 'erase' ? 'erase' : 'inherit'
    if (node.filters.length || view.filters?.length) view.filters = node.filters.map(effectOf)
    if (node.cached !== view.isCachedAsTexture) {
      view.cacheAsTexture(node.cached)
      // the library has prepared the node's own picture for its former root, and must do so anew
      view.unload()
    }
    if (node.cached) this.#cached.add(node)
    else this.#cached.delete(node)
    if (node._window) this.#clipped.add(node)
    else if (this.#clipped.delete(node)) {
      closeWindow(view)
      view.renderable = true
      if (view.plain) view.show(view.plain.texture, 0, 0, view.plain.width, view.plain.height)
    }
  }

  /**
   * Brings the clip up to date, whose numbers may change unnoticed. A mask takes draw calls of its own, so a node with
   * an empty window is not drawn at all, and a plain picture, such as a bar, is cut instead.
   */
  #clip(node: DisplayNode) {
    const window = node._window
    if (!window) return
    const view = viewOf(node)
    const isOpen = window.width > 0 && window.height > 0
    if (isOpen !== view.renderable) {
      view.renderable = isOpen
      this.#changed = true
    }
    if (!isOpen) return
    if (view.plain && !node.children.length) {
      closeWindow(view)
      if (cutOut(view, view.plain, window)) this.#changed = true
    } else if (openWindow(view, window.x + node._scrollX, window.y + node._scrollY, window)) this.#changed = true
  }

  #look(view: NodeView, look: Look | undefined) {
    const { picture, drawing, text, parts } = look ?? {}
    const texture = picture && pixiTexture(picture.texture)
    const plain = texture && !picture.grid
    if (plain) view.show(texture, 0, 0, picture.width, picture.height)
    view.plain = plain && !drawing?.length && !text && !parts ? { ...picture, texture } : undefined

    if (texture && picture.grid) {
      const [topHeight, rightWidth, bottomHeight, leftWidth] = picture.grid
      const { width, height } = picture
      view.slices ??= view.under(new NineSliceSprite({ texture }))
      Object.assign(view.slices, { texture, topHeight, rightWidth, bottomHeight, leftWidth, width, height })
    }
    if (view.slices) view.slices.visible = !!(texture && picture.grid)

    if (drawing?.length || view.ink) {
      view.ink ??= view.under(new Graphics())
      view.ink.clear()
      for (const command of drawing ?? []) ink(view.ink, command)
    }

    if (text) {
      view.lettering ??= new Lettering()
      if (picture) view.caption ??= view.under(new Box())
      view.lettering.enlargement = enlargement(view.node)
      view.lettering.draw(view.caption ?? view, text, (this.#detail || 1) * view.lettering.enlargement)
      // copied now, so that the texts of a new screen do not all reach the graphics memory in the frame that shows them
      this.#renderer.texture.initSource((view.caption ?? view).texture.source)
    }
    if (!text) view.caption?.clear()
    if (!plain && (!text || view.caption)) view.clear()

    if (parts || view.parts.length) assemble(view, parts ?? [])
  }
}

/** Starts drawing on a canvas, from the tree as it stands then. */
export async function startPainter(canvas: HTMLCanvasElement) {
  // the only extensions needed of those that the library would load by itself; the others handle its own pointer events
  extensions.add(FilterSystem, FilterPipe)
  const renderer = new WebGLRenderer()
  await renderer.init({
    canvas,
    width: stage.width,
    height: stage.height,
    antialias: false,
    skipExtensionImports: true,
  })
  const painter = new PixiPainter(renderer)
  drawing.painter = painter
  for (const node of tree(stage)) if (node._stale) painter.touch(node)
  return painter
}

function viewOf(node: DisplayNode): NodeView {
  if (node._place instanceof NodeView) return node._place
  const view = new NodeView(node)
  view.position.copyFrom(node._place)
  view.angle = node.rotation
  node._place = view
  return view
}

/** Masks a view by a rectangle; false: it is masked so already. */
function openWindow(view: NodeView, x: number, y: number, { width, height }: Rect): boolean {
  if (!view.window) {
    view.window = view.under(new Graphics().rect(0, 0, 1, 1).fill(0xffffff))
    view.mask = view.window
  }
  const { position, scale } = view.window
  if (position.x === x && position.y === y && scale.x === width && scale.y === height) return false
  position.set(x, y)
  scale.set(width, height)
  return true
}

function closeWindow(view: NodeView) {
  if (!view.window) return
  view.mask = null
  view.window.destroy()
  view.window = undefined
}

/** Shows of a plain picture what lies in the window; false: it shows that already. */
function cutOut(view: NodeView, { texture, width, height }: NonNullable<NodeView['plain']>, window: Rect): boolean {
  const left = Math.max(window.x, 0)
  const top = Math.max(window.y, 0)
  const shownWidth = Math.max(Math.min(window.x + window.width, width) - left, 0)
  const shownHeight = Math.max(Math.min(window.y + window.height, height) - top, 0)
  const { minX, minY, maxX, maxY } = view.visualBounds
  const isSame = minX === left && minY === top && maxX === left + shownWidth && maxY === top + shownHeight
  if (isSame && view.texture === view.cut) return false
  const [across, down] = [texture.frame.width / width, texture.frame.height / height]
  view.cut ??= new PixiTexture({ source: texture.source, frame: new Rectangle() })
  view.cut.source = texture.source
  Object.assign(view.cut.frame, {
    x: texture.frame.x + left * across,
    y: texture.frame.y + top * down,
    width: shownWidth * across,
    height: shownHeight * down,
  })
  view.cut.updateUvs()
  view.show(view.cut, left, top, shownWidth, shownHeight)
  return true
}

/** Forgets a node that has left the display; its style is read again when it comes back. */
function leave(nodes: Set<DisplayNode>, node: DisplayNode) {
  nodes.delete(node)
  node._stale |= STYLE
}

function* tree(node: DisplayNode): Generator<DisplayNode> {
  yield node
  for (const child of node.children) yield* tree(child)
}

function isBlurred(node: DisplayNode) {
  const { lettering } = node._place as Partial<NodeView>
  return !!lettering && !isSharp(lettering.enlargement, enlargement(node))
}

function arrange(view: NodeView, node: DisplayNode) {
  const first = view.beneath ? 1 : 0
  for (let i = view.children.length - 1; i >= first; i--) {
    if ((view.children[i] as NodeView).node.parent !== node) view.removeChildAt(i)
  }
  node.children.forEach((child, i) => {
    const childView = viewOf(child)
    if (view.children[first + i] !== childView) view.addChildAt(childView, first + i)
  })
}

const paint = ({ color, alpha = 1 }: Fill) => ({ color: css(color), alpha })

function ink(graphics: Graphics, command: Command) {
  switch (command.kind) {
    case 'rect': {
      const { x, y, width, height, radius, fill } = command
      if (radius) graphics.roundRect(x, y, width, height, radius)
      else graphics.rect(x, y, width, height)
      graphics.fill(paint(fill))
      break
    }
    case 'circle':
      graphics.circle(command.x, command.y, command.radius)
      graphics.fill(paint(command.fill))
      break
    case 'line':
      command.points.forEach((x, i) => {
        if (i === 0) graphics.moveTo(x, command.points[1])
        else if (i % 2 === 0) graphics.lineTo(x, command.points[i + 1])
      })
      graphics.stroke({ color: css(command.color), width: command.width })
      break
    case 'path':
      graphics.beginPath()
      for (const step of command.steps) {
        if ('move' in step) graphics.moveTo(...step.move)
        else if ('line' in step) graphics.lineTo(...step.line)
        else graphics.arcTo(...step.arc)
      }
      graphics.closePath()
      graphics.fill(paint(command.fill))
      break
    case 'picture': {
      const texture = pixiTexture(command.texture)
      if (texture)
        graphics.texture(texture, 0xffffff, command.x, command.y, command.texture.width, command.texture.height)
    }
  }
}

/** The pieces of a jointed figure, each drawn around its place. */
function assemble(view: NodeView, parts: readonly Part[]) {
  while (view.parts.length < parts.length) view.parts.push(view.under(new Piece()))
  view.parts.forEach((piece, i) => {
    const part = parts[i]
    const texture = part && pixiTexture(part.texture)
    if (!texture) {
      piece.clear()
      return
    }
    const { width, height } = part.texture
    piece.place(part.matrix)
    if (piece.texture !== texture) piece.show(texture, -width / 2, -height / 2, width, height)
  })
}
