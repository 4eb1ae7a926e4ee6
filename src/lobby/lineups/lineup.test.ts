/*
 * Plays the lineup scene as a player would, with a simulated finger, clock and server. Before each
 * test the lobby is opened with a known deck of three heroes, and `open` shows the scene and lets
 * it draw. Lineups that the scene sends are kept in `lineups` as short texts, while other requests
 * and calls end up in `done`. Nothing answers by itself: a test plays the server's reply with
 * `answer`, which makes it possible to look at the state between a request and its reply.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { FRIEND_CRAZY_MODEL, RANK_CRAZY_MODEL } from '../../data/roomModes'
import { clock, type DisplayNode, type List, pointer } from '../../engine'
import type { Hand } from '../../engine/headless'
import { frameTime } from '../../engine/time/frameTime'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameRequest, type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { CustomCombox } from '../../script/lists/CustomCombox'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { ItemHero } from '../heroes/ItemHero'
import type { MatchScene } from './MatchScene'

const [KNIGHT, ARCHER, MAGE] = [110201, 120201, 120401]
const [SPIRITS, ASSASSINS] = [55, 13]

const answer = listen(readers)

let hand: Hand
let scene: MatchScene
/** The lineups that were sent. */
let lineups: string[]

/**
 * Builds an entry as `Data` stores it, with `id`. The server's messages call the same value
 * `heroId`.
 */
const place = (id: number, position: number) => ({ id, position })
/**
 * Writes a lineup as text, such as "110201@1 120201@2". The order of the entries is kept, so a
 * comparison covers that as well.
 */
const textOf = (lineup: { id: number; position: number }[]) =>
  lineup.map(({ id, position }) => `${id}@${position}`).join(' ')

function open(model = RANK_CRAZY_MODEL) {
  Data.room.model = model
  scene = show<MatchScene>('MatchScene')
  // The scene draws in free time and the idle heroes at the end of a frame, so one step is not
  // enough. On a busy phone these two steps bring places 1 and 2.
  hand.step()
  hand.step()
  forget()
}

/** The tile that stands in a place now. */
const heroAt = (position: number) =>
  scene.lineup_c.child(`c_slot_${position}`)?.children.find(({ name }) => !name) as ItemHero | undefined

const middle = (node: DisplayNode) => node.toStage({ x: node.width / 2, y: node.height / 2 })

/** Holds a hero for this time, carries it to another node and lets it go. */
function hold(hero: ItemHero, ms: number, to: DisplayNode = hero.c) {
  // Both points are worked out before the press, because the hero leaves its place once it is
  // carried.
  const [from, end] = [middle(hero.c), middle(to)]
  hand.press(from.x, from.y)
  hand.run(ms)
  hand.move(end.x, end.y)
  hand.step()
  hand.release()
}

beforeEach(() => {
  hand = openLobby()
  const { heroGroup, heroUtils, user } = Data
  user.battleIndex = 1
  // Eleven decks make three pages of tabs, the last with a single tab.
  heroGroup.maxIndex = 11
  // 110101 is owned but not in the deck, which makes it the first of the idle heroes.
  for (const id of [KNIGHT, ARCHER, MAGE, 110101]) Object.assign(heroUtils.heroAll[id] ?? {}, { have: true })
  Data.fightHero[1] = [place(KNIGHT, 1), place(ARCHER, 2), place(MAGE, 4)]
  lineups = []
  // Taken out before the server is replaced, so that the other requests still reach the log.
  const { send } = game.server
  game.server = {
    send: (...[id, ...args]: GameRequest) => {
      if (id === 2068) lineups.push(textOf(args[0] as never))
      else send(id, ...args)
    },
  } as unknown as GameServer
  open()
})

