import { beforeEach, describe, expect, it, vi } from 'vitest'
import words from '../../../assets/i18n/cn.json'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { Data, type FightScene } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { setWords } from '../../data/LanguageUtils'
import { DisplayNode, Label, loader, Picture, stage } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { AppInterface } from '../../platform/AppInterface'
import { getMaxExp } from '../../rules/attributes/bonusSources'
import type { FightRecord } from '../record'
import { ENEMY, OWN, openBattle } from '../units/fixture'

const [tables, layouts] = [readTables(), readLayouts()]
const HERO = 110301

let hand: Hand
let battle: ReturnType<typeof openBattle>
let layer: DisplayNode
/** What the replay asked of the other parts of the fight. */
let done: string[]

function open(fps = 60) {
  hand = startHeadless({ files: 'build/public' })
  loader.useAtlasMap('fileconfig.json')
  hand.step()
  battle = openBattle({ own: [HERO, 130101], enemies: [110101, 140901], fps }, tables, layouts)
  setWords(words)
  done = []
  layer = stage.add(new DisplayNode())
  const note = (name: string) => () => done.push(name)
  // Only the members listed here exist, hence the cast. `canShowForg` is left out, so the fog
  // stays away unless a test sets it.
  Data.temporary.fightScene = {
    getMapLayer: () => battle.board,
    getHurtLayer: () => layer,
    getClock: () => ({ stop() {}, setFightTime: (seconds: number) => done.push(`${seconds} s`) }),
    startFightHideSomething() {},
    clearGrayMark() {},
    getDownBuildLayer: () => ({ attack: note('own shot') }),
    getUpBuildLayer: () => ({ attack: note('enemy shot') }),
    showResult: note('result'),
  } as unknown as FightScene
  battle.board.roundStart()
}

beforeEach(() => open())

/**
 * Handlers get the entries of the array as their separate arguments.
 */
const hear = (event: string, ...args: unknown[]) => eventUtils.event(event, args)

it('the tutorial frames the fog, though the picture of the frame has still to be loaded', () => {
  const { x, y, width, height } = battle.board.showForgMask()
  // The fog's centre is at half the layer's width, so x is 1080 / 2 - 1080 / 2 = 0. This needs the
  // fixed frame size, because the position is worked out before the picture can supply one.
  expect([x, width]).toEqual([0, battle.board.forgLayer.width])
  expect([y < 0, y + height > battle.board.forgLayer.height / 3]).toEqual([true, true])
  // a player who is sent off now must not leave it to the next match
  battle.board.detach()
  expect(battle.board.forgLayer.children).toEqual([])
})

