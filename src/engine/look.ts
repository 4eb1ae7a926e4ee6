import type { Texture } from './files/texture'
import type { Matrix, Rect } from './geometry'
import type { DisplayNode } from './node'
import type { TextBlock } from './nodes/textblock'

/** What a node itself shows beneath its children. The tree describes it; the drawing side makes it visible. */
export interface Look {
  picture?: {
    texture: Texture
    width: number
    height: number
    /** Margins of a nine-slice picture: top, right, bottom, left. */
    grid?: readonly [number, number, number, number]
  }
  drawing?: readonly Command[]
  text?: TextLook
  parts?: readonly Part[]
}

export interface TextLook {
  block: TextBlock
  x: number
  y: number
  /** The window through which the text shows; without one all of it shows. */
  window?: Rect
}

/** One piece of a jointed figure, centred on its place. */
export interface Part {
  texture: Texture
  matrix: Readonly<Matrix>
}

export interface Fill {
  color: string
  alpha?: number
}

/** A tangent arc rounds the corner at (x, y) on the way to (x2, y2). */
export type PathStep =
  | { move: readonly [x: number, y: number] }
  | { line: readonly [x: number, y: number] }
  | { arc: readonly [x: number, y: number, x2: number, y2: number, radius: number] }

export type Command =
  | { kind: 'rect'; x: number; y: number; width: number; height: number; radius: number; fill: Fill }
  | { kind: 'circle'; x: number; y: number; radius: number; fill: Fill }
  | { kind: 'line'; points: readonly number[]; width: number; color: string }
  | { kind: 'path'; steps: readonly PathStep[]; fill: Fill }
  | { kind: 'picture'; texture: Texture; x: number; y: number }

// Flags for what the drawing side has to bring up to date of a node.
/** Scale and pivot, which may depend on the size. */
export const FORM = 1
export const LOOK = 2
export const CHILDREN = 4
export const STYLE = 8
export const EVERYTHING = 15

/** Where a node is drawn. */
export interface Placed {
  x: number
  y: number
  angle: number
}

/** The drawing side. It starts some time after the tree, and never in tests. */
export interface Painter {
  /**
   * Since when, on the clock of the page, the screen shows what can be tapped. While a new screen is being prepared, the
   * last picture stays, and this time is yet to come.
   */
  readonly seenSince: number
  /** The node has come on display. */
  enter(node: DisplayNode): void
  /** The node is on display and something of it is out of date. */
  touch(node: DisplayNode): void
  /** The place of the node has changed. */
  moved(node: DisplayNode): void
  /** Frees what it keeps for a destroyed node. */
  release(node: DisplayNode): void
  snapshot(node: DisplayNode, width: number, height: number, offsetX: number, offsetY: number): Texture
}

export const drawing: { painter?: Painter } = {}
