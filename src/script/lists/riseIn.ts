import { type DisplayNode, type List, tweens } from '../../engine'

const FIRST = 9
const HEIGHT = 24
const STEP_MS = 30
const RISE_MS = 180

/**
 * What the first cells of a list hold at their upper edge rises into its place, one after the other. The cells
 * themselves belong to the list, which may move them meanwhile.
 */
export function riseIn<Cell extends DisplayNode>(list: List, contentOf: (cell: Cell) => DisplayNode) {
  list.eachCell((cell: Cell, place) => {
    if (place >= FIRST) return
    const content = contentOf(cell)
    tweens.clear(content)
    Object.assign(content, { y: HEIGHT, alpha: 0 })
    tweens.to(content, { y: 0, alpha: 1 }, RISE_MS, { delay: place * STEP_MS, ease: 'cubicOut' })
  })
}
