import heroes from '../../assets/tables/excel_hero.json'
import { C, pick, QUALITY } from '../art/svg'
import { egret, frostMane, mason, pilgrim } from './outfits/barbarians'
import { clearSky, furnace, shells } from './outfits/elementals'
import { firstSnow, harvest, lanterns, tiger, umbrella, windmills } from './outfits/humans'
import { brass, navy, neonTubes, salute } from './outfits/machines'
import type { Outfit } from './outfits/outfit'
import { sunset } from './outfits/spirits'

const HAIR = ['#4A3268', '#9A4F2C', '#F0BE55', '#E4E2F2', '#C5405A', '#2E8FA0', '#6F8F3A', '#2C3A63']
const CLOTH = ['#4478E6', '#D1495F', '#2FA58B', '#9560DA', '#D98A2B', '#5C6E96', '#B4479A']
const SKIN: Record<number, string[]> = {
  51: ['#FFF1BF', '#BFA78E', '#55C8F5', '#8672C9', '#5E5E9E', '#FF8F45', '#85D062', '#F6D54F', '#E2604A', '#C9F0FF'],
  52: ['#FFDDBF', '#F3BE93', '#CE9166'],
  53: ['#D98A4E', '#A9B25A', '#C86A55'],
  54: ['#C3CEE2', '#DDBD82', '#96B3AC', '#D49A84'],
  55: ['#EAF0FF', '#E2EED6', '#F6E1F3'],
}

interface Skin {
  outfit: Outfit
  cloth: string
  hair?: string
  /** Colour of an elemental's or a machine's own substance. */
  skin?: string
}

/** What the further skins have of their own: things of their names (`outfits/`), and the colours that go with them. */
export const SKINS: Record<string, Skin> = {
  '110201|1': { outfit: shells, cloth: '#2C9BBD', skin: '#FFE3D0' },
  '110601|1': { outfit: furnace, cloth: '#3E4666', skin: '#5FB2FF' },
  '110801|1': { outfit: clearSky, cloth: '#3D86E8', skin: '#A5E2FF' },
  '120101|1': { outfit: lanterns, cloth: '#C62F43', hair: '#3A2440' },
  '120201|1': { outfit: harvest, cloth: '#4C83CF', hair: '#B5562F' },
  '120301|1': { outfit: tiger, cloth: '#F08A24', hair: '#6B3A2A' },
  '120401|1': { outfit: firstSnow, cloth: '#CFE2F6', hair: '#5B6FA8' },
  '120601|1': { outfit: windmills, cloth: '#35A7D8', hair: '#F0BE55' },
  '120801|1': { outfit: umbrella, cloth: '#2F7F78' },
  '130101|1': { outfit: mason, cloth: '#E8E2D4', hair: '#6E6A74' },
  '130201|1': { outfit: pilgrim, cloth: '#5A648C' },
  '130401|1': { outfit: egret, cloth: '#DCE8F4' },
  '130601|1': { outfit: frostMane, cloth: '#DDF0FC' },
  '140101|1': { outfit: brass, cloth: '#B9792A', skin: '#F0BE52' },
  '140601|1': { outfit: salute, cloth: '#C9303A', skin: '#EAD9B8' },
  '140701|1': { outfit: neonTubes, cloth: '#2A1F5C', skin: '#6A5FA8' },
  '140801|1': { outfit: navy, cloth: '#2B52B0', skin: '#DCE6F7' },
  '150101|1': { outfit: sunset, cloth: '#E8566E', hair: '#6A3A8E' },
}

/** What the drawing of a hero depends on. It follows from race, profession and the number of the line. */
export interface Traits {
  /** 51 elemental, 52 human, 53 barbarian, 54 mechanical, 55 spirit. */
  race: number
  /** 11 fighter, 12 knight, 13 assassin, 14 hunter, 15 mage, 16 warlock, 17 priest. */
  profession: number
  /** Number of the line within its race, from 1. */
  order: number
  skin: string
  hair: string
  cloth: string
  /** Number of one of four hairstyles or crests. */
  style: number
  /** Number of one of three marks in the face. */
  mark: number
  /** Level of the hero: 1 to 5 on the board, 0 in portraits. */
  level: number
  /** Colour of buckles, guards and bands: gold in portraits, the colour of the level on the board. */
  trim: string
  /** What a further skin draws in place of the usual things. */
  outfit: Outfit
}

const professions = new Map(heroes.map(row => [Math.floor(row.heroID / 10), row.duty]))

/** `heroId` may name the hero at any level. */
export function traits(heroId: number, skin = 0, level = 0): Traits {
  const line = Math.floor(heroId / 10)
  const profession = professions.get(line)
  if (!profession) throw new Error(`There is no hero ${heroId}`)
  const digit = Math.floor(line / 1000) % 10
  const race = 50 + digit
  const order = Math.floor(line / 10) % 100
  const own = SKINS[`${line}1|${skin}`]
  return {
    race,
    profession,
    order,
    skin: own?.skin ?? pick(SKIN[race], race === 51 ? order - 1 : order),
    hair: own?.hair ?? pick(HAIR, order * 3 + race),
    cloth: own?.cloth ?? pick(CLOTH, order * 3 + profession * 2 + race),
    style: order % 4,
    mark: Math.floor(order / 2) % 3,
    level,
    trim: level ? QUALITY[level - 1] : C.coin,
    outfit: own?.outfit ?? {},
  }
}
