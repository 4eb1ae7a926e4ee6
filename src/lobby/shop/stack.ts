import type { Panel } from '../../engine'

const GAP = 10

/** Puts the blocks of a shop below each other, however high they are, and keeps a margin free below the last one. */
export function stackBlocks({ children, scroll }: Panel, margin: number) {
  let bottom = 0
  for (const block of children) {
    block.y = bottom
    bottom += block.height + GAP
  }
  scroll.end = bottom + margin
}
