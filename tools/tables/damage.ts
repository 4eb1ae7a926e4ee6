/** Why a text is no JSON. */
export const errorOf = (text: string) => {
  try {
    JSON.parse(text)
  } catch (error) {
    const withoutWords = text.replace(/"(\\.|[^"\\])*"/g, '')
    return /,\s*[,\]}]/.test(withoutWords) ? 'there is a comma too many' : (error as Error).message.replace(/\s+/g, ' ')
  }
}

/** The same, and from which line on. */
export function damageIn(text: string): [line: number, reason: string] | undefined {
  const reason = errorOf(text)
  if (!reason) return
  const lines = text.trimEnd().split('\n')
  const line = lines.findIndex((_, i) => {
    const start = lines.slice(0, i + 1).join('\n')
    const error = errorOf(start)
    // whatever is sound so far only lacks its end
    const lacksEnd = error?.includes('end of JSON') || error?.includes(`position ${start.length}`)
    return error && (!lacksEnd || error.startsWith('Unterminated'))
  })
  return [line < 0 ? lines.length : line + 1, reason]
}
