/*
 * Opens the popups, side panels and lists of a fight in a headless match and checks which of them
 * stay, give way or close. openMatch supplies a new match before each test, with the scene, the
 * finger, a reader for server messages and a lookup of views by name. Most tests open something,
 * let a tap, a message or an event happen and then ask which views are still on display. Where an
 * invisible cover could be left behind, a second tap on a hero shows that the board can be reached
 * again.
 */
import { beforeEach, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { DisplayNode, List, Panel } from '../../engine'
import type { BaseScene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import '../../guide'
import type { FightBag } from '../equipment/FightBag'
import { ENEMY, HEROES, type Match, OWN, openMatch, RANKED } from '../equipment/fixture'
import type { FightCardChoose } from '../hud/choice/FightCardChoose'
import type { FightSupply } from '../supplies/FightSupply'

const FRIEND = 8
const CARDS = ['10101', '10102', '10103']
/**
 * Long enough that a list of these cards exceeds its view and can be scrolled.
 */
const HEAP = Array(20).fill(10101)
/** Cards of both players, so many in a round that they fill the screen. */
const PLAYS = Array.from({ length: 80 }, (_, i) => ({ value: 10101, type: 1, uid: i % 2 ? OWN : ENEMY, round: 1 }))

type Listing = BaseScene & { list: List; list_word: List; panel: Panel }

let match: Match

beforeEach(() => {
  match = openMatch()
})

/** Taps a point that lies beside every popup. */
const tapBeside = () => match.hand.tap(30, 1000)

it('a card that is looked at can be closed after the server was asked meanwhile', () => {
  const { scene, view } = match
  scene.showLookRecordCardPanel(Data.cardDataArr[CARDS[0]])
  // While the mark is shown, the tap must not close the card. The same tap after clearing it must,
  // so the mark has to give the popup its taps back.
  scene.showGrayMark()
  tapBeside()
  expect(view('LookRecordCardPanel').onDisplay).toBe(true)
  scene.clearGrayMark()
  tapBeside()
  expect(view('LookRecordCardPanel').onDisplay).toBe(false)
})

it('a tap on a hero shows information about it, even while another hero is shown', () => {
  const { hand, scene, unit, view } = match
  const tapOn = (id: number) => {
    // A point 60 above the origin of the unit lies on its body.
    const { x, y } = unit(id).toStage({ x: 0, y: -60 })
    hand.tap(x, y)
    hand.run(300)
  }
  // the panel is moved aside, so that it covers no hero
  const [first, second] = HEROES
  tapOn(first)
  const panel = view<DisplayNode & { icon: { skin?: string } }>('FightHeroInfoPanel')
  // The panel stays on display at a place far outside the screen, so a positive y afterwards
  // proves that the second tap has shown it anew.
  panel.y = -2000
  tapOn(second)
  expect([panel.onDisplay, panel.y > 0]).toEqual([true, true])
  expect(scene.sceneIsShow()).toBe(true)
})

it('a tap on a bond explains it in place of the hero shown before', () => {
  const { hand, scene, unit, view } = match
  // The bonds are set before showBonds, which builds the cells that are tapped below.
  Data.fetters.selfFetters = { 52: 4 }
  scene.hand.status.showBonds()
  // Calls the tap handler of the hero directly, so no free point on the board is needed.
  unit(HEROES[0]).taps.__checkHeroInfo()
  hand.run(300)
  hand.tap(scene.hand.s_list.cells[0])
  expect(['FightFettersPanel', 'FightHeroInfoPanel'].map(name => view(name).onDisplay)).toEqual([true, false])
})

it('an enlarged card is closed when the time to play cards is over', () => {
  const { receive, scene } = match
  Data.fdUtils.isComplete = false
  receive(4001, { mode: RANKED, cards: CARDS })
  scene.hand.details.show(CARDS[0])
  expect(scene.hand.blursView.onDisplay).toBe(true)
  scene.timeOver()
  expect(scene.hand.blursView.onDisplay).toBe(false)
})

it('the choice of the opening hand has a clock, also for a player who waits for the opponent', () => {
  const { hand, receive, scene, view } = match
  Data.fdUtils.isComplete = false
  receive(4024, { mode: RANKED, operationMs: 6000, chooseCards: 1 })
  receive(4001, { mode: RANKED, cards: CARDS })
  hand.run(2100)
  // Of 6000 ms, 3900 are left after 2100, shown as '4', so the clock rounds up. Meanwhile the
  // clock of the scene is hidden, since the panel has its own.
  expect([view<FightCardChoose>('FightCardChoose').clock.txt_time.text, scene.clock.visible]).toEqual(['4', false])
  receive(4025, { mode: RANKED, code: 1, cards: CARDS.map(Number) })
  hand.run(1000)
  // The player's own choice hands the countdown over to the clock of the scene, which goes on
  // instead of starting again: 2900 ms are left, shown as '3'.
  expect([scene.clock.visible, scene.clock.txt_time.text]).toEqual([true, '3'])
  // only the server ends the choice
  hand.run(5000)
  expect([Data.fdUtils.isComplete, scene.hand.readyState]).toEqual([false, false])
  // The message with chooseCards 0 ends the choice, starts a new time of 9 s and leaves the three
  // cards in the hand.
  receive(4024, { mode: RANKED, operationMs: 9000, chooseCards: 0 })
  expect([scene.clock.visible, scene.clock.txt_time.text, scene.hand.itemArr.length]).toEqual([true, '9', 3])
})

it('rookies have a clock without end, also after a new start when the time that the server tells is over', () => {
  const { receive, scene } = match
  Data.fdUtils.isComplete = false
  // The limit lies between 49 and 50 stars. The rookie comes last, so the text checked after the
  // loop belongs to him.
  for (const [star_number, expected] of [
    [50, false],
    [49, true],
  ] as const) {
    Data.user.star_number = star_number
    // Hidden before each message, so that the result shows what the message did and not what the
    // row before has left.
    scene.clock.visible = false
    receive(4024, { mode: RANKED, operationMs: 0, chooseCards: 0 })
    expect(scene.clock.visible).toBe(expected)
  }
  expect(scene.clock.txt_time.text).toBe('∞')
})

it('a text that closes at a tap on a side panel takes its cover along', () => {
  const { hand, scene, unfold, unit, view } = match
  unfold('bag')
  scene.showRuneInfoPanel(Object.keys(Data.runeData.excal_data)[0])
  hand.run(300)
  const { c } = view<FightBag>('FightBag')
  // A point close to the lower edge of the bag, so the tap lands on the side panel and not on the
  // text or the board.
  const onBag = c.toStage({ x: c.width / 2, y: c.height - 10 })
  hand.tap(onBag.x, onBag.y)
  hand.run(300)
  expect(view('FightRuneInfoPanel').onDisplay).toBe(false)
  const { x, y } = unit(HEROES[0]).toStage({ x: 0, y: -60 })
  // The hero answers just if the cover that came with the text is gone too.
  hand.tap(x, y)
  expect(view('FightHeroInfoPanel').onDisplay).toBe(true)
})

it('a new turn begins with a free view of the board', () => {
  const { hand, receive, scene, unit, view } = match
  Data.fetters.selfFetters = { 52: 4 }
  // Three different popups are open at once when the turn begins, so closing the latest one would
  // not be enough.
  scene.showFightSet()
  unit(HEROES[0]).taps.__checkHeroInfo()
  scene.showFettersExplainPanel(Data.fetters.filterTrue({ 52: 4 }, false, OWN)[0])
  receive(4024, { mode: RANKED, operationMs: 9000, chooseCards: 0 })
  expect(scene.sceneIsShow()).toBe(false)
  // nothing is left of the cover that took the taps beside the panels
  const { x, y } = unit(HEROES[0]).toStage({ x: 0, y: -60 })
  hand.tap(x, y)
  expect(view('FightHeroInfoPanel').onDisplay).toBe(true)
})

it('information about a hero closes when the player picks up a card or a hero', () => {
  const { hand, receive, scene, unfold, unit, view } = match
  Data.fdUtils.isComplete = false
  receive(4001, { mode: RANKED, cards: CARDS })
  // the bag lifts the panel, so that the feet of the foremost hero are free
  unfold('bag')
  // The hero with the greatest y stands in front, so no other unit covers its feet.
  const foremost = HEROES.map(unit).reduce((one, other) => (one.y > other.y ? one : other))
  const [card] = scene.hand.itemArr
  const places = [card.toStage({ x: card.width / 2, y: 60 }), foremost.toStage({ x: 0, y: -10 })]
  for (const { x, y } of places) {
    // Information is opened again for each place, since picking up the card has closed it before
    // the hero's turn comes.
    unit(HEROES[0]).taps.__checkHeroInfo()
    hand.press(x, y)
    // A press alone could be a tap; the 100 pixels upwards make it a drag. The release below lets
    // the next place start with an empty hand.
    hand.move(x, y - 100)
    hand.run(300)
    expect(view('FightHeroInfoPanel').onDisplay).toBe(false)
    hand.release()
    hand.run(300)
  }
})

it.each([
  ['bag', 'FightBag'],
  ['supplies', 'FightSupply'],
] as const)('a hero and the %s can be seen together', (name, sidePanel) => {
  const { scene, unfold, unit, view } = match
  // Both edges are turned into stage coordinates, because the two panels have different parents.
  const edge = (node: DisplayNode, y: number) => node.toStage({ x: 0, y }).y
  match.receive(4001, { mode: RANKED, cards: CARDS })
  unfold(name)
  unit(HEROES[0]).taps.__checkHeroInfo()
  const panel = view('FightHeroInfoPanel')
  expect(edge(panel, panel.height)).toBeLessThan(edge(view<FightBag>(sidePanel).c, 0))
  expect(scene.sceneIsShow()).toBe(true)
})

it('the clock stands on a side panel, which hides the buttons behind it', () => {
  const { hand, scene, unfold, view } = match
  const lowerEdge = ({ c }: { c: DisplayNode }) => c.toStage({ x: 0, y: c.height }).y
  // A button counts as seen if it is fully opaque and also takes taps, so a faded or disabled one
  // fails.
  const seen = () => [scene.icon, scene.chat].map(({ alpha, mouseEnabled }) => mouseEnabled && alpha === 1)
  // Measured before any panel is open, to compare with after the statistics have replaced the side
  // panels.
  const usual = lowerEdge(scene.clock)
  for (const [panel, name] of [
    ['bag', 'FightBag'],
    ['supplies', 'FightSupply'],
  ] as const) {
    unfold(panel)
    expect(lowerEdge(scene.clock)).toBeLessThan(view<FightBag>(name).c.toStage({ x: 0, y: 0 }).y)
    expect(seen()).toEqual([false, false])
  }
  // the statistics of a fight are low enough to leave the buttons free
  eventUtils.event(EventName.FIGHT_SHOW_STATISTICAL)
  hand.run(300)
  expect([lowerEdge(scene.clock), ...seen()]).toEqual([usual, true, true])
  // so their button can close them again
  hand.tap(scene.icon.btn_show)
  expect(Control.statisticalState).toBe(0)
})

it('the chat makes way for a side panel, which would keep it over the hand', () => {
  // The chat is opened first, so that unfolding the supplies has something to push aside.
  Control.showFightChatPanel()
  match.hand.run(100)
  match.unfold('supplies')
  expect([match.view('FightChatPanel').onDisplay, Control.supplyState]).toEqual([false, 1])
})

it('nothing stays open beneath the result', () => {
  const { hand, scene, unfold, view } = match
  unfold('supplies')
  scene.showFightSet()
  scene.showResult()
  hand.run(300)
  expect([scene.sceneIsShow(), view<FightSupply>('FightSupply').state]).toEqual([false, 0])
})

it.each([
  ['a fight that begins', () => eventUtils.event(EventName.FIGHT_ANIMATION)],
  [
    'the result, even while the last fight is replayed',
    () => match.receive(4010, { mode: FRIEND, winnerUid: OWN, mvp: HEROES[0] } as never),
  ],
])('nothing that was opened before covers %s', (_, happens) => {
  // Assigned to the shared variable and not to a local one, because the row with the result reads
  // match when it is called and has to reach this very match.
  match = openMatch(FRIEND)
  const { scene, view } = match
  // Marks a replay as running, so that the result arrives in the middle of it.
  Data.temporary.fightAnimation = true
  scene.showFightSet()
  scene.showRuneInfoPanel(Object.keys(Data.runeData.excal_data)[0])
  for (const panel of ['DiscardHeapPanel', 'EquipExplainPanel']) sceneLayer.add(panel, ['pvp'])
  const shown = () =>
    ['FightSet', 'FightRuneInfoPanel', 'DiscardHeapPanel', 'EquipExplainPanel'].filter(name => view(name).onDisplay)
  // All four have to be open first; otherwise an empty list at the end could mean that they never
  // were.
  expect(shown()).toHaveLength(4)
  happens()
  expect(shown()).toEqual([])
})

it('nothing that the finger holds stays over a result', () => {
  const { hand, receive, view } = openMatch(FRIEND)
  Data.room.equipArr = { 0: 10001 }
  // The bag takes its contents from the room at this event, before it is opened and its first cell
  // can be picked up.
  eventUtils.event(EventName.UPDATE_BAG_EQUIP)
  eventUtils.event(EventName.FIGHT_SHOW_BAG)
  hand.run(300)
  const cell = view<FightBag>('FightBag').list.cellAt(0) as DisplayNode
  const { x, y } = cell.toStage({ x: 30, y: 30 })
  hand.press(x, y)
  // The finger moves but is not lifted, so the result comes while the equipment still hangs on it.
  hand.move(x, 300)
  hand.run(300)
  expect(Data.temporary.equipDragView).toBeDefined()
  receive(4010, { mode: FRIEND, winnerUid: OWN, mvp: HEROES[0] } as never)
  expect(Data.temporary.equipDragView).toBeUndefined()
})

it('no question stays open after the match', () => {
  const { hand, receive, view } = openMatch(FRIEND)
  Control.tips('？')
  Control.showSupplySelectRuneMenu(HEROES[0], { x: 500, y: 900 })
  hand.run(300)
  const questions = () => ['TipsPanel', 'SelectRuneMenu'].map(name => view(name).onDisplay)
  // Both questions are checked to be open, so that their absence after the result is due to the
  // result.
  expect(questions()).toEqual([true, true])
  receive(4010, { mode: FRIEND, winnerUid: OWN, mvp: HEROES[0] } as never)
  expect(questions()).toEqual([false, false])
})

// The lists are given as functions, since match does not exist yet when the rows are read and the
// data that fills the lists is set inside the test.
it.each<[string, () => List | Panel]>([
  ['bonds', () => match.scene.hand.s_list],
  ['phrases', () => sceneLayer.add<Listing>('FightChatPanel').list_word],
  ['the draw heap', () => sceneLayer.add<Listing>('CardHeapPanel').list],
  ['cards to choose from', () => sceneLayer.add<Listing>('FightChoiceCardPanel', [{ list: HEAP }]).list],
  ['all cards played', () => sceneLayer.add<Listing>('OutCardHeapPanel', [PLAYS]).panel],
])('%s can be scrolled wherever the finger takes them', (_, open) => {
  const { hand } = match
  // Seven bonds are more than fit into their list, so that there is something to scroll.
  Data.fetters.selfFetters = { 51: 1, 52: 1, 53: 1, 11: 1, 12: 1, 13: 1, 14: 1 }
  eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_FETTERS)
  Data.room.selfCardHeapArr = HEAP
  const list = open()
  hand.run(300)
  const { x, y } = list.toStage({ x: list.width / 2, y: list.height / 2 })
  hand.press(x, y)
  // The finger goes left and up at once, so the same movement serves lists that scroll sideways
  // and those that scroll upwards.
  hand.move(x - 60, y - 60)
  expect(list.scroll.value).toBeGreaterThan(0)
  hand.release()
})
