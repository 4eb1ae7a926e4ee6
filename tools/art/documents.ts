import documents from '../../assets/documents.json'
import { icon } from './icons'
import { type Picture, picture } from './picture'
import { C, text, textWidth } from './svg'

const SIZE = 30
const LINE = 50
const COLUMNS = 28

/** What no line divides: a word in Latin letters, or a character with the punctuation mark that follows it. */
const UNIT = /([!-~À-ɏ]{1,40} *|.)[，。；：、”）？！]?/g

/** In characters; Latin letters are narrower. */
const widthOf = (words: string) => textWidth(words.replace(/[^ -ɏ]/g, '一'), 1)

/** Lines of a paragraph. None begins with a punctuation mark, and the last one has at least two characters. */
export function wrap(paragraph: string): string[] {
  const lines: string[][] = [[]]
  for (const unit of paragraph.match(UNIT) ?? []) {
    const line = lines[lines.length - 1]
    // there is always room for a mark or a blank at the end
    if (widthOf(line.join('') + unit.replace(/[ ，。；：、”）？！]$/, '')) > COLUMNS) lines.push([unit])
    else line.push(unit)
  }
  const [before, last] = lines.slice(-2)
  if (last?.length === 1 && last[0].length < 3) last.unshift(...before.splice(-1))
  return lines.map(line => line.join(''))
}

const isHeading = (line: string) => /^[一二三四五六七八九十]+、/.test(line)

/** Page `n` of a document in `count` pages, dark on paper. The pages follow each other without a gap. */
export function documentPage(name: 'agreement' | 'privacy', n: number, count: number): Picture {
  const [title, ...paragraphs] = documents[name]
  const lines = [title, ...paragraphs.flatMap(wrap)]
  const [from, to] = [n - 1, n].map(page => Math.floor((page * lines.length) / count))
  const body = lines.slice(from, to).map((line, i) => {
    const y = (i + 0.5) * LINE
    if (line === title) return text(440, y, line, 40, C.paperInk)
    return text(18, y, line, SIZE, isHeading(line) ? '#8A4A0C' : C.paperInk, {
      anchor: 'start',
      regular: !isHeading(line),
    })
  })
  return picture(880, (to - from) * LINE, body.join(''))
}

/** The text of the consent prompt above the links to both documents. */
export function consent(): Picture {
  return picture(
    760,
    400,
    icon('scroll', 380, 64, 104) +
      documents.consent
        .map((line, i) => text(380, 156 + i * 52, line, i ? 34 : 42, i ? C.paperInk : '#8A4A0C', { regular: i > 0 }))
        .join(''),
  )
}
