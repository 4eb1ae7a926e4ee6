/*
 * Plays small battles without a screen and checks what the units show: their bars, taps and drags,
 * the reuse of units, effects and the movement of figures. Before each test `open` builds a
 * headless stage and a battle of two against two, where units 1 and 2 are the own heroes and 3 and
 * 4 the opponent's. `hand` then acts as pointer and clock, while `battle.fight` feeds in entries
 * whose `sf` is the frame they start at, so the expectations depend on how far `hand.run` has
 * moved the time. Messages to the server end up in `sent`, which starts empty for each test.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { DisplayNode, loader, stage } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import type { Target } from '../actions'
import { pointDistance } from '../geometry'
import { mesh } from '../hexBoard'
import type { StateEntry } from '../record'
import type { ItemFightHeroEquip } from './bar/ItemFightHeroEquip'
import type { ItemFightHeroRune } from './bar/ItemFightHeroRune'
import { drawChain } from './effects/ElectricChain'
import { UseFlySkill } from './effects/UseFlySkill'
import { UseSkill } from './effects/UseSkill'
import { UseTransmit } from './effects/UseTransmit'
import { ENEMY, openBattle, strike } from './fixture'
import { HeroFactory } from './HeroFactory'
import { HeroMapDrag } from './hero/HeroMapDrag'
import { SkillFactory } from './SkillFactory'

/**
 * Read once and handed to each battle, so the files are not read again for every test.
 */
const [tables, layouts] = [readTables(), readLayouts()]

let hand: Hand
let battle: ReturnType<typeof openBattle>
let sent: unknown[]

/** Opens a battle with two heroes on each side, on the places 0 and 1. */
function open(files: string | (() => undefined) = 'build/public') {
  hand = startHeadless({ files })
  loader.useAtlasMap('fileconfig.json')
  hand.step()
  hand.step()
  battle = openBattle({ own: [110201, 120201], enemies: [140901, 110201] }, tables, layouts)
  battle.board.roundStart()
  hand.run(200)
}

/**
 * A unit without a bar fails the test right here instead of at a later property access.
 */
const barOf = (name: number) => battle.unit(name).blood ?? expect.fail()

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
  // Experience beyond the last level is counted in steps of 25; the ×2 expected below for 60 extra
  // points rests on this.
  JsonUtils.config = { cardRoom_overExpBuff_needHowMuchExp: '25' }
  sent = []
  game.server = { send: (...message: unknown[]) => sent.push(message) } as unknown as GameServer
  Control.hideGuidePanel = () => {}
  // Comes last, so that the battle already meets the stubs above while it opens.
  open()
})

