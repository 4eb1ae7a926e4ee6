/*
 * Plays fights and returns to a running match on a headless client, then compares what the scene
 * shows with what a simulated battle or a practice table holds. openClient prepares the client
 * before each test, read hands it a message as if the server had sent it, and hand advances time
 * and moves the finger. The variable scene is filled once the client asks for the fight scene, so
 * a test has to open it, directly or through a 4050 snapshot, before it looks at anything there.
 * The last group replaces the fixed lineups with those of its table.
 */
import LZString from 'lz-string'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import constants from '../../../assets/constants.json'
import words from '../../../assets/i18n/cn.json'
import { passives } from '../../../practice/battle/passives'
import { type Battle, simulate } from '../../../practice/battle/simulate'
import { openTable, type Table } from '../../../practice/match/fixture'
import { Mode, type Side } from '../../../practice/match/Match'
import type { Replies } from '../../../practice/messages'
import { randomFrom } from '../../../practice/random'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { JsonUtils } from '../../data/JsonUtils'
import { LanguageUtils, setWords } from '../../data/LanguageUtils'
import type { LineupHero } from '../../data/player'
import { parseTables } from '../../data/tables'
import { loader, setLayouts } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { registerViews } from '../../framework/views'
import { GameExplainPanel } from '../../guide/explain/GameExplainPanel'
import { playerRoom } from '../../match/loading/playerRoom'
import { takeConstants } from '../../net/constants'
import { receiver } from '../../net/fixture'
import '../../script'
import { readers } from '..'
import { ItemBuff } from '../hud/buffs/ItemBuff'
import type { FightCardChoose } from '../hud/choice/FightCardChoose'
import type { PlayRecord } from '../hud/log/ItemRecordCard'
import type { ItemEveHead } from '../hud/opponent/ItemEveHead'
import type { FightRecord } from '../record'
import { ForgDragon } from '../replay/ForgDragon'
import type { FightSupply } from '../supplies/FightSupply'
import type { ItemSupply } from '../supplies/ItemSupply'
import type { DragonHero } from '../units/DragonHero'
import type { FightScene } from './FightScene'

const [OWN, ENEMY] = [5001, 5002]
const MODE = 7
/**
 * The index of a hero plus 1 is its position. battleOf adds 2 to these ids for the simulation, so
 * the hero 110301 at place 1 fights there as 110303.
 */
const LINEUPS = { [OWN]: [110301, 120201, 130101, 140401, 150101], [ENEMY]: [120101, 130201, 110901, 140901, 120501] }

const receive = receiver(...readers, playerRoom)
/**
 * The cast lets a test name just the fields that matter to it, while the message id is still
 * checked against the known replies.
 */
const read = <Id extends keyof Replies>(id: Id, fields: object) => receive(id, fields as Replies[Id])

let hand: Hand
let scene: FightScene
let results: number

/**
 * Tables and layouts are read from disk once for all tests; openClient parses and sets them anew
 * for each client.
 */
const tables = readTables()
const layouts = readLayouts()

const lineup = (uid: number) => LINEUPS[uid].map((id, index) => ({ id, position: index + 1 }))

function openClient() {
  // The headless engine starts first, since the atlas map is loaded through it and hand.step gives
  // it a frame. Listeners of the previous test are cleared before the scene layer and the store
  // are set up, so that an old scene does not answer the events of a new one.
  hand = startHeadless({ files: 'build/public' })
  loader.useAtlasMap('fileconfig.json')
  hand.step()
  eventUtils.clear()
  sceneLayer.init()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  parseTables(tables)
  setLayouts(layouts)
  JsonUtils.config = constants
  takeConstants()
  results = 0
  const screens: Partial<typeof Control> = {
    showFightScene() {
      // A second call while the fight is open keeps the scene as it is, so a snapshot that arrives
      // during a fight does not add another one.
      if (Data.temporary.scene === 'fight') return
      Data.temporary.scene = 'fight'
      scene = sceneLayer.add<FightScene>('FightScene')
    },
    showFightResult: () => results++,
  }
  // The proxy becomes the prototype of Control, so it is asked just for names that Control itself
  // does not have. It answers with a screen from above or else with a function that does nothing,
  // so that the client can open windows that play no part here. A test that assigns a spy to
  // Control creates an own property, which goes before the proxy.
  Object.setPrototypeOf(Control, new Proxy(screens, { get: (own, name) => Reflect.get(own, name) ?? (() => {}) }))
  game.server = { send() {} } as unknown as GameServer
  Data.user.uid = OWN
  Data.enemy.uid = ENEMY
  Data.room.model = MODE
  Data.room.isFight = true
  Data.fightHero = { 0: lineup(OWN) }
  Data.fightEnemyHero = lineup(ENEMY)
}

