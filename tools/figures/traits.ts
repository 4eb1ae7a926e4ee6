import heroes from '../../assets/tables/excel_hero.json'
import { C, pick, QUALITY } from '../art/svg'

const HAIR = ['#4A3268', '#9A4F2C', '#F0BE55', '#E4E2F2', '#C5405A', '#2E8FA0', '#6F8F3A', '#2C3A63']
const CLOTH = ['#4478E6', '#D1495F', '#2FA58B', '#9560DA', '#D98A2B', '#5C6E96', '#B4479A']
const SKIN: Record<number, string[]> = {
  51: ['#FFF1BF', '#BFA78E', '#55C8F5', '#8672C9', '#5E5E9E', '#FF8F45', '#85D062', '#F6D54F', '#E2604A', '#C9F0FF'],
  52: ['#FFDDBF', '#F3BE93', '#CE9166'],
  53: ['#D98A4E', '#A9B25A', '#C86A55'],
  54: ['#C3CEE2', '#DDBD82', '#96B3AC', '#D49A84'],
  55: ['#EAF0FF', '#E2EED6', '#F6E1F3'],
}

/** Colours of the elementals that are made of something else in their further skin. */
const OTHER_SUBSTANCE: Record<number, string> = { 11020: '#FFE3D0', 11060: '#6FB4FF', 11080: '#C9F0FF' }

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
  return {
    race,
    profession,
    order,
    skin: (skin && OTHER_SUBSTANCE[line]) || pick(SKIN[race], race === 51 ? order - 1 : order),
    hair: pick(HAIR, order * 3 + race + skin * 4),
    cloth: pick(CLOTH, order * 3 + profession * 2 + race + skin * 3),
    style: order % 4,
    mark: Math.floor(order / 2) % 3,
    level,
    trim: level ? QUALITY[level - 1] : C.coin,
  }
}