describe('the bar', () => {
  test.each<[what: string, blood: number, max: number, shield: number, line: number, shielded: number]>([
    ['half of the health', 456, 1000, 0, 45, 0],
    ['a shield behind it', 600, 1000, 200, 58, 78],
    ['a shield that pushes it back', 900, 1000, 300, 68, 98],
    ['a shield larger than everything', 100, 1000, 1500, 0, 98],
    ['no health', 0, 1000, 0, 0, 0],
    ['no health before any is known', 0, 0, 0, 0, 0],
    ['a shield below 0', 500, 1000, -40, 49, 0],
  ])('shows %s', (_, blood, max, shield, line, shielded) => {
    const bar = barOf(1)
    bar.bloodProgress(blood, max, shield)
    hand.run(200)
    expect([bar.line.width, bar.a_shield.width]).toEqual([line, shielded])
  })

  test('of an opponent is hidden as long as the fog lies over its hero', () => {
    const seen = () => [1, 3].map(name => barOf(name).visible)
    Data.fdUtils.resetComplete()
    eventUtils.event(EventName.FIGHT_EVE_WAIT)
    expect(seen()).toEqual([true, false])
    // No event follows this call, so completing the turn has to reveal the bar by itself.
    Data.fdUtils.complete()
    expect(seen()).toEqual([true, true])
  })

  test('follows experience up to the last level and beyond, and down again', () => {
    const unit = battle.unit(1)
    const needs = [1, 2, 3, 4, 5].map(level => unit.infoAt(level)?.uplvColor ?? 0)
    // With this much experience the last of the five levels is full as well, and the text changes
    // from a fraction to a multiple.
    const total = needs.reduce((sum, need) => sum + need)
    const shown = (exp: number) => {
      unit.growth.setExp(exp)
      hand.run(400)
      const { txt_level, txt_exp, kingBless, expBar } = barOf(1)
      return [txt_level.text, txt_exp.text, kingBless.visible, Math.round((expBar.width / 98) * 100)]
    }
    expect(shown(0)).toEqual(['1', `0/${needs[0]}`, false, 0])
    // The text counts from the start of the level: once the need of level 1 is taken off, half the
    // need of level 2 remains.
    expect(shown(needs[0] + needs[1] / 2)).toEqual(['2', `${needs[1] / 2}/${needs[1]}`, false, 50])
    expect(shown(needs[0] + needs[1])).toEqual(['3', `0/${needs[2]}`, false, 0])
    expect(shown(total)).toEqual(['5', '×0', true, 100])
    // 60 points beyond the total hold two whole steps of 25; the remaining 10 do not show.
    expect(shown(total + 60)).toEqual(['5', '×2', true, 100])
    // Experience can also fall: the king's state from the line before must not hold the level at
    // 5.
    expect(shown(12)[0]).toBe('1')
    expect(Data.heroUtils.heroAll[110201]?.maxLevel).toBe(5)
  })

  test('comes back with a hero who had left the board', () => {
    Object.assign(Data.fightHero[0]?.[0] ?? {}, { equipArr: [10001, 10002] })
    // The round starts again after the lineup has changed, so that the two pieces of equipment can
    // reach the bar.
    battle.board.roundStart()
    battle.unit(1).growth.setExp(70)
    const revival = { s: 'skill', t: 9, f: 1, bf: 1, id: 10202, sf: 200, hp: 400 } as const
    battle.fight({ s: 'dead', f: 1, sf: 10 }, revival)
    // The hero died at frame 10 and returns at frame 200, which lies between the checks at 3000
    // and 4000 ms.
    hand.run(3000)
    expect(battle.unit(1).onDisplay).toBe(false)
    hand.run(1000)
    // The bar has to keep what it had before the death, the level from 70 experience and both
    // pieces of equipment, while its line shows the 400 health of the revival.
    const { line, alpha, txt_level, list } = barOf(1)
    expect([battle.unit(1).onDisplay, line.width, alpha, txt_level.text, list.cells.length]).toEqual([
      true,
      39,
      1,
      '2',
      2,
    ])
  })

  test('tells when a skill is ready: by time, or by attacks', () => {
    const fill = (name: number) => Math.round((barOf(name).progress.width / 98) * 100)
    const attack = (sf: number) => strike({ f: 2, id: 20201, sf, es: [3], vs: [1] })
    battle.fight(...attack(60), ...attack(120))
    hand.run(500)
    expect([fill(1), fill(2)]).toEqual([10, 100]) // by time: 5 seconds; by attacks: the fourth one
    hand.run(1000)
    // After 1500 ms only the strike at frame 60 has counted: one attack of four. The full bar of
    // the first check has been used up by it.
    expect(fill(2)).toBe(25)
    hand.run(1000)
    // 2500 of 5000 ms for the first hero, and two attacks of four for the second.
    expect([fill(1), fill(2)]).toEqual([50, 50])
  })

  test('counts the stacks of equipment, and shows the pips of a rune', () => {
    const stacking = Object.values(Data.excal_equip).find(row => {
      const skills = String(row?.equipBuff).split('|')
      return skills.some(id => Data.heroUtils.heroSkill[id]?.skillBuff)
    })
    const buffid = String(Data.heroUtils.heroSkill[String(stacking?.equipBuff).split('|')[0]]?.skillBuff).split('|')[0]
    Data.heroUtils.heroSkillBuff[buffid] = { skillID: Number(buffid), skillEffect: '3' }
    // A rune of level 2 lights two of the three pips, so the test sees both a lit and an unlit
    // one.
    const rune = Object.values(Data.runeData.excal_data).find(row => row?.runeLv === 2)
    Object.assign(Data.fightHero[0]?.[0] ?? {}, { equipArr: [stacking?.equipID], usedRuneArr: [rune?.id] })
    battle.board.roundStart()
    const { list, list_rune } = barOf(1)
    const stacks = (id: string, overlying: number) => {
      battle.unit(1).blood?.overlying({ action: 'overlying', only_id: 1, startFrame: 1, buffid: id, overlying })
      return (list.cells[0] as ItemFightHeroEquip).txt_overlying.text
    }
    // The stacks of a buff that does not belong to the equipment leave the 3 standing, and 0
    // stacks clear the text instead of showing a zero.
    expect([stacks(buffid, 3), stacks('1', 5), stacks(buffid, 0)]).toEqual(['3', '3', ''])
    const { lv1, lv2, lv3 } = list_rune.cells[0] as ItemFightHeroRune
    expect([lv1.visible, lv2.visible, lv3.visible]).toEqual([true, true, false])
  })
})

