import { Data } from '../../data/Data'
import type { Cell } from '../../data/rows'
import type { FileEntry } from '../../engine'
import { commonImage, dragonUrl, image, namesOf, skeleton } from './addresses'

/** A hero at a level in one of its skins; without a skin, or in one that its line lacks, it wears the default one. */
export interface HeroRequest {
  id: Cell
  skinIndex?: Cell
}

/** The skeleton with a hero's effects, for warming up; `indefinite` when the skin has effects of its own. */
export interface SkillResource {
  skin: string
  indefinite?: boolean
  skinIndex?: Cell
}

/** Skeletons of every fight: effects shared by all heroes, of bonds, levels, equipment and runes. */
const FIGHT_SKELETONS = `
  tongyong Zhongzuzhiye LevelUp trammels Txtdh nl zhanzhengmiwu Zhuangbeitexiao Fuwentexiao trxx Tongyongfuwen`
/** Frames of the lightning chains of heroes, equipment and runes. */
const CHAIN_FRAMES = 'sdlhd[1-4] sdl[1-6] rsdl[1-6]'
/** Shared effects that are warmed up before a fight. */
const WARMED_UP = 'tongyong Zhongzuzhiye nl Zhuangbeitexiao'

const lineOf = (id: Cell) => String(id).slice(0, -1)
const filesOf = (id: Cell) => Data.heroUtils.idToHero[lineOf(id)]

/** Pictures of a hero line in its other skins. */
function skinPaintings(line: string): FileEntry[] {
  const { idToHero, maxSkin } = Data.heroUtils
  const paintings: FileEntry[] = []
  for (let skin = 1; skin < maxSkin && idToHero[line]?.[`res_${skin}`]; skin++) {
    paintings.push(commonImage(`piece_panel/${line}1_${skin}`))
  }
  return paintings
}

/** Pictures of all heroes. */
export const heroPaintings = (): FileEntry[] =>
  Object.keys(Data.heroUtils.idToHero).flatMap(line => [
    commonImage(`adventure_map_hero/${line}1`),
    commonImage(`piece_panel/${line}1`),
    ...skinPaintings(line),
  ])

/** Lists that follow from the tables, the lineups and the player's towers. */
export const heroResources = {
  /** Adds body, effects and pictures of the heroes; ids of no known line add nothing. */
  heroInArray(list: FileEntry[], heroes: readonly HeroRequest[]): FileEntry[] {
    for (const { id, skinIndex } of heroes) {
      const files = filesOf(id)
      if (!files) continue
      const add = (file: 'res' | 'tail', picture: 'img' | 'tailImg') => {
        const skin = files[`${file}_${skinIndex}`] ? skinIndex : 0
        const path = files[`${file}_${skin}`]
        if (path) list.push(dragonUrl(path, 'buffer'), dragonUrl(files[`${picture}_${skin}`] as string, 'image'))
      }
      add('res', 'img')
      add('tail', 'tailImg')
      list.push(...skinPaintings(lineOf(id)), commonImage(`piece_panel/${id}`))
    }
    return list
  },

  /** What a fight of these heroes needs beside the files of its screen. */
  getHeroResources: (heroes: readonly HeroRequest[]): FileEntry[] => [
    ...heroResources.heroInArray([], heroes),
    ...namesOf(FIGHT_SKELETONS).flatMap(name => skeleton(`dragon/${name}`)),
    ...namesOf(CHAIN_FRAMES).map(name => image(`dragon/${name}`)),
  ],

  /** Towers of both players. */
  getTowerResources: (): FileEntry[] =>
    Data.towerUtils.getList(Data.user.towerNumber, Data.enemy.towerNumber).flatMap(({ url }) => skeleton(url)),

  getFaces: (): FileEntry[] =>
    Data.fcdUtils.faceList.filter(({ icon }) => icon).flatMap(({ icon }) => skeleton(`face/${icon}`)),

  heroSkillInArray(list: SkillResource[], heroes: readonly HeroRequest[]): SkillResource[] {
    for (const { id, skinIndex } of heroes) {
      const files = filesOf(id)
      const own = Number(skinIndex) > 0 && files?.[`tail_${skinIndex}`]
      if (own) list.push({ skin: own, indefinite: true, skinIndex })
      else if (files?.tail_0) list.push({ skin: files.tail_0 })
    }
    return list
  },

  getSkillResByHeroId: (heroes: readonly HeroRequest[]): SkillResource[] => [
    ...heroResources.heroSkillInArray([], heroes),
    ...namesOf(WARMED_UP).map(name => ({ skin: `dragon/${name}.sk` })),
  ],
}
