/*
 * Runs the tower layers of both sides in a headless engine whose time the tests move by hand.
 * Before each test, open builds both layers anew and collects server messages and scene calls, in
 * order, in one list. Through tell, health is written to the room and shown at once; writing to
 * Data.room alone leaves the bars as they are until a shot hits or a round starts.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { createStore } from '../../boot/store'
import { Data, type FightScene } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import { loader, stage } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { FightEnemyBuild, FightSelfBuild } from './FightBuild'

let hand: Hand
let own: FightSelfBuild
let enemy: FightEnemyBuild
let done: string[]

const played = (name: string) => hand.sounds.filter(({ url }) => url.includes(`/${name}.`)).length
/**
 * The default sort compares the pairs as text, which is enough for indices of one digit.
 */
const hp = ({ buildArr }: FightSelfBuild) => buildArr.map(({ index, bloodValue }) => [index, bloodValue]).sort()
/** How much of a tower's bar is filled, in per cent. */
const fill = ({ buildArr }: FightSelfBuild, index: number) => {
  const tower = buildArr.find(tower => tower.index === index)
  return Math.round(((tower?.blood.children[0].clip?.height ?? 0) / 120) * 100)
}

function open(files: string | (() => undefined) = 'build/public') {
  vi.spyOn(console, 'warn').mockReturnValue()
  hand = startHeadless({ files })
  loader.useAtlasMap('fileconfig.json')
  hand.step()
  eventUtils.clear()
  createStore()
  LanguageUtils.language = LanguageUtils.CHINESE
  done = []
  game.server = { send: (...message: unknown[]) => done.push(message.join(' ')) } as unknown as GameServer
  own = new FightSelfBuild()
  enemy = new FightEnemyBuild()
  // A call of revisionLayer without an argument is logged as 'order ' with nothing after it, which
  // marks the end of a shot.
  Data.temporary.fightScene = {
    getDownBuildLayer: () => own,
    getUpBuildLayer: () => enemy,
    revisionLayer: (shot: string = '') => done.push(`order ${shot}`),
    showResult: () => done.push('showResult'),
  } as unknown as FightScene
  // With this model all three towers stand; the test of free matches sets another one.
  Data.room.model = 7
  for (const layer of [enemy, own]) {
    // Adding the layer makes its towers, so clearAll has to follow: its reset gives each bar the
    // maximum that setBlood divides by.
    stage.add(layer)
    layer.clearAll()
  }
  hand.run(100)
}

const tell = (towers: object, event = EventName.UPDATE_FIGHT_BUILD) => {
  Object.assign(Data.room, towers)
  eventUtils.event(event)
}

beforeEach(() => open())

it('shows towers with full health until the server tells otherwise', () => {
  own.updateBuildBlood()
  expect(hp(own)).toEqual([
    [1, 10],
    [2, 10],
    [3, 20],
  ])
  tell({ selfTowerHp: { 1: 10, 2: 5, 3: 0 } })
  // Longer than the 1500 ms a bar takes to move, so 5 of 10 has settled at 50 per cent.
  hand.run(2000)
  expect([1, 2].map(index => fill(own, index))).toEqual([100, 50])
  expect(own.buildArr[2].blood.parent).toBeUndefined()
  own.clearAll()
  expect(own.buildArr[2].blood.parent).toBe(own.buildArr[2])
})

// The enemy's table lists the big tower first, so the order must come from the index and not from
// the table.
it('lets towers be shot at from left to right, the big one last', () => {
  const targets = [
    { 1: 10, 2: 10, 3: 20 },
    { 1: 0, 2: 10, 3: 20 },
    { 1: 0, 2: 0, 3: 20 },
  ].map(enemyTowerHp => {
    tell({ enemyTowerHp })
    return enemy.getAttackedTower()?.index
  })
  expect(targets).toEqual([1, 2, 3])
})

it('calls back once when a tower has shot', () => {
  const seen = vi.fn()
  own.getMainTower()?.attack(seen)
  hand.step()
  expect(seen).not.toHaveBeenCalled()
  hand.run(5000)
  expect(seen).toHaveBeenCalledTimes(1)
})