describe('a hero of the lineup', () => {
  // The time before the finger moves decides: without a pause the panel scrolls, after 300 ms the
  // hero is carried and the panel stays where it is.
  it.each([
    ['scrolls the scene at once', 0, true],
    ['is carried when held', 300, false],
  ])('%s', (_, ms, scrolls) => {
    const hero = heroAt(4) as ItemHero
    const { x, y } = middle(hero.c)
    hand.press(x, y)
    hand.run(ms)
    for (const way of [20, 80]) hand.move(x, y - way)
    expect(scene.panel.scroll.value > 0).toBe(scrolls)
    hand.release()
    hand.run(400)
    // neither marked nor taken up
    expect([heroAt(4), hero.btn.visible]).toEqual([hero, false])
  })

  // No target is given, so the finger stays on the hero. The limit for a tap lies between the two
  // times, and neither of them may send a lineup.
  it.each([
    [150, true],
    [250, false],
  ])('released after %i ms is selected: %s', (ms, isSelected) => {
    const hero = heroAt(2) as ItemHero
    hold(hero, ms)
    expect([hero.btn_remove.visible && hero.btn.visible, lineups]).toEqual([isSelected, []])
  })

  it('is selected by a short tap that a busy phone reports late', () => {
    const hero = heroAt(2) as ItemHero
    const { x, y } = middle(hero.c)
    hand.press(x, y)
    hand.pass(250)
    // The release is handled 250 ms after the press but stamped 140 ms earlier. The tap therefore
    // lasted 250 - 140 = 110 ms, which is short enough to select.
    pointer.release(x, y, clock.wall - 140)
    expect(hero.btn_remove.visible && hero.btn.visible).toBe(true)
  })

  it.each([
    ['on another hero changes places with it', 'slot_4', `${KNIGHT}@1 ${ARCHER}@4 ${MAGE}@2`],
    ['on an empty place moves there', 'slot_5', `${KNIGHT}@1 ${ARCHER}@5 ${MAGE}@4`],
  ])('dropped %s, once the server agrees', (_, target, expected) => {
    hold(heroAt(2) as ItemHero, 350, scene.lineup_c.child(target))
    expect([lineups, done]).toEqual([[expected], ['wait']])
    // The stored deck must not change before the answer, or a refusal would have nothing to go
    // back to.
    expect(textOf(Data.fightHero[1] ?? [])).toBe(`${KNIGHT}@1 ${ARCHER}@2 ${MAGE}@4`)

    // Turns the expected text into the server's form: "120201@4" becomes `heroId` 120201 and
    // `position` 4.
    const heroes = expected.split(' ').map(hero => {
      const [heroId, position] = hero.split('@').map(Number)
      return { heroId, position }
    })
    answer(2068, { code: 1, deck: 1, heroes })
    // After an exchange places 1, 2 and 4 are still taken. After a move to place 5, place 2 is
    // empty.
    expect([heroAt(1), heroAt(2), heroAt(4), heroAt(5)].map(hero => hero !== undefined)).toEqual(
      target === 'slot_4' ? [true, true, true, false] : [true, false, true, true],
    )
  })

  it('is back in its place when the server refuses', () => {
    hold(heroAt(2) as ItemHero, 350, scene.slot_4)
    // Between the drop and the answer the hero stands in neither place. The refusal has the deck
    // drawn again, which brings it back.
    expect(heroAt(2)).toBeUndefined()
    answer(2068, { code: -4 })
    expect([heroAt(2)?.parent?.name, textOf(Data.fightHero[1] ?? [])]).toEqual([
      'c_slot_2',
      `${KNIGHT}@1 ${ARCHER}@2 ${MAGE}@4`,
    ])
  })

  it('dropped anywhere else glides back with its cards', () => {
    const hero = heroAt(2) as ItemHero
    // This button is not among the frames a hero can be dropped on.
    hold(hero, 350, scene.rank)
    // A carried hero hangs on the scene itself, and has to return to its place with its old
    // position and scale.
    expect(hero.parent).toBe(scene)
    hand.run(150)
    expect([heroAt(2), hero.x, hero.y, hero.scaleX, hero.list.visible, lineups]).toEqual([hero, 12, 8, 0.92, true, []])
  })
})

it('on a weak phone the heroes come one after the other, and no more once the player has left', () => {
  // With no time left in any frame, waiting work is done bit by bit, which makes the order of the
  // places visible.
  const busy = vi.spyOn(frameTime, 'isLeft', 'get').mockReturnValue(false)
  const shown = () => [1, 2, 4].filter(heroAt)
  scene.detach()
  open()
  // Place 3 is empty but still takes a turn, so the hero of place 4 is not there yet.
  expect(shown()).toEqual([1, 2])
  hand.run(100)
  expect(shown()).toEqual([1, 2, 4])
  // nobody of the deck before is left to be moved
  Data.fightHero[2] = [place(KNIGHT, 2)]
  expect(answer(2067, { code: 1, deck: 2 })).toContain(`2820 0 ${KNIGHT}`)
  // The new deck has a hero on place 2 alone. Place 1 is drawn at once and stays empty, so a tile
  // found here would be left over from the old deck.
  expect(shown()).toEqual([])
  Data.user.battleIndex = 1
  scene.detach()
  open()
  // Leaves while place 4 is still waiting for its turn. Without the cancelled timer its hero would
  // appear during the next 100 ms.
  scene.detach()
  hand.run(100)
  expect(shown()).toEqual([])
  // The spy sits on an object that all tests share.
  busy.mockRestore()
})

