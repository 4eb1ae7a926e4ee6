import { host } from './host'

/** A stretch of text in one look. */
export interface TextRun {
  text: string
  color: string
  bold: boolean
  stroke: number
  strokeColor: string
  link?: string
}

export interface TextStyle {
  fontSize: number
  /** Gap between the lines. */
  leading: number
  align: 'left' | 'center' | 'right'
  /** Width in which the lines are aligned; unset: that of the longest. */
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
/** Characters that stand side by side in a word; all others may be parted. */
const WORD = "[\\p{Script=Latin}\\p{Script=Cyrillic}\\p{Nd}\\p{M}'’.,:;!?%+/_()\\-]+"
const PICTOGRAPH = /^\p{Extended_Pictographic}/u
/** Never begins a line; it rather stands out over the margin. */
const CLOSING = /^[，。、；：！？…）】》」』”’]/
const ATOMS = new RegExp(`\\n| +|${EMOJI}|${WORD}|.`, 'gsu')

const MOST_WIDTHS = 5000
const widths = new Map<string, Map<string, number>>()

/** Width of something that is never parted; remembered, since most texts share their characters. */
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

export function layoutText(runs: readonly TextRun[], style: TextStyle): TextBlock {
  const limit = style.wrap && style.width !== undefined ? style.width : Number.POSITIVE_INFINITY
  const lines: TextLine[] = [{ pieces: [], width: 0, y: 0 }]
  let line = lines[0]
  const breakLine = () => {
    line = { pieces: [], width: 0, y: 0 }
    lines.push(line)
  }
  const put = (run: TextRun, text: string, width: number) => {
    const last = line.pieces.at(-1)
    if (last?.run === run) {
      last.text += text
      last.width += width
    } else line.pieces.push({ run, text, x: line.width, width })
    line.width += width
  }

  for (const run of runs) {
    const font = fontOf(style.fontSize, run.bold)
    for (const [atom] of run.text.matchAll(ATOMS)) {
      if (atom === '\n') {
        breakLine()
        continue
      }
      const width = widthOf(atom, font)
      if (line.width + width <= limit || (line.width && CLOSING.test(atom))) {
        put(run, atom, width)
        continue
      }
      if (line.width) breakLine()
      if (atom[0] === ' ') continue
      if (width <= limit || PICTOGRAPH.test(atom)) put(run, atom, width)
      else {
        for (const character of atom) {
          const part = widthOf(character, font)
          if (line.width && line.width + part > limit) breakLine()
          put(run, character, part)
        }
      }
    }
  }

  const lineHeight = lineHeightOf(style.fontSize)
  const width = Math.max(...lines.map(({ width }) => width))
  const share = { left: 0, center: 0.5, right: 1 }[style.align]
  lines.forEach((line, i) => {
    line.y = i * (lineHeight + style.leading)
    const indent = ((style.width ?? width) - line.width) * share
    if (indent) for (const piece of line.pieces) piece.x += indent
  })
  const height = runs.some(run => run.text) ? (lines.at(-1)?.y ?? 0) + lineHeight : 0
  return { lines, width, height, lineHeight, fontSize: style.fontSize }
}