beforeEach(openClient)

/**
 * Health of the towers before a fight. sendFight spreads its single changed tower after these
 * values, so that the change wins.
 */
const towers = { ownSmall1: 10, ownSmall2: 10, ownBig: 20, enemySmall1: 10, enemySmall2: 10, enemyBig: 20 }

/**
 * A fight of both lineups with every effect of equipment, runes and bonds; on the server's board, the player stands
 * above or below.
 */
function battleOf(seed: number, isAbove: boolean): Battle {
  const places = constants.fight_position_xy
  // The effects are dealt out by their index modulo 10. With seed 1, place 1 of the enemy takes
  // the remainder 2 and place 1 of the own side takes (1 + 1 + 5) % 10 = 7. The five places of
  // both sides cover all ten remainders, so each effect belongs to exactly one hero, and another
  // seed moves it to another hero.
  const side = (uid: number, cells: typeof places.up) => ({
    uid,
    heroes: ([1, 2, 3, 4, 5] as const).map(place => ({
      heroId: LINEUPS[uid][place - 1] + 2,
      cell: cells[place],
      effects: [...passives.keys()].filter((_, i) => i % 10 === (place + seed + (uid === OWN ? 5 : 0)) % 10),
    })),
  })
  // Just the cells and the order of the sides change with isAbove; the lineup and the effects stay
  // with their player.
  const [up, down] = isAbove ? [OWN, ENEMY] : [ENEMY, OWN]
  return simulate(side(up, places.up), side(down, places.down), seed, randomFrom(seed))
}

/** Sends the fight of a round, with what the winner's tower does. */
function sendFight({ record, winner }: Battle) {
  // The loser's first small tower drops from 10 to 7, the number that the test looks for after the
  // replay.
  const hit = winner === OWN ? { enemySmall1: 7 } : { ownSmall1: 7 }
  const fightRecord = LZString.compressToEncodedURIComponent(JSON.stringify(record))
  read(4013, { mode: MODE, fightRecord, ...towers, ...hit })
}

/** Allowed difference in health: damage may be shown just before or after a healing that full health cuts short. */
const TOLERANCE = 60
/**
 * Returns the expected value itself when the difference is small enough, so that toEqual can
 * compare whole objects. With 1000 expected, 1040 shown becomes 1000, while 1061 stays 1061 and
 * appears in the failure.
 */
const near = (shown: number, expected: number) => (Math.abs(shown - expected) <= TOLERANCE ? expected : shown)

const stateOf = ({ id, hp, shield }: Battle['fighters'][number]) => {
  // Units are looked up by the fighter's id, so the simulation and the scene must use the same
  // ids. A shield shown below zero counts as none.
  const { life, isDead } = scene.map.getHeroList()[id] as DragonHero
  return { hp: near(life.bloodValue, hp), shield: near(Math.max(life.shield, 0), shield), dead: isDead }
}
/**
 * The slash and the dot around the name keep sounds out whose names merely contain it.
 */
const played = (name: string) => hand.sounds.filter(({ url }) => url.includes(`/${name}.`)).length

