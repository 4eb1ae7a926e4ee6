import { beforeAll, describe, expect, test } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import heroes from '../../assets/tables/excel_hero.json'
import { skeletons } from '../../tools/figures'
import { readTables } from '../../tools/tables'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { ints } from '../data/ids'
import { valuesOf } from '../data/keyed'
import { setWords } from '../data/LanguageUtils'
import type { LineupHero } from '../data/player'
import { parseTables } from '../data/tables'
import type { EffectRow } from './skillEffects/EffectTable'

beforeAll(() => {
  setWords(cn)
  createStore()
  parseTables(readTables())
})

test.each([
  [51, '元素族', 'race_icon_51'],
  ['17', '牧师', 'class_icon_17'],
  [heroes[0].heroID, heroes[0].heroName, ''],
  [heroes[1].heroID, '', ''],
  [100, '', ''],
])('%s is called "%s"', (id, name, icon) => {
  expect([Data.heroUtils.valueToName(id), Data.heroUtils.valueToIcon(id)]).toEqual([name, icon])
})

test.each([
  ['an empty lineup', [], [110301, 120201, 110101, 110201, 110401]],
  [
    'a lineup out of order',
    [
      [120201, 2],
      [110101, 1],
    ],
    [110101, 120201, 110301, 110201, 110401],
  ],
])('the hero information turns its pages from %s to the other heroes', (_, places, first) => {
  const { heroUtils } = Data
  for (const line of heroUtils.heroActual) line.have = [110301, 120201].includes(line.id)
  const lineup = places.map(([id, position]): LineupHero => ({ id, position }))
  heroUtils.reSort(lineup)
  expect(heroUtils.sortArr.slice(0, 5)).toEqual(first)
  expect(heroUtils.sortArr).toHaveLength(heroUtils.heroActual.length)
  expect(lineup.map(({ position }) => position)).toEqual(places.map((_, index) => index + 1))
})

describe('effects of skills', () => {
  test('stand at a share of the height of the unit that shows them', () => {
    const { heroUtils } = Data
    const [tall, small] = [heroUtils.getHitData('88088', 180), heroUtils.getHitData(88088, 150)]
    expect([tall?.offy, small?.offy, tall?.rr]).toEqual([-90, -75, true])
    expect(heroUtils.getBulletData('self_tower', 200)).toMatchObject({ name: 'Bullet_jft', offy: -160, loop: true })
    expect(heroUtils.getHitData('enemy_tower', 200)).toMatchObject({ name: 'Hit_jft', offy: -50, loop: false })
  })

  test('may be several for one skill, and none for another', () => {
    const { heroUtils } = Data
    expect(heroUtils.getBuffData(10902).map(({ name }) => name)).toEqual(['Buffskill_xuanyun', 'Buffskill_ryssjn'])
    expect(heroUtils.getCustomData('50402', 180)).toMatchObject([{ name: 'Buffskill_lyzjn', offy: 0 }])
    expect([heroUtils.getSkillBuffData('99999'), heroUtils.getCustomData('99999')]).toEqual([[], undefined])
    expect([heroUtils.getBulletData(), heroUtils.getHitData('')]).toEqual([undefined, undefined])
  })

  test('are a plain blow for the common attack of a hero who has none', () => {
    const { heroUtils } = Data
    Object.assign(heroUtils.heroSkill, { 50801: { skillType: 0 }, 50802: { skillType: 1 } })
    expect([50801, 50802].map(id => heroUtils.getHitData(id)?.name)).toEqual(['Hit_liqipg', undefined])
  })

  test.each([
    ['40402', true],
    [50402, false],
    ['10101', true],
    ['10102', false],
    [81050, true],
    ['', false],
  ])('skill %s has a projectile: %s', (id, isFlying) => {
    expect(Data.heroUtils.isFlySkill(id)).toBe(isFlying)
  })

  test('follow the skin of a hero whose effects have skins', () => {
    const { heroUtils } = Data
    const skins = (id: number) => [0, 1].map(skin => heroUtils.getDragonSkinName(heroUtils.getHitData(id), skin))
    expect([skins(10601), skins(10101)]).toEqual([
      ['hystx', 'hystx_skin1'],
      ['gltx', 'gltx'],
    ])
    expect(heroUtils.getDragonSkinName(undefined, 1)).toBe('')
  })
})

test('every hero, and every effect of a skill, of equipment, a rune or a bond, has its skeleton and animation', () => {
  const { heroUtils, excal_equip, runeData, fetters } = Data
  const models = skeletons()
  const files = valuesOf(heroUtils.idToHero).flatMap(line => Object.values(line))
  expect(files.filter(file => !models[String(file).replace(/\.\w+$/, '')])).toEqual([])
  expect(files.filter((file, i) => files.indexOf(file) < i)).toEqual([])
  expect(valuesOf(heroUtils.heroAll).filter(({ levelPrefix }) => !heroUtils.idToHero[levelPrefix]?.res_0)).toEqual([])

  const skills = [
    ...heroUtils.hero.flatMap(({ skill }) => ints(skill)),
    ...valuesOf(excal_equip).flatMap(({ equipBuff }) => ints(equipBuff)),
    ...valuesOf(runeData.excal_data).flatMap(({ runeEffect }) => ints(runeEffect)),
    ...fetters.ids,
  ]
  const rows = skills.flatMap(id => [
    heroUtils.getHitData(id),
    heroUtils.getBulletData(id),
    ...heroUtils.getSkillBuffData(id),
    ...heroUtils.getBuffData(id),
    ...heroUtils.getHitBuffData(id),
    ...(heroUtils.getCustomData(id) ?? []),
    ...(heroUtils.getAbsorbBulletData(id) ?? []),
    ...(heroUtils.getAbsorbBuffData(id) ?? []),
  ])
  const shown = rows.filter((row): row is EffectRow => !!row?.name)
  expect(shown.length).toBeGreaterThan(500)
  const missing = shown.flatMap(row =>
    [0, row.indefinite ? 1 : 0]
      .map(skin => `dragon/${heroUtils.getDragonSkinName(row, skin)}`)
      .filter(path => !models[path]?.motions.some(({ name }) => name === row.name)),
  )
  expect(missing).toEqual([])
})