describe('an own hero while cards are played', () => {
  const places = () => Data.fightHero[0]?.map(({ position }) => position)
  let opened: unknown[]

  beforeEach(() => {
    // The own turn is still running, which is when heroes can be dragged.
    Data.fdUtils.isComplete = false
    opened = []
    // Adds the free place that the drags by 668 end on; it appears as 2 in the lineup.
    Data.room.selfPosArr.push({ x: 4, y: 9 })
    const { fightScene } = Data.temporary
    const scene = { showHeroInfoPanel: (...hero: unknown[]) => opened.push(hero[1]) }
    // Only `showHeroInfoPanel` is answered by the stub, which notes its second argument; every
    // other property still comes from the real scene.
    Data.temporary.fightScene = new Proxy(fightScene as object, {
      get: (whole, name) => Reflect.get(scene, name) ?? Reflect.get(whole, name),
    }) as typeof fightScene
  })

  const body = (name: number) => {
    // A point 60 above the unit's origin, where the pointer meets the figure.
    const { x, y } = battle.unit(name).toStage({ x: 0, y: -60 })
    return [x, y] as const
  }
  /** Drags a hero by a distance and lets go of it after the given time. */
  function drag(name: number, ms: number, dx: number, dy = 0) {
    const [x, y] = body(name)
    hand.press(x, y)
    // A step between pressing and moving lets the press take effect before the pointer leaves the
    // hero.
    hand.step()
    hand.move(x + dx, y + dy)
    hand.run(ms)
    hand.release()
    hand.run(300)
  }

  test('opens its information with a tap, once, and stays', () => {
    const [x, y] = body(1)
    hand.tap(x, y)
    // The second tap lands away from the hero and must not open the panel again.
    hand.tap(900, 1700)
    expect([opened.length, places(), sent]).toEqual([1, [0, 1], []])
    expect(body(1)).toEqual([x, y])
  })

  test.each<[string, number, number, number, number[]]>([
    ['to a free place', 300, 668, 0, [2, 1]],
    ['to the place of another hero', 300, 167, 166, [1, 0]],
    ['to where there is no place', 300, 300, -500, [0, 1]],
    ['nowhere, for a while', 300, 0, 0, [0, 1]],
    ['too fast', 100, 668, 0, [0, 1]],
  ])('is dragged %s', (_, ms, dx, dy, expected) => {
    // The lineup is compared by content after the drag, so the message has to hold the places as
    // they are by then.
    const lineup = Data.fightHero[0]
    const start = body(1)
    drag(1, ms, dx, dy)
    expect(places()).toEqual(expected)
    // The first hero starts on place 0, so any other number means that he has moved.
    const moved = expected[0] !== 0
    expect([sent, opened]).toEqual([moved ? [[4019, lineup]] : [], []])
    expect(body(1)[0] === start[0]).toBe(!moved)
  })

  /** Whether a hero could be dropped where this one stands. */
  const isPlaceMarked = (name: number) =>
    battle.board.getMap().getMovePosition(battle.unit(name).toStage({ x: 0, y: 0 })) >= 0

  test('is let go with the finger, also when a panel that came up meanwhile catches the release', () => {
    const [x, y] = body(1)
    hand.press(x, y)
    hand.step()
    hand.move(x + 668, y)
    hand.run(300)
    // The panel covers the whole stage and stops the release, so the hero cannot learn of it in
    // the usual way.
    const panel = stage.add(Object.assign(new DisplayNode(), { width: stage.width, height: stage.height }))
    panel.on('mouseup', event => event?.stop())
    hand.release()
    hand.run(300)
    expect([places(), isPlaceMarked(1)]).toEqual([[2, 1], false])
    // Pressing at the old place would pull the hero back there if he still followed the finger.
    hand.press(x, y)
    hand.run(300)
    expect(body(1)[0]).not.toBe(x)
  })

  test('goes back when a round begins anew after a lost line, and no place stays marked', () => {
    const [x, y] = body(1)
    hand.press(x, y)
    hand.step()
    // Shows that places are marked during the drag; without this, the `false` at the end would
    // prove nothing.
    expect(isPlaceMarked(2)).toBe(true)
    hand.move(x + 668, y)
    hand.run(300)
    // The finger is still down here, so the new round itself has to end the drag.
    battle.board.roundStart()
    expect([body(1), isPlaceMarked(2)]).toEqual([[x, y], false])
  })

  test("an opponent's hero tells nothing before the own turn has ended", () => {
    const [x, y] = body(3)
    hand.tap(x, y)
    expect(opened).toEqual([])
    // The same tap on the same spot now opens the panel, so the turn alone made the difference.
    Data.fdUtils.isComplete = true
    hand.tap(x, y)
    expect(opened).toHaveLength(1)
  })
})

