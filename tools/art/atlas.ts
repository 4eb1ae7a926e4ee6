/** Place and size of a piece within the page. */
export type Frame = [x: number, y: number, width: number, height: number]

interface Size {
  width: number
  height: number
}

const GAP = 2
/** Longest side of a page. A weak phone copies one of this size into its graphics memory within a frame. */
export const LONGEST = 1400

/** The side of a square that holds the pieces. */
function sideOf(pieces: readonly Size[]) {
  const area = pieces.reduce((sum, piece) => sum + (piece.width + GAP) * (piece.height + GAP), 0)
  return Math.max(Math.ceil(Math.sqrt(area) * 1.04), ...pieces.map(piece => piece.width + GAP))
}

/** Arranges pieces in rows, the tallest first, on a page that is about square unless its width is given. */
export function pack(pieces: readonly Size[], limit = sideOf(pieces)): Size & { frames: Frame[] } {
  const frames: Frame[] = []
  let x = 0
  let y = 0
  let shelf = 0
  let width = 0
  for (const i of pieces.map((_, i) => i).sort((a, b) => pieces[b].height - pieces[a].height)) {
    const piece = pieces[i]
    if (x + piece.width > limit) {
      x = 0
      y += shelf + GAP
      shelf = 0
    }
    frames[i] = [x, y, piece.width, piece.height]
    x += piece.width + GAP
    shelf = Math.max(shelf, piece.height)
    width = Math.max(width, x - GAP)
  }
  return { width, height: y + shelf, frames }
}

/** Divides pieces among as few pages as their longest side allows. */
export function paginate<T extends Size>(pieces: readonly T[]): (ReturnType<typeof pack> & { pieces: T[] })[] {
  const pages: T[][] = [[]]
  for (const piece of [...pieces].sort((a, b) => b.height - a.height)) {
    if (pack([...pages[0], piece], LONGEST).height > LONGEST) pages.unshift([])
    pages[0].push(piece)
  }
  return pages.reverse().map(pieces => {
    const square = pack(pieces)
    return { ...(square.height > LONGEST ? pack(pieces, LONGEST) : square), pieces }
  })
}