describe('a stored fight', () => {
  // The rows vary the frame rate, a single long frame, the seed and the player's side of the
  // server's board. None of these may change how the fight ends.
  it.each([
    [60, 0, 1, false],
    [60, 12_000, 2, true],
    [30, 0, 3, true],
    [30, 1000, 4, false],
  ])('at %i frames a second, with a stall of %i ms, ends as the server has it', (fps, stall, seed, isAbove) => {
    const battle = battleOf(seed, isAbove)
    // Advances in frames of the device's length: 500 ms are about 30 steps at 60 frames a second
    // and about 15 at 30.
    const run = (ms: number) => {
      for (let time = 0; time < ms; time += 1000 / fps) hand.step(1000 / fps)
    }
    // as the match before has left it
    Data.temporary.fightEnd = true
    Control.showFightScene()
    run(500)
    // The round starts with full towers, so that the 7 found at the end can come from the fight
    // alone.
    read(4008, { mode: MODE, ...towers })
    run(500)
    sendFight(battle)
    run(4000)
    // The whole stall passes in one frame in the middle of the replay, as on a device that was
    // frozen; the replay still has to reach the right end.
    if (stall) hand.step(stall)
    // The length of the replay depends on the rate: 600 frames last 10 s at 60 a second and 20 s
    // at 30. The further 5 s leave time for the tower's shot.
    run((battle.frames / fps) * 1000 + 5000)

    expect(battle.fighters.map(stateOf)).toEqual(
      battle.fighters.map(({ hp, shield, alive }) => ({ hp, shield, dead: !alive })),
    )
    // The scene has the player below even when the server's board has him above, so the winner
    // alone decides which towers to look at.
    const loser = battle.winner === OWN ? scene.upBuild : scene.downBuild
    expect(loser.buildArr.find(({ index }) => index === 1)?.bloodValue).toBe(7)
    // Shot and hit sound once each, so the end of the fight was not played twice, and the flag of
    // the running animation is cleared.
    expect([played('towerfir'), played('hittower'), Data.temporary.fightAnimation]).toEqual([1, 1, false])
  })
})

it('has room for six buffs of the opponent above the own bonds', () => {
  Control.showFightScene()
  hand.run(300)
  // it is opened again with its pictures loaded, as players see it
  sceneLayer.remove('FightScene')
  // The variable scene is not assigned again here, so the checks below read the object that the
  // first opening returned.
  sceneLayer.add('FightScene')
  hand.step()
  const [buffs] = scene.staticPanel.children.slice(-2)
  // The lower edge of six buffs is worked out from the height of one and turned into stage
  // coordinates, because the list of bonds has another parent.
  const end = buffs.toStage({ x: 0, y: 6 * new ItemBuff().height }).y
  expect(scene.hand.s_list.toStage({ x: 0, y: 0 }).y).toBeGreaterThanOrEqual(end)
})

it('begins the next match as if there had been none before', () => {
  Control.showFightScene()
  hand.run(500)
  // Leaves as much behind as possible: a tower at 0, an open rune panel and a full list of heroes,
  // each of which the next match must not inherit.
  read(4008, { mode: MODE, ...towers, enemySmall1: 0 })
  scene.showRuneInfoPanel(Object.keys(Data.runeData.excal_data)[0])
  const before = scene.map.getHeroList()
  const shown = scene.children.length

  sceneLayer.remove('FightScene')
  Data.room.clear()
  Data.room.isFight = true
  // A single enemy at position 2 shows whether the heroes of the old lineup are gone, as any
  // leftover would add a key.
  Data.fightEnemyHero = [{ id: 140101, position: 2 }]
  sceneLayer.add('FightScene')
  hand.run(500)
  expect(scene.children.length).toBe(shown - 2)
  // No 4008 is read after the reopening, so these values are what the scene starts with. The big
  // tower comes first.
  expect(scene.upBuild.buildArr.map(({ isBomb, bloodValue }) => [isBomb, bloodValue])).toEqual([
    [false, 20],
    [false, 10],
    [false, 10],
  ])
  expect(Object.keys(scene.map.enemyHeroArr)).toEqual(['140101'])
  expect(scene.map.getHeroList()).not.toBe(before)
  read(4001, { mode: MODE, cards: ['20803', '20201'] })
  expect(scene.hand.itemArr).toHaveLength(2)
})

