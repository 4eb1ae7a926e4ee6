import { type CanvasSource, Texture as PixiTexture } from 'pixi.js'
import type { TextLook } from '../look'
import { fontOf } from '../nodes/textblock'
import type { Box } from './box'
import { css } from './color'
import { canvasSource } from './textures'

/** Letters reach beyond their lines by this share of their size. */
const OVERHANG = 0.15
/** Where Chinese characters stand on the line: their middle lies this share of their size above the baseline. */
const MIDDLE = 0.38

/** Draws a text on a canvas of its own, which is used again when the text changes. */
export class Lettering {
  readonly #canvas = document.createElement('canvas')
  readonly #context = this.#canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D
  #source: CanvasSource | undefined
  #texture: PixiTexture | undefined
  /** The enlargement for which it was drawn. */
  enlargement = 1

  /** `detail`: pixels for a design unit. */
  draw(box: Box, { block, x, y, window }: TextLook, detail: number) {
    const stroke = Math.max(...block.lines.flatMap(line => line.pieces.map(({ run }) => run.stroke)), 0)
    const margin = Math.ceil(stroke / 2 + block.fontSize * OVERHANG)
    const left = window ? window.x : x + Math.min(...block.lines.map(line => line.pieces[0]?.x ?? 0)) - margin
    const top = window ? window.y : y - margin
    const width = Math.ceil(window ? window.width : block.width + 2 * margin)
    const height = Math.ceil(window ? window.height : block.height + 2 * margin)

    const context = this.#context
    this.#canvas.width = Math.max(1, Math.ceil(width * detail))
    this.#canvas.height = Math.max(1, Math.ceil(height * detail))
    // made before anything is drawn, since it may resize the canvas, which wipes it
    this.#source ??= canvasSource(this.#canvas, detail)
    context.setTransform(detail, 0, 0, detail, (x - left) * detail, (y - top) * detail)
    context.lineJoin = 'round'
    // outlines first, so that none covers a neighbour's letters
    for (const outline of [true, false]) {
      for (const { pieces, y } of block.lines) {
        const baseline = y + block.lineHeight / 2 + block.fontSize * MIDDLE
        for (const { run, text, x } of pieces) {
          context.font = fontOf(block.fontSize, run.bold)
          if (!outline) {
            context.fillStyle = css(run.color)
            context.fillText(text, x, baseline)
          } else if (run.stroke) {
            context.lineWidth = run.stroke
            context.strokeStyle = css(run.strokeColor)
            context.strokeText(text, x, baseline)
          }
        }
      }
    }

    this.#source.resolution = detail
    this.#source.update()
    this.#texture ??= new PixiTexture({ source: this.#source })
    box.show(this.#texture, left, top, this.#canvas.width / detail, this.#canvas.height / detail)
  }

  destroy() {
    this.#texture?.destroy(true)
  }
}
