/*
 * Plays the pick scene through a simulated hand and checks what the nodes show, what goes to the
 * server and which tips appear. Before each test the lobby, the pick data and the scene are set up
 * anew. The tests then change the shared state directly or feed messages to the readers, and let
 * the scene catch up with a step or a run of the hand. Where the state has to differ at opening,
 * the scene is removed and shown again.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { type DisplayNode, doubleTap, loader } from '../../engine'
import type { Hand } from '../../engine/headless'
import type { FightFettersPanel } from '../../fight/info/FightFettersPanel'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { openLobby, show } from '../../lobby/fixture'
import { receiver } from '../../net/fixture'
import { BanPickData } from './BanPickData'
import type { FightPickScene } from './FightPickScene'
import type { ItemFightPickHero } from './ItemFightPickHero'
import { pick } from './messages'
import { orderPool, switchSort } from './poolOrder'
import type { ItemHeroGroupProp } from './props/ItemHeroGroupProp'
import type { BanPickSuggestLineup } from './suggest/BanPickSuggestLineup'
import type { ItemBanPickSuggestLineup } from './suggest/ItemBanPickSuggestLineup'
import { suggestions } from './suggest/messages'
import '..'
import '../../fight'

const [OWN, ENEMY] = [5001, 5002]
const RANKED = 7
/** Owned: race 51 with professions 17 and 12, race 52 with 14, race 55 with 11. */
const [PRIEST, KNIGHT, ARCHER, FIGHTER] = [110101, 110201, 120201, 150101]
/** A hero of race 52 that the player does not have. */
const MISSING = 120101

const receive = receiver(pick, suggestions)

let hand: Hand
let scene: FightPickScene
let sent: unknown[][]
let tips: string[]

const have = (...heroes: number[]) => {
  // For an unknown id the flag lands on a throwaway object, so the call changes nothing.
  for (const id of heroes) Object.assign(Data.heroUtils.heroAll[id] ?? {}, { have: true })
}
const tile = (id: number) =>
  (scene.list_pool.cells as ItemFightPickHero[]).find(cell => cell.txt_name.text === Data.heroUtils.heroAll[id]?.name)
const tapHero = (id: number) => hand.tap(tile(id)?.c as DisplayNode)
/**
 * Ends like the reader of 3171 but doesn't clear the choices, so a tempChoiceList set before the
 * call is still there when the scene redraws.
 */
const turn = (uid: number, count: number) => {
  BanPickData.startTurn(uid, count)
  eventUtils.event(EventName.UPDATE_BP_STATUS, [true])
  hand.step()
}
/**
 * Drops the message number and keeps the arguments: send(3171, 7, [PRIEST]) comes out as [7,
 * [PRIEST]].
 */
const asked = (id: number) => sent.filter(([other]) => other === id).map(([, ...args]) => args)

beforeEach(() => {
  hand = openLobby()
  // A turn lasts 30 s and the final wait 3 s; the times expected of the clock follow from these.
  JsonUtils.config = { match_selectModel_selectTime: 30_000, match_selectModel_selectEndAwaitTime: 3000 }
  // With 80 stars the player is no beginner. Tests lower this to 50 for the pointing hand and to
  // 49 for the endless clock.
  Object.assign(Data.user, { uid: OWN, star_number: 80 })
  Object.assign(Data.enemy, { uid: ENEMY, nickName: '渔夫' })
  Data.room.model = RANKED
  have(PRIEST, KNIGHT, ARCHER, FIGHTER)
  sent = []
  tips = []
  // Each message is copied when it is sent, or later changes to a list would show up in the
  // earlier entries too.
  game.server = { send: (...message: unknown[]) => sent.push(structuredClone(message)) } as unknown as GameServer
  Control.sTips = text => tips.push(text)
  BanPickData.reset()
  scene = show<FightPickScene>('FightPickScene')
  hand.step()
})