// A frame of 20 ms gives 1000 / 20 = 50 a second. One of 100 ms would give 10, but 20 is expected,
// so the rate does not sink that far.
it.each([
  [20, 50],
  [100, 20],
  [1000 / 60, 60],
])('replays at the pace of a device that takes %i ms for a frame: %i a second', (ms, rate) => {
  Control.showFightScene()
  // The rate is looked at after nine frames, since the tenth sets it to 60 whatever was measured.
  for (let frame = 0; frame < 9; frame++) hand.step(ms)
  expect(Data.room.roomFPS).toBe(rate)
  hand.step(ms)
  expect(Data.room.roomFPS).toBe(60)
})

describe('the tutorial', () => {
  // Puts the given step in place of the one that the guide would look up, then announces it. The
  // step counts whatever the guide is asked for.
  const guide = (step: GuideStep) => {
    Data.guide.getDataByStep = () => step
    eventUtils.event(EventName.DO_GUIDE)
  }

  it('lets cards be dragged only in the steps that allow it', () => {
    Control.showFightScene()
    read(4001, { mode: MODE, cards: ['20803'] })
    hand.run(1000)
    expect(Data.temporary.dragDisable).toBe(false)
    // The steps follow each other in one scene, so that the flag has to change in both directions
    // and cannot just keep its first value.
    for (const [step, isHeld] of [
      ['talk-n151', true],
      ['talk-n31', false],
      ['talk-n41', true],
      ['talk-n81', true],
      ['talk-n91', true],
      ['talk-n111', false],
      ['talk-k1k2k3', false],
    ] as const) {
      // The id is the scene without its first five characters, so 'talk-n151' becomes 'n151'.
      guide({ id: step.slice(5), scene: step, necessary: '20803', necessaryHero: 110301 })
      hand.run(200)
      expect([step, Data.temporary.dragDisable]).toEqual([step, isHeld])
    }
  })

  it('closes popups that the player has opened between two steps, since they would lie out of reach', () => {
    Control.showFightScene()
    read(4001, { mode: MODE, cards: ['20803'] })
    hand.run(1000)
    guide({ id: 'n41', scene: 'talk-n41', necessaryHero: 110301 })
    // the text follows a moment after the step
    scene.showLookRecordCardPanel(Data.cardDataArr['20803'])
    const heap = sceneLayer.add('CardHeapPanel')
    const areOpen = () => [scene.sceneIsShow(), heap.onDisplay]
    // Both must be open first, or their being closed later would prove nothing.
    expect(areOpen()).toEqual([true, true])
    hand.run(200)
    expect(areOpen()).toEqual([false, false])
  })

  it('closes a card that was tapped a moment before the step that asks for a drag', () => {
    Control.showFightScene()
    read(4001, { mode: MODE, cards: ['20803'] })
    hand.run(1000)
    guide({ id: 'n31', scene: 'talk-n31', necessary: '20803' })
    // The card opens after the event but before the 200 ms have run, so what the step does with a
    // delay has to close it.
    scene.hand.details.show('20803', true)
    hand.run(200)
    expect(scene.hand.blursView.onDisplay).toBe(false)
  })

  it('leaves a step that is over alone, however quickly the player has gone on', () => {
    const say = vi.fn()
    Object.assign(Control, { showGuidePanel: say })
    Control.showFightScene()
    read(4001, { mode: MODE, cards: ['20803', '20201'] })
    hand.run(1000)
    guide({ id: 'n61', scene: 'talk-n61', necessary: '20201' })
    // No frame passes between the two steps, so the delayed text of the first is still pending.
    // One call after 500 ms means that it was dropped.
    guide({ id: 'n81', scene: 'talk-n81' })
    hand.run(500)
    expect(say).toHaveBeenCalledOnce()
  })

  it('tells the story with nothing in front of it, and ends it with whatever step follows', () => {
    // The story is told by the real panel, which has to be registered for the scene layer to open
    // it by name.
    registerViews({ GameExplainPanel })
    const fold = vi.fn()
    Object.assign(Control, { clearLinked: fold })
    Control.showFightScene()
    read(4001, { mode: MODE, cards: ['20803'] })
    guide({ id: 'n01', scene: 'talk-n01' })
    const story = sceneLayer.get('GameExplainPanel')
    expect([story?.onDisplay, fold.mock.calls.length]).toEqual([true, 1])
    guide({ id: 'n31', scene: 'talk-n31', necessary: '20803' })
    expect(story?.onDisplay).toBe(false)
  })

  it('shows a step again if nothing of it can be seen, and then skips it', () => {
    Control.showFightScene()
    Data.user.isGuide = true
    const signs: unknown[][] = []
    // Keeps the arguments of each call as an array, so that a call without arguments is stored as
    // [] and can be told from the others.
    Data.guide.next = (...sign) => signs.push(sign)
    // The hand holds another card than the one the step asks for, so there is nothing that the
    // step could point at.
    read(4001, { mode: MODE, cards: ['20201'] })
    const hide = vi.fn()
    Object.assign(Control, { hideGuidePanel: hide })
    guide({ id: 'n31', scene: 'talk-n31', content: true, through: true, necessary: '20803', mustbe: 'outcard' })
    // the text about the card is hidden, since the card is gone
    expect(hide).toHaveBeenCalled()
    hand.run(5000)
    const before = signs.filter(([sign]) => sign === undefined)
    hand.run(2000)
    // In the first 5 s there is no call without arguments, in the next 2 s exactly one. The filter
    // returns a new array, so before does not grow with later calls.
    expect([before, signs.filter(([sign]) => sign === undefined)]).toEqual([[], [[]]])
  })
})

