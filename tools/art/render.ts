import { join } from 'node:path'
import { cached, cachedFile } from '../cache'
import { work } from '../crew'
import { FONT } from './svg'

const folder = join(import.meta.dirname, '../../node_modules/@embedpdf')
const FILES = { cn: 'fonts-sc/fonts/NotoSansHans-', tw: 'fonts-tc/fonts/NotoSansHant-' }

/** Weight of a task that takes as long as drawing a large picture. */
const LONG = 1e6

const fonts = new Map<string, Promise<string>>()

/** Makes a font file with only these letters. Reading a whole font takes longer than drawing most pictures. */
function fontFile(name: string, letters: string): Promise<string> {
  const key = `font ${name} ${letters}`
  const make = () => work('subset', { fontFile: join(folder, `${name}.otf`), letters }, LONG)
  const file = fonts.get(key) ?? cachedFile(key, make)
  fonts.set(key, file)
  return file
}

function fontsOf(svg: string, letters: string): Promise<string[]> {
  const family = svg.includes(FONT.tw) ? FILES.tw : FILES.cn
  const weights = svg.includes('<text') ? ['Bold', 'Regular'] : []
  return Promise.all(weights.map(weight => fontFile(family + weight, letters)))
}

interface DrawOptions {
  jpeg?: boolean
  /** All letters of the pages that are drawn together, so that they share one font file. */
  letters?: string
}

/** Draws a page, unless it was drawn before. */
export const draw = (svg: string, { jpeg = false, letters = svg }: DrawOptions = {}): Promise<Buffer> =>
  cached(`picture ${jpeg} ${svg}`, async () =>
    work('draw', { svg, fontFiles: await fontsOf(svg, letters), jpeg }, svg.length),
  )