it('the files of the fight and of the picked heroes are loaded while the players choose', () => {
  Object.assign(BanPickData, { selfLineup: [PRIEST], enemyLineup: [KNIGHT] })
  // The spy starts after the scene has opened, so it sees just the loads that follow the new turn.
  const load = vi.spyOn(loader, 'load')
  turn(ENEMY, 2)
  const ahead = load.mock.calls.filter(([, options]) => options?.ahead).flatMap(([list]) => list)
  const figures = resManager.heroInArray([], [{ id: PRIEST }, { id: KNIGHT }])
  expect(ahead).toEqual(expect.arrayContaining([...resManager.fightRes, ...figures]))
})

it('the clock takes the colour of whose turn it is, and an arrow points to him', () => {
  const look = (uid: number) => {
    turn(uid, 1)
    // One step after the turn begins the arrow is still there; TurnBox hides it when the animation
    // completes.
    return [scene.time_bg.skin, scene.arrow.visible, scene.arrow.rotation]
  }
  expect([look(OWN), look(ENEMY)]).toEqual([
    ['cn/banpick/img_tsbox3.png', true, 0],
    ['cn/banpick/img_tsbox2.png', true, 180],
  ])
})

describe("in the player's own turn", () => {
  beforeEach(() => turn(OWN, 2))

  it('taps choose heroes, as many as the turn allows, and the server is told of each change', () => {
    // The archer is one too many: a tip appears and the unchanged pair is sent again. The second
    // tap on the priest takes him out, and the missing hero sends nothing, so one of two remains.
    for (const id of [PRIEST, KNIGHT, ARCHER, PRIEST, MISSING]) tapHero(id)
    expect(asked(3172)).toEqual(
      [[[PRIEST]], [[PRIEST, KNIGHT]], [[PRIEST, KNIGHT]], [[KNIGHT]]].map(([list]) => [7, list]),
    )
    expect([tips, scene.txt_operation.text]).toEqual([['超出选择上限'], '(1/2)'])
  })

  it('only a full choice is confirmed', () => {
    tapHero(PRIEST)
    hand.tap(scene.btn_sure)
    expect([tips, asked(3171)]).toEqual([['请选择足够的英雄'], []])
    tapHero(FIGHTER)
    hand.tap(scene.btn_sure)
    expect(asked(3171)).toEqual([[7, [PRIEST, FIGHTER]]])
  })

  it('a beginner is pointed to the first hero that can be picked, until the choice is full', () => {
    const pointed = () => (scene.list_pool.cells as ItemFightPickHero[]).findIndex(cell => cell.hand.visible)
    expect(pointed()).toBe(-1)
    Data.user.star_number = 50
    // The knight comes first in the pool (race 51, profession 12) and is chosen already, so the
    // hand moves on to the priest at place 1.
    BanPickData.tempChoiceList = [KNIGHT]
    eventUtils.event(EventName.UPDATE_BP_STATUS)
    expect([pointed(), scene.hand.visible]).toEqual([1, false])
    // Once the choice is full, the hand in the pool gives way to the scene's own hand.
    BanPickData.tempChoiceList = [KNIGHT, PRIEST]
    eventUtils.event(EventName.UPDATE_BP_STATUS)
    expect([pointed(), scene.hand.visible]).toEqual([-1, true])
  })
})

it("in the opponent's turn taps do nothing, and his lineup shows the heroes that he has chosen so far", () => {
  // One picked and one unconfirmed hero fill places 0 and 1, so the light belongs at place 2.
  BanPickData.enemyLineup = [ARCHER]
  BanPickData.tempChoiceList = [KNIGHT]
  turn(ENEMY, 2)
  tapHero(PRIEST)
  hand.tap(scene.btn_sure)
  expect([asked(3172), asked(3171)]).toEqual([[], []])
  const heads = scene.enemy_group.list.cells as (DisplayNode & { txt_name: { text: string }; light: DisplayNode })[]
  expect(heads.map(({ txt_name }) => Boolean(txt_name.text))).toEqual([true, true, false, false, false])
  hand.run(300)
  expect(heads.map(({ light }) => light.alpha > 0)).toEqual([false, false, true, false, false])
})