describe('units are used again', () => {
  test('for the other player, without a trace of the first one', () => {
    const unit = battle.unit(1)
    // Level, health, drag and owner are all changed before the unit is used again, so that
    // anything left over would show below.
    unit.growth.level(4, true)
    battle.fight(...strike({ f: 1, id: 10202, sf: 0, es: [3], vs: [10] }))
    hand.run(300)
    battle.board.clearAll()
    const again = HeroFactory.getHeroByID(110201, 0, 0.75) ?? expect.fail()
    expect(again).toBe(unit)
    // Makes the unit draggable as an own hero is; the component must be gone once it belongs to
    // the opponent.
    again.taps.initDrag()
    again.bindID(ENEMY, 110201)
    again.showBlood()
    again.taps.clickEvent()
    again.reset()
    battle.board.add(again)
    hand.run(2000)
    const { heroLevel, life, sca, hitArea, blood } = again
    expect([heroLevel, life.bloodValue, sca, hitArea?.length, blood?.belongUid]).toEqual([1, 9999, 0.75, 2, ENEMY])
    expect([again.component(HeroMapDrag), again.hears('click')]).toEqual([undefined, true])
    expect(blood?.line.skin).toContain('img_hpb')
  })

  test('each once, however often it is given back', () => {
    const units = [1, 2].map(() => HeroFactory.getHeroByID(130101) ?? expect.fail())
    // Gives each unit back twice. If the second time counted, the same unit would be handed out to
    // two heroes.
    for (const unit of [...units, ...units]) HeroFactory.recover(unit)
    const next = [1, 2, 3].map(() => HeroFactory.getHeroByID(130101))
    expect(new Set(next).size).toBe(3)
    // The units come out in the order in which they were first given back, and only the third is
    // new.
    expect(next.slice(0, 2)).toEqual(units)
  })

  test('by skin, and not for ids that have no unit', () => {
    const skinOf = (id: number, skin: number) => HeroFactory.getHeroByID(id, skin)?.skin
    expect(skinOf(110201, 1)).toBe('dragon/DaDiShouWei_skin1.sk')
    // This hero gets his plain skin although skin 1 is asked for.
    expect(skinOf(110101, 1)).toBe('dragon/GuangLing.sk')
    expect(skinOf(110102, 0)).toBeUndefined()
    // An unknown id throws, whereas the id before it merely yields no unit.
    expect(() => skinOf(999991, 0)).toThrow('错误的英雄id：999991')
  })
})