describe('the idle heroes', () => {
  // Read afresh on each call, since a redraw gives the old tiles back and takes others.
  const tiles = () => scene.idle_c.children as ItemHero[]
  const choose = (button: DisplayNode, id: number) => {
    button.component(CustomCombox)?.select(id)
    // A choice redraws the tiles at the end of the frame, so they can be counted only after a
    // step.
    hand.step()
  }

  it('are chosen from a list that can be seen whole, wherever the panel stood, also by two quick taps', () => {
    const { x, y } = middle(scene.c_zy)
    hand.tap(x, y)
    hand.run(120)
    // The same point on the stage as before, although the first tap has set the panel scrolling.
    hand.tap(x, y)
    hand.run(300)
    const options = scene.c_zy.component(CustomCombox)?.itemArr ?? []
    // The lower edge of each option. The first has to lie below the top of the panel and the last
    // above the bar, so that none is cut off.
    const edges = options.map(option => option.toStage({ x: 0, y: option.height }).y)
    expect(edges).toHaveLength(8)
    expect(edges[0]).toBeGreaterThan(scene.panel.y)
    expect(edges[7]).toBeLessThan(scene.bottom.y)
  })

  it('are those outside the lineup, the own ones first, by race and profession', () => {
    const { heroActual } = Data.heroUtils
    // The three heroes of the deck are left out.
    expect(tiles()).toHaveLength(heroActual.length - 3)
    expect(tiles()[0].c.txt_name.text).toBe(Data.heroUtils.heroAll[110101]?.name)

    choose(scene.c_zz, SPIRITS)
    const spirits = heroActual.filter(({ kind }) => kind === SPIRITS)
    expect(tiles()).toHaveLength(spirits.length)
    // The second choice narrows the first: a hero has to fit both.
    choose(scene.c_zy, ASSASSINS)
    expect(tiles()).toHaveLength(spirits.filter(({ profession }) => profession === ASSASSINS).length)
    expect(scene.txt_none.text).toBe('')
  })

  it('are replaced by a text when none of them fits', () => {
    // Leaves no hero of the chosen race, whatever the game's data contain.
    for (const hero of Data.heroUtils.heroActual) hero.kind = 0
    choose(scene.c_zz, SPIRITS)
    expect([tiles().length, scene.txt_none.text]).toEqual([0, '暂无符合条件的英雄'])
  })

  it('join the lineup on its first free place; selecting one closes another', () => {
    const [first, second] = tiles()
    // Brings the idle heroes into view, so that the taps can reach them.
    scene.panel.scroll.value = scene.idle_title.y
    hand.tap(first.c)
    hand.tap(second.c)
    expect([first.btn.visible, second.btn.visible]).toEqual([false, true])
    // The tap on the second hero has closed the buttons of the first, so it has to be selected
    // again before it can join.
    hand.tap(first.c)
    hand.tap(first.btn_battle)
    // Places 1, 2 and 4 are taken, which leaves 3. The new hero is added at the end of the list
    // and the others keep their order.
    expect(lineups).toEqual([`${KNIGHT}@1 ${ARCHER}@2 ${MAGE}@4 110101@3`])
  })
})

it('decks are turned over page by page, and a tap puts one to use', () => {
  const numbers = () => scene.tab.array.map(({ index }: { index: number }) => index)
  Data.user.battleIndex = 6
  eventUtils.event(EventName.CHANGE_FIGHT_GROUP)
  // Deck 6 is on the second page, since 6 / 5 rounds up to 2. Its state is not stored yet, so it
  // is asked for.
  expect([numbers(), scene.txt_name.text, done]).toEqual([[6, 7, 8, 9, 10], '自定义6', ['2846 6']])
  hand.tap(scene.btn_right)
  // The first tap leads to page 3, and the second finds no further page. In the same way the last
  // of the three taps to the left stays on page 1.
  hand.tap(scene.btn_right)
  expect(numbers()).toEqual([11])
  hand.tap(scene.btn_left)
  hand.tap(scene.btn_left)
  hand.tap(scene.btn_left)
  expect(numbers()).toEqual([1, 2, 3, 4, 5])
  forget()
  // The third tab of the first page is deck 3.
  hand.tap((scene.tab as List).cells[2])
  // until the server has agreed, nothing can be done to the deck before
  expect(done).toEqual(['wait', '2067 3'])
  expect(answer(2067, { code: -1 })).toEqual(['removeWait'])
})

it('leads into a crazy match, or among friends into a room without helps', () => {
  const { heroGroupState } = Data
  const price = `${CurrencyTypes.GOLD}|100`
  heroGroupState.prop = { 1: { price }, 2: { price }, 3: { price }, 4: { price } }
  // The helps are drawn when the scene is enabled, so the one that is already open has to go
  // before the new prices can show.
  sceneLayer.remove('MatchScene')
  open()
  const props = () => [scene.list_prop_1, scene.list_prop_2].map(({ array }) => array.length)
  // The four helps are spread over two lists of two.
  expect([props(), scene.friend.visible]).toEqual([[2, 2], false])
  hand.tap(scene.rank)
  expect([Data.room.model, done]).toEqual([RANK_CRAZY_MODEL, ['matchPlayer', 'wait']])

  sceneLayer.remove('MatchScene')
  open(FRIEND_CRAZY_MODEL)
  // Among friends both lists stay empty, and the button for a ranked match gives way to those for
  // rooms.
  expect([props(), scene.rank.visible, scene.btn_prop_explain.visible]).toEqual([[0, 0], false, false])
  hand.tap(scene.btn_create)
  hand.tap(scene.btn_join)
  // Creating a room asks the server and waits, while joining one first opens a panel.
  expect(done).toEqual(['wait', '3100 3 0', 'showJoinFriendPanel'])
})