it('a badge explains its bond with the heroes of that side; a tap beside it closes it', () => {
  // Priest and knight share race 51 while the archer is of race 52, so the panel lists two heroes.
  BanPickData.selfLineup = [PRIEST, KNIGHT, ARCHER]
  turn(ENEMY, 1)
  hand.run(500)
  const badge = scene.self_group.list.cellAt<DisplayNode & { race: DisplayNode }>(0)?.race as DisplayNode
  hand.tap(badge)
  hand.run(150)
  hand.tap(badge) // the second half of a double tap
  const panel = sceneLayer.get<FightFettersPanel>('FightFettersPanel')
  expect([panel?.parent === scene, panel?.heroList.array.length]).toEqual([true, 2])
  hand.step()
  hand.tap(20, 1900)
  expect(panel?.parent).toBeUndefined()
  hand.tap(badge)
  expect(panel?.parent).toBe(scene)
  // By now a tap counts as a new one: the first closes the panel, and the second must not open it
  // again.
  hand.run(350)
  // the badge lies below the cover, but the second half of this double tap isn't meant for it
  for (let tap = 0; tap < 2; tap++) hand.tap(badge)
  expect(panel?.parent).toBeUndefined()
})

describe('the clock', () => {
  // TurnBox adds its text to time_c when it is built, which makes it the last child.
  const time = () => (scene.time_c.children.at(-1) as unknown as { text: string }).text

  it('shows what is left of the turn, whatever the player taps and however late the scene opens', () => {
    sceneLayer.remove('FightPickScene')
    // The turn begins with this message and not with the scene: 30 s less the 4 s that pass before
    // it is shown leaves 26.
    receive(3170, { uid: OWN, count: 2 })
    hand.run(4000)
    scene = show<FightPickScene>('FightPickScene')
    expect(time()).toBe('26s')
    // Ten rounds of 600 ms take 6 s, from 26 to 20. Each message redraws the scene but must not
    // restart the turn.
    for (let taps = 0; taps < 10; taps++) {
      receive(3172, { code: 1, uid: OWN, heroes: [PRIEST] })
      hand.run(600)
    }
    expect(time()).toBe('20s')
    // One long step of 15 s must count in full, leaving 5; setting the wall clock back an hour
    // must not add to that.
    hand.step(15_000)
    // the phone's clock is set back
    hand.wall -= 3_600_000
    hand.step()
    expect(time()).toBe('5s')
    // The turn is over by now, but the clock stops at 1s and the scene confirms nothing on its
    // own.
    hand.run(10_000)
    expect([time(), asked(3171)]).toEqual(['1s', []])
  })

  it('counts the final wait when both lineups are full; beginners have all the time they want', () => {
    // The player lacks one hero, which the message supplies. Both lineups then hold five, and the
    // final wait of 3 s starts. The ids don't matter here, as isComplete looks at the lengths
    // alone.
    BanPickData.selfLineup = [1, 2, 3, 4]
    BanPickData.enemyLineup = [1, 2, 3, 4, 5]
    receive(3171, { code: 1, uid: OWN, heroes: [5], nextUid: 0, nextCount: 0 })
    expect([time(), scene.txt_operation.text]).toEqual(['3s', ''])
    // TurnBox rewrites its text only when the seconds change, so the new star number shows after
    // the clock has moved on.
    Data.user.star_number = 49
    hand.run(1000)
    expect(time()).toBe('∞')
  })
})

it('the pool is sorted by race and profession or by profession alone, owned heroes first', () => {
  // Hero 999 doesn't exist and drops out. By profession alone the owned heroes follow as 11, 12,
  // 14, 17, and the missing one stays last.
  const list = [MISSING, FIGHTER, PRIEST, ARCHER, KNIGHT, 999].map(id => ({ id }))
  expect(orderPool(list)).toEqual([KNIGHT, PRIEST, ARCHER, FIGHTER, MISSING])
  switchSort()
  expect(orderPool(list)).toEqual([FIGHTER, KNIGHT, ARCHER, PRIEST, MISSING])
})

