/*
 * Plays the hero panel through a simulated pointer and compares the messages it sends to the
 * server. Each test starts with five heroes at places 1 to 5, sets up the data it needs and then
 * opens the panel. The helpers find cards and cells, press, drag and let time pass, while the
 * fixture's match collects sent messages and delivers answers. Expected messages are written out
 * in full, so a changed order of arguments fails too.
 */
import { beforeEach, expect, it } from 'vitest'
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { saveUsedRunes } from '../../../data/proxy/runes'
import type { DisplayNode } from '../../../engine'
import { ADVENTURE, HEROES, type Match, OWN, openMatch } from '../../../fight/equipment/fixture'
import type { ItemAdventureGridEquip } from '../../../fight/equipment/ItemAdventureGridEquip'
import type { SelectRuneMenu } from '../../../fight/supplies/SelectRuneMenu'
import { sceneLayer } from '../../../framework/sceneLayer'
import '../..'
import type { AdventureHeroPanel } from './AdventureHeroPanel'
import type { ItemAdventureHero } from './ItemAdventureHero'

const [HERO, OTHER] = HEROES
/** Equipment that can be worn. The knife can be composed with each of the others. */
const [KNIFE, FEATHER, PLANK] = [10001, 10002, 10004]
const [BLESSING, DISMANTLER, RESETTER, RUNE_STONE] = [12001, 13001, 14001, 15001]
/** Runes of the first hero. */
const [RUNE, TOP_RUNE] = ['207011', '207013']

let match: Match
let panel: AdventureHeroPanel

beforeEach(() => {
  match = openMatch(ADVENTURE)
  Data.room.isFight = false
  // Takes away the panel of the test before, so that it can't react to the events of this one.
  sceneLayer.removeAll(true)
  // Places start at 1, so the hero at index 0 stands at position 1.
  Data.adventureUtils.adventureFightHero = HEROES.map((id, place) => ({ id, position: place + 1, equipArr: [] }))
})

/** Opens the panel with a bag and with what the first hero wears. */
function open(bag: number[] = [], worn: number[] = []) {
  // Spreading the array gives an object keyed by place in the bag: [10001] becomes { 0: 10001 }.
  Object.assign(Data.adventureUtils, { equipArr: { ...bag } })
  const hero = Data.adventureUtils.getHeroByID(HERO)
  // Worn equipment must be set before the panel is added, because it draws the heroes when it is
  // enabled.
  if (hero) hero.equipArr = worn
  panel = sceneLayer.add('AdventureHeroPanel') as AdventureHeroPanel
  match.hand.run(500)
  // Drops whatever was sent during opening, so that a test sees only the messages of its own
  // actions. The array is emptied in place because the match keeps using it.
  match.sent.length = 0
}

/**
 * Takes the first child of the slot as the card, so the place must be occupied. Places count from
 * 1 here, but from 0 in the two helpers below.
 */
const heroIn = (place: 1 | 2 | 3 | 4 | 5) => panel[`slot_${place}`].children[0] as ItemAdventureHero
const cell = (place: number) => panel.list.cellAt(place) as DisplayNode
const worn = (place: number) => heroIn(1).list.cellAt(place) as ItemAdventureGridEquip

const middle = (node: DisplayNode): [number, number] => {
  // The pointer works in stage coordinates, so the local middle has to be converted.
  const { x, y } = node.toStage({ x: node.width / 2, y: node.height / 2 })
  return [x, y]
}

/** Presses a hero until it is picked up, and drops it on a node. Meanwhile, the server tells of runes. */
function carry(hero: ItemAdventureHero, to: DisplayNode) {
  match.hand.press(...middle(hero.c))
  // The press lasts 350 ms in all. Runes are saved after 100 ms and again at the end, so news
  // arrives both early and late in it.
  for (const ms of [100, 250]) {
    match.hand.run(ms)
    saveUsedRunes(ADVENTURE, OWN, HERO, [RUNE])
  }
  match.hand.move(...middle(to))
  match.hand.step()
  match.hand.release()
  // Leaves time for a hero who was dropped elsewhere to return before the test looks at him.
  match.hand.run(300)
}

it('the bag shows what comes in while the panel is open', () => {
  open()
  match.receive(7301, { code: 1, mode: ADVENTURE, worn: [], bag: [{ bagPos: 0, equipId: KNIFE }] })
  expect(panel.list.array[0]).toBe(KNIFE)
})

