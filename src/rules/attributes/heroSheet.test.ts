/*
 * Checks how a hero's bonuses are summed by getAddAttr and how the attribute sheet is worded and
 * coloured from them. Before each test the store is set up and the tables are parsed. The tests
 * then write cards, bonds, equipment and the like straight into the shared Data, because
 * getAddAttr and the sheet functions read their sources there. The first group looks at the sums
 * themselves, the second at plain objects that stand for the text nodes of a panel.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { setWords, Words } from '../../data/LanguageUtils'
import type { EquipmentRow, HeroData, RuneRow } from '../../data/rows'
import { parseTables } from '../../data/tables'
import type { ShownBuff } from '../cardRoom/shownBuffs'
import type { AdvBuff } from '../cards'
import { getExpOverflowLevel, getMaxExp } from './bonusSources'
import type { BonusSum } from './heroBonuses'
import { getAddAttr } from './heroBonuses'
import type { AttributeView } from './heroSheet'
import { getAddAttrValue, setHeroAttr, setHeroAttrByInfo } from './heroSheet'

const [OWN, ENEMY] = [1, 2]
const HERO = 110101 // race 51, profession 17
const [HP, ATTACK, SPEED] = [1, 2, 4]

// Later steps build on earlier ones: the rows changed by the tests must be parsed first, and the
// words must be set because the sheet names its lines by them.
beforeEach(() => {
  setWords(cn)
  createStore()
  parseTables(readTables())
  // Each full 50 experience beyond the last level gives 50 of attribute 1 and 5 of attribute 2, so
  // 150 more gives 150 and 15.
  JsonUtils.config = {
    cardRoom_overExpBuff_needHowMuchExp: '50',
    cardRoom_overExpBuff_buff: { 1: 50, 2: 5 },
    adv_temple_buffAttriAdd: { a1: 20, a2: 2, a3: 3 },
  }
  Object.assign(Data.user, { uid: OWN, battleIndex: 0 })
  Object.assign(Data.enemy, { uid: ENEMY })
  Data.fightHero = { 0: [{ id: HERO, position: 1 }] }
})

/**
 * Race and profession are passed by hand, since getAddAttr does not look them up from the hero id.
 */
const sums = (uid = OWN) => getAddAttr(51, 17, HERO, uid)

/**
 * The values read attribute|kind|amount. With percentAdd 1 and isAdd 1 the amount counts
 * unchanged; isAdd 0 turns it negative, so 100 and a lowering 50 leave 50.
 */
const cardBuff = (target: number, values: string, more: Partial<ShownBuff> = {}) =>
  ({ target, values, percentAdd: 1, isAdd: 1, ...more }) as ShownBuff

