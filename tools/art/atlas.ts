/** Place and size of a piece within the page. */
export type Frame = [x: number, y: number, width: number, height: number]

const GAP = 2

/** Arranges pieces in rows, the tallest first, on a page that is about square. */
export function pack(pieces: { width: number; height: number }[]): { width: number; height: number; frames: Frame[] } {
  const area = pieces.reduce((sum, piece) => sum + (piece.width + GAP) * (piece.height + GAP), 0)
  const limit = Math.max(Math.ceil(Math.sqrt(area) * 1.04), ...pieces.map(piece => piece.width + GAP))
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
