import { host } from '../host'

/** A stretch of text in one look. */
export interface TextRun {
  text: string
  color: string
  bold: boolean
  stroke: number
  strokeColor: string
  link?: string
}

interface TextStyle {
  fontSize: number
  /** Gap between the lines. */
  leading: number
  align: 'left' | 'center' | 'right'
  /** Width in which the lines are aligned; unset: the width of the longest line. */
  width?: number
  wrap: boolean
}

interface TextPiece {
  run: TextRun
  text: string
  x: number
  width: number
}

interface TextLine {
  pieces: TextPiece[]
  width: number
  /** Upper edge. */
  y: number
}

/** Text laid out in lines, ready to be drawn. */
export interface TextBlock {
  lines: TextLine[]
  width: number
  height: number
  lineHeight: number
  fontSize: number
}

export const fontOf = (fontSize: number, bold: boolean) => `${bold ? 'bold ' : ''}${fontSize}px ${host.font}`

/** Independent of the font, so that a screen is laid out alike on every device. */
const lineHeightOf = (fontSize: number) => Math.ceil(fontSize * 1.2)

const EMOJI = '\\p{Extended_Pictographic}(?:\\p{EMod}|\\uFE0F|\\u200D\\p{Extended_Pictographic})*'
/** Characters that stay together in a word; between all others a line may break. */
const WORD = "[\\p{Script=Latin}\\p{Script=Cyrillic}\\p{Nd}\\p{M}'’.,:;!?%+/_()\\-]+"
const PICTOGRAPH = /^\p{Extended_Pictographic}/u
/** Marks that never begin a line; they rather stick out over the margin. */
const CLOSING = /^[，。、；：！？…）】》」』”’]/
/** Marks that never end a line. */
const OPENING = /^[（【《「『“‘]/
/** Marks that turn what follows around: a player's name could do it to the whole line in which it stands. */
const DIRECTION = /[\u200E\u200F\u202A-\u202E\u2066-\u2069]/
/** A character or a number. */
const SHORT = /^(?:.|[\d.%+-]+)$/u
const ATOMS = new RegExp(`\\n| +|${EMOJI}|${WORD}|.`, 'gsu')

const MOST_WIDTHS = 5000
const widths = new Map<string, Map<string, number>>()

/** Width of a text that is never broken; remembered, since most texts share their characters. */
function widthOf(text: string, font: string): number {
  const known = widths.get(font) ?? new Map<string, number>()
  widths.set(font, known)
  let width = known.get(text)
  if (width === undefined) {
    if (host.context.font !== font) host.context.font = font
    width = host.context.measureText(text).width
    if (known.size > MOST_WIDTHS) known.clear()
    known.set(text, width)
  }
  return width
}

export function resetTexts() {
  widths.clear()
}

/** A text that is never broken, or a single character of a word that is wider than its line. */
interface Atom {
  run: TextRun
  text: string
  width: number
}

interface AtomLine {
  atoms: Atom[]
  width: number
}

const isMark = ({ text }: Atom) => text[0] === ' ' || CLOSING.test(text)

/**
 * A character or number alone on the last line of its paragraph is joined by a character of the line before, if that can
 * spare one.
 */
function keepCompany(before: AtomLine, last: AtomLine, limit: number) {
  const words = last.atoms.filter(atom => !isMark(atom))
  if (words.length !== 1 || !SHORT.test(words[0].text)) return
  let from = before.atoms.length - 1
  while (from > 0 && isMark(before.atoms[from])) from--
  while (from > 0 && OPENING.test(before.atoms[from - 1].text)) from--
  const width = before.atoms.slice(from).reduce((sum, atom) => sum + atom.width, 0)
  if (from < 2 || last.width + width > limit) return
  last.atoms.unshift(...before.atoms.splice(from))
  last.width += width
  before.width -= width
}

/** Joins neighbours of the same run, so that they are drawn as one piece. */
function joined(atoms: Atom[]): TextPiece[] {
  const pieces: TextPiece[] = []
  let x = 0
  for (const { run, text, width } of atoms) {
    const last = pieces.at(-1)
    if (last?.run === run) {
      last.text += text
      last.width += width
    } else pieces.push({ run, text, x, width })
    x += width
  }
  return pieces
}

/** Breaks the runs into lines that are no wider than the limit. */
function breakLines(runs: readonly TextRun[], fontSize: number, limit: number): AtomLine[] {
  let line: AtomLine = { atoms: [], width: 0 }
  const lines = [line]
  /** The full line that the present one continues. */
  let before: AtomLine | undefined
  const breakLine = (full?: AtomLine) => {
    before = full
    line = { atoms: [], width: 0 }
    lines.push(line)
  }
  const endParagraph = () => {
    if (before) keepCompany(before, line, limit)
  }
  const put = (run: TextRun, text: string, width: number) => {
    line.atoms.push({ run, text, width })
    line.width += width
  }

  for (const run of runs) {
    const font = fontOf(fontSize, run.bold)
    for (const [atom] of run.text.matchAll(ATOMS)) {
      if (DIRECTION.test(atom)) continue
      if (atom === '\n') {
        endParagraph()
        breakLine()
        continue
      }
      const width = widthOf(atom, font)
      if (line.width + width <= limit || (line.width && CLOSING.test(atom))) {
        put(run, atom, width)
        continue
      }
      if (line.width) breakLine(line)
      if (atom[0] === ' ') continue
      if (width <= limit || PICTOGRAPH.test(atom)) put(run, atom, width)
      else {
        for (const character of atom) {
          const part = widthOf(character, font)
          if (line.width && line.width + part > limit) breakLine(line)
          put(run, character, part)
        }
      }
    }
  }
  endParagraph()
  return lines
}

export function layoutText(runs: readonly TextRun[], style: TextStyle): TextBlock {
  const limit = style.wrap && style.width !== undefined ? style.width : Number.POSITIVE_INFINITY
  const broken = breakLines(runs, style.fontSize, limit)
  const lineHeight = lineHeightOf(style.fontSize)
  const width = Math.max(...broken.map(({ width }) => width))
  const share = { left: 0, center: 0.5, right: 1 }[style.align]
  const lines = broken.map((line, i): TextLine => {
    const pieces = joined(line.atoms)
    const free = (style.width ?? width) - line.width
    // the right half of a mark that sticks out is empty
    const indent = (free < 0 && style.wrap ? free / 2 : free) * share
    if (indent) for (const piece of pieces) piece.x += indent
    return { pieces, width: line.width, y: i * (lineHeight + style.leading) }
  })
  const height = runs.some(run => run.text) ? (lines.at(-1)?.y ?? 0) + lineHeight : 0
  return { lines, width, height, lineHeight, fontSize: style.fontSize }
}