describe('what strengthens a hero', () => {
  test.each<[string, ShownBuff[], Record<number, Partial<BonusSum>>]>([
    ['for the hero', [cardBuff(HERO, '1|1|100'), cardBuff(HERO, '1|1|50', { isAdd: 0 })], { [HP]: { value: 50 } }],
    ["for the hero's race and profession", [cardBuff(51, '2|1|3'), cardBuff(17, '2|1|4')], { [ATTACK]: { value: 7 } }],
    ['for a race that only equipment gives', [cardBuff(52, '2|1|3')], { [ATTACK]: { value: 3 } }],
    ['for other heroes and races, which do not count', [cardBuff(53, '2|1|3'), cardBuff(110201, '2|1|3')], {}],
    ['enlarged by half', [cardBuff(HERO, '2|1|10', { percentAdd: 1.5 })], { [ATTACK]: { value: 15 } }],
    ['on attack speed', [cardBuff(HERO, '4|1|0.1')], { [SPEED]: { value: 0, percent: 0.1, list: [0.1] } }],
    ['lowering attack speed', [cardBuff(HERO, '4|2|0.2', { isAdd: 0 })], { [SPEED]: { percent: -0.2, list: [-0.2] } }],
  ])('adds up bonuses %s', (_, buffs, expected) => {
    Data.room.selfHeroAddAttr = buffs
    // Set for each row of the table, so 52 counts as a race of the hero throughout and 53 has to
    // serve as the foreign one. The text '52' matches the number 52 because targets are compared
    // as strings.
    Data.buffData.self_obj.hashHeroExtraHaveRaceOrDuty = { [HERO]: ['52'] }
    expect(sums()).toMatchObject(expected)
    // toMatchObject lets extra attributes pass, and an empty expectation would accept any sums, so
    // the keys are compared as well.
    expect(Object.keys(sums())).toEqual(Object.keys(expected))
  })

  test("the opponent's cards count when the player has ended the turn", () => {
    Data.room.enemyHeroAddAttr = [cardBuff(HERO, '2|1|3')]
    expect(sums(ENEMY)).toEqual({})
    Data.fdUtils.isComplete = true
    expect(sums(ENEMY)).toMatchObject({ [ATTACK]: { value: 3 } })
  })

  test('experience beyond the last level counts by full steps', () => {
    const full = getMaxExp(HERO)
    expect(full).toBe(660)
    expect([0, 49, 50, 150].map(more => getExpOverflowLevel(HERO, full + more))).toEqual([0, 0, 1, 3])
    Data.room.selfHeroExpArr = { [HERO]: full + 150 }
    expect(sums()).toMatchObject({ [HP]: { value: 150 }, [ATTACK]: { value: 15 } })
    expect(sums(ENEMY)).toEqual({})
    // Without a configuration the overflow must give nothing rather than fail.
    JsonUtils.config = undefined
    expect(sums()).toEqual({})
  })

  test('bonds strengthen all their heroes, or share the gain among those of the highest level', () => {
    // Changes the parsed row of the bond in place: 91 of attribute 1, either for each hero or
    // divided.
    const tier = (isDivide: number) => Object.assign(Data.buff[51]?.[0] as object, { isDivide, addAttr_1: '1|91' })
    const [second, low] = [110201, 110301]
    Data.fightHero[0] = [HERO, second, low].map((id, index) => ({ id, position: index + 1 }))
    Data.room.selfHeroLevel = { [HERO]: 3, [second]: 3, [low]: 2 }
    Data.fetters.selfFetters = { 51: 3 }
    const gains = () => [HERO, second, low].map(hid => getAddAttr(51, 0, hid, OWN)[HP]?.value)
    tier(0)
    expect(gains()).toEqual([91, 91, 91])
    // Divided, the 91 goes to the two heroes of level 3, 45.5 each, and the hero of level 2 gets
    // no sum at all.
    tier(1)
    expect(gains()).toEqual([45.5, 45.5, undefined])
  })

  test('equipment and adventure buffs count always, runes in fights, trainings and temples outside of them', () => {
    const { adventureUtils, bountyRoom, buffData, excal_equip, room, runeData, temporary } = Data
    excal_equip[9] = { attribute: '1|1|1000_2|1|1' } as EquipmentRow
    runeData.excal_data[8] = { runeVale: '1|1|100', runeCut: '1|1|-40' } as RuneRow
    // The ids 0 and 404 must add nothing and must not stop the sum.
    adventureUtils.adventureFightHero = [{ id: HERO, position: 1, equipArr: [9, 0, 404], usedRuneArr: ['8'] }]
    adventureUtils.trainArr = [1, 3, 404] // of the races 51 and 52
    adventureUtils.templeUnlockNumber = 4
    // Target 100 reaches the hero whatever its race. Of the four buffs below, the first adds 7,
    // the one for race 52 misses, the lowering one takes 7 away, and type 2 is passed over.
    const buff = (target: number, more: Partial<AdvBuff>) => ({ type: 1, target, values: '3|1|7', ...more }) as AdvBuff
    buffData.self_obj.advBuffArray = [buff(100, {}), buff(52, {}), buff(51, { isAdd: 0 }), buff(100, { type: 2 })]
    room.model = 6
    temporary.scene = 'adventure_challenge'
    // Attribute 1 gets 1000 from equipment, 70 from training and 40 from the temples, whose four
    // unlocks count the 20 twice.
    expect(sums()).toMatchObject({ 1: { value: 1000 + 70 + 40 }, 2: { value: 1 + 2 }, 3: { value: 3 + 7 - 7 } })
    temporary.scene = 'fight'
    room.isFight = true
    // The rune brings 100 - 40 = 60, while the gains of training and temples drop out.
    expect(sums()).toMatchObject({ 1: { value: 1000 + 60 }, 2: { value: 1 }, 3: { value: 0 } })
    room.model = 4
    Object.assign(bountyRoom, { isRead: true, bountyHero: [{ id: HERO, position: 1, usedRuneArr: ['8'] }] })
    // In this model the hero is taken from bountyHero, which lists no equipment, so the 1000 is
    // gone and the rune's 60 remains.
    expect(sums()).toMatchObject({ 1: { value: 60 } })
  })
})

