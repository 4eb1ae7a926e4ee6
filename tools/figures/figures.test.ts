/*
 * Builds the skeletons once and checks them against what the game's tables and rules ask for:
 * names of motions, effects for skills, and looks of heroes. Further tests look at the models
 * themselves, at the order of bones and keys and at the indices of pictures. The last one packs a
 * single model and checks the layout of its sheet. The tests share `all` and only read it, so
 * their order doesn't matter.
 */
import { expect, test } from 'vitest'
import items from '../../assets/tables/excel_props.json'
import type { SkeletonData } from '../../src/engine'
import { heroFiles } from '../../src/rules/heroSkeletons'
import * as buffs from '../../src/rules/skillEffects/buffs'
import * as hits from '../../src/rules/skillEffects/hits'
import { skeletons } from '.'
import type { Model } from './model'
import { pack } from './pack'
import { traits } from './traits'

/**
 * Keys are paths without the ending, as dragon/xztx, which is why file names lose their '.sk'
 * before a lookup.
 */
const all = skeletons()
/** A hero's body and those of his skins. */
const bodies = (files: Record<string, string> = {}) =>
  [0, 1, 2].flatMap(skin => all[files[`res_${skin}`]?.replace('.sk', '')] ?? [])
/**
 * An unknown path gives undefined, so a missing skeleton fails the comparison instead of throwing
 * here.
 */
const animations = (path: string) => all[path]?.motions.map(({ name }) => name)

// `toEqual` compares lists by position, so a motion in the wrong place fails just as a missing one
// does.
test('heroes, towers, emotes and fog have the animations that the game plays, in its order', () => {
  const hero = ['Idle', 'Move', 'ATK1', 'ATK2', 'Skill', 'Dead1', 'Dead2', 'Cheer']
  for (const files of Object.values(heroFiles)) {
    for (const [key, file] of Object.entries(files ?? {}))
      if (key.startsWith('res_')) expect(animations(file.replace('.sk', '')), file).toEqual(hero)
  }
  // Items of type 6 are skins of towers: itemID 106003 asks for `_skin3` of each of the four. The
  // path stands in an array so that it's taken as one key.
  for (const tower of ['jfdtdh', 'jfxtdh', 'dfdtdh', 'dfxtdh']) {
    expect(animations(`tower/${tower}_skin0`)).toEqual(['Idle', 'ATK', 'Dead'])
    for (const { type, itemID } of items)
      if (type === 6) expect(all, `${itemID}`).toHaveProperty([`tower/${tower}_skin${itemID - 106000}`])
  }
  for (const { type, icon } of items) if (type === 8) expect(animations(`face/${icon}`)).toHaveLength(1)
  expect(animations('dragon/zhanzhengmiwu')).toEqual(['出现', '循环', '退散'])
  for (const name of ['point', 'LevelUp', 'Txtdh', 'trxx', 'Tongyongfuwen', 'nl', 'trammels'])
    expect(animations(`dragon/${name}`), name).toHaveLength(1)
})

test('every effect that a skill, an item or a tower can cause is there, for each skin', () => {
  const tables = Object.values({ ...hits, ...buffs })
  // Tries each id from 0 to 99999 and three names in each table, since the tables are asked by
  // key. The set drops a row that is found more than once.
  const keys = Array.from({ length: 100_000 }, (_, id) => `${id}`).concat('self_tower', 'enemy_tower', 'HDXZ_DEBUFF')
  const rows = new Set(keys.flatMap(key => tables.flatMap(table => table.find(key))))
  // Without this floor, tables that find nothing would leave the loop below empty, and the test
  // would pass.
  expect(rows.size).toBeGreaterThan(700)
  for (const { dragonSkin, name, partner, indefinite } of rows) {
    // Lasting effects need a second skeleton for the other skin. A row's `partner` is a further
    // animation in the same skeleton and may be absent.
    for (const skin of indefinite ? ['', '_skin1'] : [''])
      for (const animation of [name, partner])
        if (animation) expect(animations(`dragon/${dragonSkin}${skin}`), dragonSkin).toContain(animation)
  }
  expect(animations('dragon/xztx')).toContain('Bullet_xzjn')
})

/**
 * Returns the names of broken parts rather than failing at the first, so one run lists them all.
 */
