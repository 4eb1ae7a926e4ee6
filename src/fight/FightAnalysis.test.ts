/*
 * Tests how FightAnalysis turns the entries of a fight record into actions and attributes by
 * frame. Small builders make the entries, which go through the constructor; the cases then read
 * the result by frame, or take the first action that has targets. The analysis also depends on
 * Data, for the player, the side of the board and worn equipment, so the cases set these before
 * they construct one.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import type { EquipmentRow } from '../data/rows'
import type { SkillAction } from './actions'
import { FightAnalysis } from './FightAnalysis'
import { type FightRecord, lastFrame, type SkillEntry, type StateEntry } from './record'

const [OWN, ENEMY] = [1, 2]

beforeEach(() => {
  createStore()
  Data.user.uid = OWN
  Data.enemy.uid = ENEMY
})

/**
 * All entries share one element of totalFrame, because the analysis places an entry by its own sf
 * and not by its position in the record.
 */
const fight = (...s: StateEntry[]): FightRecord => ({
  up: ENEMY,
  down: OWN,
  wid: OWN,
  fuid: 77,
  record: { p1: { h110101: { hurt: 320 }, h110201: { hurt: -5 } }, p2: { h110101: { hurt: 900 } } },
  totalFrame: [{ s }],
})

/**
 * The last digit of h is the level: 110203 gives level 3, and 110203 - 3 + 1 gives 110201, the
 * hero's id at level 1.
 */
const standby = (f: number, u = OWN, sf = 0): StateEntry => ({
  s: 'standby',
  f,
  u,
  h: 110203,
  hp: 900,
  sf,
  sx: 2,
  sy: 7,
})
const skill = (entry: Partial<SkillEntry>): SkillEntry => ({ s: 'skill', t: 5, f: 7, id: 10202, sf: 10, ...entry })
/**
 * flat skips the frames that are missing. A hurt action has targets too, but is added after its
 * skill, so the skill is found first.
 */
const firstSkill = (...entries: StateEntry[]) =>
  new FightAnalysis(fight(...entries)).frameDataArr.flat().find(action => 'attackTarget' in action) as SkillAction
const names = (analysis: FightAnalysis, frame: number) =>
  analysis.dataByFrame(frame)?.map(({ action, only_id }) => `${action} ${only_id}`)

describe('a frame', () => {
  test('begins with units that take their place, and ends with deaths, which follow the damage', () => {
    const analysis = new FightAnalysis(
      fight(
        { s: 'dead', f: 9, sf: 40 },
        standby(7),
        standby(9),
        { s: 'move', f: 7, sf: 0, ef: 20.5, ex: 1, ey: 1 },
        skill({ es: [9], vs: [50], hs: [50], hf: 40 }),
      ),
    )
    expect(names(analysis, 0)).toEqual(['stand 9', 'stand 7', 'move 7'])
    expect(names(analysis, 10)).toEqual(['common_skill 7'])
    expect(names(analysis, 40)).toEqual(['hurt 7', 'dead 9'])
    expect(analysis.dataByFrame(11)).toBeUndefined()
  })

  test('may combine several frames of the record, whose actions keep their own start', () => {
    // Both 100 / 2 and 101 / 2 round down to frame 50, while startFrame stays in frames of the
    // record.
    const analysis = new FightAnalysis(fight({ s: 'dead', f: 7, sf: 100 }, { s: 'dead', f: 9, sf: 101 }), 2)
    expect(analysis.dataByFrame(50)?.map(({ startFrame }) => startFrame)).toEqual([100, 101])
  })

  test('shows cells from the side of the player who watches', () => {
    // Cells are turned while the record is read, so each call needs a new analysis to notice the
    // changed side.
    const place = () => new FightAnalysis(fight(standby(7))).dataByFrame(0)?.[0]
    expect(place()).toMatchObject({ x: 2, y: 7, hid: 110201, lv: 3, uid: OWN, maxHp: 900 })
    Data.room.reverseTransform = true
    expect(place()).toMatchObject({ x: 3, y: 6 })
    // Cell 0, 0 is a real destination and must not pass for a missing one. Turned round it is 5,
    // 13, just as 2, 7 becomes 3, 6.
    const jump = firstSkill(skill({ ex: 0, ey: 0 }))
    expect([jump.transfer, firstSkill(skill({})).transfer]).toEqual([{ x: 5, y: 13 }, undefined])
  })

  test('ends the replay if nothing follows it', () => {
    const records = [
      fight(),
      fight({ s: 'attri', f: 7, sf: 90, attri: {} }),
      fight(skill({ hf: 75.9 }), { s: 'dead', f: 7, sf: 60 }),
      fight({ s: 'unheard-of', f: 7, sf: 30 } as unknown as StateEntry),
      { ...fight(), totalFrame: undefined as unknown as [] },
    ]
    // Without entries there is no frame, hence -1. Attributes and unknown kinds add no action but
    // still open their frame. In the third record the damage at 75.9, rounded down, outlasts the
    // death at 60.
    const last = [-1, 90, 75, 30, -1]
    expect(records.map(lastFrame)).toEqual(last)
    expect(records.map(record => new FightAnalysis(record).frameDataArr.length - 1)).toEqual(last)
  })
})

