import { type DisplayNode, type List, tweens } from '../../engine'

const FIRST = 9
const HEIGHT = 24
const STEP_MS = 30
const RISE_MS = 180

/**
 * Lets the contents of a list's first cells rise into their places, one after the other. A content is a child at the
 * upper edge of its cell; the cells themselves may be moved by the list meanwhile.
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
