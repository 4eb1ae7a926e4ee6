import { afterEach, expect, test, vi } from 'vitest'
import { quick } from '../practice'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game
/** The saved steps at which the page is loaded anew. */
let reloads: readonly number[]

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

const DESKTOP = 'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120'

/** The steps that the client reports. A played card counts at once, and again when its lights have arrived. */
const WAY = [1, 2, 3, 4, 4, 5, 6, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 15, 999]

/** Two of the player's heroes. The shadows, the opponent's five and the fog come before them on the board. */
const HEROES = ['FightMap/1/6', 'FightMap/1/8']

const step = () => game.practice.account.step
async function reached(wanted: number) {
  await game.until(() => step() === wanted, `step ${wanted}`)
  if (reloads.includes(wanted)) await game.page.reload()
}
const own = () => game.practice.running?.own ?? expect.fail('no match is running')
const hand = () => own().record.handCardArray.map(({ cardID }) => cardID)
const cardAt = (index: number) => `SelfHand/view/${index}`

async function spotOf(path: string) {
  const find = (path: string) => window.testHook?.spot(path, false)
  const spot = await game.page.waitForFunction(find, path, { polling: 'raf' })
  return (await spot.jsonValue()) as { x: number; y: number }
}

/** Presses a node that the tutorial's overlay covers. */
async function press(path: string) {
  const { x, y } = await spotOf(path)
  await game.page.mouse.click(x, y)
}

/** Completes the sentences of the story until it offers the button. They are typed whether somebody taps or not. */
async function hurryTo(button: string) {
  await game.until(async () => {
    await game.tapBeside()
    return game.isShown(button)
  }, `"${button}" to appear`)
  await game.tap(button)
}

/** Drags a hero to the place of another. Both are looked up first, since lifting one changes the board's order. */
async function changePlaces() {
  const { mouse } = game.page
  const [from, to] = [await spotOf(HEROES[0]), await spotOf(HEROES[1])]
  await mouse.move(from.x, from.y)
  await mouse.down()
  await mouse.move(to.x, to.y, { steps: 8 })
  await game.page.waitForTimeout(250)
  await mouse.up()
}

/** Taps on after a text of the tutorial. */
async function tapOn(next: number) {
  await game.tap('GuidePanel/guidelayer')
  await reached(next)
}

async function playSecondCard(next: number) {
  await game.sees('GuidePanel')
  await game.sees('PlayGuide')
  await game.drag(cardAt(1), 'FightMap')
  await reached(next)
}

/** Plays the whole hand, with energy enough for all of it. */
async function playOut() {
  Object.assign(own().record, { cur_energy: 30, addCardNum: 0 })
  for (let left = hand().length; left; left--) {
    await game.until(() => game.page.evaluate(() => !window.testHook?.find('SelfHand/dragView/0')), 'the hand to rest')
    // a card that is dropped while others still move returns to the hand
    for (let tries = 5; tries && hand().length >= left; tries--) {
      await game.drag(cardAt(0), 'FightMap')
      const end = Date.now() + 2000
      await game.until(() => hand().length < left || Date.now() > end)
    }
    expect(hand().length).toBeLessThan(left)
  }
  await game.tap('SelfHand/btn_over')
}

// the page is loaded up to ten times, which takes minutes beside other tests
vi.setConfig({ testTimeout: 600_000 })

test.each([
  ['on a tall phone', { width: 444, height: 960 }, [2, 4, 6, 7, 8, 10, 12, 14, 15]],
  ['in a desktop window', { width: 1280, height: 800, userAgent: DESKTOP }, [1, 3, 5, 9, 11, 13]],
])('a newcomer who loads the page anew is led through the first match into the next one, %s', async (_, device, at) => {
  reloads = at
  game = await openGame({ stored: KNOWN_PLAYER, practice: { newcomer: true, match: quick }, ...device })

  await hurryTo('GameExplainPanel/btn_chapter1')
  await hurryTo('GameExplainPanel/btn_start')
  await reached(1)
  await tapOn(2)
  await tapOn(3)

  await game.sees('PlayGuide')
  await press('SelfHand/btn_card_heap')
  expect(await game.isShown('CardHeapPanel')).toBe(false)
  await playSecondCard(4)
  await tapOn(5)
  await playSecondCard(6)
  await game.sees('GuidePanel')
  await press(cardAt(1))
  await reached(7)
  if (reloads.includes(7)) {
    // the reload has closed the enlarged card, so it has to be tapped again
    await game.sees('GuidePanel')
    await press(cardAt(1))
  }
  await tapOn(8)
  await game.sees('GuidePanel')
  await changePlaces()
  await reached(9)
  await tapOn(10)
  await tapOn(11)
  await playOut()

  await reached(12)
  await game.sees('GuidePanel')
  await game.drag(cardAt(1), 'SelfHand/discard_left')
  await reached(13)
  await tapOn(14)
  await playOut()
  await game.tap('FightGuideResult/btn_back')
  await game.sees('RoutePanel')
  await reached(15)
  await press('MainBottom')
  await game.tap('MainScene/btn_fight')
  await game.sees('FightPickScene')
  const saved = game.practice.received.filter(({ id }) => id === 2090).map(({ fields }) => fields.step)
  // the step of a card is saved only once if the page is reloaded before the lights of the card have arrived
  const told = (steps: unknown[]) => (reloads.includes(4) ? [...new Set(steps)] : steps)
  expect(told(saved)).toEqual(told(WAY))
})