const faults = ({ bones, slots, motions }: Model) => {
  const names = bones.map(({ name }) => name)
  // Only bones before this one count as parents, so a bone that names itself or a later one is a
  // fault. A bone without a parent passes.
  return [
    ...bones.filter(({ parent }, i) => parent && !names.slice(0, i).includes(parent)).map(({ name }) => `bone ${name}`),
    ...slots.filter(({ bone }) => !names.includes(bone)).map(({ name }) => `slot ${name}`),
    ...motions.flatMap(motion => {
      const keys = [...Object.values(motion.bones), ...Object.values(motion.slots ?? {})]
      // The first key is measured against 0 and the others against the key before them. Equal
      // times pass, but 0, 400, 300 fails at 300.
      const rising = keys.every(list => list.every(([ms], i) => ms <= motion.ms && ms >= (list[i - 1]?.[0] ?? 0)))
      const known = Object.keys(motion.bones).every(name => names.includes(name))
      // A slot that doesn't exist counts as having no pictures, so an index of 0 or more fails
      // there.
      const shown = Object.entries(motion.slots ?? {}).every(([name, list]) =>
        list.every(([, picture]) => picture < (slots.find(slot => slot.name === name)?.pictures.length ?? 0)),
      )
      return rising && known && shown ? [] : [`motion ${motion.name}`]
    }),
  ]
}

test('skeletons are sound: parents come first, keys are in order and in time, and their pictures exist', () => {
  const found = Object.entries(all).flatMap(([path, model]) => faults(model).map(fault => `${path}: ${fault}`))
  expect(found).toEqual([])
})

test('a hero shows five levels, and changes nothing else with them', () => {
  for (const { slots, skins } of Object.values(heroFiles).flatMap(bodies)) {
    // The five distinct pictures of one slot are the levels; the next check lets no slot have
    // another number than 0, 1 or 5.
    expect(slots.map(slot => new Set(slot.pictures).size)).toContain(5)
    expect(slots.filter(slot => ![0, 1, 5].includes(slot.pictures.length))).toEqual([])
    expect(skins?.map(skin => Object.keys(skin.pictures))).toEqual([['ring'], ['ring']])
  }
})

test('a skin has things of its own, and not only other colours', () => {
  // Removes the colours, so two drawings that differ only in them count as equal.
  const shapes = ({ slots }: Model) => slots.flatMap(slot => slot.pictures.join().replace(/#\w+/g, ''))
  for (const [classic, ...skins] of Object.values(heroFiles).map(bodies))
    for (const skin of skins) expect(shapes(skin)).not.toEqual(shapes(classic))
})

test('heroes of one race and profession are told apart by their colours', () => {
  const lines = Object.keys(heroFiles).map(line => traits(Number(line) * 10 + 1))
  // Race and profession are part of the text, so only heroes who share both can clash.
  const looks = lines.map(({ race, profession, skin, cloth }) => [race, profession, skin, cloth].join())
  expect(new Set(looks).size).toBe(looks.length)
})

test('each picture of a skeleton has its own place in the file beside it', async () => {
  // The converter hands the svg back as bytes, so the size of the sheet can be read from its text.
  // The first width and height found are taken.
  const { sk, png } = await pack(all['dragon/HuWeiQiShi'], async svg => Buffer.from(svg))
  const { regions, skins }: SkeletonData = JSON.parse(sk)
  const [width, height] = Array.from(png.toString().matchAll(/(?:width|height)="(\d+)"/g), match => Number(match[1]))
  const places = Object.values(regions)
  for (const [i, [x, y, w, h]] of places.entries()) {
    expect(x + w).toBeLessThanOrEqual(width)
    expect(y + h).toBeLessThanOrEqual(height)
    // Strict comparisons let neighbours touch: a place from 0 to 10 doesn't overlap one that
    // starts at 10. Each place overlaps itself, so exactly that one is expected.
    const covered = places.filter(([x2, y2, w2, h2]) => x < x2 + w2 && x2 < x + w && y < y2 + h2 && y2 < y + h)
    expect(covered).toEqual([places[i]])
  }
  for (const { slots } of skins)
    for (const { region } of Object.values(slots).flat()) expect(regions).toHaveProperty(region)
})
