import { LanguageUtils } from '../../data/LanguageUtils'
import type { FileEntry } from '../../engine'
import { allUrl } from '../../framework/addresses'
import { config, version } from '../../framework/config'
import type { ResourceList } from './lists'

/** A picture by its path from the content folder. */
export const image = (path: string): FileEntry => ({
  url: `${config.headUrl}${path.includes('.') ? path : `${path}.png`}${version.cacheRes}`,
  type: 'image',
})

/** A picture that all languages share. */
export const commonImage = (path: string) => image(LanguageUtils.commonDir + path)

export const atlas = (path: string): FileEntry => ({
  url: `${config.headUrl}res/atlas/${path}.atlas${version.cacheRes}`,
  type: 'atlas',
})

const sound = (name: string): FileEntry => ({
  url: `${config.soundUrl}${name}.mp3${version.cacheRes}`,
  type: 'sound',
})

export const dragonUrl = (path: string, type: FileEntry['type']): FileEntry => ({ url: allUrl(path), type })

/** A skeleton with its picture, by the path without an ending. */
export const skeleton = (path: string) => [dragonUrl(`${path}.sk`, 'buffer'), dragonUrl(`${path}.png`, 'image')]

/** The single names of a list, its runs written out: `tx_t[08-10]` → tx_t08, tx_t09, tx_t10. */
export const namesOf = (names = '') =>
  names.split(/\s+/).flatMap(name => {
    const [, stem, first, last] = /^(.*)\[(\d+)-(\d+)\]$/.exec(name) ?? []
    if (!first) return name || []
    const count = Number(last) - Number(first) + 1
    return Array.from({ length: count }, (_, i) => stem + String(Number(first) + i).padStart(first.length, '0'))
  })

/** The files that a list names itself. Only what lies in the language's own folder needs a language. */
export function ownEntries(list: ResourceList): FileEntry[] {
  const common = (names: string | undefined, entry: typeof image) =>
    namesOf(names).map(name => entry(LanguageUtils.commonDir + name))
  const ofLanguage = (names: string | undefined, entry: typeof image) =>
    namesOf(names).map(name => entry(LanguageUtils.separator + name))
  return [
    ...namesOf(list.sounds).map(sound),
    ...common(list.images, image),
    ...ofLanguage(list.languageImages, image),
    ...common(list.atlasPairs, atlas),
    ...ofLanguage(list.atlasPairs, atlas),
    ...common(list.atlases, atlas),
    ...ofLanguage(list.languageAtlases, atlas),
  ]
}