test.each<[string, string | (() => undefined)]>([
  ['with all files', 'build/public'],
  ['without files', () => undefined],
])('the warm-up comes to its end %s', (_, files) => {
  // Replaces the battle from `beforeEach` by one with the given source of files.
  open(files)
  const done = vi.fn()
  const effects = [
    { skin: 'dragon/gltx.sk' },
    { skin: 'dragon/none.sk' },
    { skin: 'dragon/hystx_skin1.sk', indefinite: true, skinIndex: 1 },
  ]
  // The lists include an id that `getHeroByID` refuses and one that comes twice; neither may keep
  // the countdown from reaching its end.
  SkillFactory.cache(effects, () => HeroFactory.cache([{ id: 140801 }, { id: 999991 }, { id: 140801 }], done))
  hand.run(6000)
  expect(done).toHaveBeenCalledOnce()
})

test('a state that begins twice shows once, and ends both before and behind the hero', () => {
  const unit = battle.unit(1)
  // The board already holds other nodes, so only those beyond this number are counted.
  const board = battle.board.children.length
  const entry = (t: number, sf: number, id: number) => ({ s: 'skill', t, f: 1, bf: 1, id, sf, shp: 0 }) as const
  const shown = () => unit.children.length + battle.board.children.length - board
  const before = shown()
  // one half of the effect is in front of the hero, the other one behind
  battle.fight(entry(6, 10, 88022), entry(6, 20, 88022), entry(7, 90, 88022))
  hand.run(1000)
  // Both beginnings, at frames 10 and 20, have passed. Two nodes are the two halves of one effect;
  // a second showing would make four.
  expect(shown() - before).toBe(2)
  hand.run(1000)
  expect(shown() - before).toBe(0)
})

test('an effect on a unit goes with its figure, and a projectile begins in front of it', () => {
  const [unit, target] = [1, 3].map(battle.unit)
  const [row] = Data.heroUtils.getSkillBuffData(88022)
  unit.attach(UseSkill).buff({}, { ...row, layer: 'up' }, 1)
  const effect = unit.children.at(-1)
  // Moves the figure inside the unit while the unit itself stays, so the effect has to follow `c`.
  unit.c.x = 30
  hand.run(50)
  expect(effect?.x).toBe(30)
  unit.attach(UseFlySkill).tracer(row, undefined, 1, target, 1000)
  const shot = battle.board.children.at(-1) ?? expect.fail()
  expect(pointDistance(unit, shot)).toBeGreaterThan(40)
  // Being nearer to the target than the unit shows that the shot starts on the right side, not
  // just at some distance.
  expect(pointDistance(shot, target)).toBeLessThan(pointDistance(unit, target))
})

test('an effect that follows a unit stays above what is drawn later, and goes and fades with the unit', () => {
  const { board } = battle
  const unit = battle.unit(1)
  const [row] = Data.heroUtils.getSkillBuffData(88022)
  unit.attach(UseSkill).buff({}, { ...row, layer: 'top', follow: true }, 1)
  const effect = board.children.at(-1)
  // A node added later would cover the effect, unless the effect moves to the end again.
  board.add(new DisplayNode())
  unit.x += 100
  unit.c.alpha = 0.5
  hand.run(50)
  expect([board.children.at(-1), effect?.x, effect?.alpha]).toEqual([effect, unit.x, 0.5])
})

