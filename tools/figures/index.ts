/*
 * Collects a model for each skeleton under its output path, packs it together with its picture and
 * writes both files. Fog, heroes, effects, towers and faces go into one record, so a path that
 * comes up twice keeps only the last model. The writing step then handles all entries at once, and
 * a file of one's own wins over the one just made.
 */
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import items from '../../assets/tables/excel_props.json'
import { traitsOf } from '../../src/fight/units/unitTraits'
import { heroFiles } from '../../src/rules/heroSkeletons'
import { draw } from '../art/render'
import { ownFiles } from '../own'
import { body } from './body'
import { effects } from './effects'
import { faceModel } from './faces'
import { fog } from './fog'
import type { Model } from './model'
import { pack } from './pack'
import { TOWER_STYLES, towerModel } from './towers'
import { traits } from './traits'

const LEVELS = [1, 2, 3, 4, 5]
/** Height of a figure at scale 1 up to the place of its health bar; the tips of hats and feathers are higher. */
const crown = (race: number, profession: number) =>
  race === 55 || profession === 15 ? 216 : profession === 13 ? 210 : 194

function hero(line: number, skin: number): Model {
  const looks = LEVELS.map(level => traits(line * 10 + level, skin, level))
  // Size and height both come from level 1, so one scale serves all five looks.
  return body(looks, traitsOf(line * 10 + 1).size / crown(looks[0].race, looks[0].profession))
}

/** Every skeleton of the game by its path without an ending. */
export function skeletons(): Record<string, Model> {
  const all: Record<string, Model> = { 'dragon/zhanzhengmiwu': fog() }
  for (const [line, files = {}] of Object.entries(heroFiles)) {
    // Skins count up from 0 and the loop ends at the first missing number: with res_0 and res_2,
    // only res_0 is built. The slice cuts three characters, the length of the .sk that
    // buildSkeletons() puts back.
    for (let skin = 0; files[`res_${skin}`]; skin++) all[files[`res_${skin}`].slice(0, -3)] = hero(Number(line), skin)
  }
  for (const [name, model] of Object.entries(effects())) all[`dragon/${name}`] = model
  for (let style = 0; style < TOWER_STYLES; style++) {
    all[`tower/jfdtdh_skin${style}`] = towerModel(style, true, 'own')
    all[`tower/jfxtdh_skin${style}`] = towerModel(style, false, 'own')
    all[`tower/dfdtdh_skin${style}`] = towerModel(style, true, 'foe')
    all[`tower/dfxtdh_skin${style}`] = towerModel(style, false, 'foe')
  }
  for (const { type, icon } of items) if (type === 8) all[`face/${icon}`] = faceModel(icon)
  return all
}

/** Writes the skeletons with their pictures. Files in `assets/figures` take the place of either. */
export async function buildSkeletons(out: string): Promise<void> {
  const all = Object.entries(skeletons())
  const own = ownFiles(
    'figures',
    all.flatMap(([path]) => [`${path}.sk`, `${path}.png`]),
  )
  await Promise.all(
    all.map(async ([path, model]) => {
      const { sk, png } = await pack(model, draw)
      // The folder must exist before either write. With recursive, a folder that another model has
      // already made is no error.
      await mkdir(dirname(join(out, path)), { recursive: true })
      const write = (name: string, made: string | Buffer) => writeFile(join(out, name), own.get(name) ?? made)
      await Promise.all([write(`${path}.sk`, sk), write(`${path}.png`, png)])
    }),
  )
}