describe('the sheet', () => {
  const hero: Partial<HeroData> = { hp: 1200, attack_speed: 1.2, move_speed: 300, attack_dis: 3, crit: 0.05, cd: 0 }
  let view: Required<AttributeView>
  const line = (node: keyof AttributeView) => [view[node].text.split('：')[1], view[node].color]
  const [HIGHER, LOWER, SAME] = ['#13ef02', '#ff2800', '#321e17']

  beforeEach(() => {
    const nodes = 'hp attack attack_speed physics_defense magic_defense spell_power move attack_dis pt crit cd mt'
    view = Object.fromEntries(nodes.split(' ').map(name => [`txt_${name}`, {}])) as Required<AttributeView>
    // Overwrites the base values in the parsed row, so the expected texts do not depend on the
    // tables for these fields.
    Object.assign(Data.heroUtils.heroByID[110103] as HeroData, hero)
  })

  test('without bonuses shows the hero at a level', () => {
    setHeroAttr(view, HERO, 110103, OWN, false)
    expect(view.txt_hp.text).toBe(`${Words.TIPUTILS_ATTRIBUTE_SMZ}：1200`)
    // The base of 1.2 seconds between attacks is shown as 1 / 1.2 = 0.83 attacks per second.
    expect([line('txt_attack_speed'), line('txt_crit'), line('txt_cd'), line('txt_pt')]).toEqual(
      ['0.83', '5%', '0%', '0'].map(value => [value, SAME]),
    )
  })

  // Colour follows the unrounded value: 1200.4 health still reads 1200 but counts as higher.
  // Attack speed would fall to 0.83 * 0.05, about 0.04, and is held at 0.10.
  test.each<[string, string, keyof AttributeView, string, string]>([
    ['health', '1|1|0.4', 'txt_hp', '1200', HIGHER],
    ['move speed by a share', '8|2|0.1', 'txt_move', '330.0', HIGHER],
    ['range', '5|2|0.5', 'txt_attack_dis', '4.50', HIGHER],
    ['cooldown', '24|2|0.15', 'txt_cd', '15%', HIGHER],
    ['attack speed that falls to the lowest value', '4|2|-0.95', 'txt_attack_speed', '0.10', LOWER],
    ['another attribute', '2|1|5', 'txt_move', '300', SAME],
  ])('with a bonus on %s', (_, values, node, text, color) => {
    Data.room.selfHeroAddAttr = [cardBuff(HERO, values)]
    setHeroAttr(view, HERO, 110103, OWN, true)
    expect(line(node)).toEqual([text, color])
  })

  test('gains of attack speed multiply', () => {
    const list = { [SPEED]: { value: 0, percent: 0, list: [0.1, 0.2] } }
    // 0.83 * 1.1 * 1.2 gives 1.10, whereas adding the gains first would give 0.83 * 1.3 = 1.08.
    // The percent of 0 plays no part.
    expect(getAddAttrValue(Words.TIPUTILS_ATTRIBUTE_GS, 1.2, list)).toBe('1.10')
  })

  test('from the totals of a fight record', () => {
    // The speed of 0.05 is raised to the lowest value, 0.1. Move speed has no total here, so it is
    // worked out from the base of 300.
    setHeroAttrByInfo(view, { 1: 900, 4: 0.05, 5: 1.5, 11: 0.2 }, 110103, OWN, true)
    expect([line('txt_hp'), line('txt_attack_speed'), line('txt_attack_dis'), line('txt_crit')]).toEqual([
      ['900', LOWER],
      ['0.1', LOWER],
      ['1.50', LOWER],
      ['20%', HIGHER],
    ])
    expect(line('txt_move')).toEqual(['300', SAME])
  })

  // Either an unknown level row or a hero id of 0 is enough to leave the nodes untouched.
  test('of an unknown hero stays as it is', () => {
    setHeroAttr(view, HERO, 999991, OWN, true)
    setHeroAttr(view, 0, 110103, OWN, true)
    expect(view.txt_hp).toEqual({})
  })
})