describe('heroes on the board', () => {
  it('rest where the fog hides them, and move on when it lifts', () => {
    Object.assign(Data.temporary.fightScene ?? {}, { canShowForg: true })
    Data.fdUtils.isComplete = false
    hear(EventName.FIGHT_EVE_WAIT)
    // A pose is turned into text so that it can be compared with a later one even if the skeleton
    // changes its matrices in place. Without a skeleton the result would stay undefined and count
    // as not moving.
    const pose = (name: number) => {
      const { skeleton } = battle.unit(name)
      return JSON.stringify(skeleton?._look()?.parts?.map(({ matrix }) => matrix))
    }
    // Each call also moves the clock on by 200 ms.
    const moving = () => {
      const before = [1, 3].map(pose)
      hand.run(200)
      return [1, 3].map((name, i) => pose(name) !== before[i])
    }
    // The opponent's figures still move here, because they are paused only when the fog's opening
    // animation has stopped.
    expect(moving()).toEqual([true, true])
    hand.run(2000)
    expect(moving()).toEqual([true, false])
    // The figures resume as soon as the fog begins to lift, not when it has gone.
    hear(EventName.FIGHT_EVE_OVER)
    expect(moving()).toEqual([true, true])
  })

  it('are drawn in the order of their height, with the fog right beneath the rearmost hero of the player', () => {
    const { board } = battle
    const [own, near, far, enemy] = [1, 2, 3, 4].map(battle.unit)
    for (const [unit, y] of [
      [own, 900],
      [near, 1200],
      [far, 300],
      [enemy, 500],
    ] as const) {
      unit.y = y
    }
    hear(EventName.UPDATE_HERO_INDEX)
    // The layer has five children, so the four sorted units take the indexes 1 to 4. The player's
    // rearmost hero, at y = 900, gets 3, and the fog goes to 3 - 1 = 2.
    expect(board.heroLayer.children).toEqual([far, enemy, board.forgLayer, own, near])
    // the fog is still lifting when a fight begins
    battle.fight()
    // The fight starts with an empty drawing order and adds its units again, so the fog's index
    // has to come out the same from the new list.
    hand.run(17)
    expect(board.heroLayer.children.indexOf(board.forgLayer)).toBe(2)
  })

  it('are the same in the next round, and take the places that the lineup gives them', () => {
    const unit = battle.unit(1)
    Data.fightHero[0]?.[0] && Object.assign(Data.fightHero[0][0], { position: 1 })
    hear(EventName.UPDATE_FIGHT_SELF_POSITION)
    expect(unit.position).toBe(1)
    // During the fight loop a new lineup moves nobody. The position set below takes effect only
    // with the next `roundStart`, which places the same unit again instead of making another.
    Data.temporary.fightLoop = true
    const { x } = unit
    Object.assign(Data.fightHero[0]?.[0] ?? {}, { position: 0 })
    hear(EventName.UPDATE_FIGHT_SELF_POSITION)
    expect(unit.x).toBe(x)
    battle.board.roundStart()
    expect(battle.unit(1)).toBe(unit)
    expect(unit.x).not.toBe(x)
  })

  it('leave the board when the lineup turns out to be a different one', () => {
    const { board } = battle
    const lineup = Data.fightHero[0]
    // Both of the player's earlier heroes are missing from this lineup, so the round gives them
    // back to the factory. The opponent's two stay as they are.
    Data.fightHero[0] = [{ id: 110201, position: 0 }]
    board.roundStart()
    Data.fightHero[0] = lineup
    board.roundStart()
    const units = [1, 2, 3, 4].map(battle.unit)
    // Sets are compared because the drawing order doesn't matter here. A hero left over from the
    // lineup in between would be one child too many.
    expect(new Set(board.heroLayer.children)).toEqual(new Set([...units, board.forgLayer]))
    expect([board.lineups.units, Object.keys(board.selfHeroArr)]).toEqual([units, [String(HERO), '130101']])
  })

  it('leave the place of an unknown hero empty', () => {
    Data.fightEnemyHero.push({ id: 999991, position: 1 })
    battle.board.roundStart()
    expect(Object.keys(battle.board.enemyHeroArr)).toHaveLength(2)
  })
})