describe('a figure moves around its unit', () => {
  // Distance of the figure from its resting point in the unit: 0 means that it stands on its cell.
  const away = (name: number) => {
    const { c, pivotX, pivotY } = battle.unit(name)
    return Math.round(Math.hypot(c.x - pivotX, c.y - pivotY))
  }
  /** The first hero leaps to a cell beside the opponent's, and strikes him. */
  const leap = () => strike({ f: 1, id: 10202, sf: 6, hf: 40, es: [3], vs: [50], ex: 0, ey: 4 })

  test('as it leaps to another cell, strikes a neighbour and throws him back', () => {
    battle.fight(...leap())
    hand.run(130)
    const { x, y } = battle.unit(1)
    // The unit is on the new cell at once, while its figure is still more than 300 away and
    // catches up.
    expect([{ x, y }, away(1) > 300]).toEqual([mesh(0, 4), true])
    hand.run(230)
    expect([away(1), away(3)]).toEqual([0, 0])
    hand.run(290)
    // At 650 ms the attacker is already lunging, but the hit of frame 40 has not come, so the
    // victim still stands.
    expect([away(1) > 20, away(3)]).toEqual([true, 0])
    hand.run(50)
    expect(away(3)).toBeGreaterThan(10)
    hand.run(400)
    expect([away(1), away(3)]).toEqual([0, 0])
  })

  test.each<[what: string, entries: StateEntry[], then: () => void]>([
    [
      'dies and comes back',
      [
        { s: 'dead', f: 1, sf: 10 },
        { s: 'skill', t: 9, f: 1, bf: 1, id: 10202, sf: 12, hp: 9 },
      ],
      () => {},
    ],
    ['sees the next round begin', [], () => battle.board.roundStart()],
  ])('but stands on its cell when it %s meanwhile', (_, entries, then) => {
    battle.fight(...leap(), ...entries)
    // The leap is still under way here, so the figure has a distance that the interruption must
    // clear.
    hand.run(170)
    expect(away(1)).toBeGreaterThan(0)
    then()
    hand.run(60)
    // This is 230 ms in, earlier than the 360 ms at which the test above finds the leap ended.
    expect(away(1)).toBe(0)
  })
})

test('an effect that hops from unit to unit goes on when its sender has left the board', () => {
  battle.fight()
  hand.run(100)
  const [one, ...others] = [1, 2, 3].map(battle.unit)
  one.attach(UseTransmit).use([one, ...others].map(({ onlyId }) => ({ target: onlyId }) as Target))
  // The sender leaves before the effect has run through all targets; the component has to outlive
  // that and go only with `reset`.
  one.leave()
  hand.run(600)
  expect(one.components(UseTransmit)).toHaveLength(1)
  one.reset()
  expect(one.components(UseTransmit)).toEqual([])
})

test('lightning goes with the match in which it has struck', () => {
  const layer = stage.add(new DisplayNode())
  for (const kind of ['skill', 'rune'] as const) drawChain(layer, kind, { x: 0, y: 0 }, { x: 100, y: 0 })
  expect(layer.children).toHaveLength(2)
  // Nobody removes the two bolts one by one; taking the layer off the display has to clear them.
  layer.detach()
  expect(layer.children).toEqual([])
})

test('a chosen card marks the own heroes that it is for', () => {
  const card = Object.values(Data.cardDataArr)[0] ?? expect.fail()
  const marks = () => [1, 2, 3, 4].map(name => barOf(name).list_card_target.array)
  // the race is shown rather than the hero, and the opponent's hero of this race is not marked
  card.target = ['110201', '51']
  eventUtils.event(EventName.FIGHT_CHOICE_CARD, [card.id])
  // Unit 4 is also hero 110201, yet its list stays empty because it belongs to the opponent.
  expect(marks()).toEqual([[51], [], [], []])
  eventUtils.event(EventName.FIGHT_CANCEL_CHOICE_CARD)
  expect(marks()).toEqual([[], [], [], []])
})