it('heroes change places when one is dropped on another, and go back from anywhere else', () => {
  open()
  carry(heroIn(2), panel.slot_4)
  // Only the heroes of places 2 and 4 have changed places.
  const order = [HEROES[0], HEROES[3], HEROES[2], HEROES[1], HEROES[4]]
  expect([1, 2, 3, 4, 5].map(place => heroIn(place as 1).heroId)).toEqual(order)
  // One exchange sends one message, with all five ids in the order of their places.
  expect(match.sent).toEqual([[20004, order]])
  carry(heroIn(1), panel.list)
  // The bag is no place for a hero, so he is back with his three equipment cells, and the count of
  // messages stays at 1.
  expect([heroIn(1).heroId, heroIn(1).list.cells.length, match.sent.length]).toEqual([HERO, 3, 1])
})

it.each<[string, number, number[], string | undefined, unknown[][]]>([
  ['is put on', KNIFE, [], undefined, [[7302, ADVENTURE, HERO, 0]]],
  ['is composed with what it lands on', KNIFE, [FEATHER], undefined, [[7308, 2, ADVENTURE, HERO, 0, FEATHER]]],
  ['takes off all his equipment', DISMANTLER, [FEATHER], undefined, [[7303, ADVENTURE, HERO, 0]]],
  ['exchanges all his equipment', RESETTER, [FEATHER], undefined, [[7304, ADVENTURE, HERO, 0]]],
  ['raises a rune', RUNE_STONE, [FEATHER], RUNE, [[7318, ADVENTURE, 0, RUNE]]],
  ['cannot raise a rune further', RUNE_STONE, [FEATHER], TOP_RUNE, []],
  ['does nothing if it is not for heroes', BLESSING, [FEATHER], undefined, []],
])('an item that is dropped on a hero %s', (_, item, wears, rune, expected) => {
  const hero = Data.adventureUtils.getHeroByID(HERO)
  if (hero) hero.usedRuneArr = rune ? [rune] : []
  open([item], wears)
  // Every item lands on the first equipment cell. That matters only for composing, where the worn
  // piece, here the feather, is named at the end of the message.
  match.drag(cell(0), worn(0))
  expect(match.sent).toEqual(expected)
})

it('a rune stone on a hero without a rune lets the player choose one, while the panel stays open', () => {
  Data.runeData.have_list = [RUNE]
  open([RUNE_STONE])
  match.drag(cell(0), heroIn(1).c)
  match.hand.run(500)
  const menu = match.view<SelectRuneMenu>('SelectRuneMenu')
  // Opening the menu sends nothing yet. The message goes out once a rune is tapped.
  expect([menu.onDisplay, panel.onDisplay, match.sent]).toEqual([true, true, []])
  match.hand.tap(menu.list.cellAt(0) as DisplayNode)
  expect(match.sent).toEqual([[7318, ADVENTURE, 0, RUNE]])
})

it('what is in the bag can be sold, and what a hero wears cannot', () => {
  Data.adventureUtils.extraPrice = 5
  open([KNIFE], [PLANK])
  const { trash } = panel
  expect(trash.c.visible).toBe(false)
  match.hand.press(...middle(worn(0)))
  match.hand.run(150)
  // A worn piece shows its price while it is dragged as well, including the extra 5, although it
  // can't be sold.
  expect([trash.c.visible, trash.txt_price.text]).toEqual([true, `+${Number(Data.excal_equip[PLANK]?.sold) + 5}`])
  match.hand.release()
  match.drag(worn(0), trash.c)
  // Dropping the worn piece on the trash sends no sale and hides the trash again.
  expect([match.sent, trash.c.visible]).toEqual([[], false])
  match.drag(cell(0), trash.c)
  expect([match.sent, trash.c.visible]).toEqual([[[7315, ADVENTURE, 0]], false])
  const isWaiting = () => Control.sceneIsShow('FrameWait')
  // The sale blocks the screen with the waiting view until the server's answer arrives.
  expect(isWaiting()).toBe(true)
  match.receive(7315, { code: 1, mode: ADVENTURE, bagPos: 0, coins: 20 })
  // The coins in the answer become the run's money, and the waiting view is gone.
  expect([isWaiting(), Data.adventureUtils.money]).toEqual([false, 20])
})

it('a rune stone shows which runes it would raise', () => {
  // The preview looks up the runes of the current user, so the user must be set.
  Data.user.uid = OWN
  open([RUNE_STONE])
  // The preview is added as a child of the card, so counting children tells whether it is there.
  const shown = () => [HERO, OTHER].map((_, place) => heroIn((place + 1) as 1).children.length)
  const before = shown()
  match.hand.press(...middle(cell(0)))
  match.hand.run(50)
  // Both heroes show one, because the stone isn't yet meant for a certain hero.
  expect(shown()).toEqual(before.map(count => count + 1))
  match.hand.run(300)
  match.hand.release()
  match.hand.run(50)
  // After the release, the preview must be gone from both cards.
  expect(shown()).toEqual(before)
})