describe('what a hero gains', () => {
  const texts = () => layer.children.flatMap(node => (node instanceof Label ? node.text : []))
  const balls = () => layer.children.filter(node => node instanceof Picture).length

  // A ball carries up to 30 experience: 31 needs two, and 200 would need seven but is limited to
  // five. With no ball to wait for, the label for 0 rises at once.
  it.each([
    [31, 2],
    [200, 5],
    [0, 0],
  ])('flies to it: %i experience in %i balls', (amount, count) => {
    const refreshed: number[] = []
    eventUtils.on(EventName.ADD_LIGHT_ANIMATION, null, () => refreshed.push(Data.room.selfHeroLevel[HERO] ?? 0))
    Data.room.selfHeroExpArr = { [HERO]: amount }
    hear(EventName.GROW_EXP_HANDLER, HERO, amount)
    expect([balls(), texts()]).toEqual([count, count ? [] : [`经验+${amount}`]])
    // the number rises when the first ball lands
    hand.run(360)
    expect(texts()).toEqual([`经验+${amount}`])
    hand.run(2000)
    // Only the last ball to land sends the event, so several balls still count once, and a gain
    // without balls sends none.
    expect([layer.children.length, refreshed.length]).toEqual([0, count ? 1 : 0])
  })

  it('leaves a played card once the card has shrunk into a light', () => {
    // This is where the card was played. With it set, the balls wait until the card has melted, so
    // the 360 ms that were enough above don't yet bring a label.
    Data.temporary.outPoint = { x: 500, y: 1200 }
    hear(EventName.GROW_EXP_HANDLER, HERO, 30)
    hand.run(360)
    expect(texts()).toEqual([])
    hand.run(250)
    expect(texts()).toEqual(['经验+30'])
  })

  it('includes a blessing for each step of experience beyond the last level', () => {
    JsonUtils.config = { cardRoom_overExpBuff_needHowMuchExp: '10' }
    const unit = battle.unit(1)
    const full = getMaxExp(HERO)
    // Only the part of a gain beyond the last level counts, in steps of 10. From 5 below the
    // limit, 25 leaves 20 and so 2 stacks; from 3 above it, all 30 count and give 3, not the 33
    // that lie beyond in total.
    for (const [before, amount, stacks] of [
      [full - 5, 25, 2],
      [full + 3, 30, 3],
      [0, 10, 0],
    ]) {
      unit.growth.setExp(before)
      hear(EventName.GROW_EXP_HANDLER, HERO, amount)
      // The blessing follows 300 ms after the experience label, which itself needs up to 360 ms.
      hand.run(670)
      expect(texts().filter(text => text.startsWith('王者赐福'))).toEqual(stacks ? [`王者赐福+${stacks}`] : [])
      hand.run(2000)
    }
  })

  it('shows attributes one after the other, but neither the blessing nor a gain of nothing', () => {
    const gain = (values: string, isAdd = 1) => hear(EventName.GROW_HERO_ATTR, { target: HERO, values, isAdd })
    // The first number names the attribute and the last one the amount. Attribute 100 is the
    // blessing, and an amount of 0 gains nothing, so both calls return before a ball is made.
    gain('100|1|5')
    gain('1|1|0')
    expect(balls()).toBe(0)
    gain('1|1|40')
    gain('1|1|50', 0)
    // Both balls start after 200 ms and land together. The first label rises at once, while the
    // second finds the hero marked as busy and waits another 200 ms.
    hand.run(560)
    expect(texts()).toEqual(['生命值+40'])
    hand.run(200)
    expect(texts()).toEqual(['生命值+40', '生命值-50'])
  })
})

