import blessings from '../../assets/tables/excel_adv_bless.json'
import pacts from '../../assets/tables/excel_adv_demon.json'
import cards from '../../assets/tables/excel_battleCard211114.json'
import equipment from '../../assets/tables/excel_equipment.json'
import heroes from '../../assets/tables/excel_hero.json'
import skills from '../../assets/tables/excel_heroskill.json'
import levels from '../../assets/tables/excel_level.json'
import items from '../../assets/tables/excel_props.json'
import runes from '../../assets/tables/excel_rune.json'
import { ownFiles } from '../own'
import list from './catalogue.json'
import type { Picture } from './picture'
import { drawings } from './pictures'
import { ROLE } from './pictures/heroes'
import { skies } from './postcards'
import type { Script } from './svg'
import { say } from './words'

/** One picture file, or one cut of an atlas. */
export interface Entry {
  /** Short path, as the program knows the picture: "common/fight/img_cc.png". */
  path: string
  what: string
  script: Script
  /** Folder and name of the atlas that holds it: "common/fight". */
  atlas?: string
  picture: Picture
}

const distinct = (values: string[]) => [...new Set(values)].filter(Boolean)
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => `${from + i}`)
const itemIcons = (wanted: (type: number) => boolean) =>
  distinct(items.filter(row => wanted(row.type)).map(row => row.icon))

/** Item pictures of the currencies. */
const CURRENCIES = ['Item_jb', 'Item_jc', 'Item_xz', 'Item_Wnq', 'Item_ryd']

/** Signs that the round buttons of the building blocks carry. */
const ROUND_SIGNS =
  'back close info question set search cycle plus minus check pencil trash left right down mail chat bell rule news ' +
  'paste'

/** Signs that stand alone. Every screen waits for their atlas, so it holds only those that some layout shows. */
const SIGNS =
  'gold silver dust ticket crystal spark cup star starOff crown horn news stats friends supply deck discard bag map ' +
  'heroes glory bless rune exp energy anvil forum privilege buy key fight shield ward lantern flame scroll draw ' +
  'lock check plus minus left right down question info search share set rule pencil trash video phone person chat ' +
  'clock hourglass swap music musicOff sound soundOff'

/** Values for the words in braces in the catalogue's file names. */
const VALUES: Record<string, () => string[]> = {
  hero: () => distinct(heroes.map(row => `${Math.floor(row.heroID / 10)}1`)),
  skin: () => itemIcons(type => type === 5).map(icon => icon.replace('skin_', '')),
  race: () => numbers(51, 55),
  profession: () => numbers(11, 17),
  bond: () => [...numbers(51, 55), ...numbers(11, 17)],
  keyword: () => numbers(1, 4),
  speciality: () => Object.keys(ROLE),
  tier: () => distinct(levels.map(row => row.useIcon.split('_')[0])),
  wins: () => numbers(0, 12),
  skill: () => distinct(skills.map(row => row.skillIcon)),
  card: () => distinct(cards.flatMap(row => [row.cardIcon, row.baseBuffIcon, row.triggerBuffIcon])),
  equipment: () => distinct(equipment.map(row => row.equipIcon)),
  rune: () => distinct(runes.map(row => row.runeIcon)),
  blessing: () => distinct([...blessings.map(row => row.blessIcon), ...pacts.map(row => row.demonIcon)]),
  sky: () => skies,
  item: () => itemIcons(type => type !== 10),
  goods: () => [...itemIcons(type => ![5, 8, 10].includes(type)), ...CURRENCIES],
  pack: () => [...itemIcons(type => type === 1), 'ic_kb1'],
  frame: () => itemIcons(type => type === 7),
  tower: () => itemIcons(type => type === 6),
  icon: () => SIGNS.split(' '),
  sign: () => ROUND_SIGNS.split(' '),
}

/**
 * Values for a text in braces: "1-10" counts, with as many digits as its first number; "1,2,4" lists; a word is a key
 * of `VALUES`.
 */
function valuesOf(key: string): string[] {
  const range = /^(\d+)-(\d+)$/.exec(key)
  if (range) return numbers(+range[1], +range[2]).map(n => n.padStart(range[1].length, '0'))
  return VALUES[key]?.() ?? key.split(',')
}

/** Directories that each place of the catalogue stands for, and the script of the words in their pictures. */
const PLACES: Record<string, [directory: string, script: Script][]> = {
  common: [['common/', 'cn']],
  language: [
    ['cn/', 'cn'],
    ['tw/', 'tw'],
  ],
  cn: [['cn/', 'cn']],
  tw: [['tw/', 'tw']],
  root: [['', 'cn']],
  /** Pictures that are not loaded by the client. */
  server: [['', 'cn']],
}

function* drawn(): Generator<Entry> {
  // "common atlas" is the atlas named after the folder, "common btnRes" the atlas "btnRes"
  for (const [folder, places] of Object.entries<Record<string, Record<string, string>>>(list)) {
    for (const [place, files] of Object.entries(places)) {
      const [where, packed] = place.split(' ')
      for (const [file, what] of Object.entries(files)) {
        const drawing = drawings[`${folder}/${file}`]
        if (!drawing) throw new Error(`Nothing draws ${folder}/${file}`)
        const [braces, key] = /\{(.+)\}/.exec(file) ?? ['', '']
        for (const value of key ? valuesOf(key) : ['']) {
          const picture = typeof drawing === 'function' ? drawing(value) : drawing
          for (const [directory, script] of PLACES[where]) {
            const name = file.replace(braces, key === 'speciality' ? say(value, script) : value)
            yield {
              path: `${directory}${folder}/${name}`,
              what,
              script,
              atlas: packed && `${directory}${packed === 'atlas' ? folder : packed}`,
              picture: { ...picture, body: say(picture.body, script) },
            }
          }
        }
      }
    }
  }
}

/** A picture that shows a file, in the size and with the margins of the drawing. */
const showing = (file: Buffer, { width, height, grid }: Picture): Picture => ({
  width,
  height,
  grid,
  body: `<image width="${width}" height="${height}" href="data:;base64,${file.toString('base64')}"/>`,
})

/** All pictures. Files in `assets/art` take the place of drawings. */
export function catalogue(folder?: string): Entry[] {
  const entries = [...drawn()]
  const paths = entries.map(({ path }) => path)
  const own = ownFiles('art', paths, folder)
  return entries.map(entry => {
    const file = own.get(entry.path)
    return file ? { ...entry, picture: showing(file, entry.picture) } : entry
  })
}