describe('a skill', () => {
  test('tells how much health and how much shield each target loses', () => {
    // hs is the part of vs that health bears, so the shield takes 120 - 80 = 40. The zeros for
    // unit 9 only mark it, which leaves its origin empty.
    const { attackTarget } = firstSkill(skill({ es: [7, 9], vs: [120, 0], hs: [80, 0], b: 1, ht: 2, bf: 8 }))
    expect(attackTarget).toMatchObject([
      {
        target: 7,
        hurt: 120,
        truthBlood: 80,
        shieldBlood: 40,
        origin: 10202,
        isCrit: true,
        isMiss: false,
        hurt_type: 2,
      },
      { target: 9, hurt: 0, truthBlood: 0, shieldBlood: 0, origin: '', origin_hid: 8, origin_oid: 7 },
    ])
  })

  // The shield bears vs - hs. A missing hs counts as 0, so the shield takes all 50; healing gives
  // -40 - -40 = 0 and leaves it alone.
  test.each([
    [50, 30, { hurt: 50, truthBlood: 30, shieldBlood: 20 }],
    [50, undefined, { hurt: 50, truthBlood: 0, shieldBlood: 50 }],
    [-40, -40, { hurt: -40, truthBlood: -40, shieldBlood: 0 }],
  ])('over time takes %s, %s of it from health', (vs, hs, damage) => {
    expect(firstSkill(skill({ t: 8, vs, hs }))).toMatchObject({ action: 'keep_state', ...damage })
  })

  test.each([
    [4, 'buff_over', {}],
    [6, 'keep_start', { shp: 60 }],
    [9, 're_alive', { re_alive_hp: 300 }],
    [10, 're_alive', { re_alive_hp: 300 }],
    [11, 'rebound', { rebound_hp: 300 }],
    [12, undefined, {}],
  ])('of kind %i is played as %s', (t, action, amounts) => {
    // Every kind is given both amounts, so that one which lands in the wrong field shows up.
    const { shp, re_alive_hp, rebound_hp, ...played } = firstSkill(skill({ t, hp: 300, shp: 60 }))
    expect(played.action).toBe(action)
    expect(JSON.parse(JSON.stringify({ shp, re_alive_hp, rebound_hp }))).toEqual(amounts)
  })

  test('tells after which share of its animation the damage lands', () => {
    // The skill starts at frame 10, so 30 and 25 give (25 - 10) / (30 - 10) = 0.75. An animation
    // of no length gives undefined instead of dividing by zero.
    const share = (ef?: number, hf?: number) => firstSkill(skill({ ef, hf })).preRatio
    expect([share(30, 25), share(30), share(10, 10)]).toEqual([0.75, undefined, undefined])
  })

  test.each([
    ['on another unit than its source', { id: 50204, t: 3, bf: 8 }, 'HDXZ_DEBUFF'],
    ['on its source', { id: 50204, t: 3, bf: 7 }, 50204],
    ['of another kind', { id: 50204, t: 6, bf: 8 }, 50204],
  ])('%s looks like %s', (_, entry, look) => {
    expect(firstSkill(skill(entry)).skillID).toBe(look)
  })

  test('gets the projectile of a worn launcher, if it is a common attack without one', () => {
    Data.excal_equip[70021] = { equipBuff: '81041|81042' } as EquipmentRow
    // The hero wears 90021 while the row is stored under 70021, so the lookup has to get from one
    // to the other. Of the two ids in equipBuff the first is used.
    Data.fightHero[Data.user.battleIndex] = [{ id: 110201, position: 1, equipArr: [0, 90021] }]
    const look = (...entries: StateEntry[]) => firstSkill(...entries).skillID
    const attack = skill({ id: '10201', t: 1 })
    expect(look(standby(7), attack)).toBe('81041')
    expect(firstSkill(standby(7), attack)).toMatchObject({ common: true, isFly: false })
    expect(look(standby(7), skill({}))).toBe(10202)
    expect(look(standby(7), skill({ id: 10101 }))).toBe(10101) // has a projectile of its own
    // Entries are read in order, and the owner is only stored once standby has been read.
    expect(look(attack, standby(7))).toBe('10201') // the unit is not known yet
    expect(look(standby(7, ENEMY), attack)).toBe('10201')
  })
})

test('attributes hold until new ones come', () => {
  // The value equals the frame it was recorded in, so a result tells which entry it came from.
  const attri = (sf: number): StateEntry => ({ s: 'attri', f: 7, sf, attri: { 1: sf } })
  const at = (frame: number, ...more: StateEntry[]) =>
    new FightAnalysis(fight(attri(90), ...more, attri(120))).attrByFrame(frame).get(7)?.[1]
  // The death opens frame 100 without attributes, so those of 90 hold; with no entry there at all,
  // the lookup goes on to 120.
  expect(at(100, { s: 'dead', f: 9, sf: 100 })).toBe(90)
  expect([at(100), at(10), at(500)]).toEqual([120, 90, 120])
  // another unit's change leaves them as they are
  expect(at(100, { ...attri(100), f: 8 } as StateEntry)).toBe(90)
  expect(new FightAnalysis(fight()).attrByFrame(5).size).toBe(0)
})

test('the statistics are scaled by the highest damage among the heroes of the player', () => {
  // The constructor itself stores the maximum in Data.temporary. The enemy's 900 doesn't count,
  // and a player without statistics gets 0.
  new FightAnalysis(fight())
  expect(Data.temporary.maxHurt).toBe(320)
  Data.user.uid = 5
  expect(new FightAnalysis(fight()).maxHurt).toBe(0)
})