describe('a fight', () => {
  it('may name a unit that the board lacks, and the next round begins all the same', () => {
    const warn = vi.spyOn(AppInterface, 'warn').mockReturnValue()
    // The board has no unit for this hero, so the record's unit can't be enlisted. The warning is
    // mocked, and the test only asks that it was given.
    battle.fight({ s: 'standby', f: 5, u: ENEMY, h: 999991, hp: 1000, sf: 0, sx: 0, sy: 0 })
    hand.run(50)
    expect(warn).toHaveBeenCalled()
    battle.board.roundStart()
    expect(battle.board.lineups.units).toHaveLength(4)
  })

  const record = (wid: number, ...frames: number[]): FightRecord => {
    // Each attribute value equals its frame number, so a value read back tells which entry was
    // chosen.
    const s = frames.map(sf => ({ s: 'attri' as const, f: 1, sf, attri: { 1: sf } }))
    return { up: ENEMY, down: OWN, wid, fuid: 1, record: {}, totalFrame: [{ s }] }
  }
  const dead = (sf: number) => ({ s: 'dead' as const, f: 1, sf })
  // The second death does nothing but set the length of the fight: its frame is the last one of
  // the record.
  const fight = (wid: number, last: number) => ({ ...record(wid), totalFrame: [{ s: [dead(0), dead(last)] }] })
  const isOver = () => done.some(entry => entry.endsWith('shot'))

  // A record counts 60 frames a second whatever the device draws, so frame 120 is reached after 2
  // seconds in each of these cases.
  it.each([60, 45, 30, 20])('takes its time, and no longer on a device that draws %i frames a second', fps => {
    open(fps)
    hear(EventName.FIGHT_ANIMATION, fight(OWN, 120))
    hand.run(1900)
    expect([Data.temporary.fightAnimation, isOver()]).toEqual([true, false])
    hand.run(200)
    expect([Data.temporary.fightAnimation, done]).toEqual([false, ['0 s', 'own shot', '2 s']])
  })

  it('lets the winners who are left cheer', () => {
    // The spies are set before the fight, so `lastCall` is undefined for a figure that has played
    // nothing since. That is expected of the opponent's unit 3, while unit 1 dies and can't cheer
    // with unit 2.
    const figures = [1, 2, 3].map(name => battle.unit(name).skeleton ?? expect.fail())
    const plays = figures.map(figure => vi.spyOn(figure, 'play'))
    const standing = { s: 'standby' as const, f: 1, u: OWN, h: HERO, hp: 1000, sf: 0, sx: 0, sy: 9 }
    hear(EventName.FIGHT_ANIMATION, { ...record(OWN), totalFrame: [{ s: [standing, dead(30)] }] })
    hand.run(1500)
    expect(plays.map(({ mock }) => mock.lastCall?.[0])).toEqual([expect.stringContaining('Dead'), 'Cheer', undefined])
  })

  it('makes up for frames that came late, and ends once', () => {
    hear(EventName.FIGHT_ANIMATION, fight(ENEMY, 60))
    hand.run(200)
    // A single step of 500 ms stands for a device that stalled. The fight lasts 60 frames, or 1
    // second, and only 900 ms have passed at the next check. The step of 3000 ms then jumps far
    // past the end, which must still bring just one shot.
    hand.step(500)
    hand.run(200)
    expect(isOver()).toBe(false)
    hand.step(3000)
    hand.run(1000)
    expect(done.filter(entry => entry.endsWith('shot'))).toEqual(['enemy shot'])
  })

  it.each([
    ['without a frame', record(OWN), ['own shot']],
    ['without a winner', record(0, 3), []],
  ])('%s ends, and a decided match shows its result', (_, fight, shots) => {
    // In this test `fight` is the record from the table and hides the helper of the same name. A
    // stored result makes the match a decided one.
    Data.room.fightResultData = { winner: OWN }
    hear(EventName.FIGHT_ANIMATION, fight)
    hand.run(200)
    expect(done).toEqual(['0 s', ...shots, 'result'])
  })

  it('that comes early waits until the opponent has been shown, unless the player leaves', () => {
    Data.fdUtils.isComplete = false
    hear(EventName.FIGHT_ANIMATION, fight(OWN, 30))
    expect(Data.fdUtils.isComplete).toBe(true)
    // The fight is still waiting after 900 ms. It lasts only half a second itself, so it has
    // started and ended within the next 1000 ms.
    hand.run(900)
    expect(Data.temporary.fightAnimation).toBe(false)
    hand.run(1000)
    expect(isOver()).toBe(true)

    open()
    Data.fdUtils.isComplete = false
    hear(EventName.FIGHT_ANIMATION, fight(OWN, 30))
    // Clearing the board during the wait must also cancel the fight that was to follow, or it
    // would start on a board without heroes.
    battle.board.clearAll()
    hand.run(3000)
    expect([Data.temporary.fightLoop, isOver()]).toEqual([false, false])
  })

  it('knows the attributes of the moment', () => {
    hear(EventName.FIGHT_ANIMATION, record(OWN, 10, 50, 90))
    // At 60 frames a second, 700 ms is frame 42, between the entries at 10 and 50. The expected
    // answer is the entry at 50, not the one already passed.
    hand.run(700)
    expect(battle.board.getCurrentFrameAttrByOnlyId('1')).toEqual({ 1: 50 })
  })
})