describe('the shot after a fight', () => {
  it.each([
    ['with its effects', 'build/public'],
    ['without a single file', () => undefined],
  ])('hits the first tower that stands, once, %s', (_, files) => {
    open(files)
    tell({ selfTowerHp: { 1: 10, 2: 10, 3: 20 }, enemyTowerHp: { 1: 0, 2: 10, 3: 20 } })
    // Lets the bars settle and the sound of the fallen tower pass. A bar still on its way would
    // differ from its target height and could take the damage effect meant for the tower that is
    // hit.
    hand.run(2000)
    const before = played('boom')
    Data.room.enemyTowerHp = { 1: 0, 2: 7, 3: 20 }
    own.attack()
    // Just past the flight of 500 ms: the shot has landed, but the bar waits for the end of the
    // hit effect.
    hand.run(510)
    expect([fill(enemy, 2), played('hittower')]).toEqual([100, 1])
    // Covers the longest hit and the move of the bar, 1500 ms each; 7 of 10 then shows as 70 per
    // cent.
    hand.run(4000)
    expect([fill(enemy, 2), played('hittower'), played('boom') - before]).toEqual([70, 1, 1])
    // Bullet and hit effect are gone from the layer, and only the towers remain.
    expect(own.children).toHaveLength(3)
  })

  it('is drawn over the towers of the player while the opponent shoots', () => {
    enemy.attack()
    expect(done.at(-1)).toBe('order upAttack')
    hand.run(3000)
    expect(done.at(-1)).toBe('order ')
  })

  it('that fells the last tower waits for the result, and asks when it does not come', () => {
    // Towers left out of the health count as full.
    tell({ selfTowerHp: { 3: 20 }, enemyTowerHp: { 1: 0, 2: 0, 3: 4 } })
    Data.room.enemyTowerHp = { 1: 0, 2: 0, 3: 0 }
    own.attack()
    hand.run(6000)
    expect(done).not.toContain('2400')
    // The hit comes 2000 ms after the shot at the latest and the question 5000 ms later, so 9000
    // ms in all are enough.
    hand.run(3000)
    expect(done.filter(entry => entry === '2400')).toHaveLength(1)
    // No tower of the opponent stands, so attack returns before anything is fired.
    own.attack()
    hand.run(3000)
    expect(played('towerfir')).toBe(1)
  })

  // After 1000 ms the hit is still being shown, after 4000 ms the wait for the result is running;
  // detaching the layer ends either one.
  it.each([1000, 4000])('asks for no result when the player leaves the fight %i ms after it', ms => {
    tell({ enemyTowerHp: { 1: 0, 2: 0, 3: 4 } })
    Data.room.enemyTowerHp = { 1: 0, 2: 0, 3: 0 }
    own.attack()
    hand.run(ms)
    own.detach()
    hand.run(9000)
    expect(done).not.toContain('2400')
  })

  it('ends a match that is decided, without asking the server for its result', () => {
    tell({ enemyTowerHp: { 1: 0, 2: 0, 3: 4 } })
    Data.room.enemyTowerHp = { 1: 0, 2: 0, 3: 0 }
    Data.temporary.fightEnd = true
    own.attack()
    hand.run(4000)
    expect(done).toContain('showResult')
    // The hit starts the wait even in a decided match, so it has to be cleared by hand here.
    own.clearCheckRoomTimer()
    hand.run(6000)
    expect(done).not.toContain('2400')
  })

  // The flag buildAttack is set by the hit alone, so it stays false when the new round stops the
  // shot in flight.
  it('of an earlier round no longer hits', () => {
    own.attack()
    Data.room.enemyTowerHp = { 1: 4, 2: 10, 3: 20 }
    enemy.roundStart()
    own.roundStart()
    hand.run(4000)
    expect([played('hittower'), Data.temporary.buildAttack]).toEqual([0, false])
  })
})

it('shows only the big towers in free matches after the tutorial', () => {
  Data.room.model = 2
  Object.defineProperty(Data.guide, 'inGuide', { value: false })
  own.clearAll()
  expect(own.children.length).toBe(1)
  expect(own.children[0]).toBe(own.buildArr[2])
})

it('reports ready every half second in the tutorial, from the shot to the next round', () => {
  Data.room.isGuide = true
  Object.defineProperty(Data.guide, 'autoReady', { value: true })
  own.attack()
  // The hit takes up to 2000 ms, which leaves 3000 ms for reports 500 ms apart.
  hand.run(5000)
  const reports = done.filter(entry => entry === '4040').length
  expect(reports).toBeGreaterThan(4)
  own.roundStart()
  hand.run(2000)
  expect(done.filter(entry => entry === '4040')).toHaveLength(reports)
})