it('a double tap buys an item and does not give it back, nor does a tap that meets the late answer', () => {
  const { heroGroupState, user } = Data
  heroGroupState.prop = { 1: { price: '1|100' }, 2: { price: '1|100' }, 3: { price: '1|100' }, 4: { price: '1|100' } }
  // Without a ranked win the items are locked, and a tap would bring just a tip.
  user.rankWinNumber = 1
  sceneLayer.remove('FightPickScene')
  scene = show<FightPickScene>('FightPickScene')
  hand.step()
  // The first two items go to the other list, so this cell holds item 3.
  const buy = (scene.list_prop_2.cells[0] as ItemHeroGroupProp).btn_buy
  // Tells doubleTap that an answer is due, which the test delivers later through answered.
  game.server.send = (...message: unknown[]) => {
    doubleTap.asked(message[0] as number)
    return sent.push(message) > 0 || undefined
  }
  hand.tap(buy)
  // The item counts as bought before the second tap, which would send 2843 if it weren't held back
  // as part of a double tap.
  heroGroupState.propsBuyed = [3]
  hand.tap(buy)
  hand.run(500)
  // A tap right after the answer is ignored as well; 500 ms later a tap gives the item back.
  doubleTap.answered(2842, () => eventUtils.event(EventName.HERO_GROUP_BUY_PROP, [3]))
  hand.tap(buy)
  expect([asked(2842), asked(2843)]).toEqual([[[3]], []])
  hand.run(500)
  hand.tap(buy)
  expect(asked(2843)).toEqual([[3]])
})

it('a tab with nothing on it says so', () => {
  // The first tab shows the pool, which isn't empty, so only the other two have something to say.
  BanPickData.commonList = []
  BanPickData.suggestUsedList = []
  const said = [0, 1, 2].map(tab => {
    scene.btn_tab.selectedIndex = tab
    return scene.txt_none.text
  })
  expect(said).toEqual(['', '暂无常用英雄', '暂无推荐阵容'])
})

it('a suggested lineup takes the place of the one that the player edits, or else comes first', () => {
  const lineup = (name: string, index: number) => ({ name, name2: '', time: 0, index, originlist: [PRIEST, KNIGHT] })
  const [first, second, other] = ['甲', '乙', '丙'].map(lineup)
  BanPickData.suggestList = [first, second, other]
  BanPickData.suggestUsedList = [first, second]
  // The place is that of the lineup in the panel; the row is that of the lineup to be replaced, if
  // there is one.
  const use = (place: number, row?: number) => {
    sceneLayer.remove('BanPickSuggestLineup')
    const panel = show<BanPickSuggestLineup>('BanPickSuggestLineup', '', row)
    hand.run(500)
    hand.tap(panel.list.cellAt<ItemBanPickSuggestLineup>(place)?.btn_use as DisplayNode)
  }
  // No answer arrives between the uses, so each starts from 甲, 乙. With row 0, 丙 takes the place of
  // 甲; without a row it goes in front and 乙 drops out. 甲 is in use already and first, so the order
  // stays.
  use(2, 0)
  use(2)
  use(0)
  // the one that makes room takes the place of a lineup that is in use already
  use(1, 0)
  expect(asked(2850)).toEqual([[['丙', '乙']], [['丙', '甲']], [['甲', '乙']], [['乙', '甲']]])
  // the answer opens the tab of the lineups in use
  expect(scene.list_suggest.visible).toBe(false)
  // The answer holds names only, which have to be matched with the suggested lineups to fill the
  // list.
  receive(2850, { names: ['甲', '丙'] })
  expect([scene.list_suggest.visible, scene.list_suggest.array]).toEqual([true, [first, other]])
})
