/** Breaks a text at a comma or between its pieces, as near to the middle as possible, if both lines fit. */
export function inTwoLines(pieces: string[], fits: (line: string) => boolean): string[] | undefined {
  const text = pieces.join('')
  const commas = [...text.matchAll(/[，！]/g)].map(({ index }) => index + 1)
  const ends = pieces.map((_, i) => pieces.slice(0, i + 1).join('').length)
  const fromMiddle = (place: number) => Math.abs(place - text.length / 2)
  const place = [...commas, ...ends]
    .sort((one, other) => fromMiddle(one) - fromMiddle(other))
    .find(place => fits(text.slice(0, place)) && fits(text.slice(place)))
  if (!place) return undefined
  const broken = ends.findIndex(end => end >= place)
  const at = place - ends[broken] + pieces[broken].length
  return pieces.with(broken, `${pieces[broken].slice(0, at)}\n${pieces[broken].slice(at)}`)
}
