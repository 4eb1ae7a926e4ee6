import blessings from '../../assets/tables/excel_adv_bless.json'
import pacts from '../../assets/tables/excel_adv_demon.json'
import cards from '../../assets/tables/excel_battleCard211114.json'
import equipment from '../../assets/tables/excel_equipment.json'
import heroes from '../../assets/tables/excel_hero.json'
import skills from '../../assets/tables/excel_heroskill.json'
import levels from '../../assets/tables/excel_level.json'
import items from '../../assets/tables/excel_props.json'
import runes from '../../assets/tables/excel_rune.json'
import { BAR, BUTTON } from './blocks'
import list from './catalogue.json'
import { ICON } from './icons'
import type { Picture } from './picture'
import { drawings } from './pictures'
import { ROLE } from './pictures/heroes'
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

/** What stands for the words in braces in the catalogue's file names. */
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
  item: () => itemIcons(type => type !== 10),
  frame: () => itemIcons(type => type === 7),
  button: () => Object.keys(BUTTON),
  bar: () => Object.keys(BAR),
  icon: () => Object.keys(ICON),
  sign: () =>
    'back close info question set search cycle share plus minus check pencil trash video left right up down lock mail chat'.split(
      ' ',
    ),
}

/** "{1-10}" counts, with as many digits as its first number; "{1,2,4}" lists; a word names a column of the tables. */
function valuesOf(key: string): string[] {
  const range = /^(\d+)-(\d+)$/.exec(key)
  if (range) return numbers(+range[1], +range[2]).map(n => n.padStart(range[1].length, '0'))
  return VALUES[key]?.() ?? key.split(',')
}

const inScript = (picture: Picture, script: Script) =>
  script === 'cn' ? picture : { ...picture, body: say(picture.body, script) }

const PLACES: Record<string, Script[]> = {
  common: ['cn'],
  language: ['cn', 'tw'],
  cn: ['cn'],
  tw: ['tw'],
  root: ['cn'],
  server: ['cn'],
}

export function catalogue(): Entry[] {
  return Object.entries(list as Record<string, Record<string, Record<string, string>>>).flatMap(([folder, places]) =>
    Object.entries(places).flatMap(([place, files]) => {
      const [where, packed] = place.split(' ')
      return Object.entries(files).flatMap(([file, what]) => {
        const key = /\{(.+)\}/.exec(file)?.[1]
        const drawing = drawings[`${folder}/${file}`]
        if (!drawing) throw new Error(`Nothing draws ${folder}/${file}`)
        return (key ? valuesOf(key) : ['']).flatMap(value =>
          PLACES[where].map((script): Entry => {
            const directory = where === 'language' ? script : where
            const name = file.replace(/\{.+\}/, key === 'speciality' ? say(value, script) : value)
            return {
              path: `${where === 'root' || where === 'server' ? '' : `${directory}/`}${folder}/${name}`,
              what,
              script,
              atlas: packed && `${directory}/${folder}`,
              picture: inScript(typeof drawing === 'function' ? drawing(value) : drawing, script),
            }
          }),
        )
      })
    }),
  )
}