/** Health at the end of a record, by unit. */
function leftOf({ totalFrame }: FightRecord) {
  const left: Record<number, number> = {}
  for (const entry of totalFrame.flatMap(({ s }) => s)) {
    if (entry.s === 'standby') left[entry.f] = entry.hp
    if (entry.s !== 'skill') continue
    const { es = [], hs, f } = entry
    if (Array.isArray(hs)) for (const [index, unit] of es.entries()) left[unit] -= hs[index]
    else left[f] -= hs ?? 0
  }
  return left
}

/**
 * Entries with an underscore in their name are left out, so that the rest can be compared with
 * leftOf by id.
 */
const leftOn = (board: FightScene['map']) =>
  Object.fromEntries(
    Object.entries(board.getHeroList()).flatMap(([name, unit]) =>
      name.includes('_') ? [] : [[name, (unit as DragonHero).life.bloodValue]],
    ),
  )

describe('a player who comes back', () => {
  let table: Table
  beforeEach(async () => {
    table = await openTable()
    await table.enterPlay()
    // The general beforeEach has opened a client already; this opens another one that knows the
    // table's players instead of the fixed ones.
    enter()
  })
  afterEach(() => table.close())

  /** A client that knows the room and its lineups, as the room check tells them. */
  function enter() {
    openClient()
    const { match, own } = table
    const heroes = ({ record }: Side) => record.fightHeroVOS.map(({ heroID: id, position }) => ({ id, position }))
    // With fewer than 50 stars the clock can be endless, as popups.test.ts expects for 49. So many
    // stars keep the seconds readable.
    Object.assign(Data.user, { uid: own.uid, star_number: 400 })
    Data.enemy.uid = match.other.uid
    Data.room.model = match.mode
    Data.fightHero = { 0: heroes(own) }
    Data.fightEnemyHero = heroes(match.other)
  }

  // Feeds the server's snapshot to the client that is already there, so calling it twice means
  // coming back twice on the same client.
  async function comeBack() {
    const snapshot = await table.comeBack()
    read(4050, snapshot)
    return snapshot
  }

  // The table is read at the moment of the call, so this belongs right after coming back. The
  // clock shows whole seconds, rounded down: 29400 ms give '29'.
  function expectServersState({ ownTimeMs = 0 }: Replies[4050]) {
    const { record, towers } = table.own
    expect(Data.room.curPower).toBe(record.cur_energy)
    expect(scene.hand.itemArr.map(card => Number(card.getValue()))).toEqual(table.hand)
    expect(scene.clock.txt_time.text).toBe(String(Math.floor(ownTimeMs / 1000)))
    expect(scene.downBuild.buildArr.map(({ bloodValue }) => bloodValue)).toEqual(towers)
    for (const { heroID, position } of record.fightHeroVOS) {
      const unit = scene.map.selfHeroArr[heroID]
      expect([unit?.growth.hExp, unit?.position]).toEqual([record.expArray[heroID] ?? 0, position])
    }
  }

  it('to play cards finds everything as the server has it', async () => {
    const [card] = table.hand
    // A card is played first, so that the energy, the hand and the experience to compare can
    // differ from those at the start.
    await table.use(card)
    expectServersState(await comeBack())
    // the log has each card once, however often the player comes back
    let log: PlayRecord[] = []
    eventUtils.on('OUT_CARD_ADD_HANDLER', null, (plays: PlayRecord[]) => {
      // The list is replaced, not extended, so its length shows whether coming back again has
      // doubled any play.
      log = plays
    })
    await comeBack()
    expect(log).toHaveLength(table.match.used.length)
  })

  it('sees the heroes at their levels, without a celebration', async () => {
    const { own, other } = table.match
    for (const { record } of [own, other])
      for (const { heroID } of record.fightHeroVOS) record.expArray[heroID] = record.lastRoundExpArray[heroID] = 1000
    const play = vi.spyOn(sound, 'playSound')
    await comeBack()
    eventUtils.event(EventName.ADD_LIGHT_ANIMATION, ['', { x: 0, y: 0 }])
    expect(Object.values(scene.map.getHeroList()).map(unit => unit?.heroLevel)).not.toContain(1)
    const heads = scene.card.enemyHand.list.cells as ItemEveHead[]
    expect(heads.map(({ txt_lv }) => txt_lv.text)).toEqual(Array(5).fill('lv.5'))
    expect(play).not.toHaveBeenCalledWith('levelup')
  })

  it('with a card on its way learns what has become of it', async () => {
    await comeBack()
    hand.run(1000)
    const [card] = scene.hand.itemArr
    table.practice.script.dropAt = 4003
    // Passes on the played card alone and drops other messages. The client gives its values in a
    // loose order of arguments, so they are turned into the types that the table expects.
    game.server.send = (id, ...[type, cardId]) => {
      if (id === 4003) table.peer.send(4003, { type: Number(type), cardId: String(cardId), mode: Mode.crazy })
    }
    scene.hand.request.play(card.getValue(), card)
    expect(Data.temporary.isOutCarding).toBe(true)
    // Sending is not awaited, so the test waits until the server has recorded the play; a snapshot
    // taken earlier would still have the card in the hand.
    await expect.poll(() => table.match.used).toContainEqual(expect.objectContaining({ uid: Data.user.uid }))
    expectServersState(await comeBack())
    expect(Data.temporary.isOutCarding).toBe(false)
  })

  it("sees neither the opponent's new places nor an open board", async () => {
    const act = vi.spyOn(ForgDragon.prototype, 'act')
    const { lastRoundFightHeroVOS, fightHeroVOS } = table.match.other.record
    // Moves the enemies to 10, 9, 8, 7 and 6 in the current record alone. The heads must keep the
    // order of the last round, while the units already stand at their new places under the fog.
    for (const [i, hero] of fightHeroVOS.entries()) hero.position = 10 - i
    await comeBack()
    const heads = scene.card.enemyHand.list.array as LineupHero[]
    const atFirst = [...lastRoundFightHeroVOS].sort((a, b) => b.position - a.position)
    expect(heads.map(({ id }) => id)).toEqual(atFirst.map(({ heroID }) => heroID))
    expect(fightHeroVOS.map(({ heroID }) => scene.map.enemyHeroArr[heroID]?.position)).toEqual([10, 9, 8, 7, 6])
    // the fog lies there from the first moment on
    expect(act.mock.calls[0]).toEqual(['循环', true])
  })

  it('who has chosen the opening hand waits for the opponent and then plays', async () => {
    // The table from beforeEach is already past the choice, so a new one is needed, with an
    // opponent who does not choose.
    await table.close()
    table = await openTable()
    table.plan({ opponent: 'idle' })
    await table.queue(Mode.crazy)
    await table.load(Mode.crazy)
    await table.peer.ask(4025, { cards: [], mode: Mode.crazy })
    enter()
    await comeBack()
    const choice = sceneLayer.get<FightCardChoose>('FightCardChoose')
    // The panel is back, but without its button, since the own choice has been made.
    expect([choice?.onDisplay, choice?.btn_sure.visible]).toEqual([true, false])
    read(4024, { mode: Mode.crazy, operationMs: 9000, chooseCards: 0 })
    expect([choice?.onDisplay, scene.clock.txt_time.text]).toEqual([false, '9'])
    expect(scene.hand.itemArr.map(card => Number(card.getValue()))).toEqual(table.hand)
  })

  it('during a fight, and again in the next round, can then use the bag', async () => {
    const turn = await comeBack()
    // The long replay keeps the fight going while the player comes back. The snapshot from before
    // it is used again as that of round 2.
    table.plan({ replayMs: 60_000 })
    await table.peer.ask(4326, { mode: Mode.crazy })
    await table.peer.next(4013)
    await comeBack()
    expect(Data.temporary.canUseBag).toBe(false)
    read(4050, { ...turn, round: 2 })
    expect(Data.temporary.canUseBag).toBe(true)
  })

  it('no longer holds the offer that he was about to buy, since another one may lie in its place', async () => {
    const turn = await comeBack()
    const supplies = [{ supplyId: '10002', supplyType: 'equip', price: 20, bought: 0 }]
    read(4050, { ...turn, supplies })
    const shop = sceneLayer.add('FightSupply') as FightSupply
    shop.show()
    hand.run(500)
    const { x, y } = (shop.list.cellAt(0) as ItemSupply).icon.toStage({ x: 40, y: 40 })
    // The finger stays down, so the offer is still held when the next snapshot arrives. The offer
    // in it is the same, yet the drag has to end.
    hand.press(x, y)
    hand.run(300)
    expect(Data.temporary.supplyDragView).toBeDefined()
    read(4050, { ...turn, supplies, round: 2 })
    expect(Data.temporary.supplyDragView).toBeUndefined()
  })

  // With true, the client has watched the first 4 s of the fight; with false, it learns of it from
  // the snapshot alone.
  describe.each([true, false])('to a fight, with its scene still there: %s,', hasSeen => {
    it('sees it end as the server has it', async () => {
      const health = () => scene.downBuild.buildArr.map(({ bloodValue }) => bloodValue)
      table.plan({ outcome: 'lose', replayMs: 60_000 })
      await table.peer.ask(4326, { mode: Mode.crazy })
      const fight = await table.peer.next(4013)
      if (hasSeen) {
        Control.showFightScene()
        read(4008, { mode: Mode.crazy, ...towers })
        read(4013, fight)
        hand.run(4000)
      }
      // Makes the replay look as if it had begun 5 s ago, so that the player comes back in the
      // middle of it.
      Object.assign(table.match.replay ?? {}, { since: Date.now() - 5000 })
      const { fightRecord } = await comeBack()
      // a tower that has stood until now falls after the fight
      expect(health()).toEqual(hasSeen ? [10, 10, 20] : table.own.towers)
      // whoever has missed the beginning sees the rest faster
      expect(Data.room.fightRate > Data.room.aniRate(fightRecord as FightRecord)).toBe(!hasSeen)
      hand.run(60_000)
      expect(health()).toEqual(table.own.towers)
      const left = leftOf(fightRecord as FightRecord)
      // Values within the tolerance are replaced by the recorded ones, so that the comparison
      // covers all units at once.
      const shown = Object.entries(leftOn(scene.map)).map(([name, hp]) => [name, near(hp, left[Number(name)])])
      expect(Object.fromEntries(shown)).toEqual(left)
      // Even a fight that is picked up halfway sounds its start and its shot once, and the faster
      // rate is back at 1 for what follows.
      expect([played('battlestart'), played('towerfir'), Data.room.fightRate]).toEqual([1, 1, 1])
    })
  })
})
