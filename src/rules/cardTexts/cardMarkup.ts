/** A keyword, written with its marks as in card texts, and its meaning. */
export interface Explanation {
  keyWords: string
  explain: string
  value?: number // its place in the file, from 1
}

interface RunStyle {
  bold?: boolean
  color?: string
}

/** A card text cut into runs of one style each. */
export interface StyledText {
  text: string[]
  textAttr: RunStyle[]
  copyDes: string // the text before it was cut
}

const COLOR = '#911d18'

/** Keywords and live values stand between "@"; text that only a fight shows stands in braces. */
const MARKS = [
  { open: '@', close: '@', style: { bold: true, color: COLOR } },
  { open: '{', close: '}', style: { bold: false, color: COLOR } },
]

/** The explanations of the keywords in a text, in the order in which it uses them. */
export const explanationsIn = (text: string, glossary: Explanation[]) =>
  glossary
    .map(entry => ({ entry, at: text.indexOf(entry.keyWords) }))
    .filter(({ at }) => at >= 0)
    .sort((a, b) => a.at - b.at)
    .map(({ entry }) => entry)

/**
 * Cuts a text at its marks and tells whether it had any. All marks of the kind that comes first are cut before those of
 * the other kind, which therefore stay in the text up to there. A run without a closing mark goes on to the end.
 */
export function __checkStrColor(styled: StyledText): boolean {
  const add = (text: string, style: RunStyle = {}) => {
    styled.text.push(text)
    styled.textAttr.push(style)
  }
  let rest = styled.copyDes
  const found = MARKS.filter(({ open }) => rest.includes(open)).sort(
    (a, b) => rest.indexOf(a.open) - rest.indexOf(b.open),
  )
  for (const { open, close, style } of found) {
    for (let at = rest.indexOf(open); at >= 0; at = rest.indexOf(open)) {
      add(rest.slice(0, at))
      rest = rest.slice(at + 1)
      const end = rest.includes(close) ? rest.indexOf(close) : rest.length
      add(rest.slice(0, end), style)
      rest = rest.slice(end + 1)
    }
  }
  if (rest || !found.length) add(rest)
  return found.length > 0
}

/** "$" breaks the line; the rich text knows it as "/br". */
export const withBreaks = (text: string) => text.replaceAll('$', '/br')

export const deleteChar = (text: string) => text.replace(/[$@]/g, '')
